import { device } from '../../../engine/model/ports.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { type Area, areaAt } from '../areas.ts'
import { buffIcons } from './buffIcons.ts'
import { Sprite_BuffIcon } from './Sprite_BuffIcon.ts'

const iconWidth = 27
/** From its own place. */
const row = { top: -14, bottom: 26 }
const closeDuration = 20
/** On a phone one couldn't read the seconds. */
const onPhones = 1.5

/** The buffs that a character carries, in a row without gaps. */
export class Sprite_BuffIconGroup extends Sprite {
  private _character: Game_CharacterBase | null
  private readonly _icons: Sprite_BuffIcon[] = []
  private readonly _animation = new AnimationController()

  constructor(character: Game_CharacterBase | null = null) {
    super()
    if (device.phone) this.scale.set(onPhones)
    this._character = character
    this.updateBuff()
  }

  /** Another one, and none of the old icons. */
  setCharacter(character: Game_CharacterBase): void {
    this._character = character
    for (const icon of this._icons.splice(0)) this.remove(icon)
  }

  override update(): void {
    super.update()
    this._animation.update()
    this.updateBuff()
  }

  updateBuff(): void {
    for (const buff of this._character?.battleObject()?.allBuff() ?? []) {
      if (!(buff.name in buffIcons) || this._icons.some(icon => icon.buff === buff)) continue
      const icon = this.addChild(new Sprite_BuffIcon(buff, gone => this.onIconRemove(gone)))
      icon.x = this.itemX(this._icons.length)
      this._icons.push(icon)
    }
  }

  isShown(): boolean {
    return this._icons.length > 0
  }

  /** As seen from whoever holds it. */
  area(): Area {
    const [size, width] = [this.scale.x, this.itemX(this._icons.length)]
    return areaAt(this.x, this.y, {
      left: 0,
      top: row.top * size,
      right: width * size,
      bottom: row.bottom * size,
    })
  }

  itemX(index: number): number {
    return iconWidth * index
  }

  onIconRemove(icon: Sprite_BuffIcon): void {
    const index = this._icons.indexOf(icon)
    this._icons.splice(index, 1)
    this.remove(icon)
    for (const [i, next] of this._icons.entries())
      if (i >= index) this._animation.run(next, 'x', this.itemX(i), closeDuration)
  }

  /** It may still be on its way to another place. */
  private remove(icon: Sprite_BuffIcon): void {
    this._animation.clear(icon)
    icon.destroy()
  }
}
