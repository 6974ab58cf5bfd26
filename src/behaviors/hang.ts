import type { Game_Event } from '../model/Game_Event.ts'

/** For those that hang in the air and go only where they want to. */
export function hang(user: Game_Event, vx = 0, vy = 0): void {
  user.suspendGravity()
  user._vx = vx
  user._vy = vy
}
