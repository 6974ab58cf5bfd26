/*
 * Builds the bars, numbers and pictures that lie over a map, and slides the heroine's bar out of
 * the picture while it would disturb. The create methods add the parts as children, and
 * `updateBattleBarVisible` then compares the state of the game with `_battleBarHiding` and starts
 * a slide when they differ. In the other direction, the spriteset asks `barsInFront` for the boxes
 * that are covered at that moment.
 */
import { $dataMap } from '../../engine/model/data.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { isInPhoneShell } from '../../engine/model/platform.ts'
import { ports } from '../../engine/model/ports.ts'
import { DialogueScene } from '../dialogue/DialogueScene.ts'
import { Sprite_MapThumbnailBig } from '../map/Sprite_MapThumbnailBig.ts'
import { Sprite_SmallMap } from '../map/Sprite_SmallMap.ts'
import { Sprite_BossRushPanel } from '../rush/Sprite_BossRushPanel.ts'
import type { Area } from './areas.ts'
import { Sprite_DamageDigitGroup } from './digits/Sprite_DamageDigitGroup.ts'
import { Sprite_BossHpBar } from './enemies/Sprite_BossHpBar.ts'
import { Sprite_BossScore } from './enemies/Sprite_BossScore.ts'
import { Sprite_EnemyHpBar } from './enemies/Sprite_EnemyHpBar.ts'
import { isUnder } from './isUnder.ts'
import { Sprite_PlayerBar } from './player/Sprite_PlayerBar.ts'
import { Sprite_MapMovingCursor } from './Sprite_MapMovingCursor.ts'
import { Sprite_SpecProgress } from './Sprite_SpecProgress.ts'
import { Sprite_ZXCArtwork } from './Sprite_ZXCArtwork.ts'

const playerBarArea = { width: 460, height: 108 }
/** Phones have their battery at the right end of it. */
const playerBarHiddenX = () => (isInPhoneShell() ? -540 : -500)
/**
 * It waits for 3 before it leaves, but comes back without a delay and faster, in 12 instead of 18.
 */
const hide = { duration: 18, delay: 3 }
const showDuration = 12
const bossScoreY = 48

/** They lie over the game: after them, bars are still where they were. */
const overlayScenes: readonly string[] = [
  'Scene_Menu',
  'Scene_Save',
  'Scene_Shop',
  'Scene_Transport',
  'Scene_HardGuide',
  'Scene_ItemObtain',
  'Scene_BossRushResult',
  'Scene_SkillSt',
]

/** A map with all that is shown of a fight: bars, numbers, stars. */
export class HudScene extends DialogueScene {
  /**
   * `declare` makes no field of its own, so nothing that is assigned while a base constructor runs
   * is reset afterwards.
   */
  declare _damageDigit: Sprite_DamageDigitGroup
  declare _playerBar: Sprite_PlayerBar
  declare _enemyBar: Sprite_EnemyHpBar
  declare _smallMap: Sprite_SmallMap
  declare _bossBar: Sprite_BossHpBar
  declare _movingCursor: Sprite_MapMovingCursor
  declare _specProgress: Sprite_SpecProgress
  declare _bossScore: Sprite_BossScore
  declare _zxcArtwork: Sprite_ZXCArtwork
  declare _mapThumbnailBig: Sprite_MapThumbnailBig
  /** The heroine's bar is out of the picture, or on its way there. */
  declare _battleBarHiding: boolean

  override initialize(): void {
    super.initialize()
    // True to begin with, as the bar usually starts outside: the first `updateBattleBarVisible`
    // with nothing in its way finds a difference and slides it in.
    this._battleBarHiding = true
  }

  override createSpriteset(): void {
    super.createSpriteset()
    // A function and not a list: the boxes are worked out at each call, from where the bars are by
    // then. It reads the bars, the cursor and the progress, so all of them have to be created
    // before the first call.
    this._spriteset.barsInFront = () => this.barsInFront()
  }

  override createBattleBar(): void {
    this._damageDigit = this.addChild(new Sprite_DamageDigitGroup())
    this._playerBar = this.addChild(new Sprite_PlayerBar())
    // The tag counts by being there, whatever its value. After an overlay the bar starts in its
    // place, so that it doesn't slide in anew; otherwise it starts outside.
    const isThere = this.isNoPopupBarScene() && !('hideplayerbar' in $dataMap.meta)
    this._playerBar.position.set(isThere ? this.playerBarX() : playerBarHiddenX(), this.playerBarY())
    this._enemyBar = this.addChild(new Sprite_EnemyHpBar())
    this._smallMap = this.addChild(new Sprite_SmallMap(this.isNoPopupBarScene()))
    this._bossBar = this.addChild(new Sprite_BossHpBar())
  }

  isNoPopupBarScene(): boolean {
    // True if the map comes back from one of the overlays, judged by the scene before this one.
    return overlayScenes.includes(ports.scenes.previousName())
  }

  override createMovingCursor(): void {
    this._movingCursor = this.addChild(new Sprite_MapMovingCursor())
  }

  override createSpecProgress(): void {
    this._specProgress = this.addChild(new Sprite_SpecProgress())
  }

  override createBossScore(): void {
    this._bossScore = this.addChild(new Sprite_BossScore())
    this._bossScore.y = bossScoreY
  }

  override createBossRushPanel(): void {
    this.addChild(new Sprite_BossRushPanel())
  }

  override createZXCArtwork(): void {
    this._zxcArtwork = this.addChild(new Sprite_ZXCArtwork())
  }

  override createMapThumbnailBig(): void {
    this._mapThumbnailBig = this.addChild(new Sprite_MapThumbnailBig())
  }

  /**
   * Where the slide in ends, and also the mark by which `isPlayerBarThere` knows the bar at rest.
   * That compares exactly, so both have to use the same value.
   */
  playerBarX(): number {
    return 24
  }

  playerBarY(): number {
    return 30
  }

  isBarShelterPlayer(): boolean {
    return isUnder(0, playerBarArea.width, playerBarArea.height)
  }

  /**
   * Reads `_bossScore`, so `createBossScore` has to come first.
   */
  override updateBattleBarVisible(): void {
    const isBusy =
      $gameMap.isStoryTold() ||
      this.isBarShelterPlayer() ||
      this._bossScore.visible ||
      'hideplayerbar' in $dataMap.meta
    // Only a change starts a slide. Without this, each call would start it again from wherever the
    // bar is.
    if (isBusy === this._battleBarHiding) return
    this._battleBarHiding = isBusy
    const slide = isBusy
      ? { to: playerBarHiddenX(), ...hide }
      : { to: this.playerBarX(), duration: showDuration }
    // A slide the other way may still be running, and both would write the same x.
    this._animation.clear(this._playerBar)
    this._animation.add(this._playerBar, { data: [{ property: 'x', easingType: 'easeOutQuart', ...slide }] })
  }

  /** After an overlay it stands there, even if the event that asked for that goes on. */
  private isPlayerBarThere(): boolean {
    // The flag alone isn't enough: it starts as true, and if the game is busy from the first
    // update on, no slide begins and a bar placed at 24 stays there. A bar on its way in counts as
    // there at once; one on its way out counts until it first moves.
    return !this._battleBarHiding || this._playerBar.x === this.playerBarX()
  }

  /** What they cover: whoever tells something else keeps clear of it. */
  barsOfFight(): Area[] {
    // A hidden bar gives no box, so nobody keeps clear of an empty place.
    const bars = [this._enemyBar, this._bossBar, this._specProgress, this._movingCursor]
    return bars.filter(bar => bar.isShown()).map(bar => bar.area())
  }

  /** With the heroine's own and the small map, as long as they are in the picture. */
  barsInFront(): Area[] {
    return [
      ...this.barsOfFight(),
      ...(this.isPlayerBarThere() ? this._playerBar.areas() : []),
      ...(this._smallMap.isShown() ? [this._smallMap.area()] : []),
    ]
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._smallMap.onLanguageChange()
    this._mapThumbnailBig.onLanguageChange()
  }
}
