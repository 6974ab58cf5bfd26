import { type TextStyle, textBlock, textPicture } from '../../../../core/view/textPicture.ts'
import { ports } from '../../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../../engine/view/windows/Window_Base.ts'
import { $dataAchievement } from '../../../../persist/story/tables.ts'

export interface AchievementItemOptions {
  /** Its id. */
  name: string
  itemWidth: number
  itemHeight: number
  margin: number
}

const gap = 24
const lockedStyle: TextStyle = { fontSize: 24, textColor: textInk }
const titleStyle: TextStyle = { ...lockedStyle, fontBold: true }
const descStyle: TextStyle = { fontSize: 18, textColor: textInk }

/** One achievement. Some stores take their time to tell whether the player has it: until then nothing is seen. */
export class Sprite_MenuBookAchievementItem extends Sprite {
  private readonly options: AchievementItemOptions
  private readonly title = this.addChild(new DrawnSprite())
  private readonly desc = this.addChild(new DrawnSprite())
  private isUnlocked = false

  constructor(options: AchievementItemOptions, onUnlocked: () => void) {
    super()
    this.options = options
    const { name, itemHeight, margin } = options
    this.title.position.set(itemHeight + gap, margin)
    this.desc.position.set(itemHeight + gap, margin + titleStyle.fontSize!)
    ports.achievements.has(name, has => {
      // the book may be closed by now
      if (this.destroyed) return
      this.isUnlocked = has
      this.addChild(new Sprite(ImageManager.loadBitmap('img/achievement/', has ? `${name}A` : name)))
      if (has) onUnlocked()
      this.refreshText()
    })
  }

  private refreshText(): void {
    const { name, itemWidth, itemHeight, margin } = this.options
    const width = itemWidth - itemHeight - gap
    if (!this.isUnlocked) {
      this.title.y = 0
      this.title.redraw(textPicture('???', width, itemHeight, lockedStyle))
      return
    }
    const { title = '', desc = '' } = $dataAchievement.get(name) ?? {}
    const titleHeight = titleStyle.fontSize!
    this.title.redraw(textPicture(title, width, titleHeight + 4, titleStyle))
    this.desc.redraw(textBlock(desc, width, itemHeight - titleHeight - 2 * margin, descStyle))
  }

  onLanguageChange(): void {
    if (this.isUnlocked) this.refreshText()
  }
}
