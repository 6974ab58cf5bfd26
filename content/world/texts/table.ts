import { readFileSync } from 'node:fs'

export const languages = ['english', 'schinese', 'japanese'] as const
export type Language = (typeof languages)[number]

/** One line of a table of texts: columns by the name in the first line. */
export class Row {
  readonly place: string
  readonly #cells: Record<string, string>

  constructor(place: string, cells: Record<string, string>) {
    this.place = place
    this.#cells = cells
  }

  columns(): string[] {
    return Object.keys(this.#cells)
  }

  /** Empty when the table has no such column. "\n" begins a new line. */
  text(column: string): string {
    return (this.#cells[column] ?? '').replaceAll('\\n', '\n')
  }

  number(column: string): number {
    const value = Number(this.text(column))
    if (Number.isNaN(value)) throw new Error(`${this.place}: "${column}" is no number`)
    return value
  }
}

/** Tables are kept with tabs between columns; a line that begins with ";" is a remark. */
export function readTable(name: string, text = readTableFile(name)): Row[] {
  const [head = '', ...lines] = text.replaceAll('\r', '').split('\n')
  const columns = head.split('\t')
  return lines.flatMap((line, index) => {
    if (!line.trim() || line.startsWith(';')) return []
    const cells = line.split('\t')
    const place = `${name}.tsv, line ${index + 2}`
    if (cells.length > columns.length) throw new Error(`${place}: more cells than columns`)
    return new Row(place, Object.fromEntries(columns.map((column, i) => [column, cells[i]?.trim() ?? ''])))
  })
}

function readTableFile(name: string): string {
  return readFileSync(new URL(`${name}.tsv`, import.meta.url), 'utf8')
}
