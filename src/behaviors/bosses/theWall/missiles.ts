/*
 * Makes the things that are created during the fight with the wall: a bullet and its halves, rats,
 * and a flower. The bullet flies left until it is level with the heroine, then replaces itself
 * with two fragments that inherit its flight and attack code but move vertically. A fragment that
 * hits the flower silences it. Rat and flower hold the id of the eye's event and ask for its state
 * in each step: a dazed eye kills the rats, and outside the hardest difficulty its recovery wakes
 * the flower.
 */
import { isHardest } from '../../../combatdata/byDifficulty.ts'
import { randomInt } from '../../../core/UtilsRandom.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { nameOf } from '../../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameVozi } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../../../model/Game_CharacterDynamicCreate.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'
import { GreyRat } from '../../enemies/GreyRat.ts'
import { Eye, stateOfEye } from './eyeStates.ts'
import { snap, wake } from './flowers.ts'

const inFront = 5
const bullet: MissilePlan = { template: 124, flag: PhysicsFlag.spirit, layer: inFront }
const fragment: MissilePlan = { ...bullet, template: 125 }
/**
 * Greatest horizontal distance, in pixels, at which the bullet divides.
 */
const overHer = 12

/** Flies to the left, and breaks in two above or below the heroine. With a debuff it also poisons. */
export class Game_WallDivisionBullet extends Missile {
  /**
   * `declare` emits no field, so nothing resets the value that initialize and initMembers assign.
   */
  declare _hasDebuff: boolean

  override get plan(): MissilePlan {
    return bullet
  }

  override initialize(debuff = false): void {
    super.initialize()
    this.lockInvincible()
    // Set after the base has been initialized, because initMembers puts the flag back to false.
    this._hasDebuff = debuff
  }

  override initMembers(): void {
    super.initMembers()
    this._immueFixObject = true
    this._hasDebuff = false
  }

  dirX(): number {
    return -1
  }

  dirY(): number {
    return 0
  }

  attackName(): string {
    return this._hasDebuff ? 'evil_wall_division2' : 'evil_wall_division'
  }

  /**
   * The three steps don't exclude one another: a bullet that has just met terrain can still divide
   * in the same step.
   */
  override live(): void {
    this.updateMove()
    this.updateRemove()
    this.updateDivision()
  }

  updateMove(): void {
    const { maxMoveSpeed } = this.battleObject()
    this.fly(this.dirX() * maxMoveSpeed, this.dirY() * maxMoveSpeed)
  }

  updateRemove(): void {
    if (this.impactObject()?.terrain || this.isOutMapBound()) this.requestRemove()
  }

  override updateAttack(): void {
    super.updateAttack()
    this.requestBodyAttack(this.attackName())
  }

  updateDivision(): void {
    // With her at 700, a bullet at 713 flies on and one at 712 divides. Height plays no part.
    if (Math.abs(this.px - $gamePlayer.px) > overHer) return
    this.makeDivision()
    // Without this the bullet would still be near her in the next step, and would divide again.
    this.requestRemove()
  }

  makeDivision(): void {
    // -1 goes up and 1 goes down, as y grows downwards. Both halves start where the bullet is and
    // inherit its debuff.
    const halves = [-1, 1].map(way => {
      const half = new Game_WallDivisionBulletFragment(this._hasDebuff)
      half.setDirY(way)
      half.placeAt(this.px, this.py)
      return half
    })
    $gameMap.createCharacters(...halves)
    this.playPlayerRoundSe('wall_bullet_division')
  }

  override shouldUseImmuePhysicsObject(): boolean {
    return true
  }
}

/** Half of it, on its way up or down. */
export class Game_WallDivisionBulletFragment extends Game_WallDivisionBullet {
  declare _dirY: number

  override get plan(): MissilePlan {
    return fragment
  }

  override initMembers(): void {
    super.initMembers()
    // With 0 a fragment stands still, so setDirY has to follow its creation.
    this._dirY = 0
  }

  setDirY(way: number): void {
    this._dirY = way
  }

  override dirX(): number {
    return 0
  }

  override dirY(): number {
    return this._dirY
  }

  override attackName(): string {
    return this._hasDebuff ? 'evil_wall_division_fragment2' : 'evil_wall_division_fragment'
  }

  /**
   * Left empty on purpose: a fragment starts within 12 pixels of the heroine, and the inherited
   * test would divide it again at once.
   */
  override updateDivision(): void {}
}

/**
 * `falls` is the downward speed on the wall, and `behindWall` the layer while running, below the
 * wall front's 2.
 */
const rat = { template: 118, running: ';gray_rat_running', falls: 3, behindWall: 1 } as const
const onFoot = {
  standingImage: ';gray_rat',
  movingImage: ';gray_rat_move',
  staggerImage: ';gray_rat_stagger',
  jumpUpImage: ';gray_rat',
  jumpDownImage: ';gray_rat',
} as const

/** Comes down from the wall; on the ground it is a grey rat, and prefers Zozuz. */
export class Game_WallRat extends Game_CharacterDynamicCreate {
  declare _statemBehavior: GreyRat
  declare _isRunning: boolean
  declare _runningSpeedX: number
  declare _runningSpeedY: number
  declare _bossEventId: number

  override battleObjectId(): number {
    return rat.template
  }

  override initialize(): void {
    super.initialize()
    this.setDirection(Direction.left)
    this._statemBehavior = new GreyRat()
    // The behavior sets itself up first, so the settings below have the last word until the rat
    // lands.
    this._statemBehavior.initStatemMembers(this.asEvent())
    // A draw of 5 gives -2.5: to the left, and different from rat to rat.
    this._runningSpeedX = -randomInt(4, 6) / 2
    this._physicsFlag = PhysicsFlag.ghost
    this.lockSkillInvincible()
    const battleObject = this.battleObject()
    // 0 when Zozuz isn't there to be preferred, or in Tobrel mode; otherwise 1.
    battleObject.factorA = $gameVozi.isRemove() || $gameVozi.isTobrelMode() ? 0 : 1
    battleObject.jumpStrength = 0
    battleObject.jumpUpImage = battleObject.jumpDownImage = rat.running
    this.setCommonImage(rat.running)
  }

  override initMembers(): void {
    super.initMembers()
    this._immueFixObject = true
    this._isRunning = true
    this._runningSpeedX = 0
    this._runningSpeedY = rat.falls
    this._bossEventId = 0
  }

  /** Behaviours only know events; what they ask of one, this has as well. */
  private asEvent(): Game_Event {
    return this as unknown as Game_Event
  }

  setBossEventId(id: number): void {
    this._bossEventId = id
  }

  override doPState(): void {
    // Holds on the wall as well as on the ground: a dazed eye takes its rats with it.
    if (stateOfEye(this._bossEventId) === Eye.dazed) this.battleObject().hp = 0
    // The grey rat's behavior gets control on the step after landing, since land() itself doesn't
    // call it.
    if (!this._isRunning) this._statemBehavior.doPState(this.asEvent())
    else if (this.isGrounding()) this.land()
    else {
      // On the wall gravity is off and the speed is set anew in each step, so the rat comes down
      // evenly on a slant.
      this.suspendGravity()
      this._vx = this._runningSpeedX
      this._vy = this._runningSpeedY
    }
  }

  /**
   * Takes back what initialize set for the run: pictures, invincibility and the ghost flag, along
   * with the suspended gravity. From here on the rat can be struck and collides as a unit.
   */
  private land(): void {
    this._isRunning = false
    Object.assign(this.battleObject(), onFoot)
    this.resetImage(onFoot.standingImage)
    this.resumeGravity()
    this.unlockSkillInvincible()
    this._physicsFlag = PhysicsFlag.unit
  }

  override detectState(): void {
    super.detectState()
    // Left out during the run, so that the behavior can't choose a state for a rat that isn't on
    // its feet yet.
    if (!this._isRunning) this._statemBehavior.detectState(this.asEvent())
  }

  override doPStateChange(old: number, state: number): void {
    super.doPStateChange(old, state)
    this._statemBehavior.doPStateChange(this.asEvent(), old, state)
  }

  commonDoPStateChange(old: number, state: number): void {
    this.commonDoPStateChangeWithJump(old, state)
  }

  override screenZ(): number {
    // Running it is drawn behind the wall front, and from landing on in front of it.
    return this._isRunning ? rat.behindWall : inFront
  }

  override shouldUseImmuePhysicsObject(): boolean {
    return true
  }
}

const flower = { template: 126, struck: 88, sleepsFor: 1450 } as const

/**
 * Sends Zozuz's bombs back. Silent, it wakes once the eye isn't dazed any more; on the hardest difficulty after some
 * time.
 */
export class Game_WallPurpleFlower extends Game_CharacterDynamicCreate {
  /** 1: it is silent. */
  declare _state: number
  /**
   * Counts how long the flower has been silent; used on the hardest difficulty.
   */
  declare _restartTime: number
  /** The eye is dazed, or has been. */
  declare _readyRespawn: boolean
  declare _bossEventId: number

  override battleObjectId(): number {
    return flower.template
  }

  override initialize(): void {
    super.initialize()
    this._physicsFlag = PhysicsFlag.ghost
    this.setDirection(Direction.left)
    this.resetImage(this.battleObject().standingImage)
  }

  override initMembers(): void {
    super.initMembers()
    this._state = 0
    this._restartTime = 0
    this._readyRespawn = false
    this._bossEventId = 0
  }

  setBossEventId(id: number): void {
    this._bossEventId = id
  }

  override doPState(): void {
    this.suspendGravity()
    this._vx = this._vy = 0
    // Awake it attacks until snap() reports a fragment's hit, which also makes it invincible.
    // Silent, it waits for the eye to be dazed and then for that to end; an eye that was never
    // dazed doesn't wake it.
    if (this._state === 0) {
      this._restartTime = 0
      if (snap(this, flower.struck)) this._state = 1
    } else if (isHardest()) this.sleep()
    else if (stateOfEye(this._bossEventId) === Eye.dazed) this._readyRespawn = true
    else if (this._readyRespawn) this.comeRound()
  }

  private sleep(): void {
    this._restartTime += this.deltaTime()
    // Shows how far the sleep has come: after 725 of 1450 it is 0.5. The cap keeps the last step
    // from going over 1.
    this.setSpecProgress(Math.min(1, this._restartTime / flower.sleepsFor))
    if (this._restartTime >= flower.sleepsFor) this.comeRound()
  }

  private comeRound(): void {
    this._state = 0
    this._readyRespawn = false
    // Lifts the invincibility that snap() set, and clears the progress shown by sleep().
    wake(this)
  }

  /** Silent, it has the picture that others have as they walk. */
  override detectState(): void {
    super.detectState()
    this.setPstate(this._state)
  }

  override onAttackHit(...[onHit, target, where]: Parameters<Game_CharacterBase['onAttackHit']>): boolean {
    // For any other target the base method isn't even called, so the flower's attack hits nothing
    // but the bombs.
    return nameOf(target) === 'Game_VoziBombPartner' && super.onAttackHit(onHit, target, where)
  }
}
