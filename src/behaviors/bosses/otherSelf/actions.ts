import { atDifficulty, isHardest } from '../../../combatdata/byDifficulty.ts'
import { randomInt } from '../../../core/UtilsRandom.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { send } from '../../../spawned/sending.ts'
import { goOn } from '../../../statem/skills/goOn.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { Game_TobrelMagicBullet, Game_TobrelProp } from './missiles.ts'

const crash = [3, 20, 25] as const
/** Steps on the floor until she dashes. */
const crouches: ReadonlyMap<number, number> = new Map([
  [-1, 60],
  [0, 45],
  [0.5, 30],
  [1, 30],
])

/** Cells of her back-jump: she rises, turns over, and comes down. */
const cells = { over: 5, down: 10, last: 13 } as const
const turnsOver = -4
const waves = { aside: 120, above: 224 } as const

function leapBack(user: Game_CharacterBase): void {
  if (user.vy >= turnsOver && user.framePos() < cells.over) user.setFrameSection(cells.over, cells.down)
  if (user.framePos() === cells.down && user._frameStartPos === cells.over)
    user.setFrameSection(cells.down, cells.last)
  if (user.isGrounding()) {
    const made = [Direction.left, Direction.right].map(direction => {
      const wave = new Game_TobrelProp()
      const side = direction === Direction.left ? waves.aside : -waves.aside
      wave.placeAt(user.px + side, user.py - waves.above)
      wave.setDirection(direction)
      wave.dir2Mirror()
      return wave
    })
    $gameMap.createCharacters(...made)
    goOn(user, 'tobrel_jump_attack_after')
  } else if (user._frameStartPos === cells.down && user.vy < 0) goOn(user, '')
}

const orbs = { reach: 3600, apart: 300, apartHardest: 600, above: 380, glide: 30 } as const

function summonOrbs(user: Game_CharacterBase): void {
  const apart = isHardest() ? orbs.apartHardest : orbs.apart
  const y = user._terrainGroundingY - orbs.above
  for (let x = -orbs.reach; x < orbs.reach; x += apart) {
    const orb = new Game_TobrelMagicBullet()
    send(orb, user.physicsCenterX(), user.py - user.hitOffsetT())
    orb.setTarget(user.px + x, y, orbs.glide)
  }
  playNormalSe('tobrel_summon')
}

/** What the heroine's other self does in her skills. */
export const otherSelfActions: Readonly<Record<string, SkillAction>> = {
  tobrel_down_attack_end_checker: action(0, user => {
    if (user.vy < 0) goOn(user, '')
    else if (user.isGrounding()) {
      goOn(user, 'tobrel_down_attack_next', crash)
      user.playPlayerRoundSe(`quarn_down_dash${randomInt(1, 3)}`)
      user.faceToPlayer()
    }
  }),
  tobrel_down_attack_next_end_checker: action(0, (user, _, frame) => {
    if (frame >= atDifficulty(crouches)) goOn(user, user.difficultySkillName('tobrel_dash_attack'))
  }),
  tobrel_jump_controller: action(0, leapBack),
  tobrel_bullet_summon: action(0, summonOrbs),
}
