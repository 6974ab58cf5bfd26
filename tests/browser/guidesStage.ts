/** Runs in the page: what its guides say, and with which keys. */
import { Input } from '../../src/engine/devices/input/Input.ts'
import { $gameMessage, $gamePlayer, $gameSystem } from '../../src/engine/model/game.ts'
import { Bitmap } from '../../src/engine/view/base/Bitmap.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import { ConfigManager } from '../../src/persist/settings/ConfigManager.ts'
import { Sprite_PlayerFloatingTip } from '../../src/ui/notices/Sprite_PlayerFloatingTip.ts'
import type { Scene_Map } from '../../src/view/Scene_Map.ts'

export { finger } from './fingers.ts'
export { $gameMessage, $gamePlayer, $gameSystem, Input }

const { drawText } = Bitmap.prototype
let written: string[] = []
Bitmap.prototype.drawText = function (text, ...place) {
  written.push(`${text}`)
  drawText.call(this, text, ...place)
}

/** All that is written while this happens and in the steps after it. */
export function read(act: () => void, steps = 2): string {
  written = []
  act()
  window.game.step(steps)
  return written.join('|')
}

const map = () => SceneManager.currentScene() as Scene_Map

export const isBarShown = () => map()._softGuideBar.visible
export const isBarInside = () => isBarShown() && map()._softGuideBar.y < 700
export const sceneName = () => SceneManager.nameOf(map().constructor as never)

/** The pictures in the first box beside a character. */
export const boxPictures = () =>
  map()._floatingSoftGuideBar.children.flatMap(box => {
    const row = box.children[0]!.children.at(-1)!
    return row.children.map(({ constructor }) => constructor.name)
  })

export const longHint = 'More words than anybody needs who stands in the middle of a map'

/** Where that box lies on the screen. */
const boxBounds = () => map()._floatingSoftGuideBar.children[0]!.children[0]!.getBounds()
export const boxTop = () => boxBounds().top
export const boxEnd = () => boxBounds().right

export const tipLeft = () =>
  map()
    .children.find(child => child instanceof Sprite_PlayerFloatingTip)!
    .getBounds().left

export function bind(action: string, code: number): void {
  ConfigManager.startRecordKeyConfig()
  ConfigManager.setKeyboard(code, action)
  ConfigManager.applyRecordKeyConfig()
}

export const key = (type: 'keydown' | 'keyup', keyCode: number) =>
  document.dispatchEvent(new KeyboardEvent(type, { keyCode }))
