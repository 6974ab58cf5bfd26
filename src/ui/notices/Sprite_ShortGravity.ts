import { Graphics } from 'pixi.js'
import { Ornament } from '../../combatdata/items/ornaments.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { onScreen } from '../hud/onScreen.ts'

/** Shades the strip round the heroine in which a charm lets others fall more slowly. */
export class Sprite_ShortGravity extends Graphics {
  constructor() {
    super()
    const width = $gamePlayer.shortGravityOrnamentWidth()
    this.rect(-width / 2, 0, width, view.height).fill(0x57271c)
    this.alpha = 0.25
    this.update()
  }

  update(): void {
    this.visible = $gamePlayer.wears(Ornament.lightBand)
    this.x = onScreen($gamePlayer.physicsCenterX(), 0).x
    this.scale.x = $gameMap.scale()
  }
}
