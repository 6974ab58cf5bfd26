import { Graphics } from 'pixi.js'
import type { Point } from '../../core/UtilsGeometry.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

const width = 2
const body = { width, color: 0x0000ff }
const attack = { width, color: 0xff0000 }

/** Outlines of all that can be hit, and of what hits, in pixels of the map. */
export class HitShapes extends Graphics {
  /** In front of everything on the map. */
  z = 99

  draw(): void {
    this.clear()
    for (const character of $gameMap.allCharacters())
      if (character.battleObject() && !character.isDeath()) this.drawBody(character)
    for (const bullet of $gameMap.bullets()) this.drawBody(bullet)
    for (const points of $gameMap._attackBox) this.outline(points, 0, 0, 1).stroke(attack)
    $gameMap._attackBox.length = 0
  }

  private drawBody(character: Game_CharacterBase): void {
    const { px, py, vertices } = character
    if (vertices) this.outline(vertices, px, py, character._mirrorLR ? -1 : 1)
    else {
      const { l, t, r, b } = character.hitOffsets()
      this.rect(px - l, py - t, l + r, t + b)
    }
    this.stroke(body)
  }

  private outline(points: readonly Point[], x: number, y: number, facing: number): this {
    return this.poly(points.map(point => ({ x: point.x * facing + x, y: point.y + y })))
  }
}
