/*
 * Plays made-up lists of event commands in a headless game and checks what they leave behind. A
 * list becomes page 1 of event 1 on map 1, and the event is started before the first step. Scripts
 * in the list call `say`, which adds to the shared `trace`, while `play` adds a "|" after each
 * step, so one string shows both order and timing. Tests that need the ports or a pause in the
 * middle take the run from `begin` and step it themselves. The trace is emptied before each test
 * but not between two calls of `play`.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { beginMadeUpGame, command, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import {
  $gameActors,
  $gameMap,
  $gamePlayer,
  $gameScreen,
  $gameSelfSwitches,
  $gameSwitches,
  $gameTemp,
  $gameVariables,
} from '../game.ts'
import type { HeadlessRun } from '../headless/HeadlessRun.ts'
import { type AnimationRecord, Code, type Command } from '../records.ts'
import { offerToMapScripts } from './mapScripts.ts'

const warn = vi.spyOn(console, 'warn')
let trace = ''
// The outer function is what the scope calls whenever a script reads the name; the inner one is
// what the script gets. It appends to the variable itself, so a reset of `trace` takes effect at
// once.
offerToMapScripts('say', () => (word: string) => {
  trace += word
})
beforeEach(() => {
  trace = ''
  // The reset forgets the calls of earlier tests, the new implementation keeps expected warnings
  // out of the output.
  warn.mockReset().mockImplementation(() => {})
})

const effect = (frames: number, loop: boolean): AnimationRecord => ({
  effectName: '',
  scale: 100,
  speed: 100,
  soundTimings: [],
  flashes: [],
  frames,
  loop,
  rotation: [0, 0, 0],
  offset: [0, 0],
})

/**
 * The word lands between single quotes in the script's text, so it must not contain one itself.
 */
const say = (word: string) => command('script', `say('${word}')`)
const [otherwise, loop, leave, end, exit] = ['else', 'loop', 'break', 'end', 'exit'].map(code =>
  command(code),
)
/**
 * A string is evaluated as a script, an object is checked as a page's conditions would be.
 */
const when = (condition: unknown) => command('if', condition)

/**
 * Event 2 has an empty page and serves as a target for routes and balloons; the second map is
 * where the transfer goes. Common event 1 spans two steps, common event 2 calls itself without an
 * end. Ids count from 1, hence the null in front.
 */
function begin(list: Command[]): HeadlessRun {
  const run = beginMadeUpGame([madeUpMap([{ pages: [page(list)] }, { pages: [page()] }]), madeUpMap()], {
    commonEvents: [
      null,
      { name: '', trigger: 0, switchId: 0, list: [say('<'), command('wait', 1), say('>')] },
      { name: '', trigger: 0, switchId: 0, list: [say('+'), command('common', 2)] },
    ],
    animations: [null, effect(3, false), effect(6, true)],
  })
  const event = $gameMap.event(1) as Game_Event
  event.start()
  return run
}

/** What the list says, with a "|" after each step that it takes. */
function play(list: Command[]): string {
  // Takes at least one step, as the event's list only begins to run there. The limit on the trace
  // ends the loop for a list that would never finish; expected traces have to stay below 200
  // signs.
  const run = begin(list)
  do {
    run.step()
    trace += '|'
  } while ($gameMap.isEventCurrentRunning() && trace.length < 200)
  return trace
}

describe('a list of commands', () => {
  const counted = command('script', '$gameVariables.set(1, $gameVariables.value(1) + 1)')
  // With `counted` at the head of a loop, `reached(3)` first holds in the third round, which gives
  // the three "a" of the nested loops below.
  const reached = (variableValue: number) => when({ variableValid: true, variableId: 1, variableValue })

  // Title, list and expected trace. "wait 3" gives "a|||b|" because the count already drops once
  // in the step that sets it: 3 to 2, then to 1, then to 0, and the fourth step says "b". The
  // self-calling list says "+" at depths 1 to 100; the child at depth 100 may not start another,
  // so all of them end and "a" follows in the same step.
  it.each<[string, Command[], string]>([
    ['takes one branch', [when('1 > 2'), say('a'), otherwise, say('b'), end, say('c')], 'bc|'],
    ['takes no branch', [when('1 > 2'), when('true'), say('a'), end, end, say('b')], 'b|'],
    [
      'keeps to its own branch inside others',
      [when('true'), when('false'), say('a'), otherwise, say('b'), end, say('c'), otherwise, say('d'), end],
      'bc|',
    ],
    [
      'repeats until a break, also out of a branch, which leaves only the inner loop',
      [loop, counted, loop, say('a'), when('true'), leave, end, end, reached(3), leave, end, end, say('b')],
      'aaab|',
    ],
    ['ends early', [say('a'), when('true'), exit, end, say('b')], 'a|'],
    ['survives blocks that are never closed', [end, loop, say('a'), when('false'), say('b')], 'a|'],
    ['waits so many steps', [say('a'), command('wait', 3), say('b')], 'a|||b|'],
    ['runs another list in between', [command('common', 1), say('a')], '<|>a|'],
    [
      'passes over what is not there',
      [command('common', 9), command('story', 9), command('dance'), say('a')],
      'a|',
    ],
    ['stops lists that call themselves', [command('common', 2), say('a')], `${'+'.repeat(100)}a|`],
    ['lets the menu open beside it', [command(Code.openSaveScreen), say('a')], 'a|'],
  ])('%s', (_, list, said) => {
    expect(play(list)).toBe(said)
  })

  // A round costs three commands (loop, script, end), and a step allows 100,000. Two steps
  // therefore make about 66,667 rounds, which the bounds enclose.
  it('holds up neither the step nor the others when it loops without a wait', () => {
    const run = begin([loop, counted, end])
    run.steps(2)
    expect($gameVariables.value(1)).toBeGreaterThan(60_000)
    expect($gameVariables.value(1)).toBeLessThan(70_000)
    expect(warn).toHaveBeenCalledWith('map 1, event 1, page 1 runs on and on without a wait')
  })

  it('stands still with its children during a pause of the physics', () => {
    const run = begin([command('common', 1), say('a')])
    run.step()
    // By now the child's wait has counted down to 0. The pause is asked about before the count and
    // the next command, so neither child nor parent moves for three steps.
    $gameMap.pausePhysics(3)
    run.steps(3)
    expect(trace).toBe('<')
    run.step()
    expect(trace).toBe('<>a')
  })

  // The pause has no number of frames here, so the list itself has to end it. Its wait still
  // counts down: two silent steps, then "a".
  it('goes on during a pause that is to leave it alone, and can end it', () => {
    const pause = command('script', '$gameMap.pausePhysics(undefined, false)')
    const resume = command('script', '$gameMap.resumePhysics()')
    expect(play([pause, command('wait', 2), say('a'), resume])).toBe('||a|')
    expect($gameMap.isPhysicPause()).toBe(false)
  })

  // Effect 1 lasts three frames and ends, effect 2 loops over six. A wait notes the newest effect
  // on the character at its start, so a looping one beside it doesn't matter. A looping effect
  // holds the list for one round, and an id without a record doesn't hold it at all.
  it('waits for the effect that it asked for, whatever else plays there without an end', () => {
    const shine = (id: number, wait = false) => command('effect', -1, id, wait)
    expect(play([shine(2), shine(1, true), say('a')])).toBe('|||a|')
    // `waitFor` asks about the character that the last command took, which is why an effect
    // command on -1 comes before this script.
    const scripted = command('script', "$gamePlayer.requestAnimation(1); this.waitFor('animation')")
    trace = ''
    expect(play([shine(1), shine(2), command('effect', -1, 1), scripted, say('a')])).toBe('|||a|')
    trace = ''
    expect(play([shine(2, true), say('once round')])).toBe('||||||once round|')
    trace = ''
    expect(play([shine(77, true), say('nothing')])).toBe('nothing|')
  })

  it('waits for a route, but not for somebody who is too far away to take a step', () => {
    const route = { list: [command('turn', 4), command('turn', 6)], wait: true }
    expect(play([command(Code.forceRoute, 2, route), say('a')])).toBe('||a|')
    trace = ''
    // Waiting for a route that repeats would never end, so the command warns and the list goes on
    // in the same step.
    const endless = { ...route, repeat: true }
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
    expect(play([command(Code.forceRoute, 2, endless), say('a')])).toBe('a|')
    expect(warn).toHaveBeenCalledOnce()
    trace = ''
    const run = begin([command(Code.forceRoute, 2, route), say('a')])
    const sleeper = $gameMap.event(2)!
    // Put far away and allowed to hibernate before the first step. The route stays forced on it,
    // yet "a" is said: the list has given up waiting, not the route.
    sleeper.locate(35, 5)
    sleeper._enableHibernate = true
    run.steps(3)
    expect([trace, sleeper.isRouteForced()]).toEqual(['a', true])
  })
})

describe('commands', () => {
  const look = { x: 10, y: 20, scale: 50, opacity: 200 }

  // Title, list, a way to read the result and the expected value. The reading is a function
  // because this table is built before any game has begun.
  it.each<[string, Command[], () => unknown, unknown]>([
    ['switches', [command('switch', 4, true)], () => $gameSwitches.value(4), true],
    ['self switches', [command('selfSwitch', 'B', true)], () => $gameSelfSwitches.value([1, 1, 'B']), true],
    [
      'an actor',
      [command(Code.changeActorPicture, 1, 'swimmer')],
      () => $gameActors.actor(1).characterName(),
      'swimmer',
    ],
    ['a balloon', [command('balloon', 2, 3)], () => $gameMap.event(2)!.showsBalloon(), true],
    ['the own event', [command('erase')], () => ($gameMap.event(1) as Game_Event).isErased(), true],
    ['weather', [command('weather', 'snow', 5, 0)], () => $gameScreen.weatherType(), 'snow'],
    [
      'a picture',
      [command(Code.showPicture, 2, 'moon', 10, 20, 1, 50, 200, 1)],
      () => $gameScreen.picture(2)!.look(),
      look,
    ],
    [
      'a moved picture',
      [command(Code.showPicture, 2, 'moon'), command('movePicture', 2, { x: 8 }, 2, true), command('exit')],
      () => $gameScreen.picture(2)!.look().x,
      8,
    ],
  ])('change %s', (_, list, read, expected) => {
    play(list)
    const value = read()
    // Objects are compared only in the fields named here, so a picture's look may have more.
    if (typeof expected === 'object') expect(value).toMatchObject(expected!)
    else expect(value).toBe(expected)
  })

  // The list outlives its map. `event()` and `findEventById(0)` then give undefined, which
  // `String` turns into the empty places of "2,,", and "erase" does nothing. The self switch still
  // goes by the map and event where the list began.
  it('go on after a transfer, without an event of their own', () => {
    expect(
      play([
        command('transfer', 2, 7, 5, 6, 2),
        say('a'),
        command('script', 'say(String([$gameMap.mapId(), this.event(), this.findEventById(0)]))'),
        command('erase'),
        command('selfSwitch', 'A', true),
      ]),
    ).toBe('|a2,,|')
    expect($gameSelfSwitches.value([1, 1, 'A'])).toBe(true)
    expect($gamePlayer.direction()).toBe(6)
  })
})

describe('map scripts', () => {
  it.each(['fetch', 'process', 'document', 'globalThis', 'console', 'eval', 'ports'])(
    'cannot reach %s',
    name => {
      // The scope claims to have every name, so one that isn't offered throws instead of being
      // looked up among the globals. The place says command 2 since the index has moved on before
      // the command runs.
      expect(() => play([say('a'), command('script', `${name}('x')`)])).toThrow(
        `map 1, event 1, page 1, command 2 (script): Map scripts know no "${name}"`,
      )
    },
  )

  // The text follows `'use strict';` in the compiled function. Without that semicolon, a text
  // starting with a bracket would be read as a continuation of the string.
  it('may begin with any sign that opens something', () => {
    const texts = [
      "['a', 'b'].forEach(say)",
      "(() => say('c'))()",
      "`d`.length && say('d')",
      "/e/.test('e') && say('e')",
    ]
    expect(play(texts.map(text => command('script', text)))).toBe('abcde|')
  })

  // Only a fragment of each message is compared, as the rest can be the JavaScript engine's own
  // wording. The syntax error has a place too, because a text is compiled when its command runs.
  it.each([
    ['a slip of the pen', 'let a = ;', 'Unexpected token'],
    ['a variable that nobody declared', 'counter = 1', 'counter'],
    ['an absent event', 'this.findEventById(77).start()', 'undefined'],
  ])('name the place of %s', (_, text, message) => {
    expect(() => play([command('script', text)])).toThrow(
      new RegExp(`^map 1, event 1, page 1, command 1 .*${message}`),
    )
  })

  it('play sounds, roll dice and end the game in few words', () => {
    const run = begin([
      command('script', "AudioManager.playNormalSe('coin'); AudioManager.playSe({ name: 'ok', volume: 50 })"),
      command('script', '$gameVariables.set(1, Utils.randomInt(7, 7)); Utils.backToTitle()'),
    ])
    // Early enough, since `begin` starts the event but runs none of its commands.
    const play = vi.spyOn(run.ports.sound, 'playSe')
    run.step()
    expect(play.mock.calls.flat()).toMatchObject([
      { name: 'coin', volume: 90 },
      { name: 'ok', volume: 50 },
    ])
    expect([$gameVariables.value(1), run.ports.scenes.currentName()]).toEqual([7, 'Scene_Title'])
  })

  // A scene's name stands for a plain string in scripts, and `Math.random` draws from the random
  // port, here exactly once.
  it('see the game of the moment, scenes by name and chance that can be seeded', () => {
    const run = begin([
      command(
        'script',
        'let scene = Scene_Shop; SceneManager.push(scene); $gameVariables.set(1, Math.random())',
      ),
    ])
    const chance = vi.spyOn(run.ports.random, 'next').mockReturnValue(0.25)
    const push = vi.spyOn(run.ports.scenes, 'push')
    run.step()
    expect($gameVariables.value(1)).toBe(0.25)
    expect(push).toHaveBeenCalledWith('Scene_Shop')
    expect(chance).toHaveBeenCalledOnce()
    expect($gameTemp.takeCommonEvent()).toBeUndefined()
  })
})
