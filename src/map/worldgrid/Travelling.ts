import { Database } from '../../engine/model/data/Database.ts'
import { $gameMap, $gameSystem, $gameVozi } from '../../engine/model/game.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import { TerrainType } from '../../physics/body/collisionClasses.ts'
import { type Find, nearestFind } from './nearestFind.ts'
import { placeBeyond } from './placeBeyond.ts'
import { getCurrentThumbnailCell, worldGrid } from './places.ts'
import type { Side, ThumbnailCell } from './ThumbnailCell.ts'

/** Of `_transferType`. */
const transferTypes: Readonly<Record<Side, number>> = { up: 1, down: 2, left: 3, right: 4 }

/** How much faster the companion rises. */
const faster = 4

/** The heroine walks, falls and jumps from one map of the world into the next. */
export class Travelling {
  nearestFind(): Find | undefined {
    return nearestFind()
  }

  /** What an event starts in the same step goes before. */
  updateMapBoundTransfer(this: Game_Player): void {
    if ($gameMap.isEventBusy() || this.isTransferPending()) return
    const bound = this.impactObject()?.type
    const isBeyondTop = this.py - this.hitOffsetT() < 0
    const isBeyondBottom = this.py + this.hitOffsetB() > $gameMap.pixelHeight() + $gameMap.tileHeight() / 2
    if (bound === TerrainType.leftBound && this.autoTransfer('left')) return
    if (bound === TerrainType.rightBound && this.autoTransfer('right')) return
    if (isBeyondTop && this.autoTransfer('up')) return
    if (isBeyondBottom) this.autoTransfer('down')
  }

  /** False when no way leads on there. */
  autoTransfer(this: Game_Player, side: Side): boolean {
    const here = getCurrentThumbnailCell()
    const next = here && worldGrid().next(here, side)
    const place = next && this.placeBeyond(here, next, side)
    if (!place) return false
    // a tile names where she stands by her feet, which another map's tiles don't change
    this.reserveTransfer(next.mapId, this.centerXToTileX(place.x), this.centerYToTileY(place.y))
    this._transferType = transferTypes[side]
    return true
  }

  /** In pixels of the next map. */
  placeBeyond(
    this: Game_Player,
    here: ThumbnailCell,
    next: ThumbnailCell,
    side: Side,
  ): { x: number; y: number } | null {
    const [tileWidth, tileHeight] = [$gameMap.tileWidth(), $gameMap.tileHeight()]
    const place = placeBeyond(
      worldGrid(),
      id => Database.getCachedData(id),
      [here, side, next],
      { x: this.px / tileWidth, y: this.py / tileHeight },
      {
        l: this.hitOffsetL() / tileWidth,
        t: this.hitOffsetT() / tileHeight,
        r: this.hitOffsetR() / tileWidth,
        b: this.hitOffsetB() / tileHeight,
      },
    )
    return place && { x: place.x * tileWidth, y: place.y * tileHeight }
  }

  recordVisit(): void {
    const cell = getCurrentThumbnailCell()
    if (cell) $gameSystem.unlockRegionAchieve(cell.regionId)
    $gameSystem.moveThumbnail()
  }

  /** The companion comes along to every place, unless the story has her elsewhere. */
  bringCompanion(this: Game_Player, transferType: number): void {
    $gameVozi.adjustPlayerTransfer(transferType)
    const isUp = transferType === transferTypes.up && !this._invertMode
    const isDown = transferType === transferTypes.down && this._invertMode
    if (!isUp && !isDown) return
    this.frameJump = false
    const cell = getCurrentThumbnailCell()
    const least = (isUp ? cell?.uv : cell?.dv) ?? 0
    const way = isUp ? -1 : 1
    const speed = this._vy * way
    const isLifted = least !== 0 && speed < least
    if (isLifted) this._vy = this.hyperGravityJumpAdd(least) * way
    $gameVozi.forUpTransfer(-way * ((isLifted ? least : speed) + faster))
  }
}
