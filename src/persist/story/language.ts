import { buildSettings } from '../../engine/model/buildSettings.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { TextManager } from '../../engine/model/data/TextManager.ts'
import { readWorkbook, type Workbook } from '../../engine/model/data/workbook.ts'
import { $dataActors, $dataLanguageSystem } from '../../engine/model/data.ts'
import { isVantorRelease } from '../../engine/model/platform.ts'
import { emptyTables, readSpecialSheet, type SpecialTables } from './specialSheets.ts'
import { readStorySheet, type Stories } from './storySheet.ts'
import { $dataAchievement, $dataRegion, $dataStory, $dataTask, setStories } from './tables.ts'
import { findTransportCells } from './worldGrid.ts'

export const languages = ['schinese', 'english', 'japanese']

const defaultLanguage = buildSettings.QUENNEL ? 'japanese' : 'schinese'

export let $dataLanguage = defaultLanguage

/** One-shot news for the scenes. */
const news = { failed: '', picked: false, changed: false }

const followers: (() => void)[] = []

export function setLanguage(language: string): void {
  $dataLanguage = language
}

/** What is made from texts or regions and must be made anew with every workbook. */
export function onLanguageChange(follower: () => void): void {
  followers.push(follower)
}

export function isStoryLoaded(): boolean {
  return $dataStory !== undefined
}

/** Reads the workbook of the current language, or in its place that of the edition's default language. */
export async function loadLanguage(): Promise<void> {
  const wanted = $dataLanguage
  for (const language of new Set([wanted, defaultLanguage])) {
    $dataLanguage = language
    const workbook = await fetchWorkbook(language)
    if (language !== $dataLanguage) return // another one was chosen meanwhile, and has its own reader
    if (!readStoryWorkbook(workbook)) continue
    if (language !== wanted) news.failed = wanted
    tellFollowers()
    return
  }
  throw new Error(`story file loading error: data/story-${defaultLanguage}.xlsx`)
}

async function fetchWorkbook(language: string): Promise<Workbook | undefined> {
  if (!languages.includes(language)) return undefined
  try {
    return await readWorkbook(await DataManager.read(`data/story-${language}.xlsx`))
  } catch {
    return undefined
  }
}

/** A workbook that the player has picked by hand. A bad one changes nothing. */
export async function loadPickedWorkbook(bytes: Uint8Array, fileName: string): Promise<void> {
  const workbook = await readWorkbook(bytes).catch(() => undefined)
  if (!readStoryWorkbook(workbook)) {
    news.failed = fileName
    return
  }
  news.picked = true
  tellFollowers()
}

/** Name of the language or file that couldn't be read, once; else "". */
export function checkStoryLoadingError(): string {
  const { failed } = news
  news.failed = ''
  return failed
}

export function checkStoryLoadingSuccess(): boolean {
  const { picked } = news
  news.picked = false
  return picked
}

/** True once after every workbook: texts on the screen are drawn again. */
export function checkLanguageChange(): boolean {
  const { changed } = news
  news.changed = false
  return changed
}

function tellFollowers(): void {
  news.changed = true
  for (const follower of followers) follower()
}

/** The tables change only when the whole workbook could be read. */
function readStoryWorkbook(workbook: Workbook | undefined): boolean {
  if (!workbook?.sheetNames.includes('#actor') || !workbook.sheetNames.includes('#ui')) return false
  const stories: Stories = new Map()
  const tables = emptyTables()
  for (const name of workbook.sheetNames) {
    const sheet = workbook.sheet(name)
    if (!name.startsWith('#')) readStorySheet(sheet, stories)
    else if (name !== '#legal' || isVantorRelease()) readSpecialSheet(name.slice(1), sheet, tables)
  }
  setStories(stories)
  takeTables(tables)
  findTransportCells()
  return true
}

/** Rows that only an earlier workbook had stay; its language numbers don't. */
function takeTables(tables: SpecialTables): void {
  for (const [key, text] of tables.texts) TextManager.set(key, text)
  for (const [id, region] of tables.regions) $dataRegion.set(id, region)
  for (const [id, task] of tables.tasks) $dataTask.set(id, task)
  for (const [id, achievement] of tables.achievements) $dataAchievement.set(id, achievement)
  if (tables.system) {
    $dataLanguageSystem.clear()
    for (const [key, value] of tables.system) $dataLanguageSystem.set(key, value)
  }
  for (const [id, { name, aliasName, color }] of tables.actors) {
    const actor = $dataActors[id]
    if (!actor) continue
    actor.name = name
    Object.assign(actor.meta, { aliasName, color })
  }
}
