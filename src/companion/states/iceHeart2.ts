import { between } from '../../core/UtilsNumbers.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { easings } from '../../engine/model/tween/easing.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import type { Game_Vozi } from '../Game_Vozi.ts'
import type { CompanionState } from './CompanionState.ts'

/** Where she is held, from the middle of the room, and how long it takes to get her there. */
const place = { x: 528, y: 100, steps: 45 } as const
const layer = 1
const ice = { inFront: 1.1 } as const
/** Plays on her for as long as she is held. */
export const iceEffect = 178

/** Heart has put her on ice: there she can do nothing more. */
export const isHeldByIce: CompanionState = {
  enter(she) {
    she.easingStartX = she.px
    she.easingStartY = she.py
    she.easingCurrentTime = 0
    she.setDirection(Direction.left)
  },

  always(she) {
    she.requestStagger(2)
    she.battleObject().addBuff('unvisible_invincible', 2)
    she._physicsFlag = PhysicsFlag.ghost
    she._vx = she._vy = 0
    if (she.easingCurrentTime < place.steps) carry(she)
    else {
      she.requestAnimation(iceEffect, { physicsPosition: true, unique: true, z: ice.inFront })
      she.setTemporaryScreenZ(layer)
    }
  },

  /** As quick as in the fight she stays until something else ends her haste. */
  leave(she) {
    she._physicsFlag = PhysicsFlag.unit
    she.clearTemporaryScreenZ()
  },
}

/** One step of the way there. */
function carry(she: Game_Vozi): void {
  const share = easings.easeOutQuad(++she.easingCurrentTime / place.steps)
  she.placeAt(
    between(she.easingStartX, $gameMap.centerX() + place.x, share),
    between(she.easingStartY, $gameMap.centerY() + place.y, share),
  )
}
