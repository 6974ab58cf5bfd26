import { PhysicalPlayer } from '../physics/PhysicalPlayer.ts'
import type { Game_BattleObject } from './Game_BattleObject.ts'
import { upgradeLines } from './growth/upgradeLines.ts'

/** The heroine and her companion fight with what their actors have, and grow. */
export class CombatPlayer extends PhysicalPlayer {
  /** Levels by the number of their line; a line that never grew has none. */
  declare _skillStep: Record<number, number>

  override initMembers(): void {
    super.initMembers()
    this._skillStep = {}
  }

  override battleObject(): Game_BattleObject {
    return this.actor().battleObject()
  }

  override isVoziMode(): boolean {
    return this.actor().isVoziMode()
  }

  addCoin(coin: number): void {
    this.actor().addCoin(coin)
  }

  skillStep(): Record<number, number> {
    return this._skillStep
  }

  isEmptySkillStep(): boolean {
    return this.battleObject().numericalStep() === 0 && Object.keys(this._skillStep).length === 0
  }

  /** Takes all growth back and gives her the strengtheners that it cost. */
  revertSkillStep(): void {
    const body = this.battleObject()
    let strengtheners = 0
    for (const [id, level] of Object.entries(this._skillStep))
      strengtheners += (upgradeLines[Number(id)]?.cost ?? 0) * level
    this.actor().addSkillStrength(strengtheners)
    this.actor().addHpStrength(body.numericalStep())
    this._skillStep = {}
    body.step = 0
    body._hp = Math.min(body._hp, body.mhp)
  }
}
