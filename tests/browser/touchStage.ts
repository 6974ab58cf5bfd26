/** Runs in the page: what its touch screen shows. */
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import type { Scene_Map } from '../../src/view/Scene_Map.ts'

export { finger } from './fingers.ts'

/** After one step more: the names of the buttons that look pressed, or why there are none. */
export function pressedButtons(): string {
  window.game.step()
  const touchUI = (SceneManager.currentScene() as Scene_Map)._touchUI
  if (!touchUI?.visible) return 'hidden'
  return touchUI.buttons
    .flatMap(button => (button._pressedSprite.visible ? button._buttonName : []))
    .join(' ')
}
