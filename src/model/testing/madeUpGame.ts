import { battleObjects } from '../../combatdata/battleObjects.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { type Data, setData } from '../../engine/model/data.ts'
import { pictureSizes } from '../../engine/model/ports.ts'
import type {
  ActorRecord,
  Command,
  CommonEventRecord,
  EventRecord,
  MapRecord,
  PageRecord,
} from '../../engine/model/records.ts'
import type { StoryLine } from '../../persist/story/storyRecords.ts'
import { setStories } from '../../persist/story/tables.ts'
import { GameRun } from '../GameRun.ts'
import '../savedClasses.ts'
import '../scriptWords.ts'

const silence = { name: '', volume: 90, pitch: 100, pan: 0 }

export const command = (code: Command['code'], ...parameters: unknown[]): Command => ({ code, parameters })

export const page = (list: Command[] = [], rest: Partial<PageRecord> = {}): PageRecord => ({
  conditions: {},
  image: { characterName: '', characterIndex: 0, tileId: 0, direction: 2 },
  trigger: 0,
  list,
  ...rest,
})

export type MadeUpEvent = Partial<EventRecord> & { pages: PageRecord[] }

/** Events get the ids 1, 2, 3 ... */
export function madeUpMap(events: MadeUpEvent[] = [], rest: Partial<MapRecord> = {}): MapRecord {
  const noted = () => ({ note: '', meta: {}, richMeta: {} })
  return {
    ...noted(),
    width: 40,
    height: 20,
    autoplayBgm: false,
    bgm: silence,
    autoplayBgs: false,
    bgs: silence,
    data: [],
    events: [
      null,
      ...events.map((event, index) => ({ ...noted(), id: index + 1, name: '', x: index, y: 5, ...event })),
    ],
    ...rest,
  }
}

/** Stories of plain lines that nobody in particular says. */
export function enterStories(stories: Record<number, string[]>): void {
  const records = (lines: string[]) => lines.map(line => storyLine(line))
  setStories(new Map(Object.entries(stories).map(([id, lines]) => [id, records(lines)])))
}

export const storyLine = (contents: string, rest: Partial<StoryLine> = {}): StoryLine => ({
  name: 'story',
  contents,
  speaker: 0,
  artwork: '',
  artworkPos: 0,
  live2d: false,
  align: 0,
  center: false,
  extra: [],
  skipModeDisabled: false,
  ...rest,
})

const actor = (name: string, battleObjectId: number): ActorRecord => ({
  note: '',
  meta: { battleObjectId: `${battleObjectId}` },
  richMeta: {},
  name,
  characterName: '',
})

/** Pictures of everybody who has a template. */
function drawPictures(): void {
  for (const template of battleObjects.values())
    for (const picture of Object.values(template))
      if (typeof picture === 'string') pictureSizes.set(`characters/${picture}`, { width: 24, height: 44 })
}

/** Begins a game on map 1 of these; nothing of it comes from files. */
export function beginMadeUpGame(
  maps: MapRecord[],
  rest: Partial<Data> & { commonEvents?: (CommonEventRecord | null)[] } = {},
): GameRun {
  maps.forEach((map, index) => {
    DataManager.enterMap(index + 1, map)
  })
  setData({
    system: {
      id: 'made up',
      start: { map: 1, x: 3, y: 5 },
      party: [1],
      titleMusic: silence,
      sounds: { cursor: silence, ok: silence, cancel: silence, buzzer: silence, load: silence },
      advanced: { mainFont: 'main', numberFont: 'number', fontSize: 26 },
    },
    actors: [null, actor('Tobrel', 0), null, null, actor('Zozuz', 34)],
    commonEvents: [],
    animations: [],
    ...rest,
  })
  drawPictures()
  const run = new GameRun()
  run.beginNewGame()
  return run
}
