import { DEBUG } from '../../engine/devices/Utils.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { pickStoryWorkbook } from '../../persist/view/pickStoryWorkbook.ts'

const F2 = 113
const F4 = 115
const F5 = 116
const F6 = 117
const F8 = 119

/** For whoever works on the game. */
const workshopKeys: Record<number, () => void> = {
  [F2]: () => (Graphics.fps.isEnabled() ? Graphics.fps.setDisable() : Graphics.fps.setEnable()),
  [F4]: () => (Graphics._isFullScreen() ? Graphics.leaveFullScreen() : void Graphics._requestFullScreen()),
}

export function onKeyDown(event: KeyboardEvent): void {
  const { keyCode, ctrlKey, altKey } = event
  if (keyCode === F8 && ctrlKey && altKey && ports.scenes.currentName() === 'Scene_Map')
    $gamePlayer.actor()._stones.clear()
  // Nobody loses an evening to the page's own key for loading again; after a crash it is welcome.
  if (keyCode === F5 && !DEBUG && !SceneManager.hasCrashed) event.preventDefault()
  if (ctrlKey || altKey) return
  if (DEBUG) workshopKeys[keyCode]?.()
  if (keyCode !== F6) return
  event.preventDefault() // browsers would go to their address line
  pickStoryWorkbook()
}
