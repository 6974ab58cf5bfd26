import { AttackFrameBulletData } from './AttackFrameData.ts'

/** Bullets that a running skill still has to send out, or has sent. */
export class Game_BulletCreate {
  readonly metaData: AttackFrameBulletData
  created = false
  /** Counts down. */
  delay: number

  constructor(data = new AttackFrameBulletData()) {
    this.metaData = data
    this.delay = data.delay
  }
}
