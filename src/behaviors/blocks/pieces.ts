/** Column and row of the board; rows count downwards. */
export type Cell = readonly [column: number, row: number]

/** Where the drawings begin, on the board with a piece that has just come in. */
const left = 3
const top = -1

/**
 * Each kind of piece, and beside it how it stands after one, two and three turns. A cell keeps its number: what is in it
 * turns along.
 */
const drawings = {
  I: `
....  ..0.  ....  ..3.
0123  ..1.  3210  ..2.
....  ..2.  ....  ..1.
....  ..3.  ....  ..0.`,
  L: `
....  .30.  ....  ..2.
.012  ..1.  ...3  ..1.
.3..  ..2.  .210  ..03`,
  reversedL: `
....  ..0.  ....  ..23
.012  ..1.  .3..  ..1.
...3  .32.  .210  ..0.`,
  S: `
....  .2..  ....  .1..
..01  .30.  ..32  .03.
.23.  ..1.  .10.  ..2.`,
  reversedS: `
....  ...0  ....  ...3
.01.  ..21  .32.  ..12
..23  ..3.  ..10  ..0.`,
  O: `
....  ....  ....  ....
.01.  .12.  .23.  .30.
.32.  .03.  .10.  .21.`,
  T: `
....  ..0.  ....  ..2.
.012  .31.  ..3.  ..13
..3.  ..2.  .210  ..0.`,
}

type KindName = keyof typeof drawings
const names = Object.keys(drawings) as KindName[]

/** The number of each kind: that is what saves know. */
export const Kind = Object.fromEntries(names.map((name, index) => [name, index])) as Record<KindName, number>

function readCells(rows: readonly string[]): Cell[] {
  const cells: Cell[] = []
  rows.forEach((row, y) => {
    for (const [x, letter] of [...row].entries())
      if (letter !== '.') cells[Number(letter)] = [left + x, top + y]
  })
  return cells
}

/** Kind by kind, turn by turn. */
export const pieces: readonly (readonly (readonly Cell[])[])[] = names.map(name => {
  const rows = drawings[name]
    .trim()
    .split('\n')
    .map(row => row.split('  '))
  return rows[0]!.map((_, turn) => readCells(rows.map(row => row[turn]!)))
})
