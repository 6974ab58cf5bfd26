import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { frameCountToTimeStr } from '../../engine/model/playTime.ts'
import { triggerBossRushStarAchieve } from '../achievements/bossRushStars.ts'
import { BoundSettings } from './BoundSettings.ts'
import { allBgm, allCg } from './collections.ts'
import { bestRushes } from './storedFields.ts'

/** What counts across all saves: stories read, scores, pictures and music found, achievements kept here. */
export class LastingRecords extends BoundSettings {
  // ---- stories

  isStoryRead(storyId: number): boolean {
    return this._storyRead[storyId] === true
  }

  recordStoryRead(storyId: number): void {
    if (this.isStoryRead(storyId)) return
    this._storyRead[storyId] = true
    this.requestNextMapSave()
  }

  // ---- bosses; the companion has records of her own

  bossScore(battleObjectId: number): number {
    return this.bossScores()[battleObjectId] ?? 0
  }

  recordBossScore(battleObjectId: number, score: number): void {
    const known = this.bossScores()[battleObjectId]
    if (known && known >= score) return
    this.bossScores()[battleObjectId] = score
    if (known !== score) void this.save()
  }

  private bossScores(): Record<number, number> {
    return $gamePlayer.isVoziMode() ? this._bossScoreVozi : this._bossScore
  }

  /** Index of the hint to show now; the next time it is the one after. */
  addHintUsage(battleObjectId: number, hints: number): number {
    const index = this._hint[battleObjectId] ?? 0
    this._hint[battleObjectId] = index + 1 >= hints ? 0 : index + 1
    return index
  }

  // ---- rushes from boss to boss

  /** More stars count more than a better time. */
  recordBossRush(): void {
    const stars = $gameMap.bossRushScore()
    const time = $gameMap.bossRushTime()
    const best = bestRush()
    const isFaster = stars === this[best.stars] && (this[best.time] === 0 || time < this[best.time])
    if (stars > this[best.stars] || isFaster) {
      this[best.stars] = stars
      this[best.time] = time
      void this.save()
    }
    triggerBossRushStarAchieve(stars)
  }

  bestStar(): string {
    return String(this[bestRush().stars])
  }

  bestTime(): string {
    return frameCountToTimeStr(this[bestRush().time])
  }

  // ---- gallery and music room

  readonly _allCg = allCg
  readonly _allBgm = allBgm

  unlockCG(picture: string): void {
    this.mark(this.cgUnlock, picture)
  }

  isCGUnlock(picture: string): boolean {
    return this.cgUnlock[picture] === true
  }

  unlockBgm(music: string): void {
    this.mark(this.bgmUnlock, music)
  }

  isBgmUnlock(music: string): boolean {
    return this.bgmUnlock[music] === true
  }

  // ---- achievements, where no store keeps them

  /** Answers whether it is new. */
  activeAchievement(id: string): boolean {
    return this.mark(this._achievementNative, id)
  }

  hasAchievement(id: string): boolean {
    return this._achievementNative[id] === true
  }

  private mark(marks: Record<string, true>, name: string): boolean {
    if (marks[name]) return false
    marks[name] = true
    void this.save()
    return true
  }
}

function bestRush(): (typeof bestRushes)['heroine' | 'companion'] {
  return $gamePlayer.isVoziMode() ? bestRushes.companion : bestRushes.heroine
}
