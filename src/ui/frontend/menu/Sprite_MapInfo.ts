import { type TextStyle, textBlock, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { TextManager } from '../../../engine/model/data/TextManager.ts'
import { view } from '../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Rect } from '../../../engine/view/windows/Window.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { getRegionExploreItem, getRegionThumbnailExplore } from '../../../map/worldgrid/explored.ts'
import { regionId } from '../../../map/worldgrid/places.ts'
import { $dataRegion, $dataTask } from '../../../persist/story/tables.ts'
import { MapLegend } from '../../map/MapLegend.ts'
import { darkPointer } from '../../map/marks.ts'
import { Sprite_MapThumbnail } from '../../map/Sprite_MapThumbnail.ts'
import { TaskBalloons } from '../../map/TaskBalloons.ts'
import { Sprite_TaskSelect, type TaskSelectOptions } from '../lists/Sprite_TaskSelect.ts'
import { Sprite_TaskTips } from '../lists/Sprite_TaskTips.ts'
import { Sprite_MenuBase } from './Sprite_MenuBase.ts'

const taskSelectOptions: TaskSelectOptions = {
  pageNum: 7,
  itemName: 'menu_map_task_select_back',
  cursorName: 'menu_map_task_select_cursor',
  itemMargin: 8,
  moveSignName: 'option_move_sign',
  moveSignMargin: 0,
  textStartX: 94,
  textSize: 22,
  textColor: textInk,
  mainTaskColor: '#c10000',
  noTaskTipsTextColor: textInk,
}
/** Between progress and map. */
const progressMargin = 39
const thumbnailShiftY = 28
const tipsOffsetY = 40
/** A cat sits at the tag's left end. */
const nameShift = { x: 21, y: 4 }
const style: TextStyle = { fontSize: 22, textColor: textInk }
/** More tasks than the rows above it she never has at once. */
const wishes = { belowRows: 5, margin: 20 } as const
const threeDigits = (count: number) => `${count}`.padStart(3, '0')

/** Where the heroine is, what she has seen and found there, and where her tasks wait. */
export class Sprite_MapInfo extends Sprite_MenuBase {
  private readonly progress: Sprite
  private readonly frame: Sprite
  private readonly progressText = new DrawnSprite()
  private readonly nameBox: Sprite
  private readonly nameText = new DrawnSprite()
  private readonly tips: Sprite_TaskTips
  private readonly _thumbnail = new Sprite_MapThumbnail()
  private readonly balloons = new TaskBalloons()
  private readonly tasks = new Sprite_TaskSelect(taskSelectOptions)
  /** What the chosen task asks for. */
  private readonly wish = new DrawnSprite()
  private readonly legend = new MapLegend()

  constructor(rect: Rect) {
    super(rect)
    const add = (name: string) => this.content.addChild(new Sprite(ImageManager.loadUI(name)))
    this.progress = add('menu_map_progress')
    this.progress.addChild(this.progressText)
    const frame = add('menu_map_content')
    this.frame = frame
    this.nameBox = add('menu_map_namebox')
    this.nameBox.addChild(this.nameText).position.copyFrom(nameShift)

    const { legend } = this
    const all = this.progress.height + progressMargin + frame.height
    const middle = this.centerX()
    frame.x = Math.round(middle - frame.width / 2)
    this.progress.position.set(middle - this.progress.width / 2, Math.round(this.centerY() - all / 2))
    frame.y = this.progress.y + this.progress.height + progressMargin
    this.nameBox.position.set(middle - this.nameBox.width / 2, frame.y - this.nameBox.height / 2)
    const right = frame.x + frame.width
    this.content
      .addChild(legend)
      .position.set(
        Math.round((right + view.width - legend.allWidth()) / 2),
        frame.y + frame.height - legend.allHeight(),
      )

    this.tips = frame.addChild(new Sprite_TaskTips('menu_map_tips', 'ok'))
    this.tips.position.set((frame.width - this.tips.width) / 2, tipsOffsetY)
    frame.addChild(this._thumbnail)
    frame.addChild(this.balloons)
    this._thumbnail.setTaskSignatureColor(darkPointer)
    this._thumbnail.buildPage()
    this._thumbnail.insertTaskSignature()
    this._thumbnail.centerIn(frame.width, frame.height)
    this._thumbnail.y += thumbnailShiftY
    frame.addChild(this.tasks)
    this.tasks.centerBelow(tipsOffsetY + this.tips.height, frame)
    this.tasks.pressOk = () => this.onTaskSelect()
    this.tasks.onCursorMove = () => this.drawWish()
    frame.addChild(this.wish).position.set(this.tasks.x, this.tasks.y + this.tasks.itemY(wishes.belowRows))
    this.wish.visible = false
    this.drawTexts()
  }

  override selectable(): boolean {
    return true
  }

  private drawTexts(): void {
    const region = regionId()
    const [things, cells] = [getRegionExploreItem(region), getRegionThumbnailExplore(region)]
    const counts = [things.has, things.all, cells.has, cells.all].map(threeDigits)
    const progress = TextManager.format(textOf('STATIC_TEXT_MAP_INFO_EXPLORE'), ...counts)
    const write = (plate: Sprite, text: DrawnSprite, words: string) =>
      text.redraw(textPicture(words, plate.width, plate.height, style))
    write(this.progress, this.progressText, progress)
    write(this.nameBox, this.nameText, $dataRegion.get(region)?.name ?? '')
    this.drawWish()
  }

  private drawWish(): void {
    const task = $dataTask.get(this.tasks.selectDataId() ?? 0)
    const height = this.frame.height - this.wish.y - wishes.margin
    this.wish.redraw(textBlock(task?.desc ?? '', this.tasks.allWidth(), height, style))
  }

  // ---- the map, or the list of tasks

  override active(): void {
    super.active()
    this.showTasks(true)
  }

  override deactive(): void {
    super.deactive()
    this.showTasks(false)
  }

  private showTasks(isList: boolean): void {
    if (isList) this.tasks.active()
    else this.tasks.deactive()
    this._thumbnail.visible = this.balloons.visible = !isList
    this.wish.visible = isList
    this.tips.setMode(isList ? 'tasks' : 'map')
  }

  /** Goes back to the map, which shows where the task is waiting. */
  onTaskSelect(): boolean {
    this.deactive()
    const chosen = this.tasks.selectDataId()
    this.balloons.show(chosen === undefined ? [] : [chosen], this._thumbnail)
    this.pressCancel?.()
    return true
  }

  override updateTouchInput(): void {
    if (!TouchInput.isClicked() || !this.tips.isBeingTouched()) return
    if (this._active) {
      SoundManager.playCancel()
      this.deactive()
      this.pressCancel?.()
    } else {
      SoundManager.playOk()
      this.active()
      this.commandDeactive()
    }
  }

  override onLanguageChange(): void {
    this.drawTexts()
    this.tasks.onLanguageChange()
    this.tips.refresh()
    this.balloons.onLanguageChange()
    this.legend.refresh()
  }

  override onKeyConfigChange(): void {
    this.tips.refresh()
  }
}
