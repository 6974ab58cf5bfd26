import { switches } from '../switches.ts'
import {
  type Commands,
  effect,
  fadeBy,
  moved,
  playSound,
  range,
  script,
  setSwitch,
  story,
  transfer,
  wait,
  when,
  who,
} from './commands.ts'
import { type EventSource, event, map, page } from './records.ts'
import { beginRush, meetAgain, type Rematch, rematches, stagePlace } from './rematches.ts'
import { behindPeople } from './things.ts'

const firstStage = { id: 10, stars: 30, story: 225100 }
const ground = 7
const anotherShape = 401
const author = 3

/** Asks first. Only who has answered how loud it shall be strikes the gong. */
const asked = (question: number, then: Commands): Commands => [
  setSwitch(switches.gongStruck, false),
  story(question),
  when(`$gameSwitches.value(${switches.gongStruck})`, [
    setSwitch(switches.gongStruck, false),
    wait(50),
    then,
  ]),
]

/** Behind her curtain until she has been beaten. */
const stage = (rematch: Rematch, i: number): EventSource =>
  event(
    'Stage',
    stagePlace(i),
    page({ image: `;rematch_curtain${i + 1}` }, [moved(48, -20), behindPeople]),
    page({ image: rematch.image, when: { switches: [rematch.beaten] } }, [
      moved(48, -20),
      range({ tips: 'TALK' }),
      asked(firstStage.story + i, meetAgain(rematch)),
    ]),
  )

const stages = Object.fromEntries(rematches.map((rematch, i) => [firstStage.id + i, stage(rematch, i)]))
const stars = Object.fromEntries(
  rematches.map((_, i) => [
    firstStage.stars + i,
    event('Stars', [stagePlace(i)[0], 3], page({}, [moved(48, 20)])),
  ]),
)

/** As Tobrel and as Zozuz one earns stars of one's own. */
const showStars = script(
  rematches
    .map(
      ({ boss: { template } }, i) =>
        `{ const count = ConfigManager.bossScore(${template}); $gameMap.event(${firstStage.stars + i}).setImage(count ? ';rematch_stars' + count : '', 0) }`,
    )
    .join(' '),
)

/** Whatever was different in the boss rooms is as before; not yet while she is on her way there. */
const comeBack: Commands = [
  when('!$gamePlayer.isTransferPending()', [
    setSwitch(switches.bossRoom, false),
    script(
      '$gameSystem.resetDifficultySettings(); $gameVozi.setRemove($gamePlayer.isVoziMode()); $gameVozi.placeAt($gamePlayer.px - 60, $gamePlayer.py)',
    ),
  ]),
]

const changeClothes = (form: number): Commands => [
  effect(who.tobrel, anotherShape),
  playSound('aopen3'),
  script(
    `$gamePlayer.setAngoraCat(${form}); $gameVozi.setRemove($gamePlayer.isVoziMode()); $gameVozi.placeAt($gamePlayer.px - 60, $gamePlayer.py)`,
  ),
  showStars,
]

export const rematchHall = map({
  name: 'Rematch Hall',
  note: '<always_reset><vozi_not_attack><bossRushRecordStar:5><bossRushRecordTime:6>',
  music: 'vozi_time',
  events: {
    1: event(
      'Arrival',
      [0, 0],
      page({ trigger: 'parallel' }, [showStars, wait(600)]),
      page({ trigger: 'parallel', when: { switches: [switches.bossRoom] } }, comeBack),
    ),
    2: event(
      'Door to the lane',
      [2, ground],
      page({}, [
        range({ tips: 'OUT' }),
        when('$gamePlayer.isVoziMode()', changeClothes(0)),
        playSound('aopen3'),
        transfer(6, 9, 9, 'right'),
      ]),
    ),
    [author]: event(
      'The Author',
      [42, ground],
      page({ image: ';author', facing: 'left' }, [
        range({ tips: 'TALK', left: 2 }),
        asked(225001, beginRush),
      ]),
    ),
    4: event(
      'Wardrobe',
      [37, ground],
      page({}, [
        moved(48),
        range({ tips: 'CHANGE' }),
        when('$gamePlayer.isVoziMode()', changeClothes(0), changeClothes(6)),
        // the curtain falls, and the bars know her face
        wait(30),
        fadeBy('aroundHer'),
        transfer(225, 37, ground, 'right'),
      ]),
    ),
    5: event('Most stars', [38, 3], page({}, [moved(48, -18)])),
    6: event('Best time', [38, 4], page({}, [moved(48, -74)])),
    ...stages,
    ...stars,
  },
})
