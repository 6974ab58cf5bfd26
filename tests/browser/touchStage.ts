/** Runs in the page: what its touch screen shows. */

import { view } from '../../src/engine/model/ports.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import { ConfigManager } from '../../src/persist/settings/ConfigManager.ts'
import { Sprite_ProgressSelect } from '../../src/ui/frontend/options/Sprite_ProgressSelect.ts'
import type { Scene_Title } from '../../src/ui/frontend/title/Scene_Title.ts'
import type { Scene_Map } from '../../src/view/Scene_Map.ts'
import { finger } from './fingers.ts'

export { finger }

/** After one step more: the names of the buttons that look pressed, or why there are none. */
export function pressedButtons(): string {
  window.game.step()
  const touchUI = (SceneManager.currentScene() as Scene_Map)._touchUI
  if (!touchUI?.visible) return 'hidden'
  return touchUI.buttons
    .flatMap(button => (button._pressedSprite.visible ? button._buttonName : []))
    .join(' ')
}

type Point = [x: number, y: number]

/** Down, on its way, and up again. */
function drag(from: Point, to: Point): void {
  finger('touchstart', 1, ...from)
  window.game.step(2)
  finger('touchmove', 1, ...to)
  window.game.step(2)
  finger('touchend', 1, ...to)
  window.game.step(2)
}

/** A thumb on the first slider of the options, from its middle on. Answers how loud the music is then, in tenths. */
export function slide([x, y]: Point): number {
  const { _option } = SceneManager.currentScene() as Scene_Title
  const slider = _option['items'].find(item => item instanceof Sprite_ProgressSelect)!
  const bar = slider['bar'].progressSprite
  const middle = bar.toGlobal({ x: slider['bar'].progressWidth() / 2, y: slider['bar'].progressHeight() / 2 })
  drag([middle.x, middle.y], [middle.x + x, middle.y + y])
  window.game.step(40)
  return Math.round(10 * ConfigManager.getBgmVolume())
}

const places = () =>
  Object.fromEntries(ConfigManager.screenButtons.map(({ name, x, y, rad }) => [name, [x, y, rad]]))

/** Moves buttons in the options, then takes that back or applies it. Answers where they lie afterwards. */
export function arrange(answer: 'cancel' | 'apply'): Record<string, number[]> {
  const title = SceneManager.currentScene() as Scene_Title
  const { _option } = title
  if (!_option.visible) title.pressOption()
  window.game.step(60)
  _option['openArrangement']()
  window.game.step(2)
  const before = places()
  const [attack, jump, rest] = ['attack', 'jump', 'zzz'].map(name => before[name]!.slice(0, 2) as Point)
  drag(rest!, [700, 180])
  // there lies another, and there the screen ends
  drag(attack!, jump!)
  drag(jump!, [jump![0], 719])
  // two fingers nearer to each other by 20
  const [x, y] = attack!
  finger('touchstart', 1, x, y)
  finger('touchstart', 2, x + 60, y)
  window.game.step(2)
  finger('touchmove', 2, x + 40, y)
  window.game.step(2)
  finger('touchend', 2, x + 40, y)
  finger('touchend', 1, x, y)
  window.game.step(2)
  // a finger that only slides over the button that resets them
  const { x: resetX, y: resetY } = _option['arrangement']!['_resetButton'].getBounds()
  finger('touchstart', 1, 600, 400)
  for (const place of [
    [resetX + 20, resetY + 20],
    [600, 400],
  ] as Point[]) {
    finger('touchmove', 1, ...place)
    window.game.step(2)
  }
  finger('touchend', 1, 600, 400)
  window.game.step(2)
  const button: Point = answer === 'apply' ? [view.width - 314, 46] : [156, 58]
  drag(button, button)
  return places()
}
