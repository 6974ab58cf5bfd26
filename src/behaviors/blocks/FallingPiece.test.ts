/*
 * Turns a single piece on a board without any map, and compares its turn and offset afterwards.
 * The cases follow the order in which room is sought: on the spot, one column aside, then what
 * only a bar or a T may do.
 */
import { expect, it } from 'vitest'
import { FallingPiece } from './FallingPiece.ts'
import { Kind } from './pieces.ts'

interface Situation {
  kind: keyof typeof Kind
  turn?: number
  /**
   * The offset from where a new piece starts, not a cell: those lie around column 5, hence -5 at
   * the left wall.
   */
  at: [x: number, y: number]
  /** Columns and rows that are taken. */
  taken?: [x: number, y: number][]
}

function put({ kind, turn = 0, at: [x, y], taken = [] }: Situation): FallingPiece {
  const piece = new FallingPiece()
  piece.activeItemIdx = Kind[kind]
  piece.activeItemRotationIdx = turn
  piece.activeItemOffset = { x, y }
  // Places are given as column and row, but the board is indexed by row first.
  for (const [column, row] of taken) piece.dataMatrix[row]![column] = 1
  return piece
}

it.each<[string, Situation, [turn: number, x: number, y: number]]>([
  ['where it has room, on the spot', { kind: 'T', at: [0, 5] }, [1, 0, 5]],
  ['not at all in the first row, if it is lopsided', { kind: 'L', at: [0, 0] }, [0, 0, 0]],
  ['a standing bar at the left wall, two cells aside', { kind: 'I', turn: 3, at: [-5, 8] }, [0, -3, 8]],
  ['and back to front no further than one', { kind: 'I', turn: 1, at: [-5, 8] }, [1, -5, 8]],
  ['a bar on the floor, upwards', { kind: 'I', at: [0, 19] }, [1, 0, 17]],
  [
    'a T in a slot, up out of it',
    {
      kind: 'T',
      turn: 1,
      at: [0, 10],
      taken: [
        [4, 11],
        [6, 11],
        [3, 11],
        [7, 11],
      ],
    },
    [2, 0, 9],
  ],
  ['an L beside what is below it', { kind: 'L', at: [0, 10], taken: [[5, 11]] }, [1, 1, 10]],
  [
    'but not with something above on its right',
    {
      kind: 'L',
      at: [0, 10],
      taken: [
        [5, 11],
        [6, 9],
      ],
    },
    [0, 0, 10],
  ],
])('a piece turns %s', (_, situation, expected) => {
  const piece = put(situation)
  const hasTurned = piece.rotateActiveItem()
  const { activeItemRotationIdx: turn, activeItemOffset } = piece
  expect([turn, activeItemOffset.x, activeItemOffset.y]).toEqual(expected)
  // A turn that fails must put the old one back, so the answer and the turn have to agree.
  expect(hasTurned).toBe(turn !== (situation.turn ?? 0))
})
