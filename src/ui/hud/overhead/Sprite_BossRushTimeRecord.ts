import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { ConfigManager } from '../../../persist/settings/ConfigManager.ts'
import { Sprite_BossRushStarRecord } from './Sprite_BossRushStarRecord.ts'

/** The best time of such a rush, in the same way. */
export class Sprite_BossRushTimeRecord extends Sprite_BossRushStarRecord {
  override createBitmap(): Bitmap {
    return new Bitmap(320, 32)
  }

  override textData(): string {
    return ConfigManager.bestTime()
  }

  override gradientCycleTime(): number {
    return 160
  }
}
