import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { linkedEvent } from '../linkedEvent.ts'

type Load = readonly Game_CharacterBase[]

const weightOf = (load: Load) => load.reduce((sum, body) => sum + body.m, 0)

/** One of two boards, tied to each other: the heavier sinks. The one that names the other in `factorA` moves both. */
export class Seesaw extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
  }

  override doPState(user: Game_Event): void {
    const id = user.battleObject()!.factorA
    const other = id === 0 ? undefined : linkedEvent(user, id, 'other board')
    if (!other) return
    const [load, others] = [user.findUpperEvent(), other.findUpperEvent()]
    const [weight, othersWeight] = [weightOf(load), weightOf(others)]
    const [leader, follower] = othersWeight > weight ? [other, user] : [user, other]
    if (weight !== othersWeight) leader.fall()
    follower._vy = -leader._vy
    this.settle([user, other])
    carry(user, load)
    carry(other, others)
  }

  /** Slower, until neither is pressed into what lies below it. Both speeds reach 0 together. */
  settle(boards: readonly Game_Event[]): void {
    for (const board of boards) board.dotY = 0
    const isPressed = () => {
      for (const board of boards) board.makeMomentum()
      return boards.some(board => board._vy > 0 && board.hitPreviewNoVGround())
    }
    while (isPressed())
      for (const board of boards) board._vy = Math.sign(board._vy) * Math.max(0, Math.abs(board._vy) - 1)
  }
}

/** Who jumps off keeps his own speed. */
function carry(board: Game_Event, load: Load): void {
  for (const body of load) {
    const isSameWay = body._vy * board._vy >= 0
    if (!isSameWay || (body._vy < 0 && body._vy < board._vy)) continue
    body._vy = board._vy
    body.dotY = 0
  }
}
