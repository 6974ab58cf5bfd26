import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { Sprite_ItemIcon } from '../../notices/Sprite_ItemIcon.ts'

const skills: readonly string[] = ['use_consumable', 'vozi_use_consumable']
/** From the heroine's feet to what she holds in front of her. */
const reach = { x: 34, y: 64 } as const

/** What the heroine eats or drinks, as long as she does. */
export class Sprite_ConsumableInUse extends Sprite_ItemIcon {
  override z = 3.01

  constructor() {
    super('consumables')
    this.anchor.set(0.5)
    this.visible = false
  }

  override update(): void {
    super.update()
    const { px, py, _mirrorLR: isLeft, _invertMode: upsideDown } = $gamePlayer
    this.position.set(
      px - $gameMap.displayLeft() + (isLeft ? -reach.x : reach.x),
      py - $gameMap.displayTop() + (upsideDown ? reach.y : -reach.y),
    )
    const actor = $gamePlayer.actor()
    const isUsing = skills.includes($gamePlayer._bodyAttacking) && actor.isConsumableUsing()
    if (isUsing && !this.visible) this.refreshIdx(actor.consumableUsing())
    this.visible = isUsing
  }
}
