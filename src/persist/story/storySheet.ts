/*
 * Turns a sheet of stories into records, added to a map that the caller shares among sheets. One
 * loop finds where each story begins and ends, and the text in column B decides whether a row
 * becomes a command, a choice or a line.
 */
import type { Cell, Sheet } from '../../engine/model/data/workbook.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import type { ExtraOption, StoryChoice, StoryLine, StoryRecord } from './storyRecords.ts'

export type Stories = Map<string, StoryRecord[]>

/**
 * A gap of 98 rows without an id is still crossed; the 99th ends the reading.
 */
const rowsWithoutIdAtTheEnd = 99

/**
 * Reads the stories of a sheet. A story begins at a row with an id in A and goes on as long as B holds something; a row
 * with an empty B ends it.
 */
export function readStorySheet(sheet: Sheet, stories: Stories): void {
  let row = 2
  for (let withoutId = 0; withoutId < rowsWithoutIdAtTheEnd; ) {
    const id = sheet.cell('A', row)
    if (!id) {
      withoutId++
      row++
      continue
    }
    withoutId = 0
    const key = String(id.value)
    if (stories.has(key)) warnOnce(`story id:${key} duplicated!`)
    const story: StoryRecord[] = []
    // A later story with the same id replaces the earlier one, even one from another sheet.
    stories.set(key, story)
    const first = row
    while (sheet.cell('B', row)?.value) story.push(readRecord(sheet, row++))
    // An id beside an empty B leaves an empty story; without this step the loop would stay on that
    // row forever.
    if (row === first) row++
  }
}

function readRecord(sheet: Sheet, row: number): StoryRecord {
  const text = String(sheet.cell('B', row)!.value)
  // Needs a space and a digit: "#wait 60" is a command, while "#wait" alone becomes a line.
  const command = /^#([a-z]+) (\d+)/i.exec(text)
  if (command) return { name: command[1], para: Number(command[2]) }
  if (/^#choice/i.test(text)) return readChoice(sheet, row)
  return readLine(sheet, row, text)
}

function readChoice(sheet: Sheet, row: number): StoryChoice {
  const choice: StoryChoice = { name: 'choice', choiceItem: [] }
  for (const column of 'CDEFGHIJKLMNOPQRSTUVWXYZ') {
    const cell = sheet.cell(column, row)
    if (!cell?.value) break
    const item = /^#(\d+) (.*)$/s.exec(String(cell.value))
    // A cell of another form is skipped, but only an empty one ends the list.
    if (item) choice.choiceItem.push({ id: Number(item[1]), contents: item[2] })
  }
  return choice
}

function readLine(sheet: Sheet, row: number, contents: string): StoryLine {
  const cell = (column: string) => sheet.cell(column, row)
  return {
    name: 'story',
    contents,
    speaker: wholeNumber(cell('C')),
    artwork: String(cell('D')?.value ?? ''),
    artworkPos: wholeNumber(cell('E')),
    live2d: !!cell('F')?.value,
    align: wholeNumber(cell('G')),
    center: !!cell('H')?.value,
    extra: readExtra(String(cell('I')?.value ?? '')),
    skipModeDisabled: (cell('J')?.value ?? '') !== '',
  }
}

function readExtra(text: string): ExtraOption[] {
  return text
    .split(',')
    .filter(piece => piece.startsWith('#'))
    .map(piece => {
      // Pieces aren't trimmed: "#book,#del 2" gives two options, but "#book, #del 2" only the
      // first.
      const [name, ...para] = piece.slice(1).split(' ')
      return { name, para }
    })
}

function wholeNumber(cell: Cell | undefined): number {
  return Math.round(Number(cell?.value ?? 0)) || 0
}
