import { type TextStyle, textPicture, textWidth } from '../../../core/view/textPicture.ts'
import { ImageFrame } from '../../../engine/model/data/ImageFrame.ts'
import { TextManager } from '../../../engine/model/data/TextManager.ts'
import { view } from '../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'

const margin = 16
/** With room for what hangs below the letters. */
const lineHeight = 32
const style: TextStyle = { fontSize: 16, textColor: textInk }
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
    // text, name, size, text, name, size ... text
    const parts = (TextManager.get(`STATIC_TEXT_BOSS_HINT${this.hintId}`) ?? '').split(picture)
    let x = this.artwork.width + 2 * margin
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
    this.line.y = view.height - Math.min(highest, tallest / 2) - margin
  }

  private addText(text: string, x: number): number {
    const width = textWidth(text, style)
    const sprite = this.line.addChild(new DrawnSprite(textPicture(text, width, lineHeight, style)))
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
