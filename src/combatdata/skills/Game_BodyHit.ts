import { AttackFrameHitData } from './AttackFrameHitData.ts'
import { Game_BodyOnHit } from './Game_BodyOnHit.ts'

/** A box of a running skill, or of an object that strikes by itself. */
export class Game_BodyHit {
  readonly metaData: AttackFrameHitData
  /** Steps before it strikes, and how long it does; they count down. */
  delay: number
  time: number
  readonly onHit: Game_BodyOnHit

  constructor(data: AttackFrameHitData | Partial<AttackFrameHitData> = {}) {
    this.metaData = data instanceof AttackFrameHitData ? data : Object.assign(new AttackFrameHitData(), data)
    this.delay = this.metaData.delay
    this.time = this.metaData.time
    this.onHit = new Game_BodyOnHit(this.metaData.onHit)
  }
}
