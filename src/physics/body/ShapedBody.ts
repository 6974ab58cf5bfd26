/*
 * Turns the reaches of a body, or the polygon in `vertices`, into boxes, shapes for the geometry
 * buffer and map positions. Reaches are stored as if the body were neither mirrored nor inverted;
 * the `hitOffset` getters swap sides, and the rest of the class reads through them. A polygon also
 * fills the four reaches with its bounds, so code that asks for the box still gets an answer. The
 * reaches must be set before tiles are converted to pixels, because the margin in a tile depends
 * on them.
 */
import type { Game_BattleObject } from '../../combatdata/Game_BattleObject.ts'
import { isVerticesRect, type Point, verticesBound } from '../../core/UtilsGeometry.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { isPointInConvexPolygon, physicsASMHeap64 } from '../geometry/physicsASM.ts'
import { hullOf } from '../solver/Hull.ts'
import type { HitRect } from './HitRect.ts'

/** How a squash deforms a body. */
export const Squash = { flat: 0, narrow: 1 } as const

/** Everybody's enemy. */
const nobodysTeam = -1

/** The space that a body takes up: a box around its anchor, or a convex polygon. */
export class ShapedBody {
  /** None for characters that can't fight. */
  battleObject(): Game_BattleObject | null {
    return null
  }

  /**
   * Without a battle object the team is -1.
   */
  battleTeam(): number {
    return this.battleObject()?.team ?? nobodysTeam
  }

  isSquash(): boolean {
    return false
  }

  squashMode(): number {
    return Squash.flat
  }

  /**
   * `setVertices` calls this only for a squashed body; here the points stay as they are.
   */
  modifyVerticesForSquash(points: readonly Point[]): readonly Point[] {
    return points
  }

  isSquashedTo(mode: number): boolean {
    return this.isSquash() && this.squashMode() === mode
  }

  /**
   * Reaches 10 left and 30 right answer 30 here once the body is mirrored.
   */
  hitOffsetL(this: Game_CharacterBase): number {
    return this._mirrorLR ? this._hitOffsetR : this._hitOffsetL
  }

  hitOffsetT(this: Game_CharacterBase): number {
    return this._invertMode ? this._hitOffsetB : this._hitOffsetT
  }

  hitOffsetR(this: Game_CharacterBase): number {
    return this._mirrorLR ? this._hitOffsetL : this._hitOffsetR
  }

  hitOffsetB(this: Game_CharacterBase): number {
    return this._invertMode ? this._hitOffsetT : this._hitOffsetB
  }

  /** As the body stands now. */
  hitOffsets(this: Game_CharacterBase): HitRect {
    return { l: this.hitOffsetL(), t: this.hitOffsetT(), r: this.hitOffsetR(), b: this.hitOffsetB() }
  }

  /** The middle of the body. */
  physicsCenterX(this: Game_CharacterBase): number {
    return Math.trunc(this.px + (this.hitOffsetR() - this.hitOffsetL()) / 2)
  }

  physicsCenterY(this: Game_CharacterBase): number {
    return Math.trunc(this.py + (this.hitOffsetB() - this.hitOffsetT()) / 2)
  }

  /**
   * Sets the reach of the unmirrored body and takes no account of a squash, unlike `setHitRect`.
   */
  setHitOffsetL(this: Game_CharacterBase, pixels: number): void {
    this._hitOffsetL = pixels
  }

  setHitOffsetT(this: Game_CharacterBase, pixels: number): void {
    this._hitOffsetT = pixels
  }

  setHitOffsetR(this: Game_CharacterBase, pixels: number): void {
    this._hitOffsetR = pixels
  }

  setHitOffsetB(this: Game_CharacterBase, pixels: number): void {
    this._hitOffsetB = pixels
  }

  setHitRect(this: Game_CharacterBase, { l, t, r, b }: HitRect): void {
    const width = this.isSquashedTo(Squash.narrow) ? 0.5 : 1
    // A flat squash halves only the reach upwards: t 96 becomes 48 while b stays, so the feet keep
    // their place.
    const height = this.isSquashedTo(Squash.flat) ? 0.5 : 1
    this._hitOffsetL = l * width
    this._hitOffsetT = t * height
    this._hitOffsetR = r * width
    this._hitOffsetB = b
  }

  resetHitOffset(this: Game_CharacterBase): void {
    // A polygon has its reaches from `cacheVerticesRect`; a box must not overwrite them.
    if (this.vertices) return
    const rect = this.battleObject()?.hitRect
    // A battle object whose four reaches are all 0 counts as having no box of its own, and the
    // picture's size is taken.
    this.setHitRect(rect && (rect.l || rect.t || rect.r || rect.b) ? rect : this.pictureRect())
  }

  pictureRect(this: Game_CharacterBase): HitRect {
    const half = this.patternWidth() / 2
    return { l: half, t: this.patternHeight(), r: half, b: 0 }
  }

  /** Null: the box again. */
  setVertices(this: Game_CharacterBase, points: readonly Point[] | null): void {
    // With null the reaches of the last polygon remain until `resetHitOffset` or a setter replaces
    // them.
    this.vertices = points && this.isSquash() ? this.modifyVerticesForSquash(points) : points
    this.cacheVerticesRect()
  }

  /** Also after its points were changed in place: as a new list, everybody reads them anew. */
  cacheVerticesRect(this: Game_CharacterBase): void {
    this._isFastRect = true
    if (!this.vertices) return
    this.vertices = [...this.vertices]
    const bounds = verticesBound(this.vertices)
    this._hitOffsetL = -bounds.minX
    this._hitOffsetT = -bounds.minY
    // The pixel at `maxX` belongs to the body: points from -10 to 9 give reaches 10 and 10, a
    // width of 20. `staticBoundOverview` takes the 1 off again.
    this._hitOffsetR = bounds.maxX + 1
    this._hitOffsetB = bounds.maxY + 1
    this._isFastRect = isVerticesRect(this.vertices, bounds)
  }

  /** Writes the shape at the tentative place into the geometry buffer and answers the index behind it. */
  staticBound(this: Game_CharacterBase, offset = 0): number {
    return hullOf(this).read().writeShape(this.rx, this.ry, offset)
  }

  /** Points of the map, as they are. */
  baseVerticesToHeap(points: readonly Point[], offset: number): number {
    for (const { x, y } of points) {
      physicsASMHeap64[offset++] = x
      physicsASMHeap64[offset++] = y
    }
    // The index behind the last number written, two per point, where a next shape can begin.
    return offset
  }

  /** The pixels at the edges; they belong to the body. */
  staticBoundOverview(this: Game_CharacterBase): HitRect {
    return {
      l: this.rx - this.hitOffsetL(),
      t: this.ry - this.hitOffsetT(),
      r: this.rx + this.hitOffsetR() - 1,
      b: this.ry + this.hitOffsetB() - 1,
    }
  }

  isPointIn(this: Game_CharacterBase, x: number, y: number): boolean {
    // The shape is written at the start of the shared buffer before the test reads it, so whatever
    // stood there is lost. It stands at `rx`, `ry`, whereas `isXIn` asks about `px`.
    return isPointInConvexPolygon(x, y, 0, this.staticBound())
  }

  isXIn(this: Game_CharacterBase, x: number): boolean {
    return this.px - this.hitOffsetL() <= x && x <= this.px + this.hitOffsetR() - 1
  }

  placePhysicsAnchor(this: Game_CharacterBase): void {
    if (!this._characterName || this._preventAutoPhAnchor) return
    let { anchorX, anchorY } = ImageFrame.info(this._characterName)
    // The picture shrinks towards its bottom edge: an anchor at 0.5 goes to 0.75, one at 1 stays.
    if (this.isSquashedTo(Squash.flat)) anchorY = (1 + anchorY) / 2
    // Here it shrinks towards the middle: 0.9 becomes 0.7, and 0.5 stays.
    if (this.isSquashedTo(Squash.narrow)) anchorX = (anchorX - 0.5) / 2 + 0.5
    this._phAnchorX = round(anchorX * this.patternWidth())
    this._phAnchorY = round(anchorY * this.patternHeight())
  }

  phAnchorX(this: Game_CharacterBase): number {
    return this._mirrorLR ? this.patternWidth() - this._phAnchorX : this._phAnchorX
  }

  phAnchorY(this: Game_CharacterBase): number {
    return this._phAnchorY
  }

  /** Turns the body over on the spot. */
  setInvertMode(this: Game_CharacterBase, on: boolean): void {
    if (on === this._invertMode) return
    // Must come before the flag changes, since the getters depend on it. With t 90, b 0 and `py`
    // 500 the anchor goes to 410; then the reaches swap and the body still covers 410 to 500.
    this.shift(0, this.hitOffsetB() - this.hitOffsetT())
    this._invertMode = on
  }

  unflush(this: Game_CharacterBase): void {
    // Sets the tentative place too, or the next `flush` would take the body back to the old one.
    this.px = this.rx = round(this.tileXToCenterX(this._x))
    this.py = this.ry = round(this.tileYToCenterY(this._y))
  }

  /** Where the anchor is when the body stands in the middle of a tile, on its ground. */
  tileXToCenterX(this: Game_CharacterBase, x: number): number {
    // On tiles of 96 with reaches 24 and 24 the margin is 24, so tile 2 gives 192 + 24 + 24 = 240;
    // `centerXToTileX` undoes exactly this.
    return x * $gameMap.tileWidth() + this.marginInTile() + this.hitOffsetL()
  }

  tileYToCenterY(this: Game_CharacterBase, y: number): number {
    return (y + 1) * $gameMap.tileHeight() - this.hitOffsetB()
  }

  centerXToTileX(this: Game_CharacterBase, x: number): number {
    return (x - this.hitOffsetL() - this.marginInTile()) / $gameMap.tileWidth()
  }

  centerYToTileY(this: Game_CharacterBase, y: number): number {
    return (y + this.hitOffsetB()) / $gameMap.tileHeight() - 1
  }

  marginInTile(this: Game_CharacterBase): number {
    // Negative for a body wider than the tile: 120 on 96 gives -12, and it juts out evenly on both
    // sides.
    return Math.trunc(($gameMap.tileWidth() - (this.hitOffsetL() + this.hitOffsetR())) / 2)
  }
}
