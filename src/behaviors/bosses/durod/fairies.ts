/*
 * Runs the five fairies that fight for the boss: in each step a fairy checks that its owner is
 * still there, floats, and, if it is free to act, handles its attack and then its movement. Four
 * values are shared by these two halves: a countdown, the index of the next attack, the target and
 * a flag for having arrived. When the countdown runs out a target is chosen, movement brings the
 * fairy there and raises the flag, and the next free step tries the attack. Once the attack is
 * accepted, the index moves on and the countdown starts again. The concrete fairies differ in
 * their plan, targets and skills, and one of them blinks instead of flying.
 */
import { atDifficulty, harder } from '../../../combatdata/byDifficulty.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'
import { Blink } from '../../../visuals/SeenCharacter.ts'
import { isPlayerRight } from '../roomHalves.ts'

/** By difficulty. */
type Steps = ReadonlyMap<number, number>

/**
 * The keys are the difficulty values, so the four numbers must be given from the easiest to the
 * hardest.
 */
const steps = (easy: number, usual: number, hard: number, hardest: number): Steps =>
  new Map([
    [-1, easy],
    [0, usual],
    [0.5, hard],
    [1, hardest],
  ])

const exclamationMark = 1
const arrived = { x: 8, y: 8, middle: 12 } as const

/** One of five who fight for Durod. They float until somebody strikes them down, or she is beaten. */
export abstract class Game_DurodFairy extends Missile {
  /**
   * Durod calls this before she puts the fairy on the map, so that live can already ask for the
   * owner in its first step.
   */
  setBossEventId(id: number): void {
    this.setOwner(id)
  }

  controlAttack(): void {}
  controlMove(): void {}

  override live(): void {
    // Without an owner its HP drop to 0, so it doesn't outlast the fight.
    if (this.hasLostOwner()) this.battleObject().hp = 0
    this.suspendGravity()
    this.executeFrictionY()
    // During an attack or a stagger neither the countdown nor the flight goes on; rests are
    // therefore counted from the end of the attack.
    if (this.isAttackOutControl() || this.isBodyAttacking()) return
    this.controlAttack()
    if (!this.noControlTime()) this.controlMove()
  }
}

interface FairyPlan extends MissilePlan {
  /** How many attacks it has; it uses them in turn. */
  readonly lessons: number
  /** From one attack to the next. */
  readonly rests: Steps
  /** Pixels a step on the usual difficulty, for who flies. */
  readonly speed?: { readonly x: number; readonly y: number }
}

/** Waits, flies to the place of its next attack, begins it, and chooses the next. */
export abstract class Game_DurodFairy1 extends Game_DurodFairy {
  /**
   * These are declared only and get their values in initMembers: a real field would be initialised
   * after the base constructor has run and wipe what was set during it.
   */
  declare _nextAttackCounter: number
  declare _skillIndex: number
  declare _readyToAttack: boolean
  declare _targetX: number
  declare _targetY: number
  /** The first wall or floor on its way will do. */
  declare _targetShouldSkipTerrain: boolean

  override initMembers(): void {
    super.initMembers()
    // Must be above 0. The target is chosen at the moment the countdown crosses 0, so with 0 here
    // the fairy would first head for the point 0, 0.
    this._nextAttackCounter = 1
    this._skillIndex = 0
    this._readyToAttack = false
    this._targetX = this._targetY = 0
    this._targetShouldSkipTerrain = false
  }

  abstract override get plan(): FairyPlan
  /** True: not now. */
  abstract doAttack(): boolean
  abstract generateNextTarget(): void

  nextAttackCounter(): number {
    return atDifficulty(this.plan.rests)
  }

  /**
   * A plan without speed gives 0, for the fairy that doesn't fly.
   */
  xSpeed(): number {
    return this.plan.speed ? harder(this.plan.speed.x, 1) : 0
  }

  ySpeed(): number {
    return this.plan.speed ? harder(this.plan.speed.y, 1) : 0
  }

  controlSkillIndex(): void {
    this._skillIndex = (this._skillIndex + 1) % this.plan.lessons
  }

  /**
   * The terrain flag is reset to false unless it is passed, so it never carries over from the
   * target before.
   */
  setTarget(x: number, y: number, skipsTerrain = false): void {
    this._targetX = x
    this._targetY = y
    this._targetShouldSkipTerrain = skipsTerrain
  }

  override controlAttack(): void {
    if (this._readyToAttack) {
      // doAttack answers true when the skill was refused; the flag then stays up and the attack is
      // tried again in the next free step.
      this._readyToAttack = this.doAttack()
      if (!this._readyToAttack) {
        // The index moves on before the rest is asked for, because nextAttackCounter may depend on
        // the coming attack, as it does for the fire fairy. generateNextTarget sees the new index
        // as well.
        this.controlSkillIndex()
        this._nextAttackCounter = this.nextAttackCounter()
      }
    }
    if (this._nextAttackCounter <= 0) return
    this._nextAttackCounter -= this.deltaTime()
    // Reached once per rest, since the check above returns from then on. The target is thus fixed
    // when the rest ends and does not follow the heroine during the flight.
    if (this._nextAttackCounter <= 0) this.generateNextTarget()
  }

  override controlMove(): void {
    // While it rests it isn't steered.
    if (this._nextAttackCounter > 0) return
    if (this.isInTarget()) this._readyToAttack = true
    else this.moveToTarget()
  }

  isInTarget(): boolean {
    // Touching terrain counts as arrival, so a target inside or behind a wall cannot hold up the
    // attack forever.
    if (this._targetShouldSkipTerrain && this.impactObject()?.terrain) return true
    const [x, y] = [this._targetX - this.physicsCenterX(), this._targetY - this.physicsCenterY()]
    return Math.hypot(x, y) < arrived.middle
  }

  moveToTarget(): void {
    // Each axis runs at full speed or not at all. Within 8 pixels on both axes the distance is
    // below 11.4, less than the 12 that isInTarget asks for, so the fairy can't stop short of
    // arriving. The band is also wider than the fastest usual step of 11, which keeps it from
    // hopping to and fro across the target.
    const speed = (way: number, near: number, most: number) =>
      Math.abs(way) < near ? 0 : Math.sign(way) * most
    const vx = speed(this._targetX - this.physicsCenterX(), arrived.x, this.xSpeed())
    const vy = speed(this._targetY - this.physicsCenterY(), arrived.y, this.ySpeed())
    this.setVXWithAttackDragFx(vx)
    this._vy = vy
    if (vx !== 0) this.setDirection(vx > 0 ? Direction.right : Direction.left)
  }

  /** Begins with a sign over its head. */
  announce(skill: string): boolean {
    // Returns in the sense of doAttack, true for refused; the sign is therefore requested again
    // with each new try.
    this.requestBalloon(exclamationMark)
    return !this.requestBodyAttack(skill)
  }
}

const flies = { flag: PhysicsFlag.ghost }
const high = 487

const gold: FairyPlan = {
  ...flies,
  template: 187,
  lessons: 2,
  rests: steps(180, 100, 60, 30),
  speed: { x: 6, y: 5 },
}

/** Light in a cross, and light that aims. */
export class Game_DurodFairyGold extends Game_DurodFairy1 {
  declare _fixOrder: number
  declare _followOrder: number

  override get plan(): FairyPlan {
    return gold
  }

  override initMembers(): void {
    super.initMembers()
    this._fixOrder = 0
    this._followOrder = 0
  }

  override doAttack(): boolean {
    if (this._skillIndex === 1) return !this.requestBodyAttack('durod_fairy_gold_laser_aim')
    // The last step of the flight may have left some speed, which would carry the cross of light
    // along.
    this._vx = this._vy = 0
    return !this.requestBodyAttack('durod_fairy_gold_laser')
  }

  /** Above Durod, above the heroine and beside her; the aimed light comes from both sides of Durod. */
  override generateNextTarget(): void {
    const boss = this.owner()?.px ?? this.px
    if (this._skillIndex === 1) {
      this.setTarget(boss + (this._followOrder === 0 ? -344 : 344), 566, true)
      // Switches between 0 and 1, so the aimed light comes from the left of Durod first, then from
      // the right.
      this._followOrder = 1 - this._followOrder
      return
    }
    if (this._fixOrder === 0) this.setTarget(boss, high, true)
    else if (this._fixOrder === 1) this.setTarget($gamePlayer.px, high, true)
    else this.setTarget($gamePlayer.px + (isPlayerRight() ? -344 : 344), 730, true)
    // Moves on only with the cross, not with the aimed light, so the three places are used in turn
    // over six attacks.
    this._fixOrder = (this._fixOrder + 1) % 3
  }
}

const wood: FairyPlan = {
  ...flies,
  template: 190,
  lessons: 5,
  rests: steps(230, 150, 120, 90),
  speed: { x: 4, y: 3 },
}

/** Thorns from above, and now and then the whole tree. */
export class Game_DurodFairyWood extends Game_DurodFairy1 {
  override get plan(): FairyPlan {
    return wood
  }

  override doAttack(): boolean {
    // The second of five attacks is the trunk, the other four are spikes.
    const throwsTrunk = this._skillIndex === 1
    return !this.requestBodyAttack(
      throwsTrunk ? 'durod_fairy_wood_trunk' : this.difficultySkillName('durod_fairy_wood_spike'),
    )
  }

  override generateNextTarget(): void {
    // Attacks 0, 2 and 4 begin left of the middle and 3 on the right; for 1 it goes above the
    // heroine.
    if (this._skillIndex === 1) this.setTarget($gamePlayer.px, high, true)
    else this.setTarget($gameMap.centerX() + (this._skillIndex % 2 === 0 ? -330 : 330), high)
  }
}

const water: FairyPlan = {
  ...flies,
  template: 191,
  lessons: 2,
  rests: steps(230, 180, 160, 140),
  speed: { x: 11, y: 10 },
}

/** Bubbles all around, and a needle that flowers. */
export class Game_DurodFairyWater extends Game_DurodFairy1 {
  override get plan(): FairyPlan {
    return water
  }

  override initialize(): void {
    super.initialize()
    this.setFastMoveEffect(true)
  }

  override doAttack(): boolean {
    if (this._skillIndex === 1) return !this.requestBodyAttack('durod_fairy_water_flower')
    return this.announce(this.difficultySkillName('durod_fairy_water_bullet'))
  }

  override generateNextTarget(): void {
    if (this._skillIndex === 1) this.setTarget(this.owner()?.px ?? this.px, high, true)
    else this.setTarget($gameMap.centerX() + (isPlayerRight() ? -400 : 400), high)
  }
}

const fire: FairyPlan = { ...flies, template: 195, lessons: 3, rests: steps(60, 50, 40, 30) }
/**
 * The longer rest before each round of three, on the usual difficulty 180 steps instead of 50. The
 * first round after it appears doesn't wait for it, as the countdown then starts at 1.
 */
const beforeFirst = steps(210, 180, 160, 140)
const blink = { away: 30, effect: 60, rests: 60 } as const

/** Vanishes, and appears where the next fire will be. */
export class Game_DurodFairyFire extends Game_DurodFairy1 {
  declare _blinkCounter: number
  /** 1: it is away. */
  declare _blinkState: number

  override get plan(): FairyPlan {
    return fire
  }

  override initMembers(): void {
    super.initMembers()
    this._blinkCounter = 0
    this._blinkState = 0
  }

  override doAttack(): boolean {
    // The first two attacks set a region of fire above the heroine's place, the third throws
    // crescents from above Durod.
    if (this._skillIndex === 2)
      return !this.requestBodyAttack(this.difficultySkillName('durod_fairy_fire_prop'))
    return this.announce('durod_fairy_fire_region')
  }

  override nextAttackCounter(): number {
    return this._skillIndex === 0 ? atDifficulty(beforeFirst) : super.nextAttackCounter()
  }

  override generateNextTarget(): void {
    const above = this._skillIndex === 2 ? this.owner() : $gamePlayer
    this.setTarget(above?.px ?? this.px, 400, true)
  }

  override moveToTarget(): void {
    // One counter serves both states: 30 steps away before it appears, then 60 before it may
    // vanish again if it still isn't at its target.
    if (this._blinkCounter > 0) this._blinkCounter -= this.deltaTime()
    else if (this._blinkState === 0) {
      this._blinkState = 1
      this._blinkCounter = blink.away
      this.makeBlinkEffect(Blink.vanishing, blink.effect)
      this.setDirection(this._targetX > this.px ? Direction.right : Direction.left)
      // Nothing can strike it while it is away; appear lifts this again, so the two calls have to
      // stay paired.
      this.lockSkillInvincible()
    } else this.appear()
  }

  private appear(): void {
    this._blinkState = 0
    this._blinkCounter = blink.rests
    this.makeBlinkEffect(Blink.appearing, 0)
    this.unlockSkillInvincible()
    // Chosen anew, because the heroine may have moved during the 30 steps it was away.
    this.generateNextTarget()
    const { l, t, r, b } = this.hitOffsets()
    // Puts the middle of the hit box on the target, since isInTarget measures from there. With 20
    // pixels to the left and 30 to the right, px becomes the target less 5 and the box reaches 25
    // to either side.
    this.placeAt(this._targetX + (l - r) / 2, this._targetY + (t - b) / 2)
  }
}

/** From the middle of the room, and down from its ceiling. */
const soilPlaces = [
  [420, 372],
  [-420, 535],
  [-420, 372],
  [420, 535],
] as const
const soil: FairyPlan = {
  ...flies,
  template: 196,
  lessons: soilPlaces.length,
  rests: steps(45, 45, 45, 45),
  speed: { x: 3, y: 3 },
}

/** Comes down with a crash, and the ceiling with it. */
export class Game_DurodFairySoil extends Game_DurodFairy1 {
  override get plan(): FairyPlan {
    return soil
  }

  override doAttack(): boolean {
    return !this.requestBodyAttack(this.difficultySkillName('durod_fairy_soil_down_attack'))
  }

  override generateNextTarget(): void {
    // The plan takes its number of attacks from the length of soilPlaces, so the index always
    // finds a place, even if places are added or removed.
    const [x, y] = soilPlaces[this._skillIndex]!
    this.setTarget($gameMap.centerX() + x, y)
  }
}
