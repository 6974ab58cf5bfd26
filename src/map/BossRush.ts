import { $gameSwitches, $gameSystem } from '../engine/model/game.ts'
import { frameCountToTimeStr } from '../engine/model/playTime.ts'
import { ports } from '../engine/model/ports.ts'
import type { Game_Map } from '../model/Game_Map.ts'

export const miniGameMaps: readonly number[] = [299, 300, 325, 326]
const chase = { begun: 245, over: 254 } as const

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

  isMiniGameMap(this: Game_Map): boolean {
    return miniGameMaps.includes(this.mapId())
  }

  /** Whether a boss, a chase or a mini game keeps the heroine from going back to town. */
  checkIfAnyEnemyExist(this: Game_Map): boolean {
    if (this.isMiniGameMap()) return true
    if ($gameSwitches.value(chase.begun) && !$gameSwitches.value(chase.over)) return true
    return this._physicsObject.some(body => body.battleObject()?.isBoss && !body.isDeath())
  }
}
