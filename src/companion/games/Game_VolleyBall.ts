import { endless } from '../../combatdata/BuffedObject.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { nameOf } from '../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../spawned/Missile.ts'

/** No push makes it stagger. */
const ball: MissilePlan = { template: 292, flag: PhysicsFlag.ghost }
/** It falls slowly, and never fast. */
const weight = { _g: -0.35, _mg: -10 } as const
const speed = 4
/** From the ground. From higher up it is tossed less. */
const toss = 9
const truce = 180
const winner = { nobody: 0, heroine: 1, companion: -1 } as const
const outcome = { won: 178, lost: 179 } as const

/** What goes through under the ball sends it back from either side, what pushes it only the way it pushes. */
type Return = 'under' | 'ahead'
const skills: Readonly<Record<string, Return>> = {
  vozi_zxc: 'under',
  vozi_zxc_next: 'under',
  vozi_fan_dash: 'under',
  vozi_fan_down: 'under',
  vozi_pan_attack: 'ahead',
  vozi_pan_jump_attack: 'ahead',
  vozi_fan_normal: 'ahead',
}
const weapons: Readonly<Record<string, Return>> = { Game_VoziProp: 'ahead', Game_VoziBomb: 'under' }

const withoutDifficulty = (skill: string) => skill.replace(/_(easy|hard)$/, '')

/** Flies to and fro over the net. Each side can only return what comes to it. */
export class Game_VolleyBall extends Missile {
  declare _isLeft: boolean
  declare _currentVX: number
  declare _winner: number

  override get plan(): MissilePlan {
    return ball
  }

  override initialize(): void {
    super.initialize()
    this.battleObject()!.addBuff('anti_stagger', endless, 1)
  }

  override initMembers(): void {
    super.initMembers()
    Object.assign(this.bodyState, weight)
    this._isLeft = false
    this._currentVX = speed
    this._winner = winner.nobody
  }

  /** Served from the right half, it comes to the heroine. */
  initPosition(x: number, y: number): void {
    this.placeAt(x, y)
    this.processFXFY(-1, 0)
  }

  /** 1: the heroine has won, -1: she has lost. */
  winner(): number {
    return this._winner
  }

  override live(): void {
    if (this._winner !== winner.nobody) {
      this._vx = this._vy = 0
      return
    }
    this.setVXWithAttackDragFx(this._isLeft ? -this._currentVX : this._currentVX)
    this.setDirection(this._isLeft ? Direction.left : Direction.right)
    this.checkWinner()
  }

  checkWinner(): void {
    const ground = this.isGrounding() ? this._groundHitObj : null
    if (ground?.terrain) {
      const hasWon = this.px > $gameMap.centerX()
      this._winner = hasWon ? winner.heroine : winner.companion
      $gameSwitches.set(hasWon ? outcome.won : outcome.lost, true)
      $gamePlayer.battleObject().addBuff('unvisible_invincible', truce)
    } else if ($gamePlayer.isDeath()) this._winner = winner.companion
  }

  // ---- how it is returned ----

  /** `fx`, `fy`: the push of a blow. Only who has the ball coming returns it. */
  processFXFY(fx: number, fy: number): void {
    const side = Math.sign(this.px - $gameMap.centerX())
    const comes = this._isLeft ? -1 : 1
    if (side !== comes || (fy === 0 && Math.sign(fx) !== -side)) return
    this._isLeft = !this._isLeft
    this.inductionTo()
  }

  inductionTo(): void {
    this._currentVX = speed
    this._vy = -Math.round((toss * this.py) / $gameMap.pixelHeight())
  }

  override requestAttackForce(fx: number, fy: number, attacker: Game_CharacterBase): void {
    super.requestAttackForce(fx, 0, attacker)
    if (attacker === $gamePlayer) this.processFXFY(fx, fy)
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    const attacker = how[2]
    if (!attacker) return
    const returned =
      attacker === $gameVozi
        ? skills[withoutDifficulty(attacker.fightState._bodyAttacking)]
        : weapons[nameOf(attacker)]
    if (returned === 'under') this.processFXFY(0, 1)
    else if (returned === 'ahead') this.processFXFY(attacker.direction() === Direction.right ? 1 : -1, 0)
  }
}
