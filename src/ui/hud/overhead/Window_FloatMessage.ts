import { Graphics } from 'pixi.js'
import type { TextStyle } from '../../../core/view/textPicture.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { view } from '../../../engine/model/ports.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { wrapText } from '../../../engine/view/windows/lineBreaks.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { liftOverWords } from './placeOverhead.ts'

const maxLineWidth = 288
const padding = 12
const lineHeight = 26
const aboveBody = 36
const below = 4
const depth = 6
const style: TextStyle = { fontSize: 18, textColor: textInk, outlineWidth: 0 }
const colours = { plate: 0xfff4d6, edge: 0xfec1d2 } as const
const edge = { width: 2, color: colours.edge } as const
/** From the edges of the screen, and from the point to a corner of the plate. */
const margin = { screen: 4, corner: 22 } as const
const arrow = { half: 10, height: 16 } as const
const opening = 8
/** Pixels in a step by which it makes room. */
const liftSpeed = 8

/** A bubble over a character, in which one reads letter by letter what it says. */
export class Window_FloatMessage extends Sprite {
  override z = depth
  private readonly _character: Game_CharacterBase
  private readonly _animation = new AnimationController()
  private readonly plate = this.addChild(new Graphics())
  private readonly point = this.addChild(drawPoint())
  private readonly content = this.addChild(new DrawnSprite())
  private text = ''
  private lines: string[] = []
  private letters = 0
  private lift = 0

  constructor(character: Game_CharacterBase) {
    super()
    this._character = character
    this.scale.y = 0
    this.visible = false
  }

  override update(): void {
    super.update()
    const text = this._character.isDeath() ? '' : this._character.floatMessage()
    if (text !== this.text) this.start(text)
    if (text) this.write(this._character.floatMessageLetters())
    this._animation.update()
    this.visible = this.scale.y > 0
    if (this.visible) this.updatePosition()
  }

  /** The bubble is as large as the whole text from the start. */
  private start(text: string): void {
    this.text = text
    this.letters = 0
    this._animation.run(this.scale, 'y', text ? 1 : 0, opening)
    if (!text) return
    const ruler = Object.assign(new Bitmap(), style)
    this.lines = wrapText(text, maxLineWidth, line => ruler.textWidth(line)).map(line => line.trim())
    const width = Math.ceil(Math.max(...this.lines.map(line => ruler.textWidth(line))))
    const height = this.lines.length * lineHeight
    this.content.redraw(Object.assign(new Bitmap(width, height), style))
    this.drawPlate(width + 2 * padding, height + 2 * padding)
  }

  private drawPlate(width: number, height: number): void {
    this.plate.clear()
    this.plate
      .roundRect(-width / 2, -arrow.height - height, width, height, 10)
      .fill(colours.plate)
      .stroke(edge)
  }

  private write(letters: number): void {
    if (letters === this.letters) return
    this.letters = letters
    const bitmap = this.content.bitmap!
    bitmap.clear()
    let left = letters
    for (const [i, line] of this.lines.entries()) {
      bitmap.drawText(line.slice(0, left), 0, i * lineHeight, bitmap.width, lineHeight)
      left -= line.length
      if (left <= 0) return
    }
  }

  private updatePosition(): void {
    const character = this._character
    const { l, t, r, b } = character.hitOffsets()
    const x = character.px + (r - l) / 2
    const lowerEdge = character.py - t - (character._invertMode ? -aboveBody : aboveBody)
    const { width, height } = this.plate
    this.lift = this.liftTowards(liftOverWords(x, lowerEdge, width / 2, height))
    const y = lowerEdge - this.lift + arrow.height - $gameMap.displayTop()
    const isBelow = y < margin.screen + height + arrow.height
    const feet = character.py + b - $gameMap.displayTop()
    this.position.set(
      Math.round(seenFrom(x - $gameMap.displayLeft(), width / 2)),
      Math.round(isBelow ? feet + below : y),
    )
    this.arrange(isBelow)
  }

  /** Where there is no room over the speaker it hangs below; at the sides of the screen it moves as far as its point allows. */
  private arrange(isBelow: boolean): void {
    const { width, height } = this.plate
    const most = width / 2 - margin.corner
    const right = view.width / $gameMap.scale() - margin.screen - width / 2
    const middle = Math.max(margin.screen + width / 2, Math.min(this.x, right))
    this.point.scale.y = isBelow ? -1 : 1
    this.plate.position.set(
      Math.round(Math.max(-most, Math.min(middle - this.x, most))),
      isBelow ? height + 2 * arrow.height : 0,
    )
    const text = this.content.bitmap!
    this.content.position.set(
      this.plate.x - Math.round(text.width / 2),
      this.plate.y - arrow.height - padding - text.height,
    )
  }

  private liftTowards(height: number): number {
    const way = height - this.lift
    return this.lift + Math.sign(way) * Math.min(liftSpeed, Math.abs(way))
  }
}

/** Whoever stands just outside the picture speaks from its edge: no bubble is cut off there. */
function seenFrom(x: number, half: number): number {
  const end = view.width / $gameMap.scale()
  if (x < -half || x > end + half) return x
  const edge = margin.screen + margin.corner
  return Math.min(Math.max(x, edge), end - edge)
}

/** Stands at the speaker. */
function drawPoint(): Graphics {
  const bottom = -arrow.height
  const point = new Graphics()
  point
    .moveTo(-arrow.half, bottom - 2)
    .lineTo(0, 0)
    .lineTo(arrow.half, bottom - 2)
  point.fill(colours.plate)
  return point.moveTo(-arrow.half, bottom).lineTo(0, 0).lineTo(arrow.half, bottom).stroke(edge)
}
