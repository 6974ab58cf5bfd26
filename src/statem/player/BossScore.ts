/*
 * Keeps two marks against the heroine during a boss fight, a hit taken and consumables used, and
 * turns them into stars at its end. startRecordBossScore must come first, since the triggers do
 * nothing while no recording runs. The marks lower the result only at the hardest difficulty;
 * elsewhere the most stars for that difficulty are given.
 */
import { atDifficulty, isHardest } from '../../combatdata/byDifficulty.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Game_Player } from '../../model/Game_Player.ts'

/** By difficulty. */
const mostStars = new Map([
  [-1, 1],
  [0, 2],
  [0.5, 3],
  [1, 5],
])
const safeSteps = 150

/** How well the heroine fights a boss, in stars. */
export class BossScore {
  declare _bossScoreRecording: boolean
  declare _bossScoreOnHit: boolean
  declare _bossScoreUseConsumables: boolean

  clearBossScore(): void {
    this._bossScoreOnHit = false
    this._bossScoreUseConsumables = false
  }

  startRecordBossScore(): void {
    this._bossScoreRecording = true
    this.clearBossScore()
  }

  isBossScoreRecording(): boolean {
    return this._bossScoreRecording
  }

  triggerBossScoreOnHit(): void {
    if (this._bossScoreRecording) this._bossScoreOnHit = true
  }

  triggerBossScoreUseConsumables(): void {
    if (this._bossScoreRecording) this._bossScoreUseConsumables = true
  }

  /** What she took before the fight and still works counts too. */
  updateBossScoreRecording(this: Game_Player): void {
    // Once consumables are marked the answer can't change, so the buffs needn't be searched again.
    if (!this._bossScoreRecording || this._bossScoreUseConsumables) return
    const buffs = this.battleObject().allBuff()
    if (buffs.some(({ src }) => src === 'consumables')) this.triggerBossScoreUseConsumables()
  }

  /** Names the boss by its template. */
  endRecordBossScore(this: Game_Player, battleObjectId: number): void {
    // Recording ends before the question of death, so a lost fight stops it too, but leaves no
    // score and no pop-up.
    this._bossScoreRecording = false
    if (this.isDeath()) return
    const stars = this.generateBossScore()
    ports.settings.recordBossScore(battleObjectId, stars)
    $gameMap.requestBossScorePopUp()
    if ($gameMap.isBossRushStarted()) $gameMap.addBossRushScore(stars)
    this.battleObject().addBuff('unvisible_invincible', safeSteps)
  }

  generateBossScore(): number {
    const most = atDifficulty(mostStars)
    if (!isHardest()) return most
    // The deductions don't add up. With a most of 5, consumables give 3, a hit alone gives 4, and
    // both together still give 3.
    if (this._bossScoreUseConsumables) return most - 2
    return this._bossScoreOnHit ? most - 1 : most
  }
}
