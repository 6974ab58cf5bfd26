import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { AttackFrameOnHitData } from './AttackFrameHitData.ts'

/** Whom a box or a bullet has struck, by id on the map. */
export class Game_BodyOnHit {
  readonly metaData: AttackFrameOnHitData
  hitObjs: number[] = []
  /** Who can't be struck again yet, and for how long. */
  hitCDObjs: { id: number; time: number }[] = []
  /** Who was struck when the blow paused; 0: it hasn't yet. */
  firstHitObj = 0
  /** What struck on behalf of the striker. */
  bulletOwner: Game_CharacterBase | null = null

  constructor(data: AttackFrameOnHitData | Partial<AttackFrameOnHitData> = {}) {
    this.metaData =
      data instanceof AttackFrameOnHitData ? data : Object.assign(new AttackFrameOnHitData(), data)
  }

  /** An entry lives for one more step after it has run out. */
  updateHitObjCD(): void {
    if (this.hitCDObjs.length === 0) return
    this.hitCDObjs = this.hitCDObjs.filter(({ time }) => time > 0)
    for (const entry of this.hitCDObjs) entry.time -= $gameMap.deltaTime()
  }

  isObjectInHitCD(character: Game_CharacterBase): boolean {
    const id = character.eventId()
    return this.hitCDObjs.some(entry => entry.id === id)
  }

  enterObjectHitCD(character: Game_CharacterBase): void {
    this.hitCDObjs.push({ id: character.eventId(), time: this.metaData.hitCDTime })
  }
}
