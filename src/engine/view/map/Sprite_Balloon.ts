/*
 * Plays a character's balloon from the model's clock: the age picks the cell, the icon the row. It
 * holds no time of its own and works out its place from the character's body, as it isn't a child
 * of the character's sprite.
 */
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { $gameMap } from '../../model/game.ts'
import { balloonSteps } from '../../model/state/BalloonClocks.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { Sprite } from '../base/Sprite.ts'

/** The sheet has a row for each icon. */
const CELLS = 6
const ROWS = 10
const ABOVE_BODY = 24
const DEPTH = 7

/** The small icon that pops up over a character's head. */
export class Sprite_Balloon extends Sprite {
  override z = DEPTH
  private readonly character: Game_CharacterBase

  constructor(character: Game_CharacterBase) {
    super(ImageManager.systemPicture('balloons'))
    this.character = character
    this.anchor.set(0.5, 1)
    this.visible = false
  }

  override update(): void {
    super.update()
    const balloon = this.character.balloon()
    this.visible = balloon !== undefined && !this.character.shouldHibernate()
    if (!balloon || !this.visible) return
    // Age must stay below balloonSteps: halfway gives cell 3, the full count would give 6, past
    // the last cell.
    const cell = Math.floor((balloon.age / balloonSteps) * CELLS)
    // Cells are square, and 0 while there is no bitmap.
    const size = (this.bitmap?.height ?? 0) / ROWS
    this.showPart(cell * size, (balloon.iconId - 1) * size, size, size)
    this.updatePosition()
  }

  updatePosition(): void {
    const { character } = this
    // Middle of the body, which may reach further to one side: 10 left and 14 right shift it by 2.
    const x = character.px + (character.hitOffsetR() - character.hitOffsetL()) / 2
    const y = character.py - character.hitOffsetT() - ABOVE_BODY
    this.position.set(Math.round(x - $gameMap.displayLeft()), Math.round(y - $gameMap.displayTop()))
  }
}
