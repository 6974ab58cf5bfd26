import { Graphics } from 'pixi.js'
import type { TextStyle } from '../../../core/view/textPicture.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { view } from '../../../engine/model/ports.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { wrapText } from '../../../engine/view/windows/lineBreaks.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { type Area, areaAt, wayClear } from '../areas.ts'
import { openBubbles } from './openBubbles.ts'
import { liftOverWords } from './placeOverhead.ts'

/** A line that has grown wider ends with its word. */
const maxLineWidth = 288
const padding = 12
const lineHeight = 26
const below = 4
const depth = 6
const style: TextStyle = { fontSize: 18, textColor: textInk, outlineWidth: 0 }
const ruler = Object.assign(new Bitmap(), style)
const colours = { plate: 0xfff4d6, edge: 0xfec1d2 } as const
const edge = { width: 2, color: colours.edge } as const
/** From the edges of the screen, and from the point to a corner of the plate. */
const margin = { screen: 4, corner: 22 } as const
const arrow = { half: 10, height: 14 } as const
const opening = 8
/** Pixels in a step by which it makes room. */
const liftSpeed = 8

/** Whoever speaks from above her doesn't hide her. */
function heroine(): Area {
  const { l, t, r, b } = $gamePlayer.hitOffsets()
  const [x, y] = [$gamePlayer.px - $gameMap.displayLeft(), $gamePlayer.py - $gameMap.displayTop()]
  return areaAt(x, y, { left: -l, top: -t, right: r, bottom: b })
}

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
  /** How far from its usual place it has gone to make room. */
  private lift = 0
  private isBelow = false
  /** Boxes on the screen that would hide it. */
  private readonly bars: () => readonly Area[]

  constructor(character: Game_CharacterBase, bars: () => readonly Area[] = () => []) {
    super()
    this._character = character
    this.bars = bars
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
    else openBubbles.delete(this)
  }

  override destroy(): void {
    openBubbles.delete(this)
    super.destroy()
  }

  /** The bubble is as large as the whole text from the start. */
  private start(text: string): void {
    this.text = text
    this.letters = 0
    this._animation.run(this.scale, 'y', text ? 1 : 0, opening)
    if (!text) return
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

  /** Over the speaker; below, where there is no room. At the sides of the screen its plate moves inwards. */
  private updatePosition(): void {
    const character = this._character
    const { l, t, r, b } = character.hitOffsets()
    const { width, height } = this.plate
    const [left, top] = [$gameMap.displayLeft(), $gameMap.displayTop()]
    const middle = character.px + (r - l) / 2
    const x = Math.round(seenFrom(middle - left, width / 2))
    const aside = this.placeAside(x)
    const aboveBody = character.battleObject()?.floatMessageDistance ?? 0
    const plateEnds = character.py + b - t - (character._invertMode ? -aboveBody : aboveBody)
    const lowerEdge = plateEnds + arrow.height
    const covers = (y: number): Area => ({
      left: x + aside - width / 2,
      top: y,
      right: x + aside + width / 2,
      bottom: y + height + arrow.height,
    })
    const taken = this.taken()

    const above = lowerEdge - top - height
    const overWords = liftOverWords(middle, lowerEdge, width / 2, height)
    const lift = overWords - wayClear('up', taken, covers(above - overWords))
    const isBelow = above - lift < margin.screen
    const under = character.py + b - top + below
    const away = isBelow ? wayClear('down', [...taken, heroine()], covers(under)) : lift

    const hasTurned = isBelow !== this.isBelow || !openBubbles.has(this)
    this.lift = hasTurned ? away : this.liftTowards(away)
    this.isBelow = isBelow
    const area = covers(isBelow ? under + this.lift : above - this.lift)
    openBubbles.set(this, area)
    this.position.set(x, Math.round(isBelow ? area.top : area.bottom))
    this.arrange(aside)
  }

  /** By the bubbles of who spoke before: a younger one keeps clear of them. And by bars. */
  private taken(): Area[] {
    const older: Area[] = []
    for (const [other, area] of openBubbles) {
      if (other === this) break
      older.push(area)
    }
    const scale = $gameMap.scale()
    const bars = this.bars().map(({ left, top, right, bottom }) => ({
      left: left / scale,
      top: top / scale,
      right: right / scale,
      bottom: bottom / scale,
    }))
    return [...older, ...bars]
  }

  /** Where somebody's words can be read now, on the screen. */
  static areas(): Area[] {
    const scale = $gameMap.scale()
    return [...openBubbles.values()].map(({ left, top, right, bottom }) => ({
      left: left * scale,
      top: top * scale,
      right: right * scale,
      bottom: bottom * scale,
    }))
  }

  /** How far its plate has to lie from its point to be in the picture. Who is far outside isn't seen speaking at all. */
  private placeAside(x: number): number {
    const half = this.plate.width / 2
    const right = view.width / $gameMap.scale() - margin.screen - half
    const aside = Math.max(margin.screen + half, Math.min(x, right)) - x
    return Math.abs(aside) < half ? Math.round(aside) : 0
  }

  private arrange(aside: number): void {
    const text = this.content.bitmap!
    this.point.scale.y = this.isBelow ? -1 : 1
    this.plate.position.set(aside, this.isBelow ? this.plate.height + 2 * arrow.height : 0)
    this.content.position.set(
      aside - Math.round(text.width / 2),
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
