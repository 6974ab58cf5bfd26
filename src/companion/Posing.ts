import { $gameMap, $gamePlayer, $gameSwitches } from '../engine/model/game.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { State } from '../statem/machine/states.ts'
import type { Game_Vozi } from './Game_Vozi.ts'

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

/** Stories have her drag herself along, lie down or sit. */
export class Posing {
  /** One of `LifeMode`. */
  declare _lifeMode: number
  /** Steps that the worn-out one still rests. */
  declare _lifeMode1MoveWaiting: number
  /** Where she was when it began. */
  declare _lifeMode2PositionX: number
  declare _lifeMode2PositionY: number

  initPosing(): void {
    this._lifeMode = LifeMode.usual
    this._lifeMode1MoveWaiting = 0
    this._lifeMode2PositionX = 0
    this._lifeMode2PositionY = 0
  }

  lifeMode(): number {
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

  dragAlong(this: Game_Vozi): void {
    const distance = $gamePlayer.px - this.px
    const width = this.hitOffsetL() + this.hitOffsetR()
    if (this.impactObject()?.terrain) this._lifeMode1MoveWaiting = rest.atWall
    else if (this.pixelDistanceToPlayer() <= nearHer) this._lifeMode1MoveWaiting = rest.besideHer
    else if (this.hitPreview(width, 1)) this.updateMoveSimple(distance < 0)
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

  /** Of her usual speed. */
  walkingRate(): number {
    return this._lifeMode === LifeMode.wornOut ? wornOutRate : 1
  }

  lifeModeImage(state: number): string {
    if (this._lifeMode === LifeMode.wornOut)
      return breathing.includes(state) ? ';vozi_breathless' : ';vozi_moveless'
    if (this._lifeMode === LifeMode.seated) return ';vozi_sitdown'
    return $gameMap.isMiniGameMap() ? ';vozi_standing' : ';vozi_sitdown2'
  }
}
