import { endless } from '../../../combatdata/BuffedObject.ts'
import type { ByDifficulty } from '../../../combatdata/byDifficulty.ts'
import { byDifficulty, isHardest, wholeDifficulty } from '../../../combatdata/byDifficulty.ts'
import { $gameMap, $gameVozi } from '../../../engine/model/game.ts'
import { ports } from '../../../engine/model/ports.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { send } from '../../../spawned/sending.ts'
import { BossOfStates } from '../BossOfStates.ts'
import type { HeartState } from './moves.ts'
import { Control, snow, states } from './moves.ts'
import { Game_HeartIceSpikeGenerate, Game_HeartSnowBall, Game_IceSpike, standsOnGround } from './snow.ts'

const mass = 2
const nextSnow = 600

/** Between two spikes there is one moment for a laser; and how far a new machine is as it begins. */
const rhythm: ByDifficulty<{ from: number; to: number; start: number }> = {
  hard: { from: 0, to: 1, start: 15 },
  usual: { from: 100, to: 101, start: 90 },
  easy: { from: 131, to: 132, start: 130 },
}

const ground = { onHitSe: ['ice_hit1', 'ice_hit2', 'ice_hit3'], sparks: [18], heals: 0.05 } as const

/**
 * First she is frozen in a block of ice, which a magic ball keeps cold. Without it she breaks free, and fights all over
 * the room.
 */
export class Heart extends BossOfStates {
  /** Steps since she has vanished, and until she is there again. */
  blinkTime = 0
  blinkEndTime = 0
  /** Steps towards the next spike. */
  spikeGenerateCounter = 0
  /** Steps that she has walked, and rested. */
  moveTime = 0
  waitTime = 0
  /** How blows sound and look while the ground protects her. */
  groundingOnHitSe: readonly string[] = ground.onHitSe
  groundingSlashAnimations: readonly number[] = ground.sparks

  override get states(): Readonly<Record<number, HeartState>> {
    return states
  }

  get spikeGenerateTime(): number {
    return 180 - 30 * wholeDifficulty()
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.m = mass
    user.lockSkillInvincible()
    user.requestStateChange()
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    if (this.state === Control.frozen) user.baseDoPStateChange(old, state)
    else user.commonDoPStateChangeWithJump(old, state)
  }

  override doPState(user: Game_Event): void {
    if (user.isDeath()) return
    if (this.state >= Control.walks) {
      this.checkSpikeGenerate(user)
      this.checkShield(user)
      if ($gameMap.madeOf(Game_HeartSnowBall).length > 0) user.setCD(snow.skill, nextSnow)
    }
    this.states[this.state]!.always?.(this, user)
    this.updateJumpCD(user)
    this.updateState(user)
  }

  override detectState(): void {}

  // ---- her machine ----

  createGenerate(user: Game_Event, start = byDifficulty(rhythm).start): void {
    const made = new Game_HeartIceSpikeGenerate()
    made.setupOwner(user.eventId())
    $gameMap.createCharacter(made)
    this.spikeGenerateCounter = start
  }

  hasMachine(): boolean {
    return $gameMap.madeOf(Game_HeartIceSpikeGenerate).length > 0
  }

  checkSpikeGenerate(user: Game_Event): void {
    if (!this.hasMachine()) return
    if (this.spikeGenerateCounter < this.spikeGenerateTime) {
      this.spikeGenerateCounter += user.deltaTime()
      return
    }
    this.spikeGenerateCounter = 0
    const spike = new Game_IceSpike()
    spike.setOwner(user.eventId())
    send(spike, $gameMap.centerX(), $gameMap.centerY())
  }

  /** A laser comes only when the heroine has a spike at hand: whom the spike has frozen the laser doesn't hurt. */
  checkSpikeGenerateWithLaserConditions(): boolean {
    const { from, to } = byDifficulty(rhythm)
    const counter = this.spikeGenerateCounter
    return !this.hasMachine() || (counter >= from && counter <= to)
  }

  // ---- what the ground does for her, on the hardest difficulty ----

  checkShield(user: Game_Event): void {
    if (!isHardest()) return
    const battleObject = user.battleObject()!
    if (standsOnGround(user)) {
      battleObject.beAttackSlashAnimations = this.groundingSlashAnimations
      battleObject.onHitSe = this.groundingOnHitSe
      battleObject.addBuff('def_up', endless, 1)
      battleObject.addBuff('hp_resume', endless, ground.heals)
      return
    }
    const template = battleObject.templateData()
    battleObject.beAttackSlashAnimations = template?.beAttackSlashAnimations ?? []
    battleObject.onHitSe = template?.onHitSe ?? []
    battleObject.delBuff('def_up')
    battleObject.delBuff('hp_resume')
  }

  override cleanUp(user: Game_Event): void {
    super.cleanUp(user)
    if (this.state >= Control.breaksFree) ports.sound.fadeOutBgs(1)
    $gameVozi.endIceHeartFight()
  }
}
