import { endless } from '../../../combatdata/BuffedObject.ts'
import { Ornament } from '../../../combatdata/items/ornaments.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { Game_WarningSignature } from '../../../spawned/Game_WarningSignature.ts'
import { send } from '../../../spawned/sending.ts'
import { RL_PARALYZE1 } from '../../../visuals/randomLoops.ts'
import { hang } from '../../hang.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { ShownBehavior } from '../../ShownBehavior.ts'
import { Game_NightMareVoziMagnet } from './missiles.ts'
import { NightmareZozuz } from './NightmareZozuz.ts'

const magnets = () => $gameMap.madeOf(Game_NightMareVoziMagnet)

const charges = 120
const zp = { usual: 30, withCharm: 58 } as const
const hum = 8

/** Struck by the heroine, it charges, and then holds for a while whatever bombs drift by. */
export class MagnetBall extends ShownBehavior {
  isMagnetic = false
  magneticGenerateCounter = 0
  beHitNum = 0

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    user.battleObject()!.addBuff('anti_stagger', endless)
    this.beHitNum = user.beHitNum()
  }

  override doPState(user: Game_Event): void {
    hang(user)
    $gamePlayer.updateLowGravityOrnamentsInternal()
    if (user.beHitNum() !== this.beHitNum) this.feelStroke(user)
    if (this.isMagnetic) this.charge(user)
    if (magnets().some(magnet => magnet.shouldPlaySe())) $gameMap.playRandLoopSe(hum)
    else $gameMap.stopRandLoopSe(RL_PARALYZE1)
  }

  private feelStroke(user: Game_Event): void {
    this.beHitNum = user.beHitNum()
    const holds = magnets().some(({ _ownerId }) => _ownerId === user.eventId())
    if (holds || !user.isLatestHitObject('Game_Player')) return
    this.magneticGenerateCounter = 0
    this.isMagnetic = true
  }

  private charge(user: Game_Event): void {
    if (this.magneticGenerateCounter < charges) {
      this.magneticGenerateCounter += user.deltaTime()
      user.setSpecProgress(Math.min(1, this.magneticGenerateCounter / charges))
      return
    }
    this.isMagnetic = false
    user.clearSpecProgress()
    const magnet = new Game_NightMareVoziMagnet()
    magnet.setupOwner(user.eventId())
    send(magnet, user.px, user.py)
    user.playPlayerRoundSe('Thunder11')
    const hasCharm = $gamePlayer.wears(Ornament.moreZp)
    $gamePlayer.battleObject().addZp(hasCharm ? zp.withCharm : zp.usual)
  }

  override onDeath(user: Game_Event): void {
    this.leave(user)
  }

  override leave(user: Game_Event): void {
    user.clearSpecProgress()
    $gameMap.stopRandLoopSe(RL_PARALYZE1)
  }
}

const tile = 96
const rise = { warns: 120, steps: 12, speed: 8 } as const

/** Comes out of the floor when the fight with `factorA` begins, and goes back when it is over. */
export class FloorSpike extends ShownBehavior {
  /** Steps since then. */
  _waitMoveTime = 0
  /** Steps that it has risen. */
  _currentMoveDistance = 0

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    user.battleObject()!.addBuff('anti_stagger', endless)
    user.battleObject()!.addBuff('skill_force_immue', endless)
    user.lockSkillInvincible()
  }

  override doPState(user: Game_Event): void {
    hang(user)
    const boss = linkedEvent(user, user.battleObject()!.factorA, 'nightmare')
    const behavior = boss?.statemBehavior()
    if (!(behavior instanceof NightmareZozuz) || boss!.isDeath()) this.sink(user)
    else if (behavior.isAwake()) this.rise(user)
    user.requestBodyAttack('vozi_nightmare_spike_hit')
  }

  private sink(user: Game_Event): void {
    if (this._currentMoveDistance <= 0) return
    this._currentMoveDistance -= user.deltaTime()
    user._vy = rise.speed
    if (this._currentMoveDistance <= 0) user.lockSkillInvincible()
  }

  private rise(user: Game_Event): void {
    if (this._waitMoveTime === 0)
      for (const x of [-tile, 0, tile])
        send(new Game_WarningSignature(rise.warns), user.px + x, user.py - tile)
    if (this._waitMoveTime < rise.warns) {
      this._waitMoveTime += user.deltaTime()
      return
    }
    if (this._currentMoveDistance >= rise.steps) return
    user.unlockSkillInvincible()
    this._currentMoveDistance += user.deltaTime()
    user._vy = -rise.speed
  }
}
