import { $gameMap, $gamePlayer, $gameVozi } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import { hang } from '../hang.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

const quarter = Math.PI / 2
const turnsBy = Math.PI / 32
/** So near to its direction it jumps into place. */
const nearly = 0.05
const rests = 64

/** Clockwise from the top. */
const ways = [
  { x: 0, y: -1, side: 't' },
  { x: 1, y: 0, side: 'r' },
  { x: 0, y: 1, side: 'b' },
  { x: -1, y: 0, side: 'l' },
] as const

/**
 * Throws the heroine one way, and a switch turns it. `factorA`: which way, clockwise from up; `factorB`: how fast, the
 * switch's event, and 1 when it turns against the clock.
 */
export class DirectionSpring extends ShownBehavior {
  declare boostDir: number
  declare readyBoostTime: number
  declare switchBeHitNum: number

  override initStatemMembers(user: Game_Event): void {
    this.boostDir = Math.abs(Math.trunc(user.battleObject()!.factorA)) % ways.length
    this.readyBoostTime = 0
    this.switchBeHitNum = 0
    this.syncBoostDirRect(user)
    this.syncBoostDir(user)
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    this.checkPlayerTouch($gamePlayer, user)
    if (!$gameVozi.isRemove()) this.checkPlayerTouch($gameVozi, user)
    else this.rest(user)
    this.checkSwitchHit(user)
    this.updateBoostRotation(user)
    hang(user)
  }

  /** Who comes dashing is thrown again before it is ready. */
  checkPlayerTouch(character: Game_Player, user: Game_Event): void {
    const isReady = this.readyBoostTime <= 0
    if (!isReady && !character.isInDashSkill()) this.rest(user)
    else if (user.baseHitTest(character)) {
      this.push(character, user.battleObject()!.factorB[0] ?? 0)
      if (isReady) user.playPlayerRoundSe('Jump2')
      this.readyBoostTime = rests
      user.setCommonImage(';spring')
    }
  }

  /** Both of them count it down, so it takes half as long as it says. */
  rest(user: Game_Event): void {
    if (this.readyBoostTime <= 0) return
    this.readyBoostTime -= user.deltaTime()
    if (this.readyBoostTime <= 0) user.setCommonImage(';spring_stand')
  }

  push(character: Game_CharacterBase, speed: number): void {
    const { x, y } = ways[this.boostDir]!
    character._vx = x * speed
    character._vy = y * speed
    if (y !== 0) character.endFrameJump()
    else character.setNoControlTimeEx(1)
    character.setImapctSuspendGravity()
  }

  checkSwitchHit(user: Game_Event): void {
    const [, switchId = 0, isAnticlockwise = 0] = user.battleObject()!.factorB
    const count = $gameMap.event(switchId)?.beHitNum() ?? this.switchBeHitNum
    if (switchId === 0 || count === this.switchBeHitNum) return
    this.switchBeHitNum = count
    this.boostDir = (this.boostDir + (isAnticlockwise === 1 ? ways.length - 1 : 1)) % ways.length
    this.syncBoostDirRect(user)
  }

  syncBoostDir(user: Game_Event): void {
    user.setRotation(this.boostDir * quarter)
  }

  /** Its open side has no body. */
  syncBoostDirRect(user: Game_Event): void {
    const { hitRect } = user.battleObject()!
    user.setHitRect({ ...hitRect, [ways[this.boostDir]!.side]: 0 })
  }

  /** Always clockwise, also when it goes one back. */
  updateBoostRotation(user: Game_Event): void {
    const round = Math.PI * 2
    const rotation = user.rotation() % round
    const away = Math.abs(rotation - this.boostDir * quarter)
    if (Math.min(away, Math.abs(away - round)) > nearly) user.setRotation(rotation + turnsBy)
    else this.syncBoostDir(user)
  }
}

/** Turns the springs that name it, one step a blow. */
export class RotarySwitch extends ShownBehavior {
  declare isOn: boolean
  declare beHitNum: number

  override initStatemMembers(user: Game_Event): void {
    this.isOn = false
    this.beHitNum = user.beHitNum()
    user.requestStateChange()
    this.syncSwitch(user)
  }

  syncSwitch(user: Game_Event): void {
    user.setCommonImage(this.isOn ? ';spring_switch_on' : ';spring_switch_off')
  }

  override doPState(user: Game_Event): void {
    if (user.beHitNum() !== this.beHitNum) {
      this.beHitNum = user.beHitNum()
      this.isOn = !this.isOn
      this.syncSwitch(user)
    }
    user._vx = user._vy = 0
  }
}
