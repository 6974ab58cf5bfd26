/** From up, clockwise, an eighth of a turn each. */
const directions = ['up', 'right_up', 'right', 'right_down', 'down', 'left_down', 'left', 'left_up'] as const

/** "joystick" itself: held, but leaning nowhere. */
const names: ReadonlySet<string> = new Set(['joystick', ...directions])

export function isJoystickButton(name: string): boolean {
  return names.has(name)
}

/** Where (tx, ty) lies as seen from (sx, sy); the point itself counts as "left". */
export function directionOf(tx: number, ty: number, sx: number, sy: number): string {
  const isSamePoint = tx === sx && ty === sy
  const angle = isSamePoint ? -Math.PI / 2 : Math.atan2(tx - sx, sy - ty)
  const sector = Math.floor(angle / (Math.PI / 4) + 0.5)
  return directions[(sector + 8) % 8]!
}

/** "left" is also held while the stick leans left and up. */
export function isDirectionButtonEqual(name: string, touchName: string): boolean {
  if (name === touchName) return true
  if (name !== 'left' && name !== 'right' && name !== 'up' && name !== 'down') return false
  return names.has(touchName) && touchName.split('_').includes(name)
}
