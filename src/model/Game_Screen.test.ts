/*
 * Checks how tone, fade, flash, weather, shake and pictures change step by step. Before each test
 * a fresh screen is built on headless ports whose rumble calls are recorded. The tests start a
 * change, let `later` run a number of updates, and compare what the screen then reports.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { installPorts } from '../engine/model/ports.ts'
import { Game_Screen } from './Game_Screen.ts'
import { makeHeadlessPorts } from './headlessPorts.ts'
import './savedClasses.ts'

let screen: Game_Screen
const rumbles: number[][] = []

beforeEach(() => {
  // Emptied in place, because the array is shared by the tests and would keep earlier calls.
  rumbles.length = 0
  installPorts({ ...makeHeadlessPorts(), rumble: { play: (...call) => rumbles.push(call) } })
  screen = new Game_Screen()
})

/**
 * Takes a function, not a value, so that the screen is read only after the updates.
 */
function later<T>(steps: number, read: () => T): T {
  for (let i = 0; i < steps; i++) screen.update()
  return read()
}

describe('the screen', () => {
  it('changes evenly and arrives exactly', () => {
    screen.changeTone([100, -50, 0, 0], 4)
    screen.startFadeOut(3)
    screen.flash([255, 0, 0, 200], 2)
    expect(later(1, () => [screen.tone(), screen.brightness(), screen.flashColor()[3]])).toEqual([
      [25, -12.5, 0, 0],
      170,
      100,
    ])
    // A new target halfway: the rest of the way is even again.
    screen.changeTone([-25, -12.5, 0, 0], 2)
    expect(later(1, () => screen.tone()[0])).toBe(0)
    // Third step in all: the fade from 255 loses 85 a step and reaches 0, while the tone goes 25,
    // 0, -25.
    expect(later(1, () => [screen.tone()[0], screen.brightness(), screen.flashColor()[3]])).toEqual([
      -25, 0, 0,
    ])
    // With a duration of 0 the tone is there at once, without an update.
    screen.changeTone([9, 9, 9, 0], 0)
    expect(screen.tone()).toEqual([9, 9, 9, 0])
  })

  it('lets snow die away before the weather is clear', () => {
    screen.setWeather('snow', 6, 2)
    expect(later(2, () => [screen.weatherType(), screen.weatherPower()])).toEqual(['snow', 6])
    screen.setWeather('none', 0, 2)
    // Halfway to none the type must still be snow, or the remaining power of 3 would have nothing
    // to show.
    expect(later(1, () => [screen.weatherType(), screen.weatherPower()])).toEqual(['snow', 3])
    expect(later(1, () => [screen.weatherType(), screen.weatherPower()])).toEqual(['none', 0])
  })

  it('shakes in steps, rumbles, and comes to rest when the time is over', () => {
    screen.startShake(4, 20, 30)
    expect(rumbles).toEqual([[500, 1]])
    const swing = Array.from({ length: 33 }, () => later(1, () => screen.shake()))
    expect(swing.slice(0, 8)).toEqual([8, 16, 8, 0, -8, -16, -8, 0])
    // The wave repeats every eight steps, so the 30th value is -16. The shake swings back through
    // -8 to 0 instead of jumping there.
    expect(swing.slice(29)).toEqual([-16, -8, 0, 0])
    expect(screen.isShake()).toBe(false)
  })

  it.each([
    [0, 20],
    [4, 0],
  ])('comes to rest though a shake of power %i and speed %i takes over in mid-swing', (power, speed) => {
    screen.startShake(4, 20, 30)
    later(2, () => 0)
    // Two steps have brought the swing to 16, so the new shake starts away from rest.
    screen.startShake(power, speed, 5)
    expect(later(6, () => screen.shake())).toBe(0)
  })

  it('lets every change of a picture go its own way to the end', () => {
    screen.putPicture(1, 'moon')
    screen.picture(1)!.move({ x: 100, opacity: 55, tone: [40, 0, 0, 0] }, 4)
    later(1, () => 0)
    screen.picture(1)!.move({ x: 0, angle: 30 }, 3)
    const look = () => {
      const { x, opacity, tone, angle } = screen.picture(1)!.look()
      return [x, opacity, tone[0], angle].map(Math.round)
    }
    // The second move takes over x and angle only: x goes from 25 to two thirds of it, about 17,
    // while opacity falls on by 50 a step, 255, 205, 155.
    expect(later(1, look)).toEqual([17, 155, 20, 10])
    // Setting the angle ends its turn towards 30, but x, opacity and tone run on.
    screen.picture(1)!.setAngle(90)
    expect(later(2, look)).toEqual([0, 55, 40, 90])
  })

  it('moves its pictures, and knows 100 of them', () => {
    screen.putPicture(1, 'moon', { x: 10, y: 20, scale: 50 })
    for (const number of [0, 100, 101]) screen.putPicture(number, 'star')
    screen.picture(1)!.move({ x: 20, tone: [0, 0, 100, 0] }, 2)
    const look = () => ({ ...screen.picture(1)!.look() })
    expect(later(1, look)).toMatchObject({ x: 15, y: 20, scale: 50, tone: [0, 0, 50, 0] })
    expect(later(5, look)).toMatchObject({ x: 20, y: 20, tone: [0, 0, 100, 0] })
    screen.dropPicture(1)
    // Numbers 0 and 101 lie outside 1 to 100 and were ignored; 1 has been dropped.
    expect([0, 1, 100, 101].filter(number => screen.picture(number))).toEqual([100])
  })
})
