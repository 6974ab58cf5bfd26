import { Team } from '../../../src/combatdata/templates/template.ts'
import { fadeTypes } from '../../../src/map/fadeTypes.ts'
import { barrier } from '../../skills/barrier.ts'
import { laboratory } from '../../skills/laboratory.ts'
import { snow } from '../../skills/snow.ts'
import { tobrel } from '../../skills/tobrel.ts'
import { wood } from '../../skills/wood.ts'
import { zozuz } from '../../skills/zozuz.ts'
import {
  type Commands,
  type Kind,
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
import {
  company,
  everyEnemy,
  everyThing,
  type GuestName,
  guest,
  guestId,
  guestNumber,
  guestPages,
} from './guests.ts'
import * as enemies from './kinds/enemies.ts'
import { puppet } from './kinds/parts.ts'
import * as things from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { type EventSource, event, map, page } from './records.ts'

export const variables = { caster: 401, skill: 402, guest, fade: 404, filter: 405 } as const
const everybodysEnemy = -1
const casterId = 1
const dummies = { 2: 5, 3: 6, 4: 7 } as const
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
const senders: Record<string, Kind> = {
  snow_lion: enemies.snowLion,
  gorilla_cat: enemies.gorilla,
  snow_cat: enemies.snowman,
  drill_cat: enemies.drillCat,
  lab_maid2: enemies.callingMaid,
  lab_maid3: enemies.sweepingMaid,
  lab_maid4: enemies.burstingMaid,
  black_cell: enemies.cell,
  contaminants: enemies.contaminant,
  pathogens: enemies.pathogen,
}

const casters: Caster[] = [
  { template: 0, image: ';quarn_standing', skills: Object.keys(tobrel) },
  { template: 34, image: ';vozi_standing', skills: Object.keys(zozuz) },
  { template: enemies.bubbleCat.template, image: ';cat1_stand', skills: named(wood, 'cat1') },
  { template: enemies.rollingCat.template, image: ';cat2_stand', skills: named(wood, 'cat2') },
  {
    template: enemies.mushroomMonster.template,
    image: ';mushroom_monster',
    skills: named(wood, 'mushroom_monster'),
  },
  { template: enemies.heavyCat.template, image: ';cat6_stand', skills: named(wood, 'cat6') },
  { template: enemies.plumpCat.template, image: ';cat7_move', skills: named(wood, 'cat7') },
  ...Object.entries(senders).map(([name, { template }]) => ({
    template,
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
    puppet,
    // a page can't name the heroine's template: 0 is none
    script(`const body = this.findEventById(0)
      body.initBattleObject(${template})
      body.battleObject().team = ${team}
      // some fly out of sight, and have to come back
      body._enableHibernate = false`),
    repeat(cast(skills)),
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

const anotherGuest = (name: string, x: number, ofThese: GuestName[]) =>
  lever(name, x, [
    next(guest, [...ofThese.map(guestNumber), 0]),
    // anew, so that it has nothing of the one before
    script('$gamePlayer.askReload()'),
    transfer(400, x, 9, 'right', withoutFade),
    tell(`${JSON.stringify(['nobody', ...everyEnemy, ...everyThing])}[${value(guest)}]`),
  ])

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
    $gameMap.setCharacterShattered(6, picture, guest.px, guest.py, ${type})`),
  setVariable(guest, 0),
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

const dummy = (x: number): EventSource => event('Dummy', [x, 9], page({}, [things.dummy]))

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
    [guestId]: event('Guest', [13, 9], page({}), ...guestPages),
    11: anotherGuest('Another enemy', 9, everyEnemy),
    12: anotherGuest('Another thing', 10, everyThing),
    ...company,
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
    20: lever('Difficulty', 26, [
      script(
        `const all = ${JSON.stringify(difficulties)}; $gameSystem.setDifficulty(all[(all.indexOf($gameSystem.difficulty()) + 1) % all.length])`,
      ),
      tell('$gameSystem.difficulty()'),
    ]),
    21: lever('A tenth of HP', 30, [
      script(`for (const character of [$gamePlayer, this.findEventById(${guestId})]) {
        const body = character.battleObject()
        if (body) body.hp = body.hp > body.mhp / 10 ? body.hp - body.mhp / 10 : body.mhp
      }`),
    ]),
    30: lever('A crowd', 55, [script(crowd)]),
  },
})
