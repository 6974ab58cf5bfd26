import { type TextStyle, textOf, textPicture } from '../../core/view/textPicture.ts'
import { ports, view } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { afterStory, endingType } from '../../map/afterStory.ts'
import { ConfigManager } from '../../persist/settings/ConfigManager.ts'
import { Scene_Base } from '../../view/Scene_Base.ts'
import { SkipWish } from '../SkipWish.ts'
import { type ScreenShot, screenShotBoard, staffBoard } from './credits.ts'
import { Sprite_ScreenShot } from './Sprite_ScreenShot.ts'

/** Pixels a step. */
const scrollSpeed = 0.75
const screenShotFadeTime = 120
const screenShotFadeWaitingTime = 180
const exitWait = 180
const musicFade = 3

const strip = { width: 720, height: 32, end: -28 } as const
const titleStyle: TextStyle = { fontSize: 28, textColor: '#c080ff' }
const nameStyle: TextStyle = { fontSize: 24, textColor: '#ffffff' }

/** The credits, over the last picture of the story. */
export class Scene_Staff extends Scene_Base {
  declare _storyTime: number
  declare _exitWait: number
  declare _isSkipping: boolean
  declare _skipWish: SkipWish
  declare _animation: AnimationController
  declare _screenShots: Sprite
  declare _credits: Sprite

  override initialize(): void {
    super.initialize()
    this._storyTime = 0
    this._exitWait = 0
    this._isSkipping = false
    this._skipWish = new SkipWish()
    this._animation = new AnimationController()
    this._screenShots = this.addChild(new Sprite())
    this._credits = this.addChild(new Sprite())
  }

  endingType(): number {
    return endingType()
  }

  override create(): void {
    super.create()
    const picture = new Sprite(ImageManager.screenPicture(`end${this.endingType()}`))
    picture.anchor.set(1)
    picture.position.set(view.width, view.height)
    this.addChildAt(picture, 0)
    for (const { name } of screenShotBoard) ImageManager.screenPicture(name)
  }

  override start(): void {
    super.start()
    if (ConfigManager.hasCompleteGame) return
    ConfigManager.hasCompleteGame = true
    ConfigManager.save()
  }

  override update(): void {
    super.update()
    this._animation.update()
    const isStaffOver = this.updateStaff()
    const isScreenShotOver = this.updateScreenShot()
    if (this._isSkipping || (isStaffOver && isScreenShotOver)) this.updateExit()
    else this._storyTime++
    this.updateSkip()
  }

  /** Answers whether all names have gone by. */
  updateStaff(): boolean {
    const { due, isOver } = look(staffBoard, this._storyTime)
    if (due) this.createStaff(`STATIC_TEXT_STAFF${due.name}`, due.title)
    return isOver && this._credits.children.length === 0
  }

  updateScreenShot(): boolean {
    const { due, isOver } = look(screenShotBoard, this._storyTime)
    if (due) this.createScreenShot(due)
    return isOver && this._screenShots.children.length === 0
  }

  createStaff(text: string, isTitle: boolean): void {
    const line = this._credits.addChild(new DrawnSprite())
    line.redraw(textPicture(textOf(text), strip.width, strip.height, isTitle ? titleStyle : nameStyle))
    line.anchor.set(0.5, 0)
    line.position.set(view.width / 2, view.height)
    const duration = (view.height + strip.height) / scrollSpeed
    this._animation.run(line, 'y', strip.end, duration, 'linear', () => this.onStaffRollComplete(line))
  }

  onStaffRollComplete(line: Sprite): void {
    line.destroy()
  }

  createScreenShot(record: ScreenShot): void {
    const picture = this._screenShots.addChild(new Sprite_ScreenShot(record))
    this._animation.run(picture, 'presence', 1, screenShotFadeTime, 'linear', () =>
      this.onScreenShotFadeIn(picture),
    )
  }

  onScreenShotFadeIn(picture: Sprite): void {
    this._animation.clear(picture)
    this._animation.add(picture, {
      data: [
        {
          property: 'presence',
          to: 0,
          duration: screenShotFadeTime,
          delay: screenShotFadeWaitingTime,
          easingType: 'linear',
        },
      ],
      complete: () => this.onScreenShotFadeOut(picture),
    })
  }

  onScreenShotFadeOut(picture: Sprite): void {
    picture.destroy()
  }

  /** The music fades, and a moment later the scene ends. */
  private updateExit(): void {
    if (this._exitWait === 0) ports.sound.fadeOutBgm(musicFade)
    if (this._exitWait < exitWait) this._exitWait++
    else this.leave()
  }

  updateSkip(): void {
    if (!this._skipWish.isThere()) return
    this._exitWait = exitWait
    this._isSkipping = true
  }

  override terminate(): void {
    super.terminate()
    this.goOn()
  }

  goOn(): void {
    afterStory()
  }
}

/** What is due in a step, and whether the last record lies behind it. */
function look<Timed extends { time: number }>(board: readonly Timed[], time: number) {
  let left = time
  for (const record of board) {
    left -= record.time
    if (left === 0) return { due: record, isOver: false }
  }
  return { due: null, isOver: left > 0 }
}
