import { PACKAGE } from '../../core/packs/format.ts'
import { PackageManager } from '../../core/packs/PackageManager.ts'
import { PreloadManager } from '../../core/preload/PreloadManager.ts'
import { NoStorage } from '../../engine/devices/storage/NoStorage.ts'
import { DEBUG, Utils } from '../../engine/devices/Utils.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { SlotList } from '../../engine/model/data/SlotList.ts'
import { installPorts, ports, view } from '../../engine/model/ports.ts'
import { startOnMap } from '../../engine/model/startOnMap.ts'
import { shrink } from '../../engine/view/BackgroundSnapshot.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import { LoadingPicture } from '../../engine/view/LoadingPicture.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { ConfigManager } from '../../persist/settings/ConfigManager.ts'
import { ReloadReason } from '../../persist/settings/ScreenSettings.ts'
import { vantorCloud } from '../../persist/view/phoneShell.ts'
import { Scene_Base } from '../../view/Scene_Base.ts'

/** Waits for the whole game to be in memory, then begins it. */
export class Scene_Boot extends Scene_Base {
  static override readonly isRoot: boolean = true
  /** Everything is there, and the first scene of the game is asked for. */
  static onLoaded: () => void = () => {}
  /** The game on its way into memory, since before there was a screen. */
  static loading: Promise<void>

  declare _loaded: boolean
  declare _failure: unknown
  declare _picture: LoadingPicture
  declare _frames: number

  override initialize(): void {
    super.initialize()
    this._loaded = false
    this._failure = null
    this._frames = 0
    Scene_Boot.loading
      .then(() => this.loadPlayerData())
      .then(
        () => {
          this._loaded = true
        },
        error => {
          this._failure = error
        },
      )
  }

  override create(): void {
    super.create()
    this.resizeScreen()
    vantorCloud?.initSDK()
    this._picture = this.addChild(new LoadingPicture())
  }

  /** The window closes in on the game before there is anything to see. */
  resizeScreen(): void {
    ConfigManager.effects.fitWindow(view.width)
  }

  /** What earlier games left behind. */
  async loadPlayerData(): Promise<void> {
    // a browser may refuse to keep anything: one can play all the same
    await ports.storage.readKeys().catch(() => installPorts({ storage: new NoStorage() }))
    await ConfigManager.load()
    await SlotList.load()
    await vantorCloud?.runPendingRestore()
  }

  /** Not for all that is on its way, only for what the loading screen shows. */
  override isReady(): boolean {
    if (this._failure) throw this._failure
    return (
      PackageManager.isBootFileLoaded() &&
      PACKAGE.BOOT_RESOURCE.every(isPictureReady) &&
      (vantorCloud?.isVantorSDKReady() ?? true)
    )
  }

  override isInterruptible(): boolean {
    return false
  }

  override update(): void {
    super.update()
    if (this._failure) throw this._failure
    const packs = DEBUG ? 1 : PackageManager.progress()
    this._picture.progress = Math.max(this._picture.progress, 0.2 * packs + 0.8 * PreloadManager.progress())
    if (!this._loaded || SceneManager.isChangePending()) return
    DataManager.prepareNewGame()
    DataManager.practiseSaving()
    void shrink(Graphics.canvas)
    if (Utils.hasOption('map')) this.startOnMap()
    else this.normalStart()
    Scene_Boot.onLoaded()
  }

  /** One in three: without a graphics card, every frame takes time from the loading. Tools don't look at it. */
  override needsDrawing(): boolean {
    return !Utils.hasOption('manual') && this._frames++ % 3 === 0
  }

  override terminate(): void {
    super.terminate()
    ConfigManager.syncScreenWidth(ReloadReason.displayMode)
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

function isPictureReady(path: string): boolean {
  const [, folder, name] = /^(.*\/)(.*)\.png$/.exec(path)!
  return ImageManager.readBitmap(folder!, name!).isReady()
}
