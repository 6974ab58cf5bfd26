import { describe, expect, it, vi } from 'vitest'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../model/Game_CharacterDynamicCreate.ts'
import { TerrainType } from './body/collisionClasses.ts'
import { emptyPhysicsGrid } from './solver/PhysicsGrid.ts'
import { beginYard, block, box, drive, join, layGround, plank, polygon } from './testing/yard.ts'

const floor = () => block(0, 500, 3000, 600)

const place = ({ px, py }: Game_CharacterBase) => `${px} ${py}`

describe('the bounds of the map', () => {
  it('are two walls and a line below, and stop who walks off', () => {
    const run = beginYard({ width: 40, height: 12 })
    const bounds = $gameMap._terrain._allMembers.map(piece => piece.staticBoundOverview())
    expect(bounds).toEqual([
      { l: -106, t: -6000, r: -10, b: 12000 },
      { l: 3850, t: -6000, r: 3946, b: 12000 },
      { l: -8079, t: 1440, r: 11919, b: 1440 },
    ])
    layGround(block(-500, 500, 500, 600))
    const body = drive(box(100, 500), -7)
    run.steps(30)
    expect([body.px - body.hitOffsetL(), body.impactObject()?.type]).toEqual([-9, TerrainType.leftBound])
  })

  it('catch who falls off below, but are no ground', () => {
    const run = beginYard({ width: 40, height: 12 })
    const body = box(100, 1400)
    run.until(() => !!body.impactObject())
    expect([body.py, body.isGrounding(), body.impactObject()?.type]).toEqual([
      1440,
      false,
      TerrainType.killFloor,
    ])
    run.steps(2)
    expect($gameMap.dynamicCharacters()).not.toContain(body)
  })
})

describe('a falling body', () => {
  it('stops on the floor and is at rest from the next step on', () => {
    const run = beginYard()
    layGround(floor())
    const body = box(100, 495, { _vy: 12 })
    run.step()
    const ground = body.impactObject()
    expect([body.py, ground?.terrain, body._impactDirection, body.isGrounding()]).toEqual([
      500,
      true,
      1,
      true,
    ])
    expect([body._terrainGroundingX, body._terrainGroundingY]).toEqual([100, 495])
    run.step()
    expect([body.py, body._vy, body._groundHitObj]).toEqual([500, 0, ground])
  })

  it('stops in a corner on both axes and remembers the floor', () => {
    const run = beginYard()
    layGround(block(120, 300, 200, 500), floor())
    const body = drive(box(97, 497), 5, 5)
    run.step()
    expect([place(body), body._impactDirection]).toEqual(['100 500', 1])
  })

  it('bounces back from 200 pixels to the same height for ever when it loses nothing', () => {
    const run = beginYard()
    layGround(floor())
    const ball = box(100, 300, { elastic: 1 })
    const tops: number[] = []
    for (let step = 0, rises = false; step < 400; step++) {
      const { py } = ball
      run.step()
      if (rises && ball.py > py) tops.push(500 - py)
      if (ball.py !== py) rises = ball.py < py
    }
    expect(tops).toEqual([186, 186, 186, 186, 186, 186])
  })

  it('is not lost between its old and its new place, however small and fast it is', () => {
    const run = beginYard()
    layGround(block(0, 500, 3000, 501))
    const body = box(100, 490, { _vy: 200 })
    body.setHitRect({ l: 4, t: 8, r: 4, b: 0 })
    run.step()
    expect(body.py).toBe(500)
  })
})

describe('slopes', () => {
  const hill = (height: number) => [
    floor(),
    polygon(TerrainType.solid, [500, 500], [700, 500 - height], [700, 500]),
    polygon(TerrainType.solid, [700, 500 - height], [900, 500], [700, 500]),
  ]
  const mesa = (height: number) => [
    floor(),
    polygon(TerrainType.solid, [500, 500], [700, 500 - height], [800, 500 - height], [1000, 500]),
  ]
  /** The hill as it hangs from a ceiling. */
  const icicle = (height: number) => [
    block(0, 0, 3000, 100),
    polygon(TerrainType.solid, [500, 99], [700, 99 + height], [700, 99]),
    polygon(TerrainType.solid, [700, 99 + height], [900, 99], [700, 99]),
  ]

  it.each([
    [4, 100],
    [-6, 100],
    [6, 200],
    [-3, 200],
    [6, 360],
    [-2, 360],
  ])('are run over at %s pixels a step without losing one, on the ground or hopping', (speed, height) => {
    const somebody = () => new Game_CharacterDynamicCreate()
    for (const who of [somebody, () => $gamePlayer])
      for (const ground of [hill, mesa, icicle])
        for (const stepsToHop of [Infinity, 7]) {
          const run = beginYard()
          layGround(...ground(height))
          const runner = join<Game_CharacterBase>(who(), speed > 0 ? 400 : 1050, 500)
          const up = ground === icicle ? 1 : -1
          runner.setInvertMode(up > 0)
          if (up > 0) runner.placeAt(runner.px, 100)
          let onGround = 0
          runner.updateStatem = () => {
            runner._vx = speed
            onGround = runner.isGrounding() ? onGround + 1 : 0
            if (onGround > stepsToHop) runner._vy = 6 * up
          }
          run.step()
          const start = runner.px
          for (let step = 1; step <= 100; step++) {
            run.step()
            const isOnGround = stepsToHop < Infinity || runner.isGrounding()
            const where = `${ground.name}, step ${step}`
            expect([runner.px, isOnGround], where).toEqual([start + step * speed, true])
          }
        }
  })

  it('hold nobody up where a steep one gets gentler', () => {
    const run = beginYard()
    const steep = polygon(TerrainType.solid, [500, 500], [558, 428], [558, 500])
    layGround(floor(), steep, polygon(TerrainType.solid, [558, 428], [900, 370], [900, 500]))
    const walker = drive(box(400, 500), 4)
    run.steps(100)
    expect(walker.px).toBe(800)
  })

  it('that get steeper, or turn up again at once, are run over from every pixel without leaving the ground', () => {
    const heights = [500, 500, 600, 900, 880, 913, 893, 893]
    const columns = [0, 500, 700, 900, 920, 942, 962, 3000]
    const ground = columns.slice(1).map((right, i) => {
      const [left, top] = [columns[i]!, heights[i]!]
      return polygon(TerrainType.solid, [left, top], [right, heights[i + 1]!], [right, 1900], [left, 1900])
    })
    const run = beginYard()
    layGround(...ground)
    for (const speed of [3, 6, 11, -6, -11])
      for (let pixel = 0; pixel < Math.abs(speed); pixel++) {
        const [x, y] = speed > 0 ? [400, 500] : [1200, 893]
        const runner = drive(box(x + pixel, y), speed)
        run.step()
        for (let step = 2; Math.abs(runner.px - x) < 700; step++) {
          run.step()
          const stands = [runner.px, runner.isGrounding()]
          expect(stands, `${speed} from ${pixel}`).toEqual([x + pixel + step * speed, true])
        }
        runner.requestRemove()
      }
  })

  it('of 2 and more are walls, and a crest is flat', () => {
    const run = beginYard()
    layGround(...hill(400))
    const walker = drive(box(440, 500), 4)
    run.steps(40)
    expect(place(walker)).toBe('481 500')

    layGround(...hill(100))
    const onTop = box(700, 400)
    run.step()
    expect([onTop._groundGradient, onTop.isGrounding()]).toEqual([0, true])
  })

  it('are climbed together with what one carries, as high as that can go', () => {
    const run = beginYard()
    layGround(...hill(100), block(0, 0, 900, 330))
    const walker = drive(box(470, 500), 2)
    const load = drive(box(470, 420), 2)
    run.steps(10)
    expect([place(walker), place(load)]).toEqual(['490 496', '490 416'])
    run.steps(15)
    expect([place(walker), load.py]).toEqual(['502 490', 410])
  })
})

describe('a moving platform', () => {
  const platform = (x: number, y: number, vx: number, vy: number, type: number = TerrainType.solid) => {
    const body = drive(box(x, y, { fix: true, type }), vx, vy)
    body.setHitRect({ l: 60, t: 20, r: 60, b: 0 })
    return body
  }

  it.each([
    ['straight', 0, -3],
    ['by fractions', 0, -1.3],
    ['aside', 4, 0],
    ['slanting', 2, -2],
    ['slanting by fractions', 2.5, -0.7],
  ])('takes a stack along, there and back: %s', (_, vx, vy) => {
    for (const type of [TerrainType.solid, TerrainType.plank])
      for (const time of [1, 0.5]) {
        const run = beginYard()
        $gameMap.setDeltaTime(time)
        const lift = platform(300, 400, 0, 0, type)
        const below = box(300, 380)
        const above = box(300, 300)
        for (const body of [below, above]) body.setFriction(9)
        run.steps(10)
        for (const direction of [1, -1, 1]) {
          drive(lift, vx * direction, vy * direction)
          for (let step = 0; step < 40; step++) {
            run.step()
            const heights = [
              lift.py - below.py,
              below.py - above.py,
              below.isGrounding(),
              above.isGrounding(),
            ]
            expect(heights, `${type}, ${time}, ${direction}, step ${step}`).toEqual([20, 80, true, true])
          }
          if (vy * direction * time <= -1) expect(below.impactObject()).toBe(lift)
          expect(Math.abs(below.px - lift.px)).toBeLessThan(50)
        }
      }
  })

  it('pushes who stands in front of it and whoever is behind them, and stops who walks against it', () => {
    const run = beginYard()
    layGround(floor())
    const wall = platform(300, 500, 4, 0)
    const standing = box(385, 500)
    const next = box(430, 500)
    run.steps(10)
    expect([wall.px, standing.px, next.px]).toEqual([340, 420, 460])

    const walker = drive(box(200, 500), 3)
    const other = platform(300, 500, -4, 0)
    run.steps(8)
    const before = walker.px
    run.steps(2)
    expect([other.px, walker.px - before, walker._impactDirection]).toEqual([260, -8, 0])
  })

  it('pushes nobody into the slope that they run down', () => {
    const run = beginYard()
    layGround(floor(), polygon(TerrainType.solid, [500, 500], [900, 200], [900, 500]))
    const runner = box(800, 200)
    run.steps(60)
    drive(runner, -6)
    platform(660, runner.py - 20, 2.5, 0)
    for (let step = 0; step < 60; step++) {
      run.step()
      runner._immuePhysicsObject = null
      expect(runner.hitPreview(0, 0, emptyPhysicsGrid), `step ${step}: ${place(runner)}`).toBeNull()
    }
    expect(runner.px).toBeGreaterThan(780)
  })

  it('stands still, with who rides on it, when a mistake makes it endlessly fast; that is told once', () => {
    const warnings = vi.spyOn(console, 'warn').mockImplementation(() => {})
    for (const speed of [Number.NaN, Infinity, -1e9]) {
      const run = beginYard()
      const lift = platform(300, 400, speed, speed)
      const rider = box(300, 380)
      run.steps(9)
      drive(lift, 0, -2)
      run.steps(9)
      expect([place(lift), place(rider)], `${speed}`).toEqual(['300 382', '300 362'])
    }
    expect(warnings).toHaveBeenCalledTimes(1)
    warnings.mockRestore()
  })

  it('goes through whoever it squeezes: nobody ends in a wall or below the floor', () => {
    const run = beginYard()
    layGround(floor(), block(500, 300, 600, 500))
    const press = platform(300, 300, 0, 3)
    const ram = platform(400, 500, 4, 0)
    const [below, beside] = [box(300, 500), box(478, 500)]
    for (let step = 0; step < 80; step++) {
      run.step()
      expect([place(below), beside.px <= 480, beside.py], `step ${step}`).toEqual(['300 500', true, 500])
    }
    expect([press.py, ram.px]).toEqual([540, 720])
  })
})

describe('a plank', () => {
  it.each<[string, [x: number, y: number], [vx: number, vy: number], Partial<Game_CharacterBase>, boolean]>([
    ['holds who comes down on it', [300, 395], [0, 8], {}, true],
    ['lets through who jumps', [300, 485], [0, -8], {}, false],
    ['lets pass who walks into it', [230, 440], [8, 0], {}, false],
    ['holds everybody who asks for it', [230, 440], [8, 0], { _antiVground: true }, true],
    ['is air for those who ask for that', [300, 395], [0, 8], { _immueVground: true }, false],
    ['is solid to who stands on a slope', [230, 440], [8, 0], { _groundGradient: 0.5 }, true],
  ])('%s', (_, [x, y], [vx, vy], rest, expected) => {
    const run = beginYard({ note: '<noGravity>' })
    layGround(plank(250, 400, 350))
    const body = drive(box(x, y, rest), vx, vy)
    run.step()
    expect(body.impactObject() !== null).toBe(expected)
  })
})
