/*
 * Runs small made-up maps step by step and checks what a physics step does to positions, speeds
 * and the map's lists of bodies. A scene is built first, then bodies are placed and driven, and
 * only then is a step run and the result read. The scene lives in the shared `$gameMap` and
 * `$gamePlayer`, so each test begins a yard or a game of its own. The last tests turn to saving
 * and to asking for hits without a step.
 */
import { describe, expect, it } from 'vitest'
import { JsonEx } from '../engine/model/data/JsonEx.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../model/testing/madeUpGame.ts'
import { beginYard, block, box, drive, join, layGround } from './testing/yard.ts'

const event = (id: number) => $gameMap.event(id) as Game_Event

describe('time', () => {
  it('runs slowly for everybody but the heroine, whose speeds still read the same', () => {
    const run = beginYard({ note: '<noGravity>' })
    const body = drive(box(300, 300), 8)
    join($gamePlayer, 300, 100)
    drive($gamePlayer, 8)
    // Half the time takes the box 4 pixels, from 300 to 304, while the heroine goes her full 8.
    // The speed of both still reads 8: only the way is scaled.
    $gameMap.setDeltaTime(0.5)
    run.step()
    expect([body.px, body.vx, $gamePlayer.px, $gamePlayer.vx]).toEqual([304, 8, 308, 8])
  })

  it('stands still for the physics alone while that pauses', () => {
    const run = beginYard({ note: '<noGravity>' })
    const body = drive(box(300, 300), 1)
    $gameMap.pausePhysics(20, false)
    expect($gameMap.isEventPaused()).toBe(false)
    // All 20 paused steps leave the box at 300; the 21st moves it by its speed of 1.
    run.steps(20)
    expect(body.px).toBe(300)
    run.step()
    expect(body.px).toBe(301)
  })
})

describe('who takes part', () => {
  const somebody = { pages: [page()] }

  it('comes in the order of the map, and in the sweep the lowest first', () => {
    const run = beginMadeUpGame([
      madeUpMap([somebody, somebody, somebody, somebody], { note: '<noGravity>' }),
    ])
    const [first, second, fixed, away] = [1, 2, 3, 4].map(event) as [
      Game_Event,
      Game_Event,
      Game_Event,
      Game_Event,
    ]
    for (const body of [first, second, fixed]) body.physics = true
    away.physics = false
    fixed.fix = true
    // Further down means a larger y, so this one leads the sweep. The heroine and `made` share a
    // height, and there the order of the map decides: she comes before it.
    second.py = second.ry = 900
    const made = box(0, $gamePlayer.py)
    run.step()
    expect($gameMap._physicsObject).toEqual([$gamePlayer, first, second, fixed, made])
    expect($gameMap._physicsDynamicObject).toEqual([second, $gamePlayer, first, made])
    expect($gameMap._physicsFixObject).toEqual([fixed])
  })

  it('does not while it is far away and may sleep, nor once its death is over', () => {
    const run = beginMadeUpGame([madeUpMap([somebody], { width: 60, note: '<noGravity>' })])
    const body = event(1)
    body.physics = true
    body._enableHibernate = true
    drive(body, 1)
    // Puts the body so far right of a screen 1280 wide, runs one step, and tells whether it moved
    // and how many events are updated. At 500 pixels it sleeps, at 300 it is awake.
    const goes = (pixelsFromScreen: number) => {
      body.px = body.rx = 1280 + pixelsFromScreen
      $gameMap.placeDisplay(0, 0)
      run.step()
      return [body.px > 1280 + pixelsFromScreen, $gameMap.updatingEvents().length]
    }
    expect([goes(500), goes(300)]).toEqual([
      [false, 0],
      [true, 1],
    ])
    body.isDeath = () => true
    // Being dead is not enough to drop out: the body still moves until its death animation has
    // completed as well.
    expect(goes(0)[0]).toBe(true)
    body._deathAnimationCompleted = true
    expect(goes(0)[0]).toBe(false)
  })

  it('finds an event again that was set aside, once', () => {
    const run = beginMadeUpGame([madeUpMap([somebody]), madeUpMap()])
    const before = event(1)
    $gameMap.addReservedEvent(before)
    const comeBack = () => {
      for (const map of [2, 1]) {
        $gamePlayer.reserveTransfer(map, 1, 1)
        run.step()
      }
      return event(1)
    }
    // The order counts: the first return uses up the reserved event, so the second gets a new one.
    expect(comeBack()).toBe(before)
    expect(comeBack()).not.toBe(before)
  })
})

it('a save leaves lists, grids and ground as they were', () => {
  const run = beginYard()
  layGround(block(0, 500, 3000, 600))
  const body = box(300, 500)
  const falling = box(500, 300)
  const within = box(310, 500)
  run.steps(10)
  // Kept from before the save, to compare by identity: an equal copy would not do.
  const { _physicsObject, _physicsGrid, _terrain } = $gameMap
  const detached = $gameMap.readyForSave()
  expect([$gameMap._physicsGrid, body.isGrounding(), body._groundHitObj]).toEqual([undefined, false, null])
  $gameMap.completeSave(detached)
  expect($gameMap._physicsObject).toBe(_physicsObject)
  expect([$gameMap._physicsGrid === _physicsGrid, $gameMap._terrain === _terrain]).toEqual([true, true])
  expect([body.isGrounding(), falling.isGrounding(), falling.ry === falling.py]).toEqual([true, false, true])
  // The two boxes stand only 10 pixels apart and overlap, so `body` must still list the other as
  // one that can't stop it.
  expect(body._immuePhysicsObject).toEqual([within])
})

it('a save holds the physics of a character as its own members', () => {
  beginYard()
  const text = JsonEx.stringify(box(300, 500, { _vx: 1.5, _mirrorLR: true }))
  // Hulls read these values from the character's `bodyState`, yet the text must show them directly
  // on the character.
  expect(JSON.parse(text)).toMatchObject({ _px: 300, _py: 500, _vx: 1.5, dotX: 0, _hitOffsetT: 80 })
  const loaded = JsonEx.parse(text) as Game_CharacterBase
  expect([loaded.px, loaded._vx, loaded._mirrorLR, JsonEx.stringify(loaded)]).toEqual([300, 1.5, true, text])
})

it('answers also the first question of a step for the place that is asked about', () => {
  beginYard()
  layGround(block(0, 500, 900, 600))
  const body = box(700, 500)
  $gameMap.makePhysicsObject(true)
  // The feet are at 500, just where the block begins. One pixel down overlaps it; at 0 the edges
  // merely touch, which is no hit.
  expect(body.hitPreview(0, 1)).not.toBeNull()
  expect(body.hitPreview(0, 0)).toBeNull()
})
