import { CombatSystemState } from '../../combatdata/CombatSystemState.ts'
import { $gameVozi } from '../../engine/model/game.ts'
import { $dataRegion } from '../../persist/story/tables.ts'
import { getCurrentThumbnailCell, isHiddenRegion } from './places.ts'
import { makePosKey } from './WorldGrid.ts'

/** What the heroine has seen of the world. */
export class ExploringSystem extends CombatSystemState {
  /** By the keys of cells. */
  declare _thumbnailInfo: Record<number, boolean>
  /** Ids of the regions that she can travel to, and of those where she has been. */
  declare _regionTransportUnlock: number[]
  declare _achieveUnlockRegion: number[]

  override initialize(): void {
    super.initialize()
    this._thumbnailInfo = {}
    this._regionTransportUnlock = []
    this._achieveUnlockRegion = []
  }

  /** For scripts: the companion is thrown up after the heroine. */
  setStaticCharacterUpForTransfer(speed: number): void {
    $gameVozi.forUpTransfer(speed)
  }

  isThumbnailActive(key: number): boolean {
    return this._thumbnailInfo[key] === true
  }

  unlockThumbnail(x: number, y: number): void {
    this._thumbnailInfo[makePosKey(x, y)] = true
  }

  /** Wherever the heroine is, she has now been. */
  moveThumbnail(): void {
    const cell = getCurrentThumbnailCell()
    if (!cell) return
    this.unlockThumbnail(cell.x, cell.y)
    if ($dataRegion.get(cell.regionId)?.transportCell === cell) this.unlockRegion(cell.regionId)
  }

  unlockRegion(...ids: number[]): void {
    for (const id of ids) if (!this.isRegionUnlock(id)) this._regionTransportUnlock.push(id)
  }

  isRegionUnlock(id: number): boolean {
    return this._regionTransportUnlock.includes(id)
  }

  unlockRegionAchieve(...ids: number[]): void {
    const { _achieveUnlockRegion: known } = this
    for (const id of ids) if (!known.includes(id) && !isHiddenRegion(id)) known.push(id)
  }

  achieveUnlockRegion(): readonly number[] {
    return this._achieveUnlockRegion
  }
}
