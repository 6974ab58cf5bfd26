import { consumables } from '../../combatdata/items/consumables.ts'
import { $gameMap, $gamePlayer, $gameSystem, $gameVozi } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../../model/Game_CharacterDynamicCreate.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { BlockGame } from './BlockGame.ts'

/** Too heavy for anybody to push. */
const firm = 99_999
/** After a blow on any of its cells the piece takes no other for so many steps. */
const blowSteps = 5

/** The picture tells what is in a cell. */
const pictureOf = (kind: 'active' | 'terrain', content: number) => `;tumblox_${kind}_cell${content || ''}`

const hidden = -1

/** One of the four cells of a piece; the controller knows where it is and what it holds. */
abstract class PieceCell extends Game_CharacterDynamicCreate {
  declare _controlEventId: number
  declare _cellIdx: number

  override battleObjectId(): number {
    return 350
  }

  override initialize(): void {
    super.initialize()
    this.suspendGravity()
    this.requestStateChange()
  }

  override initMembers(): void {
    super.initMembers()
    this._controlEventId = 0
    this._cellIdx = 0
  }

  setupControlInfo(id: number, cellIdx: number): void {
    this._controlEventId = id
    this._cellIdx = cellIdx
  }

  /** None when the page of its event has changed: then nobody needs the piece any more. */
  controller(): BlockGame | undefined {
    const behavior = $gameMap.mapEvent(this._controlEventId)?.statemBehavior()
    return behavior instanceof BlockGame ? behavior : undefined
  }

  override doPState(): void {
    const game = this.controller()
    this._vx = this._vy = 0
    if (game) this.follow(game)
    else this.requestRemove()
  }

  /** One step of the game. */
  abstract follow(game: BlockGame): void

  standOn(cell: { x: number; y: number }): void {
    const { x, y } = BlockGame.cellPosToRealPos(cell.x, cell.y)
    this.placeAt(x, y)
  }
}

/** A cell of the falling piece: strokes move and turn the whole piece, and whoever likes stands on it. */
export class Game_TumbloxCell extends PieceCell {
  /** The piece lies; in its place there are settled cells soon. */
  declare _readyToRemove: boolean
  declare _readyToRemoveDelayTime: number

  override initialize(): void {
    super.initialize()
    this.m = firm
    this.terrain = true
    this.fightState._hitForceXInGround = true
  }

  override initMembers(): void {
    super.initMembers()
    this._readyToRemove = false
    this._readyToRemoveDelayTime = 0
  }

  showContent(content: number): void {
    this.battleObject().factorA = content
    this.refreshTypeImage()
  }

  refreshTypeImage(): void {
    this.setCommonImage(pictureOf('active', this.battleObject().factorA))
  }

  override follow(game: BlockGame): void {
    if (!this._readyToRemove) this.standOn(game.cellPos(this._cellIdx))
    else if (this._readyToRemoveDelayTime > 0) this._readyToRemoveDelayTime--
    else this.requestRemove()
  }

  readyToRemove(timeDelay: number): void {
    this._readyToRemove = true
    this._readyToRemoveDelayTime = timeDelay
  }

  /** Aside it moves, upwards it turns, downwards it falls by a row. */
  override requestAttackForce(fx: number, fy: number): void {
    const game = this.controller()
    if (!game || this._readyToRemove || (fx !== 0) === (fy !== 0)) return
    if (fx !== 0) game.moveActiveItem(fx < 0)
    else if (fy < 0) game.rotateActiveItem()
    else game.downActiveItem($gameMap.mapEvent(this._controlEventId)!)
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    const game = this.controller()
    if (game) game.activeItemLatestHitTime = $gameSystem.frameCount()
  }

  /** One blow steers the piece once, however many of its cells it reaches. */
  override isInvincible(): boolean {
    const lastBlow = this.controller()?.activeItemLatestHitTime ?? -Infinity
    const since = Math.abs($gameSystem.frameCount() - lastBlow)
    return this._readyToRemove || since <= blowSteps || super.isInvincible()
  }
}

/** A cell of the piece that comes next, in its box. */
export class Game_TumbloxNextCell extends PieceCell {
  override initialize(): void {
    super.initialize()
    this.lockSkillInvincible()
  }

  override follow(game: BlockGame): void {
    this.updateCellState(game)
  }

  updateCellState(game: BlockGame): void {
    this.refreshTypeImage(game)
    if (!game.isNextCellIdxOutOfBound(this._cellIdx)) this.standOn(game.nextCellPos(this._cellIdx))
  }

  refreshTypeImage(game: BlockGame): void {
    const isThere = !game.isNextCellIdxOutOfBound(this._cellIdx)
    const content = isThere ? game.contentOfNext(this._cellIdx) : hidden
    const battleObject = this.battleObject()
    if (battleObject.factorA === content) return
    battleObject.factorA = content
    this.setCommonImage(isThere ? pictureOf('active', content) : '')
  }
}

/** Ground that somebody has made: nothing moves it. */
export class Game_DynamicTerrain extends Game_CharacterDynamicCreate {
  override battleObjectId(): number {
    return 349
  }

  override initialize(): void {
    super.initialize()
    this.m = firm
    this.terrain = true
    this.suspendPhysicsHitTest()
    this.lockSkillInvincible()
    this.requestStateChange()
  }

  override doPState(): void {
    this._vx = this._vy = 0
  }
}

/** A cell that lies on the board. */
export class Game_TumbloxTerrain extends Game_DynamicTerrain {
  declare _cellX: number
  declare _cellY: number

  override initMembers(): void {
    super.initMembers()
    this._cellX = 0
    this._cellY = 0
  }

  setupCellPos(x: number, y: number): void {
    this._cellX = x
    this._cellY = y
  }

  isCellPos(x: number, y: number): boolean {
    return this._cellX === x && this._cellY === y
  }

  showContent(content: number): void {
    this.battleObject().factorA = content
    this.refreshTypeImage()
  }

  refreshTypeImage(): void {
    this.setCommonImage(pictureOf('terrain', this.battleObject().factorA))
  }
}

/** Comes out of a full row, and does good to the first who gets it. */
export class Game_TumbloxObtainItem extends Game_CharacterDynamicCreate {
  override initialize(): void {
    super.initialize()
    this._physicsFlag = PhysicsFlag.ghost
    this.setStrokeEffect(true)
    this.lockSkillInvincible()
    this.requestStateChange()
  }

  override shouldUseImmuePhysicsObject(): boolean {
    return true
  }

  override doPState(): void {
    const found = this.overlapped()
    if (found.includes($gameVozi)) this.touchEffectVozi()
    if (found.includes($gamePlayer)) this.touchEffectPlayer()
    if (found.includes($gameVozi) || found.includes($gamePlayer)) this.requestRemove()
  }

  touchEffectPlayer(): void {}

  touchEffectVozi(): void {
    $gameVozi.resetTumbloxFollowTime()
  }
}

const companionHeals = 400

export class Game_TumbloxCabbage extends Game_TumbloxObtainItem {
  override battleObjectId(): number {
    return 352
  }

  override touchEffectPlayer(): void {
    $gamePlayer.actor().executeConsumableEffect(consumables[0]!)
  }

  override touchEffectVozi(): void {
    super.touchEffectVozi()
    $gameVozi.tumbloxAddHp(companionHeals)
    playNormalSe('Recovery')
    $gameMap.addDamageDigit($gameVozi, -companionHeals)
  }
}

export class Game_TumbloxPepper extends Game_TumbloxObtainItem {
  override battleObjectId(): number {
    return 353
  }

  override touchEffectPlayer(): void {
    const { mzp } = $gamePlayer.battleObject()
    playNormalSe('resume_add')
    $gamePlayer.battleObject().addZp(mzp)
  }

  override touchEffectVozi(): void {
    super.touchEffectVozi()
    playNormalSe('resume_add')
    $gameVozi.clearCd()
  }
}
