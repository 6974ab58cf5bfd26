import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { readWorkbook } from '../../src/engine/model/data/workbook.ts'
import { checkDataStoryCorrect } from '../../src/persist/story/checkDataStoryCorrect.ts'
import { languages } from '../../src/persist/story/language.ts'
import { readStorySheet, type Stories } from '../../src/persist/story/storySheet.ts'

/** One line for each place where a story would play otherwise in another language than in the first. */
export async function allLanguageFaults(content: string): Promise<string[]> {
  const [first, ...others] = await Promise.all(languages.map(language => readStories(content, language)))
  return others.flatMap((stories, i) =>
    checkDataStoryCorrect(first!, stories).map(finding => `story-${languages[i + 1]}.xlsx: ${finding}`),
  )
}

async function readStories(content: string, language: string): Promise<Stories> {
  const name = `data/story-${language}.xlsx`
  const workbook = await readWorkbook(await readFile(join(content, name)))
  if (!workbook) throw new Error(`${name} is no workbook`)
  const stories: Stories = new Map()
  for (const sheet of workbook.sheetNames)
    if (!sheet.startsWith('#')) readStorySheet(workbook.sheet(sheet), stories)
  return stories
}
