import { type TextStyle, textOf, textPicture } from '../../core/view/textPicture.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { GuideBalloon } from './GuideBalloon.ts'

const title = { y: 44, height: 32, style: { fontSize: 24, textColor: textInk } satisfies TextStyle }
const pictureY = 144
/** Middles of places and of the gaps between them, in pixels of the picture. */
const places = { first: 64, third: 288, way: 232, noWay: 344 }
const edgeY = { top: 28, bottom: 108 }
const face = { name: 'map_player_face1', size: 0.6 }
const walk = 100
const rest = 30

/** What the edges on the small map mean: the heroine walks where there is a way, and stops where there is none. */
export class Sprite_HardGuideMapThumbnail extends Sprite {
  private readonly _animation = new AnimationController()
  private readonly title = this.addChild(new DrawnSprite())
  private readonly balloons: GuideBalloon[]
  private readonly cardWidth: number

  constructor(width: number) {
    super()
    this.cardWidth = width
    this.title.y = title.y
    const picture = this.addChild(new Sprite(ImageManager.loadUI('small_map_guide')))
    picture.position.set(Math.round((width - picture.width) / 2), pictureY)
    this.addWalker(picture)
    const closed = new GuideBalloon(() => textOf('STATIC_TEXT_GUIDE_SMALL_MAP_THROUGH_LESS'), 44, 0.6)
    closed.position.set(places.noWay, edgeY.bottom)
    const open = new GuideBalloon(() => textOf('STATIC_TEXT_GUIDE_SMALL_MAP_THROUGH'), -44, 0.5)
    open.position.set(places.way, edgeY.top)
    this.balloons = [picture.addChild(closed), picture.addChild(open)]
    this.refresh()
  }

  private addWalker(picture: Sprite): void {
    const walker = picture.addChild(new Sprite(ImageManager.loadUI(face.name)))
    walker.anchor.set(0.5)
    walker.scale.set(face.size)
    walker.position.set(places.first, picture.height / 2)
    const to = (x: number, duration: number, delay = 0) =>
      ({ property: 'x', to: x, duration, delay, easingType: 'linear' }) as const
    const { first, third } = places
    const bumps = [1, 2].flatMap(() => [to(third + 14, 8, 6), to(third, 10)])
    const data = [to(third, walk, rest), ...bumps, to(first, walk, rest)]
    this._animation.add(walker, { loop: true, data })
  }

  override update(): void {
    super.update()
    this._animation.update()
  }

  refresh(): void {
    const text = textOf('STATIC_TEXT_ABOUT_SMALL_MAP')
    this.title.redraw(textPicture(text, this.cardWidth, title.height, title.style))
    for (const balloon of this.balloons) balloon.refresh()
  }
}
