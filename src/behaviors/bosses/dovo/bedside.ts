import { endless } from '../../../combatdata/BuffedObject.ts'
import { Game_VoziBombPartner } from '../../../companion/weapons/Game_VoziBombPartner.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import {
  $gameMap,
  $gameMessage,
  $gamePlayer,
  $gameScreen,
  $gameSwitches,
  $gameTemp,
} from '../../../engine/model/game.ts'
import { easings } from '../../../engine/model/tween/easing.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { Axis, PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Blink } from '../../../visuals/SeenCharacter.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { ShownBehavior } from '../../ShownBehavior.ts'
import { Dovo } from './Dovo.ts'
import { Game_Dovo2BlackBullet, Game_Dovo2MagicBullet } from './missiles.ts'

/** Who comes to the last bedside. The story tells them when. */

const hasRunInto = (user: Game_Event) => user.impactAlong(Axis.horizontal) !== null

/** Switch of the story: the rabbit in four chains is free. */
const rabbitIsFree = 240

const dash = { picture: ';dode_awake_dash', speed: 2 } as const
const collision = {
  skill: 'dode_awake_attack',
  /** Steps until it hits. */
  after: 32,
  struck: ';sakura_stagger',
  effect: 301,
  shake: [4, 20, 30],
} as const
/** So many steps before her blow ends, she begins to fade. */
const fading = { last: 120, by: 5 } as const

/** Dode, as she dashes in and strikes. `factorA`: whom she strikes. */
export class AwakeDode extends ShownBehavior {
  hasAttack = false
  /** Steps since her blow began. */
  stateCounter = 0

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    user.setCommonImage(dash.picture)
    user.battleObject()!.deathFadeoutDuration = 0
  }

  override doPState(user: Game_Event): void {
    const target = linkedEvent(user, user.battleObject()!.factorA, 'target')
    if (!target) return
    target._physicsFlag = PhysicsFlag.unit
    if (!this.hasAttack) {
      user.updateMoveSimple(true, dash.speed)
      if (hasRunInto(user)) this.hasAttack = user.requestBodyAttack(collision.skill)
      return
    }
    const before = this.stateCounter
    this.stateCounter += user.deltaTime()
    if (before < collision.after && this.stateCounter >= collision.after) this.strike(user, target)
    if (user.fightState._attackingCounter >= fading.last) return
    user.setOpacity(Math.max(0, user.opacity() - fading.by))
    if (user.opacity() === 0) user.battleObject()!.hp = 0
  }

  private strike(user: Game_Event, target: Game_Event): void {
    target.setCommonImage(collision.struck)
    target.setDirection(user.px < target.px ? Direction.left : Direction.right)
    target.requestAnimation(collision.effect, { physicsPosition: true, unique: true })
    $gameScreen.startShake(...collision.shake)
  }
}

const door = { opensAfter: 4000, height: 900, reach: 96, open: ';frame' } as const

/**
 * A door that opens in the middle of the room when the fight has lasted long enough. `factorA`: the witch; `factorB`:
 * the light in it.
 */
export class RabbitsDoor extends ShownBehavior {
  startTime = 0

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    user.setOpacity(0)
    user.lockSkillInvincible()
  }

  override doPState(user: Game_Event): void {
    const { factorA, factorB } = user.battleObject()!
    const witch = linkedEvent(user, factorA, 'witch')?.statemBehavior()
    if (!(witch instanceof Dovo) || !witch.isStarted) return
    const light = linkedEvent(user, factorB[0]!, 'light')
    if (user.isDeath()) {
      user.triggerRange = null
      light?.setImage('')
      return
    }
    user._vx = 0
    if (this.startTime < door.opensAfter) {
      this.startTime += user.deltaTime()
      $gameMap.setSpecProgress(Math.min(1, this.startTime / door.opensAfter))
    } else if (!user.triggerRange) this.open(user, light)
  }

  private open(user: Game_Event, light: Game_Event | undefined): void {
    const { reach } = door
    user.triggerRange = { l: reach, t: reach, r: reach, b: reach, tips: 'IN', se: '', hold: 0, dir: false }
    user.setOpacity(255)
    user.placeAt($gameMap.centerX(), door.height)
    light?.setImage(door.open)
    $gameMap.clearSpecProgress()
  }
}

const drags = { steps: 60, effect: 307, spark: 201 } as const

/** The Principal, whom nothing hurts. Before she speaks she draws the heroine to where she has to stand, `factorA`. */
export class Principal extends ShownBehavior {
  isStarted = false
  isLeave = false
  dragPlayerTime = 0
  dragStartX = 0
  dragStartY = 0
  beHitNum = 0

  override initStatemMembers(user: Game_Event): void {
    user._physicsFlag = PhysicsFlag.ghost
    user.requestStateChange()
    user.battleObject()!.addBuff('anti_stagger', endless)
    this.dragStartX = $gamePlayer.px
    this.dragStartY = $gamePlayer.py
    this.beHitNum = user.beHitNum()
  }

  override overrideBeAttackDamage(): number {
    return 0
  }

  override doPState(user: Game_Event): void {
    if (!this.isStarted) return
    this.updateBeHitEffect(user)
    if (this.isLeave) {
      user.updateMoveSimple(false)
      if (hasRunInto(user)) user.requestRemove()
    } else if (user.px > $gameMap.centerX()) user.updateMoveSimple(true)
    this.drag(user)
  }

  updateBeHitEffect(user: Game_Event): void {
    if (user.beHitNum() === this.beHitNum) return
    this.beHitNum = user.beHitNum()
    const { _latestBeHitPositionX: x, _latestBeHitPositionY: y } = user.fightState
    user.requestAnimation(drags.spark, { staticPosition: true, x, y })
  }

  private drag(user: Game_Event): void {
    $gamePlayer.requestRealStagger(2)
    if (this.dragPlayerTime < drags.steps) {
      this.dragPlayerTime++
      $gamePlayer.requestAnimation(drags.effect, { physicsPosition: true, unique: true })
      $gamePlayer.battleObject().clearDebuff()
      if (this.dragPlayerTime >= drags.steps) $gameTemp.requestRemoveAnimation([$gamePlayer], drags.effect)
    }
    const place = linkedEvent(user, user.battleObject()!.factorA, 'place for the heroine')
    if (!place) return
    const rate = easings.easeOutQuad(this.dragPlayerTime / drags.steps)
    const between = (from: number, to: number) => round((to - from) * rate + from)
    $gamePlayer.placeAt(between(this.dragStartX, place.px), between(this.dragStartY, place.py))
  }
}

/** Suvika, as she is struck in the story. */
export class StruckSuvika extends ShownBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
  }

  start(user: Game_Event): void {
    user.requestAnimation(309, { staticPosition: true, x: user.physicsCenterX(), y: user.physicsCenterY() })
    user.requestBodyAttack('suvika_damage')
  }
}

const paces = { left: 240, right: 200 } as const

/** Up and down round the heroine, while nobody speaks. */
export class PacingSuvika extends ShownBehavior {
  isLeft = false
  isMoving = true

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    if (!this.isMoving || $gameMessage.isBusy()) return
    const aside = user.px - $gamePlayer.px
    if (this.isLeft ? aside > -paces.left : aside < paces.right) user.updateMoveSimple(this.isLeft)
    else this.isLeft = !this.isLeft
  }
}

/** She comes once so much of the first orb is charged, and a common event has her say something. */
const arrival = { orb: 0.2, appears: 5, remark: 146 } as const
/** The first appears over her, all others are thrown. */
const bombs = { level: 8, above: 100, speed: -9 } as const
/** To both sides of the middle, with a rest at each end. */
const walk = { reach: 160, rests: 240 } as const
const struck = { effect: 306, sitsAfter: 8, picture: ';vozi_in_meditation' } as const
/** From where she leaps at the Principal, and how far in front she is drawn. */
const panJump = { skill: 'vozi_pan_jump_attack_partner', near: 80, far: 140, layer: 3 } as const
const usualPrincipal = 13

/**
 * Zozuz, who comes in the midst of the fight and throws bombs at the witch. `factorA`: the witch; `factorB`: whose end
 * lets her in, and the Principal.
 */
export class ZozuzAtLast extends ShownBehavior {
  isStarted = false
  /** Steps until she walks on. */
  moveWait = 0
  /** The first of the witch's orbs has been about to burst. */
  capturehasDovo2MagicBullet = false
  hasFirstAttack = false
  isPerformSakuraAttack = false
  performTime = 0
  isPerformStopMove = false
  isPerformAttackSakura = false

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    user.setOpacity(0)
    user._physicsFlag = PhysicsFlag.ghost
    user.lockSkillInvincible()
  }

  /** The Principal strikes her. */
  performSakuraAttack(user: Game_Event): void {
    this.performTime = 0
    user.requestAnimation(struck.effect, { physicsPosition: true })
    this.isPerformSakuraAttack = true
  }

  performStopMove(_user: Game_Event): void {
    this.isPerformStopMove = true
  }

  performAttackSakura(user: Game_Event): void {
    this.isPerformAttackSakura = true
    this.performTime = 0
    user.setTemporaryScreenZ(panJump.layer)
  }

  override doPState(user: Game_Event): void {
    if (this.isPerformAttackSakura) this.updatePerformAttackSakura(user)
    else if (this.isPerformSakuraAttack) this.sitDown(user)
    else {
      const before = this.capturehasDovo2MagicBullet
      this.capturehasDovo2MagicBullet = this.hasDovo2MagicBullet()
      this.updateStarted(user, this.capturehasDovo2MagicBullet && !before && this.mayCome(user))
      this.updateMove(user)
    }
  }

  private sitDown(user: Game_Event): void {
    if (this.performTime >= struck.sitsAfter) return
    this.performTime += user.deltaTime()
    if (this.performTime >= struck.sitsAfter) user.setCommonImage(struck.picture)
  }

  hasDovo2MagicBullet(): boolean {
    const [orb] = $gameMap.madeOf(Game_Dovo2MagicBullet)
    return orb !== undefined && orb.specProgress() > arrival.orb
  }

  private mayCome(user: Game_Event): boolean {
    if ($gameSwitches.value(rabbitIsFree)) return true
    return linkedEvent(user, user.battleObject()!.factorB[0]!, 'way in')?.isDeath() ?? false
  }

  updateStarted(user: Game_Event, hasMagicBullet: boolean): void {
    const witch = linkedEvent(user, user.battleObject()!.factorA, 'witch')?.battleObject()
    if (!witch) return
    if (!this.isStarted) {
      if (!hasMagicBullet || witch._hp >= witch.mhp / 2) return
      this.isStarted = true
      this.updateAttack(user)
    } else if (user.opacity() < 255) {
      user.setOpacity(Math.min(255, user.opacity() + arrival.appears))
      if (user.opacity() < 255) return
      witch.immueDeath = false
      $gameTemp.queueCommonEvent(arrival.remark)
    } else if (hasMagicBullet) this.updateAttack(user)
  }

  updateAttack(user: Game_Event): void {
    const bomb = new Game_VoziBombPartner()
    bomb._bombLevel = bombs.level
    // no sign tells the heroine to strike this one back
    bomb._hasGuide = true
    bomb.initBomb(user)
    bomb.lockSkillInvincible()
    bomb._vx = 0
    bomb._vy = this.hasFirstAttack ? bombs.speed : 0
    if (!this.hasFirstAttack) {
      bomb.placeAt(bomb.px, bomb.py - bombs.above)
      for (const bullet of $gameMap.madeOf(Game_Dovo2BlackBullet)) bullet.storyRemove()
    }
    this.hasFirstAttack = true
    $gameMap.createCharacter(bomb)
    playNormalSe('vozi_bomb')
  }

  updateMove(user: Game_Event): void {
    if (!this.isStarted || this.isPerformStopMove) return
    if (this.moveWait > 0) {
      this.moveWait--
      return
    }
    user.updateMoveSimple(this.isTriggerLeft)
    const aside = user.px - $gameMap.centerX()
    if (this.isTriggerLeft ? aside >= -walk.reach : aside <= walk.reach) return
    this.isTriggerLeft = !this.isTriggerLeft
    this.moveWait = walk.rests
  }

  /** She walks up to the Principal, and strikes her with her pan. */
  updatePerformAttackSakura(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    if (this.performTime === 1) {
      this.isPerformAttackSakura = false
      return
    }
    const id = user.battleObject()!.factorB[1] || usualPrincipal
    const principal = linkedEvent(user, id, 'principal')
    if (!principal) return
    const distance = Math.abs(user.px - principal.px)
    const isLeftOfHer = user.px < principal.px
    if (distance <= panJump.near) user.updateMoveSimple(isLeftOfHer)
    else if (distance >= panJump.far) user.updateMoveSimple(!isLeftOfHer)
    else {
      user.setDirection(isLeftOfHer ? Direction.right : Direction.left)
      user.clearCd()
      user.requestBodyAttack(panJump.skill)
      this.performTime = 1
    }
  }
}

const beside = 110

/** The Author, who appears beside the event `factorA`. */
export class SorryAuthor extends ShownBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    user.makeBlinkEffect(Blink.appearing, 0)
    const principal = linkedEvent(user, user.battleObject()!.factorA, 'principal')
    if (principal) user.placeAt(principal.px - beside, principal.py)
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChangeWithJumpMiddle(old, state)
  }
}
