import { FollowingPlayer } from '../physics/paths/FollowingPlayer.ts'
import type { Game_BattleObject } from './Game_BattleObject.ts'

/** The heroine and her companion fight with what their actors have, and grow. */
export class CombatPlayer extends FollowingPlayer {
  /** Levels by the number of their line; a line that never grew has none. */
  declare _skillStep: Record<number, number>

  override initMembers(): void {
    super.initMembers()
    this._skillStep = {}
  }

  override battleObject(): Game_BattleObject {
    return this.actor().battleObject()
  }

  skillStep(): Record<number, number> {
    return this._skillStep
  }

  isEmptySkillStep(): boolean {
    return this.battleObject().numericalStep() === 0 && Object.keys(this._skillStep).length === 0
  }
}
