import { Container, Sprite as PixiSprite, Texture } from 'pixi.js'
import { view } from '../model/ports.ts'
import { Bitmap } from './base/Bitmap.ts'
import { Sprite } from './base/Sprite.ts'
import { Graphics } from './Graphics.ts'
import type { ScreenTexture } from './ScreenTexture.ts'

export const thumbnailWidth = 271
export const thumbnailHeight = 149

/** The last scene as a still picture, for whatever comes over it; and small, for the list of saves. */
export class BackgroundSnapshot {
  thumbnail = ''
  private texture: ScreenTexture | null = null
  private isCopying = false

  take(scene: Container, thumbnail: boolean): void {
    const texture = Graphics.renderToTexture(scene)
    texture.paintAgain = () => this.paintSmall(texture)
    // Only now: the scene may itself show the picture before.
    this.texture?.destroy()
    this.texture = texture
    if (thumbnail) this.thumbnail = thumbnailOf(texture)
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

  /**
   * Makes the small picture of what was drawn just now, without holding up the game: so the first save by itself finds
   * one. Later ones come along with the stills.
   */
  async copyFrom(canvas: HTMLCanvasElement): Promise<void> {
    if (this.thumbnail || this.isCopying) return
    this.isCopying = true
    const url = await shrink(canvas)
    this.thumbnail ||= url
    this.isCopying = false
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

function thumbnailOf(texture: Texture): string {
  const sprite = new PixiSprite(texture)
  const stage = new Container({ children: [sprite] })
  sprite.scale.set(thumbnailWidth / view.width, thumbnailHeight / view.height)
  const url = Graphics.renderToCanvas(stage, thumbnailWidth, thumbnailHeight).toDataURL('image/jpeg')
  stage.destroy({ children: true })
  return url
}

/** To be called right after drawing: the canvas forgets its picture soon. "" when it can't be done. */
export async function shrink(canvas: HTMLCanvasElement): Promise<string> {
  const small = document.createElement('canvas')
  small.width = thumbnailWidth
  small.height = thumbnailHeight
  small.getContext('2d')!.drawImage(canvas, 0, 0, thumbnailWidth, thumbnailHeight)
  const file = await new Promise<Blob | null>(resolve => small.toBlob(resolve, 'image/jpeg'))
  if (!file) return ''
  const reader = new FileReader()
  return new Promise(resolve => {
    reader.onloadend = () => resolve(String(reader.result ?? ''))
    reader.readAsDataURL(file)
  })
}
