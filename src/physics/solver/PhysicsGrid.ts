import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { flagMatrix } from '../body/collisionClasses.ts'
import type { HitList } from './HitList.ts'
import { type Hull, hullOf } from './Hull.ts'
import { HullGrid } from './HullGrid.ts'

/** A grid of characters, for everybody's questions. It keeps the list that it is given. */
export class PhysicsGrid extends HullGrid {
  static readonly _flagMatrix = flagMatrix

  _allMembers: Game_CharacterBase[]
  /** Many steps go by without a question, so the members wait for the first one. */
  isFiled = false

  constructor(members: Game_CharacterBase[] = [], isLive = true) {
    super(isLive)
    this._allMembers = members
  }

  /** Files every member where it is now. */
  rebuild(): void {
    this.clear()
    this._allMembers.forEach((member, rank) => {
      const hull = hullOf(member).read()
      hull.rank = rank
      this.add(hull)
    })
    this.isFiled = true
  }

  reset(members: Game_CharacterBase[]): void {
    this._allMembers = members
    this.isFiled = false
  }

  override find(body: Hull, hits: HitList, enough?: number): void {
    if (!this.isFiled) this.rebuildFor(body)
    super.find(body, hits, enough)
  }

  /** Filing reads every member where it stands, also the one that asks: it goes on with what it was trying. */
  rebuildFor(body: Hull): void {
    const { rx, ry, vx, vy, ignoresPlanks, meetsPlanks } = body
    this.rebuild()
    Object.assign(body, { vx, vy, ignoresPlanks, meetsPlanks })
    body.place(rx, ry)
  }

  /** Joins the list only; `rebuild` files it. */
  push(...members: Game_CharacterBase[]): void {
    this._allMembers.push(...members)
  }
}

/** Nobody: for questions about terrain alone. */
export const emptyPhysicsGrid = new PhysicsGrid()
