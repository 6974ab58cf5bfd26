import { battleObjects } from '../../../src/combatdata/battleObjects.ts'
import { Game_BattleObject } from '../../../src/combatdata/Game_BattleObject.ts'
import type { BattleObjectTemplate } from '../../../src/combatdata/templates/template.ts'
import { $gameMap, $gamePlayer } from '../../../src/engine/model/game.ts'
import type { Game_CharacterBase } from '../../../src/model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../../../src/model/Game_CharacterDynamicCreate.ts'

/** The heroine herself, or somebody made from the template whose pictures are called most like this one. */
export function performerOf(picture: string): Game_CharacterBase {
  const [best] = [...battleObjects]
    .map(([id, template]) => ({ id, likeness: likeness(template, picture) }))
    .sort((a, b) => b.likeness - a.likeness)
  const heroine = $gamePlayer.battleObject()
  const isHeroine = best!.id === heroine.templateId()
  const performer = isHeroine ? $gamePlayer : somebody(best!.id)
  heroine.zp = heroine.mzp
  // without the pause for the picture of a special
  performer.checkZXCOnceMap = () => false
  return performer
}

function somebody(templateId: number): Game_CharacterBase {
  const body = new Game_CharacterDynamicCreate()
  body._battleObject = new Game_BattleObject(templateId)
  body.resetHitOffset()
  $gameMap.createCharacter(body)
  $gameMap.clearReserveCharacter()
  return body
}

const exactly = 2000
const figuresFirst = 1000

function likeness(template: BattleObjectTemplate, picture: string): number {
  const { standingImage = '' } = template
  if (standingImage === picture) return exactly
  let count = 0
  while (count < standingImage.length && standingImage[count] === picture[count]) count++
  return isFigure(template) ? count + figuresFirst : count
}

/** Shots and things look the same whatever they do. */
function isFigure(template: BattleObjectTemplate): boolean {
  const poses = Object.entries(template).filter(([field]) => field.endsWith('Image'))
  return new Set(poses.map(([, picture]) => picture)).size > 1
}
