import { $gamePlayer } from '../../../engine/model/game.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { placeOverhead } from './placeOverhead.ts'

const depth = 7
const fillPlace = { x: -36, y: -5 }
const aboveBody = 24
const visibleTime = 240
const visibleFadeTime = 30
const lackEffectSpeed = 4
const littleHp = 0.2

/** Shows over a character's head how much it has left, for a while after each change. */
export class Sprite_HPSmallBar extends Sprite {
  override z = depth
  protected readonly _character: Game_CharacterBase
  private readonly _distance: number
  private readonly _fill: Sprite
  private readonly _letter: Sprite
  protected _hp: number
  private _visibleTime = 0
  private _lackEffectCounter = 0

  /** `lift`: pixels above its usual place. */
  constructor(character: Game_CharacterBase, name: string, lift = 0) {
    super(ImageManager.loadUI(name))
    this._character = character
    this._distance = aboveBody + lift
    this.anchor.set(0.5, 1)
    this._fill = this.addChild(new Sprite(ImageManager.loadUI(`${name}_progress`)))
    this._fill.anchor.set(0, 1)
    this._fill.position.copyFrom(fillPlace)
    this._letter = this.addChild(new Sprite(ImageManager.loadUI(`${name}_letter`)))
    this._letter.anchor.set(0.5, 1)
    this._hp = this.data()
    this.showProgress()
    this.visible = false
  }

  data(): number {
    const { hp, mhp } = this._character.battleObject()!
    return hp / mhp
  }

  override update(): void {
    super.update()
    this.updateVisible()
    this.updateProgress()
    this.updateLackEffect()
  }

  updateVisible(): void {
    this.visible = this._visibleTime > 0
    this.alpha = Math.min(1, this._visibleTime / visibleFadeTime)
    if (this.visible) this._visibleTime--
  }

  updateProgress(): void {
    if (this._character.isDeath()) {
      this._visibleTime = 0
      return
    }
    const data = this.data()
    if (data !== this._hp) {
      this._hp = data
      this.showProgress()
      this._visibleTime = visibleTime
    }
    if (this._visibleTime > 0) placeOverhead(this, this._character, this._distance)
  }

  private showProgress(): void {
    const width = this._fill.bitmap?.width ?? 0
    if (width > 0) this._fill.scale.x = Math.ceil(width * Math.min(Math.max(this._hp, 0), 1)) / width
  }

  /** The letters blink red. */
  updateLackEffect(): void {
    this._lackEffectCounter = this.isLackEffect() ? this._lackEffectCounter + 1 : 0
    const step = Math.max(0, this._lackEffectCounter - 1) % (2 * lackEffectSpeed)
    const red = (255 * (step > lackEffectSpeed ? 2 * lackEffectSpeed - step : step)) / lackEffectSpeed
    this._letter.blendColor = [red, 0, 0, red]
  }

  isLackEffect(): boolean {
    return this._character === $gamePlayer && this._hp <= littleHp
  }
}
