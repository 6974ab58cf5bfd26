/*
 * Lets 60 bodies fight at random over slopes, planks and a moving lift, and watches them after
 * each step. The skills, keyed by name, go to the arena, and each Brawler picks from the same
 * keys. A body off the map or without a finite number for its health counts as a fault at once,
 * one still bound by a blow or a skill only at the end of a round. The seeds are fixed, so the
 * bodies make the same random draws in each run.
 */
import { expect, it } from 'vitest'
import { AttackFrameActionData } from '../combatdata/skills/AttackFrameData.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import { SeededRandom } from '../engine/model/headless/SeededRandom.ts'
import { Game_CharacterDynamicCreate } from '../model/Game_CharacterDynamicCreate.ts'
import { TerrainType } from '../physics/body/collisionClasses.ts'
import { isAstray } from '../physics/testing/isAstray.ts'
import { block, box, layGround, plank, polygon } from '../physics/testing/yard.ts'
import { beginArena, hitBox } from './testing/arena.ts'

/**
 * STEPS sets another length. The default holds five rounds; below 2000 steps no round ends, so the
 * check for bound bodies never runs.
 */
const steps = Number(process.env.STEPS ?? 10_000)
const fighters = 60
/** In each round the last steps are a truce: at its end everybody must be free to do what he likes. */
const round = 2000
const truce = 500

const { solid } = TerrainType
/**
 * Corners are in pixels and y grows downwards. The floor lies at 1056; the first hill rises 100
 * over 200, the second 200 over 200, and its far side drops 200 within 50.
 */
const arena = () => [
  block(0, 0, 3840, 60),
  block(0, 1056, 3840, 1152),
  polygon(solid, [700, 1056], [900, 956], [1100, 1056]),
  polygon(solid, [1800, 1056], [2000, 856], [2000, 1056]),
  block(2000, 856, 2200, 1056),
  polygon(solid, [2200, 856], [2250, 1056], [2200, 1056]),
  block(2800, 700, 2900, 960),
  plank(200, 900, 500),
  plank(1000, 850, 1800),
  plank(3000, 900, 3400),
]

const action = (type: string, ...para: number[]) => Object.assign(new AttackFrameActionData(), { type, para })
const section = (type: string, ...para: number[]) => ({ ...action(type, ...para), time: -1 })
const picture = { image: ';strikes', jumpimage: ';strikes' }

/** Each throws, holds, changes or drives its victims, or its user, in another way. */
const skills = {
  stroke: { ...picture, time: 18, hit: [hitBox(40, { delay: 4, time: 4 }, { fx: 9, noControlTime: 10 })] },
  throw: {
    ...picture,
    time: 20,
    hit: [hitBox(40, { delay: 4 }, { fx: 6, fy: -12, staggerTime: 20, fix: true })],
  },
  press: {
    ...picture,
    time: 30,
    hit: [hitBox(30, { delay: 4 }, { fy: 14, staggerTime: 8, sfy: -9, noHitF: false })],
  },
  dash: {
    ...picture,
    time: 20,
    suspendGravity: true,
    changePhysicsFlag: 1,
    sectionAction: [section('lock_vxvy', 14, 0)],
  },
  smash: {
    ...picture,
    endFlags: [1],
    time: 12,
    hit: [hitBox(0)],
    sectionAction: [section('lock_vxvy', 0, 18)],
  },
  draw: { ...picture, time: 60, specialAction: 'drag_fx', hit: [hitBox(40, {}, { damage: 0, fx: 6 })] },
  freeze: { ...picture, time: 20, hit: [hitBox(40, { delay: 4 }, { frozen: 90, stone: 60 })] },
  change: {
    ...picture,
    time: 30,
    hit: [hitBox(40, {}, { attackChange: { name: 'throw', pauseTime: 6, noSyncDirection: true } })],
  },
}
/**
 * The skill `change` refers to `throw` by its key, so renaming that key means changing both
 * places.
 */
const names = Object.keys(skills)

/** Strikes with whatever comes to hand. */
class Brawler extends Game_CharacterDynamicCreate {
  random = new SeededRandom(1)
  isLeft = false
  fights = true

  override doPState(): void {
    if (this.isOutControl() || this.noControlTime()) return
    // One draw decides everything, so the cases overlap: 0.985 on the ground both jumps and
    // strikes, 0.999 asks for a squash as well. A truce stops strikes and squashes, but not
    // walking, turning and jumping.
    const chance = this.random.next()
    if (chance < 0.05) this.isLeft = !this.isLeft
    if (chance > 0.98 && this.isGrounding()) this._vy = -11
    if (chance > 0.9 && this.fights)
      this.requestBodyAttack(names[Math.floor(this.random.next() * names.length)]!)
    this.updateMoveSimple(this.isLeft)
    if (chance > 0.998 && this.fights) this.requestSquashEffect(Math.floor(this.random.next() * 2), 100)
  }
}

it(`a brawl of ${fighters} on slopes, planks and lifts: nobody is lost, stuck or no number`, () => {
  const run = beginArena(skills, { width: 40, height: 12 })
  layGround(...arena())
  const lift = box(1600, 1050, { fix: true })
  lift.setHitRect({ l: 70, t: 24, r: 70, b: 0 })
  // the heroine only looks on
  $gamePlayer.lockInvincible()
  let step = 0
  // It rises for 150 steps and sinks for 150, so the ways cancel out. It reads the loop's own
  // counter, which is why `step` is declared out here.
  lift.updateStatem = () => {
    lift._vy = Math.floor(step / 150) % 2 ? 2 : -2
  }
  // Widths repeat after 4 and heights after 5, which makes 20 different shapes. The vast health
  // keeps blows from thinning out the crowd.
  const crowd = Array.from({ length: fighters }, (_, i) => {
    const body = new Brawler()
    body.random = new SeededRandom(i + 1)
    Object.assign(body.battleObject(), {
      player: false,
      team: i % 3,
      mhp: 1e9,
      _hp: 1e9,
      moveStrength: 1,
      maxMoveSpeed: 4,
      hitRect: { l: 12 + (i % 4) * 5, t: 50 + (i % 5) * 10, r: 12 + (i % 4) * 5, b: 0 },
    })
    body.resetHitOffset()
    body.placeAt(100 + i * 60, 500)
    $gameMap.createCharacter(body)
    return body
  })
  const faults: string[] = []
  for (; step < steps && faults.length < 5; step++) {
    run.step()
    const isOver = step % round === round - 1
    for (const body of crowd) {
      const isLost = isAstray(body) || body.py < 0 || !Number.isFinite(body.battleObject()._hp)
      const isBound = body.isOutControl() || body.noControlTime() || body.isBodyAttacking()
      // Set after the step, this counts from the next one: the last strikes can begin in step 1500
      // of a round, and the check comes in step 1999.
      body.fights = step % round < round - truce
      if (isLost || (isOver && isBound))
        faults.push(
          `step ${step}, body ${crowd.indexOf(body)} at ${body.px}, ${body.py}, state ${body.pstate()}, ` +
            `skill "${body._bodyAttacking}"`,
        )
    }
  }
  expect(faults).toEqual([])
  // Without this, a crowd that never touched each other would pass as free of faults.
  expect(crowd.every(body => body.beHitNum() > 10)).toBe(true)
  expect($gameMap.dynamicCharacters().length).toBe(fighters + 1)
})
