import { readdirSync } from 'node:fs'
import { textKeys } from '../../names/texts.ts'
import { specialSheets, withoutHead } from './specialSheets.ts'
import { storyRows } from './stories.ts'
import { type Language, languages, type Row, readTable } from './table.ts'
import { writeWorkbook } from './writeWorkbook.ts'

export type Tables = Map<string, Row[]>

/** Every table by its file's name. */
export function readTables(): Tables {
  const names = readdirSync(new URL('.', import.meta.url)).filter(name => name.endsWith('.tsv'))
  return new Map(names.sort().map(name => [name.slice(0, -4), readTable(name.slice(0, -4))]))
}

/** What a player of one language would miss: keys without a row, rows without a text. */
export function missingTexts(tables: Tables, keys: readonly string[] = textKeys): string[] {
  const known = new Set(
    (tables.get('ui') ?? []).concat(tables.get('legal') ?? []).map(row => row.text('key')),
  )
  const unknown = keys.filter(key => !known.has(key)).map(key => `ui.tsv: no text for "${key}"`)
  return [...unknown, ...[...tables.values()].flat().flatMap(gapsOf)]
}

const isOfLanguage = (column: string) => languages.some(language => column.split(' ')[0] === language)

function gapsOf(row: Row): string[] {
  if (isCommand(row)) return []
  const empty = row.columns().filter(column => isOfLanguage(column) && !row.text(column))
  return empty.map(column => `${row.place}: no text in "${column}"`)
}

/** Commands in stories are the same for everybody, but for the answers of a choice. */
const isCommand = (row: Row) => /^#(?!choice)/.test(row.text('speaker'))

export function workbook(tables: Tables, language: Language): Uint8Array {
  const speakers = new Map(tables.get('actor')!.map(row => [row.text('alias'), row.number('id')]))
  const sheets = [...tables].map(([name, rows]) => {
    const special = specialSheets[name]
    const cells = special ? rows.map(row => special(row, language)) : storyRows(rows, language, speakers)
    return { name: special ? `#${name}` : name, cells: name === withoutHead ? cells : [[name], ...cells] }
  })
  return writeWorkbook(sheets)
}
