import { switches } from '../switches.ts'
import { type Commands, fadeBy, type Kind, script, setSwitch, transfer, wait, when } from './commands.ts'
import * as bosses from './kinds/bosses.ts'

export interface Rematch {
  /** Her stars are kept under the number of her template. */
  boss: Kind
  /** On as soon as she has been beaten in the story. */
  beaten: number
  /** Where Tobrel stands as it begins. */
  place: [map: number, x: number, y: number]
  /** How she stands on her stage in the hall. */
  image: string
  /** It is Zozuz herself. */
  isZozuz?: true
  /** Somebody else fights in the same room before her. */
  isSecond?: true
  /** Two others do. */
  isThird?: true
}

/** In the order of a rush. A new boss needs a line here, and one to say in `texts/hall.tsv`. */
export const rematches: readonly Rematch[] = [
  {
    boss: bosses.firstZozuz,
    beaten: switches.zozuzJoined,
    place: [401, 4, 9],
    image: ';vozi_standing',
    isZozuz: true,
  },
  { boss: bosses.marigold, beaten: switches.marigoldBeaten, place: [13, 5, 7], image: ';orange_cat_stand' },
  {
    boss: bosses.seaZozuz,
    beaten: switches.courtSettled,
    place: [10, 3, 8],
    image: ';vozi_fan',
    isZozuz: true,
  },
  { boss: bosses.volmira, beaten: switches.volmiraBeaten, place: [15, 4, 7], image: ';volmira_standing' },
  { boss: bosses.wallsEye, beaten: switches.wallBeaten, place: [17, 4, 11], image: ';evil_eye_on_stage' },
  { boss: bosses.durod, beaten: switches.durodBeaten, place: [18, 1, 7], image: ';durod_standing' },
  {
    boss: bosses.butler,
    beaten: switches.butlerBeaten,
    place: [18, 4, 9],
    image: ';dracula_doll_stand',
    isSecond: true,
  },
  {
    boss: bosses.count,
    beaten: switches.countBeaten,
    place: [18, 4, 9],
    image: ';dracula_stand',
    isSecond: true,
    isThird: true,
  },
  { boss: bosses.otherSelf, beaten: switches.otherSelfBeaten, place: [20, 3, 8], image: ';quarnc_standing' },
  {
    boss: bosses.nightmareZozuz,
    beaten: switches.nightmareBeaten,
    place: [20, 7, 8],
    image: ';nightmare_vozi_stand',
    isZozuz: true,
    isSecond: true,
  },
  { boss: bosses.measuringDoll, beaten: switches.dollBeaten, place: [304, 4, 8], image: ';dizo_doll_stand' },
  {
    boss: bosses.dizo,
    beaten: switches.dizoBeaten,
    place: [304, 9, 8],
    image: ';dizo_stand',
    isSecond: true,
  },
  { boss: bosses.heart, beaten: switches.heartBeaten, place: [22, 3, 10], image: ';heart_standing' },
  { boss: bosses.dode, beaten: switches.dodeBeaten, place: [348, 4, 11], image: ';dode_stand' },
  { boss: bosses.suvika, beaten: switches.suvikaBeaten, place: [350, 4, 10], image: ';suvika_stand' },
  { boss: bosses.dovo, beaten: switches.storyOver, place: [358, 4, 10], image: ';dovo2_stand' },
]

export const hall = 225
/** Where each stands on her stage there, two tiles from the one before. */
export const stagePlace = (i: number): [x: number, y: number] => [5 + 2 * i, 7]
/** Stars come in from the left, and somebody has to see them. */
const applause = 170

/** Whoever is Zozuz herself brings no other. */
const zozuzComes = (rematch: Rematch): Commands => [
  when(
    '$gamePlayer.isVoziMode()',
    [setSwitch(switches.zozuzInBossRoom, false)],
    [setSwitch(switches.zozuzInBossRoom, true)],
  ),
  script(`$gameVozi.setRemove(${rematch.isZozuz ?? '$gamePlayer.isVoziMode()'})`),
]

export const meetAgain = (rematch: Rematch): Commands => [
  setSwitch(switches.bossRoom, true),
  setSwitch(switches.secondInRoom, rematch.isSecond ?? false),
  setSwitch(switches.thirdInRoom, rematch.isThird ?? false),
  zozuzComes(rematch),
  script('const body = $gamePlayer.battleObject(); body.hp = body.mhp; $gamePlayer.askReload()'),
  fadeBy('circle'),
  transfer(...rematch.place, 'right'),
]

const indexOf = (template: number) => rematches.findIndex(({ boss }) => boss.template === template)

/** In a rush the next one begins, who has been beaten before; after the last, her stars are counted. */
const nextOf = (template: number): Commands =>
  rematches
    .slice(indexOf(template) + 1)
    .reduceRight<Commands>(
      (later, rematch) => [when(`$gameSwitches.value(${rematch.beaten})`, meetAgain(rematch), later)],
      [script('$gameMap.endBossRush()')],
    )

/** Before her stage again, unless it was one fight of a rush. */
export const afterRematch = (template: number): Commands => [
  wait(applause),
  when('!$gamePlayer.isDeath()', [
    when('$gameMap.isBossRushStarted()', nextOf(template), [
      fadeBy('circle'),
      transfer(hall, ...stagePlace(indexOf(template)), 'right'),
    ]),
  ]),
]

export const beginRush: Commands = [script('$gameMap.startBossRush()'), nextOf(0)]
