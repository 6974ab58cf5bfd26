/*
 * Holds what is laid over the whole map picture and carries it on by one step with each call of
 * update. A change stores a target and a number of steps; update then brings the value nearer and
 * counts down, and a count of 0 means the value rests. Changes over 0 steps are therefore applied
 * on the spot. The shake and the pictures keep their own progress, and update merely drives them.
 */
import type { Game_Picture } from '../../../model/Game_Picture.ts'
import { create } from '../classes.ts'
import { stepsPerSecond } from '../playTime.ts'
import { ports } from '../ports.ts'
import { approach, approachAll } from './approach.ts'
import type { PictureChange } from './PictureState.ts'
import { Shake } from './Shake.ts'

export const maxPictures = 100

/** Steps. */
const usualFade = 30

const unzoomed = { x: 0, y: 0, scale: 1 } as const

/** What lies over the whole picture of the map: brightness, tone, flash, shake, weather, pictures. */
export class ScreenState {
  /**
   * Present value, target and steps left belong together here, as they do for tone and weather.
   * The target is not read while the steps are 0.
   */
  declare _brightness: number
  declare _brightnessTarget: number
  declare _brightnessSteps: number
  declare _tone: number[]
  declare _toneTarget: number[]
  declare _toneSteps: number
  declare _flash: number[]
  declare _flashSteps: number
  declare _shake: Shake
  declare _weatherType: string
  declare _weatherPower: number
  declare _weatherPowerTarget: number
  declare _weatherSteps: number
  /**
   * The index is the picture's number, so entry 0 stays null.
   */
  declare _pictures: (Game_Picture | null)[]

  constructor() {
    this.initialize()
  }

  initialize(): void {
    this._brightness = 255
    this._brightnessTarget = 255
    this._brightnessSteps = 0
    this._tone = [0, 0, 0, 0]
    this._toneTarget = [0, 0, 0, 0]
    this._toneSteps = 0
    this._flash = [0, 0, 0, 0]
    this._flashSteps = 0
    this._shake = new Shake()
    this._weatherType = 'none'
    this._weatherPower = 0
    this._weatherPowerTarget = 0
    this._weatherSteps = 0
    this._pictures = []
  }

  update(): void {
    this.updateBrightness()
    this.updateTone()
    this.updateFlash()
    this._shake.update(1)
    this.updateWeather()
    for (const picture of this._pictures) picture?.update()
  }

  /** 0 black to 255. */
  brightness(): number {
    return this._brightness
  }

  startFadeOut(steps = usualFade): void {
    this.changeBrightness(0, steps)
  }

  startFadeIn(steps = usualFade): void {
    this.changeBrightness(255, steps)
  }

  /**
   * A fade begins at the brightness reached so far: a fade-in called halfway through a fade-out
   * climbs from there, not from black.
   */
  changeBrightness(target: number, steps: number): void {
    this._brightnessTarget = target
    this._brightnessSteps = Math.max(steps, 0)
    if (this._brightnessSteps === 0) this._brightness = target
  }

  updateBrightness(): void {
    if (this._brightnessSteps === 0) return
    // The count drops only after the value has moved, so the last call passes 1 and never 0.
    this._brightness = approach(this._brightness, this._brightnessTarget, this._brightnessSteps)
    this._brightnessSteps--
  }

  /** Red, green, blue, grey: -255 to 255; grey shows nothing. */
  tone(): readonly number[] {
    return this._tone
  }

  changeTone(tone: readonly number[], steps = 0): void {
    // Target and present tone need copies of their own, because approachAll changes the present
    // one in place.
    this._toneTarget = [...tone]
    this._toneSteps = Math.max(steps, 0)
    if (this._toneSteps === 0) this._tone = [...tone]
  }

  updateTone(): void {
    if (this._toneSteps === 0) return
    approachAll(this._tone, this._toneTarget, this._toneSteps)
    this._toneSteps--
  }

  /** Red, green, blue and strength, 0 to 255. */
  flashColor(): readonly number[] {
    return this._flash
  }

  flash(color: readonly number[], steps = 0): void {
    this._flash = [...color]
    this._flashSteps = Math.max(steps, 0)
    if (this._flashSteps === 0) this._flash[3] = 0
  }

  updateFlash(): void {
    if (this._flashSteps === 0) return
    // Only the strength fades; red, green and blue stay as they were given.
    this._flash[3] = approach(this._flash[3]!, 0, this._flashSteps)
    this._flashSteps--
  }

  startShake(power: number, speed: number, duration: number): void {
    this._shake.start(power, speed, duration)
    // A duration of 0 still reaches the shake, which then comes to rest, but causes no rumble.
    if (duration === 0) return
    // Power 2 gives 0.8; power 5 would give 2 and is held at 1.
    const strength = Math.min(Math.max(power * 0.4, 0.1), 1)
    ports.rumble.play(Math.trunc((duration / stepsPerSecond) * 1000), strength)
  }

  clearShake(): void {
    this._shake.clear()
  }

  shake(): number {
    return this._shake.amount()
  }

  shakeAngle(): number {
    return this._shake.angle()
  }

  isShake(): boolean {
    return this._shake.isRunning()
  }

  /** Nothing ever zooms the screen: the map has a zoom of its own. */
  zoom(): Readonly<{ x: number; y: number; scale: number }> {
    return unzoomed
  }

  /** "none" or "snow". */
  weatherType(): string {
    return this._weatherType
  }

  weatherPower(): number {
    return this._weatherPower
  }

  /** "none" lets the running weather die away first. */
  setWeather(type: string, power: number, steps = 0): void {
    // A named weather takes over at once, even while its power is still rising. With "none" over
    // 60 steps, snow stays "snow" until its power is gone.
    if (type !== 'none') this._weatherType = type
    this._weatherPowerTarget = type === 'none' ? 0 : power
    this._weatherSteps = Math.max(steps, 0)
    if (this._weatherSteps > 0) return
    this._weatherPower = this._weatherPowerTarget
    this._weatherType = type
  }

  stopWeather(): void {
    this.setWeather('none', 0, 0)
  }

  updateWeather(): void {
    if (this._weatherSteps === 0) return
    this._weatherPower = approach(this._weatherPower, this._weatherPowerTarget, this._weatherSteps)
    this._weatherSteps--
    // Weather that settles at a power above 0 keeps its type.
    if (this._weatherSteps === 0 && this._weatherPower === 0) this._weatherType = 'none'
  }

  /** 1 to 100. */
  picture(number: number): Game_Picture | undefined {
    return this._pictures[number] ?? undefined
  }

  putPicture(number: number, name: string, look: PictureChange = {}): void {
    if (number < 1 || number > maxPictures) return
    // Filling up with null avoids holes: picture 3 in an empty list makes it four entries long.
    while (this._pictures.length <= number) this._pictures.push(null)
    this._pictures[number] = create('Game_Picture', name, look)
  }

  dropPicture(number: number): void {
    // Without the test, dropping an unused high number would lengthen the list.
    if (this._pictures[number]) this._pictures[number] = null
  }

  dropPictures(): void {
    this._pictures = []
  }
}
