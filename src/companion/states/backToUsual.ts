import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import type { Game_Vozi } from '../Game_Vozi.ts'

const heroines = 0

/** Whatever a fight or a game has made of her, she is the heroine's companion again. */
export function backToUsual(she: Game_Vozi): void {
  she._physicsFlag = PhysicsFlag.unit
  she.battleObject().team = heroines
  she.battleObject().delBuff('anti_stagger')
  she.reduceAttackCD(0)
}
