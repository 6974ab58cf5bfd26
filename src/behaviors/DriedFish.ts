/*
 * Holds a body still in the air and tests in each step whether the heroine or her companion
 * touches it. Whoever does gets 20 HP, and the body's own hp drops to 0, which ends its use. Who
 * ate it is kept in targetType and, for the heroine, in a game switch.
 */
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../engine/model/game.ts'
import { ports } from '../engine/model/ports.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import type { Game_Player } from '../model/Game_Player.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { ShownBehavior } from './ShownBehavior.ts'

const heals = 20
const healed = 22
const heroineAteIt = 167
export const eatenBy = { nobody: -1, heroine: 0, companion: 1 } as const

/** Heals whoever touches it first. Cats watch who that is. */
export class DriedFish extends ShownBehavior {
  targetType: number = eatenBy.nobody

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    user.lockSkillInvincible()
    user._physicsFlag = PhysicsFlag.target
    user.suspendGravity()
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (user.isDeath()) return
    // Its collision class changes for the length of the hit test alone and is put back straight
    // after, before anything else sees it.
    user._physicsFlag = PhysicsFlag.unit
    // The heroine stands first in the list, so she gets it if both touch it in the same step.
    const finder = [$gamePlayer, $gameVozi].find(who => !who.isRemove() && user.hitTest(who))
    user._physicsFlag = PhysicsFlag.target
    if (finder === $gamePlayer) {
      this.feed(user, $gamePlayer, eatenBy.heroine)
      ports.achievements.activate('HIDDEN9')
    } else if (finder) this.feed(user, finder, eatenBy.companion)
  }

  feed(user: Game_Event, eater: Game_Player, who: number): void {
    this.targetType = who
    // Written either way: the companion eating it turns the switch off.
    $gameSwitches.set(heroineAteIt, who === eatenBy.heroine)
    eater.battleObject().addHp(heals)
    // Healing goes in as negative damage, here -20.
    $gameMap.addDamageDigit(eater, -heals)
    eater.requestAnimation(healed, { physicsPosition: true })
    user.playPlayerRoundSe('Recovery2')
    user.battleObject()!.hp = 0
  }
}
