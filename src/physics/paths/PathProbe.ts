import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { type HitList, lastingHits } from '../solver/HitList.ts'
import { type Hull, hullOf } from '../solver/Hull.ts'
import { Surroundings } from '../solver/Surroundings.ts'

/** Pixels of ground under the feet that make a place to aim at: nobody stops to the pixel. */
const foothold = 12

const hitsBefore = lastingHits()
const hits = lastingHits()
const hitsBelow = lastingHits()

/** Tries places with the searcher's own body, which doesn't move meanwhile. */
export class PathProbe {
  readonly searcher: Game_CharacterBase
  private readonly body: Hull
  private readonly around = new Surroundings($gameMap._physicsGrid, $gameMap._terrain)

  constructor(searcher: Game_CharacterBase) {
    this.searcher = searcher
    this.body = hullOf(searcher).read()
  }

  /** Steps begin here. */
  leave(x: number, y: number): void {
    this.touch(x, y, hitsBefore)
  }

  /** Planks are no obstacle on the way up; who comes down on them, or up a slope, doesn't get through. */
  canEnter(x: number, y: number, isUp: boolean): boolean {
    this.body.ignoresPlanks = true
    this.body.place(x, y)
    const isFree = this.around.isFree(this.body)
    this.body.ignoresPlanks = false
    if (!isFree) return false
    this.touch(x, y, hits)
    return isUp || areAllIn(hitsBefore, hits)
  }

  /** Where the body would stand, if there is ground within a step below the place that it has just entered. */
  findGround(x: number, y: number, step: number): number | 'harmful' | 'none' {
    if (this.searcher.floats()) return y
    this.touch(x, y + step, hitsBelow)
    let ground: Hull | undefined
    let groundBelow = step
    let fall = step
    for (let i = 0; i < hitsBelow.count; i++) {
      const hit = hitsBelow.hulls[i]!
      if (hits.includes(hit)) continue
      const way = this.fallOnto(hit, x, y, step)
      // a narrow edge above the ground catches the body all the same
      if (Math.abs(way) < Math.abs(fall)) fall = way
      if (!this.hasFoothold(hit) || (ground && Math.abs(way) >= Math.abs(groundBelow))) continue
      ground = hit
      groundBelow = way
    }
    if (!ground) return 'none'
    const { character, type } = ground
    const isHarmful = character.triggerDamage || type === TerrainType.killFloor || !character.isFirmGround()
    return isHarmful ? 'harmful' : y + fall
  }

  /** All that the body would touch there, planks too. */
  private touch(x: number, y: number, found: HitList): void {
    this.body.meetsPlanks = true
    this.body.place(x, y)
    this.around.find(this.body, found)
    this.body.meetsPlanks = false
  }

  private hasFoothold(ground: Hull): boolean {
    return Math.min(ground.x2, this.body.x2) - Math.max(ground.x1, this.body.x1) >= foothold
  }

  /** How far the body falls until it lies on something that is in its way one step below. */
  private fallOnto(ground: Hull, x: number, y: number, step: number): number {
    let free = 0
    let blocked = step
    while (Math.abs(blocked - free) > 1) {
      const middle = Math.trunc((free + blocked) / 2)
      if (this.body.overlapsFrom(x, y + middle, ground)) blocked = middle
      else free = middle
    }
    return free
  }
}

function areAllIn(list: HitList, some: HitList): boolean {
  for (let i = 0; i < some.count; i++) if (!list.includes(some.hulls[i]!)) return false
  return true
}
