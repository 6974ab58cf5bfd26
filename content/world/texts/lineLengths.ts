import { readFileSync } from 'node:fs'
import { createCanvas, GlobalFonts } from '@napi-rs/canvas'
import { system } from '../database/system.ts'
import { spokenRows } from './specialSheets.ts'
import { languages } from './table.ts'
import type { Tables } from './workbook.ts'

/** What a message shows without breaking a line by itself. */
const widest = 720
const mostLines = 2

/** As the build has left it. */
const font = new URL('../../../build/content/fonts/main.woff2', import.meta.url)

/** Lines of stories that don't fit their box as they were written, one text for each. */
export function longLines(tables: Tables): string[] {
  GlobalFonts.register(readFileSync(font), 'story')
  const pen = createCanvas(1, 1).getContext('2d')
  pen.font = `${system.advanced.fontSize}px story`
  return spokenRows(tables)
    .filter(row => !row.text('speaker').startsWith('#'))
    .flatMap(row =>
      languages.flatMap(language => {
        const lines = row.text(language).split('\n')
        const tooWide = lines.filter(line => pen.measureText(line).width > widest)
        return [
          ...(lines.length > mostLines
            ? [`${row.place}: more than ${mostLines} lines in "${language}"`]
            : []),
          ...tooWide.map(line => `${row.place}: too wide for its box: ${line}`),
        ]
      }),
    )
}
