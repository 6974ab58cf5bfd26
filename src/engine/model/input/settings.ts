import { view } from '../ports.ts'

/** A circle on the touch screen: centre and radius in game pixels. */
export interface ScreenButton {
  name: string
  x: number
  y: number
  rad: number
  /** Of its picture; 1 unless given. */
  scale?: number
}

/** The player's settings as far as keys, pads and fingers go by them. */
export interface InputSettings {
  /** How far a stick leans before it counts, 0.01 to 0.99. */
  xAxesThreshold: number
  yAxesThreshold: number
  /** Factor of every rumble, 0 to 1. */
  vibrationPower: number
  screenButtons: ScreenButton[]
  /** Whether the stick on the screen stays in its place or comes to where a finger goes down. */
  isFixedJoystick: boolean
}

/** Where buttons overlap, the earlier one has the finger. */
export function defaultScreenButtons(screenWidth: number): ScreenButton[] {
  return [
    { name: 'joystick', x: 212, y: 557, rad: 400 },
    { name: 'attack', x: screenWidth - 170, y: 624, rad: 80 },
    { name: 'jump', x: screenWidth - 334, y: 624, rad: 80 },
    { name: 'zxc', x: screenWidth - 408, y: 478, rad: 80 },
    { name: 'subattack', x: screenWidth - 96, y: 478, rad: 80 },
    { name: 'bullet', x: screenWidth - 252, y: 428, rad: 80 },
    { name: 'consumable', x: screenWidth - 120, y: 292, rad: 52, scale: 0.65 },
    { name: 'map', x: screenWidth - 250, y: 292, rad: 52, scale: 0.65 },
    { name: 'zzz', x: screenWidth - 376, y: 292, rad: 52, scale: 0.65 },
  ]
}

export function defaultInputSettings(): InputSettings {
  return {
    xAxesThreshold: 0.5,
    yAxesThreshold: 0.5,
    vibrationPower: 1,
    screenButtons: defaultScreenButtons(view.width),
    isFixedJoystick: true,
  }
}

/** Radii that a thumb can hit, and that leave room for others. */
const least = 40
const most = 400

const between = (low: number, value: number, high: number) => Math.min(Math.max(value, low), high)

/** As near to the wish as fingers can still play with it. */
export function keepInReach(button: ScreenButton): ScreenButton {
  return {
    ...button,
    x: between(least, button.x, view.width - least),
    y: between(least, button.y, view.height - least),
    rad: between(least, button.rad, most),
  }
}

/** Whether a finger could mean two buttons at once. */
export function anyOverlap(buttons: readonly ScreenButton[]): boolean {
  return buttons.some((one, i) =>
    buttons.slice(i + 1).some(other => Math.hypot(one.x - other.x, one.y - other.y) <= one.rad + other.rad),
  )
}
