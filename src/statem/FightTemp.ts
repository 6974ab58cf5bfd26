import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import { create } from '../engine/model/classes.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { AutoSaveRequests } from '../persist/saves/AutoSaveRequests.ts'

/** The picture of a special move that is to slide in. */
export interface CutIn {
  picture: string
  isMirrored: boolean
}

/** What fights need for a moment. */
export class FightTemp extends AutoSaveRequests {
  declare _tempCharacter: Game_CharacterBase
  declare _zxcArtwork: CutIn | null

  override initialize(): void {
    super.initialize()
    this._tempCharacter = create('Game_CharacterBase')
    this._zxcArtwork = null
  }

  /** The one shape that all tests share. Whoever takes it gives it its class and its form. */
  tempCharacter(): Game_CharacterBase {
    const shape = this._tempCharacter
    shape.placeAt(0, 0)
    shape.setMirrorLR(false)
    shape.setDirection(Direction.right)
    return shape
  }

  requestZXCArtwork(picture: string, isMirrored: boolean): void {
    this._zxcArtwork = { picture, isMirrored }
  }
}
