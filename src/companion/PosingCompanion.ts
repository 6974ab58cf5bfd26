import type { Game_BattleObject } from '../combatdata/Game_BattleObject.ts'
import { $gameMap, $gamePlayer, $gameSwitches } from '../engine/model/game.ts'
import type { Game_Vozi } from '../model/Game_Vozi.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { State } from '../statem/machine/states.ts'
import { ArrivingCompanion } from './ArrivingCompanion.ts'

/** Of `_lifeMode`: as ever, worn out, on the ground, and there again, otherwise. */
export const LifeMode = { usual: 0, wornOut: 1, seated: 2, seatedToo: 3 } as const

const behindOthers = 1
const wornOutRate = 1 / 3
/** Steps in which she catches her breath: next to the heroine, in front of a wall. */
const rest = { besideHer: 60, atWall: 180 } as const
const nearHer = 120

/** The pass where she drags herself on, and lies down; a switch hides her then. */
const pass = { map: 342, until: 850, hides: 229 } as const

/** States in which one sees her breathe; in others she drags herself along. */
const breathing: readonly number[] = [State.standing, State.staggered, State.dead, State.shivering]

/** She in the heroine's clothes. */
const costume = {
  standingImage: ';quarn_standing',
  movingImage: ';quarn_move',
  jumpUpImage: ';quarn_jump_up',
  jumpDownImage: ';quarn_jump_down',
  jumpMiddleImage: ';quarn_jump_middle',
  doubleJumpUpImage: ';vozi_jump_up',
  staggerImage: ';quarn_stagger',
  coldImage: ';quarn_cold',
} satisfies Partial<Game_BattleObject>

/** Stories have her lie down, sit, or dress up. */
export class PosingCompanion extends ArrivingCompanion {
  declare _lifeMode: number
  /** Steps that the worn-out one still rests. */
  declare _lifeMode1MoveWaiting: number
  /** Where she was when it began. */
  declare _lifeMode2PositionX: number
  declare _lifeMode2PositionY: number
  /** She wears the heroine's clothes, and fights no more than those do. */
  declare _tobrelMode: boolean

  override initMembers(): void {
    super.initMembers()
    this._lifeMode = LifeMode.usual
    this._lifeMode1MoveWaiting = 0
    this._lifeMode2PositionX = 0
    this._lifeMode2PositionY = 0
    this._tobrelMode = false
  }

  override lifeMode(): number {
    return this._lifeMode
  }

  performDeathing(this: Game_Vozi, mode: number = LifeMode.wornOut): void {
    this._lifeMode = mode
    this._lifeMode2PositionX = this.px
    this._lifeMode2PositionY = this.py
    this.setTemporaryScreenZ(behindOthers)
    this.requestStateChange()
  }

  resetLifeMode(this: Game_Vozi): void {
    this._lifeMode = LifeMode.usual
    this._physicsFlag = PhysicsFlag.unit
    this.clearTemporaryScreenZ()
    this.setOpacity(255)
    this.unlockSkillInvincible()
    this.requestStateChange()
  }

  /** In place of all that she else does. */
  updateLifeMode(this: Game_Vozi): void {
    if (this._lifeMode === LifeMode.wornOut) this.updateDeathing()
    else this.updateDeathBody()
  }

  /** Drags herself after the heroine, as long as nobody is there to be afraid of. */
  updateDeathing(this: Game_Vozi): void {
    this._physicsFlag = PhysicsFlag.ghost
    if ($gameMap.mapId() === pass.map) {
      if (this.px < pass.until) this.updateMoveSimple(false)
    } else if (this._lifeMode1MoveWaiting > 0) this._lifeMode1MoveWaiting--
    else if (!$gameMap.allCharacters().some(other => this.isValidTarget(other))) this.dragAlong()
  }

  private dragAlong(this: Game_Vozi): void {
    const distance = $gamePlayer.px - this.px
    const width = (this.hitOffsetL() + this.hitOffsetR()) * Math.sign(distance)
    if (this.impactObject()?.terrain) this._lifeMode1MoveWaiting = rest.atWall
    else if (this.pixelDistanceToPlayer() <= nearHer) this._lifeMode1MoveWaiting = rest.besideHer
    // down slopes, but over no edge
    else if (this.hitPreview(width, Math.abs(width))) this.updateMoveSimple(distance < 0)
  }

  updateDeathBody(this: Game_Vozi): void {
    this._vx = this._vy = 0
    const isInGame = $gameMap.isMiniGameMap()
    const isOnPass = $gameMap.mapId() === pass.map
    const isSeen = isInGame || (isOnPass && !$gameSwitches.value(pass.hides))
    this._physicsFlag = isInGame || isOnPass ? PhysicsFlag.ghost : PhysicsFlag.target
    this.setOpacity(isSeen ? 255 : 0)
    if (isOnPass) this.placeAt(this._lifeMode2PositionX, this._lifeMode2PositionY)
    if (isInGame) this.unlockSkillInvincible()
    else this.lockSkillInvincible()
  }

  override performMove(
    this: Game_Vozi,
    strength: number,
    maxSpeed: number,
    ...rest: [isLeft: boolean, isRight: boolean, noDirectionSet?: boolean]
  ): boolean {
    const rate = this._lifeMode === LifeMode.wornOut ? wornOutRate : 1
    return super.performMove(strength, maxSpeed * rate, ...rest)
  }

  override requestStagger(time: number, fx = 0, fy = 0, fix = true): void {
    if (this._lifeMode === LifeMode.usual) super.requestStagger(time, fx, fy, fix)
  }

  override doPStateChange(this: Game_Vozi, old: number, state: number): void {
    super.doPStateChange(old, state)
    if (this._lifeMode !== LifeMode.usual) this.resetImage(this.lifeModeImage(state))
  }

  private lifeModeImage(state: number): string {
    if (this._lifeMode === LifeMode.wornOut)
      return breathing.includes(state) ? ';vozi_breathless' : ';vozi_moveless'
    if (this._lifeMode === LifeMode.seated) return ';vozi_sitdown'
    return $gameMap.isMiniGameMap() ? ';vozi_standing' : ';vozi_sitdown2'
  }

  // ---- costume ----

  isTobrelMode(): boolean {
    return this._tobrelMode
  }

  enterTobrelMode(this: Game_Vozi): void {
    this._tobrelMode = true
    this.dress(costume)
  }

  exitTobrelMode(this: Game_Vozi): void {
    this._tobrelMode = false
    const own = this.battleObject().templateData()
    const names = Object.keys(costume) as (keyof typeof costume)[]
    this.dress(Object.fromEntries(names.map(name => [name, own?.[name] ?? ''])))
  }

  private dress(this: Game_Vozi, looks: Partial<Game_BattleObject>): void {
    Object.assign(this.battleObject(), looks)
    if (this.isBodyAttacking()) this.endBodyAttack(false)
    else this.requestStateChange()
  }
}
