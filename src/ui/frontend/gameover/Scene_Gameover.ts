/*
 * Plays the heroine's fall on a snapshot of the map that lies above an already finished menu. Each
 * step of update moves a timeline of poses on; at its end, or earlier if the player wants to skip,
 * the snapshot fades away, then title and box slide in and the player chooses between loading and
 * going back to town. If she has only lost a game against the companion, there is no skipping and
 * no menu: the end of the timeline leaves the scene by way of leaveLostGame.
 */
import { Sprite_KeyFrameAnimation } from '../../../core/view/Sprite_KeyFrameAnimation.ts'
import { type TextStyle, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { $gameMap, $gamePlayer, $gameScreen, $gameVozi } from '../../../engine/model/game.ts'
import { ports, view } from '../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { SceneManager } from '../../../engine/view/SceneManager.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { backToTown } from '../../../map/backToTown.ts'
import { endLostGame, leaveLostGame } from '../../../map/lostGame.ts'
import type { Game_Player } from '../../../model/Game_Player.ts'
import { Squash } from '../../../physics/body/ShapedBody.ts'
import { Sprite_Character } from '../../../view/Sprite_Character.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { SkipWish } from '../../SkipWish.ts'
import { type Control, nobody } from '../FocusStack.ts'
import { SavesScene } from '../SavesScene.ts'
import { autosave } from '../saves/Sprite_SaveLoad.ts'
import { Sprite_BossHint } from './Sprite_BossHint.ts'
import { Sprite_GameoverBox } from './Sprite_GameoverBox.ts'

/** How many steps each picture of the heroine falling asleep is shown; the first is the one that she fell with. */
const poses = [40, 128, 80, 24, 50, 96]
/**
 * These two are compared right after _pose has been raised, so they act as that pose begins. A
 * change of pose takes a step of its own: the sound comes in step 41, the zoom in step 40 + 128 +
 * 80 + 24 + 4 = 276.
 */
const soundPose = 1
const zoomPose = 4
const zoom = { times: 2, duration: 48 } as const

const fadeDuration = 48
const slideDuration = 24
const title = { x: 32, y: 72 } as const
const titleStyle: TextStyle = { fontSize: 46, textColor: '#ff9bb7', outlineColor: textInk, outlineWidth: 10 }
const box = { fromRight: 471, y: 389 } as const
const artworkLeft = 60
const winnerImage = ';vozi_win'
const achievements = { upsideDown: 'HIDDEN6', squashed: 'HIDDEN7' } as const

/** The heroine has no HP left and falls asleep. Tells how the boss could be beaten, and asks how to go on. */
export class Scene_Gameover extends SavesScene {
  static override readonly isRoot: boolean = true

  /**
   * Index into poses; once it equals their number, the timeline is over.
   */
  declare _pose: number
  declare _poseCounter: number
  declare _skipWish: SkipWish
  declare _back: Sprite
  declare _title: Sprite
  declare _titleText: DrawnSprite
  declare _box: Sprite_GameoverBox
  declare _hint: Sprite_BossHint | null
  /** The map as it was, with the heroine on it: covers all else until she sleeps. */
  declare _snapshot: Sprite
  declare _heroine: Sprite_Character
  /** The companion, if the heroine has only lost a game against her. */
  declare _winner: Sprite_Character | null

  override initialize(): void {
    super.initialize()
    this._pose = 0
    this._poseCounter = 0
    this._skipWish = new SkipWish()
    ports.sound.setBgmMuffle(false)
  }

  override create(): void {
    super.create()
    this._back = this.addChild(new Sprite(ImageManager.loadUI('gameover')))
    this._back.anchor.set(0.5)
    this._back.position.set(view.width / 2, view.height / 2)
    this._back.visible = false
    this._title = this.addChild(new Sprite(ImageManager.loadUI('gameover_title')))
    // Waits just outside the left edge until onAlphaEasingCompleted lets it slide in. The box
    // waits below the screen in the same way, the hint on the left.
    this._title.position.set(-this._title.width, title.y)
    this._titleText = this._title.addChild(new DrawnSprite())
    this.drawTitle()
    this.createSelectBox()
    this.createArtwork()
    this.createHint()
    this.createDimmer()
    this.createLoad()
    this.createConfirmWindow()
    // Has to come last: children are drawn in the order they were added, and the snapshot must
    // hide everything made before it.
    this.createSnapSprite()
  }

  override control(): Control {
    return this._box
  }

  private drawTitle(): void {
    const { width, height } = ImageManager.loadUI('gameover_title')
    this._titleText.redraw(textPicture(textOf('STATIC_TEXT_GAMEOVER_TITLE'), width, height, titleStyle))
  }

  createSelectBox(): void {
    this._box = this.addChild(
      new Sprite_GameoverBox({
        title: 'STATIC_TEXT_GAMEOVER_CONTINUE',
        up: 'STATIC_TEXT_CONTINUE_YES',
        down: 'STATIC_TEXT_CONTINUE_NO',
      }),
    )
    this._box.position.set(view.width - box.fromRight, view.height)
    this._box.pressOk = () => this.pressBoxOk()
  }

  /** The heroine lies there as she fell: squashed, or on the ceiling. */
  createArtwork(): void {
    const name = $gamePlayer.isVoziMode() ? 'gameover_artwork_vozi' : 'gameover_artwork'
    const artwork = this.addChild(new Sprite_KeyFrameAnimation(name, 2, 'img/ui/'))
    // One picture gives the size for both artworks.
    const { width, height } = ImageManager.loadUI('gameover_artwork1')
    const isFlat = $gamePlayer.isSquashedTo(Squash.flat)
    const isNarrow = $gamePlayer.isSquash() && !isFlat
    // The position is that of the upper left corner, so centring needs the size after squashing. A
    // picture 600 wide, squashed narrow, counts as 300 and stands at (1280 - 300) / 2 - 60 = 430
    // on a screen of 1280.
    const shown = { width: isNarrow ? width / 2 : width, height: isFlat ? height / 2 : height }
    artwork.scale.set(isNarrow ? 0.5 : 1, isFlat ? 0.5 : 1)
    artwork.position.set((view.width - shown.width) / 2 - artworkLeft, (view.height - shown.height) / 2)
    if ($gamePlayer.isSquash()) DataManager.activeAchievement(achievements.squashed)
    if (!$gamePlayer._invertMode) return
    // A negative scale flips the artwork about its upper edge, which would put it above its place;
    // moving it down by the shown height brings it back. With top 200 and height 300 it would
    // cover -100 to 200, and after the shift 200 to 500.
    artwork.scale.y *= -1
    artwork.y += shown.height
    DataManager.activeAchievement(achievements.upsideDown)
  }

  createHint(): void {
    const hintId = $gameMap.checkBossHint()
    this._hint = hintId ? this.addChild(new Sprite_BossHint(hintId)) : null
    // Parked outside the left edge until the snapshot fades.
    if (this._hint) this._hint.x = -this._hint.allWidth()
  }

  createSnapSprite(): void {
    const scale = $gameMap.scale()
    this._snapshot = this.addChild(new Sprite())
    this._snapshot.scale.set(scale)
    // The parent has the scale of the map for the sake of the figures on it. The background
    // picture already has the size of the screen, so it is scaled back: at a map scale of 2, 2 *
    // 0.5 = 1.
    this._snapshot.addChild(SceneManager.backGroundSprite()).scale.set(1 / scale)
    this._heroine = this.addFigure($gamePlayer)
    this._winner = null
    if (!$gameVozi.isMiniGameState()) return
    this._winner = this.addFigure($gameVozi)
    if ($gameVozi.isBodyAttacking()) $gameVozi.endBodyAttack(false)
    $gameVozi.requestStateChange()
    $gameVozi.flushPState()
  }

  private addFigure(character: Game_Player): Sprite_Character {
    character.makeInvincible(0)
    const figure = this._snapshot.addChild(new Sprite_Character(character))
    figure.update()
    return figure
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this.drawTitle()
    this._box.onLanguageChange()
    this._hint?.onLanguageChange()
  }

  override update(): void {
    super.update()
    // The timeline goes on even while the scene is busy, and only a successful load stops it. The
    // characters below are updated only when the scene is neither busy nor about to change.
    if (!this._loadSuccess) this.updateAnimationTimeline()
    if (this.isBusy() || this._loadSuccess || SceneManager.isChangePending()) return
    $gamePlayer.update()
    $gamePlayer.updateAnimationFT()
    $gamePlayer.flush()
    if (!this._winner) return
    $gameVozi.update()
    $gameVozi.flush()
  }

  updateAnimationTimeline(): void {
    if (this._pose >= poses.length) return
    // Skipping only starts the fade early. The poses go on being counted, so this may be asked for
    // in many steps, and startFadeInBackSprite has to bear that.
    if (this._skipWish.isThere() && !this._winner) this.startFadeInBackSprite()
    if (this._poseCounter < poses[this._pose]!) {
      this._poseCounter++
      return
    }
    this._poseCounter = 0
    this._pose++
    if (this._pose === soundPose) playNormalSe('gameover')
    if (this._pose === zoomPose) {
      if (this._winner) this.cheer()
      else this.startZoom()
    }
    // The end of the last pose has no picture of its own, so the names run from _gameover1 to
    // _gameover5.
    if (this._pose === poses.length) this.startFadeInBackSprite()
    else $gamePlayer.resetImage(`;${$gamePlayer.isVoziMode() ? 'vozi' : 'quarn'}_gameover${this._pose}`)
  }

  cheer(): void {
    $gameVozi.setCommonImage(winnerImage)
    playNormalSe('winner')
  }

  /** Zooms in on the heroine, but never beyond the edges of the picture. */
  startZoom(): void {
    const scale = $gameMap.scale()
    const near = scale * zoom.times
    // Gives the snapshot's position for one axis. With size 1280 and scale 2, near is 4, and 320
    // of the 640 visible map pixels remain in view. A middle of 400 gives left 240 and position
    // -960. A middle of 600 would give 440, is held at 320 and gives -1280, where the picture, now
    // 2560 wide, ends exactly at the screen's edge. A middle of 100 is held at 0.
    const place = (middle: number, size: number) => {
      const left = middle - size / near / 2
      return -Math.trunc(Math.min(Math.max(left, 0), size / scale - size / near)) * near
    }
    const x = place($gamePlayer.physicsCenterX() - $gameMap.displayLeft(), view.width)
    const y = place($gamePlayer.physicsCenterY() - $gameMap.displayTop(), view.height)
    this._animation.run(this._snapshot.scale, 'x', near, zoom.duration)
    this._animation.run(this._snapshot.scale, 'y', near, zoom.duration)
    this._animation.run(this._snapshot, 'x', x, zoom.duration)
    this._animation.run(this._snapshot, 'y', y, zoom.duration)
  }

  /** Once, however often it is asked for. */
  startFadeInBackSprite(): void {
    // The visibility of the back also serves as the mark that the fade has begun.
    if (this._back.visible || SceneManager.isChangePending()) return
    if (this._winner) {
      leaveLostGame()
      return
    }
    this._back.visible = true
    this._animation.run(this._snapshot, 'alpha', 0, fadeDuration, 'linear', () =>
      this.onAlphaEasingCompleted(),
    )
    // The hint waits 24 steps and slides for 24, so it arrives as the fade of 48 ends and the
    // title sets off.
    if (!this._hint) return
    this._animation.add(this._hint, {
      data: [
        {
          property: 'x',
          to: 0,
          duration: slideDuration,
          delay: slideDuration,
          easingType: 'easeOutQuart',
        },
      ],
    })
  }

  onAlphaEasingCompleted(): void {
    this._animation.run(this._title, 'x', title.x, slideDuration, 'easeOutQuart')
    this._animation.run(this._box, 'y', box.y, slideDuration, 'easeOutQuart')
    // The box becomes active only now, when the snapshot no longer covers it.
    this._box.active()
  }

  pressBoxOk(): void {
    if (this._box.selectedButton() === 'up') this.pressLoad()
    else this.backToTown()
  }

  /** Loads the autosave; where there is none, the player chooses a save. */
  pressLoad(): void {
    if (DataManager.isSaveFileExist(autosave)) this.loadSlot(autosave)
    else this.openLoad()
  }

  override onLoadSuccess(): void {
    super.onLoadSuccess()
    ports.sound.stopSe()
  }

  backToTown(): void {
    // Takes the focus from the box first, so that no second choice can be made while the screen
    // fades.
    this._focus.enter(nobody)
    this._heroine.destroy()
    $gameScreen.dropPictures()
    this.fadeOutAll()
    // Without "this" it is the imported function, not a call of this method by itself.
    backToTown()
  }

  override terminate(): void {
    super.terminate()
    // Ends the lost game only as the scene goes, and not after a successful load.
    if (this._winner && !this._loadSuccess) endLostGame()
  }
}
