import { switches } from '../switches.ts'
import {
  addTask,
  completeTask,
  moved,
  openScene,
  playSound,
  range,
  script,
  setOwnSwitch,
  setSwitch,
  story,
  transfer,
  wait,
  when,
} from './commands.ts'
import { coinHeap } from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import {
  alone,
  chatsFrom,
  chest,
  companionCatchesUp,
  hiddenCoins,
  lightAt,
  type Neighbour,
  neighbour,
  saveBell,
  travelStone,
  wallOfHollow,
} from './things.ts'

const lastPage = 10
const parcel = 13
const hollowWall = 40

const corridorForgets = `
  for (const event of [1, 3]) for (const letter of ['A', 'B']) $gameSelfSwitches.set([342, event, letter], false)`

/** Each of them has gone home once the story is over. */
const friend = (name: string, image: string, place: [x: number, y: number], first: number, who: Neighbour) =>
  event(name, place, ...neighbour(image, first, who), page({ when: { switches: [switches.storyOver] } }))

const [bell, rest] = saveBell([8, 14])

export const camp = map({
  name: 'Camp',
  note: `<vozi_not_attack><ambient_light type:lower,r:0.7,g:0.65,b:1>${overlays.stars}${overlays.pages}`,
  music: 'sea_of_stars',
  events: {
    1: event(
      'Behind the barrier',
      [0, 0],
      page({ trigger: 'auto' }, [
        setSwitch(switches.barrier, true),
        chatsFrom(5),
        wait(50),
        story(339001),
        when(`!$gamePlayer.actor().hasTask(${lastPage})`, [addTask(lastPage)]),
        setOwnSwitch('A', true),
      ]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    2: companionCatchesUp(),
    // whoever has nodded off in the corridor has her here again, and once more worn out there
    9: event(
      'Zozuz has had a rest',
      [0, 0],
      page({ trigger: 'parallel' }, [
        when('$gameVozi.lifeMode() !== 0', [
          script('$gameVozi.resetLifeMode()'),
          when(`!$gameSwitches.value(${switches.zozuzGotUp})`, [script(corridorForgets)]),
        ]),
        wait(10),
      ]),
    ),
    3: event(
      'Rope to the tower',
      [4, 14],
      page({}, [range({ tips: 'PULL' }), story(339010)]),
      page({ when: { switches: [switches.storyOver] } }, [
        range({ tips: 'PULL' }),
        playSound('bell'),
        transfer(182, 10, 3, 'right'),
      ]),
    ),
    4: event('Sign', [22, 14], page({}, [moved(48), range({ tips: 'READ', right: 0 }), story(339011)])),
    5: travelStone([6, 14], 339002),
    6: bell,
    7: rest,
    8: event(
      'Kettle',
      [14, 14],
      page({}, [range({ tips: 'LOOK', left: 0 }), story(339012), setOwnSwitch('A', true)]),
      page({ when: { ownSwitch: 'A' } }, [range({ tips: 'LOOK', left: 0 }), story(339013)]),
      page({ when: { switches: [switches.storyOver] } }, [range({ tips: 'LOOK', left: 0 }), story(339014)]),
    ),

    // one for each place behind her
    10: friend('Granny Brine', ';granny_standing', [12, 14], 339020, { after: [openScene('Scene_SkillSt')] }),
    11: friend('Bubble cat', ';cat1_stand', [14, 10], 339030, {
      facing: 'left',
      since: switches.zozuzJoined,
    }),
    12: friend('Frog', ';frog1', [10, 12], 339040, { since: switches.courtSettled }),
    13: friend('Marigold', ';orange_cat_sleep', [17, 14], 339050, {
      facing: 'left',
      since: switches.marigoldBeaten,
    }),
    14: friend('Volmira', ';volmira_nod', [19, 14], 339060, {
      facing: 'left',
      since: switches.volmiraBeaten,
    }),
    15: friend('A yawn', ';yawn_stand', [16, 10], 339070, { facing: 'left', since: switches.wallBeaten }),
    16: friend('Durod', ';durod_nod', [18, 8], 339080, { facing: 'left', since: switches.durodBeaten }),
    17: friend('Calico cat', ';calico_cat_stand', [6, 10], 339090, { since: switches.otherSelfBeaten }),
    18: friend('Maid', ';lab_maid1_stand', [20, 8], 339100, { facing: 'left', since: switches.snows }),
    19: friend('Snowman', ';snow_cat_stand', [2, 8], 339110, { since: switches.refuge }),

    20: event(
      'The Author',
      [21, 14],
      ...[undefined, 'A' as const].map((ownSwitch, i) =>
        page({ image: ';author', facing: 'left', when: { ownSwitch } }, [
          range({ tips: 'TALK' }),
          when(
            `$gamePlayer.actor().isTaskCompleted(${parcel})`,
            [story(339123)],
            [
              when(
                `$gamePlayer.actor().hasTask(${parcel})`,
                [story(339122), completeTask(parcel)],
                [story(339120 + i), setOwnSwitch('A', true)],
              ),
            ],
          ),
        ]),
      ),
    ),

    ...wallOfHollow(hollowWall, [3, 14]),
    41: event('Chest in the hollow', [1, 14], ...chest({ type: 'skillst' })),
    42: event('Chest in the fake hollow', [1, 11], ...chest({ type: 'consumables', idx: 1 })),
    43: event('Chest on a page', [22, 8], ...chest({ type: 'consumables', idx: 4 })),
    44: alone('Coin heap', 0, 8, [coinHeap, moved(30)]),
    45: event('Under a scrap', [10, 14], ...hiddenCoins(260)),

    60: lightAt('Kettle', 14.5, 13.6, { radius: 420, cycle: 60, swing: 14 }),
    61: lightAt('Lantern', 5.5, 13.2, { radius: 280, cycle: 150, swing: 12 }),
    62: lightAt('Save bell', 8.5, 13.4, { radius: 240 }),
  },
})
