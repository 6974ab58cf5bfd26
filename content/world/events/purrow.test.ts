/*
 * Plays the evening, the long night and the morning after in Purrow on a game without a screen.
 * Each test begins its own game or walk, brings the story to a point by setting switches directly,
 * lets some steps pass, and then reads messages, maps and tasks from the engine's globals. Those
 * steps matter: events choose their page and maps change only while the game runs, so a value read
 * straight after a switch is set may still be the old one.
 */
import { expect, test } from 'vitest'
import {
  $gameMap,
  $gameMessage,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSwitches,
  $gameSystem,
  $gameVozi,
} from '../../../src/engine/model/game.ts'
import { backToTown } from '../../../src/map/backToTown.ts'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { $dataTask } from '../../../src/persist/story/tables.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'
import { places } from './maps.ts'
import { Walker } from './testing/Walker.ts'
import { crowCount } from './things.ts'

const [square, lane, yard] = [5, 6, 9]
const watchman = 2

test('Purrow in the evening, in the night that stays, asleep, and on the morning after', async () => {
  const play = await HeadlessGame.begin(parsePlayScript(`{"map": ${square}}`))
  // Gives the number of the first line the watchman would say and how he looks, after two steps in
  // which his event can turn to the page that now holds. The line is read from the page's list, so
  // nobody has to talk to him.
  const says = () => {
    play.step(2)
    const event = $gameMap.event(watchman) as Game_Event
    const line = event.list().find(({ code }) => code === 'story')
    return [line?.parameters[0], event.characterName()]
  }
  const [awake, asleep] = [';resident5_standing', ';resident5_nod']
  // Each row holds the switch that begins a phase, the own switch that marks its first line as
  // said, that line's number, and his look. An empty letter stands for a phase with a single line.
  const phases = [
    [0, 'A', 5010, awake],
    [switches.volmiraBeaten, 'B', 5012, awake],
    [switches.nightmareBeaten, '', 5017, awake],
    [switches.snows, '', 5014, asleep],
    [switches.storyOver, 'C', 5015, awake],
  ] as const
  for (const [since, letter, first, look] of phases) {
    // Switches of earlier phases stay on, as they would in the story, so each new page has to win
    // over those before it. In the first row the id is 0, and the evening's page holds anyway.
    $gameSwitches.set(since, true)
    expect(says()).toEqual([first, look])
    if (letter === '') continue
    // With the own switch on he goes on to the next number: 5010 becomes 5011 in the evening, 5015
    // becomes 5016 on the morning after.
    $gameSelfSwitches.set([square, watchman, letter], true)
    expect(says()).toEqual([first + 1, look])
  }
})

test('on the morning after, Zozuz lets Granny Brine speak first', async () => {
  const play = await HeadlessGame.begin(parsePlayScript(`{"map": ${square}}`))
  // Zozuz has a remark waiting before the morning scene starts; once that event is busy, the
  // remark has to be gone.
  $gameVozi.requestFloatMessage(461)
  $gameSwitches.set(switches.storyOver, true)
  play.until(() => $gameMap.isEventBusy())
  play.step(2)
  expect($gameVozi.floatMessage()).toBe('')
})

test('the bed of the inn changes day and night, but nobody sleeps the long night away', async () => {
  const play = await HeadlessGame.begin(parsePlayScript(`{"map": ${lane}, "x": 14, "y": 9}`))
  const sleeps = () => {
    play.tap('up', 10)
    // Waits for the bed's event in strides of 20 steps, at most 1000 in all, so that a bed that
    // never lets go ends in a failed comparison and not in an endless loop.
    for (let i = 0; i < 50 && $gameMap.isEventBusy(); i++) play.step(20)
    return $gameMap.isNight()
  }
  play.step(30)
  // It begins by day, so three sleeps give night, day, night. That third one leaves the game in
  // the night the next lines need.
  expect([sleeps(), sleeps(), sleeps()]).toEqual([true, false, true])
  $gameSwitches.set(switches.volmiraBeaten, true)
  // Two sleeps in a row would show both day and night if the bed still changed them; here both
  // leave it night. Once the nightmare is beaten, one sleep brings the day.
  expect([sleeps(), sleeps()]).toEqual([true, true])
  $gameSwitches.set(switches.nightmareBeaten, true)
  expect(sleeps()).toBe(false)
})

test('each crow counts once, and there are as many as Miss Margin asks for', async () => {
  const play = await HeadlessGame.begin(parsePlayScript(`{"map": ${square}}`))
  const actor = $gamePlayer.actor()
  actor.addTask(crowCount)
  const crow = $gameMap.event(33) as Game_Event
  // Her place is noted before the first visit, because the map is left and entered again between
  // the visits.
  const [x, y] = [crow.px, crow.py]
  for (let visit = 0; visit < 2; visit++) {
    $gamePlayer.placeAt(x, y)
    play.step(30)
    expect(actor.getTaskProgress(crowCount)).toBe(1)
    // Going to the lane and back sets the square up anew. The second visit must still find a
    // progress of 1, so the count has to outlast the map.
    for (const map of [lane, square]) {
      $gamePlayer.reserveTransfer(map, 3, 8)
      play.step(60)
    }
  }
  const crows = Object.values(places).flatMap(({ events }) => events.filter(event => event?.name === 'Crow'))
  // The text of the whole record is searched, so it doesn't matter on which page the command
  // stands, and a crow with several such pages still counts once.
  const sitting = crows.filter(crow => JSON.stringify(crow).includes('"type":"129"'))
  expect(sitting).toHaveLength($dataTask.get(crowCount)!.maxProgress)
})

test('no cat leaves the roofs for another place', async () => {
  const play = await HeadlessGame.begin(parsePlayScript(`{"map": ${lane}}`))
  $gamePlayer.setAngoraCat(1)
  $gamePlayer.placeAt(300, 300)
  play.press('left', true)
  // The loop ends as soon as the map changes, or after 200 steps, and the comparison below tells
  // which of the two it was.
  for (let steps = 0; steps < 200 && $gameMap.mapId() === lane; steps++) play.step(1)
  expect([$gameMap.mapId(), $gamePlayer.isAngoraCat()]).toEqual([square, false])
})

test('nobody jumps off the roofs without hearing who took the bells', async () => {
  const play = await HeadlessGame.begin(parsePlayScript(`{"map": ${lane}}`))
  $gamePlayer.setAngoraCat(1)
  $gamePlayer.placeAt(2200, 100)
  play.press('right', true)
  const isTold = () => $gameSwitches.value(switches.knowsWhoTookTheBells)
  // Leaving the lane ends the wait as well, so a jump that comes before the news fails at the next
  // line instead of waiting on.
  play.until(() => isTold() || $gameMap.mapId() !== lane)
  expect(isTold()).toBe(true)
})

test('whoever nods off before the first talk of the square wakes up in the lane, and is sent back to it', async () => {
  const walker = await Walker.begin(yard, 30, 9)
  $gameSwitches.set(switches.eveningBegan, true)
  $gamePlayer.actor().addTask(1)
  backToTown()
  // The two waits must stand in this order: she wakes in the lane first, and only from there is
  // she taken to the square. One wait for the square alone would not show that she had been in the
  // lane.
  walker.until(() => $gameMap.mapId() === lane)
  walker.until(() => $gameMap.mapId() === square)
  expect($gameSwitches.value(switches.knowsWhoTookTheBells)).toBe(false)
  walker.until(() => $gameSwitches.value(switches.knowsSquare), 'right')
})

test('a lesson is gone while somebody speaks, and comes back', async () => {
  const walker = await Walker.begin(yard, 12, 9)
  const told = () => $gameSystem.softGuide().message
  walker.until(() => told() === 'TIP_STRIKE')
  // Any message will do. One step later the lesson has to be hidden, and it may return only after
  // the message is cleared.
  $gameMessage.add('Going.')
  walker.wait(1)
  expect(told()).toBe(undefined)
  $gameMessage.clear()
  walker.until(() => told() === 'TIP_STRIKE')
})
