import { type TextStyle, textOf, textPicture } from '../../core/view/textPicture.ts'
import { SoundManager } from '../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../engine/devices/input/Input.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { Utils } from '../../engine/devices/Utils.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { baseHalfWidth } from '../../engine/view/screenSize.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { taskCell, travelCell } from '../../map/worldgrid/places.ts'
import type { FocusStack } from '../frontend/FocusStack.ts'
import { Sprite_RegionSelect } from '../frontend/lists/Sprite_RegionSelect.ts'
import type { SelectOptions } from '../frontend/lists/Sprite_SelectBase.ts'
import { Sprite_TaskSelect, type TaskSelectOptions } from '../frontend/lists/Sprite_TaskSelect.ts'
import { Sprite_TaskTips } from '../frontend/lists/Sprite_TaskTips.ts'
import { Sprite_CancelButton } from '../frontend/Sprite_CancelButton.ts'
import { darkPointer } from '../map/marks.ts'
import { Sprite_MapThumbnail } from '../map/Sprite_MapThumbnail.ts'
import { TaskBalloons } from '../map/TaskBalloons.ts'

const texts = { textSize: 22, textColor: textInk, noTaskTipsTextColor: textInk } as const
const regionOptions: SelectOptions = {
  ...texts,
  pageNum: 4,
  itemName: 'transport_command_item_back',
  cursorName: 'transport_command_cursor',
  cursorOffset: { x: -3, y: -2 },
  slide: 18,
  itemMargin: 16,
  moveSignName: 'option_move_sign',
  moveSignMargin: 18,
  textStartX: 0,
  overhang: { left: 11, top: 11, right: 11, bottom: 13 },
  isAlwaysSeen: true,
}
const taskSelectOptions: TaskSelectOptions = {
  ...texts,
  pageNum: 6,
  itemName: 'task_select_item',
  cursorName: 'task_select_cursor',
  itemMargin: 8,
  moveSignName: 'option_move_sign',
  moveSignMargin: 0,
  textStartX: 26,
  mainTaskColor: '#c10000',
}
const titlePlace = { x: 15, y: 0 }
/** On its plate. */
const titleShift = { x: 20, y: 5 }
const cancelPlace = { x: 320, y: 56 }
/** Of the list of regions, as laid out for the base width. */
const regionPlace = { x: 82, y: 114 }
const regionMargin = 13
const regionImagePadding = 42
const tasksKey = 'bullet'
const titleStyle: TextStyle = { fontSize: 22, textColor: textInk }

/** Regions on the left, the map of the chosen one on the right; the list of tasks can take its place. */
export class Sprite_Transport extends Sprite {
  pressCancel: () => void = () => {}
  readonly regions = new Sprite_RegionSelect(regionOptions)
  private readonly focus: FocusStack
  private readonly title: Sprite
  private readonly titleText: DrawnSprite
  private readonly frame: Sprite
  private readonly tips: Sprite_TaskTips
  private readonly _thumbnail = new Sprite_MapThumbnail()
  private readonly balloons = new TaskBalloons()
  private readonly tasks = new Sprite_TaskSelect(taskSelectOptions)
  private readonly cancelButton = new Sprite_CancelButton()
  private shownRegion = 0
  private hasTasksOpen = false

  /** Whoever has the keys in `focus` when nobody else does should be its `regions`. */
  constructor(focus: FocusStack) {
    super()
    this.focus = focus
    const { regions, tasks } = this
    this.title = this.addChild(new Sprite(ImageManager.loadUI('transport_title_back')))
    this.title.position.copyFrom(titlePlace)
    this.titleText = this.title.addChild(new DrawnSprite())
    this.titleText.position.copyFrom(titleShift)
    const back = this.addChild(new Sprite(ImageManager.loadUI('transport_command_back')))
    back.position.set(regionPlace.x + baseHalfWidth(), regionPlace.y)
    regions.position.set(regionMargin, regionMargin)
    regions.onCursorMove = () => this.showRegion()
    back.addChild(regions)

    this.frame = this.addChild(new Sprite(ImageManager.loadUI('transport_map_back')))
    this.frame.position.set(back.x + back.width + regionImagePadding, back.y)
    this.frame.addChild(this._thumbnail)
    this._thumbnail.setTaskSignatureColor(darkPointer)
    this.frame.addChild(this.balloons)
    this.tips = this.frame.addChild(new Sprite_TaskTips('transport_tips', tasksKey, Utils.isMobileDevice()))
    this.tips.x = (this.frame.width - this.tips.width) / 2
    this.frame.addChild(tasks)
    tasks.centerBelow(this.tips.height, this.frame)
    tasks.pressOk = () => this.onTaskSelect()
    tasks.pressCancel = () => this.closeTasks()

    this.addChild(this.cancelButton).position.copyFrom(cancelPlace)
    this.refreshTitle()
    this.showRegion()
  }

  selectRegion(): number {
    return this.regions.selectDataId()!
  }

  /** Also of a region where the heroine can't travel yet, as far as she knows it. */
  private showRegion(): void {
    const region = this.selectRegion()
    if (region === this.shownRegion) return
    this.shownRegion = region
    this.balloons.clear()
    this._thumbnail.clear()
    const cell = travelCell(region)
    if (!cell) return
    this._thumbnail.setCurrentCell(cell)
    this._thumbnail.buildPage()
    this._thumbnail.insertTaskSignature()
    this._thumbnail.centerIn(this.frame.width, this.frame.height)
  }

  // ---- the list of tasks

  private openTasks(): void {
    this.focus.enter(this.tasks)
    this.showTasks(true)
  }

  private closeTasks(): void {
    this.focus.leave()
    this.showTasks(false)
  }

  private showTasks(isList: boolean): void {
    this.hasTasksOpen = isList
    this._thumbnail.visible = this.balloons.visible = !isList
    this.tips.setMode(isList ? 'tasks' : 'map')
  }

  /** The map goes where the task is. */
  private onTaskSelect(): boolean {
    const task = this.tasks.selectDataId()!
    const cell = taskCell(task)
    const index = cell ? this.regions.indexOf(cell.regionId) : -1
    if (index < 0) return false
    this.closeTasks()
    this.regions.select(index)
    if (travelCell(cell!.regionId)?.page === cell!.page) this.balloons.show([task], this._thumbnail)
    return true
  }

  // ---- keys and touches

  override update(): void {
    super.update()
    if (this.regions._active && Input.isTriggered(tasksKey)) {
      SoundManager.playCursor()
      this.openTasks()
    }
    if (this.regions._active || this.hasTasksOpen) this.updateTouchInput()
  }

  private updateTouchInput(): void {
    if (this.cancelButton.updateTouch()) {
      SoundManager.playCancel()
      this.pressCancel()
    } else if (TouchInput.isClicked() && this.tips.isBeingTouched()) {
      if (this.hasTasksOpen) {
        SoundManager.playCancel()
        this.closeTasks()
      } else {
        SoundManager.playCursor()
        this.openTasks()
      }
    } else if (this.hasTasksOpen) this.regions.updateTouchInput()
  }

  private refreshTitle(): void {
    const { width, height } = this.title
    this.titleText.redraw(textPicture(textOf('STATIC_TEXT_TRANSPORT_TITLE'), width, height, titleStyle))
  }

  onLanguageChange(): void {
    this.refreshTitle()
    this.regions.onLanguageChange()
    this.tips.refresh()
    this.tasks.onLanguageChange()
    this.balloons.onLanguageChange()
  }
}
