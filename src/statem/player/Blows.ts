/*
 * Turns a hit of the heroine's into its side effects: recoil from terrain, the choice of HP bar,
 * shake and pause on a kill, ZP and sparks. The small methods that return a plain value are hooks
 * which the larger ones ask, so a subclass can change one number or condition without repeating
 * the rest. Blows struck on her behalf go through the same onAttackHit as her own, told apart by
 * bulletOwner on the hit record.
 */
import type { AttackFrameOnHitData } from '../../combatdata/skills/AttackFrameHitData.ts'
import type { Game_BodyOnHit } from '../../combatdata/skills/Game_BodyOnHit.ts'
import type { Game_RangeRandPoint } from '../../core/UtilsRandom.ts'
import { $gameMap, $gameScreen } from '../../engine/model/game.ts'
import type { EffectOptions } from '../../engine/model/state/EffectQueue.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Player } from '../../model/Game_Player.ts'

const killShake = { power: 2, speed: 20, steps: 12 } as const
const killZp = 8
const terrainHitEffect = 217

/** What a blow of the heroine's does besides its harm: sparks, a shake, the bars, her strength. */
export class Blows {
  strikesTerrain(): boolean {
    return $gameMap.hasNoGravity()
  }

  onTerrainAttackHit(
    this: Game_Player,
    onHit: Game_BodyOnHit,
    piece: Game_CharacterBase,
    effectPos: Game_RangeRandPoint,
  ): void {
    const info = onHit.metaData
    // A blow struck on her behalf gives her no recoil, no air and no spark from terrain.
    if (onHit.bulletOwner) return
    // The immunity buff and noHitF hold back both the recoil and the fresh air, but not the spark
    // below.
    if (this.battleObject().getBuffVal('skill_force_immue') === 0 && !info.noHitF) {
      const fy = this.bodyAttackForceY(info.fy, this)
      if (fy !== 0) {
        this.endFrameJump()
        // She is thrown against the direction of the blow, and less by a heavy piece: a force of
        // 12 on a mass of 2 sets her speed to -6.
        this._vy = -fy / piece.m
      }
      if (info.refresh_air) this.refreshAir()
    }
    this.requestAnimation(terrainHitEffect, { staticPosition: true, x: effectPos.x, y: effectPos.y })
  }

  /** Whose HP the bars show. */
  markTarget(this: Game_Player, target: Game_CharacterBase, damage: number): void {
    // The HP read here is what the blow has left, so the damage is added back for the bar's start:
    // 70 left after 30 gives 100. A boss goes to its own bar and never becomes the hot event.
    const { hp, isBoss } = target.battleObject()!
    if (isBoss) $gameMap.setBossEvent(target.eventId())
    else if (this.shouldSetHotEvent()) $gameMap.setHotEvent(target.eventId(), { initHp: hp + damage })
  }

  shouldSetHotEvent(): boolean {
    return true
  }

  attackToDeathShakeTime(): number {
    return killShake.steps
  }

  onKill(this: Game_Player, target: Game_CharacterBase, isBullet: boolean): void {
    const { noDeathShake, deathNoZp, deathAddZp } = target.battleObject()!
    // noDeathShake drops the pause as well as the shake. A kill by bullet shakes the screen but
    // does not halt her attack.
    if (!noDeathShake) {
      const steps = this.attackToDeathShakeTime()
      if (!isBullet) this.requestAttackPause(steps)
      $gameScreen.startShake(killShake.power, killShake.speed, steps)
    }
    // A target with a deathAddZp of 5 gives 8 + 5 = 13. With deathNoZp even the extra is lost.
    if (!deathNoZp) this.battleObject().addZp(this.zpOfKill() + deathAddZp)
  }

  zpOfKill(): number {
    return killZp
  }

  /** Sparks: the blow's own, else those of what is struck, else hers. */
  showHit(
    this: Game_Player,
    { animationId }: AttackFrameOnHitData,
    target: Game_CharacterBase,
    effectPos: Game_RangeRandPoint,
  ): void {
    const { staticBeHitAnimation, beAttackSlashAnimations } = target.battleObject()!
    const { x, y } = effectPos
    // The same point is told in two ways: as a fixed place, or as an offset from the target's
    // centre. An x of 110 with the centre at 100 becomes 10.
    const options: EffectOptions = staticBeHitAnimation
      ? { staticPosition: true, x, y }
      : { physicsPosition: true, x: x - target.physicsCenterX(), y: y - target.physicsCenterY() }
    const usual =
      beAttackSlashAnimations.length > 0 ? beAttackSlashAnimations : this.actor().attackSlashAnimations()
    // An animationId of 0 counts as none. The blow's own spark is a single one, while the usual
    // list is played in full.
    for (const id of animationId ? [animationId] : usual) target.requestAnimation(id, options)
  }

  /** A blow of something that strikes for her. */
  simulateBulletHit(
    this: Game_Player,
    owner: Game_CharacterBase,
    onHit: Game_BodyOnHit,
    target: Game_CharacterBase,
    effectPos: Game_RangeRandPoint,
  ): void {
    // The owner is set just for this call, because onTerrainAttackHit reads it from the record; it
    // is taken off afterwards so that the record no longer counts as a bullet's.
    onHit.bulletOwner = owner
    this.onAttackHit(onHit, target, effectPos)
    onHit.bulletOwner = null
  }
}
