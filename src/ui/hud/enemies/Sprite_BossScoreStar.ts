import { $gamePlayer } from '../../../engine/model/game.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'

const gap = 10

/** The stars that the fight against a boss is worth. */
export class Sprite_BossScoreStar extends Sprite {
  refreshStar(align: 'left' | 'center' = 'center', count = $gamePlayer.generateBossScore()): void {
    for (const old of [...this.children]) old.destroy()
    const bitmap = ImageManager.loadUI('boss_score_star')
    const step = bitmap.width + gap
    const first = align === 'left' ? 0 : Math.trunc(-(step * count - gap) / 2)
    for (let i = 0; i < count; i++) {
      const star = this.addChild(new Sprite(bitmap))
      star.anchor.set(0, 1)
      star.x = first + i * step
    }
  }
}
