import { TouchInput } from '../../devices/input/TouchInput.ts'

/** How far beside a thing a finger may be and still mean it. */
export const touchSlack = 24

interface Touchable {
  anchor: { x: number; y: number }
  toLocal(point: { x: number; y: number }): { x: number; y: number }
}

/** Whether a place in a thing's own coordinates lies on it. The slack is above and to the left of it only. */
export function isInTouchArea(
  { anchor }: Touchable,
  width: number,
  height: number,
  x: number,
  y: number,
  slack: boolean,
): boolean {
  const room = slack ? touchSlack : 0
  const left = -anchor.x * width - room
  const top = -anchor.y * height - room
  return left <= x && x < left + width + room && top <= y && y < top + height + room
}

/** Where finger or mouse were last, in a thing's own coordinates. */
export function touchPlace(thing: Touchable): { x: number; y: number } {
  return thing.toLocal(TouchInput)
}
