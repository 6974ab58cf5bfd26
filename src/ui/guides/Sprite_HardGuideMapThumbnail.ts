import { type TextStyle, textOf, textPicture } from '../../core/view/textPicture.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { GuideBalloon } from './GuideBalloon.ts'

const title = { y: 48, height: 24, style: { fontSize: 24, textColor: textInk } satisfies TextStyle }
/** `x`: in the picture, where the tip touches its upper edge. `away` and `tipX`: see the balloon. */
const remarks = [
  { text: 'STATIC_TEXT_GUIDE_SMALL_MAP_THROUGH_LESS', x: 100, away: -63, tipX: 180 },
  { text: 'STATIC_TEXT_GUIDE_SMALL_MAP_THROUGH', x: 135, away: -18, tipX: 30 },
]
const tipY = -5

/** What the edges on the small map mean. */
export class Sprite_HardGuideMapThumbnail extends Sprite {
  constructor(width: number, height: number) {
    super()
    const words = textPicture(textOf('STATIC_TEXT_ABOUT_SMALL_MAP'), width, title.height, title.style)
    this.addChild(new DrawnSprite(words)).y = title.y
    const picture = this.addChild(new Sprite(ImageManager.loadUI('small_map_guide')))
    picture.position.set(Math.round((width - picture.width) / 2), Math.round((height - picture.height) / 2))
    for (const { text, x, away, tipX } of remarks)
      picture.addChild(new GuideBalloon(() => textOf(text), away, tipX)).position.set(x, tipY)
  }
}
