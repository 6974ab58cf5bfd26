/*
 * Shows the title picture, a floating logo and a group of commands that start a story, open the
 * saves, open the options or leave. The command group is the ground of the focus stack: it loses
 * the keys when a panel opens and has them again when the last one closes. Panels, dimming and
 * loading come from the parent classes, so `create` mainly decides what lies over what.
 */
import { type SelectCommand, Sprite_SelectGroup } from '../../core/view/Sprite_SelectGroup.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $systemData } from '../../engine/model/data.ts'
import { ports, view } from '../../engine/model/ports.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { $dataLanguage } from '../../persist/story/language.ts'
import type { Control } from './LoadingScene.ts'
import { OptionScene } from './OptionScene.ts'

const storyKey = 'STATIC_TEXT_TITLE_SELECT_STORY_MODE'
const loadKey = 'STATIC_TEXT_TITLE_LOAD_SAVED_GAME'
const optionKey = 'STATIC_TEXT_TITLE_OPTIONS'
const exitKey = 'STATIC_TEXT_TITLE_EXIT'
/** Where the texts stand on their ribbon. */
const rowY = 72

export class Scene_Title extends OptionScene {
  static override readonly isRoot: boolean = true

  declare _logo: Sprite
  declare _selectGroup: Sprite_SelectGroup
  declare _steps: number
  declare _exits: boolean

  override initialize(): void {
    super.initialize()
    this._steps = 0
    this._exits = false
  }

  override create(): void {
    super.create()
    const back = this.addChild(new Sprite(ImageManager.loadUI('title')))
    back.anchor.set(0.5)
    back.position.set(view.width / 2, view.height / 2)
    this._logo = this.addChild(new Sprite(ImageManager.loadUI(this.logoName())))
    this._logo.anchor.set(0.5)
    this._logo.x = view.width / 2
    this.createCommands()
    // The order sets the layers: the dimmer covers the commands, and the panels come after it.
    // `createOption` needs the dimmer to exist, since it inserts itself right above it; dimmer,
    // load becomes dimmer, options, load.
    this.createDimmer()
    this.createLoad()
    this.createOption()
    this.createConfirmWindow()
  }

  override control(): Control {
    return this._selectGroup
  }

  logoName(): string {
    // Any language but these two gets the English logo.
    return { schinese: 'logo', japanese: 'logo_japanese' }[$dataLanguage] ?? 'logo_english'
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    // Only the picture is exchanged; the sprite keeps its anchor and place. Unlike the panels, the
    // logo is taken to exist, so `create` must have run.
    this._logo.bitmap = ImageManager.loadUI(this.logoName())
    this._selectGroup.onLanguageChange()
  }

  createCommands(): void {
    const canLoad = DataManager.hasAnySave()
    const commands: Record<string, SelectCommand> = {
      [storyKey]: { y: rowY, pressed: () => this.pressStory() },
      [loadKey]: { y: rowY, pressed: () => this.openLoad() },
      [optionKey]: { y: rowY, pressed: () => this.pressOption() },
      [exitKey]: { y: rowY, pressed: () => this.pressExit() },
    }
    this._selectGroup = this.addChild(new Sprite_SelectGroup(['title_select_background'], [], commands))
    this._selectGroup.y = 586
    // With at least one save the cursor begins on loading, otherwise on a new story.
    this._selectGroup.select(canLoad ? loadKey : storyKey)
    // Called directly, because the stack wakes its ground only when something above it leaves, and
    // nothing has been entered yet.
    this._selectGroup.active()
  }

  override start(): void {
    super.start()
    ports.sound.setBgmMuffle(false)
    ports.sound.playBgm($systemData.titleMusic)
    this.startFadeIn(this.fadeSpeed())
    // the screen has changed under the options
    if (ports.scenes.previousName() === 'Scene_Popup') this.pressOption()
  }

  override update(): void {
    super.update()
    // Floats between 235 and 251. One full swing takes about 251 updates (2π * 40); after 63 steps
    // the sine is near 1 and `y` near 251.
    this._logo.y = 243 + Math.sin(this._steps++ / 40) * 8
    if (this._exits && !this.isBusy()) SceneManager.terminate()
  }

  pressStory(): void {
    // Takes the keys away first, so no other command can be chosen during the fade.
    this._selectGroup.deactive()
    DataManager.prepareNewGame()
    this.fadeOutAll()
    ports.scenes.goTo('Scene_Map')
  }

  /** Once it is dark. */
  pressExit(): void {
    this._selectGroup.deactive()
    this.fadeOutAll()
    this._exits = true
  }
}
