import { view } from '../../../engine/model/ports.ts'
import type { AnimationController, TweenStep } from '../../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { Sprite_Live2D } from '../../../engine/view/layered/Sprite_Live2D.ts'
import { baseHalfWidth } from '../../../engine/view/screenSize.ts'

/** The points of the figures' pictures that stand at their places. */
const standsAt = { title: { x: 446, y: 170 }, title2: { x: 172, y: 290 } }
const logoAway = -263
const slide = { property: 'x', easingType: 'easeOutQuart' } as const

interface Figure {
  sprite: Sprite
  shown: number
  away: number
  /** How it slides in and out. */
  comes: Pick<TweenStep, 'duration' | 'delay'>
  goes: Pick<TweenStep, 'duration' | 'delay'>
  /** Steps of one stretch, and where it goes from its place; then all over again. */
  sways: { duration: number; x?: number[]; y: number[] }
}

const atOnce = { duration: 40 }
const later = { duration: 20, delay: 20 }

/** The logo on the left and the two friends on the right. They slide in, sway, and make room for the panels. */
export class TitleFigures extends Sprite {
  private readonly _animation: AnimationController
  private readonly _logo = this.addChild(new Sprite())
  private readonly figures: Figure[]

  constructor(animation: AnimationController) {
    super()
    this._animation = animation
    const half = baseHalfWidth()
    this._logo.anchor.set(0.5)
    this._logo.position.set(logoAway, 243)
    this.figures = [
      {
        sprite: this._logo,
        shown: 233 + half,
        away: logoAway,
        comes: atOnce,
        goes: atOnce,
        sways: { duration: 70, y: [251, 243, 235, 243] },
      },
      {
        sprite: this.addArtwork('title', 490 + view.width, 307),
        shown: 892 + 1.5 * half,
        away: 490 + view.width,
        comes: atOnce,
        goes: atOnce,
        sways: { duration: 240, x: [899 + 1.5 * half, 892 + 1.5 * half], y: [297, 307] },
      },
      {
        sprite: this.addArtwork('title2', 377 + view.width, 376),
        shown: 945 + 2 * half,
        away: 377 + view.width,
        comes: later,
        goes: later,
        sways: { duration: 240, x: [935 + 2 * half, 945 + 2 * half], y: [369, 376] },
      },
    ]
    this.resume()
  }

  private addArtwork(name: 'title' | 'title2', x: number, y: number): Sprite {
    const artwork = this.addChild(new Sprite_Live2D(name))
    artwork.position.set(x, y)
    artwork.pivot.copyFrom(standsAt[name])
    artwork.playMotion('idle')
    return artwork
  }

  showLogo(name: string): void {
    this._logo.bitmap = ImageManager.loadUI(name)
  }

  /** From wherever they are. */
  resume(): void {
    for (const figure of this.figures) {
      this._animation.clear(figure.sprite)
      this._animation.add(figure.sprite, {
        data: [{ ...slide, ...figure.comes, to: figure.shown }],
        complete: () => this.sway(figure),
      })
    }
  }

  suspend(): void {
    for (const { sprite, goes, away } of this.figures) {
      this._animation.clear(sprite)
      this._animation.add(sprite, { data: [{ ...slide, ...goes, to: away }] })
    }
  }

  private sway({ sprite, sways: { duration, x, y } }: Figure): void {
    for (const [property, stops] of Object.entries({ x, y }))
      if (stops)
        this._animation.add(sprite, {
          loop: true,
          data: stops.map(to => ({ property, to, duration, easingType: 'linear' })),
        })
  }
}
