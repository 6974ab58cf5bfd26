// The renderer asks for its parts by these imports; its pointer events and accessibility layer stay out.
import 'pixi.js/filters'
import 'pixi.js/graphics'
import 'pixi.js/mesh'
import 'pixi.js/sprite-tiling'
import { type Container, DOMAdapter, getTestContext, type RenderOptions, WebGLRenderer } from 'pixi.js'
import { device, view } from '../model/ports.ts'
import { unpackedPictures } from './base/StoredPicture.ts'
import { CrashScreen } from './CrashScreen.ts'
import { FPSCounter } from './FPSCounter.ts'
import {
  enterFullScreen,
  fullScreenElement,
  leaveFullScreen,
  nextPress,
  onFullScreenChange,
} from './fullScreen.ts'
import { noGraphicsError } from './noGraphics.ts'
import { openScreen, type Screen } from './openScreen.ts'
import { ScreenTexture } from './ScreenTexture.ts'
import { SCREEN_HEIGHT, screenWidthFor } from './screenSize.ts'

/** The canvas, its size in the window, and the one place where anything is drawn. */
export class Graphics {
  /** Figures and tiles are drawn at twice the size of their pictures. */
  static readonly scaleX = 2
  static readonly scaleY = 2
  static readonly fps = new FPSCounter()
  static readonly crashScreen = new CrashScreen()
  static renderer: WebGLRenderer
  /** Window pixels for one pixel of the game. */
  static _realScale = 1
  static boxWidth = 0
  static boxHeight = 0
  /** Told when the page enters or leaves full screen. */
  static onFullScreenChange: (on: boolean) => void = () => {}
  static onFullScreenRefused: () => void = () => {}

  /** A screen whose graphics card has been taken away meanwhile is of no use: the renderer would wait for it forever. */
  static async initialize(width: number, screen?: Screen): Promise<void> {
    const { canvas, context } = screen?.context?.isContextLost() === false ? screen : openScreen()
    Graphics.crashScreen._createErrorPrinter()
    if (!context) throw noGraphicsError('no WebGL 2')
    lendContext(context)
    const renderer = new WebGLRenderer()
    canvas.id = 'screen'
    canvas.style.position = 'absolute'
    const drawing = renderer.init({
      canvas,
      context,
      width,
      height: SCREEN_HEIGHT,
      resolution: 1,
      backgroundColor: 0x000000,
      powerPreference: 'high-performance',
      skipExtensionImports: true,
    })
    await drawing.catch(cause => {
      throw noGraphicsError(cause)
    })
    Graphics.renderer = renderer
    Graphics.limitTextures()
    document.body.append(canvas)
    Graphics.fps.initialize()
    Graphics.resize(width, SCREEN_HEIGHT)
    window.addEventListener('resize', Graphics._updateCanvas)
    canvas.addEventListener('webglcontextrestored', Graphics.bringAllBack)
    onFullScreenChange(() => Graphics.onFullScreenChange(Graphics._isFullScreen() !== null))
  }

  /**
   * With more at once, each pixel takes longer, most of all where no graphics card helps; and the renderer only looks after
   * so many when the card is taken away.
   */
  private static limitTextures(): void {
    const { limits } = Graphics.renderer
    limits.maxBatchableTextures = Math.min(limits.maxBatchableTextures, 16)
  }

  /** A graphics card that is taken from the page, as in a phone's pocket, comes back empty, and the renderer with new limits. */
  private static async bringAllBack(): Promise<void> {
    Graphics.limitTextures()
    await Promise.all(Array.from(unpackedPictures, picture => picture.unpackAgain()))
    ScreenTexture.paintAllAgain()
  }

  static get canvas(): HTMLCanvasElement {
    return Graphics.renderer.canvas as HTMLCanvasElement
  }

  static get width(): number {
    return view.width
  }

  static get height(): number {
    return view.height
  }

  // ---- sizes

  static resize(width: number, height: number): void {
    view.width = width
    view.height = height
    Graphics.renderer.resize(width, height)
    Graphics.setBoxSize(width, height)
    Graphics._updateCanvas()
  }

  /** The area for windows keeps a little off the edges. */
  static setBoxSize(width: number, height: number): void {
    Graphics.boxWidth = width - 8
    Graphics.boxHeight = height - 8
  }

  /** Refits the game to an area; without numbers, to the page. */
  static adjustScreen(width = 0, height = 0): void {
    const { clientWidth, clientHeight } = document.documentElement
    const [w, h] = [width || clientWidth, height || clientHeight]
    if (view.width === w && view.height === h) return
    Graphics.resize(screenWidthFor(w / h), SCREEN_HEIGHT)
  }

  /** Fits the canvas into the window, as large as it goes. Whole scales keep hard pixels. */
  static _updateCanvas = (): void => {
    const [width, height] = [window.innerWidth, Graphics._stretchHeight()]
    const scale = Math.min(width / view.width, height / view.height) || 1
    Graphics._realScale = scale
    // what counts are the display's own pixels; a window can't always be as wide as a scale would have it
    const pixels = scale * devicePixelRatio
    const isWhole = Math.abs(pixels - Math.round(pixels)) < 0.002
    Object.assign(Graphics.canvas.style, {
      width: `${view.width * scale}px`,
      height: `${view.height * scale}px`,
      left: `${Math.floor((width - view.width * scale) / 2)}px`,
      top: `${Math.floor((height - view.height * scale) / 2)}px`,
      imageRendering: isWhole ? 'pixelated' : 'auto',
    })
    Graphics.crashScreen._updateErrorPrinter(scale)
  }

  /** On a phone the window may reach below the bars of the browser. */
  static _stretchHeight(): number {
    return device.phone ? document.documentElement.clientHeight : window.innerHeight
  }

  static async _requestFullScreen(): Promise<void> {
    try {
      await enterFullScreen()
    } catch {
      Graphics.onFullScreenRefused()
    }
  }

  /** For who was in full screen when the last game ended. */
  static async requestFullScreenAtPress(): Promise<void> {
    await nextPress()
    if (!Graphics._isFullScreen()) await Graphics._requestFullScreen()
  }

  static _isFullScreen(): Element | null {
    return fullScreenElement()
  }

  static leaveFullScreen(): void {
    leaveFullScreen()
  }

  // ---- drawing

  /** Not while the graphics card is taken away: shaders that are made meanwhile would stay broken. */
  static draw(options: RenderOptions): void {
    if (!Graphics.renderer.context.isLost) Graphics.renderer.render(options)
  }

  static render(container: Container): void {
    Graphics.draw({ container })
  }

  /** Draws into a new picture of the screen's size; whoever asks destroys it. */
  static renderToTexture(container: Container, width = view.width, height = view.height): ScreenTexture {
    const target = new ScreenTexture(width, height)
    target.paintAgain = () => {
      if (!container.destroyed) Graphics.draw({ container, target, clearColor: [0, 0, 0, 1] })
    }
    target.paintAgain()
    return target
  }

  /** Draws in the same way into a canvas of its own. */
  static renderToCanvas(container: Container, width?: number, height?: number): HTMLCanvasElement {
    const target = Graphics.renderToTexture(container, width, height)
    const canvas = Graphics.renderer.extract.canvas({ target }) as HTMLCanvasElement
    target.destroy()
    return canvas
  }

  // ---- failures

  static printError(name: string, message: string, error: unknown = null): void {
    Graphics.crashScreen.printError(name, message, error)
  }

  static eraseError(): void {
    Graphics.crashScreen.eraseError()
  }
}

/**
 * To find out how exactly shaders may reckon, the renderer opens another canvas and keeps it for good. It takes as long as
 * the first, which can answer as well.
 */
function lendContext(context: WebGL2RenderingContext): void {
  const adapter = DOMAdapter.get()
  DOMAdapter.set({ ...adapter, createCanvas: () => ({ getContext: () => context }) as never })
  getTestContext()
  DOMAdapter.set(adapter)
}
