import { type SelectCommand, Sprite_SelectGroup } from '../../core/view/Sprite_SelectGroup.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $systemData } from '../../engine/model/data.ts'
import { ports, view } from '../../engine/model/ports.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { $dataLanguage } from '../../persist/story/language.ts'
import { LoadingScene } from './LoadingScene.ts'

const storyKey = 'STATIC_TEXT_TITLE_SELECT_STORY_MODE'
const loadKey = 'STATIC_TEXT_TITLE_LOAD_SAVED_GAME'
/** Where the texts stand on their ribbon. */
const rowY = 72

export class Scene_Title extends LoadingScene {
  static override readonly isRoot: boolean = true

  declare _logo: Sprite
  declare _selectGroup: Sprite_SelectGroup
  declare _steps: number

  override initialize(): void {
    super.initialize()
    this._steps = 0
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
  }

  logoName(): string {
    return { schinese: 'logo', japanese: 'logo_japanese' }[$dataLanguage] ?? 'logo_english'
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._logo.bitmap = ImageManager.loadUI(this.logoName())
    this._selectGroup.onLanguageChange()
  }

  createCommands(): void {
    const canLoad = DataManager.hasAnySave()
    const commands: Record<string, SelectCommand> = {
      [storyKey]: { y: rowY, pressed: () => this.pressStory() },
      ...(canLoad && { [loadKey]: { y: rowY, pressed: () => this.pressLoad() } }),
    }
    this._selectGroup = this.addChild(new Sprite_SelectGroup(['title_select_background'], [], commands))
    this._selectGroup.y = 586
    this._selectGroup.select(canLoad ? loadKey : storyKey)
    this._selectGroup.active()
  }

  override start(): void {
    super.start()
    ports.sound.setBgmMuffle(false)
    ports.sound.playBgm($systemData.titleMusic)
    this.startFadeIn(this.fadeSpeed())
  }

  override update(): void {
    super.update()
    this._logo.y = 243 + Math.sin(this._steps++ / 40) * 8
  }

  pressStory(): void {
    this._selectGroup.deactive()
    DataManager.prepareNewGame()
    this.fadeOutAll()
    ports.scenes.goTo('Scene_Map')
  }

  /** Goes on with the save that was made last. */
  pressLoad(): void {
    this._selectGroup.deactive()
    this.load(() => DataManager.findNewestSave())
  }

  override onLoadRefused(): void {
    this._selectGroup.active()
  }
}
