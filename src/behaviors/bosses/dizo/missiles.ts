import { byDifficulty, harder } from '../../../combatdata/byDifficulty.ts'
import { makeRegularPolygon } from '../../../core/UtilsGeometry.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { type BoomPlan, Game_CommonBoom } from '../../../spawned/Game_CommonBoom.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'
import { outlines } from '../../../spawned/outlines.ts'
import { send } from '../../../spawned/sending.ts'
import { blueBlast, Game_DizoBlueBallBoom } from '../measuringDoll/missiles.ts'

const inFront = 5

// ---- in a good mood

const goodNews: BoomPlan = { ...blueBlast, boomEffectId: 251 }

/** Bursts around her when she has held it in for long enough. */
export class Game_DizoBlueBallBoom2 extends Game_DizoBlueBallBoom {
  override get plan(): BoomPlan {
    return goodNews
  }

  override extraScale(): number {
    return harder(0.55, 0.1)
  }
}

const landing: BoomPlan = {
  template: 321,
  damage: 18,
  staggerTime: 35,
  boomEffectId: 250,
  maxExistTime: 15,
  keepsEffect: true,
  radiusPerScale: 150,
  initScale: 0.25,
  scaleIncreasePerFrame: 0.09,
}

/** Bursts under her feet as she lands. */
export class Game_DizoJumpAttackBoom extends Game_CommonBoom {
  override get plan(): BoomPlan {
    return landing
  }
}

const answer: BoomPlan = { ...blueBlast, damage: 25, boomEffectId: 248 }

export class Game_DizoPositiveShieldBoom extends Game_DizoBlueBallBoom {
  override get plan(): BoomPlan {
    return answer
  }

  override extraScale(): number {
    return harder(0.5, 0.1)
  }
}

const balloon: MissilePlan = { template: 362, isUntouchable: true, effect: 249 }
const burstsAfter = 150

/** Rises from where her golden shield was struck, and bursts. */
export class Game_DizoPositiveShieldBullet extends Missile {
  override get plan(): MissilePlan {
    return balloon
  }

  override live(): void {
    this.suspendGravity()
    this._vy = -1
    if (this._age < burstsAfter) {
      this.glow()
      return
    }
    this.requestRemove()
    send(new Game_DizoPositiveShieldBoom(), this.px, this.py)
  }
}

const kiss: MissilePlan = {
  template: 364,
  shape: makeRegularPolygon(30, 8),
  layer: inFront,
  hit: { staggerTime: 35, damage: 13, ...strikesAgain },
}

/** A kiss that follows the heroine. */
export class Game_DizoFollowBullet extends Missile {
  declare _moveX: number
  declare _moveY: number

  override get plan(): MissilePlan {
    return kiss
  }

  override initMembers(): void {
    super.initMembers()
    this._moveX = 0
    this._moveY = -1
  }

  override live(): void {
    this.suspendGravity()
    if (this.isOutMapBound() || this.hasLostOwner()) {
      this.requestRemove()
      return
    }
    this.strike()
    if (this._age < harder(480, 90)) this.turnToHeroine()
    this.fly(this._moveX, this._moveY)
  }

  private turnToHeroine(): void {
    const dx = $gamePlayer.physicsCenterX() - this.px
    const dy = $gamePlayer.physicsCenterY() - this.py
    const distance = Math.hypot(dx, dy)
    if (distance === 0) return
    const speed = byDifficulty({ hard: 3, usual: 2.5, easy: 2 })
    this._moveX = (dx / distance) * speed
    this._moveY = (dy / distance) * speed
  }
}

const head = ';dizo_thought'
const thought: MissilePlan = { template: 362, isUntouchable: true, effect: 252 }
const hovering = { rises: -2, near: 10, above: 20, speed: 4, steps: 400 } as const

/** A thought that has left her head: it hangs over the heroine and goes off. */
export class Game_DizoHeadBulletGenerator extends Missile {
  /** Steps that it has hung there. */
  declare _removeCounter: number

  override get plan(): MissilePlan {
    return thought
  }

  override initialize(): void {
    super.initialize()
    this.setCommonImage(head)
  }

  override initMembers(): void {
    super.initMembers()
    this._removeCounter = 0
  }

  /** Its skill is another's, whose picture it would show. */
  override preferAttackImage(): string {
    return head
  }

  override live(): void {
    if (this.hasLostOwner()) {
      this.requestRemove()
      return
    }
    this.suspendGravity()
    this.glow({ fadeOut: 30 })
    if (Math.abs(this.py - $gameMap.centerY()) >= hovering.near) this._vy = hovering.rises
    else if (this._removeCounter < hovering.steps) this.hover()
    else this.requestRemove()
  }

  private hover(): void {
    this._removeCounter += this.deltaTime()
    const aside = $gamePlayer.px - this.px
    const speed = Math.abs(aside) <= hovering.above ? 0 : Math.sign(aside) * harder(hovering.speed, 1)
    this.fly(speed, 0)
    if (this.requestBodyAttack('mechine_cat1_bullet')) this.reduceAttackCD(harder(0, 20))
  }
}

// ---- in a bad one

const sigh: MissilePlan = {
  template: 365,
  shape: outlines.sigh,
  effect: 253,
  layer: inFront,
  hit: { staggerTime: 35, damage: 14, ...strikesAgain },
}
const sighs = { steps: 600, aside: 9, tumbles: 1.5 } as const
const heroines = 0

/** A wave that flies ahead. Struck up or down it flies there, and from then on hurts enemies. */
export class Game_DizoProp extends Missile {
  /** 0 flies as it was sent; 1 struck down, -1 struck up. */
  declare _triggerUpDown: number

  constructor(ownerId: number) {
    super(ownerId)
  }

  override get plan(): MissilePlan {
    return sigh
  }

  override initialize(ownerId = 0): void {
    super.initialize()
    this.setOwner(ownerId)
    this.setDirection(this.owner()?.direction() ?? Direction.right)
  }

  override initMembers(): void {
    super.initMembers()
    this._triggerUpDown = 0
  }

  override live(): void {
    const isOver = this._age >= sighs.steps || this.isOutMapBound()
    if (isOver || this.hasLostOwner()) {
      this.requestRemove()
      return
    }
    this.suspendGravity()
    if (this._triggerUpDown !== 0) this.fly(0, sighs.aside * this._triggerUpDown)
    else {
      if (!this.isOutControl()) this.updateMoveSimple(this.direction() === Direction.left, harder(1, 0.15))
      this._vy = 0
    }
    this.glow({ syncMirror: true, rotation: this.rotation() })
    this.strike()
  }

  override requestAttackForce(...push: Parameters<Missile['requestAttackForce']>): void {
    const [, fy] = push
    if (fy === 0) {
      super.requestAttackForce(...push)
      return
    }
    this._triggerUpDown = Math.sign(fy)
    this.lockSkillInvincible()
    this.setVertices(outlines.sigh)
    this.setDirection(Direction.right)
    this.setRotation(fy > 0 ? Math.PI / 2 : (3 * Math.PI) / 2)
    this.applyVerticesRotation()
  }

  override setNoControlTime(time: number): void {
    super.setNoControlTime(round(time * sighs.tumbles))
  }

  override battleTeam(): number {
    return this._triggerUpDown === 0 ? super.battleTeam() : heroines
  }
}
