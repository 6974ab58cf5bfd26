import { wholeDifficulty } from '../../../combatdata/byDifficulty.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Game_WarningSignature } from '../../../spawned/Game_WarningSignature.ts'
import { sendFromMiddle } from '../../../spawned/sending.ts'
import { goOn } from '../../../statem/skills/goOn.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { Game_DizoTurningBall, sendLasers } from './missiles.ts'

const crash = [3, 20, 25] as const
/** The line begins right below the ceiling, and ends where only who crouches is below it. */
const height = { from: 162, aboveFloor: 72, steps: 60 } as const
const turns = 4

/** All along the way that she is about to take. */
function markWay(user: Game_CharacterBase, steps: number): void {
  const tile = $gameMap.tileWidth()
  const marks = []
  for (let x = tile / 2; x < $gameMap.pixelWidth(); x += tile) {
    const mark = new Game_WarningSignature(steps)
    mark.placeAt(x, user.physicsCenterY())
    marks.push(mark)
  }
  $gameMap.createCharacters(...marks)
}

function hasLeft(user: Game_CharacterBase): boolean {
  const tile = $gameMap.tileWidth()
  return user.ahead() < 0 ? user.px < -tile : user.px > $gameMap.pixelWidth() + tile
}

/** What the tape-measure doll does in her skills. */
export const measuringDollActions: Readonly<Record<string, SkillAction>> = {
  dizo_doll_laser_summon: action(0, user =>
    sendLasers(height.from, user._terrainGroundingY - height.aboveFloor, true, height.steps),
  ),
  dizo_doll_ball_summon: action(0, user => {
    sendFromMiddle(new Game_DizoTurningBall(turns + wholeDifficulty(), user.ahead(), 0), user)
    user.playPlayerRoundSe(randomElement(['Negative_Aura_01', 'Negative_Aura_02', 'Negative_Aura_03'])!)
  }),
  dizo_doll_down_dash_end_checker: action(0, user => {
    if (user.isGrounding()) goOn(user, 'dizo_doll_down_dash_after', crash)
  }),
  dizo_doll_dash_warning: action(1, (user, [steps]) => markWay(user, steps!)),
  dizo_doll_dash_end_checker: action(0, user => {
    if (hasLeft(user)) goOn(user, '')
  }),
  dizo_doll_dash_se: action(0, () => playNormalSe('Wind9')),
}
