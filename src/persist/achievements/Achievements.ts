import { $gameSystem } from '../../engine/model/game.ts'
import { isVantorRelease, platform } from '../../engine/model/platform.ts'
import type { AchievementPort } from '../../engine/model/ports.ts'

/** Keeps achievements where nobody else does: the player's settings. */
interface LocalRecord {
  hasAchievement(id: string): boolean
  /** Answers whether it is new. */
  activeAchievement(id: string): boolean
}

/** Achievements belong to the store's client, to the publisher, or else to the player's settings. */
export class Achievements implements AchievementPort {
  private readonly local: LocalRecord

  constructor(local: LocalRecord) {
    this.local = local
  }

  has(id: string, callback: (has: boolean) => void): void {
    if (platform.steam) platform.steam.hasAchievement(id, callback)
    else callback(isVantorRelease() ? this.hasPublisher(id) : this.local.hasAchievement(id))
  }

  /** The client announces a new one by itself; the others leave that to the game. */
  activate(id: string): void {
    const { steam } = platform
    if (steam)
      steam.hasAchievement(id, has => {
        if (!has) steam.activateAchievement(id)
      })
    else if (isVantorRelease() ? this.activatePublisher(id) : this.local.activeAchievement(id))
      $gameSystem.addShowingAchievement(id)
  }

  private hasPublisher(id: string): boolean {
    return platform.bridge?.hasAchievement?.(id) === true
  }

  private activatePublisher(id: string): boolean {
    if (this.hasPublisher(id)) return false
    platform.bridge?.activeAchievement?.(id)
    return true
  }
}
