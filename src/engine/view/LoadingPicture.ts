import { Container, type DestroyOptions, Graphics as Shape } from 'pixi.js'
import { view } from '../model/ports.ts'
import { Graphics } from './Graphics.ts'

const night = 0x1d1530
const paper = 0xffe9c9
const rose = 0xe8607f
const width = 320
const dots = 3

/** Shown before any file has arrived, so it is drawn from shapes alone: a fish swims along a line. */
export class LoadingPicture extends Container {
  /** How far along it is, 0 to 1; the fish follows at its own pace. */
  progress = 0
  private shown = 0
  private steps = 0
  private readonly line = new Shape()
  private readonly fish = new Shape()

  constructor() {
    super()
    // costs nothing, unlike a shape of the screen's size
    Graphics.renderer.background.color = night
    this.fish.ellipse(0, 0, 16, 9).fill(paper).poly([-13, 0, -26, -9, -26, 9]).fill(paper)
    this.fish.circle(8, -2, 2).fill(night)
    this.addChild(this.line, this.fish)
    this.update()
  }

  override destroy(options?: DestroyOptions): void {
    Graphics.renderer.background.color = 0x000000
    super.destroy(options)
  }

  update(): void {
    this.steps++
    this.shown += (this.progress - this.shown) * 0.08
    const left = (view.width - width) / 2
    const middle = view.height / 2
    const x = left + width * this.shown
    this.fish.position.set(x, middle - 26 + Math.sin(this.steps / 14) * 4)
    this.fish.rotation = Math.sin(this.steps / 14 + 1) * 0.12
    this.line.clear().roundRect(left, middle, width, 6, 3).fill({ color: paper, alpha: 0.2 })
    if (this.shown > 0.02) this.line.roundRect(left, middle, width * this.shown, 6, 3).fill(rose)
    for (let i = 0; i < dots; i++) {
      const rise = (this.steps / 90 + i / dots) % 1
      this.line
        .circle(x + 24 + i * 4, middle - 30 - rise * 40, 2 + i)
        .stroke({ color: paper, width: 1.5, alpha: 0.7 * (1 - rise) })
    }
  }
}
