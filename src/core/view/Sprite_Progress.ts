import { Container } from 'pixi.js'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { TilingSprite } from '../../engine/view/base/TilingSprite.ts'

/** Pictures of the folder "img/ui/". */
export interface ProgressOptions {
  lowerNames: string[]
  upperNames: string[]
  /** The filled bar. */
  progressName: string
  /** A pattern that wanders over it. */
  tilingName?: string
  /** Pixels a step. */
  tilingSpeed?: number
}

/** A bar that is uncovered from the left. Its pictures must be loaded. */
export class Sprite_Progress extends Sprite {
  /** 0 empty to 1 full. */
  progress = 0
  readonly progressSprite = new Container()
  readonly progressMask: Sprite
  readonly tilingProgressSprite: TilingSprite | null = null
  private readonly content: Sprite
  private readonly tilingSpeed: number
  private drawnProgress: number | null = null

  constructor({ lowerNames, upperNames, progressName, tilingName, tilingSpeed = 0 }: ProgressOptions) {
    super()
    this.tilingSpeed = tilingSpeed
    const bar = ImageManager.loadUI(progressName)
    this.content = new Sprite(bar)
    this.progressSprite.addChild(this.content)
    if (tilingName) {
      const pattern = new TilingSprite(ImageManager.loadUI(tilingName), bar.width, bar.height)
      const shape = new Sprite(bar)
      pattern.setMask({ mask: shape, channel: 'alpha' })
      this.progressSprite.addChild(pattern, shape)
      this.tilingProgressSprite = pattern
    }
    this.progressMask = new Sprite(bar)
    this.progressSprite.setMask({ mask: this.progressMask, channel: 'alpha' })
    this.progressSprite.addChild(this.progressMask)

    const lower = lowerNames.map(name => new Sprite(ImageManager.loadUI(name)))
    const upper = upperNames.map(name => new Sprite(ImageManager.loadUI(name)))
    const frame = [...lower, ...upper]
    const width = Math.max(0, ...frame.map(part => part.width))
    const height = Math.max(0, ...frame.map(part => part.height))
    this.progressSprite.position.set((width - bar.width) / 2, (height - bar.height) / 2)
    for (const part of [...lower, this.progressSprite, ...upper]) this.addChild(part)
  }

  progressWidth(): number {
    return this.content.width
  }

  progressHeight(): number {
    return this.content.height
  }

  override isBeingTouched(slack = true): boolean {
    return this.content.isBeingTouched(slack)
  }

  override update(): void {
    super.update()
    this.updateTiling()
    this.updateMask()
  }

  updateTiling(): void {
    if (this.tilingProgressSprite) this.tilingProgressSprite.origin.x += this.tilingSpeed
  }

  /** The bar's own shape, pushed to the left, so that the filled part ends like the bar does. */
  updateMask(): void {
    if (this.progress === this.drawnProgress) return
    this.drawnProgress = this.progress
    this.progressMask.x = Math.trunc(-this.progressWidth() * (1 - this.progress)) - 1
  }
}
