/*
 * Drives 16 bodies, the player among them, and five moving platforms through a course of ramps,
 * ledges and a pit, and notes each body that is astray or above the map after a step. All chance
 * comes from one seeded generator, so the run repeats exactly, but one more or one fewer draw
 * changes everything that follows.
 */
import { expect, it } from 'vitest'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import { SeededRandom } from '../engine/model/headless/SeededRandom.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { TerrainType } from './body/collisionClasses.ts'
import { isAstray } from './testing/isAstray.ts'
import { beginYard, block, box, join, layGround, plank, polygon } from './testing/yard.ts'

const { solid } = TerrainType
const steps = 100_000
const keys = ['left', 'right', 'jump']

/**
 * The floor is open from x 1500 to 1700. The ramp from (700, 1056) to (900, 956) has a gradient of
 * 0.5; the edge from (2200, 856) to (2250, 1056) falls 200 within 50, a gradient of 4, and so
 * counts as a wall.
 */
const yard = () => [
  block(0, 0, 3840, 60),
  block(0, 1056, 1500, 1152),
  block(1700, 1056, 3840, 1152),
  block(300, 1046, 400, 1056),
  block(500, 1026, 600, 1056),
  polygon(solid, [700, 1056], [900, 956], [900, 1056]),
  polygon(solid, [900, 956], [1100, 1056], [900, 1056]),
  polygon(solid, [1800, 1056], [2000, 856], [2000, 1056]),
  block(2000, 856, 2200, 1056),
  polygon(solid, [2200, 856], [2250, 1056], [2200, 1056]),
  block(2400, 600, 2600, 960),
  block(2800, 700, 2900, 1056),
  polygon(solid, [3300, 60], [3400, 160], [3500, 60]),
  plank(200, 900, 500),
  plank(1000, 850, 1800),
  plank(3000, 900, 3400),
]

/** Goes there and back, whoever is in its way. */
function shuttle(x: number, y: number, vx: number, vy: number, way: number, type: number = solid): void {
  const body = box(x, y, { fix: true, type })
  body.setHitRect({ l: 70, t: 24, r: 70, b: 0 })
  let step = 0
  body.updateStatem = () => {
    // With a way of 200, steps 0 to 199 go forth and 200 to 399 back: at -3 a step, 600 pixels up
    // and down again.
    const direction = Math.floor(step++ / way) % 2 ? -1 : 1
    body._vx = vx * direction
    body._vy = vy * direction
  }
}

/** Another size, and another way to face: the wider side may have a wall before it. */
function grow(body: Game_CharacterBase, random: SeededRandom): void {
  const upTo = (pixels: number) => Math.floor(random.next() * pixels)
  body.setHitRect({ l: 8 + upTo(50), t: 20 + upTo(90), r: 8 + upTo(50), b: upTo(30) })
  body.setMirrorLR(random.next() < 0.5)
}

it(`nobody is lost or ends in a wall in ${steps} steps of running, shoving, growing and turning`, () => {
  const run = beginYard({ width: 40, height: 12 })
  layGround(...yard())
  shuttle(1600, 1050, 0, -3, 200)
  shuttle(3200, 760, 4, 0, 90, TerrainType.plank)
  shuttle(2700, 1056, 2, 0, 90)
  shuttle(2500, 1056, 0, -1.5, 60)
  shuttle(400, 300, 3, 2, 150)

  const random = new SeededRandom(11)
  const bodies = Array.from({ length: 16 }, (_, i): Game_CharacterBase => {
    const [x, y] = [200 + i * 210, 500]
    const body = i === 0 ? join($gamePlayer, x, y) : box(x, y)
    const half = 8 + 3 * i
    body.setHitRect({ l: half, t: 100 - 5 * i, r: half, b: 0 })
    // The periods 3, 5, 4 and 8 mix the traits: body 15 gets friction 6, bounce 0.7, mass 4 and
    // invert mode.
    body.setFriction(i % 3 ? 0.6 : 6)
    body.elastic = i % 5 ? 0 : 0.7
    body.m = 1 + (i % 4)
    body.setInvertMode(i % 8 === 7)
    return body
  })

  const faults: string[] = []
  for (let step = 0; step < steps && faults.length < 5; step++) {
    const pushed = bodies[Math.floor(random.next() * bodies.length)]!
    if (step % 3 === 0) pushed.impu((random.next() - 0.5) * 40, (random.next() - 0.7) * 30)
    if (step % 20 === 0 && pushed !== $gamePlayer) grow(pushed, random)
    // Steps 0, 8 and 16 pick left, jump and right, so each key is decided anew every 24 steps.
    if (step % 8 === 0) run.ports.input.hold(keys[step % keys.length]!, random.next() < 0.4)
    run.step()
    for (const body of bodies) {
      if (isAstray(body) || body.py < 0)
        faults.push(`step ${step}, body ${bodies.indexOf(body)}: ${body.px}, ${body.py}`)
      // Who has fallen into the pit comes back.
      if (body.py > 1300) body.locate(12, 6)
    }
  }
  expect(faults).toEqual([])
  // 16 bodies and 5 platforms: nobody has dropped out of the physics.
  expect($gameMap._physicsObject.length).toBe(21)
})
