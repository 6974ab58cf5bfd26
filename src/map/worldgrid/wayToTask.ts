import { $gameSwitches } from '../../engine/model/game.ts'
import { worldGrid } from './places.ts'
import { type Side, sides, type ThumbnailCell } from './ThumbnailCell.ts'

/** In the order in which ways are looked for, with the tags of a gate to another sheet. */
const ways: readonly (readonly [side: Side, gate: 'pl' | 'pt' | 'pr' | 'pb'])[] = [
  ['down', 'pb'],
  ['up', 'pt'],
  ['left', 'pl'],
  ['right', 'pr'],
]

interface Step {
  cell: ThumbnailCell
  cost: number
  estimate: number
  from: Step | null
}

const distance = (a: ThumbnailCell, b: ThumbnailCell) => Math.abs(a.x - b.x) + Math.abs(a.y - b.y)

/** Cells next to this one, as far as a way leads there, and the one that it is linked with. */
function waysFrom(cell: ThumbnailCell): ThumbnailCell[] {
  const grid = worldGrid()
  const nexts = ways.flatMap(([side, gate]) => {
    const next = grid.next(cell, side)
    const isOpen = next && (cell[gate] || (!cell[sides[side].closed] && next.page === cell.page))
    return isOpen ? [next] : []
  })
  const isLinked = cell.connectSwitchId === 0 || !$gameSwitches.value(cell.connectSwitchId)
  const linked = isLinked ? grid.cells.get(cell.connect) : undefined
  return linked ? [...nexts, linked] : nexts
}

function findWay(from: ThumbnailCell, to: ThumbnailCell): Step | null {
  const known = new Set([from])
  const open: Step[] = [{ cell: from, cost: 0, estimate: distance(from, to), from: null }]
  while (open.length > 0) {
    const nearest = open.reduce((a, b) => (b.cost + b.estimate < a.cost + a.estimate ? b : a))
    if (nearest.cell === to) return nearest
    open.splice(open.indexOf(nearest), 1)
    for (const cell of waysFrom(nearest.cell)) {
      if (known.has(cell)) continue
      known.add(cell)
      open.push({ cell, cost: nearest.cost + 1, estimate: distance(cell, to), from: nearest })
    }
  }
  return null
}

/** The cell that points to another: itself on the same sheet, else where the way to it leaves the sheet for good. */
export function pointerCell(from: ThumbnailCell, to: ThumbnailCell): ThumbnailCell | null {
  if (to.page === from.page) return to
  for (let step = findWay(from, to); step?.from; step = step.from) {
    const before = step.from.cell
    if (before.page === from.page) return before.connect !== 0 ? before : step.cell
  }
  return null
}
