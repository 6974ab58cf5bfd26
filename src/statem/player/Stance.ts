import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import { State } from '../machine/states.ts'

/** Steps in the snow until she shivers, and until she has warmed up. */
const coldSpell = { after: 180, until: 300 }

/** How she holds herself, where all others only stand, walk and fly. */
export class Stance {
  /** Of what fits, the last counts: wall, crouch, glide. */
  posture(this: Game_Player, state: number): number {
    let posture = state
    if (state === State.falling && this.isWallDown()) posture = State.wallSliding
    if (this._isGetDown && state === State.moving) posture = State.crawling
    else if (this._isGetDown && (state === State.standing || isFlying(state))) posture = State.crouching
    if (this._isGetDown || state !== State.standing || !$gameMap.isSnowy()) this._standStateTime = 0
    else if (this.shivers()) posture = State.shivering
    return this._isSlowDown && isFlying(state) ? State.gliding : posture
  }

  coldSpell(): { after: number; until: number } {
    return coldSpell
  }

  shivers(this: Game_Player): boolean {
    const { after, until } = this.coldSpell()
    this._standStateTime++
    const isCold = this._standStateTime > after
    if (this._standStateTime > until || $gameMap.isEventCurrentRunning()) this._standStateTime = 0
    return isCold
  }

  isWallDown(): boolean {
    return false
  }
}

const isFlying = (state: number) =>
  state === State.rising ||
  state === State.falling ||
  state === State.floating ||
  state === State.doubleJumping
