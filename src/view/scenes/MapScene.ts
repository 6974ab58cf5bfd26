import { $gameMap, $gamePlayer, $gameScreen, $gameTemp, $gameVozi } from '../../engine/model/game.ts'
import { MapSession } from '../../engine/model/MapSession.ts'
import { ports } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { Window } from '../../engine/view/windows/Window.ts'
import { unpackPlace } from '../../startup/preload/view/unpackPlace.ts'
import { Spriteset_Map } from '../Spriteset_Map.ts'
import { Scene_Message } from './Scene_Message.ts'

const Fade = { black: 0, white: 1 } as const

/** Shows a visit to a map. Another map, and every scene in between, ends it: nothing is kept here. */
export class MapScene extends Scene_Message {
  static override readonly isRoot: boolean = true

  declare _session: MapSession
  declare _spriteset: Spriteset_Map
  /** The heroine was brought here, and didn't just come back from another scene. */
  declare _transferred: boolean
  declare _animation: AnimationController

  override initialize(): void {
    super.initialize()
    this._session = new MapSession()
    this._transferred = false
    this._animation = new AnimationController()
  }

  override create(): void {
    super.create()
    this._transferred = this._session.start()
    unpackPlace($gameMap.mapId())
    this.createDisplayObjects()
  }

  /** All that a map shows, from the lowest to the topmost. What is empty below is filled by the subsystem that draws it. */
  createDisplayObjects(): void {
    this.createSpriteset()
    this.createFloatingSoftGuideBar()
    this.createOrnamentsUI()
    this.createWeaponChange()
    this.createBattleBar()
    this.createMovingCursor()
    this.createSpecProgress()
    this.createArtwork()
    this.createSkipStory()
    this.createBossScore()
    this.createWindowLayer()
    this.createAllWindows()
    this.createButtons()
    this.createNotificationBar()
    this.createTaskNotificationBar()
    this.setMesaageWindowToArtwork()
    this.createSoftGuideBar()
    this.createAutoSaveBar()
    this.createBossDestination()
    this.createPlayerFloatingTips()
    this.createBossRushPanel()
    this.createZXCArtwork()
    this.createMapThumbnailBig()
  }

  createSpriteset(): void {
    this._spriteset = this.addChild(new Spriteset_Map())
  }

  createFloatingSoftGuideBar(): void {}
  createOrnamentsUI(): void {}
  createWeaponChange(): void {}
  /** Damage numbers, the player's bar, that of an enemy, the small map, the bar of a boss. */
  createBattleBar(): void {}
  createMovingCursor(): void {}
  createSpecProgress(): void {}
  createArtwork(): void {}
  createSkipStory(): void {}
  createBossScore(): void {}
  createButtons(): void {}
  createTaskNotificationBar(): void {}
  setMesaageWindowToArtwork(): void {}
  createSoftGuideBar(): void {}
  createBossDestination(): void {}
  createPlayerFloatingTips(): void {}
  createBossRushPanel(): void {}
  createZXCArtwork(): void {}
  createMapThumbnailBig(): void {}

  override createAllWindows(): void {
    super.createAllWindows()
    this.createMapNameWindow()
  }

  createMapNameWindow(): void {
    this._unusedWindows.push(new Window())
  }

  override start(): void {
    // Always asked: the request is used up by it.
    const fadeIn = this.needsFadeIn()
    super.start()
    if (this._transferred && (this.hasExtraFade() || !fadeIn)) this.fadeInForTransfer()
    else if (fadeIn) this.startFadeIn(this.fadeSpeed())
    ports.sound.setBgmMuffle($gameMap.deltaTime() !== 1)
    if (!this.isBusy()) this.updateColorFilter()
  }

  override update(): void {
    this._session.update(!SceneManager.isChangePending())
    this._animation.update()
    this.checkMessageBusy()
    this.updateNewTaskAdd()
    this.updateNewAchievementAdd()
    this.updateDeltaTimeEffect()
    super.update()
  }

  /** Bars and buttons make room for whoever speaks. */
  checkMessageBusy(): void {
    this.updateBattleBarVisible()
    this.updateTouchUIVisible()
  }

  updateBattleBarVisible(): void {}
  updateTouchUIVisible(): void {}
  updateNewTaskAdd(): void {}
  updateNewAchievementAdd(): void {}
  /** How slow motion looks and sounds. */
  updateDeltaTimeEffect(): void {}

  override stop(): void {
    super.stop()
    if (this.needsSlowFadeOut()) this.startFadeOut(this.longFade())
    else if (ports.scenes.nextName() === 'Scene_Map') this.leaveForOtherMap()
  }

  /** The next map may save the game as it begins, before there is anything to see. */
  leaveForOtherMap(): void {
    unpackPlace($gamePlayer.targetMapId())
    SceneManager.prepareThumbnail()
    this.fadeOutForTransfer()
  }

  override terminate(): void {
    super.terminate()
    const next = ports.scenes.nextName()
    // before a film it is dark: the list of saves keeps the picture from before
    if (next !== 'Scene_Map' && next !== 'Scene_Title')
      SceneManager.snapForBackground($gameScreen.brightness() > 0)
    this._spriteset.preserveAnimation()
    this._session.end(next)
  }

  override canStandForSave(): boolean {
    return !this.isBusy()
  }

  /** The scene after her death shows her in a pose of its own, and comes close to her: nothing may lie over the map there. */
  override prepareSnapshot(): void {
    if (ports.scenes.nextName() !== 'Scene_Gameover') return
    this.tempTransparentPlayerSprite()
    for (const child of this.children) if (child !== this._spriteset) child.visible = false
  }

  tempTransparentPlayerSprite(): void {
    for (const character of $gameVozi.isMiniGameState() ? [$gamePlayer, $gameVozi] : [$gamePlayer]) {
      const sprite = this._spriteset.spriteOf(character)
      if (sprite) sprite.alpha = 0
    }
  }

  override fadeSpeed(): number {
    return 18
  }

  needsFadeIn(): boolean {
    const isAsked = $gameTemp.pollMapFadeInRequest()
    const previous = ports.scenes.previousName()
    return isAsked || previous === 'Scene_Title' || previous === 'Scene_Gameover'
  }

  needsSlowFadeOut(): boolean {
    return ports.scenes.nextName() === 'Scene_Title'
  }

  /** Steps of the plain fade between two maps. */
  transferFadeSpeed(): number {
    return ports.settings.getTransferFadeDuration()
  }

  fadeOutForTransfer(): void {
    if (this.hasPlainFade())
      this.startFadeOut(this.transferFadeSpeed(), $gamePlayer.fadeType() === Fade.white)
  }

  fadeInForTransfer(): void {
    if (this.hasPlainFade()) this.startFadeIn(this.transferFadeSpeed(), $gamePlayer.fadeType() === Fade.white)
  }

  /** The player may have chosen to do without. */
  private hasPlainFade(): boolean {
    const type = $gamePlayer.fadeType()
    return this.transferFadeSpeed() > 0 && (type === Fade.black || type === Fade.white)
  }

  /** She comes here in another way than through the dark. */
  hasExtraFade(): boolean {
    return false
  }

  /** A dark screen of the game itself comes before the scene's own fade. */
  override updateColorFilter(): void {
    const brightness = $gameScreen.brightness()
    if (brightness >= 255) {
      super.updateColorFilter()
      return
    }
    this.ensureColorFilter()
    this._fadeWhite = false
    this.updateColorFilterColor()
    this._colorFilter.alpha = (255 - brightness) / 255
  }

  isFastForward(): boolean {
    return false
  }

  processMapTouch(): void {}
}
