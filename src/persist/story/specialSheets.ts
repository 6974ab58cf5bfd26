/*
 * Turns the special sheets of a workbook into plain tables, leaving the game's live data alone.
 * The caller makes one set with emptyTables and passes it along with each sheet; a reader chosen
 * by the sheet's name adds its rows to that set. Two of the readers fill the same map of texts, so
 * of equal keys the one read later wins.
 */
import type { Cell, Sheet } from '../../engine/model/data/workbook.ts'
import type { AchievementRecord, RegionRecord, TaskRecord } from './tables.ts'

export interface ActorTexts {
  name: string
  aliasName: string
  color: string
}

/** What the sheets whose names begin with "#" hold. */
export interface SpecialTables {
  texts: Map<string, string>
  actors: Map<number, ActorTexts>
  regions: Map<number, RegionRecord>
  tasks: Map<number, TaskRecord>
  /** Nothing without a "#system" sheet: then the numbers of the workbook before stay. */
  system?: Map<string, number>
  achievements: Map<string, AchievementRecord>
}

type Row = (column: string) => Cell | undefined

const readers: Record<string, (sheet: Sheet, tables: SpecialTables) => void> = {
  ui(sheet, { texts }) {
    for (const cell of rows(sheet)) texts.set(text(cell('A')), text(cell('B')))
  },
  actor(sheet, { actors }) {
    for (const cell of rows(sheet)) {
      const id = idOf(cell('A'))
      // The defaults serve absent cells only; a cell that holds an empty text keeps it.
      actors.set(id, {
        name: text(cell('B'), '???'),
        aliasName: text(cell('C'), String(id)),
        color: text(cell('D'), '#ffffff'),
      })
    }
  },
  region(sheet, { regions }) {
    for (const cell of rows(sheet))
      regions.set(idOf(cell('A')), {
        name: text(cell('B'), '???'),
        nightSilent: cell('C')?.text === '1',
        autoConnectEnabled: cell('D')?.text === '1',
      })
  },
  task(sheet, { tasks }) {
    for (const cell of rows(sheet))
      tasks.set(idOf(cell('A')), {
        ev: leadingInteger(cell('B')),
        title: text(cell('C')),
        desc: text(cell('D')),
        type: leadingInteger(cell('E')),
        nextId: leadingInteger(cell('F')),
        maxProgress: leadingInteger(cell('G')),
        trigger: text(cell('H')),
        parameter: leadingInteger(cell('I')),
        coin: leadingInteger(cell('J')),
        openSwitch: leadingInteger(cell('K')),
      })
  },
  system(sheet, tables) {
    // Set even when the sheet has no rows, which is enough for takeTables to clear the earlier
    // numbers.
    tables.system = new Map()
    // Fractions are rounded and what is no number becomes 0: "2.6" gives 3, "abc" gives 0.
    for (const cell of rows(sheet))
      tables.system.set(cell('A')!.text, Math.round(Number(cell('B')?.text)) || 0)
  },
  legal(sheet, { texts }) {
    // No title row here, so reading starts at row 1.
    for (const cell of rows(sheet, 1)) texts.set(text(cell('A')), text(cell('B')))
  },
  achievement(sheet, { achievements }) {
    for (const cell of rows(sheet))
      achievements.set(text(cell('A')), { title: text(cell('B')), desc: text(cell('C')) })
  },
}

export function emptyTables(): SpecialTables {
  return {
    texts: new Map(),
    actors: new Map(),
    regions: new Map(),
    tasks: new Map(),
    achievements: new Map(),
  }
}

/** `name` without its "#"; other names are the workbook's own business. */
export function readSpecialSheet(name: string, sheet: Sheet, tables: SpecialTables): void {
  // Own keys only: a sheet called "#constructor" would otherwise find the function inherited from
  // Object.prototype.
  if (Object.hasOwn(readers, name)) readers[name](sheet, tables)
}

/** Down to the first row without an A cell; row 1 holds titles. */
function* rows(sheet: Sheet, first = 2): Generator<Row> {
  // A gap in column A hides all rows beneath it.
  for (let row = first; sheet.cell('A', row); row++) yield column => sheet.cell(column, row)
}

function text(cell: Cell | undefined, absent = ''): string {
  return cell ? String(cell.value) : absent
}

/** However the sheet shows it. */
function idOf(cell: Cell | undefined): number {
  // Ids that don't begin with a number all become 0, so such rows overwrite each other in the map.
  return Number.parseInt(text(cell), 10) || 0
}

function leadingInteger(cell: Cell | undefined): number {
  // Reads the cell's text, not its value as idOf does; "3 main" gives 3, an absent cell 0.
  return Number.parseInt(cell?.text ?? '', 10) || 0
}
