import type { Point } from '../../core/UtilsGeometry.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** While this is on, what is hit is drawn: attacks leave their shapes for it. */
export const debugHitBoxes = { on: false }

/** What flies and hits without a body of its own in the physics. */
export class MapAttacks {
  declare _bullets: Game_CharacterBase[]
  /** Attack shapes that wait to be drawn. */
  declare _attackBox: (readonly Point[])[]

  clearAttacks(): void {
    this._bullets = []
    this._attackBox = []
  }

  bullets(): readonly Game_CharacterBase[] {
    return this._bullets
  }

  addBullet(bullet: Game_CharacterBase): void {
    this._bullets.push(bullet)
  }

  /** Bullets that are made meanwhile fly from the next step on. */
  updateBullets(): void {
    const bullets = this._bullets
    const count = bullets.length
    for (let i = 0; i < count; i++) bullets[i]!.update()
    let kept = 0
    for (const bullet of bullets) if (bullet._physics) bullets[kept++] = bullet
    if (kept < bullets.length) bullets.length = kept
  }

  showHitBoxes(on = true): void {
    debugHitBoxes.on = on
    this._attackBox = []
  }

  debugAttackHitBoxInfo(points: readonly Point[]): void {
    if (debugHitBoxes.on) this._attackBox.push(points)
  }
}
