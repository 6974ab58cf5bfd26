import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { $gameMap } from '../../model/globals.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { HitList } from '../solver/HitList.ts'
import { type Hull, hullOf } from '../solver/Hull.ts'
import { Surroundings } from '../solver/Surroundings.ts'
import { JumpArc } from './JumpArc.ts'

/** Pixels between the points that a search tries, unless told otherwise. */
const usualGrid = 48
const maxExpansions = 32
/** Pixels. */
const maxLength = 1280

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

/** A point that the searcher can get to. */
export interface PathNode {
  x: number
  y: number
  parent: PathNode | null
  /** Pixels from the start, and from here straight to the goal. */
  g: number
  h: number
  /** There is ground right below. */
  grounding: boolean
  /** The last such point of the way here, or else the start. */
  latestGround: PathNode
  /** Since then the way has gone down, and after that up again: no jump does. */
  hasFallen: boolean
  hasTurnedUp: boolean
  /** Points that were tried from here on, until the next ground. */
  closedList: Set<number>
}

export interface PathResult {
  /** Where the way ends: at the goal, or else as near to it as it gets. */
  node: PathNode
  success: boolean
  /** From the start to the node or, when that isn't the goal, to the last ground: nobody jumps for nothing. */
  path: PathNode[]
}

const hits = new HitList()
const hitsBelow = new HitList()

/**
 * Finds a way on foot and by jumps. One search is spread over many steps; until it has ended, the result of the last
 * one counts.
 */
export class Game_ProperPathFindContext {
  private result: PathResult | null = null
  private completed = true
  private mapId = 0
  private goalX = 0
  private goalY = 0
  private goalWidth = 0
  private goalHeight = 0
  private gridX = usualGrid
  private gridY = usualGrid
  private arc!: JumpArc
  private best!: PathNode
  /** By place, in the order of their discovery. */
  private readonly open = new Map<number, PathNode>()

  clear(): void {
    this.result = null
    this.completed = true
    this.open.clear()
  }

  /** No search is under way. */
  isCompleted(): boolean {
    return this.completed
  }

  bufferResult(): PathResult | null {
    return this.result
  }

  /** The goal is a box: so many pixels to both sides of the point and above it. A search that runs keeps its own goal. */
  findProperGridPath(
    searcher: Game_CharacterBase,
    x: number,
    y: number,
    smoothX: number,
    smoothY: number,
    gridX = 0,
    gridY = 0,
    offsetX = 0,
    offsetY = 0,
  ): PathResult | null {
    if (this.completed || this.mapId !== $gameMap.mapId()) {
      this.goalX = x
      this.goalY = y
      this.goalWidth = smoothX
      this.goalHeight = smoothY
      this.gridX = gridX || usualGrid
      this.gridY = gridY || usualGrid
      this.begin(searcher, searcher.rx + offsetX, searcher.ry + offsetY)
    }
    this.advance(searcher)
    return this.result
  }

  private begin(searcher: Game_CharacterBase, x: number, y: number): void {
    const { maxMoveSpeed, jumpStrength } = searcher.battleObject()!
    this.mapId = $gameMap.mapId()
    this.arc = new JumpArc(searcher, maxMoveSpeed, jumpStrength)
    const start = { x, y, parent: null, g: 0, h: this.distance(x, y), grounding: searcher.isGrounding() }
    const node = { ...start, hasFallen: false, hasTurnedUp: false, closedList: new Set<number>() } as PathNode
    node.latestGround = node
    this.best = node
    this.open.clear()
    this.open.set(keyOf(x, y), node)
    this.completed = false
  }

  private distance(x: number, y: number): number {
    return $gameMap.pixelDistance(x, y, this.goalX, this.goalY)
  }

  private advance(searcher: Game_CharacterBase): void {
    const body = hullOf(searcher).read()
    const around = new Surroundings($gameMap._physicsGrid, $gameMap._terrain)
    for (let i = 0; i < maxExpansions && this.open.size > 0; i++) {
      const node = this.takeNext()
      if (this.isGoal(node, body.upsideDown)) {
        this.end(node, true)
        return
      }
      if (node.g < maxLength) this.expand(node, body, around)
    }
    if (this.open.size === 0) this.end(this.best, false)
  }

  /** The most promising point is tried next. */
  private takeNext(): PathNode {
    let next!: PathNode
    for (const node of this.open.values()) if (!next || node.g + node.h < next.g + next.h) next = node
    const key = keyOf(next.x, next.y)
    this.open.delete(key)
    next.latestGround.closedList.add(key)
    return next
  }

  private isGoal({ x, y }: PathNode, upsideDown: boolean): boolean {
    const above = upsideDown ? y - this.goalY : this.goalY - y
    return Math.abs(x - this.goalX) <= this.goalWidth && above >= 0 && above <= this.goalHeight
  }

  private end(node: PathNode, success: boolean): void {
    const path: PathNode[] = []
    for (let at: PathNode | null = success ? node : node.latestGround; at; at = at.parent) path.push(at)
    this.result = { node, success, path: path.reverse() }
    this.completed = true
    this.open.clear()
  }

  private expand(node: PathNode, body: Hull, around: Surroundings): void {
    const down = body.upsideDown ? -1 : 1
    for (const [stepX, stepY] of neighbours) {
      if (node.grounding && stepY === down) continue
      const x = node.x + stepX * this.gridX
      const y = node.y + stepY * this.gridY
      const key = keyOf(x, y)
      if (node.latestGround.closedList.has(key) || this.open.has(key)) continue
      if (!this.canJumpTo(x, y, node, body) || !isFree(x, y, body, around)) continue
      const ground = findGround(body, around, down * this.gridY)
      if (ground === 'harmful') continue
      const next = this.follow(node, x, y, stepY * down, ground === 'safe')
      this.open.set(key, next)
      if (next.h < this.best.h) this.best = next
    }
  }

  /** One jump has to do from the last ground on. */
  private canJumpTo(x: number, y: number, from: PathNode, { character, upsideDown }: Hull): boolean {
    if (!from.grounding && from.hasTurnedUp) return false
    const ground = from.latestGround
    const dx = x - (ground.grounding ? ground.x : character._groundingX)
    const dy = y - (ground.grounding ? ground.y : character._groundingY)
    return this.arc.reaches(dx, upsideDown ? -dy : dy)
  }

  private follow(parent: PathNode, x: number, y: number, fall: number, grounding: boolean): PathNode {
    const fellBefore = !parent.grounding && parent.hasFallen
    const node = {
      x,
      y,
      parent,
      g: parent.g + $gameMap.pixelDistance(parent.x, parent.y, x, y),
      h: this.distance(x, y),
      grounding,
      latestGround: parent.latestGround,
      hasFallen: fellBefore || fall > 0,
      hasTurnedUp: (!parent.grounding && parent.hasTurnedUp) || (fellBefore && fall < 0),
      closedList: parent.closedList,
    }
    if (grounding) {
      node.latestGround = node
      node.closedList = new Set()
    }
    return node
  }
}

/** Planks are no obstacle on the way up. */
function isFree(x: number, y: number, body: Hull, around: Surroundings): boolean {
  body.ignoresPlanks = true
  body.place(x, y)
  return around.isFree(body)
}

function findGround(body: Hull, around: Surroundings, step: number): 'safe' | 'harmful' | 'none' {
  if ($gameMap.hasNoGravity()) return 'safe'
  body.ignoresPlanks = false
  body.meetsPlanks = true
  around.find(body, hits)
  body.place(body.rx, body.ry + step)
  around.find(body, hitsBelow)
  body.meetsPlanks = false
  for (let i = 0; i < hitsBelow.count; i++) {
    const ground = hitsBelow.hulls[i]!
    if (hits.includes(ground)) continue
    return ground.character.triggerDamage || ground.type === TerrainType.killFloor ? 'harmful' : 'safe'
  }
  return 'none'
}

function keyOf(x: number, y: number): number {
  return y * $gameMap.width() * $gameMap.tileWidth() + x
}
