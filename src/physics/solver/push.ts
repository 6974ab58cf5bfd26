import { Axis } from '../body/collisionClasses.ts'
import { type HitList, lastingHits } from './HitList.ts'
import type { Hull } from './Hull.ts'
import { HullGrid } from './HullGrid.ts'
import { type Bodies, Surroundings } from './Surroundings.ts'
import { internalHitTest } from './sweep.ts'

/** For each pusher that only pushes because it was pushed itself. */
const lists: HitList[] = []
const onlyPusher = new Surroundings(new HullGrid(), null)

/**
 * Pushes everybody in the way of a moving body, and whoever is in their way. Who was pushed leaves `bodies`, so that in
 * one step nobody is found twice. `walls` is what doesn't give way.
 */
export function pushOthers(pusher: Hull, bodies: Bodies, walls: Surroundings, depth = 0): void {
  if (pusher.vx === 0 && pusher.vy === 0) return
  const inTheWay = (lists[depth] ??= lastingHits())
  inTheWay.count = 0
  bodies.find(pusher, inTheWay)
  for (let i = 0; i < inTheWay.count; i++) {
    const body = inTheWay.hulls[i]!
    if (body.isFixture || body.isSuspended || body.ignored?.includes(pusher.character)) continue
    bodies.remove(body)
    push(pusher, body, walls)
    pushOthers(body, bodies, walls, depth + 1)
  }
}

/** Sets the body in front of the pusher, or on it. In the end the way there is part of its speed. */
function push(pusher: Hull, body: Hull, walls: Surroundings): void {
  const dx = pusher.rx - pusher.px
  const dy = pusher.ry - pusher.py
  const { px, py, fullX, fullY } = body
  onlyPusher.bodies.add(pusher)
  // A plank that pushes has found the body on top of it; between its speed and the tried ones it might forget that.
  const { meetsPlanks } = body
  body.meetsPlanks = true

  let axis: number = Axis.vertical
  let xFromFull = false
  let yFromFull = false
  // Who rides on the pusher isn't moved aside with it: friction does that.
  if (!isAboveOrBelow(pusher, body)) {
    xFromFull = dx * body.vx >= 0 && Math.abs(dx) > Math.abs(body.vx)
    if (dx * body.vx < 0) {
      body.px += dx
      body.vx -= dx
    } else body.vx += dx
    const { vx, vy } = body
    body.go(0, vy)
    if (onlyPusher.isFree(body)) axis = Axis.horizontal
    else body.vx = vx
  }
  if (axis === Axis.vertical) {
    yFromFull = dy * body.vy >= 0 && Math.abs(dy) > Math.abs(body.vy)
    if (dy * body.vy < 0) {
      body.py += dy
      body.vy -= dy
    } else body.vy += dy
  }
  sweepFromHere(body, onlyPusher, xFromFull, yFromFull)
  onlyPusher.bodies.remove(pusher)
  body.meetsPlanks = meetsPlanks

  const pushedX = body.px - px
  const pushedY = body.py - py
  body.px = px
  body.py = py
  body.go(body.vx + pushedX, body.vy + pushedY)
  // Whoever is squeezed stays outside the wall, and the platform goes through.
  if (body.slope || !walls.isFree(body)) {
    stepBackUp(body, walls)
    sweepFromHere(body, walls)
  }
  body.fullX = fullX
  body.fullY = fullY
  body.makeImpact(pusher, axis)
}

/** Who has walked down a slope in this step, and is pushed back, would begin inside it. */
function stepBackUp(body: Hull, walls: Surroundings): void {
  const { vx, vy } = body
  body.go(0, 0)
  if (!walls.isFree(body)) body.py = body.startY
  body.go(vx, vy)
}

/** As the step began. */
function isAboveOrBelow(a: Hull, b: Hull): boolean {
  return a.py + a.bottom <= b.py - b.top || b.py + b.bottom <= a.py - a.top
}

function sweepFromHere(body: Hull, around: Surroundings, xFromFull = false, yFromFull = false): void {
  body.fullX = body.vx
  body.fullY = body.vy
  internalHitTest(body, around, xFromFull, yFromFull)
}
