import type { Point } from '../../core/UtilsGeometry.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { $gameMap, $gameSystem } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../../model/Game_CharacterDynamicCreate.ts'
import { takeBossGuide } from '../../persist/guideCounts.ts'

/** The boss whose weapons these are, by the template of her. */
const bossTemplate = 35
const partnerDamage = 0.04

export const scaled = (points: readonly Point[], scale: number): Point[] =>
  points.map(({ x, y }) => ({ x: round(x * scale), y: round(y * scale) }))

/** Something that Vozi sends out: it knows who did, and teaches once how to deal with it. */
export abstract class VoziWeapon extends Game_CharacterDynamicCreate {
  declare _ownerId: number
  declare _hasGuide: boolean

  override initMembers(): void {
    super.initMembers()
    this._ownerId = 0
    this._hasGuide = false
  }

  /** It looks the same, however it moves. */
  override doPStateChange(_old: number, _state: number): void {}

  owner(): Game_CharacterBase | null {
    return $gameMap.event(this._ownerId) ?? null
  }

  isOwnerDead(): boolean {
    return this.owner()?.isDeath() ?? false
  }

  /** What the companion throws grows with the story in every room. */
  partnerAttackUp(): number {
    return partnerDamage * $gameSystem.numericalStep()
  }

  /** Once, and only for those who haven't beaten the boss yet. */
  showGuide(guide: number, limit: number, text: string, direction: string, boss = bossTemplate): void {
    if (this._hasGuide) return
    this._hasGuide = true
    if (takeBossGuide(guide, limit, boss)) this.setFloatingGuide(text, direction)
  }
}
