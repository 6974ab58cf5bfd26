import { SystemState } from '../engine/model/state/SystemState.ts'

/** How hard the game is, and what the whole game knows of its fights. */
export class CombatSystemState extends SystemState {
  /** -1 easy, 0 normal, 0.5 harder, 1 hard. */
  declare _difficulty: number

  override initialize(): void {
    super.initialize()
    this._difficulty = 0
  }

  difficulty(): number {
    return this._difficulty
  }

  /** How far everybody has come where old enemies are fought again. */
  bossRoomStep(): number {
    return 7
  }
}
