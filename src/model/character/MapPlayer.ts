import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $systemData } from '../../engine/model/data.ts'
import { $gameMap, $gameParty, $gameScreen } from '../../engine/model/game.ts'
import type { Game_Actor } from '../Game_Actor.ts'
import { Game_CharacterBase } from '../Game_CharacterBase.ts'

/** 0 unless the heroine runs over the edge of a map. */
const plainTransfer = 0

/** The heroine on the map, and her way from one map to another. */
export class MapPlayer extends Game_CharacterBase {
  declare _transferring: boolean
  declare _newMapId: number
  declare _newX: number
  declare _newY: number
  declare _newDirection: number
  declare _fadeType: number
  declare _transferType: number
  declare _reloadAsked: boolean
  declare _saveAfterTransfer: boolean

  override initMembers(): void {
    super.initMembers()
    this.physics = true
    this._transferring = false
    this._newMapId = 0
    this._newX = 0
    this._newY = 0
    this._newDirection = 0
    this._fadeType = 0
    this._transferType = plainTransfer
    this._reloadAsked = false
    this._saveAfterTransfer = false
  }

  override eventId(): number {
    return -1
  }

  actor(): Game_Actor {
    return $gameParty.leader()
  }

  /** The player plays as her companion. */
  isVoziMode(): boolean {
    return false
  }

  setupForNewGame(): void {
    const { map, x, y } = $systemData.start
    this.reserveTransfer(map, x, y, Direction.left, 0)
  }

  /** `active`: no change of scene is under way. */
  override update(active = false): void {
    if (active) this.moveByInput()
    super.update()
    if (!active) return
    this.updateUpInteract()
    this.updateMapBoundTransfer()
  }

  moveByInput(): void {}
  updateUpInteract(): void {}
  updateMapBoundTransfer(): void {}
  refresh(): void {}
  checkEventTriggerHere(): void {}
  checkEventTriggerThere(): void {}
  triggerTouchAction(): void {}
  triggerButtonAction(): boolean {
    return false
  }

  /** Her pictures move on right after the events, see `updateAnimationFT`. */
  override updateAnimation(): void {}

  updateAnimationFT(): void {
    super.updateAnimation()
  }

  /** Her time never slows down. */
  override deltaTime(): number {
    return 1
  }

  /** Carried out when the next map scene begins. Asked for again, it only changes where to. `direction` 0: as now. */
  reserveTransfer(mapId: number, x: number, y: number, direction = 0, fadeType = 0): void {
    this._transferType = plainTransfer
    this._transferring = true
    this._newMapId = mapId
    this._newX = x
    this._newY = y
    this._newDirection = direction
    this._fadeType = fadeType
    this._saveAfterTransfer = $gameMap.mapId() !== 0 && $gameMap.mapId() !== mapId
  }

  isTransferPending(): boolean {
    return this._transferring
  }

  targetMapId(): number {
    return this._newMapId
  }

  /** 0 black, 1 white, others none. */
  fadeType(): number {
    return this._fadeType
  }

  transferType(): number {
    return this._transferType
  }

  /** Whether the last transfer led to another map, so that the game may save itself. */
  shouldAutoSaveAfterTransfer(): boolean {
    return this._saveAfterTransfer
  }

  /** The next transfer sets its map up anew, even when it is the present one. */
  askReload(): void {
    this._reloadAsked = true
  }

  clearTransferInfo(): void {
    this._transferring = false
    this._newMapId = 0
    this._reloadAsked = false
    this._transferType = plainTransfer
  }

  performTransfer(): void {
    if (!this._transferring) return
    const oldMapId = $gameMap.mapId()
    if (this._newDirection) this.setDirection(this._newDirection)
    if (this._reloadAsked || this._newMapId !== $gameMap.mapId()) $gameMap.setup(this._newMapId)
    this.locate(this._newX, this._newY)
    // the side of the old map would slow her down in the new one
    this.clearImpact()
    this.clearTransferInfo()
    this.takeUpStateAfterTransfer(oldMapId)
    this.recordVisit()
    $gameMap.syncCamera()
    this.applyReservedTone()
    // an event that darkened the screen beside the play has stayed behind, and can't lighten it any more
    if (!$gameMap.isEventCurrentRunning()) $gameScreen.startFadeIn()
  }

  /** State, skills and lasting effects find their way on the new map. */
  takeUpStateAfterTransfer(_oldMapId: number): void {}

  /** The world map remembers where she has been. */
  recordVisit(): void {}

  /** The tone that a transfer brings along wins over the one of the new map. */
  applyReservedTone(): void {
    const tone = this.takeReservedTone()
    if (tone) $gameScreen.changeTone(tone, 0)
  }

  takeReservedTone(): readonly number[] | null {
    return null
  }

  override locate(x: number, y: number): void {
    super.locate(x, y)
    if (this._transferType === plainTransfer) this.executeFloorSearch()
    this.initTerrainGrounding()
    this.bringCompanion(this._transferType)
  }

  bringCompanion(_transferType: number): void {}
}
