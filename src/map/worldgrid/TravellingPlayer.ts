import { Database } from '../../engine/model/data/Database.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import { $gameMap, $gameSystem, $gameVozi } from '../../model/globals.ts'
import { TerrainType } from '../../physics/body/collisionClasses.ts'
import { VisitingPlayer } from '../VisitingPlayer.ts'
import { getCurrentThumbnailCell, worldGrid } from './places.ts'
import { type Side, sides, type ThumbnailCell } from './ThumbnailCell.ts'

/** Of `_transferType`. */
const transferTypes: Readonly<Record<Side, number>> = { up: 1, down: 2, left: 3, right: 4 }

/** Tiles inside the next map at which she arrives, from the edge that she comes over. */
const inside = { up: 0.5, down: 1, left: 0.5, right: 0.5 } as const
/** Tiles that she may stand out of the next map. */
const overhang = { side: 0.5, top: 1, bottom: 0.5 } as const
/** How much faster her companion rises. */
const faster = 4

/** Walks, falls and jumps from one map of the world into the next. */
export class TravellingPlayer extends VisitingPlayer {
  override update(this: Game_Player, active = false): void {
    super.update(active)
    $gameSystem.moveThumbnail()
  }

  /** What an event starts in the same step goes before. */
  override updateMapBoundTransfer(this: Game_Player): void {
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

  /** She keeps her place along the edge that the cells share; in pixels of the next map. */
  private placeBeyond(
    this: Game_Player,
    here: ThumbnailCell,
    next: ThumbnailCell,
    side: Side,
  ): { x: number; y: number } | null {
    const { open, offset, faces } = sides[side]
    const map = Database.getCachedData(next.mapId)
    if (!map || !(here[open] || next[sides[faces].open])) return null
    const shift = here[open] ? here[offset] : -next[sides[faces].offset]
    const [from, to] = [worldGrid().maps.get(here.mapId)!, worldGrid().maps.get(next.mapId)!]
    const [tileWidth, tileHeight] = [$gameMap.tileWidth(), $gameMap.tileHeight()]
    const edge = (cell: number, least: number, most: number, tiles: number) =>
      ((cell - least) / (most - least + 1)) * tiles

    if (side === 'up' || side === 'down') {
      const away =
        edge(next.x, to.minX, to.maxX, map.width) - edge(here.x, from.minX, from.maxX, $gameMap.width())
      const x = this.px / tileWidth + away + shift
      const [left, right] = [x - this.hitOffsetL() / tileWidth, x + this.hitOffsetR() / tileWidth]
      if (left < -overhang.side || right > map.width + overhang.side) return null
      const mended = left < 0 ? x - left : right > map.width ? x + map.width - right : x
      const y = side === 'up' ? map.height - inside.up : inside.down
      return { x: mended * tileWidth, y: y * tileHeight }
    }
    const away =
      edge(next.y, to.minY, to.maxY, map.height) - edge(here.y, from.minY, from.maxY, $gameMap.height())
    const y = this.py / tileHeight + away + shift
    const [top, bottom] = [y - this.hitOffsetT() / tileHeight, y + this.hitOffsetB() / tileHeight]
    if (top < -overhang.top || bottom > map.height + overhang.bottom) return null
    const x = side === 'left' ? map.width - inside.left : inside.right
    return { x: x * tileWidth, y: y * tileHeight }
  }

  override recordVisit(): void {
    const cell = getCurrentThumbnailCell()
    if (cell) $gameSystem.unlockRegionAchieve(cell.regionId)
    $gameSystem.moveThumbnail()
  }

  /** She comes along to every place, unless the story has her elsewhere. */
  override bringCompanion(this: Game_Player, transferType: number): void {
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
