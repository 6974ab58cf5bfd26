import { textPicture, textWidth } from '../../../core/view/textPicture.ts'
import { ImageFrame } from '../../../engine/model/data/ImageFrame.ts'
import { TextManager } from '../../../engine/model/data/TextManager.ts'
import { device, view } from '../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { SlicedPlate } from '../../guides/SlicedPlate.ts'

const margin = 16
const textSize = () => (device.phone ? 22 : 16)
/** The strip of paper under the line. */
const back = { name: 'boss_hint_back', edge: 20, pad: 16 } as const
/** However tall its pictures are, the line's middle is no higher above the lower margin. */
const highest = 56

/** `[;picture][0.5]`: a character's picture, so large. */
const picture = /\[([\w;]+)\]\[([\d.]+)\]/

/** How the boss who has just won could be beaten, in one line with pictures. */
export class Sprite_BossHint extends Sprite {
  private readonly hintId: number
  private readonly artwork: Sprite
  private readonly line = this.addChild(new Sprite())
  private lineEnd = 0

  constructor(hintId: number) {
    super()
    this.hintId = hintId
    this.artwork = this.addChild(new Sprite(ImageManager.loadUI(`hint_artwork${hintId % 2 ? 1 : 2}`)))
    this.artwork.anchor.set(0, 1)
    this.artwork.position.set(margin, view.height - margin)
    this.createHint()
  }

  onLanguageChange(): void {
    this.createHint()
  }

  allWidth(): number {
    return this.lineEnd
  }

  createHint(): void {
    for (const old of [...this.line.children]) old.destroy()
    const start = this.artwork.width + 2 * margin
    // text, name, size, text, name, size ... text
    const parts = (TextManager.get(`STATIC_TEXT_BOSS_HINT${this.hintId}`) ?? '').split(picture)
    let x = start
    let tallest = margin
    for (let i = 0; i < parts.length; i += 3) {
      if (parts[i]) x += this.addText(parts[i]!, x)
      const name = parts[i + 1]
      if (!name) continue
      const sprite = this.addPicture(name, Number(parts[i + 2]), x + margin)
      tallest = Math.max(tallest, Math.round(sprite.height * sprite.scale.y))
      x += Math.round(sprite.width * sprite.scale.x) + 2 * margin
    }
    this.lineEnd = x
    const plate = new SlicedPlate(back.name, back.edge, x - start + 2 * back.pad)
    plate.position.set(start - back.pad, -plate.height / 2)
    this.line.addChildAt(plate, 0)
    this.line.y = view.height - Math.min(highest, tallest / 2) - margin
  }

  private addText(text: string, x: number): number {
    const style = { fontSize: textSize(), textColor: textInk }
    const width = textWidth(text, style)
    const sprite = this.line.addChild(new DrawnSprite(textPicture(text, width, 2 * style.fontSize, style)))
    sprite.anchor.set(0, 0.5)
    sprite.x = x
    return width
  }

  private addPicture(name: string, size: number, x: number): Sprite {
    const sprite = this.line.addChild(new Sprite(ImageManager.loadBitmap('img/characters/', name)))
    const cells = ImageFrame.info(name)
    sprite.showPart(0, 0, sprite.width / cells.width, sprite.height / cells.height)
    sprite.anchor.set(0, 0.5)
    sprite.scale.set(size)
    sprite.x = x
    return sprite
  }
}
