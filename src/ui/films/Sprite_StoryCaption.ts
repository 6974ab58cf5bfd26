/*
 * Keeps its own count of the film's steps: each update moves the clock on by one, looks for the
 * caption whose span holds that step, and hides the strip if there is none. Otherwise it slides
 * the strip and passes a changed text to write, so the drawing is redone once per line and not at
 * every step. It has to be updated once per step of the film, or the lines drift away from the
 * pictures.
 */
import { Graphics } from 'pixi.js'
import { type TextStyle, textBlock, textOf, textWidth } from '../../core/view/textPicture.ts'
import { view } from '../../engine/model/ports.ts'
import { easings } from '../../engine/model/tween/easing.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import type { Caption } from './captions.ts'

const style: TextStyle = { fontSize: 27, textColor: textInk }
const height = 56
const margin = 34
const above = 14
const coming = 16
const paper = { sheet: 0xfff4d6, inside: 0xffffff, shadow: 0x2a2350 } as const

/** Reads the tale aloud: strips of paper that are pushed in under the pictures, one line after the other. */
export class Sprite_StoryCaption extends Sprite {
  private readonly captions: readonly Caption[]
  private readonly strip = this.addChild(new Graphics())
  private readonly line = this.addChild(new DrawnSprite())
  private text = ''
  /**
   * The first update makes this 0, the first step.
   */
  private time = -1

  constructor(captions: readonly Caption[]) {
    super()
    this.captions = captions
    this.line.anchor.set(0.5)
    this.x = view.width / 2
    this.visible = false
  }

  override update(): void {
    super.update()
    this.time++
    const caption = this.captions.find(({ from, to }) => from <= this.time && this.time < to)
    this.visible = caption !== undefined
    if (!caption) return
    // Rises over the first 16 steps and falls over the last 16. A caption from 340 to 520 has 1/16
    // at 340, is full from 355 to 504 and is down to 1/16 again at 519.
    const shown = Math.min(1, (this.time - caption.from + 1) / coming, (caption.to - this.time) / coming)
    // At 0 the strip lies just below the view; at 1 its lower edge is 14 above the bottom.
    this.y = view.height + height / 2 - (height + above) * easings.easeOutQuad(shown)
    const text = textOf(caption.text)
    if (text !== this.text) this.write(text)
  }

  private write(text: string): void {
    this.text = text
    const width = textWidth(text, style)
    this.line.redraw(textBlock(text, width + 2, height, style))
    const edge = tornEdge(width / 2 + margin)
    this.strip
      .clear()
      .poly(edge.map(({ x, y }) => ({ x: x + 4, y: y + 5 })))
      .fill({ color: paper.shadow, alpha: 0.35 })
      .poly(edge)
      .fill(paper.sheet)
  }
}

/** Straight above and below, torn off on both sides. */
function tornEdge(half: number): { x: number; y: number }[] {
  const jags = [0, 7, 2, 9, 3, 8, 0]
  // The left side runs from below to above, so that the points go round the sheet and its edges do
  // not cross.
  const side = (way: 1 | -1) =>
    jags.map((jag, i) => ({ x: way * (half - jag), y: way * height * (i / (jags.length - 1) - 0.5) }))
  return [...side(1), ...side(-1)]
}
