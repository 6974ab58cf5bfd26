import { endless } from '../../combatdata/BuffedObject.ts'
import { $gameMap, $gameSwitches } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Enemy } from '../enemies/Enemy.ts'

/** What all bosses have in common. Each has a file of her own. */
export abstract class Boss extends Enemy {
  /** The story has let her begin. Whoever has a `gate` goes by that instead. */
  isStarted = false
  /** What she is doing. Each boss has numbers of her own for it. */
  state = 0
  /** How many of her remarks she has made. */
  remarks = 0

  /** The switch of the story that lets her begin. Without one she begins at once. */
  get gate(): number | undefined {
    return undefined
  }

  /** The story calls it. */
  start(_user: Game_Event): void {
    this.isStarted = true
  }

  /** In boss rooms nobody waits for the story. */
  hasBegun(): boolean {
    const { gate } = this
    return gate === undefined || $gameSwitches.value(gate) || $gameMap.isInBossRoom()
  }

  override doPState(user: Game_Event): void {
    if (!this.hasBegun()) return
    this.watch(user)
    if (user.isAttackOutControl()) return
    this.updateJumpCD(user)
    this.act(user)
  }

  /** Each step of the fight, also while she can't act. */
  watch(_user: Game_Event): void {}

  /** How much of the fight is still to come, 1 to 0. */
  stillToCome(user: Game_Event): number {
    const { _hp, mhp } = user.battleObject()!
    return _hp / mhp
  }

  /** Over her head, beside the fight: a story for each share of her HP, the largest first. Maps ask in every step. */
  remark(user: Game_Event, stories: readonly (readonly [upTo: number, story: number])[]): void {
    const [upTo, story] = stories[this.remarks] ?? []
    if (story === undefined || this.stillToCome(user) > upTo!) return
    this.remarks++
    user.requestFloatMessage(story)
  }

  /** Where she can go: the whole map, or from `factorB[0]` to `factorB[1]`. */
  arena(user: Game_Event): { left: number; right: number } {
    const [left = 0, right = $gameMap.pixelWidth()] = user.battleObject()!.factorB
    return { left, right }
  }

  /** True once, when a blow would have beaten her and left her 1 HP: there it stays until her next phase. */
  endsPhase(user: Game_Event): boolean {
    const battleObject = user.battleObject()!
    if (!battleObject.immueDeath || battleObject.hp !== 1) return false
    battleObject.addBuff('hp_lock', endless)
    battleObject.immueDeath = false
    return true
  }

  /** What she has set going on the map ends with her: at her death, and when the story takes her page away. */
  cleanUp(_user: Game_Event): void {
    $gameMap.clearSpecProgress()
    $gameMap.clearHotEvent()
  }

  override onDeath(user: Game_Event): void {
    this.cleanUp(user)
  }

  override leave(user: Game_Event): void {
    super.leave(user)
    this.cleanUp(user)
  }
}
