/*
 * Checks which pictures are wanted for one map, and which on every map. Both tests fill tables
 * that the whole program shares, such as `pictureSizes`, `AttackFrame.data` and the stories,
 * before they ask. The first follows events into common events, stories and the skills of a
 * template; the second sorts pictures by folder, size and name.
 */
import { expect, test } from 'vitest'
import { behaves } from '../../../content/world/events/commands.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { AttackFrameData } from '../../combatdata/skills/AttackFrameData.ts'
import { pictureSizes } from '../../engine/model/ports.ts'
import type { ActorRecord, Command, EventRecord } from '../../engine/model/records.ts'
import { beginMadeUpGame, command, madeUpMap, page, storyLine } from '../../model/testing/madeUpGame.ts'
import { setStories } from '../../persist/story/tables.ts'
import { picturesOfAnyPlace, picturesOfPlace } from './placePictures.ts'
import { pathOf } from './resources.ts'

const bubbleCat = behaves(2, 2)
const story = (id: number) => command('story', id)
const common = (id: number) => command('common', id)
const actor = (characterName: string, aliasName: string) =>
  ({ characterName, meta: { aliasName } }) as unknown as ActorRecord

/**
 * The folder `live2d/grannys` is a near miss: its name begins like that of `granny`, but its head
 * must not come along.
 */
const pictures = `
  characters/;hat characters/;heroine_stand characters/;spark characters/;bite pictures/sea
  artwork/granny/cross live2d/granny/head live2d/granny/eyes live2d/grannys/head`

/** What a visit to map 2 shows, beside what belongs to the template of a bubble cat. */
function shownBy(list: Command[], guide?: EventRecord | null): string[] {
  const events = [{ pages: [page(list)] }]
  // Common event 1 calls itself, so the search has to end even where the calls go round in a
  // circle. The second actor has no picture but an alias, `granny`, under which its artwork and
  // live2d files lie.
  beginMadeUpGame([madeUpMap(), madeUpMap(events)], {
    actors: [null, actor(';heroine_stand', 'tobrel'), actor('', 'granny')],
    commonEvents: [
      null,
      { name: '', trigger: 0, switchId: 0, list: [command(231, 1, 'sea'), common(1), story(1)] },
    ],
  })
  for (const name of pictures.trim().split(/\s+/)) pictureSizes.set(name, { width: 1, height: 1 })
  return picturesOfPlace(2, guide).map(pathOf)
}

test('a place shows what its events name, and what these lead to', () => {
  // Both stories bring on actor 2. In the first, the artwork `cross` leads to
  // `artwork/granny/cross`; in the second, `add` leads to the pictures below `live2d/granny`.
  setStories(
    new Map([
      ['1', [storyLine('Shoo!', { speaker: 2, artwork: 'cross' }), { name: 'call', para: 1 }]],
      ['2', [storyLine('Shoo!', { extra: [{ name: 'add', para: ['2', 'cross', '0', '1'] }] })]],
    ]),
  )
  const skill = { image: ';cat1_attack', moveimage: ';bite' }
  // Two skills, of which only the cat's may count: `;bite` has to come and `;spark` has to stay
  // away, though both have a size.
  AttackFrame.data = new Map([
    ['cat1_normal', Object.assign(new AttackFrameData(), skill)],
    ['crow_normal', Object.assign(new AttackFrameData(), { image: ';crow_attack', moveimage: ';spark' })],
  ])
  // The picture of actor 1 comes even when the event has no commands.
  const heroine = 'img/characters/;heroine_stand.png'
  expect(shownBy([])).toEqual([heroine])
  expect(shownBy([common(1), command(231, 2, 'nowhere')])).toEqual([
    'img/pictures/sea.png',
    'img/artwork/granny/cross.png',
    heroine,
  ])
  // The template brings more pictures than these, so the list isn't compared as a whole.
  expect(shownBy([bubbleCat])).toEqual(
    expect.arrayContaining([';cat1_stand', ';cat1_move', ';bite'].map(name => `img/characters/${name}.png`)),
  )
  expect(shownBy([bubbleCat])).not.toContain('img/characters/;spark.png')
  // the event that has led here goes on talking
  expect(shownBy([], madeUpMap([{ pages: [page([story(2)])] }]).events[1])).toEqual([
    'img/live2d/granny/head.png',
    'img/live2d/granny/eyes.png',
    heroine,
  ])
})

test('small pictures of the interface, shots and whatever becomes of them are at hand on every map', () => {
  const square = (side: number) => ({ width: side, height: side })
  // The three middling figures are equally large, yet `;granny_move` isn't expected: size alone
  // doesn't decide. Nor does being small help `sea`, which lies in another folder.
  const [small, middling, large] = [square(100), square(200), square(1000)]
  // The first test has left pictures of 1 by 1 here, which would pass for small ones.
  pictureSizes.clear()
  const sizes = {
    'ui/digits': small,
    'ui/menu': large,
    'characters/;warning': middling,
    'characters/;warning_red': middling,
    'characters/;granny_move': middling,
    'characters/;leaf': small,
    'pictures/sea': small,
  }
  for (const [name, size] of Object.entries(sizes)) pictureSizes.set(name, size)
  // `menu` is missing for its size, although it belongs to the interface.
  expect(picturesOfAnyPlace().map(({ src }) => src)).toEqual(['digits', ';warning', ';warning_red', ';leaf'])
})
