/*
 * Looks on every map for events a key would begin that the player can't get near enough to while
 * standing on the ground. Each map's record is changed for a while so that a single page index
 * holds for all its events at once; the game is begun on it, and she is put on one spot of ground
 * after another until the event's own check says she is in range. What fails is collected by name
 * and page, so one run shows all of it.
 */
import { expect, test } from 'vitest'
import { DataManager } from '../../../src/engine/model/data/DataManager.ts'
import { $gameMap, $gamePlayer } from '../../../src/engine/model/game.ts'
import { type Command, type EventRecord, SettingsPlugin, Trigger } from '../../../src/engine/model/records.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { tiledSource } from '../files.ts'
import { gameMap } from '../tiled/gameMap.ts'
import { covers, readGameMap, type Solid, solidsOf } from '../tiled/solids.ts'
import { places } from './maps.ts'

const tile = 96

/** They go with the floor below them, which a switch takes away: it isn't among the solids. */
const withTheirFloor = ['Timetable', 'The well opens']

const isRange = ({ parameters }: Command) =>
  parameters[0] === SettingsPlugin.trigger && parameters[1] === 'range'

/** Those whom a key begins on this page, as if the story had come to it for all of them. */
const onPage = (events: readonly (EventRecord | null)[], index: number) =>
  events.map(event => {
    // An event with fewer pages, or without a range on this one, becomes null rather than being
    // dropped, since an event's place in the list is its id. The others are copied, which leaves
    // the records themselves as they were.
    const page = event?.pages[index]
    if (!page?.list.some(isRange)) return null
    return { ...event!, pages: [{ ...page, conditions: {}, trigger: Trigger.ActionButton }] }
  })

function isReached(event: Game_Event, ground: readonly Solid[]): boolean {
  const isGround = (x: number, y: number) => ground.some(solid => covers(solid, { x: x / tile, y: y / tile }))
  const [range, own, her] = [event.triggerRange!, event.hitOffsets(), $gamePlayer.hitOffsets()]
  // The farthest point at which her left edge still touches the right edge of the range; the other
  // three bounds are made in the same way from her opposite side.
  const right = event.px + own.r + range.r + her.l
  const lowest = event.py + own.b + range.b + her.t
  for (let x = event.px - own.l - range.l - her.r; x <= right; x += 8)
    for (let y = event.py - own.t - range.t; y <= lowest; y += 4) {
      // Ground just below her feet and none just above them means a surface to stand on. With a
      // top edge at 960 this takes heights from about 956 to 962, a band wider than the stride of
      // 4, so no surface is stepped over.
      if (!isGround(x, y + 4) || isGround(x, y - 2)) continue
      $gamePlayer.placeAt(x, y)
      if (event.isPlayerInTriggerRect()) return true
    }
  return false
}

test('whoever can be talked to, and whatever can be read or used, is within reach from the ground', async () => {
  await HeadlessGame.begin(parsePlayScript('{}'))
  const outOfReach: string[] = []
  for (const [id, { name }] of Object.entries(places)) {
    const map = DataManager.getCachedData(Number(id))!
    const ground = solidsOf(readGameMap(gameMap(await tiledSource(id))))
    const { events } = map
    const pages = Math.max(...events.map(event => event?.pages.length ?? 0))
    for (let page = 0; page < pages; page++) {
      // This is the cached record, which the game begun on the next line reads. The real events
      // have to be put back after the last page, or whatever uses the map later would find the
      // changed ones.
      map.events = onPage(events, page)
      const play = await HeadlessGame.begin(parsePlayScript(`{"map": ${id}}`))
      play.step(2)
      for (const event of $gameMap.events()) {
        const { name: who } = event.record()!
        // Ranges without tips, and those that are held, are left out.
        const isAsked = event.triggerRange?.tips && !event.triggerRange.hold
        if (isAsked && !withTheirFloor.includes(who) && !isReached(event, ground))
          outOfReach.push(`${name}: ${who}, page ${page + 1}`)
      }
    }
    map.events = events
  }
  expect(outOfReach).toEqual([])
})
