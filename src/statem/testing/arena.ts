import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { AttackFrameData } from '../../combatdata/skills/AttackFrameData.ts'
import { AttackFrameHitData, AttackFrameOnHitData } from '../../combatdata/skills/AttackFrameHitData.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { pictureSizes } from '../../engine/model/ports.ts'
import type { MapRecord } from '../../engine/model/records.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_CharacterDynamicCreate } from '../../model/Game_CharacterDynamicCreate.ts'
import type { GameRun } from '../../model/GameRun.ts'
import { beginYard, block, box, layGround } from '../../physics/testing/yard.ts'

/** Feet stand here. */
export const ground = 900

const folder = 'characters/'
const picture = `${folder};strikes`

/** These and no others. */
function setSkills(skills: Record<string, Partial<AttackFrameData>>): void {
  pictureSizes.set(picture, { width: 24, height: 44 })
  AttackFrame.data = new Map(
    Object.entries(skills).map(([name, data]) => [name, Object.assign(new AttackFrameData(), data)]),
  )
}

/** Skills without a blow, all alike, for whoever only has to be seen to begin them. */
export function learn(names: readonly string[], rest: Partial<AttackFrameData> = {}): void {
  const image = picture.slice(folder.length)
  const skill = { image, jumpimage: image, time: 20, cd: 200, ...rest }
  setSkills(Object.fromEntries(names.map(name => [name, skill])))
}

/** A game on a flat floor, with these skills and no others, and the heroine out of the way. */
export function beginArena(
  skills: Record<string, Partial<AttackFrameData>> = {},
  map: Partial<MapRecord> = {},
): GameRun {
  setSkills(skills)
  const run = beginYard(map)
  layGround(block(-500, ground, 5000, ground + 200))
  $gamePlayer.placeAt(3000, ground)
  return run
}

/** Takes part from the next step on, as whatever a skill sets loose. */
export function join<T extends Game_CharacterBase>(body: T, x: number, y: number): T {
  body.placeAt(x, y)
  $gameMap.createCharacter(body)
  $gameMap.clearReserveCharacter()
  return body
}

/** A box of 40 pixels around a point, relative to the striker's feet. */
export function hitBox(
  x: number,
  rest: Partial<AttackFrameHitData> = {},
  onHit: Partial<AttackFrameOnHitData> = {},
): AttackFrameHitData {
  const vertices = [
    { x: x - 20, y: -60 },
    { x: x + 20, y: -60 },
    { x: x + 20, y: -20 },
    { x: x - 20, y: -20 },
  ]
  return Object.assign(new AttackFrameHitData(), {
    vertices,
    time: -1,
    ...rest,
    onHit: Object.assign(new AttackFrameOnHitData(), { damage: 10, noHitF: true, ...onHit }),
  })
}

/** Somebody of this team who stands there, with 100 HP. */
export function fighter(x: number, team: number, rest: object = {}): Game_CharacterDynamicCreate {
  const body = box(x, ground) as Game_CharacterDynamicCreate
  Object.assign(body.battleObject(), { player: false, team, mhp: 100, _hp: 100, ...rest })
  return body
}
