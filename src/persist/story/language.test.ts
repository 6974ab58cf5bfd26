/*
 * Builds story workbooks in memory, loads them as the game would and checks the tables that come
 * out. The files map stands in for the data folder: the reader given to DataManager looks paths up
 * there and throws for any other. Before each test the Chinese workbook is loaded again and its
 * news is used up, so a test sees only what its own loading reports. Workbooks picked by the
 * player are passed in directly as bytes and do not go through the map.
 */
import { utils, write } from '@e965/xlsx'
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { TextManager } from '../../engine/model/data/TextManager.ts'
import { $dataActors, $dataLanguageSystem, setData } from '../../engine/model/data.ts'
import { platform } from '../../engine/model/platform.ts'
import type { ActorRecord } from '../../engine/model/records.ts'
import { storyLine as line, madeUpMap } from '../../model/testing/madeUpGame.ts'
import {
  $dataLanguage,
  checkLanguageChange,
  checkStoryLoadingError,
  checkStoryLoadingSuccess,
  loadLanguage,
  loadPickedWorkbook,
  setLanguage,
} from './language.ts'
import { $dataAchievement, $dataRegion, $dataStory, $dataTask } from './tables.ts'
import { worldGrid } from './worldGrid.ts'

type Rows = unknown[][]

const files = new Map<string, Uint8Array>()

/**
 * Puts a row of titles above the rows of every sheet, so the data given here starts in the second
 * row.
 */
function workbook(sheets: Record<string, Rows>): Uint8Array {
  const book = utils.book_new()
  for (const [name, rows] of Object.entries(sheets))
    utils.book_append_sheet(book, utils.aoa_to_sheet([['titles'], ...rows]), name)
  return new Uint8Array(write(book, { type: 'array' }))
}

/**
 * One sheet with the odd cases of the story format. Rows without an id of their own continue the
 * story above, an empty row ends it, and the runs of 97 and 99 empty rows lie on either side of
 * the gap at which reading stops.
 */
const talk: Rows = [
  [12, 'Hello.', 1, 'smile', 2.6, true, 1, 1, '#add 4 face 0 0,#book, #del 2', 0],
  [99, '#wait 60 frames'],
  [null, '#book'],
  [null, '#choice', '#13 Go on', 'a note', '#14 Stay', null, '#15 never read'],
  [null, null],
  ['13', 7],
  [14],
  [15, 'First'],
  ...Array(97).fill([]),
  [16, 'Near enough'],
  ...Array(99).fill([]),
  [17, 'Too far away'],
]

beforeAll(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  DataManager.setReader(async path => {
    const bytes = files.get(path)
    if (!bytes) throw new Error(`no ${path}`)
    return bytes
  })
  // Only actor 1 exists, so the row for 7 in the actor sheet has no record to go to.
  setData({ actors: [null, { name: '', note: '', meta: {}, richMeta: {} } as unknown as ActorRecord] })
  files.set(
    'data/story-schinese.xlsx',
    workbook({
      '#ui': [['GAME_NAME', '托布雷尔'], ['EMPTY'], ['ONLY_CHINESE', '茶'], [], ['NEVER', 'x']],
      '#actor': [
        [1, '托布雷尔', 'tobrel', '#ff8800'],
        [7, 'nobody'],
      ],
      '#region': [[3, '镇', 1, '0']],
      '#task': [[5, 2, '任务', '', 1, 6, 3, 'event_death', '12 of them', 'many']],
      '#system': [['WAIT_SPACE_NEW_LINE', 1.7]],
      '#achievement': [['BR', 'Rush']],
      '#legal': [['LEGAL_GAME_TIPS1', 'x']],
      talk,
    }),
  )
})

/** All tables as the first workbook has them, and no news of it. */
beforeEach(async () => {
  setLanguage('schinese')
  await loadLanguage()
  // These two checks are called for their side effect: each reports its news once and then forgets
  // it. Without them the tests below would be told of this loading instead of their own.
  checkStoryLoadingSuccess()
  checkLanguageChange()
})

describe('a story workbook', () => {
  it('holds stories of lines, commands and choices', () => {
    // The position 2.6 is rounded to 3, and #del 2 is not among the options. The 99 beside the
    // wait command starts no story. The choice passes over the note without a number and ends at
    // the empty cell, so 15 is no branch of it. An id may be text, a content may be a number, and
    // 14 without content is an empty story.
    expect(Object.fromEntries($dataStory!)).toEqual({
      12: [
        line('Hello.', {
          speaker: 1,
          artwork: 'smile',
          artworkPos: 3,
          live2d: true,
          align: 1,
          center: true,
          extra: [
            { name: 'add', para: ['4', 'face', '0', '0'] },
            { name: 'book', para: [] },
          ],
          skipModeDisabled: true,
        }),
        { name: 'wait', para: 60 },
        line('#book'),
        {
          name: 'choice',
          choiceItem: [
            { id: 13, contents: 'Go on' },
            { id: 14, contents: 'Stay' },
          ],
        },
      ],
      13: [line('7')],
      14: [],
      15: [line('First')],
      16: [line('Near enough')],
    })
  })

  it('fills the tables of texts, people and places', () => {
    // A key without a text gives an empty string, while NEVER stands below the empty row that ends
    // the sheet and is unknown. The legal text stays out because no bridge reports a release here.
    expect(['GAME_NAME', 'EMPTY', 'NEVER', 'LEGAL_GAME_TIPS1'].map(TextManager.get)).toEqual([
      '托布雷尔',
      '',
      undefined,
      undefined,
    ])
    expect($dataActors[1]).toMatchObject({
      name: '托布雷尔',
      meta: { aliasName: 'tobrel', color: '#ff8800' },
    })
    expect($dataRegion.get(3)).toEqual({
      name: '镇',
      nightSilent: true,
      autoConnectEnabled: false,
    })
    // Numbers are read from the start of a cell: "12 of them" gives 12, "many" gives 0, and so
    // does the cell that is not there.
    expect($dataTask.get(5)).toMatchObject({
      ev: 2,
      title: '任务',
      nextId: 6,
      parameter: 12,
      coin: 0,
      openSwitch: 0,
    })
    expect($dataLanguageSystem.get('WAIT_SPACE_NEW_LINE')).toBe(2)
    expect($dataAchievement.get('BR')).toEqual({ title: 'Rush', desc: '' })
  })
})

describe('a change of language', () => {
  it('falls back to the default language and says so once', async () => {
    // The map has no English workbook, so the reader throws and the default language is loaded in
    // its place.
    setLanguage('english')
    await loadLanguage()
    expect($dataLanguage).toBe('schinese')
    expect([checkStoryLoadingError(), checkStoryLoadingError()]).toEqual(['english', ''])
    expect([checkLanguageChange(), checkLanguageChange()]).toEqual([true, false])
  })

  it.each([
    ['no workbook at all', new Uint8Array([1, 2, 3])],
    ['a damaged one', new Uint8Array([0x50, 0x4b, 3, 4, 0, 0])],
    ['one without its texts', workbook({ '#actor': [[1, 'Nobody']], talk: [[12, 'Gone']] })],
  ])('keeps every table when the player picks %s', async (_, bytes) => {
    // The last case has readable actors and stories but no #ui sheet. The same story table and the
    // old name of actor 1 show that nothing is taken over from a workbook that is turned down.
    const stories = $dataStory
    await loadPickedWorkbook(bytes, 'mine.xlsx')
    expect(checkStoryLoadingError()).toBe('mine.xlsx')
    expect(checkStoryLoadingSuccess() || checkLanguageChange()).toBe(false)
    expect($dataStory).toBe(stories)
    expect($dataActors[1]!.name).toBe('托布雷尔')
  })

  it('keeps rows that the new workbook lacks, but no stories', async () => {
    // The other tables are merged row by row, but the story table is replaced as a whole, and this
    // workbook has no story sheet.
    await loadPickedWorkbook(workbook({ '#ui': [['GAME_NAME', 'Tobrel']], '#actor': [] }), 'mine.xlsx')
    expect(checkStoryLoadingSuccess()).toBe(true)
    expect([TextManager.get('GAME_NAME'), TextManager.get('ONLY_CHINESE')]).toEqual(['Tobrel', '茶'])
    expect($dataTask.get(5)?.title).toBe('任务')
    expect($dataStory?.size).toBe(0)
  })

  it('finds the travel cell of each region again: that of its last map with a travel point', async () => {
    const transport: [number, number][] = [
      [2, 7],
      [9, 9],
    ]
    // Map 45 is entered before 20, yet the expected place is on 45: the highest map id counts, not
    // the latest visit. Map 50 has no travel point and is passed over. Of the two points the
    // first, 2 and 7, is used.
    for (const mapId of [45, 20]) DataManager.enterMap(mapId, madeUpMap([], { transport }))
    DataManager.enterMap(50, madeUpMap())
    // Answers with region 3 for every place and hands its arguments back, so the result tells
    // which point and map were asked for.
    const grid = vi
      .spyOn(worldGrid, 'getThumbnailCell')
      .mockImplementation((...place) => ({ regionId: 3, place }))
    await loadPickedWorkbook(workbook({ '#ui': [], '#actor': [], '#region': [[3, 'Town']] }), 'mine.xlsx')
    expect($dataRegion.get(3)?.transportCell).toEqual({ regionId: 3, place: [2, 7, 45] })
    grid.mockRestore()
  })

  it('brings the texts of the law only on the release of the publisher', async () => {
    // A release flag of 1 lets the legal sheet in. The bridge is taken away again below, so that
    // it does not affect other tests.
    platform.bridge = { getReleaseFlag: () => 1 }
    await loadPickedWorkbook(workbook({ '#ui': [], '#actor': [], '#legal': [['TIPS', 'x']] }), 'mine.xlsx')
    platform.bridge = null
    // that sheet has no row of titles
    expect(['titles', 'TIPS'].map(TextManager.get)).toEqual(['', 'x'])
  })
})
