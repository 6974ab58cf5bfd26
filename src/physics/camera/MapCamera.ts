import { roundWith } from '../../core/UtilsNumbers.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { type EasingName, easings } from '../../engine/model/tween/easing.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import type { Game_Map } from '../../model/Game_Map.ts'
import { Game_SightMove } from './Game_SightMove.ts'

/** Share of its way that the view covers in a step. */
const followRate = 0.15
/** Pixels from the heroine's feet up to the middle of the screen. */
const aboveFeet = 44

/** Where a script sends the view, in tiles. Without a `maxTime` the view follows the heroine. */
interface ScriptedMove {
  tx: number
  ty: number
  sx: number
  sy: number
  time: number
  maxTime: number
  easingFunc: EasingName
}

/** Which part of the map the screen shows. */
export class MapCamera {
  declare _displayPosController: Partial<ScriptedMove>
  declare _sightMoveX: Game_SightMove
  declare _sightMoveY: Game_SightMove

  initCamera(): void {
    this._displayPosController = {}
    this._sightMoveX = new Game_SightMove()
    this._sightMoveY = new Game_SightMove()
  }

  /** Neither a script nor the player has the view look aside any more. */
  releaseCamera(): void {
    this.clearDisplayControllPos()
    this._sightMoveX.clear()
    this._sightMoveY.clear()
  }

  /** The tile in the top left corner that puts the heroine in the middle. */
  displayCenterX(this: Game_Map): number {
    return ($gamePlayer.px - view.width / 2 / this.scale()) / this.tileWidth()
  }

  displayCenterY(this: Game_Map): number {
    return ($gamePlayer.py - aboveFeet - view.height / 2 / this.scale()) / this.tileHeight()
  }

  /** The last tile in the top left corner, along both axes. */
  furthestX(this: Game_Map): number {
    return Math.max(0, this.width() - this.screenTileX())
  }

  furthestY(this: Game_Map): number {
    return Math.max(0, this.height() - this.screenTileY())
  }

  processCamera(this: Game_Map): void {
    if (this.updateDisplayControlPos()) return
    const x = this.displayCenterX()
    const y = this.displayCenterY()
    const aimX = x + this._sightMoveX.update(x, this.furthestX(), 's-left', 's-right')
    const aimY = y + this._sightMoveY.update(y, this.furthestY(), 's-up', 's-down')
    this.placeOnPixel(
      this._displayX + (aimX - this._displayX) * followRate,
      this._displayY + (aimY - this._displayY) * followRate,
    )
  }

  /** Between two pixels the picture would tremble. */
  placeOnPixel(this: Game_Map, x: number, y: number): void {
    this.placeDisplay(roundWith(this.tileWidth(), x), roundWith(this.tileHeight(), y))
  }

  /** Puts the heroine in the middle at once. */
  syncCamera(this: Game_Map): void {
    this.placeOnPixel(this.displayCenterX(), this.displayCenterY())
  }

  resetCamera(this: Game_Map): void {
    this.syncCamera()
    this._sightMoveX.clear()
    this._sightMoveY.clear()
  }

  /** Sends the view to a place, where it stays until `clearDisplayControllPos`. */
  setDisplayControlPos(this: Game_Map, tx: number, ty: number, time: number, easing: EasingName): void {
    const [sx, sy] = [this._displayX, this._displayY]
    const isKnown = Object.hasOwn(easings, easing)
    if (!isKnown) warnOnce(`Map ${this._mapId}: the view can't move by "${easing}"`)
    const easingFunc = isKnown ? easing : 'linear'
    this._displayPosController = { tx, ty, sx, sy, time: 0, maxTime: time, easingFunc }
  }

  /** Back to where the move began, in as many steps unless told otherwise. */
  revertDisplayControlPos(maxTime = 0): void {
    const move = this._displayPosController
    if (!isMove(move)) return
    const { tx, ty, sx, sy } = move
    Object.assign(move, { tx: sx, ty: sy, sx: tx, sy: ty, time: 0, maxTime: maxTime || move.maxTime })
  }

  clearDisplayControllPos(): void {
    this._displayPosController = {}
  }

  cameraMoves(): boolean {
    const move = this._displayPosController
    return isMove(move) && move.time < move.maxTime
  }

  /** Whether a script holds the view. */
  updateDisplayControlPos(this: Game_Map): boolean {
    const move = this._displayPosController
    if (!isMove(move)) return false
    if (move.time < move.maxTime) {
      move.time++
      this.executeDisplayControlPos(move)
    }
    return true
  }

  executeDisplayControlPos(
    this: Game_Map,
    { tx, ty, sx, sy, time, maxTime, easingFunc }: ScriptedMove,
  ): void {
    const share = easings[easingFunc](time / maxTime)
    this.placeOnPixel(sx + (tx - sx) * share, sy + (ty - sy) * share)
  }
}

const isMove = (move: Partial<ScriptedMove>): move is ScriptedMove => !!move.maxTime
