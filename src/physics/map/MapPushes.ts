import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Axis } from '../body/collisionClasses.ts'
import { HitList } from './HitList.ts'
import { MapSweep, standingGrid, sweepGrid } from './MapSweep.ts'
import { PhysicsGrid } from './PhysicsGrid.ts'

const onlyPusher = new PhysicsGrid()
/** For each pusher that pushes because it was pushed itself. */
const pushed: HitList[] = []

/** Moving platforms take along whoever is in their way, and these whoever is in theirs. */
export class MapPushes extends MapSweep {
  override sweepBodies(): void {
    super.sweepBodies()
    for (const platform of this._physicsFixObject) this.pushOthers(platform, 0)
  }

  /** Who was pushed leaves the sweep grid: in one step nobody is found twice. */
  pushOthers(pusher: Game_CharacterBase, depth: number): void {
    if (pusher._vx === 0 && pusher._vy === 0) return
    const inTheWay = (pushed[depth] ??= new HitList())
    inTheWay.clear()
    sweepGrid.getObjGrid(pusher, inTheWay)
    for (let i = 0; i < inTheWay.count; i++) {
      const body = inTheWay.bodies[i]!
      if (body._fix || body._suspendPhysicsHitTest || body._immuePhysicsObject?.includes(pusher)) continue
      sweepGrid.gridOpDel(body)
      this.push(pusher, body)
      this.pushOthers(body, depth + 1)
    }
  }

  /** Sets the body in front of the pusher, or on it. Afterwards the way is part of its speed. */
  push(pusher: Game_CharacterBase, body: Game_CharacterBase): void {
    const dx = pusher._rx - pusher._px
    const dy = pusher._ry - pusher._py
    const px = body._px
    const py = body._py
    const vxBefore = body._tvx
    const vyBefore = body._tvy
    onlyPusher.gridOpAdd(pusher)

    let axis: number = Axis.horizontal
    let yFromFull = false
    const xFromFull = Math.abs(dx) > Math.abs(body._vx) && dx * body._vx >= 0
    if (dx * body._vx < 0) {
      body._px += dx
      body._vx -= dx
    } else body._vx += dx
    const vx = body._vx
    body.testVX(0)
    if (this.isBlocked(body, onlyPusher, false)) {
      axis = Axis.vertical
      body._vx = vx
      yFromFull = Math.abs(dy) > Math.abs(body._vy) && dy * body._vy >= 0
      if (dy * body._vy < 0) {
        body._py += dy
        body._vy -= dy
      } else body._vy += dy
    }
    body.startTestV()
    this.internalHitTest(body, onlyPusher, xFromFull, yFromFull, false)
    body.flushTestV()
    onlyPusher.gridOpDel(pusher)

    body._vx += body._px - px
    body._vy += body._py - py
    body._px = px
    body._py = py
    body.makeMomentum()
    this.keepOutOfWalls(body)
    body.makeImpactEx(pusher, vxBefore, vyBefore, axis)
  }

  /** Whoever is squeezed stays outside the wall, and the platform goes through. */
  keepOutOfWalls(body: Game_CharacterBase): void {
    if (!this.isBlocked(body, standingGrid)) return
    body.startTestV()
    this.internalHitTest(body, standingGrid)
    body.flushTestV()
  }
}
