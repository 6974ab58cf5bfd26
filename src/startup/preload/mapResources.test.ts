/*
 * Builds one map whose events each stand for a case, then checks two results of it: the files to
 * load, and the notes that `noteWorld` leaves on the map's record and in `worldFinds`. The maps
 * have to be entered before either is asked for.
 */
import { expect, test } from 'vitest'
import { worldFinds } from '../../core/mapNotes.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { setData } from '../../engine/model/data.ts'
import { command, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { extractMapResourceData, noteWorld, tileMaps } from './mapResources.ts'
import { pathOf } from './resources.ts'

/**
 * The empty third parameter keeps the values in fourth place, where the entry for 357 looks for
 * them.
 */
const plugin = (name: string, action: string, values: object = {}) => command(357, name, action, '', values)
const item = (type: string, more = {}) => plugin('KOV.Utils', 'addItem', { type, ...more })
const coins = (num: string) => plugin('KOV.Utils', 'add_coin', { num })
const shop = plugin('KOV.Utils', 'shop')
const ai = (type: string) => plugin('KOV.EVENT.AI_Adapter', 'ai', { type })

test('the maps tell what to load, and their records what is to be found where', () => {
  const map = madeUpMap([
    { x: 3, y: 4, note: '<transport>', pages: [page([command(352), item('bell')])] },
    { pages: [page([item('hpst', { antiCollection: 'true' })])] },
    { pages: [page([coins('999')]), page([coins('1000')])] },
    { pages: [page([shop]), page(), page([shop, shop])] },
    { pages: [page([ai('60')])] },
    { pages: [page([ai('61')])] },
    { pages: [page([item('joycoin')])] },
  ])
  // Three cases: `fog` is a single picture, `sun` is an effect and has none, and `wave` with two
  // frames gives `wave0` and `wave1`.
  map.note = '<layer name:fog,type:upper> <layer name:sun,type:effect> <layer res:wave,maxFrame:2>'
  // Map 1 is there to show that it brings no tile map: only `Map004.tmx` is expected.
  DataManager.enterMap(1, madeUpMap())
  DataManager.enterMap(4, map)
  const route = { list: [command(41, ';hat'), command('se', { name: 'step' })] }
  const ranged = plugin('KOV.EVENT.TRIGGER_Adapter', 'range', { se: 'creak' })
  setData({
    commonEvents: [
      null,
      { name: '', trigger: 0, switchId: 0, list: [command(205, 1, route), ranged, item('bell')] },
    ],
  })

  noteWorld()
  // Empty names come out of the extraction as they are, and `PreloadManager` passes over them;
  // here they are filtered by hand.
  const paths = new Set(
    [...tileMaps(), ...extractMapResourceData()].filter(({ src }) => src !== '').map(pathOf),
  )
  expect([...paths]).toEqual([
    'data/Map004.tmx',
    'img/overlays/fog.png',
    'img/overlays/wave0.png',
    'img/overlays/wave1.png',
    'img/characters/;hat.png',
    'audio/se/step.ogg',
    'audio/se/creak.ogg',
  ])
  // Event 3 is listed twice, having coins on two pages.
  expect(map).toMatchObject({ savepoint: [[3, 4]], transport: [[3, 6]], itempoint: [1, 3, 3, 5, 7] })
  expect(map.events.map(event => event?.hiddenType)).toEqual([undefined, 1, 4, 3, undefined, 0, 0, 5])
  expect(map.events.filter(event => event?.isDestoryedHiddenTerrain).map(event => event!.id)).toEqual([6])
  // The last page of event 4 opens the shop twice, but its index 2 is noted once.
  expect(worldFinds).toEqual({
    bells: [[4, 1, 'A']],
    hpStrengtheners: [[4, 2, 'A']],
    skillStrengtheners: [],
    shops: [{ mapId: 4, eventId: 4, pageIndex: [0, 2] }],
  })
})
