import { Rectangle, Graphics as Shape } from 'pixi.js'
import { type TextStyle, textPicture, textWidth } from '../../core/view/textPicture.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'

const style: TextStyle = { fontSize: 18, textColor: textInk }
const height = 42
const padding = 12
const colours = { plate: 0xfff4d6, edge: 0xfec1d2 } as const
const edgeWidth = 2
/** Half of the pointer's, and its middle from the plate's left end where the tip has a place of its own. */
const base = { narrow: 12, wide: 16, x: 80 } as const

/** A remark about something in a picture: its tip, which is its origin, touches what it speaks of. */
export class GuideBalloon extends Sprite {
  private readonly text: () => string
  /** Its own middle is that of the plate. */
  protected readonly frame = this.addChild(new Sprite())
  private readonly plate = this.frame.addChild(new Shape())
  private readonly words = this.frame.addChild(new DrawnSprite())
  /** How far the plate lies from the tip: above it when less than 0. */
  protected away: number
  private readonly tipX: number | undefined

  /** `tipX`: from the plate's left end; else the tip is at the middle. */
  constructor(text: () => string, away: number, tipX?: number) {
    super()
    this.text = text
    this.away = away
    this.tipX = tipX
    this.refresh()
  }

  /** Where its plate lies, counted from the tip. */
  area(): Rectangle {
    const width = textWidth(this.text(), style) + 2 * padding
    const y = this.away < 0 ? this.away - height : this.away
    return new Rectangle(-(this.tipX ?? Math.round(width / 2)), y, width, height)
  }

  refresh(): void {
    const { x, y, width } = this.area()
    this.frame.y = this.frame.pivot.y = y + height / 2
    const edge = { width: edgeWidth, color: colours.edge, join: 'round' } as const
    const root = this.away - Math.sign(this.away) * -edgeWidth
    const [middle, half] = this.tipX === undefined ? [0, base.narrow] : [base.x - this.tipX, base.wide]
    this.plate
      .clear()
      .roundRect(x, y, width, height, 12)
      .fill(colours.plate)
      .stroke(edge)
      .poly([middle - half, root, 0, 0, middle + half, root])
      .fill(colours.plate)
      .moveTo(middle - half, this.away)
      .lineTo(0, 0)
      .lineTo(middle + half, this.away)
      .stroke(edge)
    this.words.redraw(textPicture(this.text(), width - 2 * padding, height, style))
    this.words.position.set(x + padding, y)
  }
}
