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

/** Cells next to this one, as far as a way leads there. */
const nextTo = (cell: ThumbnailCell): ThumbnailCell[] =>
  ways.flatMap(([side, gate]) => {
    const next = worldGrid().next(cell, side)
    const isOpen = next && (cell[gate] || (!cell[sides[side].closed] && next.page === cell.page))
    return isOpen ? [next] : []
  })

/** The cell that this one is linked with, wherever it lies. */
function linkedWith({ connect, connectSwitchId }: ThumbnailCell): ThumbnailCell | undefined {
  const isOpen = connectSwitchId === 0 || !$gameSwitches.value(connectSwitchId)
  return connect !== 0 && isOpen ? worldGrid().cells.get(connect) : undefined
}

function findWay(from: ThumbnailCell, to: ThumbnailCell): Step | null {
  const known = new Set([from])
  const open: Step[] = [{ cell: from, cost: 0, estimate: distance(from, to), from: null }]
  while (open.length > 0) {
    const nearest = open.reduce((a, b) => (b.cost + b.estimate < a.cost + a.estimate ? b : a))
    if (nearest.cell === to) return nearest
    open.splice(open.indexOf(nearest), 1)
    const add = (cell: ThumbnailCell | undefined, estimate: (cell: ThumbnailCell) => number) => {
      if (!cell || known.has(cell)) return
      known.add(cell)
      open.push({ cell, cost: nearest.cost + 1, estimate: estimate(cell), from: nearest })
    }
    for (const cell of nextTo(nearest.cell)) add(cell, next => distance(next, to))
    add(linkedWith(nearest.cell), () => 1)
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
