import { $gameMap, $gameSwitches } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'

const longest = 6
const slides = 2

/**
 * Slides aside when four boxes have been struck in the right order. `factorA`: the order, in digits from 1 to 4; `factorB`:
 * the four boxes, then the switch that goes on when it is open.
 */
export class CodeLock extends Game_EventBehavior {
  currentInputPassword = ''
  hasPlaySe = false
  startX = 0
  /** How often each box has been struck, as far as the lock knows; what was struck before it stood there counts for nothing. */
  beHitNum: number[] = []

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    this.startX = user.px
  }

  override doPState(user: Game_Event): void {
    const { factorA, factorB } = user.battleObject()!
    if (this.currentInputPassword === String(factorA)) this.open(user, factorB[4] ?? 0)
    else this.read(factorB.slice(0, 4))
  }

  open(user: Game_Event, openSwitch: number): void {
    if (!this.hasPlaySe) playNormalSe('stone_move')
    this.hasPlaySe = true
    const isMoving = user.px > this.startX - user.patternWidth()
    user._vx = isMoving ? -slides : 0
    if (!isMoving) $gameSwitches.set(openSwitch, true)
  }

  read(boxes: readonly number[]): void {
    const struck = boxes.map(id => $gameMap.mapEvent(id)?.beHitNum() ?? 0)
    for (const [i, count] of struck.entries())
      if (count !== (this.beHitNum[i] ?? count)) this.currentInputPassword += i + 1
    this.beHitNum = struck
    this.currentInputPassword = this.currentInputPassword.slice(-longest)
  }
}

/** One of its boxes. */
export class CodeBox extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
  }
}
