import { $gameMap } from '../../engine/model/game.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { HitShapesSpriteset } from '../../physics/view/HitShapesSpriteset.ts'
import type { Game_Bullet } from '../../statem/bullets/Game_Bullet.ts'
import { Sprite_Bullet } from './Sprite_Bullet.ts'

/** Above the characters; above the upper scenery. */
const depth = { lower: 3.5, upper: 6 } as const

/** Draws whatever flies over the map. */
export abstract class BulletSpriteset extends HitShapesSpriteset {
  declare _bulletGroups: { lower: Sprite; upper: Sprite }
  declare _bulletSprites: Map<Game_Bullet, Sprite_Bullet>

  override createBulletGroups(): void {
    const group = (z: number) => {
      const sprite = this._tilemap.addChild(new Sprite())
      sprite.z = z
      return sprite
    }
    this._bulletGroups = { lower: group(depth.lower), upper: group(depth.upper) }
    this._bulletSprites = new Map()
  }

  override updateBullets(): void {
    for (const [bullet, sprite] of this._bulletSprites)
      if (bullet.isDestroy()) {
        sprite.destroy()
        this._bulletSprites.delete(bullet)
      }
    for (const bullet of $gameMap.bullets() as readonly Game_Bullet[])
      if (!this._bulletSprites.has(bullet)) this.addBullet(bullet)
  }

  addBullet(bullet: Game_Bullet): void {
    const group = bullet.isUpperBullet() ? this._bulletGroups.upper : this._bulletGroups.lower
    this._bulletSprites.set(bullet, group.addChild(new Sprite_Bullet(bullet)))
  }
}
