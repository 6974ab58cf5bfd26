import type { Language, Row } from './table.ts'
import type { CellValue } from './writeWorkbook.ts'

/** Actor ids by alias. */
export type Speakers = ReadonlyMap<string, number>

/**
 * A story begins with the line that has an id. What a row can hold:
 *
 *     speaker  who speaks, by alias; or a command: "#wait 60", "#common 12", "#call 34", or "#choice" with the
 *              answers in the languages' columns: "#34 Yes | #35 No"
 *     look     a motion of the speaker's portrait
 *     slot     its place, from 0 (left) to 3
 *     style    "narration", "centred", "unskippable"; "still" takes the picture of that look, over which the knitted
 *              rabbit can lie, instead of the motion
 *     extra    others come with "#add granny normal 3" and go with "#del 3"; "#book" is heard as a page that turns;
 *              several with a comma and no blank between them
 */
export function storyRows(rows: readonly Row[], language: Language, speakers: Speakers): CellValue[][] {
  return rows.flatMap((row, index) => {
    const cells = cellsOf(row, language, speakers)
    const id = row.text('id')
    if (!id) return [[undefined, ...cells]]
    // an empty row ends the story before
    return [...(index > 0 ? [[]] : []), [Number(id), ...cells]]
  })
}

function cellsOf(row: Row, language: Language, speakers: Speakers): CellValue[] {
  const speaker = row.text('speaker')
  if (speaker === '#choice') return [speaker, ...choicesOf(row, language)]
  if (speaker.startsWith('#')) return [speaker]
  const id = speaker ? speakers.get(speaker) : 0
  if (id === undefined) throw new Error(`${row.place}: nobody is called "${speaker}"`)
  const style = row.text('style').split(' ')
  const flag = (word: string) => (style.includes(word) ? 1 : undefined)
  const look = row.text('look')
  return [
    row.text(language),
    id,
    look,
    slotOf(row),
    look && !style.includes('still') ? 1 : undefined,
    flag('narration'),
    flag('centred'),
    extraOf(row, speakers),
    flag('unskippable'),
  ]
}

function slotOf(row: Row): number {
  const slot = row.number('slot')
  if (slot > 3) throw new Error(`${row.place}: there is no place ${slot}`)
  return slot
}

/** The game wants people's numbers, and to be told that they are figures. */
const extraOf = (row: Row, speakers: Speakers): string =>
  row.text('extra').replace(/#add (\S+) (\S+) (\d)/g, (_, alias, look, slot) => {
    const id = speakers.get(alias)
    if (id === undefined) throw new Error(`${row.place}: nobody is called "${alias}"`)
    return `#add ${id} ${look} ${slot} 1`
  })

export const choicesOf = (row: Row, language: Language): string[] =>
  row
    .text(language)
    .split('|')
    .map(answer => answer.trim())
