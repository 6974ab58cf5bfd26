import { Sprite_Progress } from '../../../../core/view/Sprite_Progress.ts'
import { textPicture } from '../../../../core/view/textPicture.ts'
import { twoDigits } from '../../../../engine/model/playTime.ts'
import { DrawnSprite } from '../../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../../engine/view/windows/Window_Base.ts'
import { $dataAchievement } from '../../../../persist/story/tables.ts'
import { Sprite_MenuBookAchievementItem } from './Sprite_MenuBookAchievementItem.ts'
import { type BookPageOptions, Sprite_MenuBookPanelBase } from './Sprite_MenuBookPanelBase.ts'

const band = 60
const itemHeight = 128
const margin = 28
const rowHeight = itemHeight + margin
const perRow = 2
const bar = { y: 24, left: 48 }
const glowDuration = 125
const counter = { fromRight: 200, y: 32, width: 146, height: 24 }
const counterStyle = { fontSize: 20, textColor: textInk }

/** All achievements, and how many of them the player has. */
export class Sprite_MenuBookAchievement extends Sprite_MenuBookPanelBase {
  private readonly items: readonly Sprite_MenuBookAchievementItem[]
  private readonly _progressSprite: Sprite_Progress
  private readonly digits = this.addChild(new DrawnSprite())
  private _achieveNum = 0

  constructor(options: BookPageOptions) {
    const rows = Math.ceil($dataAchievement.size / perRow)
    const maxScroll = rowHeight * rows - options.height + band + margin
    super(options, { panelOffsetY: band, scrollDelta: rowHeight, maxScroll })
    this._progressSprite = this.createProgress()
    this.digits.position.set(this._panelWidth - counter.fromRight, counter.y)
    this.refreshDigitProgress()
    this.items = [...$dataAchievement.keys()].map((name, i) => {
      const itemWidth = this._panelWidth / perRow - 2 * margin
      const size = { name, itemWidth, itemHeight, margin: 12 }
      const item = new Sprite_MenuBookAchievementItem(size, () => this.achieveProgressAdd())
      item.position.set(
        ((i % perRow) * this._panelWidth) / perRow + margin,
        margin + rowHeight * Math.floor(i / perRow),
      )
      return this._baseSprite.addChild(item)
    })
  }

  private createProgress(): Sprite_Progress {
    const progress = new Sprite_Progress({
      lowerNames: ['preload_bar_lower'],
      upperNames: [],
      progressName: 'preload_bar_content',
      tilingName: 'preload_bar_tiling',
      tilingSpeed: -1,
    })
    progress.position.set((this._panelWidth - progress.progressWidth()) / 2 - bar.left, bar.y)
    this.addChild(progress)
    const light = this.addChild(new Sprite(ImageManager.loadUI('preload_bar_lower')))
    light.position.copyFrom(progress.position)
    const fade = { property: 'alpha', duration: glowDuration, easingType: 'linear' } as const
    this._animation.add(light, {
      loop: true,
      data: [
        { ...fade, to: 0 },
        { ...fade, to: 1 },
      ],
    })
    return progress
  }

  achieveProgressAdd(): void {
    this._achieveNum++
    this._progressSprite.progress = this._achieveNum / $dataAchievement.size
    this.refreshDigitProgress()
  }

  refreshDigitProgress(): void {
    const text = `${twoDigits(this._achieveNum)} / ${twoDigits($dataAchievement.size)}`
    this.digits.redraw(textPicture(text, counter.width, counter.height, counterStyle))
  }

  override onLanguageChange(): void {
    for (const item of this.items) item.onLanguageChange()
  }
}
