import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { forgetHits, lastingHits } from './HitList.ts'
import { type Hull, hullOf } from './Hull.ts'
import { HullGrid } from './HullGrid.ts'
import { LastingOrder } from './LastingOrder.ts'
import { makeRoom } from './makeRoom.ts'
import { Neighbourhood } from './Neighbourhood.ts'
import { generateObjectPhysicsInfo } from './probeGround.ts'
import { pushOthers } from './push.ts'
import { sinkWithGround } from './riders.ts'
import { Surroundings } from './Surroundings.ts'
import { sweep } from './sweep.ts'

const hits = lastingHits()

/** Turns the speeds of a step into places, so that nobody passes through anybody or anything. */
export class Solver {
  /** Written over in each step, not emptied: an array that shrinks to nothing starts anew. */
  readonly all: Hull[] = []
  /** The lowest on the map first. */
  readonly movable: Hull[] = []
  readonly fixed: Hull[] = []
  private readonly unsorted: Hull[] = []
  private readonly fromBelow = new LastingOrder()
  /** Where everybody is by now; moving platforms are left out. */
  readonly bodies = new Neighbourhood()
  /** Platforms that stand still, doors and the like. */
  readonly standing = new HullGrid()

  enlist(characters: readonly Game_CharacterBase[]): void {
    const { all, movable, fixed, fromBelow, unsorted } = this
    const count = characters.length
    let movableCount = 0
    let fixedCount = 0
    fromBelow.makeRoom(count)
    for (let i = 0; i < count; i++) {
      const character = characters[i]!
      // Most of them stood in the same place of the list before: that is found faster than in the map of all hulls.
      const hull = all[i]?.character === character ? all[i]! : hullOf(character)
      all[i] = hull
      if (hull.state._fix) fixed[fixedCount++] = hull
      else {
        fromBelow.keys[movableCount] = -hull.state._py
        unsorted[movableCount++] = hull
      }
    }
    const order = fromBelow.sort(movableCount)
    for (let i = 0; i < movableCount; i++) movable[i] = unsorted[order[i]!]!
    all.length = count
    movable.length = unsorted.length = movableCount
    fixed.length = fixedCount
  }

  /** Another place begins: nothing here keeps the last one in memory. */
  forget(): void {
    for (const hull of this.all) hull.neighbours.hulls.length = hull.neighbours.count = 0
    this.standing.cells = new Map()
    forgetHits()
  }

  /** All bodies stand where the last step has left them; what they overlap there can't hold them. */
  generateImmuePhysicsObject(terrain: HullGrid): void {
    const around = new Surroundings(this.bodies, terrain)
    this.bodies.begin(this.all)
    for (const hull of this.all) {
      hull.readMotion()
      this.bodies.join(hull)
    }
    this.bodies.introduce()
    for (const hull of this.movable) if (!hull.isSuspended) makeRoom(hull, around)
    for (const hull of this.movable) if (hull.passesOverlaps) renewIgnored(hull, around)
    this.startPlatforms()
  }

  /** What moves fixed goes ahead; it is nobody's obstacle, but pushes in the end. */
  private startPlatforms(): void {
    this.standing.clear()
    let groundMoves = false
    for (const hull of this.fixed) {
      if (!hull.isMoving()) this.standing.add(hull)
      else {
        this.bodies.remove(hull)
        hull.go(hull.fullX, hull.fullY)
        hull.carries = groundMoves = true
        hull.sinks = hull.ry - hull.py
      }
    }
    if (groundMoves) sinkWithGround(this.movable)
  }

  executeHitTest(terrain: HullGrid): void {
    const around = new Surroundings(this.bodies, terrain)
    for (const hull of this.movable) {
      hull.impact = null
      if (!hull.isSuspended) sweep(hull, around)
    }
    const walls = new Surroundings(this.standing, terrain)
    for (const hull of this.fixed) pushOthers(hull, this.bodies, walls)
  }

  generatePhysicsInfo(terrain: HullGrid): void {
    const around = new Surroundings(this.bodies, terrain)
    for (const hull of this.all) this.bodies.add(hull)
    for (const hull of this.movable) {
      generateObjectPhysicsInfo(hull, around)
      hull.writeImpact()
      hull.writeMotion()
    }
    for (const hull of this.fixed) hull.writeMotion()
  }
}

function renewIgnored(hull: Hull, around: Surroundings): void {
  const { state } = hull
  const old = state._immuePhysicsObject
  hull.ignored = state._immuePhysicsObject = null
  if (!around.find(hull, hits)) return
  const list = old ?? []
  for (let i = 0; i < hits.count; i++) list[i] = hits.hulls[i]!.character
  list.length = hits.count
  hull.ignored = state._immuePhysicsObject = list
}
