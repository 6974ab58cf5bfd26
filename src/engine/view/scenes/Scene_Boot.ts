import { loadGameData } from '../../../model/loadGameData.ts'
import { Utils } from '../../devices/Utils.ts'
import { DataManager } from '../../model/data/DataManager.ts'
import { SlotList } from '../../model/data/SlotList.ts'
import { $systemData } from '../../model/data.ts'
import { pictureSizes, ports } from '../../model/ports.ts'
import { startOnMap } from '../../model/startOnMap.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { EffectManager } from '../effects/EffectManager.ts'
import { LoadingPicture } from '../LoadingPicture.ts'
import { SceneManager } from '../SceneManager.ts'
import { Scene_Base } from './Scene_Base.ts'

/** Reads the whole game into memory, then begins it. */
export class Scene_Boot extends Scene_Base {
  static override readonly isRoot: boolean = true
  /** Everything is there, and the first scene of the game is asked for. */
  static onLoaded: () => void = () => {}

  declare _loaded: boolean
  declare _failure: unknown
  declare _picture: LoadingPicture

  override initialize(): void {
    super.initialize()
    this._loaded = false
    this._failure = null
  }

  override create(): void {
    super.create()
    this._picture = this.addChild(new LoadingPicture())
  }

  override start(): void {
    super.start()
    this.load().then(
      () => {
        this._loaded = true
      },
      error => {
        this._failure = error
      },
    )
  }

  private async load(): Promise<void> {
    await this.part(loadGameData(), 0.4)
    await this.part(Promise.all([this.loadPlayerData(), this.loadGameFonts()]), 0.6)
    await this.part(Promise.all([ImageManager.preload(pictureSizes.keys()), EffectManager.loadAll()]), 1)
  }

  private async part(work: Promise<unknown>, progress: number): Promise<void> {
    await work
    this._picture.progress = progress
  }

  /** What earlier games left behind. */
  async loadPlayerData(): Promise<void> {
    await SlotList.load()
  }

  async loadGameFonts(): Promise<void> {
    const { mainFont, numberFont } = $systemData.advanced
    await Promise.all([loadFont('main', mainFont), loadFont('number', numberFont)])
  }

  override update(): void {
    super.update()
    if (this._failure) throw this._failure
    if (!this._loaded || SceneManager.isChangePending()) return
    DataManager.prepareNewGame()
    if (Utils.hasOption('map')) this.startOnMap()
    else this.normalStart()
    Scene_Boot.onLoaded()
  }

  normalStart(): void {
    ports.scenes.goTo('Scene_Title')
  }

  /** `?map=9&x=12&y=7`: straight to a place. */
  startOnMap(): void {
    const option = (name: string) => (Utils.hasOption(name) ? Number(Utils.option(name)) : undefined)
    startOnMap(option('map')!, option('x'), option('y'))
    ports.scenes.goTo('Scene_Map')
  }
}

async function loadFont(family: string, file: string): Promise<void> {
  const font = new FontFace(family, `url("fonts/${Utils.encodePath(file)}")`)
  try {
    document.fonts.add(await font.load())
  } catch {
    throw new Error(`The font "fonts/${file}" can't be read`)
  }
}
