import { Container, Sprite as PixiSprite, Texture } from 'pixi.js'
import { view } from '../model/ports.ts'
import { Bitmap } from './base/Bitmap.ts'
import { Sprite } from './base/Sprite.ts'
import { Graphics } from './Graphics.ts'
import { readSoon } from './readSoon.ts'
import type { ScreenTexture } from './ScreenTexture.ts'

export const thumbnailWidth = 271
export const thumbnailHeight = 149

/** The last scene as a still picture, for whatever comes over it; and small, for the list of saves. */
export class BackgroundSnapshot {
  /** As a data URL; "" until there is one. */
  thumbnail = ''
  private texture: ScreenTexture | null = null
  private isShrinking = false

  take(scene: Container, thumbnail: boolean): void {
    const texture = Graphics.renderToTexture(scene)
    texture.paintAgain = () => this.paintSmall(texture)
    // Only now: the scene may itself show the picture before.
    this.texture?.destroy()
    this.texture = texture
    if (thumbnail) void this.shrink(texture)
  }

  /** A small one there may only be in a moment. */
  hasPicture(): boolean {
    return this.thumbnail !== '' || this.texture !== null
  }

  /** The game waits for the graphics card when there is none yet. */
  thumbnailNow(): string {
    if (!this.thumbnail && this.texture) this.shrinkAtOnce(this.texture)
    return this.thumbnail
  }

  /** The scene itself has gone: its small picture stands in. */
  private async paintSmall(target: ScreenTexture): Promise<void> {
    if (!this.thumbnail) return
    const small = Bitmap.load(this.thumbnail)
    await small.loaded()
    const container = new PixiSprite(small.texture)
    container.setSize(target.width, target.height)
    if (!target.destroyed) Graphics.draw({ container, target })
    container.destroy()
    small.destroy()
  }

  /** So that the first save by itself finds a small picture. Later ones come along with the stills. */
  async shrinkFirst(scene: Container): Promise<void> {
    if (this.thumbnail || this.isShrinking) return
    this.isShrinking = true
    const texture = Graphics.renderToTexture(scene)
    const shrinking = this.shrink(texture)
    texture.destroy()
    await shrinking
    this.isShrinking = false
  }

  private async shrink(texture: Texture): Promise<void> {
    const small = shrunk(texture)
    const pixels = await readSoon(small)
    small.destroy()
    if (!pixels) return
    const canvas = document.createElement('canvas')
    canvas.width = thumbnailWidth
    canvas.height = thumbnailHeight
    canvas.getContext('2d', { willReadFrequently: true })!.putImageData(pixels, 0, 0)
    this.thumbnail = urlOf(canvas)
  }

  private shrinkAtOnce(texture: Texture): void {
    const small = shrunk(texture)
    this.thumbnail = urlOf(Graphics.renderer.extract.canvas(small) as HTMLCanvasElement)
    small.destroy()
  }

  sprite(): ReserveTextureSprite {
    return new ReserveTextureSprite(this.texture ?? Texture.EMPTY)
  }
}

/** Shows a snapshot that others show too: destroying it leaves the picture alive. */
export class ReserveTextureSprite extends Sprite {
  private readonly snapshot: Texture

  constructor(snapshot: Texture) {
    super()
    this.texture = snapshot
    this.snapshot = snapshot
    snapshot.once('destroy', this.onSnapshotGone, this)
  }

  private onSnapshotGone(): void {
    this.texture = Texture.EMPTY
  }

  override destroy(): void {
    this.snapshot.off('destroy', this.onSnapshotGone, this)
    super.destroy()
  }
}

function shrunk(texture: Texture): ScreenTexture {
  const sprite = new PixiSprite(texture)
  const stage = new Container({ children: [sprite] })
  sprite.scale.set(thumbnailWidth / view.width, thumbnailHeight / view.height)
  const small = Graphics.renderToTexture(stage, thumbnailWidth, thumbnailHeight)
  stage.destroy({ children: true })
  return small
}

const urlOf = (canvas: HTMLCanvasElement) => canvas.toDataURL('image/jpeg')
