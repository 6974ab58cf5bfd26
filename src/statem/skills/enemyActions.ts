/*
 * Sends out what enemies use beside their own bullets: a column of beam pieces around the user, or
 * an object that belongs to it.
 */
import { create } from '../../engine/model/classes.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { $gameMap } from '../../model/globals.ts'
import type { Game_CureCatBirdBoom } from '../../spawned/Game_CureCatBirdBoom.ts'

const crowBeam = { bullet: 'crow_laser', pieces: 41, length: 68 }

/** What enemies send out. */
export const enemyActions: Readonly<Record<string, (user: Game_CharacterBase) => void>> = {
  /** From far above to far below it. */
  crow_laser: user => {
    // Piece 20 of 0 to 40 sits at the user's own height; the outermost are 20 * 68 = 1360 above
    // and below.
    const { bullet, pieces, length } = crowBeam
    const name = user.difficultySkillName(bullet)
    for (let i = 0; i < pieces; i++)
      user.createBulletDirectly(user.px, user.py + (i - (pieces - 1) / 2) * length, name)
  },
  cure_cat_bird: user => {
    const song = create<Game_CureCatBirdBoom>('Game_CureCatBirdBoom')
    song.setupOwner(user)
    $gameMap.createCharacter(song)
  },
}
