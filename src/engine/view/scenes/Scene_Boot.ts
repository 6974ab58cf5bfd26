import { PACKAGE } from '../../../core/packs/format.ts'
import { PackageManager } from '../../../core/packs/PackageManager.ts'
import { type Loaders, PreloadManager } from '../../../core/preload/PreloadManager.ts'
import { DEBUG, Utils } from '../../devices/Utils.ts'
import { DataManager } from '../../model/data/DataManager.ts'
import { SlotList } from '../../model/data/SlotList.ts'
import { ports } from '../../model/ports.ts'
import { startOnMap } from '../../model/startOnMap.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { LoadingPicture } from '../LoadingPicture.ts'
import { SceneManager } from '../SceneManager.ts'
import { Scene_Base } from './Scene_Base.ts'

/** Reads the whole game into memory, then begins it. */
export class Scene_Boot extends Scene_Base {
  static override readonly isRoot: boolean = true
  /** Everything is there, and the first scene of the game is asked for. */
  static onLoaded: () => void = () => {}
  /** How the page keeps what it loads. */
  static loaders: Loaders = {}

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

  /** First the packs, which loose files don't need; then all that is in them. */
  private async load(): Promise<void> {
    await Promise.all([PackageManager.loadResourceIndex(), PackageManager.loadResource()])
    await PreloadManager.start(Scene_Boot.loaders)
    performance.mark('preloaded')
    await this.loadPlayerData()
  }

  /** What earlier games left behind. */
  async loadPlayerData(): Promise<void> {
    await ports.storage.readKeys()
    await SlotList.load()
  }

  /** What the loading screen shows has to be there before it. */
  override isReady(): boolean {
    if (!PackageManager.isBootFileLoaded()) return false
    for (const path of PACKAGE.BOOT_RESOURCE) askForPicture(path)
    return super.isReady()
  }

  override update(): void {
    super.update()
    if (this._failure) throw this._failure
    const packs = DEBUG ? 1 : PackageManager.progress()
    this._picture.progress = Math.max(this._picture.progress, 0.2 * packs + 0.8 * PreloadManager.progress())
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

function askForPicture(path: string): void {
  const [, folder, name] = /^(.*\/)(.*)\.png$/.exec(path)!
  ImageManager.loadBitmap(folder!, name!)
}
