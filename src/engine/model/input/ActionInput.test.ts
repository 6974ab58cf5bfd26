/*
 * Checks how codes from keys and pads become named actions, step by step. Presses are reported
 * between steps, update begins a step, and then questions are asked; some of these use up what
 * they report, so their order and number matter. The timelines set actions directly, while the key
 * and pad tests go through the code mappings. The rumble tests decide for themselves when an
 * effect ends.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import type { InputCue } from '../headless/ScriptedInput.ts'
import { ActionInput } from './ActionInput.ts'
import { enterKey } from './bindings.ts'
import { keyName } from './keyNames.ts'
import type { Pad } from './PadStates.ts'

/**
 * Puts pads into the hook that update reads in each step; changing `plugged` between updates is
 * how a test presses, releases or unplugs.
 */
class InputWithPads extends ActionInput {
  plugged: (Pad | null)[] = []
  protected override pads() {
    return this.plugged
  }
}

function pad(index: number, pressed: number[], axes = [0, 0, 0, 0], mapping = 'standard'): Pad {
  const buttons = Array.from({ length: 17 }, (_, button) => ({ pressed: pressed.includes(button) }))
  return { index, connected: true, mapping, buttons, axes }
}

const key = { left: 37, right: 39, z: 90, x: 88, escape: 27 }
let input: InputWithPads
beforeEach(() => {
  input = new InputWithPads()
})

/** A query's answer in each step, as a row of characters: "x" for yes. */
function timeline(cues: InputCue[], steps: number, ask: (input: ActionInput) => boolean): string {
  // A fresh input for each row, not the shared one, so no press carries over.
  const input = new ActionInput()
  let row = ''
  for (let step = 0; step < steps; step++) {
    for (const cue of cues) if (cue.step === step) input.set(cue.action, cue.held)
    input.update()
    // Asked exactly once a step, because a question such as isTriggered changes the state it
    // reads.
    row += ask(input) ? 'x' : '.'
  }
  return row
}

const down = (step: number, action: string): InputCue => ({ step, action, held: true })
const up = (step: number, action: string): InputCue => ({ step, action, held: false })

describe('a key timeline', () => {
  // The two overlap: left is held in steps 1 to 6, right in steps 3 and 4.
  const leftThenRight = [down(1, 'left'), down(3, 'right'), up(5, 'right'), up(7, 'left')]
  const together = [down(1, 'jump'), down(1, 'attack'), up(2, 'jump'), up(2, 'attack')]
  const chatter = [down(1, 'left'), up(1, 'left'), down(1, 'left')]
  // Never let go, to show the rhythm of repetition: after a wait of 20 steps every 5th, so steps
  // 0, 20, 25 and 30. isUITriggered uses up the trigger in step 0, which already moves the time to
  // 1; it reaches 20 in step 19, and every repetition comes one step early.
  const long = [down(0, 'down')]

  test.each<[string, InputCue[], (input: ActionInput) => boolean, string]>([
    ['held', leftThenRight, input => input.isPressed('left'), '.xxxxxx..'],
    ['triggered', leftThenRight, input => input.isTriggered('left'), '.x.......'],
    ['held, though it chatters as it goes down', chatter, input => input.isPressed('left'), '.xxxx'],
    ['the newer takes over', leftThenRight, input => input.isRepeated('right'), '...x.....'],
    ['of two at once, the last is the latest', together, input => input.isTriggered('jump'), '....'],
    ['and that one has the trigger', together, input => input.isTriggered('attack'), '.x..'],
    ['strictly, both went down', together, input => input.isStrictTriggered('jump'), '.x..'],
    ['strictly, after others have asked', together, input => asksFirst(input, 'attack'), '.x..'],
    ['repeated', long, input => input.isRepeated('down'), 'x...................x....x....x'],
    [
      'repeated, one step early',
      long,
      input => input.isUITriggered('down'),
      'x..................x....x....x.',
    ],
    ['long pressed', long, input => input.isLongPressed('down'), '....................xxx'],
    [
      'menus are apart',
      [down(1, 'ok'), down(2, 'jump')],
      input => input.isLongPressed('ok'),
      `${'.'.repeat(21)}x`,
    ],
  ])('%s', (_, cues, ask, row) => {
    // The expected row also sets how many steps are played.
    expect(timeline(cues, row.length, ask)).toBe(row)
  })

  // Uses up the ordinary trigger first; the strict question must still say yes.
  function asksFirst(input: ActionInput, name: string): boolean {
    input.isTriggered(name)
    return input.isStrictTriggered(name)
  }

  test('an older action that is still held never becomes the latest again', () => {
    // Left would repeat in steps 20 and 25 if it became the latest again after right goes up in
    // step 3, so the row has to run past those.
    const row = timeline([down(0, 'left'), down(1, 'right'), up(3, 'right')], 30, input =>
      input.isRepeated('left'),
    )
    expect(row).toBe(`x${'.'.repeat(29)}`)
  })
})

describe('keys', () => {
  test('one key carries a game action and a menu action', () => {
    input._triggerCurrentState(key.z, true)
    input.update()
    expect(input.isStrictTriggered('jump')).toBe(true)
    expect(input.isUITriggered('ok')).toBe(true)
    // The first question used the press up.
    expect(input.isUITriggered('ok')).toBe(false)
  })

  test('a tap between two steps counts in the next one and only there', () => {
    input._triggerCurrentState(key.x, true)
    input._triggerCurrentState(key.x, false)
    // The code's release came before any update had seen it, so it is only marked. The first
    // update keeps it for one step and the second forgets it, which is why isAnyTriggered turns
    // false.
    const seen = [0, 1].map(() => {
      input.update()
      return [input.isPressed('attack'), input.isStrictTriggered('attack'), input.isAnyTriggered()]
    })
    expect(seen).toEqual([
      [true, true, true],
      [false, false, false],
    ])
  })

  test('letting go and pressing again between two steps is a new press', () => {
    input._triggerCurrentState(key.x, true)
    input.update()
    // Lets the first press grow old, so that a strict trigger further down can only come from the
    // second one.
    input.update()
    input._triggerCurrentState(key.x, false)
    input._triggerCurrentState(key.x, true)
    input.update()
    expect(input.isStrictTriggered('attack')).toBe(true)
    input.update()
    expect(input.isStrictTriggered('attack')).toBe(false)
    expect(input.isPressed('attack')).toBe(true)
  })

  test('Enter confirms once a key-down, but only while it has no work of its own', () => {
    input._triggerCurrentState(enterKey, true)
    input.update()
    expect([input.isUITriggered('ok'), input.isUITriggered('ok')]).toEqual([true, false])
    // A second key-down without a key-up, as the system's repetition sends it, makes the code
    // available again, even within the same step.
    input._triggerCurrentState(enterKey, true)
    expect(input.isUITriggered('ok')).toBe(true)
    // Once Enter is bound, checkButtonConflict rules out the fallback, although a new key-down
    // follows. The mapper is this input's own copy, so the defaults stay as they are.
    input.keyMapper[enterKey] = 'map'
    input._triggerCurrentState(enterKey, true)
    expect(input.isUITriggered('ok')).toBe(false)
  })

  test('the menu key also cancels', () => {
    input._triggerCurrentState(key.escape, true)
    input.update()
    expect(input.isUITriggered('cancel')).toBe(true)
  })

  test('clearing releases everything', () => {
    input._triggerCurrentState(key.left, true)
    input.update()
    input.clear()
    // One more step, to show that nothing left over comes out as a press later.
    input.update()
    expect(input.isPressed('left') || input.isAnyTriggered()).toBe(false)
  })

  test.each([
    [90, 'z'],
    [49, '1'],
    [112, 'f1'],
    [97, 'num 1'],
    [13, 'enter'],
    [188, ','],
    [7, ''],
  ])('key %i is called "%s"', (code, name) => expect(keyName(code)).toBe(name))
})

describe('pads', () => {
  // A stick has to go beyond one half: 0.51 presses, exactly 0.5 does not.
  test.each([
    [[-0.51, 0, 0, 0], 'left'],
    [[0, 0.51, 0, 0], 'down'],
    [[0, 0, 0.51, 0], 's-right'],
    [[0, 0, 0, -0.51], 's-up'],
    [[0.5, -0.5, 0.5, -0.5], null],
    // in a layout of its own only the left stick is sure: others may be triggers, which rest at -1
    [[0, 0, -1, 0, 0, -1], null, ''],
    [[0.51, 0, -1, 0, 0, -1], 'right', ''],
  ])('sticks at %j press %s', (axes, action, mapping = 'standard') => {
    // The empty place in front shows that gaps in the list are skipped.
    input.plugged = [null, pad(1, [], axes, mapping)]
    input.update()
    // Asks for all eight directions, so a press of a wrong one would show as well.
    const held = ['up', 'down', 'left', 'right', 's-up', 's-down', 's-left', 's-right'].filter(name =>
      input.isPressed(name),
    )
    expect(held).toEqual(action === null ? [] : [action])
    expect(input.mode()).toBe(action === null ? null : 'gamepad')
  })

  test('a new pad lets go of what a key holds; later its silence changes nothing', () => {
    input._triggerCurrentState(key.left, true)
    input.update()
    // The first reading of a pad also reports what is up, and that overwrites what the key holds
    // under the same action.
    input.plugged = [pad(0, [])]
    input.update()
    expect(input.isPressed('left')).toBe(false)
    input._triggerCurrentState(key.left, false)
    input._triggerCurrentState(key.left, true)
    input.update()
    expect(input.isPressed('left')).toBe(true)
  })

  test('what a pad holds goes on, without a new press, while the window loses the keys', () => {
    input.plugged = [pad(0, [], [-1, 0, 0, 0])]
    input.update()
    input._triggerCurrentState(key.z, true)
    // By this second step the stick's press is old, hence the false for the strict question from
    // the start.
    input.update()
    const held = () => [input.isPressed('left'), input.isPressed('jump'), input.isStrictTriggered('left')]
    expect(held()).toEqual([true, true, false])
    // Keeps only the actions bound to codes that a pad still presses: left stays, jump goes.
    input.releaseKeys()
    input.update()
    expect(held()).toEqual([true, false, false])
    input.plugged = [pad(0, [])]
    input.update()
    expect(held()).toEqual([false, false, false])
  })

  test('an unplugged pad lets go of what it held', () => {
    input.plugged = [pad(0, [0])]
    input.update()
    expect(input.isPressed('jump')).toBe(true)
    input.plugged = [null]
    // The pad is no longer in the list, so update cannot read a release from it; this call has to
    // report it.
    input.padDisconnected(0)
    input.update()
    expect([input.isPressed('jump'), input.isPressed('ok'), input.latestGamepadCode()]).toEqual([
      false,
      false,
      null,
    ])
  })

  test('a pressed code is handed out once, until every one is let go', () => {
    // In the third step button 1 is new, but 2 is still down, so nothing is handed out. Only the
    // empty fourth step makes room for 3.
    const codes = [[2], [2], [1, 2], [], [3]].map(buttons => {
      input.plugged = [pad(0, buttons)]
      input.update()
      return input.latestGamepadCodeTriggered()
    })
    expect(codes).toEqual([2, null, null, null, 3])
  })
})

describe('rumble', () => {
  // Notes the strength of each effect and leaves its promise open until the test calls the
  // matching entry of `ends`.
  class Shaken extends InputWithPads {
    readonly played: number[] = []
    readonly ends: (() => void)[] = []
    constructor() {
      super()
      this.rumble.actuator = {
        playEffect: (_, { strongMagnitude }) => {
          this.played.push(strongMagnitude)
          return new Promise<void>(resolve => this.ends.push(resolve))
        },
      }
    }
  }

  test('a weak one never ends a strong one, whose end frees the way', async () => {
    const shaken = new Shaken()
    shaken.playVibration(100, 0.9)
    expect(shaken.played).toEqual([]) // no pad in the player's hands
    shaken.setMode('gamepad')
    // 0.4 plays, 0.3 is weaker and dropped, 0.5 takes over, and 0 is dropped too.
    for (const strength of [0.4, 0.3, 0.5, 0]) shaken.playVibration(100, strength)
    expect(shaken.played).toEqual([0.4, 0.5])
    // The end of 0.4, which 0.5 has replaced, must not free the way: the next 0.3 is still
    // refused.
    shaken.ends[0]!()
    // Gives the code waiting for the promise a turn to run.
    await Promise.resolve()
    shaken.playVibration(100, 0.3)
    expect(shaken.played).toEqual([0.4, 0.5])
    shaken.ends[1]!()
    await Promise.resolve()
    shaken.playVibration(100, 0.3)
    // A setting of 0 turns strength 1 into 0, so nothing plays. The direct call ignores the
    // setting and plays its 0.2, although the stronger 0.3 has not ended.
    shaken.settings.vibrationPower = 0
    shaken.playVibration(100, 1)
    shaken.playVibrationDirectly(700, 0.2)
    expect(shaken.played).toEqual([0.4, 0.5, 0.3, 0.2])
  })
})
