import type { Game_BulletCreate } from '../../combatdata/skills/Game_BulletCreate.ts'
import { create } from '../../engine/model/classes.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Bullet } from './Game_Bullet.ts'

/** Makes bullets, and aims. */
export class Shooting {
  /** The bullets of a skill, placed as their user stands. */
  createBullet(this: Game_CharacterBase, { metaData }: Game_BulletCreate): void {
    const { name, x, y, duplicate, dirLock } = metaData
    const count = duplicate || 1
    for (let order = 0; order < count; order++) {
      const bullet = shoot(
        this,
        name,
        this.px + (this._mirrorLR ? -x : x),
        this.py + (this._invertMode ? -y : y),
      )
      bullet.setDirection(this._mirrorLR && !dirLock ? -1 : 1)
      bullet.setCreationOrder(order, count)
      bullet.setLatestAttackingLaunchFrame(this.fightState._latestBodyAttackingLaunchFrame)
    }
  }

  /** One bullet at a point of the map; number `order` of `count` that are made together. */
  createBulletDirectly(
    this: Game_CharacterBase,
    x: number,
    y: number,
    name: string,
    order = 0,
    count = 0,
    dirLock = false,
  ): Game_Bullet {
    const bullet = shoot(this, name, x, y)
    if (!dirLock) bullet.setDirection(this._mirrorLR ? -1 : 1)
    if (count !== 0) bullet.setCreationOrder(order, count)
    return bullet
  }

  /** The speeds that lead to the middle of the target. */
  calcAiming(this: Game_CharacterBase, target: Game_CharacterBase, speed: number): { a: number; b: number } {
    const dx = target.px - this.px
    const dy = target.py + (target.hitOffsetB() - target.hitOffsetT()) / 2 - this.py
    if (dx === 0 && dy === 0) return { a: Math.sqrt(speed), b: Math.sqrt(speed) }
    const distance = Math.hypot(dx, dy)
    return { a: (speed * dx) / distance, b: (speed * dy) / distance }
  }

  /** How much stronger a blow is by the way in which its skill was begun. */
  launchAttackUp(attacker: Game_CharacterBase): number {
    return attacker.fightState._bodyAttackExtensions.atkUp
  }
}

function shoot(owner: Game_CharacterBase, name: string, x: number, y: number): Game_Bullet {
  const bullet = create<Game_Bullet>('Game_Bullet', name, x, y, owner)
  if (bullet.physics) $gameMap.addBullet(bullet)
  else owner.warn(`there is no bullet "${name}"`)
  return bullet
}
