import { harder, isHardest } from '../../../combatdata/byDifficulty.ts'
import { Game_NightMareVoziBomb } from '../../../companion/weapons/nightmareWeapons.ts'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { send } from '../../../spawned/sending.ts'
import { Blink } from '../../../visuals/SeenCharacter.ts'
import { distanceX, distanceY } from '../../enemies/Enemy.ts'
import type { BossState } from '../BossOfStates.ts'
import { BossOfStates } from '../BossOfStates.ts'
import { Game_NightmareVoziLaser } from './missiles.ts'

const Control = { fights: 0, vanishes: 1, appears: 2, waits: 3, lasers: 4 } as const

const Skill = {
  bomb: 'vozi_throw_nightmare_bomb',
  spin: 'vozi_nightmare_rotate_attack',
  dash: 'vozi_dash',
  waves: 'vozi_nightmare_attack',
  pan: 'vozi_throw_pan',
} as const
const spins = ';nightmare_vozi_spin'

/** Where she comes out of the air, and with what: beside the heroine, farther off, or in the middle with nothing yet. */
const Target = { near: 0, far: 1, middle: 2 } as const
const aside: Readonly<Record<number, number>> = { [Target.near]: 150, [Target.far]: 300 }
const blinking = { out: 60, in: 20, effect: 60 } as const

const close = 200
const far = { beyond: 480, height: 100 } as const

const Rows = { wide: 0, dense: 1 } as const
/** Steps of the thin lines, and of the light that follows; where the first row is, and how far the next. */
const lasers = {
  warns: 240,
  every: 5,
  shines: { [Rows.wide]: 180, [Rows.dense]: 30 },
  rows: { [Rows.wide]: { from: 96, apart: 264 }, [Rows.dense]: { from: 300, apart: 96 } },
  guard: 0.75,
  /** Above the middle, where no dense row is. */
  high: 300,
} as const

const begins = 155

/** A bad dream of Zozuz. She never walks: she vanishes, and comes out of the air somewhere else. */
export class NightmareZozuz extends BossOfStates {
  override state: number = Control.waits
  /** One of `Target`. */
  blinkTarget: number = Target.middle
  /** Steps until she vanishes again. */
  blinkTime = 0
  blinkEndTime = 0
  /** One of `Rows`: those of last time. */
  laserType: number = Rows.dense
  /** How often she has come out of the air since her last lasers. */
  laserLeftCount = 0

  override get states(): Readonly<Record<number, BossState<this>>> {
    return states
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.lockSkillInvincible()
  }

  isAwake(): boolean {
    return this.state !== Control.waits
  }

  /** One of her bombs drifts about. */
  hasBomb(): boolean {
    return $gameMap.madeOf(Game_NightMareVoziBomb).length > 0
  }

  laserTime(): number {
    return lasers.warns + lasers.shines[this.laserType as 0 | 1]
  }

  private get isShining(): boolean {
    return this.state === Control.lasers
  }

  /** She stays for so long. */
  limit(): number {
    return this.isShining ? this.laserTime() : harder(230, -60)
  }

  override doPState(user: Game_Event): void {
    if (user.fightState._bodyAttacking !== Skill.dash) user._vx = user._vy = 0
    this.countTime(user)
    this.updateState(user)
  }

  private countTime(user: Game_Event): void {
    if (this.state !== Control.fights && !this.isShining) return
    if (this.blinkTime < this.limit()) this.blinkTime += user.deltaTime()
    $gameMap.setSpecProgress(Math.min(1, this.blinkTime / (this.isShining ? lasers.warns : this.limit())))
  }

  /** Her spin is also one of the waking Zozuz, who looks otherwise. */
  override doPStateChange(user: Game_Event, old: number, state: number): void {
    super.doPStateChange(user, old, state)
    if (user.fightState._bodyAttacking.startsWith(Skill.spin)) user.setImage(user.difficultySkillName(spins))
  }

  /** Whether her time here is up. */
  leaves(): boolean {
    if (this.blinkTime < this.limit()) return false
    this.blinkTime = 0
    $gameMap.clearSpecProgress()
    this.state = Control.vanishes
    return true
  }

  fight(user: Game_Event): void {
    if (this.leaves()) return
    const spin = user.difficultySkillName(Skill.spin)
    const isFar = distanceY(user) < far.height && distanceX(user) > far.beyond
    if (
      user.requestBodyAttack(Skill.bomb) ||
      (user.pixelDistanceToPlayer() < close && user.requestBodyAttack(spin))
    )
      user.faceToPlayer()
    else if (isFar && !user.isAttackCD(spin) && user.requestBodyAttack(Skill.dash)) {
      user.faceToPlayer()
      user.fightState._bodyAttackFirstDirection = user.direction()
    }
  }

  /** Whether it is over: she has gone, or is there. */
  hasBlinked(user: Game_Event): boolean {
    this.blinkEndTime -= user.deltaTime()
    return this.blinkEndTime <= 0
  }

  comeOut(): void {
    this.state = Control.fights
    if (!isHardest()) return
    if (this.laserLeftCount < lasers.every) {
      this.laserLeftCount++
      return
    }
    this.laserLeftCount = 0
    this.state = Control.lasers
  }

  detectBlinkPosition(): { x: number; y: number } {
    const [x, y] = [$gameMap.centerX(), $gameMap.centerY()]
    if (this.laserLeftCount >= lasers.every)
      return { x, y: this.laserType === Rows.dense ? y : y - lasers.high }
    if (this.blinkTarget === Target.middle) return { x, y }
    const { px, py } = $gamePlayer
    return { x: px + aside[this.blinkTarget]! * (px < x ? 1 : -1), y: py }
  }

  /** What she has come for. */
  strikeFromAir(user: Game_Event): void {
    if (this.blinkTarget === Target.middle) {
      this.blinkTarget = Target.near
      return
    }
    const isNear = this.blinkTarget === Target.near
    user.requestBodyAttack(user.difficultySkillName(isNear ? Skill.waves : Skill.pan))
    user.faceToPlayer()
    this.blinkTarget = isNear ? Target.far : Target.near
  }

  drawLines(user: Game_Event): void {
    this.laserType = this.laserType === Rows.wide ? Rows.dense : Rows.wide
    const { from, apart } = lasers.rows[this.laserType as 0 | 1]
    for (let y: number = from; y < $gameMap.pixelHeight(); y += apart)
      send(new Game_NightmareVoziLaser(lasers.warns, user.eventId(), this.laserType), $gameMap.centerX(), y)
    user.battleObject()!.addBuff('def_up', this.laserTime(), lasers.guard, true)
  }
}

const states: Readonly<Record<number, BossState<NightmareZozuz>>> = {
  [Control.waits]: {
    act(boss, user) {
      if (!boss.isStarted && !$gameSwitches.value(begins)) return
      user.unlockSkillInvincible()
      boss.state = Control.vanishes
    },
  },
  [Control.fights]: { act: (boss, user) => boss.fight(user) },
  [Control.vanishes]: {
    enter(boss, user) {
      user.makeBlinkEffect(Blink.vanishing, blinking.effect)
      user.lockSkillInvincible()
      user._physicsFlag = PhysicsFlag.target
      boss.blinkEndTime = blinking.out
    },
    act(boss, user) {
      if (boss.hasBlinked(user)) boss.state = Control.appears
    },
  },
  [Control.appears]: {
    enter(boss, user) {
      const { x, y } = boss.detectBlinkPosition()
      user.placeAt(x, y)
      user.faceToPlayer()
      user.makeBlinkEffect(Blink.appearing, 0)
      boss.blinkEndTime = blinking.in
    },
    act(boss, user) {
      if (boss.hasBlinked(user)) boss.comeOut()
    },
    leave(boss, user) {
      if (boss.state !== Control.lasers) boss.strikeFromAir(user)
      user.unlockSkillInvincible()
      user._physicsFlag = PhysicsFlag.unit
    },
  },
  [Control.lasers]: {
    enter: (boss, user) => boss.drawLines(user),
    act: boss => void boss.leaves(),
  },
}
