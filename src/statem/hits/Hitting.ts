import type { Game_BodyHit } from '../../combatdata/skills/Game_BodyHit.ts'
import type { Game_BodyOnHit } from '../../combatdata/skills/Game_BodyOnHit.ts'
import { type Point, verticesBound } from '../../core/UtilsGeometry.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { type Game_RangeRandPoint, randomRectHalfIntersectPoint } from '../../core/UtilsRandom.ts'
import { classOf } from '../../engine/model/classes.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { bodyShape, placeShape } from './attackShape.ts'

const friendOfAll = -2
const enemyOfAll = -1

/** Finds out whom a blow meets. */
export class Hitting {
  /** The hit boxes of the running skill, each in its time. */
  updateBodyAttackHit(this: Game_CharacterBase): void {
    const time = this.deltaTime()
    for (const hit of this.fightState._bodyHit) {
      if (hit.delay > 0) {
        hit.delay -= time
        if (hit.delay > 0) continue
        if (hit.metaData.se) this.playPlayerRoundSe(hit.metaData.randSelectSe())
        this.setAttackHitInterval(hit)
      } else if (hit.time > 0) {
        hit.time -= time
        this.bodyAttackHit(hit)
      } else if (hit.time === -1) this.bodyAttackHit(hit)
    }
  }

  /** Strikes now with this box, or, when it has no shape, with the whole body. */
  bodyAttackHit(this: Game_CharacterBase, hit: Game_BodyHit): void {
    const { vertices } = hit.metaData
    const polygon = vertices.length > 0 ? placeShape(this, vertices) : bodyShape(this)
    if (vertices.length > 0) this.recordSpar(hit, polygon)
    $gameMap.isAttackHit(
      hit.onHit,
      polygon,
      (onHit, target, effectPos) => this.onAttackHit(onHit, target, effectPos),
      this,
    )
    this.isTerrainAttackHit(hit.onHit, polygon)
  }

  /** Only the heroine strikes walls. */
  isTerrainAttackHit(_onHit: Game_BodyOnHit, _polygon: readonly Point[]): void {}
  setAttackHitInterval(_hit: Game_BodyHit): void {}

  checkSameTeam(this: Game_CharacterBase, other: Game_CharacterBase): boolean {
    const [own, others] = [this.battleTeam(), other.battleTeam()]
    if (own === friendOfAll || others === friendOfAll) return true
    return own === others && own !== enemyOfAll
  }

  /** Points in the middle of where a blow meets the body. */
  randAttackPos(this: Game_CharacterBase, polygon: readonly Point[]): Game_RangeRandPoint {
    const { l, t, r, b } = this.hitOffsets()
    const { minX, minY, maxX, maxY } = verticesBound(polygon)
    const { px, py } = this
    return randomRectHalfIntersectPoint(px - l, py - t, px + r, py + b, minX, minY, maxX, maxY)
  }

  /** Turns the body's polygon by its rotation; who turns it often gives it the straight one first. */
  applyVerticesRotation(this: Game_CharacterBase, mirror = false): void {
    if (!this.vertices) return
    const [sin, cos] = [Math.sin(this.rotation()), Math.cos(this.rotation())]
    this.vertices = this.vertices.map(({ x, y }) => ({
      x: round(x * cos - y * sin) * (mirror ? -1 : 1),
      y: round(y * cos + x * sin),
    }))
    this.cacheVerticesRect()
  }

  /** Whether somebody of the class has hit it since its last step. */
  isLatestHitObject(
    this: Game_CharacterBase,
    type: string | NonNullable<ReturnType<typeof classOf>>,
  ): boolean {
    const names = this.fightState._latestHitObjectsConstructor
    return names.some(name => name === type || classOf(name) === type)
  }
}
