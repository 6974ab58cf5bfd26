import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { JumpArc } from './JumpArc.ts'
import { PathProbe } from './PathProbe.ts'

/** Pixels between the points that a search tries. */
export const grid = 48

const maxExpansions = 32
/** Pixels. */
const maxLength = 1280
/** Steps that a search may take: after that, nobody is where it leads. */
const maxSteps = 60

/** Pixels that a long jump must have left over: nobody takes off to the pixel. */
const spareRoom = 24

/** Steps on the lattice, in the order in which they are tried. */
const neighbours: readonly (readonly [x: number, y: number])[] = [
  [1, 1],
  [-1, 1],
  [1, -1],
  [-1, -1],
  [-1, 0],
  [1, 0],
  [0, -1],
  [0, 1],
]

/** Where a way should lead: into a box, so many pixels to both sides of the point and above it. */
export interface PathGoal {
  x: number
  y: number
  width: number
  height: number
  /** One of the columns in which the search tries its points. */
  column: number
  /** Who wants to stay there needs ground. */
  needsGround: boolean
}

/** A point that the searcher can get to. */
export interface PathNode {
  x: number
  y: number
  parent: PathNode | null
  /** Pixels from the start, and from here straight to the goal. */
  g: number
  h: number
  /** It stands on the ground. */
  grounding: boolean
  /** The last such point of the way here, or else the start. */
  latestGround: PathNode
  /** Since then the way has gone down, and it does so until the next ground. */
  hasFallen: boolean
  /** In the air: where the way comes down again, and its highest point until there. */
  landing?: PathNode
  top?: number
}

export interface PathResult {
  /** Where the way ends: at the goal, or else as near to it as it gets. */
  node: PathNode
  success: boolean
  /** From the start to the node or, when that isn't the goal, to the last ground: nobody jumps for nothing. */
  path: PathNode[]
}

/**
 * Finds a way on foot and by jumps. One search is spread over many steps; until it has ended, the result of the last
 * one counts.
 */
export class Game_ProperPathFindContext {
  private result: PathResult | null = null
  private completed = true
  private steps = 0
  private mapId = 0
  private goal!: PathGoal
  /** Where the searcher falls: 1 down the screen, -1 up. */
  private down = 1
  private arc!: JumpArc
  private best!: PathNode
  /** By place, in the order of their discovery. */
  private readonly open = new Map<number, PathNode>()
  /** From the ground the same jumps are possible whatever way has led there: one point for each place is enough. */
  private readonly grounds = new Map<number, PathNode>()
  /** Points in the air, with the room that the last jump had there. */
  private readonly found = new Map<number, number>()

  clear(): void {
    this.result = null
    this.finish()
  }

  private finish(): void {
    this.completed = true
    this.open.clear()
    this.grounds.clear()
    this.found.clear()
  }

  /** No search is under way. */
  isCompleted(): boolean {
    return this.completed
  }

  bufferResult(): PathResult | null {
    return this.result
  }

  /** A search that runs keeps its own goal. */
  findProperGridPath(searcher: Game_CharacterBase, goal: PathGoal): PathResult | null {
    if (this.completed || this.mapId !== $gameMap.mapId()) this.begin(searcher, goal)
    this.advance(searcher)
    return this.result
  }

  private begin(searcher: Game_CharacterBase, goal: PathGoal): void {
    this.goal = goal
    const { rx: x, ry: y } = searcher
    const { maxMoveSpeed, jumpStrength } = searcher.battleObject()!
    this.mapId = $gameMap.mapId()
    this.down = -searcher.up
    this.arc = new JumpArc(searcher, maxMoveSpeed, jumpStrength)
    const isOnGround = searcher.isGrounding() && searcher._groundHitObj?.isFirmGround() !== false
    const grounding = isOnGround || searcher.floats()
    const start = { x, y, parent: null, g: 0, h: this.distance(x, y), grounding }
    const node = { ...start, hasFallen: false } as PathNode
    node.latestGround = node
    this.best = node
    this.finish()
    this.open.set(keyOf(x, y), node)
    this.completed = false
    this.steps = 0
  }

  private distance(x: number, y: number): number {
    return $gameMap.pixelDistance(x, y, this.goal.x, this.goal.y)
  }

  private advance(searcher: Game_CharacterBase): void {
    const probe = new PathProbe(searcher)
    for (let i = 0; i < maxExpansions && this.open.size > 0; i++) {
      const node = this.takeNext()
      if (this.isGoal(node)) {
        this.end(node, true)
        return
      }
      // all ways that looked shorter have been tried
      if (node.g >= maxLength) this.open.clear()
      else this.expand(node, probe)
    }
    if (this.open.size === 0 || ++this.steps === maxSteps) this.end(this.best, false)
  }

  /** The most promising point is tried next. */
  private takeNext(): PathNode {
    let next!: PathNode
    for (const node of this.open.values()) if (!next || node.g + node.h < next.g + next.h) next = node
    this.open.delete(keyOf(next.x, next.y))
    return next
  }

  /** On the ground less than a step below the goal is near enough: slopes and kerbs lead there. */
  private isGoal({ x, y, grounding }: PathNode): boolean {
    const { goal } = this
    if (goal.needsGround && !grounding) return false
    const above = (goal.y - y) * this.down
    const lowest = grounding ? -grid : -1
    return Math.abs(x - goal.x) <= goal.width && above > lowest && above <= goal.height
  }

  private end(node: PathNode, success: boolean): void {
    const path: PathNode[] = []
    for (let at: PathNode | null = success ? node : node.latestGround; at; at = at.parent) path.push(at)
    for (const landing of path) if (landing.grounding) markFlight(landing, this.down)
    path.reverse()
    if (beginsBackwards(path)) path.splice(1, 1)
    this.result = { node, success, path }
    this.finish()
  }

  /** Whether who falls from (x, y) comes down where the way over this point does: then it takes no higher jump. */
  isFall(node: PathNode, x: number, y: number): boolean {
    const landing = node.grounding ? node : node.landing
    if (!landing || ((node.top ?? landing.y) - y) * this.down < 0) return false
    return Math.abs(landing.x - x) <= this.arc.fallReach((landing.y - y) * this.down)
  }

  private expand(node: PathNode, probe: PathProbe): void {
    const { down } = this
    probe.leave(node.x, node.y)
    for (const [stepX, stepY] of neighbours) {
      if (node.grounding && stepY === down && !probe.searcher.floats()) continue
      const x = this.nextColumn(node.x, stepX)
      const y = node.y + stepY * grid
      const isUp = stepY === -down
      const hasFallen = !node.grounding && (node.hasFallen || stepY === down)
      const known = this.open.get(keyOf(x, y))
      if (known && !isShortcut(node, known, hasFallen)) continue
      const room = this.roomAt(x, y, node, probe.searcher)
      if (room <= 0 || !(known || this.isWorthIt(x, y, hasFallen, room))) continue
      if (!probe.canEnter(x, y, isUp)) continue
      const ground = probe.findGround(x, y, down * grid)
      if (ground === 'harmful' || (ground === 'none' && hasFallen && stepY !== down)) continue
      if (ground === 'none') {
        this.found.set(keyOf(x, y, hasFallen), room)
        this.discover(node, x, y, false, hasFallen)
      } else this.discover(node, x, ground, true, false)
    }
  }

  private nextColumn(x: number, step: number): number {
    if (step === 0) return x
    const past = (((x - this.goal.column) % grid) + grid) % grid
    return step > 0 ? x + grid - past : x - (past || grid)
  }

  private discover(parent: PathNode, x: number, y: number, grounding: boolean, hasFallen: boolean): void {
    const key = keyOf(x, y)
    const g = parent.g + $gameMap.pixelDistance(parent.x, parent.y, x, y)
    const known = grounding && this.grounds.get(key)
    if (known) {
      if (g < known.g) Object.assign(known, { parent, g })
      return
    }
    const node = { x, y, parent, g, h: this.distance(x, y), grounding, hasFallen } as PathNode
    node.latestGround = grounding ? node : parent.latestGround
    if (grounding) this.grounds.set(key, node)
    this.open.set(key, node)
    if (this.isBetter(node)) this.best = node
  }

  private isBetter({ grounding, h }: PathNode): boolean {
    if (this.goal.needsGround && grounding !== this.best.grounding) return grounding
    return h < this.best.h
  }

  /** Pixels by which a jump from the last ground could pass higher there: one jump has to do. */
  private roomAt(x: number, y: number, { latestGround }: PathNode, searcher: Game_CharacterBase): number {
    const { _groundingX, _groundingY } = searcher
    if (!latestGround.grounding) return this.arc.roomAt(x - _groundingX, (y - _groundingY) * this.down)
    const [far, below] = [x - latestGround.x, (y - latestGround.y) * this.down]
    return this.arc.roomAt(far, below) - (this.arc.isRise(far) ? 0 : spareRoom)
  }

  /** In the air a point is tried again only for a jump that leads on from there clearly further. */
  private isWorthIt(x: number, y: number, hasFallen: boolean, room: number): boolean {
    const before = this.found.get(keyOf(x, y, hasFallen))
    return before === undefined || room >= before + grid
  }
}

/** Tells the points in the air before a landing where they lead. */
function markFlight(landing: PathNode, down: number): void {
  let top = landing.y
  for (let node = landing.parent; node && !node.grounding; node = node.parent) {
    if ((node.y - top) * down < 0) top = node.y
    node.landing = landing
    node.top = top
  }
}

/** Whether a point that nobody has gone on from yet is nearer by way of another one, and leads as far. */
function isShortcut(by: PathNode, to: PathNode, hasFallen: boolean): boolean {
  if (!to.grounding && (to.latestGround !== by.latestGround || to.hasFallen !== hasFallen)) return false
  return by.g + $gameMap.pixelDistance(by.x, by.y, to.x, to.y) < to.g
}

/** At the edge of the ground, the nearest point in the air may lie on the wrong side of the feet. */
function beginsBackwards([start, first, second]: readonly PathNode[]): boolean {
  if (!start || !first || !second || first.grounding || first.y !== start.y) return false
  return (first.x - start.x) * (second.x - first.x) < 0
}

/** Who falls has fewer ways before her than who still rises: that counts as another place. */
function keyOf(x: number, y: number, falls = false): number {
  return (y * $gameMap.width() * $gameMap.tileWidth() + x) * 2 + (falls ? 1 : 0)
}
