import { $gamePlayer, $gameSwitches } from '../engine/model/game.ts'
import { CombatSystemState } from './CombatSystemState.ts'

/** Pages of events ask for these. */
const hardSwitch = 22
const easySwitch = 43

/** The difficulty that the player has chosen, and the one that holds for a while. */
export class DifficultySystemState extends CombatSystemState {
  declare _difficultySettings: number

  override initialize(): void {
    super.initialize()
    this._difficultySettings = 0
  }

  difficultySettings(): number {
    return this._difficultySettings
  }

  /** The player's choice. */
  setDifficultySettings(difficulty: number): void {
    this._difficultySettings = difficulty
    this.setDifficulty(difficulty)
  }

  resetDifficultySettings(): void {
    this.setDifficulty(this._difficultySettings)
  }

  setDifficulty(difficulty: number): void {
    const mhp = $gamePlayer.battleObject().mhp
    this._difficulty = difficulty
    this.adjustDifficultyHp(mhp)
    $gameSwitches.set(hardSwitch, difficulty === 1)
    $gameSwitches.set(easySwitch, difficulty === -1)
  }

  /** She keeps her share of the greatest HP, and never dies of a setting. */
  adjustDifficultyHp(oldMhp: number): void {
    const object = $gamePlayer.battleObject()
    if (object.hp > 0) object.hp = Math.max(1, Math.trunc((object.hp * object.mhp) / oldMhp))
  }
}
