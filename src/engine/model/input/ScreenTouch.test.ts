/*
 * Feeds touches and pointer events by hand into a new `ScreenTouch` and checks what it tells the
 * game. Which button a finger holds can be asked right after `add` or `move`; triggers, clicks and
 * releases show only after `update`, which stands for one step of the game. So the order of
 * events, `update` and question is part of each case: several events before one `update` fall into
 * the same step.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest'
import { device } from '../ports.ts'
import { ActionInput } from './ActionInput.ts'
import { ScreenTouch } from './ScreenTouch.ts'
import { defaultScreenButtons } from './settings.ts'

/**
 * The rows below count from here: (220, 560) is 8 + 3 = 11 off and within the dead zone of 16,
 * while (228, 557) is exactly 16 off and already leans right.
 */
const centre = { x: 212, y: 557 }
const [attack, jump] = ['attack', 'jump'].map(name => defaultScreenButtons(1280).find(b => b.name === name)!)
let touch: ScreenTouch
beforeEach(() => {
  touch = new ScreenTouch(new ActionInput())
})

const stick = () => touch.getJoystickButtonPressed()?.name

describe('the stick on the screen', () => {
  test.each([
    [220, 560, 'joystick'],
    [228, 557, 'right'],
    [212, 400, 'up'],
    [312, 457, 'right_up'],
    [112, 657, 'left_down'],
    [212, 640, 'down'],
  ])('in its place, a finger at (%i, %i) gives "%s"', (x, y, name) => {
    touch.add(1, x, y)
    expect(stick()).toBe(name)
  })

  test('a finger steers it wherever it slides, and gets no button', () => {
    touch.add(1, centre.x, centre.y)
    // The finger now lies on the attack button, but its name was a stick name before the move, so
    // only the direction from the stick's centre is worked out.
    touch.move(1, attack!.x, attack!.y)
    expect(stick()).toBe('right')
    expect(touch.isScreenButtonPressed('attack')).toBe(false)
  })

  test('when it follows, it leans from where it was put down, and a second finger does not take it', () => {
    touch.settings.isFixedJoystick = false
    touch.add(1, 300, 500)
    // One pixel is enough, as there is no dead zone here: 301 is right of the start at 300. Back
    // on the start itself the answer is "left", which `directionOf` gives for the point itself.
    const leans = [301, 300].map(x => {
      touch.move(1, x, 500)
      return stick()
    })
    expect(leans).toEqual(['right', 'left'])
    // The stick is taken, so this finger is kept without a button and the start of the first one
    // stays as it was.
    touch.add(2, 100, 600)
    expect([touch._joystickPressX, touch._joystickPressY]).toEqual([300, 500])
    expect(touch.isScreenButtonPressed('')).toBe(true)
  })

  test('a finger that slides into it leans from its next move on', () => {
    touch.add(1, 800, 100)
    // Coming from no button, the finger only gets the name of the stick; the next move finds it
    // steering and works out a direction.
    touch.move(1, 300, 557)
    expect(stick()).toBe('joystick')
    touch.move(1, 301, 557)
    expect(stick()).toBe('right')
  })
})

test('a finger that went without a word, as when a call comes, holds nothing when it is back', () => {
  touch.add(1, attack!.x, attack!.y)
  // Needed before the finger goes: one that no step has seen would be kept as a tap, and attack
  // would still count as pressed.
  touch.update()
  touch.keepOnly([])
  touch.add(1, jump!.x, jump!.y)
  expect(['attack', 'jump'].map(name => touch.isScreenButtonPressed(name))).toEqual([false, true])
})

describe('two fingers', () => {
  test('stick and button are held together; each new direction is a new trigger', () => {
    touch.add(1, 112, 557)
    touch.add(2, jump!.x, jump!.y)
    touch.update()
    const ask = () => [touch.isScreenButtonTriggered('left'), touch.isScreenButtonTriggered('jump')]
    expect(ask()).toEqual([true, true])
    touch.update()
    expect(ask()).toEqual([false, false])
    // From left to left_up is a new name, so the finger's count starts again and "left" triggers
    // once more, though it was held throughout. Jump keeps counting and stays quiet.
    touch.move(1, 112, 457)
    touch.update()
    expect(ask()).toEqual([true, false])
    expect(['left', 'up', 'right', 'jump'].map(name => touch.isScreenButtonPressed(name))).toEqual([
      true,
      true,
      false,
      true,
    ])
  })

  test('a button has one finger; the second gets it by moving once it is free', () => {
    touch.add(1, attack!.x, attack!.y)
    // Refused, as the first finger has the button, yet still tracked: 30 across and 40 down make
    // the distance 50.
    touch.add(2, attack!.x + 30, attack!.y + 40)
    expect(touch.doublePressedDistance()).toBe(50)
    touch.update()
    touch.del(1)
    expect(touch.isScreenButtonPressed('attack')).toBe(false)
    // Being freed gives the button to nobody; the waiting finger has to move before it is looked
    // up again.
    touch.move(2, attack!.x, attack!.y)
    touch.update()
    expect(touch.isScreenButtonTriggered('attack')).toBe(true)
    expect(touch.isFirstPressedInCirCle(attack!.x, attack!.y, 1)).toBe(true)
  })

  test('a tap beside the buttons counts while another finger steers; on a button it is none', () => {
    const tap = (x: number, y: number, slide = 0) => {
      // Not alone, so the pointer gets no trigger, and the answer of `playClick` comes from the
      // lifted finger.
      touch.touchStart(2, x, y, false)
      touch.touchMove(2, x + slide, y)
      touch.touchEnd(2, x + slide, y)
      touch.update()
      return touch.playClick()
    }
    touch.touchStart(1, centre.x, centre.y, true)
    touch.touchMove(1, centre.x + 60, centre.y)
    expect(tap(640, 200)).toMatchObject({ x: 640, y: 200 })
    expect(tap(300, 400), 'where the stick could be').toMatchObject({ x: 300, y: 400 })
    // A slide of 40 passes the 10 pixels that a tap may move; the other tap holds jump.
    expect([tap(640, 200, 40), tap(jump!.x, jump!.y)]).toEqual([null, null])
    touch.touchEnd(1, centre.x + 60, centre.y)
    touch.update()
    expect(touch.playClick(), 'who has steered').toBeNull()
  })

  test('a tap between two steps counts in the next one and only there', () => {
    touch.add(1, jump!.x, jump!.y)
    touch.del(1)
    // The first `update` raises the tap's count from 0 to 1 and keeps it, the second drops it.
    const seen = [0, 1].map(() => {
      touch.update()
      return [touch.isScreenButtonTriggered('jump'), touch.isScreenButtonPressed('jump')]
    })
    expect(seen).toEqual([
      [true, true],
      [false, false],
    ])
  })
})

describe('the pointer', () => {
  const states = () =>
    (['isTriggered', 'isPressed', 'isMoved', 'isReleased', 'isClicked'] as const).filter(name =>
      touch[name](),
    )

  test('clicks when it stayed, drags when it moved', () => {
    touch.onTrigger(10, 10)
    touch.update()
    expect(states()).toEqual(['isTriggered', 'isPressed'])
    // 5 across and 5 down are about 7 pixels, less than the 10 that make a move, so the release
    // still clicks.
    touch.onMove(15, 15)
    touch.update()
    expect(states()).toEqual(['isPressed'])
    touch.onRelease(15, 15)
    touch.update()
    expect(states()).toEqual(['isReleased', 'isClicked'])
    touch.onRelease(15, 15)
    touch.update()
    expect(states(), 'pressed elsewhere').toEqual(['isReleased'])

    touch.onTrigger(10, 10)
    touch.onMove(10, 30)
    touch.update()
    expect(states()).toEqual(['isTriggered', 'isPressed', 'isMoved'])
    expect([touch.isDraged(), touch.moveDeltaX, touch.moveDeltaY]).toEqual([true, 0, 20])
    // Back at its start, but a press that has once moved stays moved and does not click.
    touch.onRelease(10, 10)
    touch.update()
    expect(states()).toEqual(['isReleased'])
  })

  test('counts as dragged after 12 steps and as long pressed after 30', () => {
    touch.onTrigger(10, 10)
    const first = { dragged: 0, long: 0 }
    for (let step = 1; step <= 40; step++) {
      touch.update()
      // `||=` keeps the first step that answered yes; later ones change nothing.
      if (touch.isDraged()) first.dragged ||= step
      if (touch.isLongPressed()) first.long ||= step
    }
    expect(first).toEqual({ dragged: 12, long: 30 })
  })
})

describe('on a phone', () => {
  afterEach(() => {
    // `device` is shared by whoever imports it, so a phone left on would reach the tests that run
    // after.
    device.phone = false
  })

  test('touching ends the use of keys', () => {
    device.phone = true
    const input = new ActionInput()
    touch = new ScreenTouch(input)
    input.setMode('gamepad')
    touch.beginTouchMode()
    expect([input.mode(), input.getMode()]).toEqual([null, 'button'])
  })
})
