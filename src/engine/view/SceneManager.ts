import { platform } from '../model/platform.ts'
import { device, ports, type ScenePort, view } from '../model/ports.ts'
import { warnOnce } from '../model/warn.ts'
import { BackgroundSnapshot, type ReserveTextureSprite } from './BackgroundSnapshot.ts'
import { Bitmap } from './base/Bitmap.ts'
import { ScenePictures } from './base/ScenePictures.ts'
import { describeFailure } from './CrashScreen.ts'
import type { FadingScene } from './FadingScene.ts'
import { FrameLoop } from './FrameLoop.ts'
import { Graphics } from './Graphics.ts'
import { StepClock } from './StepClock.ts'

export interface SceneClass {
  new (): FadingScene
  readonly isRoot: boolean
}

interface Change {
  kind: 'goTo' | 'push' | 'pop'
  type: SceneClass
}

interface Stepped {
  update(): void
}

const names = new Map<string, SceneClass>()
const clock = new StepClock()
const background = new BackgroundSnapshot()
const loop = new FrameLoop(elapsed => SceneManager.tick(elapsed))

/** Runs one scene at a time, and one change of scene at a time. */
export class SceneManager {
  /** Settle their edges at the beginning of every step, in this order. */
  static devices: Stepped[] = []
  /** A step of the game has begun: the model counts it. */
  static onStep: () => void = () => {}
  static onCrash: (error: unknown) => void = () => {}
  /** Keeps what a crash had to say, where there is a place for it. */
  static makeErrorDump: (stack: string) => void = () => {}
  /** Ends the program around the page. */
  static quit: () => void = () => window.close()
  /** Builds the running scene anew: the screen has another width than it was made for. */
  static rebuildScene: () => void = () => {}
  /** The back button of a phone was pressed. */
  static requestAndroidBackButton: () => void = () => {}
  /** Set by the phone's shell and by the store's client. */
  static androidVisibility = true
  static steamOverlayActive = false

  static _scene: FadingScene | null = null
  /** Put aside: neither updated nor drawn, and goes on exactly where it was. */
  static _suspendScene: FadingScene | null = null
  static _stack: SceneClass[] = []
  static _change: Change | null = null
  static _previousClass: SceneClass | null = null
  private static suspension: SceneClass | null = null
  private static suspendedWidth = 0
  private static resumption = false
  private static updating = false
  static hasCrashed = false

  /** Scenes are asked for by name wherever their class is out of reach. */
  static register(scenes: Record<string, SceneClass>): void {
    for (const [name, type] of Object.entries(scenes)) names.set(name, type)
  }

  static nameOf(type: SceneClass | null): string {
    for (const [name, registered] of names) if (registered === type) return name
    return ''
  }

  // ---- asking for another scene

  /** Replaces a change that is already pending. */
  static goTo(type: SceneClass): void {
    SceneManager.request({ kind: 'goTo', type })
  }

  /** The scene that is left is built anew when the new one ends. */
  static push(type: SceneClass): void {
    if (!SceneManager._change) SceneManager.request({ kind: 'push', type })
  }

  static pop(): void {
    const type = SceneManager._stack[SceneManager._stack.length - 1]
    if (type && !SceneManager._change) SceneManager.request({ kind: 'pop', type })
  }

  private static request(change: Change): void {
    const first = !SceneManager._change
    SceneManager._change = change
    if (first) SceneManager._scene?.stop()
  }

  static isChangePending(): boolean {
    return SceneManager._change !== null
  }

  static currentScene(): FadingScene | null {
    return SceneManager._scene
  }

  /** The running scene has started. */
  static isSceneReady(): boolean {
    return SceneManager._scene?._started ?? false
  }

  static previousClass(): SceneClass | null {
    return SceneManager._previousClass
  }

  /** Known from the request on, so also in `stop` and `terminate`. */
  static nextClass(): SceneClass | null {
    return SceneManager._change?.type ?? null
  }

  // ---- putting a scene aside

  /** Freezes the running scene and runs another over it. During a change of scene, the next one is frozen. */
  static suspendScene(type: SceneClass): void {
    if (SceneManager._scene && !SceneManager._suspendScene) SceneManager.suspension ??= type
  }

  /** Ends the scene on top; the one put aside goes on. */
  static resumeScene(): void {
    if (!SceneManager._suspendScene) return
    SceneManager.resumption = true
    if (!SceneManager.updating) SceneManager.finishResumption()
  }

  static clearSuspend(): void {
    SceneManager._suspendScene?.destroy()
    SceneManager._suspendScene = null
  }

  /** A scene ends its own suspension from within its `update`: it is destroyed only after that has returned. */
  private static finishResumption(): void {
    SceneManager.resumption = false
    const scene = SceneManager._scene
    scene?.stop()
    scene?.terminate()
    scene?.destroy()
    SceneManager._change = null
    SceneManager._scene = SceneManager._suspendScene
    SceneManager._suspendScene = null
    ScenePictures.goBack()
    if (view.width !== SceneManager.suspendedWidth) SceneManager.rebuildScene()
  }

  private static beginSuspension(type: SceneClass): void {
    SceneManager.suspension = null
    SceneManager._suspendScene = SceneManager._scene
    SceneManager.suspendedWidth = view.width
    SceneManager._scene = null
    SceneManager.goTo(type)
  }

  // ---- pictures of the running scene

  /** Drawn whole, outside the normal frame. Whoever asks destroys it. */
  static snap(): Bitmap {
    const bitmap = new Bitmap(Graphics.width, Graphics.height)
    if (SceneManager._scene) bitmap.context.drawImage(Graphics.renderToCanvas(SceneManager._scene), 0, 0)
    return bitmap
  }

  /** For scenes that show the last one behind themselves, and for the list of saves. */
  static snapForBackground(thumbnail = true): void {
    if (!SceneManager._scene) return
    SceneManager._scene.prepareSnapshot()
    background.take(SceneManager._scene, thumbnail)
  }

  static backGroundSprite(): ReserveTextureSprite {
    return background.sprite()
  }

  /** So that whoever saves in a moment finds a small picture. */
  static prepareThumbnail(): void {
    if (!background.hasPicture()) SceneManager.snapForBackground()
  }

  /** The small picture as a data URL, for the slot of a save. */
  static cacheAchieveUrl(): string {
    SceneManager.prepareThumbnail()
    return background.thumbnailNow()
  }

  // ---- the loop

  static run(type: SceneClass): void {
    SceneManager.goTo(type)
    loop.start()
  }

  static stop(): void {
    loop.stop()
  }

  /** The player leaves the game. */
  static terminate(): void {
    if (platform.bridge?.exitApp) platform.bridge.exitApp()
    else SceneManager.quit()
  }

  /** One drawn frame. */
  static tick(elapsed: number): void {
    try {
      Graphics.fps.startTick()
      Graphics.fps.setShouldUpdateDuration(SceneManager.update(elapsed) > 0)
      if (!document.hidden) SceneManager.draw()
      Graphics.fps.endTick()
    } catch (error) {
      SceneManager.catchNormalError(error)
    }
  }

  /** Until a new scene has started, the canvas keeps its last picture. */
  static draw(): void {
    const scene = SceneManager._scene
    if (!scene?._started || !scene.needsDrawing()) return
    Graphics.render(scene)
    if (!Graphics.renderer.context.isLost) ScenePictures.handOverNext()
    if (scene.canStandForSave()) void background.shrinkFirst(scene)
  }

  /** From here on, no failure of the page goes unseen. */
  static watchFailures(): void {
    window.addEventListener('error', event => SceneManager.catchNormalError(event.error ?? event.message))
    window.addEventListener('unhandledrejection', event => SceneManager.onReject(event))
  }

  /** Nothing goes on after a failure; the first one stays on the screen. */
  static catchNormalError(error: unknown, shown: unknown = error): void {
    if (SceneManager.hasCrashed) return
    SceneManager.hasCrashed = true
    loop.stop()
    const { name, message, stack } = describeFailure(error)
    console.error(error)
    Graphics.printError(name, message, shown)
    ports.sound?.stopBgm()
    ports.sound?.stopBgs()
    ports.sound?.stopSe()
    SceneManager.makeErrorDump(stack || message)
    SceneManager.onCrash(error)
  }

  static onReject(event: PromiseRejectionEvent): void {
    SceneManager.catchNormalError(event.reason, event)
  }

  static setSpeed(factor: number): void {
    clock.speed = factor
  }

  /**
   * One drawn frame's worth of steps. Answers how many ran. A scene that still gets ready has nothing to catch up with: it
   * does what it can in one step, and then the page has its turn.
   */
  static update(elapsed: number): number {
    const steps = clock.steps(elapsed)
    for (let i = 0; i < steps && loop.isRunning(); i++) {
      SceneManager.updateMain()
      if (!SceneManager.isSceneReady()) return i + 1
    }
    return steps
  }

  static isGameActive(): boolean {
    if (!device.phone) return !SceneManager.steamOverlayActive
    return document.visibilityState === 'visible' && SceneManager.androidVisibility
  }

  /** One step. */
  static updateMain(): void {
    for (const device of SceneManager.devices) device.update()
    if (SceneManager.isGameActive()) {
      SceneManager.onStep()
      SceneManager.updateScene()
    }
  }

  /** Makes the scene that was asked for before there is a step. */
  static enterScene(): void {
    if (SceneManager.mayChange()) SceneManager.changeScene()
  }

  private static updateScene(): void {
    if (SceneManager.suspension && SceneManager.isSceneReady() && !SceneManager._change)
      SceneManager.beginSuspension(SceneManager.suspension)
    for (;;) {
      SceneManager.enterScene()
      const scene = SceneManager._scene
      if (!scene) return
      if (!scene._started && scene.isReady()) {
        scene._started = true
        scene.start()
        ScenePictures.packOthers()
        // A scene that leaves as it starts never shows.
        if (SceneManager.mayChange()) continue
      }
      if (scene._started) SceneManager.updateStarted(scene)
      return
    }
  }

  private static updateStarted(scene: FadingScene): void {
    SceneManager.updating = true
    try {
      scene.update()
    } finally {
      SceneManager.updating = false
    }
    if (SceneManager.resumption) SceneManager.finishResumption()
  }

  private static mayChange(): boolean {
    return SceneManager._change !== null && !SceneManager._scene?.isBusy()
  }

  private static changeScene(): void {
    const old = SceneManager._scene
    old?.terminate()
    // Only now: `terminate` may still replace the destination.
    const { kind, type } = SceneManager._change!
    const left = old ? (old.constructor as SceneClass) : null
    if (kind === 'push' && left) SceneManager._stack.push(left)
    else if (kind === 'pop') SceneManager._stack.pop()
    else if (type.isRoot) {
      SceneManager._stack.length = 0
      SceneManager.clearSuspend()
    }
    if (left) SceneManager._previousClass = left
    SceneManager._change = null
    SceneManager._scene = null
    SceneManager.onBeforeSceneStart(old)
    ScenePictures.enter(SceneManager._stack.length + (SceneManager._suspendScene ? 1 : 0))
    const scene = new type()
    SceneManager._scene = scene
    scene.create()
    SceneManager.onSceneCreate()
  }

  static onBeforeSceneStart(old: FadingScene | null): void {
    old?.destroy()
  }

  static onSceneCreate(): void {
    SceneManager._scene?.ensureColorFilter()
  }
}

/** A name from the game's data that nobody has registered never stops a running game. */
function withScene(name: string, ask: (type: SceneClass) => void): void {
  const type = names.get(name)
  if (type) ask(type)
  else warnOnce(`No scene is registered as "${name}"`)
}

/** What the model may ask for. */
export const scenePort: ScenePort = {
  goTo: name => withScene(name, SceneManager.goTo),
  push: name => withScene(name, SceneManager.push),
  pop: () => SceneManager.pop(),
  isChangePending: () => SceneManager.isChangePending(),
  currentName: () => SceneManager.nameOf((SceneManager._scene?.constructor as SceneClass) ?? null),
  previousName: () => SceneManager.nameOf(SceneManager._previousClass),
  nextName: () => SceneManager.nameOf(SceneManager.nextClass()),
}
