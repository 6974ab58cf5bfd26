import { Rectangle, Graphics as Shape } from 'pixi.js'
import { type TextStyle, textPicture, textWidth } from '../../core/view/textPicture.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'

const style: TextStyle = { fontSize: 18, textColor: textInk }
const height = 42
const padding = 16
const colours = { plate: 0xfff4d6, edge: 0xfec1d2 } as const
const edgeWidth = 2
const base = 14

/** A remark about something in a picture: its tip, which is its origin, touches what it speaks of. */
export class GuideBalloon extends Sprite {
  private readonly text: () => string
  private readonly plate = this.addChild(new Shape())
  private readonly words = this.addChild(new DrawnSprite())
  /** How far the plate lies from the tip: above it when less than 0. */
  protected away: number
  /** Where along the plate the tip is: 0 at its left end, 1 at its right one. */
  private readonly share: number

  constructor(text: () => string, away: number, share: number) {
    super()
    this.text = text
    this.away = away
    this.share = share
    this.refresh()
  }

  /** Where its plate lies, counted from the tip. */
  area(): Rectangle {
    const width = textWidth(this.text(), style) + 2 * padding
    const y = this.away < 0 ? this.away - height : this.away
    return new Rectangle(-Math.round(width * this.share), y, width, height)
  }

  refresh(): void {
    const { x, y, width } = this.area()
    const edge = { width: edgeWidth, color: colours.edge, join: 'round' } as const
    const root = this.away - Math.sign(this.away) * -edgeWidth
    this.plate
      .clear()
      .roundRect(x, y, width, height, 12)
      .fill(colours.plate)
      .stroke(edge)
      .poly([-base, root, 0, 0, base, root])
      .fill(colours.plate)
      .moveTo(-base, this.away)
      .lineTo(0, 0)
      .lineTo(base, this.away)
      .stroke(edge)
    this.words.redraw(textPicture(this.text(), width - 2 * padding, height, style))
    this.words.position.set(x + padding, y)
  }
}
