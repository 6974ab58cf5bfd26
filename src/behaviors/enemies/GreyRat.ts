import { byDifficulty } from '../../combatdata/byDifficulty.ts'
import { randomInt } from '../../core/UtilsRandom.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gamePlayer, $gameVozi } from '../../engine/model/game.ts'
import { Exclamation } from '../../map/speech/exclamations.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { emptyPhysicsGrid } from '../../physics/solver/PhysicsGrid.ts'
import { State } from '../../statem/machine/states.ts'
import { Enemy } from './Enemy.ts'

const wakesAt = 900
const speedRate = { hard: 1.6, usual: 1.3, easy: 1 }
/** It runs only where there is a floor so far ahead and below. */
const floor = { ahead: 96, below: 100 }
const nearEnough = 8
const jumpsUpTo = 60
const weight = 0.4
const victim = { heroine: 0, companion: 1 }
/** So far it is lifted at most, when it lets go inside a wall. */
const lift = 72

const running = ';gray_rat'
const hanging = ';gray_rat_jump'

/** Bites whomever it touches, and hangs on, until it is shaken. With `factorA` it is the companion that it runs after. */
export class GreyRat extends Enemy {
  bite = false
  /** Where it hangs, from its victim's feet. */
  lockX = 0
  lockY = 0
  biteTarget = victim.heroine
  /** In the air it can't turn. */
  directionFix: number = Direction.left

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setFriction(12)
    user.setAirFriction(12)
    user.m = 99
    this.directionFix = user.direction()
  }

  override doPState(user: Game_Event): void {
    if (this.bite) this.hang(user)
    if (this.bite && user.isStagger()) this.letGo(user)
    if (user.isAttackOutControl()) return
    this.updateJumpCD(user)
    if (this.bite) return
    if (touch(user, $gamePlayer)) this.biteInto(user, victim.heroine)
    else if (touch(user, $gameVozi)) this.biteInto(user, victim.companion)
    else this.follow(user)
  }

  hang(user: Game_Event): void {
    const target = this.biteTarget === victim.heroine ? $gamePlayer : $gameVozi
    user.placeAt(target.px + this.lockX, target.py + this.lockY)
    user.suspendGravity()
    user._vx = user._vy = 0
    user.battleObject()!.addBuff('def_up', 90, 0.75)
    target.battleObject().addBuff('jump_down', 2, 0.5)
    target.battleObject().addBuff('mov_down', 2, 0.5)
    target.setTempGravity(weight)
    target.setTempMGravity(weight)
  }

  biteInto(user: Game_Event, target: number): void {
    this.bite = true
    this.biteTarget = target
    this.lockX = randomInt(-12, 12)
    this.lockY = randomInt(-18, 0)
    showInAir(user, hanging)
    user.resetImage(hanging)
    user.setTemporaryScreenZ($gamePlayer.screenZ() + 1)
    user.playPlayerRoundSe('rat_bite5')
    if (target === victim.companion) $gameVozi.triggerUniqueFloatMessage(Exclamation.rat)
  }

  letGo(user: Game_Event): void {
    this.bite = false
    showInAir(user, running)
    user.resumeGravity()
    user.clearTemporaryScreenZ()
    let rise = 0
    while (rise < lift && user.hitPreview(0, -rise, emptyPhysicsGrid)) rise++
    user.shift(0, -rise)
  }

  follow(user: Game_Event): void {
    const afterCompanion = user.battleObject()!.factorA !== 0
    if (!afterCompanion && user.pixelDistanceToPlayer() > wakesAt) return
    const target = afterCompanion ? $gameVozi : $gamePlayer
    const isOnGround = user.isGrounding()
    const isLeft = isOnGround ? target.px < user.px : this.directionFix === Direction.left
    if (!user.hitPreview(isLeft ? -floor.ahead : floor.ahead, floor.below, emptyPhysicsGrid)) return
    if (Math.abs(user.px - target.px) > nearEnough) user.updateMoveSimple(isLeft, byDifficulty(speedRate))
    if (!isOnGround) return
    this.directionFix = user.direction()
    if (user.py - target.py > jumpsUpTo) this.executeJump(user)
  }

  override detectState(user: Game_Event): void {
    if (this.bite && !user.isDeath()) user.setPstate(State.floating)
  }
}

const meets = (a: Game_CharacterBase, b: Game_CharacterBase) =>
  a.impactObject() === b || a._groundHitObj === b
const touch = (a: Game_CharacterBase, b: Game_CharacterBase) => meets(a, b) || meets(b, a)

function showInAir(user: Game_Event, image: string): void {
  const battleObject = user.battleObject()!
  battleObject.jumpUpImage = battleObject.jumpDownImage = image
}
