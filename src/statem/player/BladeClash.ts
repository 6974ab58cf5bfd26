/*
 * Looks among the physics objects for one whose spar polygon meets the heroine's at nearly the
 * same moment, and turns the meeting into a rebound, a short physics pause, sparks and gains.
 * checkSpar is the way in: it narrows the candidates down and hands the first match to
 * makeSparEffect, which pushes both sides and ends in gainFromSpar. While _currentSparSkillActive
 * is set no clash is looked for, and updateSparSkillActive clears it again after enough steps
 * without a body attack.
 */
import { Ornament } from '../../combatdata/items/ornaments.ts'
import { verticesBound } from '../../core/UtilsGeometry.ts'
import { randomElement, randomRectHalfIntersectPoint } from '../../core/UtilsRandom.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import { isConvexPolygonIntersect } from '../../physics/geometry/physicsASM.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'

/** Steps by which two blades may begin apart. */
const threshold = 8
/** Steps without a skill after which the heroine can clash again. */
const rearmSteps = 30
const pause = 20
const effect = 121
const sounds = ['spar1', 'spar2'] as const

/** What she gains by it; more with the charm. */
const gains = { usual: { safeFor: 30, zp: 20 }, withCharm: { safeFor: 45, zp: 35 } } as const

/** The heroine's blade meets another's: neither strikes, sparks fly, and she gains ZP and a moment of safety. */
export class BladeClash {
  sparThreshold(): number {
    return threshold
  }

  checkSpar(this: Game_Player): boolean {
    if (this._currentSparSkillActive || !this.hasSpar()) return false
    // The tests run in this order because checkSparCollision takes both _sparVertices as present,
    // which hasSpar must have confirmed first. The search stops at the first match, so one call
    // makes at most one clash.
    const other = $gameMap._physicsObject.find(
      body =>
        body.hasSpar() &&
        !$gameMap.checkSameTeam(this, body) &&
        this.checkSparThreshold(body) &&
        this.checkSparCollision(body),
    )
    if (other) this.makeSparEffect(other)
    return other !== undefined
  }

  checkSparThreshold(this: Game_Player, other: Game_CharacterBase): boolean {
    // Either blade may be the older one: ages 3 and 11 still clash, 3 and 12 do not.
    return Math.abs(other.sparAge() - this.sparAge()) <= threshold
  }

  checkSparCollision(this: Game_Player, other: Game_CharacterBase): boolean {
    // Both polygons share one heap. Hers is written from 0, and the offset returned is where the
    // other's begins, so the second does not overwrite the first.
    const end = this.baseVerticesToHeap(this._sparVertices!, 0)
    return isConvexPolygonIntersect(0, end, end, this.baseVerticesToHeap(other._sparVertices!, end))
  }

  makeSparEffect(this: Game_Player, other: Game_CharacterBase): void {
    this._hasSpar = true
    // The spark is placed by the bounding boxes, not by the exact polygons.
    const [own, others] = [verticesBound(this._sparVertices!), verticesBound(other._sparVertices!)]
    const { x, y } = randomRectHalfIntersectPoint(
      own.minX,
      own.minY,
      own.maxX,
      own.maxY,
      others.minX,
      others.minY,
      others.maxX,
      others.maxY,
    )
    this.requestAnimation(effect, { staticPosition: true, x, y })
    $gameMap.pausePhysics(pause)
    // A zero leaves her speed on that axis alone; anything else replaces it instead of adding to
    // it. Only the sideways part follows her facing: 5 becomes -5 when mirrored.
    if (this._sparSfx !== 0) this._vx = this._mirrorLR ? -this._sparSfx : this._sparSfx
    if (this._sparSfy !== 0) this._vy = this._sparSfy
    other.requestAttackForce(
      this.bodyAttackForceX(this._sparFx, other, this),
      this.bodyAttackForceY(this._sparFy, other),
      this,
    )
    // Somebody without a battle object counts as not immune. The buff is asked here only for the
    // loss of control; the force above is requested either way.
    const isImmovable = (other.battleObject()?.getBuffVal('skill_force_immue') ?? 0) !== 0
    if (this._sparNoControlTime !== 0 && !isImmovable) other.setNoControlTime(this._sparNoControlTime)
    this.gainFromSpar()
    playNormalSe(randomElement(sounds)!)
  }

  gainFromSpar(this: Game_Player): void {
    const battleObject = this.battleObject()
    const hasCharm = this.wears(Ornament.betterClash)
    const { safeFor, zp } = hasCharm ? gains.withCharm : gains.usual
    battleObject.addBuff('unvisible_invincible', safeFor)
    battleObject.addZp(zp)
    // Only the charm goes on from here, to fresh air and full SP.
    if (!hasCharm) return
    this.refreshAir()
    battleObject.sp = battleObject.msp
  }

  /**
   * A body attack halts the count without setting it back. From 0, thirty free calls bring the
   * timer to 30 and the next one clears the flag, leaving the timer as it is.
   */
  updateSparSkillActive(this: Game_Player): void {
    if (!this._currentSparSkillActive || this.isBodyAttacking()) return
    if (this._currentSparSkillActiveTimer >= rearmSteps) this._currentSparSkillActive = false
    else this._currentSparSkillActiveTimer++
  }
}
