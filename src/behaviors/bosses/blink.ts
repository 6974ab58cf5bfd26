import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Blink } from '../../visuals/SeenCharacter.ts'

/** She vanishes on the spot: until she appears again nothing touches her. */
export function vanish(user: Game_Event, effect: number): void {
  user.makeBlinkEffect(Blink.vanishing, effect)
  user.lockSkillInvincible()
  user._physicsFlag = PhysicsFlag.ghost
  stayAway(user)
}

/** In each step until then. */
export function stayAway(user: Game_Event): void {
  user._vx = user._vy = 0
}

export function appear(user: Game_Event, x: number, y: number, effect = 0): void {
  user.placeAt(x, y)
  user._physicsFlag = PhysicsFlag.unit
  user.unlockSkillInvincible()
  user.makeBlinkEffect(Blink.appearing, effect)
}
