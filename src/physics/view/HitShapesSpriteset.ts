import { Utils } from '../../engine/devices/Utils.ts'
import { debugHitBoxes } from '../map/MapAttacks.ts'
import { HitShapes } from './HitShapes.ts'
import { TiledSpriteset } from './TiledSpriteset.ts'

if (Utils.hasOption('hitboxes')) debugHitBoxes.on = true

/** Shows what can be hit, for whoever works on the game: `?hitboxes` in its address, or `$gameMap.showHitBoxes()`. */
export abstract class HitShapesSpriteset extends TiledSpriteset {
  declare _hitShapes: HitShapes | null

  override createDevAttackHitBox(): void {
    super.createDevAttackHitBox()
    this._hitShapes = null
  }

  override updateTilemap(): void {
    super.updateTilemap()
    if (debugHitBoxes.on) this._hitShapes ??= this._tilemap.addChild(new HitShapes())
    else this.removeHitShapes()
    const { x, y } = this._tilemap.origin
    this._hitShapes?.position.set(-x, -y)
    this._hitShapes?.draw()
  }

  removeHitShapes(): void {
    this._hitShapes?.destroy()
    this._hitShapes = null
  }
}
