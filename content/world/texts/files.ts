import { languages } from './table.ts'
import { missingTexts, readTables, workbook } from './workbook.ts'

/** One workbook a language. A text that a player of any language would miss stops the build. */
export function textFiles(): Record<string, Uint8Array> {
  const tables = readTables()
  const faults = missingTexts(tables)
  if (faults.length > 0) throw new Error(faults.join('\n'))
  return Object.fromEntries(languages.map(language => [`story-${language}.xlsx`, workbook(tables, language)]))
}
