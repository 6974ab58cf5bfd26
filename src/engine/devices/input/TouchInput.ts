import { mouseCode } from '../../model/input/bindings.ts'
import { ScreenTouch } from '../../model/input/ScreenTouch.ts'
import { platform } from '../../model/platform.ts'
import { device, view } from '../../model/ports.ts'
import { Input } from './Input.ts'

/** Mouse and fingers of the page. */
class PageTouch extends ScreenTouch {
  private canvas: HTMLCanvasElement | null = null

  initialize(canvas: HTMLCanvasElement): void {
    this.canvas = canvas
    this.clear()
    this._setupEventHandlers()
  }

  _setupEventHandlers(): void {
    if (!device.phone) {
      document.addEventListener('mousedown', event => this.onMouseDown(event))
      document.addEventListener('mousemove', event =>
        this.onMove(...this.toGamePoint(event.pageX, event.pageY)),
      )
      document.addEventListener('mouseup', event => this.onMouseUp(event))
    }
    const active = { passive: false }
    document.addEventListener('wheel', event => this.onWheelTurned(event), active)
    document.addEventListener('touchstart', event => this.onTouchStart(event), active)
    document.addEventListener('touchmove', event => this.onTouchMove(event), active)
    document.addEventListener('touchend', event => this.onTouchEnd(event))
    document.addEventListener('touchcancel', event => this.onTouchCancel(event))
    // the right button is one to play with
    document.addEventListener('contextmenu', event => event.preventDefault())
    window.addEventListener('blur', () => this.clear())
  }

  /** Where a place on the page lies in the game's picture, in whole game pixels. */
  toGamePoint(pageX: number, pageY: number): [x: number, y: number] {
    const area = this.canvas!.getBoundingClientRect()
    return [
      Math.round(((pageX - window.scrollX - area.left) * view.width) / area.width),
      Math.round(((pageY - window.scrollY - area.top) * view.height) / area.height),
    ]
  }

  insideCanvas(x: number, y: number): boolean {
    return x >= 0 && x < view.width && y >= 0 && y < view.height
  }

  private onMouseDown(event: MouseEvent): void {
    const [x, y] = this.toGamePoint(event.pageX, event.pageY)
    if (event.button === 0 && this.insideCanvas(x, y)) this.onTrigger(x, y)
    // the middle button would start to scroll
    if (event.button === 1) event.preventDefault()
    Input._triggerCurrentState(mouseCode + event.button, true)
  }

  private onMouseUp(event: MouseEvent): void {
    if (event.button === 0) this.onRelease(...this.toGamePoint(event.pageX, event.pageY))
    Input._triggerCurrentState(mouseCode + event.button, false)
  }

  private onWheelTurned(event: WheelEvent): void {
    this.onWheel(event.deltaX, event.deltaY)
    event.preventDefault()
  }

  private onTouchStart(event: TouchEvent): void {
    const present = Array.from(event.touches, ({ identifier }) => identifier)
    const fresh = Array.from(event.changedTouches, ({ identifier }) => identifier)
    this.keepOnly(present.filter(id => !fresh.includes(id)))
    for (const finger of event.changedTouches) {
      const [x, y] = this.toGamePoint(finger.pageX, finger.pageY)
      if (this.insideCanvas(x, y)) this.touchStart(finger.identifier, x, y, event.touches.length === 1)
    }
    this.beginTouchMode()
    if (isApp()) event.preventDefault()
  }

  private onTouchMove(event: TouchEvent): void {
    for (const finger of event.changedTouches)
      this.touchMove(finger.identifier, ...this.toGamePoint(finger.pageX, finger.pageY))
    if (event.cancelable) event.preventDefault()
  }

  private onTouchEnd(event: TouchEvent): void {
    for (const finger of event.changedTouches)
      this.touchEnd(finger.identifier, ...this.toGamePoint(finger.pageX, finger.pageY))
    // else the page would click there a second time, as a mouse
    if (event.cancelable) event.preventDefault()
  }

  private onTouchCancel(event: TouchEvent): void {
    for (const finger of event.changedTouches) this.touchCancel(finger.identifier)
  }
}

/** In a phone's shell, or put on its home screen. */
function isApp(): boolean {
  return platform.bridge !== null || matchMedia('(display-mode: standalone)').matches
}

export const TouchInput = new PageTouch(Input)
