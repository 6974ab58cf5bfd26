import { $dataMap } from '../../engine/model/data.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { TempState } from '../../engine/model/state/TempState.ts'

/** When the game saves itself: on every second new map, and when a save point asks for it. */
export class AutoSaveRequests extends TempState {
  declare _autoSaveRequest: boolean
  declare _mapTransferBeforeSave: number
  /** Maps that don't count any more: the one of the last save and those since. */
  declare _mapTransferHistory: number[]

  override initialize(): void {
    super.initialize()
    this._autoSaveRequest = false
    this._mapTransferBeforeSave = this.mapTransferForSaveNum()
    this._mapTransferHistory = []
  }

  mapTransferForSaveNum(): number {
    return 2
  }

  requestAutoSave(): void {
    this._autoSaveRequest = true
  }

  /** Nothing is saved once the heroine has no HP left. */
  override pollAutoSaveRequest(): boolean {
    const answer = this._autoSaveRequest && !$gamePlayer.isDeath()
    this._autoSaveRequest = false
    return answer
  }

  /** Asked once for each map that the heroine enters. */
  override triggerAutoSave(): boolean {
    const mapId = $gameMap.mapId()
    const counts = !$gamePlayer.isDeath() && !('autosaveoff' in $dataMap.meta)
    if (!counts || this._mapTransferHistory.includes(mapId)) return false
    this._mapTransferHistory.push(mapId)
    if (--this._mapTransferBeforeSave > 0) return false
    this._mapTransferBeforeSave = this.mapTransferForSaveNum()
    this._mapTransferHistory = [mapId]
    return true
  }
}
