/**
 * Texts whose keys nobody finds by searching the code: the program puts them together from parts. The build stops when
 * one has no row in `world/texts/`. Any other text that code asks for needs its row there, and nothing here.
 */
import { upgradeLines } from '../../src/combatdata/growth/upgradeLines.ts'
import { equipment } from '../../src/combatdata/items/equipment.ts'
import { singleItems } from '../../src/combatdata/items/singleItems.ts'
import { allBgm } from '../../src/persist/settings/collections.ts'

const withStem = (stem: string, endings: string) =>
  endings
    .trim()
    .split(/\s+/)
    .map(ending => `STATIC_TEXT_${stem}${ending}`)

const numbered = (stem: string, from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, i) => `STATIC_TEXT_${stem}${from + i}`)

const items = [...Object.values(equipment).flat(), ...Object.values(singleItems)]

export const textKeys: readonly string[] = [
  // whole, but without the "STATIC_TEXT_" by which the check finds others
  'GAME_NAME',
  'TALK',
  ...allBgm,
  // what can be carried, and what grows
  ...items.flatMap(({ name, desc }) => [name, desc]),
  ...upgradeLines.map(({ name }) => name),
  'STATIC_TEXT_HP_NAME',
  ...withStem(
    'UPGRADE_',
    'MAX ATTACK ATTACK12 ATTACK345 STUN SP_CONSUME SP_CONSUME2 WEAPON2 WEAPON31 WEAPON32',
  ),
  ...numbered('UPGRADE_TRIPLE_ATTACK', 1, 3),
  ...numbered('UPGRADE_DOWN_DASH', 1, 2),
  // menus
  ...withStem('MENU_ITEM_', 'CONSUMABLES WEAPONS STONES ORNAMENTS'),
  ...withStem('SAVELOAD_', 'HP PLAYTIME COIN'),
  ...withStem('SIGNATURE_SAMPLE_', 'MY_POS TASK T S C GATE ITEM'),
  ...withStem('TRANSPORT_', 'TASK_MODE TASK_TOUCH CANCEL_TASK_MODE CANCEL_TASK_TOUCH'),
  ...withStem(
    'BUTTON_',
    `UP DOWN LEFT RIGHT OK CANCEL JUMP ATTACK BULLET SUB_ATTACK ZXC MENU MAP ITEM CHANGE_FISH CHANGE_FISH2
    S_LEFT S_RIGHT S_UP S_DOWN SAVE NOT_SAVE`,
  ),
  ...numbered('BUFF_DESC', 0, 15),
  ...numbered('BOSS_HINT', 1, 20),
  ...numbered('GUIDE_PHYSICS', 1, 4),
  // who made it all
  ...withStem('STAFF', '1 11 2 21 3 31 4 41 5 51 6 61 62 7 71 8 81 9 10 910'),
  ...numbered('STAFF', 91, 99),
  // a start that fails, and a start on phones
  ...withStem('GAME_CRASH_', 'TITLE CONTENT'),
  ...numbered('LEGAL_GAME_TIPS', 1, 5),
]
