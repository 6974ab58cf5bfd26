import { Graphics as Shape } from 'pixi.js'
import { Input } from '../../../engine/devices/input/Input.ts'
import { NoStorage } from '../../../engine/devices/storage/NoStorage.ts'
import { DEBUG, Utils } from '../../../engine/devices/Utils.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { SlotList } from '../../../engine/model/data/SlotList.ts'
import { isVantorRelease } from '../../../engine/model/platform.ts'
import { device, installPorts, ports, view } from '../../../engine/model/ports.ts'
import { startOnMap } from '../../../engine/model/startOnMap.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { SceneManager } from '../../../engine/view/SceneManager.ts'
import { ConfigManager } from '../../../persist/settings/ConfigManager.ts'
import { ReloadReason } from '../../../persist/settings/ScreenSettings.ts'
import { vantorCloud } from '../../../persist/view/phoneShell.ts'
import { PACKAGE } from '../../../startup/packs/format.ts'
import { PackageManager } from '../../../startup/packs/PackageManager.ts'
import { PreloadManager } from '../../../startup/preload/PreloadManager.ts'
import { Scene_Base } from '../../../view/Scene_Base.ts'
import { LoadingScreen } from './LoadingScreen.ts'
import { Sprite_SplashScreen } from './Sprite_SplashScreen.ts'
import { prepareShaders } from './shaderSamples.ts'

const fadeIn = 25
const longFade = 60
/** Steps that all splash screens together may be seen, once they have faded in. */
const splashScreenMaxShowingTime = 120
/** Milliseconds of a step that may go by with preparations. */
const preparationTime = 8
/** Milliseconds after which a browser won't say any more what it keeps; some never do until the page is loaded again. */
const longestSilence = 20_000
const publisherPicture = 'VantorSplash'

/** Waits for the whole game to be in memory, tells who has made it, and begins. */
export class Scene_Boot extends Scene_Base {
  static override readonly isRoot: boolean = true
  /** Everything is there, and the first scene of the game is asked for. */
  static onLoaded: () => void = () => {}
  /** The game on its way into memory, since before there was a screen. */
  static loading: Promise<void>
  /** For whoever makes the game, and for tools: no time for a splash screen. */
  static startsAtOnce = Utils.hasOption('manual') || Utils.hasOption('map')

  /** The first splash screen stands there, and nothing moves for as long as the answer is true. */
  static onStill: (isStill: () => boolean) => void = () => {}

  /** What would be felt in the midst of play. Whoever takes the steps one by one can wait for it then. */
  private static readonly shaders = Utils.hasOption('manual') ? [].values() : prepareShaders()
  private static readonly saves = Utils.hasOption('manual') ? [].values() : practiseSaving()

  declare _loaded: boolean
  declare _failure: unknown
  declare _screen: LoadingScreen
  declare _frames: number
  declare _fadeOutStarted: boolean
  /** Still to be shown, in this order. */
  declare _splashScreens: (() => void)[]
  declare _splashScreen: Sprite_SplashScreen
  declare _isSplashScreenShowing: boolean
  declare _splashScreenShowingTime: number

  override initialize(): void {
    super.initialize()
    this._loaded = false
    this._failure = null
    this._frames = 0
    this._fadeOutStarted = false
    this._splashScreens = isVantorRelease()
      ? [
          () => this.createVantorSplashScreen(),
          () => this.createLumbraSplashScreen(),
          () => this.createSplashScreen(),
        ]
      : [() => this.createSplashScreen()]
    this._isSplashScreenShowing = false
    this._splashScreenShowingTime = 0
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
    if (device.phone) vantorCloud?.initBattery()
    if (!Scene_Boot.startsAtOnce) this._fadeOpacity = 255
  }

  /** Fits the window to the game before there is anything to see. */
  resizeScreen(): void {
    ConfigManager.effects.fitWindow(view.width)
  }

  /** Settings and the list of saves. */
  async loadPlayerData(): Promise<void> {
    // a browser may refuse to keep anything: one can play all the same
    const reading = ports.storage.readKeys().catch(() => installPorts({ storage: new NoStorage() }))
    await Promise.race([reading, failAfterSilence()])
    await ConfigManager.load()
    await SlotList.load()
    await vantorCloud?.runPendingRestore()
  }

  /** Waits only for the pictures of the loading screen, not for the whole game. */
  override isReady(): boolean {
    if (this._failure) throw this._failure
    if (!PackageManager.isBootFileLoaded()) return false
    for (const path of PACKAGE.BOOT_RESOURCE) askForPicture(path)
    return super.isReady() && (vantorCloud?.isVantorSDKReady() ?? true)
  }

  override isInterruptible(): boolean {
    return false
  }

  override start(): void {
    super.start()
    this._screen = this.addChild(new LoadingScreen())
    performance.mark('loading screen')
    if (!Scene_Boot.startsAtOnce) this.startFadeIn(fadeIn)
  }

  override update(): void {
    super.update()
    if (this._failure) throw this._failure
    this._screen.showProgress(this.progress())
    if (!this.isPrepared() || !this._loaded || SceneManager.isChangePending()) return
    if (Scene_Boot.startsAtOnce) this.gotoNextScene()
    else this.updateClosing()
  }

  /** Goes on with the preparations, but not while tables and maps are read: that needs the whole thread. */
  private isPrepared(): boolean {
    if (!this._loaded) return !PackageManager.isFileLoaded() && isDone(Scene_Boot.shaders)
    return isDone(Scene_Boot.shaders) && isDone(Scene_Boot.saves)
  }

  /** 0 to 1. Once the packs of a release are there, hardly anything is left to do. */
  progress(): number {
    return DEBUG ? PreloadManager.progress() : PackageManager.progress()
  }

  /** While the runner dashes off, it gets dark; then come the splash screens. */
  private updateClosing(): void {
    if (!this._fadeOutStarted) {
      this._fadeOutStarted = true
      this.startFadeOut(longFade)
      this.prepareSplashScreens()
    }
    if (this.isBusy()) this._screen.dash()
    else if (this._isSplashScreenShowing) this.processSplashScreenShowing()
    else if (this._splashScreens.length > 0) {
      this._isSplashScreenShowing = true
      this._splashScreens.shift()!()
    } else this.gotoNextScene()
  }

  // ---- who has made it

  /** Asks for their pictures while there is still something else to see. */
  private prepareSplashScreens(): void {
    this._splashScreen = new Sprite_SplashScreen()
    if (isVantorRelease()) ImageManager.loadUI(publisherPicture)
  }

  processSplashScreenShowing(): void {
    if (this._splashScreenShowingTime === 0)
      Scene_Boot.onStill(() => this._isSplashScreenShowing && !this.isBusy())
    if (!Input.isAnyTriggered() && this._splashScreenShowingTime++ <= splashScreenMaxShowingTime) return
    this.startFadeOut(longFade)
    this._isSplashScreenShowing = false
  }

  createVantorSplashScreen(): void {
    this.addChild(new Shape().rect(0, 0, view.width, view.height).fill('#f7f7f7'))
    const picture = this.addChild(new Sprite(ImageManager.loadUI(publisherPicture)))
    picture.anchor.set(0.5)
    picture.position.set(view.width / 2, view.height / 2)
    this.startFadeIn(longFade)
  }

  /** The publisher's partner has no picture: the screen only stays dark for a moment. */
  createLumbraSplashScreen(): void {}

  createSplashScreen(): void {
    this.addChild(this._splashScreen)
    this.startFadeIn(longFade)
  }

  // ---- and on

  gotoNextScene(): void {
    DataManager.prepareNewGame()
    if (Utils.hasOption('map')) this.startOnMap()
    else ports.scenes.goTo(isVantorRelease() ? 'Scene_LegalTips' : 'Scene_Title')
    Scene_Boot.onLoaded()
  }

  /** `?map=9&x=12&y=7`: straight to a place. */
  startOnMap(): void {
    const option = (name: string) => (Utils.hasOption(name) ? Number(Utils.option(name)) : undefined)
    startOnMap(option('map')!, option('x'), option('y'))
    ports.scenes.goTo('Scene_Map')
  }

  /** One frame in three while the game loads: without a graphics card, drawing takes time from the loading. */
  override needsDrawing(): boolean {
    const isSeen = !Utils.hasOption('manual') || !Scene_Boot.startsAtOnce
    return isSeen && (this._loaded || this._frames++ % 3 === 0)
  }

  override terminate(): void {
    super.terminate()
    ConfigManager.syncScreenWidth(ReloadReason.displayMode)
  }
}

function failAfterSilence(): Promise<never> {
  const advice = "The browser's storage, where the saves are, does not answer. Please load the page again."
  return new Promise((_, reject) => setTimeout(() => reject(new Error(advice)), longestSilence))
}

function* practiseSaving(): Generator<void, void> {
  DataManager.prepareNewGame()
  yield* DataManager.practiseSaving()
}

/** Does as much of it as there is time for in a step. */
function isDone(work: Iterator<void>): boolean {
  const end = performance.now() + preparationTime
  while (performance.now() < end) if (work.next().done) return true
  return false
}

function askForPicture(path: string): void {
  const [, folder, name] = /^(.*\/)(.*)\.png$/.exec(path)!
  ImageManager.loadBitmap(folder!, name!)
}
