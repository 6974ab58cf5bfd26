import { isIFrameLoaded, loadIFrame } from '../../combatdata/workbook/loadIFrame.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { isStoryLoaded, loadLanguage } from '../../persist/story/language.ts'
import { pace } from './pace.ts'

/** Every table of the game, one after the other: the workbooks write into what the files before them brought. */
export async function loadDatabase(): Promise<void> {
  await DataManager.loadDatabase()
  await pace.breathe()
  await loadLanguage()
  await pace.breathe()
  await loadIFrame()
}

export function isDatabaseLoaded(): boolean {
  return DataManager.isDatabaseLoaded() && isStoryLoaded() && isIFrameLoaded()
}
