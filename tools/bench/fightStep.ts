/*
 * Times the model of a fight without any picture. `prepareBrawl` builds an arena with fighters who
 * can't fall and bullets that hang about; on it, either whole physics steps or single hit tests
 * are timed. Each figure starts from an arena of its own. As `fightStep` is a generator, a figure
 * is measured only when the one before has been taken.
 */
import { BulletFrame } from '../../src/combatdata/bullets/BulletFrame.ts'
import { AttackFrame } from '../../src/combatdata/skills/AttackFrame.ts'
import { AttackFrameData } from '../../src/combatdata/skills/AttackFrameData.ts'
import type { AttackFrameHitData } from '../../src/combatdata/skills/AttackFrameHitData.ts'
import { Game_BodyOnHit } from '../../src/combatdata/skills/Game_BodyOnHit.ts'
import { $gameMap } from '../../src/engine/model/game.ts'
import type { HeadlessRun } from '../../src/engine/model/headless/HeadlessRun.ts'
import { Game_CharacterDynamicCreate } from '../../src/model/Game_CharacterDynamicCreate.ts'
import { beginArena, ground, hitBox } from '../../src/statem/testing/arena.ts'
import { type Figure, medianTime } from './Benchmark.ts'

/** Runs to and fro among the others, and strikes whenever it can. */
class Brawler extends Game_CharacterDynamicCreate {
  isLeft = false

  override doPState(): void {
    // Turns round after bumping into something, so the fighters keep meeting instead of pushing
    // against one spot.
    if (this._impact) this.isLeft = !this.isLeft
    this.updateMoveSimple(this.isLeft)
    this.requestBodyAttack('strike')
  }
}

/** A crowd in the game is of many classes; each is a new kind of object to the engine that runs the script. */
const kinds: (new () => Game_CharacterDynamicCreate)[] = Array.from(
  { length: 12 },
  () => class extends Brawler {},
)

const strike = Object.assign(new AttackFrameData(), {
  image: ';strikes',
  time: 24,
  cd: 20,
  hit: [hitBox(40, { delay: 4, time: 6 }, { fx: 3, fy: -3 })],
})

/** `makers`: who fights, in turn. */
export function prepareBrawl(fighters: number, bullets: number, makers = kinds): HeadlessRun {
  const run = beginArena({}, { width: 100, height: 12 })
  // Replaces the whole table of attacks: `strike` is the only one known in this arena.
  AttackFrame.data = new Map([['strike', strike]])
  for (let i = 0; i < fighters; i++) {
    // Kinds are dealt out in turn: with 12 of them, fighter 12 is of the first kind again, and 60
    // fighters make five of each.
    const fighter = new makers[i % makers.length]!()
    const body = fighter.battleObject()
    // Neighbours belong to different teams, and a billion hit points keep everybody standing, so
    // the load stays the same through all timed steps.
    Object.assign(body, { player: false, team: i % 2, mhp: 1e9, _hp: 1e9, moveStrength: 1, maxMoveSpeed: 3 })
    fighter.setHitRect({ l: 20, t: 80, r: 20, b: 0 })
    // The same 3000 units are shared by however many there are: 60 fighters stand 50 apart, 120
    // only 25, so more fighters also means a denser crowd.
    fighter.placeAt(200 + (i * 3000) / fighters, ground)
    if (fighter instanceof Brawler) fighter.isLeft = i % 3 === 0
    $gameMap.createCharacter(fighter)
  }
  // The fight is well under way before bullets are added and anything is timed.
  run.steps(300)
  const [owner] = $gameMap.dynamicCharacters()
  // Picks the kind of bullet by its life of 999, so that none runs out during the 600 timed steps.
  // The table must hold such a kind, or this line throws.
  const kind = [...BulletFrame.data].find(([, { liveTime }]) => liveTime === 999)![0]
  for (let i = 0; i < bullets; i++)
    owner!.createBulletDirectly(200 + 30 * i, 300 - (i % 9) * 20, kind, i, bullets)
  return run
}

function timeOfStep(fighters: number, bullets: number): number {
  prepareBrawl(fighters, bullets)
  return medianTime(600, () => $gameMap.updatePhysics())
}

const bodiesNear = 200
const hits = 100

/** One blow among many who stand around: what looks for whom it strikes. */
function timeOfHitTest(): number {
  prepareBrawl(bodiesNear, 0)
  const [attacker] = $gameMap.dynamicCharacters()
  const [{ vertices, onHit }] = strike.hit as [AttackFrameHitData]
  const record = new Game_BodyOnHit(onHit)
  return (
    medianTime(600, () => {
      // A single test is too short for the clock, so 100 are timed together and the median is
      // divided by 100.
      for (let i = 0; i < hits; i++) $gameMap.isAttackHit(record, vertices, () => {}, attacker!)
    }) / hits
  )
}

export function* fightStep(): Iterable<Figure> {
  for (const [fighters, bullets] of [
    [60, 100],
    [120, 200],
  ] as const)
    yield {
      name: `step of a fight, ${fighters} fighters and ${bullets} bullets`,
      value: timeOfStep(fighters, bullets),
      unit: 'ms',
    }
  yield { name: `hit test of a skill, ${bodiesNear} bodies near`, value: timeOfHitTest(), unit: 'ms' }
}
