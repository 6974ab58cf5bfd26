import { dropStoryLists, enterList, storyPlace } from '../../engine/model/data/commandLists.ts'
import type { Stories } from './storySheet.ts'
import type { WorldCell } from './worldGrid.ts'

export interface RegionRecord {
  name: string
  /** Its music keeps quiet at night. */
  nightSilent: boolean
  /** Its cells join their neighbours by themselves, whatever their marks say. */
  autoConnectEnabled: boolean
  /** Cell of the world grid with the region's travel point. */
  transportCell?: WorldCell
}

export interface TaskRecord {
  /** Event of map 1 whose cell places the task in the world. */
  ev: number
  title: string
  desc: string
  /** 0 main, else side task. */
  type: number
  /** Given when this one is done; 0 for none. */
  nextId: number
  maxProgress: number
  trigger: string
  parameter: number
  coin: number
  /** Turned on when the task is done; 0 for none. */
  openSwitch: number
}

export interface AchievementRecord {
  title: string
  desc: string
}

/** Story id, as text -> its records. Nothing until the first workbook has been read. */
export let $dataStory: Stories | undefined
export const $dataRegion = new Map<number, RegionRecord>()
export const $dataTask = new Map<number, TaskRecord>()
/** In the order of the achievement book. */
export const $dataAchievement = new Map<string, AchievementRecord>()

export function setStories(stories: Stories): void {
  dropStoryLists()
  for (const [id, records] of stories) enterList(storyPlace(id), records)
  $dataStory = stories
}
