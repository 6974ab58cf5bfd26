import { type SelectCommand, Sprite_SelectGroup } from '../../../core/view/Sprite_SelectGroup.ts'
import { textOf, textPicture } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { $systemData } from '../../../engine/model/data.ts'
import { isVantorRelease } from '../../../engine/model/platform.ts'
import { ports, view } from '../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { ScenePictures } from '../../../engine/view/base/ScenePictures.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { isSpacingNewLineLanguage } from '../../../engine/view/windows/lineBreaks.ts'
import { $dataLanguage } from '../../../persist/story/language.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { type Control, nobody } from '../FocusStack.ts'
import { OptionScene } from '../OptionScene.ts'
import { Window_Cadpa } from '../publisher/Window_Cadpa.ts'
import { Window_PolicyConfirm } from '../publisher/Window_PolicyConfirm.ts'
import { Sprite_CG } from './Sprite_CG.ts'
import { Sprite_Gallery } from './Sprite_Gallery.ts'
import { Sprite_Music } from './Sprite_Music.ts'
import { TitleFigures } from './TitleFigures.ts'

const storyKey = 'STATIC_TEXT_TITLE_SELECT_STORY_MODE'
const loadKey = 'STATIC_TEXT_TITLE_LOAD_SAVED_GAME'
/** Where the texts stand on their ribbon. */
const rowY = 72
const panelY = 120
/** Milliseconds of a step that may go by with making what nobody sees yet. */
const makingTime = 8
const adviceStyle = { fontSize: 16, textColor: '#ffffff' }

/** The title: its commands, and the panels that they open. */
export class Scene_Title extends OptionScene {
  static override readonly isRoot: boolean = true

  declare _figures: TitleFigures
  declare _selectGroup: Sprite_SelectGroup
  declare _gallery: Sprite_Gallery
  declare _cgView: Sprite_CG
  declare _music: Sprite_Music
  /** Still to be made before the title is seen, a few in each step: all at once would take several frames. */
  declare _unmade: (() => void)[]

  override initialize(): void {
    super.initialize()
    this._unmade = [() => this.createPanels(), () => this.createOptions()]
  }

  override control(): Control {
    return this._selectGroup
  }

  override create(): void {
    super.create()
    this.createBackground()
    this._figures = this.addChild(new TitleFigures(this._animation))
    this._figures.showLogo(this.logoName())
    this.createSelectGroup()
    if (isVantorRelease()) this.createLegalTips()
  }

  private createPanels(): void {
    this.createGallery()
    this.createLoad()
    this.createMusic()
    this.createDimmer()
  }

  private createOptions(): void {
    this.createOption()
    this.createConfirmWindow()
    if (isVantorRelease()) this.createLegalPolicyWindow()
  }

  override isReady(): boolean {
    const end = performance.now() + makingTime
    while (this.makeNext()) {
      // tools take their steps without a pause
      if (ScenePictures.waits && performance.now() >= end) return false
    }
    return super.isReady()
  }

  /** Answers whether something was missing. */
  private makeNext(): boolean {
    const make = this._unmade.shift()
    if (!make) return this._option.makeNextItem()
    make()
    return true
  }

  override createBackground(): void {
    const back = this.addChild(new Sprite(ImageManager.loadUI('title')))
    back.anchor.set(0.5)
    back.position.set(view.width / 2, view.height / 2)
  }

  logoName(): string {
    return { schinese: 'logo', japanese: 'logo_japanese' }[$dataLanguage] ?? 'logo_english'
  }

  createSelectGroup(): void {
    const commands: Record<string, SelectCommand> = {
      [storyKey]: { y: rowY, pressed: () => this.pressStory() },
      [loadKey]: { y: rowY, pressed: () => this.openLoad() },
      STATIC_TEXT_TITLE_OPTIONS: { y: rowY, pressed: () => this.pressOption() },
      STATIC_TEXT_TITLE_CG_GALLERY: { y: rowY, pressed: () => this.pressGallery() },
      STATIC_TEXT_TITLE_MUSIC_BOX: { y: rowY, pressed: () => this.pressMusic() },
      STATIC_TEXT_TITLE_EXIT: { y: rowY, pressed: () => this.pressExit() },
    }
    this._selectGroup = this.addChild(new Sprite_SelectGroup(['title_select_background'], [], commands))
    this._selectGroup.y = 586
    this._selectGroup.select(DataManager.hasAnySave() ? loadKey : storyKey)
    this._selectGroup.active()
  }

  createGallery(): void {
    this._gallery = this.addChild(new Sprite_Gallery())
    this._gallery.pressOk = () => this.pressGalleryOk()
    this._gallery.pressCancel = () => this.closePanel(this._gallery, this._gallery.pageHeight())
    this.hideAbove(this._gallery, this._gallery.pageHeight())
    this._cgView = this.addChild(new Sprite_CG())
    this._cgView.pressCancel = () => this._focus.leave()
  }

  createMusic(): void {
    this._music = this.addChild(new Sprite_Music())
    this._music.pressOk = () => this._music.toggle()
    this._music.pressCancel = () => this.closePanel(this._music, this._music.pageHeight())
    this.hideAbove(this._music, this._music.pageHeight())
  }

  // ---- what the publisher asks for

  /** Advice for the player's health, along the lower edge. */
  createLegalTips(): void {
    const advice = [1, 2, 3, 4]
      .map(number => textOf(`STATIC_TEXT_LEGAL_GAME_TIPS${number}`))
      .join(isSpacingNewLineLanguage() ? ' ' : '')
    this.addChild(new DrawnSprite(textPicture(advice, view.width, 20, adviceStyle))).y = view.height - 28
  }

  /** Behind the marks beside the commands. */
  createLegalPolicyWindow(): void {
    const rating = new Window_Cadpa('STATIC_TEXT_CADPA_CONTENT', { hasButton: true })
    const policy = new Window_PolicyConfirm('STATIC_TEXT_POLICY_CONTENT', { hasButton: true })
    for (const window of [rating, policy]) {
      window.pressOk = () => this._focus.leave()
      window.openness = 0
      window.deactivate()
      this.putWindow(window)
    }
    this._selectGroup.onCadpaTouched = () => this.showWindow(rating)
    this._selectGroup.onPolicyTouched = () => this.showWindow(policy)
  }

  // ---- running

  override start(): void {
    super.start()
    ports.sound.setBgmMuffle(false)
    ports.sound.playBgm($systemData.titleMusic)
    this.startFadeIn(this.fadeSpeed())
    // the screen has changed under the options
    if (ports.scenes.previousName() === 'Scene_Popup') this.pressOption()
  }

  override openPanel(panel: Sprite & Control, y: number): void {
    super.openPanel(panel, y)
    this._figures.suspend()
  }

  override closePanel(panel: Sprite & Control, height: number): void {
    super.closePanel(panel, height)
    this._figures.resume()
  }

  /** Like gallery and music they lie under the dimmer, which is for the options. */
  override openLoad(): void {
    super.openLoad()
    this.optionDimmer.visible = false
  }

  pressGallery(): void {
    this.openPanel(this._gallery, panelY)
  }

  pressMusic(): void {
    this.openPanel(this._music, panelY)
  }

  pressGalleryOk(): void {
    SoundManager.playOk()
    const entry = this._gallery.selectedEntry()
    if (entry.pictures.length === 0) return
    this._focus.enter(nobody)
    this._cgView.setup(entry)
  }

  pressStory(): void {
    this._focus.enter(nobody)
    DataManager.prepareNewGame()
    this.fadeOutAll()
    playNormalSe('newgame')
    ports.scenes.goTo('Scene_Map')
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._figures.showLogo(this.logoName())
    this._selectGroup.onLanguageChange()
  }
}
