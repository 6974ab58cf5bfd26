import { $gamePlayer, $gameSelfSwitches, $gameSwitches } from '../engine/model/game.ts'
import { SystemState } from '../engine/model/state/SystemState.ts'

/** Pages of events ask for these. */
const hardSwitch = 22
const easySwitch = 43

const isOn = (id: number) => () => $gameSwitches.value(id)

/** The latest first. There is no step 7: see `bossRoomStep`. */
const storySteps = [
  { step: 8, isReached: isOn(212) },
  { step: 6, isReached: () => $gameSelfSwitches.value([304, 3, 'A']) },
  { step: 5, isReached: isOn(169) },
  { step: 4, isReached: isOn(124) },
  { step: 3, isReached: isOn(102) },
  { step: 2, isReached: isOn(87) },
  { step: 1, isReached: isOn(40) },
]

/** How hard the game is, and how far the story has come. */
export class ProgressState extends SystemState {
  /** -1 easy, 0 normal, 0.5 harder, 1 hard. */
  declare _difficulty: number
  /** The player's choice; another one may hold for a while. */
  declare _difficultySettings: number

  override initialize(): void {
    super.initialize()
    this._difficulty = 0
    this._difficultySettings = 0
  }

  difficulty(): number {
    return this._difficulty
  }

  difficultySettings(): number {
    return this._difficultySettings
  }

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

  /** How far the story has come. */
  numericalStep(): number {
    return storySteps.find(({ isReached }) => isReached())?.step ?? 0
  }

  /** How far everybody has come where old enemies are fought again. */
  bossRoomStep(): number {
    return 7
  }
}
