import { byDifficulty } from '../combatdata/byDifficulty.ts'
import { Game_BattleObject } from '../combatdata/Game_BattleObject.ts'
import { Ornament } from '../combatdata/items/ornaments.ts'
import { AttackFrame } from '../combatdata/skills/AttackFrame.ts'
import { round } from '../core/UtilsNumbers.ts'
import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import { create } from '../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameTemp } from '../engine/model/game.ts'
import { ports } from '../engine/model/ports.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { Axis, isSideBound } from '../physics/body/collisionClasses.ts'
import { PhysicalEvent } from '../physics/PhysicalEvent.ts'
import { playPlayerRoundSe } from '../visuals/soundCues.ts'
import { type Approach, hasGivenUp } from './machine/scriptedWalk.ts'
import { State } from './machine/states.ts'

/** What a script has a character do while its behaviour pauses. */
export type ScriptedCommand =
  | { name: 'moveTo'; x: number; y: number; direction: number; tries?: Approach }
  | { name: 'moveToScreenEdge'; direction: number; tries?: Approach }

/** Pixels ahead that a walker looks for something to jump over. */
const lookAhead = 24
const liftTries = 8

/** HP from which each further coin falls. */
const coinSteps = [40, 50, 60] as const
const richFrom = 70

/** How events die, fall, walk and come back. */
export class FightingEvent extends PhysicalEvent {
  declare _battleObject: Game_BattleObject | null
  /** Its behaviour pauses, and `_commonCommand` counts. */
  declare _statemPause: boolean
  declare _commonCommand: ScriptedCommand | null
  /** The picture of its special move has been shown. */
  declare _zxcOnce: boolean
  declare _shouldExecuteAfterDeath: boolean
  /** It has fallen out of the map, and that has been seen to. */
  declare _hasFallen: boolean

  override initMembers(): void {
    super.initMembers()
    this._battleObject = null
    this._statemPause = false
    this._commonCommand = null
    this._zxcOnce = false
    this._shouldExecuteAfterDeath = false
    this._hasFallen = false
  }

  override battleObject(): Game_BattleObject | null {
    return this._battleObject
  }

  initBattleObject(this: Game_Event, templateId: number): void {
    if (!Game_BattleObject.template().has(templateId)) this.warn(`there is no template ${templateId}`)
    this._battleObject = new Game_BattleObject(templateId)
    this._physicsFlag = this._battleObject.physicsFlag
    this._enableHibernate = this._battleObject.longDistanceHibernate
    this.resetHitOffset()
  }

  resizeHp(rate: number): void {
    const battleObject = this._battleObject
    if (battleObject) battleObject.hp = battleObject.mhp = round(battleObject.mhp * rate)
  }

  override checkZXCOnceMap(): boolean {
    return !this._zxcOnce && ports.settings.zxcCutsceneEnabled
  }

  override setPlayerZXCOnce(): void {
    this._zxcOnce = true
  }

  /** Its bar fills until the skill can begin again. The cuts are those by which its cooldown is shortened. */
  showAttackCd(this: Game_Event, name: string, normalCut: number, hardCut: number): void {
    const cut = byDifficulty({ hard: hardCut, usual: normalCut, easy: 0 })
    const length = (AttackFrame.info(name)?.cd ?? 0) - cut
    this.setSpecProgress(length > 0 ? 1 - this.getCd(name) / length : 1)
  }

  // ---- death ----

  override deathFadeoutDuration(): number {
    return this._battleObject?.deathFadeoutDuration || super.deathFadeoutDuration()
  }

  override performDeath(this: Game_Event, scale: number): void {
    super.performDeath(scale)
    this.performDeathCoin()
    this.performDeathDropRecover()
    this.triggerDeathTask()
    this.triggerEventStartAfterDeath()
    this.statemBehavior().onDeath(this)
  }

  performDeathCoin(this: Game_Event): void {
    const battleObject = this._battleObject
    if (!battleObject) return
    const drop = (value: number, count = 1) => {
      for (let i = 0; i < count; i++) this.dropCoin(value)
    }
    for (const { num, count } of battleObject.coin) drop(num, count)
    if (!battleObject.coinLevel) return
    const { mhp } = battleObject
    drop(5, $gamePlayer.wears(Ornament.coinMagnet) ? 2 : 1)
    if (mhp >= richFrom) drop(5)
    else drop(1, 1 + coinSteps.filter(hp => mhp >= hp).length)
  }

  performDeathDropRecover(this: Game_Event): void {
    if (!this._battleObject?.mapRecoverCreate) return
    const isBig = $gamePlayer.wears(Ornament.recoveryMagnet)
    const pickup = create<Game_CharacterBase>(isBig ? 'Game_MapRecoverBig' : 'Game_MapRecover')
    pickup.placeAt(this.physicsCenterX(), this.physicsCenterY())
    $gameMap.createCharacter(pickup)
  }

  triggerDeathTask(): void {
    const id = this._battleObject?.templateId()
    if (id !== undefined) $gamePlayer.actor().triggerTask('event_death', id)
  }

  triggerEventStartAfterDeath(): void {
    if (this._shouldExecuteAfterDeath) this.start()
  }

  /** Back to life, as its page has it. */
  respawn(this: Game_Event): void {
    this.physics = true
    this._deathAnimationCompleted = false
    this._deathFadeoutCounter = 0
    this._staggerTime = 0
    this.setOpacity(255)
    this.setupPageSettings()
    this.requestStateChange()
  }

  override beHit(this: Game_Event, ...blow: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...blow)
    const flag = this._battleObject?.specailHitFlag ?? 0
    if (flag !== 0 && this.isDeath()) $gameMap.addSpecialCircleHit(this.eventId(), flag)
  }

  // ---- falls ----

  override updateFallDown(this: Game_Event): void {
    if (!this.isFallDown()) {
      this._hasFallen = false
      return
    }
    if (this._hasFallen) return
    const battleObject = this._battleObject
    if (battleObject?.fallDownCommonEventId) $gameTemp.queueCommonEvent(battleObject.fallDownCommonEventId)
    if (battleObject?.fallDownReset) {
      this.revertToLastGroundingPos()
      if (battleObject.fallDownSe) this.playPlayerRoundSe(battleObject.fallDownSe)
      return
    }
    this._hasFallen = true
    this.requestRemove()
    if (battleObject) battleObject.hp = 0
    this.erase()
  }

  /** To its place on the map, and out of whatever stands there now. A fall never heals. */
  override revertToLastGroundingPos(this: Game_Event): void {
    const record = this.record()
    const old = this._battleObject
    if (record) this.locate(record.x, record.y)
    this.setupPageSettings()
    this.clearPhysicsObject()
    const { px, py } = this
    let tries = 0
    while (tries < liftTries && this.hitPreviewNoVGround()) {
      this.shift(0, -$gameMap.tileHeight())
      tries++
    }
    if (tries === liftTries) this.placeAt(px, py)
    if (!this._battleObject || !old) return
    this._battleObject._hp = old._hp
    this._battleObject.fallDownReset = old.fallDownReset
  }

  // ---- walks ----

  /** One step that way, with a jump over what is ahead. */
  commonDirectionMove(this: Game_Event, direction: number): void {
    const { moveStrength, maxMoveSpeed, jumpStrength } = this._battleObject!
    const isLeft = direction === Direction.left
    if (this.isGrounding() && this.hitPreview(isLeft ? -lookAhead : lookAhead, 0)) {
      playPlayerRoundSe(this, 'Jump1', 0.6)
      this._vy = jumpStrength
    } else this.performMove(moveStrength, maxMoveSpeed, isLeft, !isLeft)
  }

  /** Turns to where it runs at full speed. */
  smoothDirection2(this: Game_Event, maxMoveSpeed = this._battleObject!.maxMoveSpeed): void {
    if (this.isBodyAttacking()) return
    const speed = maxMoveSpeed || this._battleObject!.maxMoveSpeed
    if (this._vx >= speed && this.direction() === Direction.left) this.setDirection(Direction.right)
    else if (this._vx <= -speed && this.direction() === Direction.right) this.setDirection(Direction.left)
  }

  /** The same, and who hardly moves stands still. */
  smoothDirection(this: Game_Event, maxMoveSpeed = this._battleObject!.maxMoveSpeed): void {
    if (this.isBodyAttacking()) return
    this.smoothDirection2(maxMoveSpeed)
    if (Math.abs(this.vx) <= 1 && this.isGrounding() && !this.isDeath()) this.setPstate(State.standing)
  }

  // ---- scripts ----

  pauseStatem(): void {
    this._statemPause = true
  }

  resumeStatem(): void {
    this._statemPause = false
  }

  setCommonCommand(name: ScriptedCommand['name'], fields: object): void {
    this._commonCommand = { ...fields, name } as ScriptedCommand
  }

  delCommonCommand(): void {
    this._commonCommand = null
  }

  /** Walks where a script has sent it. Who can't get there is put there. */
  commonCommandDoPState(this: Game_Event, _state: number): void {
    const command = this._commonCommand
    if (!this._battleObject) this.delCommonCommand()
    else if (command?.name === 'moveTo') this.walkTo(command)
    else if (command?.name === 'moveToScreenEdge') this.walkOffScreen(command)
    else this.delCommonCommand()
  }

  walkTo(this: Game_Event, command: ScriptedCommand & { name: 'moveTo' }): void {
    const { x, y, direction } = command
    if (this.isPointIn(x, y) || this.isPointIn(x, y - $gameMap.tileHeight())) {
      this.setDirection(direction)
      this.delCommonCommand()
      return
    }
    if (hasGivenUp(command, Math.hypot(x - this.px, y - this.py))) {
      this.warn(`it can't walk to ${x}, ${y}`)
      this.placeAt(x, y)
      this._vx = this._vy = 0
      this.setDirection(direction)
      this.delCommonCommand()
      return
    }
    if (this.isXIn(x)) return
    this.commonDirectionMove(this.px > x ? Direction.left : Direction.right)
    if (this.isGrounding() && this.py - this.hitOffsetT() + this.hitOffsetB() > y)
      this._vy = this._battleObject!.jumpStrength
  }

  walkOffScreen(this: Game_Event, command: ScriptedCommand & { name: 'moveToScreenEdge' }): void {
    const { direction } = command
    const impact = this._impact
    const isAtEdge = isSideBound(impact?.type)
    const isStuck = hasGivenUp(command, direction === Direction.left ? this.px : -this.px)
    if (isStuck) this.warn("it can't walk off the screen")
    if (isStuck || isAtEdge || this.isXOutOfScreen()) {
      this.delCommonCommand()
      return
    }
    this.commonDirectionMove(direction)
    if (this.isGrounding() && impact && this._impactDirection === Axis.horizontal)
      this._vy = this._battleObject!.jumpStrength
  }
}
