import { stepTime } from '../model/playTime.ts'

/** How much of a step's time the game needs, and how many frames are drawn. */
export class FPSCounter {
  /** When set, the box shows this instead: the time of a speed run. */
  showTime: (() => string) | null = null
  frameRate = 0
  /** Milliseconds of work for a drawn frame that ran steps. */
  loadAverage = 0
  private _shouldUpdateDuration = false
  /** Work of frames without a step: it belongs to the next frame with one. */
  private _durationBuffer = 0
  private frameTime = stepTime
  private frameStart = 0
  private lastEnd = 0
  private ticks = 0
  private shown = false
  private label: HTMLElement | null = null
  private number: HTMLElement | null = null
  private box: HTMLElement | null = null

  initialize(): void {
    this.box = document.createElement('div')
    this.box.id = 'fps'
    this.box.style.cssText =
      'position:fixed;left:8px;top:8px;z-index:9;padding:4px 10px;display:none;border-radius:8px;' +
      'background:#0008;color:#fff;font:14px number,main,sans-serif;pointer-events:none'
    this.label = this.box.appendChild(document.createElement('div'))
    this.number = this.box.appendChild(document.createElement('div'))
    document.body.append(this.box)
    this.lastEnd = performance.now()
  }

  startTick(): void {
    this.frameStart = performance.now()
  }

  setShouldUpdateDuration(ranSteps: boolean): void {
    this._shouldUpdateDuration = ranSteps
  }

  endTick(now = performance.now()): void {
    this.frameTime += (now - this.lastEnd - this.frameTime) / 12
    this.frameRate = 1000 / this.frameTime
    const duration = Math.max(0, now - this.frameStart)
    if (this._shouldUpdateDuration) {
      this.loadAverage = this.loadAverage * 0.98 + (duration + this._durationBuffer) * 0.02
      this._durationBuffer = 0
    } else {
      this._durationBuffer += duration
    }
    this.lastEnd = now
    if (this.ticks++ % 15 === 0 && this.shown) this._update()
  }

  _update(): void {
    if (!this.label || !this.number) return
    if (this.showTime) {
      this.label.textContent = `TIME:${this.showTime()}`
      this.number.textContent = ''
      return
    }
    this.label.textContent = `${Math.min(100, Math.round((this.loadAverage / stepTime) * 100))}%-CPU`
    this.number.textContent = `${Math.round(this.frameRate)}-FPS`
  }

  isEnabled(): boolean {
    return this.shown
  }

  setEnable(): void {
    this.shown = true
    if (this.box) this.box.style.display = 'block'
    this._update()
  }

  setDisable(): void {
    this.shown = false
    if (this.box) this.box.style.display = 'none'
  }
}
