import { endless } from '../../combatdata/BuffedObject.ts'
import type { ByDifficulty } from '../../combatdata/byDifficulty.ts'
import { byDifficulty } from '../../combatdata/byDifficulty.ts'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_WarningSignature } from '../../spawned/Game_WarningSignature.ts'
import { Enemy } from '../enemies/Enemy.ts'
import { type Blow, nameOfBlow, putOff } from './blows.ts'

/** How a boss fights, but for what only she does. */
export interface BossPlan {
  /** The switch of the story that lets her begin. Without one she begins at once. */
  readonly gate?: number
  readonly blows: readonly Blow[]
  /** Skills that leave her open when they are over, and for how many steps. */
  readonly opens?: Readonly<Record<string, number>>
  /** Steps that she stands there after a blow that has met nobody. */
  readonly breath?: ByDifficulty<number>
}

const noPlan: BossPlan = { blows: [] }
const firstBreath = 60
const noBreath: ByDifficulty<number> = { hard: 0, usual: 0, easy: 0 }
const signAboveFloor = 30
/** Steps between the end of one blow and the first sign of the next. */
const pause: ByDifficulty<number> = { hard: 45, usual: 50, easy: 55 }

/** Marks on the heroine's floor, for so many steps, where something is about to come. */
export function markFloor(x: number, steps: number): void {
  const sign = new Game_WarningSignature(steps)
  sign.placeAt(x, $gamePlayer._terrainGroundingY - signAboveFloor)
  $gameMap.createCharacter(sign)
}

/** What all bosses have in common. Each has a file of her own, with her plan on top. */
export abstract class Boss extends Enemy {
  /** The story has let her begin. Whoever has a `gate` in her plan goes by that instead. */
  isStarted = false
  /** What she is doing. Each boss has numbers of her own for it. */
  state = 0
  /** Steps in which she does nothing yet. */
  initCD = firstBreath
  /** The skill of the step before. */
  lastSkill = ''
  /** How often the heroine had been struck when it began. */
  hitsBefore = 0
  /** How many of her remarks she has made. */
  remarks = 0

  /** None for who always strikes in the same order. */
  get plan(): BossPlan {
    return noPlan
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.commonInit(user)
  }

  /** The story calls it. */
  start(_user: Game_Event): void {
    this.isStarted = true
  }

  /** In boss rooms nobody waits for the story. */
  hasBegun(): boolean {
    const { gate } = this.plan
    return gate === undefined || $gameSwitches.value(gate) || $gameMap.isInBossRoom()
  }

  override doPState(user: Game_Event): void {
    if (!this.hasBegun()) return
    this.watch(user)
    this.restAfterBlow(user)
    if (user.isAttackOutControl()) return
    if (this.initCD > 0) {
      this.initCD -= user.deltaTime()
      return
    }
    this.updateJumpCD(user)
    this.act(user)
  }

  /** Each step of the fight, also while she can't act. */
  watch(_user: Game_Event): void {}

  /** After a blow she rests; longer, if it has met nobody: who has dodged it has time for a stroke. */
  restAfterBlow(user: Game_Event): void {
    const { lastSkill } = this
    this.lastSkill = user.fightState._bodyAttacking
    if (!lastSkill) this.hitsBefore = $gamePlayer.beHitNum()
    if (!lastSkill || this.lastSkill) return
    const { blows, opens = {}, breath = noBreath } = this.plan
    const last = blows.find(blow => nameOfBlow(user, blow) === lastSkill)
    const hasMissed = last !== undefined && $gamePlayer.beHitNum() === this.hitsBefore
    const rest = last?.rest === 0 ? 0 : Math.max(byDifficulty(pause), last?.rest ?? 0)
    for (const blow of blows) putOff(user, blow, rest)
    this.initCD = Math.max(this.initCD, opens[lastSkill] ?? 0, hasMissed ? byDifficulty(breath) : 0)
  }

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

  beginPhase(user: Game_Event, mhp: number): void {
    const battleObject = user.battleObject()!
    battleObject.delBuff('hp_lock')
    battleObject.mhp = battleObject.hp = mhp
    $gameMap.setSyncBossEventHp()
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
