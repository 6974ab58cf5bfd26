import { AlphaFilter, Container, type Filter, Graphics as Shape } from 'pixi.js'
import { stepsPerSecond } from '../model/playTime.ts'
import { ports, view } from '../model/ports.ts'
import { ImageManager } from './base/ImageManager.ts'
import { updateChildren } from './base/updateChildren.ts'
import { SceneManager } from './SceneManager.ts'
import type { Window } from './windows/Window.ts'
import { WindowLayer } from './windows/WindowLayer.ts'

/**
 * One screen of the game. The scene manager makes it and calls `create`, `isReady` (until it holds), `start`,
 * `update` (every step), `stop`, `terminate` and `destroy`.
 */
export class FadingScene extends Container {
  /** Nothing lies beneath such a scene: reached by `goTo`, it empties the stack. */
  static readonly isRoot: boolean = false

  declare _started: boolean
  /** Steps left, where to (-1 out, 1 in, 0 idle), and how much the layer covers now (0 to 255). */
  declare _fadeDuration: number
  declare _fadeSign: number
  declare _fadeOpacity: number
  declare _fadeWhite: boolean
  declare _colorFilter: Shape
  /** The colour that the layer holds: -1 none yet, 0 black, 1 white. */
  declare _cacheFadeColor: number
  declare _windowLayer: WindowLayer | null

  constructor() {
    super()
    this.initialize()
  }

  initialize(): void {
    this._started = false
    this._fadeDuration = 0
    this._fadeSign = 0
    this._fadeOpacity = 0
    this._fadeWhite = false
    this._windowLayer = null
    this.createColorFilter()
    this.filters = [passThrough()]
  }

  create(): void {}

  /** Whether `start` may come: everything that `create` asked for is there. */
  isReady(): boolean {
    return ImageManager.isReady()
  }

  start(): void {}

  update(): void {
    this.updateFade()
    this.updateColorFilter()
    updateChildren(this)
    this.checkStoryLoadingError()
    this.checkStoryLoadingSuccess()
    this.checkLanguageChange()
    this.checkStorageTrouble()
  }

  /** Asked once for each frame of the display. */
  needsDrawing(): boolean {
    return true
  }

  /** Another scene was asked for. This one goes on until it is no longer busy. */
  stop(): void {}

  terminate(): void {}

  override destroy(): void {
    // drawn shapes keep their memory unless told
    super.destroy({ children: true, context: true })
    if (!this._colorFilter.destroyed) this._colorFilter.destroy()
  }

  isActive(): boolean {
    return this._started && !SceneManager.isChangePending()
  }

  /** Puts off the scene change that was asked for. */
  isBusy(): boolean {
    return this._fadeDuration > 0
  }

  /** Whether something outside the game may put a dialog over it. */
  isInterruptible(): boolean {
    return true
  }

  /** Whether the present picture may be shown beside a save. */
  canStandForSave(): boolean {
    return false
  }

  /** Takes away what a picture of this scene must not show. */
  prepareSnapshot(): void {}

  /** Back to the scene beneath. */
  leave(): void {
    SceneManager.pop()
  }

  // ---- fades

  startFadeIn(frames = 30, white = false): void {
    this._fadeOpacity = 255
    this.startFade(1, frames, white)
  }

  /** Goes on from the present cover: black stays black. */
  startFadeOut(frames = 30, white = false): void {
    this.startFade(-1, frames, white)
  }

  private startFade(sign: number, frames: number, white: boolean): void {
    this._fadeSign = sign
    this._fadeWhite = white
    this._fadeDuration = Math.max(1, frames)
  }

  updateFade(): void {
    if (this._fadeDuration <= 0) return
    const target = this._fadeSign > 0 ? 0 : 255
    this._fadeOpacity += (target - this._fadeOpacity) / this._fadeDuration
    if (--this._fadeDuration === 0) this._fadeSign = 0
  }

  /** Picture and sound together. */
  fadeOutAll(): void {
    const seconds = this.longFade() / stepsPerSecond
    ports.sound.fadeOutBgm(seconds)
    ports.sound.fadeOutBgs(seconds)
    this.startFadeOut(this.longFade())
  }

  fadeSpeed(): number {
    return 30
  }

  longFade(): number {
    return 60
  }

  createColorFilter(): void {
    this._colorFilter = new Shape()
    this._cacheFadeColor = -1
  }

  /** Keeps the layer above everything else. */
  ensureColorFilter(): void {
    if (this.children[this.children.length - 1] !== this._colorFilter) this.addChild(this._colorFilter)
  }

  updateColorFilterColor(): void {
    const color = Number(this._fadeWhite)
    if (color === this._cacheFadeColor) return
    this._cacheFadeColor = color
    this._colorFilter
      .clear()
      .rect(0, 0, view.width, view.height)
      .fill(color ? 0xffffff : 0x000000)
  }

  updateColorFilter(): void {
    this.ensureColorFilter()
    this.updateColorFilterColor()
    this._colorFilter.alpha = this._fadeOpacity / 255
  }

  // ---- layout

  createWindowLayer(): void {
    this._windowLayer = this.addChild(new WindowLayer())
  }

  putWindow(window: Window): void {
    this._windowLayer?.addChild(window)
  }

  /** Covers the screen, keeps its proportions, stands in the middle. */
  fitToScreen(sprite: Container & { anchor: { set(x: number, y: number): void } }): void {
    sprite.scale.set(1)
    sprite.anchor.set(0.5, 0.5)
    sprite.position.set(view.width / 2, view.height / 2)
    sprite.scale.set(Math.max(view.width / sprite.width, view.height / sprite.height))
  }

  // ---- news that any scene may have to tell

  createNotificationBar(): void {}
  createAutoSaveBar(): void {}

  checkStoryLoadingError(): void {}
  checkStoryLoadingSuccess(): void {}
  checkLanguageChange(): void {}
  checkStorageTrouble(): void {}

  onLanguageChange(): void {}
  onKeyConfigChange(): void {}
}

/** Holds the first place of the scene's filters. It changes nothing, so the renderer needn't run it. */
function passThrough(): Filter {
  const filter = new AlphaFilter({ alpha: 1 })
  filter.enabled = false
  return filter
}
