import { Team } from '../../../src/combatdata/templates/template.ts'
import { fadeTypes } from '../../../src/map/fadeTypes.ts'
import { barrier } from '../../skills/barrier.ts'
import { laboratory } from '../../skills/laboratory.ts'
import { snow } from '../../skills/snow.ts'
import { tobrel } from '../../skills/tobrel.ts'
import { wood } from '../../skills/wood.ts'
import { zozuz } from '../../skills/zozuz.ts'
import {
  behaves,
  type Commands,
  hurts,
  inAir,
  moved,
  numbers,
  picture,
  playSound,
  range,
  removePicture,
  repeat,
  script,
  setVariable,
  transfer,
  wait,
} from './commands.ts'
import { levelObjects } from './levelObjects.ts'
import { overlays } from './overlays.ts'
import { type EventSource, event, map, page } from './records.ts'
import { crate, lift, springMushroom } from './things.ts'

export const variables = { caster: 401, skill: 402, guest: 403, fade: 404, filter: 405 } as const
const everybodysEnemy = -1
const aBody = 39
const casterId = 1
const dummies = { 2: 5, 3: 6, 4: 7 } as const
const guestId = 10
const fishId = 12
const softPartId = 60
const withoutFade = 2

// ---- bay 1: somebody who shows what a figure can do, and dummies to bear it

interface Caster {
  template: number
  image: string
  skills: string[]
  /** What it sends out spares its own side. */
  team?: number
}

const named = (skills: object, start: string) => Object.keys(skills).filter(name => name.startsWith(start))

/** Those whose skills send something out. */
const senders = {
  ...{ 634: 'snow_lion', 635: 'gorilla_cat', 637: 'snow_cat' },
  ...{ 651: 'drill_cat', 657: 'lab_maid2', 658: 'lab_maid3', 659: 'lab_maid4' },
  ...{ 680: 'black_cell', 681: 'contaminants', 682: 'pathogens' },
}

const casters: Caster[] = [
  { template: 0, image: ';quarn_standing', skills: Object.keys(tobrel) },
  { template: 34, image: ';vozi_standing', skills: Object.keys(zozuz) },
  { template: 2, image: ';cat1_stand', skills: named(wood, 'cat1') },
  { template: 3, image: ';cat2_stand', skills: named(wood, 'cat2') },
  { template: 28, image: ';mushroom_monster', skills: named(wood, 'mushroom_monster') },
  { template: 41, image: ';cat6_stand', skills: named(wood, 'cat6') },
  { template: 42, image: ';cat7_move', skills: named(wood, 'cat7') },
  ...Object.entries(senders).map(([template, name]) => ({
    template: Number(template),
    image: `;${name}_stand`,
    skills: named({ ...snow, ...laboratory, ...barrier }, name),
    team: Team.enemies,
  })),
]

const nameOfSkill = (skills: string[]) =>
  `${JSON.stringify(skills)}[$gameVariables.value(${variables.skill}) % ${skills.length}]`

const backInRow = Object.entries(dummies)
  .map(([id, x]) => `this.findEventById(${id}).locate(${x}, 9)`)
  .join('; ')

/** Everybody back in the row, and then the skill; what can only begin in the air begins there. */
const cast = (skills: string[]): Commands => [
  script(`const body = this.findEventById(0)
    body.endBodyAttack(false)
    body.clearCd()
    body.setDirection(6)
    body.locate(4.5, 9)
    ${backInRow}`),
  wait(2),
  script(`const body = this.findEventById(0)
    if (!body.requestBodyAttack(${nameOfSkill(skills)})) body.shift(0, -130)`),
  wait(2),
  script(`const body = this.findEventById(0)
    if (!body.isGrounding() && !body.isBodyAttacking()) body.requestBodyAttack(${nameOfSkill(skills)})`),
  wait(296),
]

const casterPage = ({ template, image, skills, team = everybodysEnemy }: Caster, index: number) =>
  page({ trigger: 'parallel', image, when: { variable: [variables.caster, index] } }, [
    behaves(0, aBody),
    // a page can't name the heroine's template: 0 is none
    script(`const body = this.findEventById(0)
      body.initBattleObject(${template})
      body.battleObject().team = ${team}
      // some fly out of sight, and have to come back
      body._enableHibernate = false`),
    repeat(cast(skills)),
  ])

// ---- bay 2: any behaviour, by its number

const guests: Record<number, Commands> = {
  ...levelObjects,
  2: [behaves(2, 2)],
  3: [behaves(3, 3)],
  9: [behaves(9, 15)],
  16: [behaves(16, 28)],
  17: [behaves(17, 29)],
  20: [behaves(20, 40, inAir), moved(0, -300)],
  21: [behaves(21, 41)],
  22: [behaves(22, 42)],
  23: [behaves(23, 43, inAir), moved(0, -120)],
  37: [behaves(37, 68)],
  38: [behaves(38, 69)],
  39: [behaves(39, 70, inAir), moved(0, -100)],
  40: [behaves(40, 71, inAir), moved(0, -60)],
  41: [behaves(41, 72, inAir), moved(0, -200)],
  50: [behaves(50, 91)],
  51: [behaves(51, 92, inAir), moved(0, -400)],
  52: [behaves(52, 93, inAir), moved(0, -300)],
  53: [behaves(53, 94, inAir), moved(0, -250)],
  57: [behaves(57, 98)],
  67: [behaves(67, 116)],
  69: [behaves(69, 117)],
  70: [behaves(70, 118)],
  83: [behaves(83, 140)],
  84: [behaves(84, 141)],
  85: [behaves(85, 139)],
  86: [behaves(86, 142, inAir), numbers('factorA', 900), moved(0, -200)],
  91: [behaves(91, 158)],
  92: [behaves(92, 160, inAir), moved(0, -200)],
  93: [behaves(93, 161)],
  94: [behaves(94, 162, inAir), moved(0, -200)],
  95: [behaves(95, 163), numbers('factorA', softPartId)],
  115: [behaves(115, 615, inAir), hurts(9), moved(0, -200)],
  116: [behaves(116, 616, inAir), moved(0, -150)],
  117: [behaves(117, 617)],
  118: [behaves(118, 618)],
  119: [behaves(119, 619)],
  122: [behaves(122, 622)],
  123: [behaves(123, 623, inAir), moved(0, -300)],
  124: [behaves(124, 624)],
  125: [behaves(125, 625)],
  134: [behaves(134, 634)],
  135: [behaves(135, 635)],
  136: [behaves(136, 636)],
  137: [behaves(137, 637)],
  138: [behaves(138, 638), numbers('factorA', fishId)],
  148: [behaves(148, 648, inAir), moved(0, -120)],
  188: [behaves(188, 688)],
  179: [behaves(179, 679, inAir), moved(0, -200)],
  180: [behaves(180, 680, inAir), moved(0, -100)],
  181: [behaves(181, 681, inAir), moved(0, -300)],
  182: [behaves(182, 682)],
  152: [behaves(152, 652, inAir), moved(0, -100)],
  149: [behaves(149, 649, inAir), moved(0, -300)],
  150: [behaves(150, 650)],
  151: [behaves(151, 651)],
  156: [behaves(156, 656)],
  157: [behaves(157, 657)],
  158: [behaves(158, 658)],
  159: [behaves(159, 659)],
}
/** They watch until somebody wakes them. */
const wakingEye = (number: number) =>
  page({ trigger: 'parallel' }, [
    ...[behaves(number, 500 + number, inAir), moved(0, -200)],
    script('this.findEventById(0).statemBehavior().isStarted = true'),
    wait(60),
  ])
const things = {
  ...{ 7: springMushroom(), 11: lift([12, 8], [12, 5]), 103: crate() },
  ...{ 183: wakingEye(183), 184: wakingEye(184) },
}

const guestPages = [
  ...Object.entries(guests).map(([id, list]) => ({ id: Number(id), made: page({}, list) })),
  ...Object.entries(things).map(([id, made]) => ({ id: Number(id), made })),
].sort((a, b) => a.id - b.id)

/** Of several pages the last that may is taken: one for each number, and none of them for those in between. */
const guestsByNumber = guestPages.flatMap(({ id, made }) => [
  { ...made, conditions: { variableValid: true, variableId: variables.guest, variableValue: id } },
  page({ when: { variable: [variables.guest, id + 1] } }),
])

// ---- levers

const tell = (text: string) => script(`$gameMessage.add(String(${text})); this.waitFor('message')`)

const lever = (name: string, x: number, list: Commands) =>
  event(name, [x, 9], page({ image: ';lever_off' }, [range({ tips: 'PULL' }), playSound('switch_on'), list]))

const value = (id: number) => `$gameVariables.value(${id})`
/** The next of these numbers, and after the last one the first. */
const next = (id: number, numbers: number[]) =>
  script(
    `const all = ${JSON.stringify(numbers)}; $gameVariables.set(${id}, all[(all.indexOf(${value(id)}) + 1) % all.length])`,
  )

// ---- bay 3: what the screen can do

const holes = [
  { centerX: 0.2, centerY: 0.3, fadeSpeed: 20, fadeDelay: 0 },
  { centerX: 0.75, centerY: 0.4, fadeSpeed: 20, fadeDelay: 15 },
  { centerX: 0.45, centerY: 0.8, fadeSpeed: 20, fadeDelay: 30 },
]

/** The first is none. */
const filters = [
  {},
  { kind: 'NoiseFilter', place: 'renderer', parameter: 'noise', value: 0.2 },
  { kind: 'BlurFilter', place: 'renderer', parameter: 'strength', value: 4 },
  { kind: 'ZoomBlurFilter', place: 'renderer', parameter: 'strength', value: 0.1 },
  { kind: 'CloseEyeFilter', place: '', parameter: 'progress', value: 0.4 },
  { kind: 'ColorMultiplyFilter', place: '', parameter: 'blendColor', value: [0.6, 0.6, 1, 1] },
]

const anotherFilter = `
  for (const { constructor, namespace } of [...$gameMap.filters()]) $gameMap.removeFilter(constructor, namespace)
  const { kind, place, parameter, value } = ${JSON.stringify(filters)}[$gameVariables.value(${variables.filter})]
  if (kind) {
    $gameMap.addFilter(kind, place)
    $gameMap.modifyFilter(kind, place, false, parameter, value)
  }`

/** The guest, or a cat where nobody is. */
const takeApart = (type: number): Commands => [
  script(`const guest = this.findEventById(${guestId})
    const picture = guest.characterName() || ';cat2_stand'
    $gameMap.setCharacterShattered(6, picture, guest.px, guest.py, ${type}, guest._mirrorLR)`),
  setVariable(variables.guest, 0),
]

const difficulties = [-1, 0, 0.5, 1]
const crowdSize = 300
const crowdPicture = ';cat2_stand'

const crowd = `
  const there = $gameMap.dynamicCharacters().filter(body => body.characterName() === '${crowdPicture}')
  for (const body of there) body.setRemove(true)
  for (let i = 0; there.length === 0 && i < ${crowdSize}; i++) {
    const body = create('Game_CharacterDynamicCreate')
    body._battleObject = create('Game_BattleObject', 3)
    body.resetHitOffset()
    body.setImage('${crowdPicture}')
    body.placeAt((57 + (i % 15)) * 96, 900 - Math.floor(i / 15) * 72)
    $gameMap.createCharacter(body)
  }`

const dummy = (x: number): EventSource => event('Dummy', [x, 9], page({ image: ';dummy' }, [behaves(1, 1)]))

/** Where everything new is tried. Nobody comes here but by start options: `map=400`. */
export const testRange = map({
  name: 'Test range',
  note: `<always_reset><ambient_light type:lower,r:0.55,g:0.55,b:0.85,night>${overlays.slowClouds}${overlays.nightFog(10)}`,
  events: {
    [casterId]: event('Caster', [4, 9], ...casters.map(casterPage)),
    ...Object.fromEntries(Object.entries(dummies).map(([id, x]) => [id, dummy(x)])),
    5: lever('Another caster', 2, [
      next(
        variables.caster,
        casters.map((_, index) => index),
      ),
      setVariable(variables.skill, 0),
    ]),
    6: lever('Another skill', 3, [
      script(`$gameVariables.set(${variables.skill}, ${value(variables.skill)} + 1)`),
    ]),
    [guestId]: event('Guest', [13, 9], page({}), ...guestsByNumber),
    11: lever('Another guest', 10, [
      next(variables.guest, [0, ...guestPages.map(({ id }) => id)]),
      // anew, so that it has nothing of the one before
      script('$gamePlayer.askReload()'),
      transfer(400, 10, 9, 'right', withoutFade),
      tell(value(variables.guest)),
    ]),
    [softPartId]: event('Soft part of the crab', [16, 5], page({}, [behaves(96, 164, inAir)])),
    [fishId]: event(
      'Dried fish for the calico cat',
      [11, 9],
      page({}),
      page({ when: { variable: [variables.guest, 138] } }, [behaves(139, 639)]),
      page({ when: { variable: [variables.guest, 139] } }),
    ),
    13: lever('Guest to dust', 15, takeApart(0)),
    14: lever('Guest to images', 16, takeApart(1)),
    15: lever('Another fade', 18, [
      next(variables.fade, Object.values(fadeTypes)),
      script(`$gamePlayer.reserveTransferFade(${value(variables.fade)}, 0, 0, ${JSON.stringify(holes)})`),
      transfer(400, 28, 9),
    ]),
    16: lever('Another filter', 20, [next(variables.filter, [...filters.keys()]), script(anotherFilter)]),
    17: lever('Zoom', 21, [
      script('const zoom = $gameMap.scale(); $gameMap.setScale(zoom === 1 ? 1.25 : zoom > 1 ? 0.75 : 1)'),
    ]),
    18: lever('Weather', 22, [
      script(`const snows = $gameScreen.weatherType() === 'snow'
        $gameScreen.setWeather(snows ? 'none' : 'snow', 5, 60)`),
    ]),
    19: lever('Night', 23, [
      script(
        '$gameMap.setNightEnabled($gameMap.isDay()); $gameMap.refreshDayNightLayers(); $gameMap.setupLight()',
      ),
    ]),
    22: lever('Wipes', 24, [
      picture(1, 'yard_book', 640, 250),
      script('$gameScreen.picture(1).setCurtainEffect(0.2, 0.02)'),
      wait(90),
      picture(1, 'yard_book', 640, 250),
      script('$gameScreen.picture(1).setCircleEffect(0.2, 0.01)'),
      wait(150),
      removePicture(1),
    ]),
    20: lever('Difficulty', 34, [
      script(
        `const all = ${JSON.stringify(difficulties)}; $gameSystem.setDifficulty(all[(all.indexOf($gameSystem.difficulty()) + 1) % all.length])`,
      ),
      tell('$gameSystem.difficulty()'),
    ]),
    21: lever('A tenth of HP', 36, [
      script(`for (const character of [$gamePlayer, this.findEventById(${guestId})]) {
        const body = character.battleObject()
        if (body) body.hp = body.hp > body.mhp / 10 ? body.hp - body.mhp / 10 : body.mhp
      }`),
    ]),
    30: lever('A crowd', 55, [script(crowd)]),
  },
})
