import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { type Area, wayClear } from '../hud/areas.ts'
import { onScreen } from '../hud/onScreen.ts'
import { signHalf } from '../hud/overhead/placeOverhead.ts'
import { Window_FloatMessage } from '../hud/overhead/Window_FloatMessage.ts'
import { GuidePlate } from './GuidePlate.ts'
import { deviceInHand } from './guideButtons.ts'

/** From the box to its arrow, and from there to the character. */
const arrowOffset = 60
const bob = { reach: 15, speed: 0.5 }
const boxHeight = 40
const margin = 6
/** The box makes room for screen buttons by this share of the way in a step: after a jump, others are beside it. */
const yielding = 0.1

/** Where the arrow stands as seen from the box, and its turn: the picture points up. */
const sides: Readonly<Record<string, { x: number; y: number; turn: number }>> = {
  up: { x: 0, y: -1, turn: 0 },
  right: { x: 1, y: 0, turn: 0.5 },
  down: { x: 0, y: 1, turn: 1 },
  left: { x: -1, y: 0, turn: 1.5 },
}

/** Where the buttons under the right thumb begin, or else the picture ends. */
function rightEnd(y: number): number {
  if (deviceInHand() !== 'touch') return view.width
  const inTheWay = TouchInput.settings.screenButtons.filter(
    button => button.x > view.width / 2 && Math.abs(button.y - y) < button.rad + boxHeight / 2,
  )
  return Math.min(view.width, ...inTheWay.map(({ x, rad }) => x - rad))
}

/** A hint beside a character, with an arrow that nudges towards it. */
export class Sprite_FloatingSoftGuide extends Sprite {
  private readonly _character: Game_CharacterBase
  private readonly _text: string
  private readonly bars: () => readonly Area[]
  private readonly box = this.addChild(new GuidePlate())
  private readonly _arrowSprite = this.addChild(new Sprite(ImageManager.loadUI('task_guide_arrow')))
  private readonly side: { x: number; y: number; turn: number }
  private _floatingState = 1
  private _floatingOffset = 0
  private lift = 0
  /** How far to the right there is room. */
  private end = view.width

  /** `bars`: what covers the edges of the picture, in front of it. */
  constructor(character: Game_CharacterBase, bars: () => readonly Area[]) {
    super()
    this.bars = bars
    this._character = character
    this._text = character.floatingGuide()
    this.side = sides[character.floatingGuideDir()] ?? sides.down!
    this._arrowSprite.anchor.set(0.5)
    this._arrowSprite.rotation = this.side.turn * Math.PI
    this.box.show(this._text)
    const { x, y } = this.side
    this._arrowSprite.position.set(x * (this.box.textWidth / 2 + arrowOffset), y * arrowOffset)
    this.updateFloating()
  }

  character(): Game_CharacterBase {
    return this._character
  }

  override update(): void {
    super.update()
    if (this._character.floatingGuide() !== this._text) {
      this.destroy()
      return
    }
    this.updateFloating()
  }

  private updateFloating(): void {
    this._floatingOffset += this._floatingState * bob.speed
    if (Math.abs(this._floatingOffset) >= bob.reach) this._floatingState *= -1
    const character = this._character
    const { x, y } = this.side
    const away =
      ((x ? this.box.textWidth : boxHeight) + this._arrowSprite.height) / 2 +
      arrowOffset +
      bob.reach +
      Math.round(this._floatingOffset) +
      character.floatingGuideOffset()
    const middle = onScreen(character.physicsCenterX(), character.physicsCenterY())
    this.position.set(middle.x - x * away, middle.y - y * away)
    if (x) return
    this.y = Math.max(this.y, margin + boxHeight / 2)
    this.makeRoomForWords()
    this.stayInPicture()
    this.keepClearOfBars()
  }

  private keepClearOfBars(): void {
    const [x, reach] = [this.x + this.box.x, this.box.reach()]
    const [top, bottom] = [this.y - boxHeight / 2, this.y + boxHeight / 2]
    this.y += wayClear('down', this.bars(), { left: x - reach, top, right: x + reach, bottom })
  }

  /** What a key would do here can be read, and what somebody says: the hint hangs over both. */
  private makeRoomForWords(): void {
    const end = this.y + this.side.y * (arrowOffset + this._arrowSprite.height / 2)
    const lift = Math.max(this.liftOverSigns(end), this.liftOverSpeech(end))
    this.lift += (lift - this.lift) * yielding
    this.y -= Math.round(this.lift)
  }

  private liftOverSigns(end: number): number {
    const reach = $gamePlayer.signsReach() * $gameMap.scale()
    const feet = onScreen($gamePlayer.px, $gamePlayer.py)
    const isInWay = reach > 0 && Math.abs(feet.x - this.x) < this.box.reach() + signHalf
    return isInWay && this.y < feet.y ? Math.max(0, end + margin - feet.y + reach) : 0
  }

  /** Where its arrow points up, it hangs below whoever speaks. */
  private liftOverSpeech(end: number): number {
    if (this.side.y < 0) return 0
    const [x, reach] = [this.x + this.box.x, this.box.reach()]
    const covered = { left: x - reach, top: this.y - boxHeight / 2, right: x + reach, bottom: end }
    return -wayClear('up', Window_FloatMessage.areas(), covered)
  }

  /** The box is in the picture as a whole, the arrow under it, as long as the character is there or not far from it. */
  private stayInPicture(): void {
    const half = this.box.textWidth / 2
    const reach = this.box.reach() + margin
    this.end += (rightEnd(this.y) - this.end) * yielding
    const x = Math.min(Math.max(this.x, reach), this.end - reach)
    this.visible = this.x > -reach && this.x < view.width + reach
    this.box.x = Math.round(x - this.x)
    this._arrowSprite.x = Math.min(Math.max(0, this.box.x - half), this.box.x + half)
  }
}
