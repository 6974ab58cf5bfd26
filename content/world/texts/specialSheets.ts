import type { Language, Row } from './table.ts'
import type { Tables } from './workbook.ts'
import type { CellValue } from './writeWorkbook.ts'

/** Tables with a fixed form: what each row puts into the columns A, B, C ... of its sheet. */
export const specialSheets: Record<string, ((row: Row, language: Language) => CellValue[]) | undefined> = {
  ui: (row, language) => [row.text('key'), row.text(language)],
  actor: (row, language) => [row.number('id'), row.text(language), row.text('alias'), row.text('colour')],
  region: (row, language) => [
    row.number('id'),
    row.text(language),
    row.number('night silent') || undefined,
    row.number('auto connect') || undefined,
  ],
  task: (row, language) => [
    row.number('id'),
    row.number('cell'),
    row.text(`${language} title`),
    row.text(`${language} text`),
    row.number('type'),
    row.number('next'),
    row.number('steps'),
    row.text('trigger'),
    row.number('parameter'),
    row.number('coins'),
    row.number('switch'),
  ],
  system: (row, language) => [row.text('key'), row.number(language)],
  legal: (row, language) => [row.text('key'), row.text(language)],
  achievement: (row, language) => [
    row.text('id'),
    row.text(`${language} title`),
    row.text(`${language} text`),
  ],
}

/** The lines and commands of all stories. */
export const spokenRows = (tables: Tables): Row[] =>
  [...tables].filter(([name]) => !specialSheets[name]).flatMap(([, rows]) => rows)

/** The game reads this one from its first row on. */
export const withoutHead = 'legal'
