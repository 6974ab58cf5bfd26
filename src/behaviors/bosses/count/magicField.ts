import { endless } from '../../../combatdata/BuffedObject.ts'
import { isEasiest, isHard } from '../../../combatdata/byDifficulty.ts'
import { makeRegularPolygon } from '../../../core/UtilsGeometry.ts'
import { between, round } from '../../../core/UtilsNumbers.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import { easings } from '../../../engine/model/tween/easing.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'
import { outlines } from '../../../spawned/outlines.ts'
import { ownHit } from '../../../spawned/ownHit.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'

const ball: MissilePlan = { template: 226, shape: outlines.energyBall, isUntouchable: true }
const friction = 0.6
/** A stroke pushes wool so many times as hard as anything else: else no sheep would come home in time. */
const wool = 3
const charge = { usual: 960, easy: 1200 } as const
const column = { kind: 'dracula_energy_ball_laser', rows: 99 } as const
const blast = { radius: 62, corners: 6, damage: 1, effect: 164 } as const
const fires = 90

/** Comes out of the field, and charges. A stroke moves it aside; what it does in the end breaks the field, too. */
export class Game_DraculaEnergyBall extends Missile {
  declare _easingCurrentTime: number
  declare _easingMaxTime: number
  declare _easingStartX: number
  declare _easingStartY: number
  declare _easingTargetX: number
  declare _easingTargetY: number
  declare _endCounter: number
  declare _removeCounter: number

  static maxExistTime(): number {
    return isEasiest() ? charge.easy : charge.usual
  }

  override get plan(): MissilePlan {
    return ball
  }

  override initialize(): void {
    super.initialize()
    this.setFriction(friction)
    this.setAirFriction(friction)
    this._ownHit = ownHit({ damage: blast.damage }, makeRegularPolygon(blast.radius, blast.corners))
  }

  override initMembers(): void {
    super.initMembers()
    this._easingCurrentTime = this._easingMaxTime = 0
    this._easingStartX = this._easingStartY = 0
    this._easingTargetX = this._easingTargetY = 0
    this._endCounter = this._removeCounter = 0
  }

  setTarget(sx: number, sy: number, tx: number, ty: number, steps: number): void {
    this.placeAt(sx, sy)
    this._easingMaxTime = steps
    this._easingStartX = sx
    this._easingStartY = sy
    this._easingTargetX = tx
    this._easingTargetY = ty
  }

  override setNoControlTime(steps: number): void {
    super.setNoControlTime(round(steps / 2) + 3)
  }

  override requestAttackForce(fx: number, fy: number, attacker: Game_CharacterBase): void {
    super.requestAttackForce(wool * fx, fy, attacker)
  }

  override checkSameTeam(other: Game_CharacterBase): boolean {
    if (other instanceof Game_DraculaMagicField) return !other.isHitable(this)
    if (other === $gamePlayer && isEasiest()) return true
    return super.checkSameTeam(other)
  }

  override live(): void {
    this.suspendGravity()
    this._vy = 0
    if (this._easingCurrentTime < this._easingMaxTime) {
      this.glide()
      return
    }
    if (!this.noControlTime()) this._vx = 0
    const full = Game_DraculaEnergyBall.maxExistTime()
    if (this._endCounter < full) {
      this._endCounter += this.deltaTime()
      this.setSpecProgress(Math.min(1, this._endCounter / full))
    } else this.burn()
  }

  private glide(): void {
    this._vx = 0
    this._easingCurrentTime += this.deltaTime()
    const isThere = this._easingCurrentTime >= this._easingMaxTime
    if (isThere) this.unlockSkillInvincible()
    const share = isThere ? 1 : easings.easeOutQuad(this._easingCurrentTime / this._easingMaxTime)
    this.placeAt(
      between(this._easingStartX, this._easingTargetX, share),
      between(this._easingStartY, this._easingTargetY, share),
    )
  }

  private burn(): void {
    if (this._removeCounter === 0) {
      if (isHard()) this.shine()
      else this.requestAnimation(blast.effect, { physicsPosition: true, z: this.screenZ() })
      this.setOpacity(0)
      this.clearSpecProgress()
      this.lockSkillInvincible()
      this.playPlayerRoundSe('Ice2')
    }
    this._vx = 0
    if (this._removeCounter >= fires) {
      this.requestRemove()
      return
    }
    this._removeCounter += this.deltaTime()
    if (!isHard()) this.strike()
  }

  /** From the ceiling to the floor. */
  private shine(): void {
    for (let y = 0; y <= $gameMap.pixelHeight(); y += column.rows)
      this.createBulletDirectly(this.px, y, column.kind)
  }
}

const field: MissilePlan = { template: 227, shape: outlines.magicField, effect: 129 }
const struck = { effect: 130, zp: 50 } as const
const firstPairAfter = 90
const glides = 50
type Place = readonly [aside: number, y: number]
/** Where the balls of a pair go, one pair after the other. */
const places: Readonly<Record<'hard' | 'usual' | 'easy', readonly Place[]>> = {
  hard: [
    [300, 450],
    [500, 600],
    [700, 750],
  ],
  usual: [
    [400, 600],
    [600, 600],
    [700, 750],
  ],
  easy: [
    [500, 600],
    [600, 600],
    [700, 750],
  ],
}

/** Makes the count stronger for as long as it hangs there. Only its own light breaks it. */
export class Game_DraculaMagicField extends Missile {
  declare _energyBallPositionIndex: number
  declare _energyBallGenerateCounter: number
  /** The balls that have struck it. */
  declare _hasHitSrcIdArr: number[]

  static maxEndTime(difficulty: number): number {
    const full = Game_DraculaEnergyBall.maxExistTime()
    if (difficulty > 0) return full / 2 - 60
    return difficulty === 0 ? full / 2 + 120 : full + 60
  }

  override get plan(): MissilePlan {
    return field
  }

  override initialize(): void {
    super.initialize()
    this.battleObject().addBuff('def_up', endless)
    playNormalSe('dracula_magic_field')
  }

  override initMembers(): void {
    super.initMembers()
    this._energyBallPositionIndex = 0
    this._energyBallGenerateCounter =
      Game_DraculaMagicField.maxEndTime($gameSystem.difficulty()) - firstPairAfter
    this._hasHitSrcIdArr = []
  }

  setBossEventId(id: number): void {
    this.setOwner(id)
  }

  isHitable(source: Game_CharacterBase): boolean {
    return !this._hasHitSrcIdArr.includes(source.eventId())
  }

  override live(): void {
    this.hold()
    this.glow()
    if (this._age > 0) this.generateBalls()
    if (this.hasLostOwner()) this.requestRemove()
  }

  private generateBalls(): void {
    const difficulty = $gameSystem.difficulty()
    if (this._energyBallGenerateCounter < Game_DraculaMagicField.maxEndTime(difficulty)) {
      this._energyBallGenerateCounter += this.deltaTime()
      return
    }
    const [aside, y] =
      places[difficulty > 0 ? 'hard' : difficulty < 0 ? 'easy' : 'usual'][this._energyBallPositionIndex]!
    const pair = [-aside, aside].map(x => {
      const made = new Game_DraculaEnergyBall()
      made.setTarget(this.px, this.py, this.px + x, y, glides)
      return made
    })
    $gameMap.createCharacters(...pair)
    this._energyBallGenerateCounter = 0
    this._energyBallPositionIndex = (this._energyBallPositionIndex + 1) % (2 + round(difficulty))
  }

  /** The heroine's blows do no harm, but are heard. */
  override beHit(...blow: Parameters<Game_CharacterBase['beHit']>): void {
    const [, , source] = blow
    if (!(source instanceof Game_DraculaEnergyBall) || !this.isHitable(source)) {
      super.beHit(...blow)
      return
    }
    this._hasHitSrcIdArr.push(source.eventId())
    const battleObject = this.battleObject()
    battleObject.hp = battleObject._hp - 1
    $gameMap.addDamageDigit(this, 1)
    this.requestAnimation(struck.effect, { physicsPosition: true })
    $gamePlayer.battleObject().addZp(struck.zp)
    super.beHit(false, 1, ...(blow.slice(2) as []))
  }
}
