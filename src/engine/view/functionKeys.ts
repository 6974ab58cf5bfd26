import { pickStoryWorkbook } from '../../persist/view/pickStoryWorkbook.ts'
import { DEBUG } from '../devices/Utils.ts'
import { ports } from '../model/ports.ts'
import { Graphics } from './Graphics.ts'
import { SceneManager } from './SceneManager.ts'
import type { MapScene } from './scenes/MapScene.ts'

const F2 = 113
const F4 = 115
const F6 = 117
const F8 = 119

/** For whoever works on the game; the page itself has F5 to load everything again. */
const workshopKeys: Record<number, () => void> = {
  [F2]: () => (Graphics.fps.isEnabled() ? Graphics.fps.setDisable() : Graphics.fps.setEnable()),
  [F4]: () => (Graphics._isFullScreen() ? Graphics.leaveFullScreen() : void Graphics._requestFullScreen()),
}

export function onKeyDown(event: KeyboardEvent): void {
  const { keyCode, ctrlKey, altKey } = event
  if (keyCode === F8 && ctrlKey && altKey && ports.scenes.currentName() === 'Scene_Map')
    (SceneManager.currentScene() as MapScene).clearStones()
  if (ctrlKey || altKey) return
  if (DEBUG) workshopKeys[keyCode]?.()
  if (keyCode !== F6) return
  event.preventDefault() // browsers would go to their address line
  pickStoryWorkbook()
}
