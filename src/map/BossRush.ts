import { $gameSystem } from '../engine/model/game.ts'
import { frameCountToTimeStr } from '../engine/model/playTime.ts'
import { ports } from '../engine/model/ports.ts'

/** One boss after the other: how long it takes, and how many stars it is worth. */
export class BossRush {
  declare _bossRushStarted: boolean
  /** Steps in which the world moved. */
  declare _bossRushTime: number
  declare _bossRushScore: number
  /** Bosses beaten so far. */
  declare _bossRushNum: number

  resetBossRush(started: boolean): void {
    this._bossRushStarted = started
    this._bossRushTime = 0
    this._bossRushScore = 0
    this._bossRushNum = 0
  }

  startBossRush(): void {
    this.resetBossRush(true)
  }

  endBossRush(): void {
    ports.scenes.push('Scene_BossRushResult')
  }

  ternimateBossRush(): void {
    this._bossRushStarted = false
    $gameSystem.resetDifficultySettings()
  }

  isBossRushStarted(): boolean {
    return this._bossRushStarted
  }

  bossRushTime(): number {
    return this._bossRushTime
  }

  bossRushScore(): number {
    return this._bossRushScore
  }

  addBossRushScore(stars: number): void {
    this._bossRushScore += stars
    this._bossRushNum++
  }

  /** Not a number before the first boss is beaten. */
  bossRushAvergeScore(): number {
    return this._bossRushScore / this._bossRushNum
  }

  bossRushTimeStr(): string {
    return `TIME ${frameCountToTimeStr(this._bossRushTime)}`
  }

  updateBossRushTime(): void {
    if (this._bossRushStarted) this._bossRushTime++
  }
}
