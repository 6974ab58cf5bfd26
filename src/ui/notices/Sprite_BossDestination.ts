/*
 * Looks up the map's boss at each update and, while it lives but is out of the screen sideways,
 * shows a picture at the edge nearer to it.
 */
import { $gameMap } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

/** Points to a boss who has left the picture. */
export class Sprite_BossDestination extends Sprite {
  constructor() {
    super(ImageManager.loadUI('boss_destination'))
    this.anchor.set(0.5)
    this.visible = false
  }

  override update(): void {
    super.update()
    const boss = $gameMap.bossEvent()
    this.visible = boss !== undefined && !boss.isDeath() && boss.isXOutOfScreen()
    if (!boss || !this.visible) return
    const isRight = boss.screenX() > view.width / 2
    this.scale.x = isRight ? -1 : 1
    // The anchor is the middle, so half a width stays free at the edge.
    this.position.set(isRight ? view.width - this.width : this.width, boss.screenY() * $gameMap.scale())
  }
}
