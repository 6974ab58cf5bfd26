import { TextManager } from '../model/data/TextManager.ts'

const BASE_TEXT_SIZE = 20

/** What a failure has to say, whatever was thrown. */
export function describeFailure(failure: unknown): { name: string; message: string; stack: string } {
  if (failure instanceof Error || (typeof failure === 'object' && failure && 'message' in failure)) {
    const { name, message, stack } = failure as Error
    return { name: name ?? 'Error', message: `${message}`, stack: stack ?? '' }
  }
  // not every object can be made a text of
  const isRecord = typeof failure === 'object' && failure !== null
  const message = isRecord ? Object.prototype.toString.call(failure) : String(failure)
  return { name: 'Error', message, stack: '' }
}

/** Lies over the game when it can't go on: title, message and stack, with a picture beside them. */
export class CrashScreen {
  private box: HTMLElement | null = null
  private picture: HTMLImageElement | null = null
  private shown: { name: string; message: string; error: unknown } | null = null
  private scale = 1

  _createErrorPrinter(): void {
    this.picture = document.createElement('img')
    this.picture.src = 'icon/error.png'
    this.picture.alt = ''
    this.picture.onerror = () => this.picture?.removeAttribute('src')
    // its shadow darkens the whole game, so that the text reads well
    this.picture.style.cssText =
      'position:fixed;right:1%;top:17%;z-index:98;display:none;background:#1d1530d8;box-shadow:0 0 0 200vmax #1d1530d8'
    this.box = document.createElement('div')
    this.box.id = 'crash'
    this.box.style.cssText =
      'position:fixed;left:43%;top:40%;transform:translate(-50%,-50%);z-index:99;display:none;box-sizing:border-box;' +
      'color:#fff;text-align:center;font-family:main,sans-serif;user-select:text'
    document.body.append(this.picture, this.box)
    this._updateErrorPrinter(this.scale)
  }

  /** All sizes follow the game's own size in the window. */
  _updateErrorPrinter(scale: number): void {
    this.scale = scale
    if (!this.box || !this.picture) return
    Object.assign(this.box.style, {
      width: `${960 * scale}px`,
      height: `${100 * scale}px`,
      // where the picture reaches into the box, there are no letters
      paddingRight: `max(0px, ${960 * scale}px - 56vw)`,
      fontSize: `${BASE_TEXT_SIZE}px`,
    })
    Object.assign(this.picture.style, { width: `${480 * scale}px`, height: `${480 * scale}px` })
    if (this.shown) this.fill(this.shown.name, this.shown.message, this.shown.error)
  }

  printError(name: string, message: string, error: unknown = null): void {
    if (!this.box) this._createErrorPrinter()
    this.shown = { name, message, error }
    this.fill(name, message, error)
    this.box!.style.display = 'block'
    this.picture!.style.display = 'block'
  }

  eraseError(): void {
    this.shown = null
    this.box?.replaceChildren()
    if (this.box) this.box.style.display = 'none'
    if (this.picture) this.picture.style.display = 'none'
  }

  private fill(name: string, message: string, error: unknown): void {
    this.box!.replaceChildren(...this._makeErrorHtml(name, message, error))
  }

  /** Texts go in as text: a message may hold anything. */
  _makeErrorHtml(name: string, message: string, error: unknown): HTMLElement[] {
    const { scale } = this
    const parts: HTMLElement[] = []
    if (name) {
      const title = TextManager.get('STATIC_TEXT_GAME_CRASH_TITLE') ?? '游戏居然出错了'
      parts.push(textBlock(title, 0, 250 * scale))
    }
    parts.push(textBlock(message, 100 * scale, 120 * scale))
    const stack = stackOf(error)
    if (stack) parts.push(this._makeErrorStackHtml(stack))
    return parts
  }

  _makeErrorStackHtml(stack: string): HTMLElement {
    const block = textBlock(stack, 24 * this.scale, 60 * this.scale)
    block.style.textAlign = 'left'
    return block
  }
}

/** Of an error, or of what a promise was rejected with. */
function stackOf(error: unknown): string {
  const { stack, reason } = (error ?? {}) as { stack?: string; reason?: { stack?: string } }
  return stack ?? reason?.stack ?? ''
}

function textBlock(text: string, margin: number, percent: number): HTMLElement {
  const block = document.createElement('div')
  block.textContent = text
  block.style.cssText = `margin-top:${Math.round(margin)}px;font-size:${Math.round(percent)}%;white-space:pre-wrap;overflow-wrap:anywhere`
  return block
}
