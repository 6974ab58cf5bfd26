import { type NotificationOptions, Sprite_NotificationBar } from '../../core/view/Sprite_NotificationBar.ts'
import { type TextStyle, textOf } from '../../core/view/textPicture.ts'
import { $gameMap, $gameMessage, $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { taskFullName } from '../../persist/story/names.ts'
import { $dataTask } from '../../persist/story/tables.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import type { Area } from '../hud/areas.ts'
import { HudScene } from '../hud/HudScene.ts'
import { SlowMotionLook } from './SlowMotionLook.ts'
import { Sprite_AchievementNotificationBar } from './Sprite_AchievementNotificationBar.ts'
import { Sprite_AutoSave } from './Sprite_AutoSave.ts'
import { Sprite_BossDestination } from './Sprite_BossDestination.ts'
import { Sprite_PlayerFloatingTip } from './Sprite_PlayerFloatingTip.ts'
import { Sprite_ShortGravity } from './Sprite_ShortGravity.ts'
import { Sprite_WeaponChanging } from './Sprite_WeaponChanging.ts'

const inked = (fontSize: number, textColor = textInk): TextStyle & { fontSize: number } => ({
  fontSize,
  textColor,
})

const mainTask: NotificationOptions = {
  backName: 'notification_task_main',
  y: 160,
  main: { x: 32, y: 67, style: inked(24) },
  sub: { x: 32, y: 109, style: inked(24, '#c10000') },
}
const sideTask: NotificationOptions = {
  backName: 'notification_task_sub',
  y: 340,
  main: { x: 32, y: 35, style: inked(24) },
  sub: { x: 32, y: 72, style: inked(24) },
}
const achievement: NotificationOptions = {
  backName: 'notification_achievement',
  y: 160,
  main: { x: 60, y: 35, style: inked(24) },
  sub: { x: 60, y: 72, style: inked(20) },
}
const mainKind = 0

/** A map on which the player hears what is new, as soon as nobody talks. */
export class NoticeScene extends HudScene {
  declare _notificationBarTaskMain: Sprite_NotificationBar
  declare _notificationBarTaskSub: Sprite_NotificationBar
  declare _notificationBarAchievement: Sprite_AchievementNotificationBar
  declare _slowMotion: SlowMotionLook
  declare _autoSave: Sprite_AutoSave

  override createOrnamentsUI(): void {
    this.addChild(new Sprite_ShortGravity())
  }

  override createWeaponChange(): void {
    this.addChild(new Sprite_WeaponChanging())
  }

  override createTaskNotificationBar(): void {
    this._notificationBarTaskMain = this.addChild(new Sprite_NotificationBar(mainTask))
    this._notificationBarTaskSub = this.addChild(new Sprite_NotificationBar(sideTask))
    this._notificationBarAchievement = this.addChild(new Sprite_AchievementNotificationBar(achievement))
  }

  override createAutoSaveBar(): void {
    this._autoSave = this.addChild(new Sprite_AutoSave(() => [...this.toldAtEdges(), ...this.messageNow()]))
  }

  /** Its cat sits in the same corner. */
  private messageNow(): Area[] {
    const { x, y, width, height } = this._messageWindow
    return this._messageWindow.isClosed() ? [] : [{ left: x, top: y, right: x + width, bottom: y + height }]
  }

  /** Behind a menu it would go on saving for ever. */
  override prepareSnapshot(): void {
    super.prepareSnapshot()
    this._autoSave.visible = false
  }

  /** What else is told at the edges of the screen. */
  toldAtEdges(): Area[] {
    return [...this.barsOfFight(), ...this.newsNow()]
  }

  /** And news: somebody may begin to speak while they are told. */
  override barsInFront(): Area[] {
    return [...super.barsInFront(), ...this.newsNow()]
  }

  private newsNow(): Area[] {
    const seen = this.news().filter(bar => bar.visible)
    return seen.map(bar => bar.area())
  }

  private news(): Sprite_NotificationBar[] {
    return [this._notificationBarTaskMain, this._notificationBarTaskSub, this._notificationBarAchievement]
  }

  override createBossDestination(): void {
    this.addChild(new Sprite_BossDestination())
  }

  override createPlayerFloatingTips(): void {
    this.addChild(new Sprite_PlayerFloatingTip())
  }

  /** Slow time darkens the edges of all that is there. */
  override createMapThumbnailBig(): void {
    super.createMapThumbnailBig()
    this._slowMotion = new SlowMotionLook(this)
  }

  override start(): void {
    super.start()
    this._slowMotion.muffle()
  }

  override updateDeltaTimeEffect(): void {
    this._slowMotion.update()
  }

  private isTaskShown(): boolean {
    return this._notificationBarTaskMain.isRunning() || this._notificationBarTaskSub.isRunning()
  }

  private isAnyoneTalking(): boolean {
    return $gameMessage.isBusy() || $gameMap.isEventBusy()
  }

  /** What is done comes before what is to do. */
  override updateNewTaskAdd(): void {
    const isTalking = this.isAnyoneTalking()
    // they would lie on who speaks
    for (const bar of this.news()) bar.isHeld = isTalking
    if (isTalking || this.isTaskShown()) return
    const actor = $gamePlayer.actor()
    const completed = actor.getCompleteShowingTask()
    const added = completed === undefined ? actor.getShowingTask() : undefined
    if (completed !== undefined) {
      this.showTaskNotification(completed, textOf('STATIC_TEXT_COMPLETE_TASK'))
      playNormalSe('del_task')
    } else if (added !== undefined) {
      this.showTaskNotification(added, textOf('STATIC_TEXT_NEW_TASK'))
      playNormalSe('add_task')
    }
  }

  showTaskNotification(taskId: number, text: string): void {
    const isMain = $dataTask.get(taskId)?.type === mainKind
    const bar = isMain ? this._notificationBarTaskMain : this._notificationBarTaskSub
    bar.setText(text, taskFullName(taskId))
    bar.run()
  }

  override updateNewAchievementAdd(): void {
    if (this.isAnyoneTalking() || this.news().some(bar => bar.isRunning())) return
    const name = $gameSystem.getShowingAchievement()
    if (!name) return
    this._notificationBarAchievement.setAchievement(name)
    this._notificationBarAchievement.run()
    playNormalSe('new_achievement')
  }

  override destroy(): void {
    super.destroy()
    this._slowMotion?.destroy()
  }
}
