import { expect, test } from 'vitest'
import { readWorkbook } from '../../../src/engine/model/data/workbook.ts'
import { emptyTables, readSpecialSheet } from '../../../src/persist/story/specialSheets.ts'
import { readStorySheet, type Stories } from '../../../src/persist/story/storySheet.ts'
import { readTable } from './table.ts'
import { missingTexts, type Tables, workbook } from './workbook.ts'

const table = (name: string, ...rows: string[][]) =>
  readTable(name, rows.map(cells => cells.join('\t')).join('\n'))

const tables = (hen = '母鸡'): Tables =>
  new Map([
    ['ui', table('ui', ['key', 'english', 'schinese', 'japanese'], ['HEN', 'hen', hen, 'めんどり'])],
    [
      'actor',
      table(
        'actor',
        ['id', 'alias', 'colour', 'english', 'schinese', 'japanese'],
        ['7', 'hen', '#ff0000', 'Hen', '鸡', 'とり'],
      ),
    ],
    [
      'farm',
      table(
        'farm',
        ['id', 'speaker', 'look', 'slot', 'style', 'extra', 'english', 'schinese', 'japanese'],
        ['; a remark'],
        ['5', 'hen', 'talk', '3', '', '#add hen cross 0,#book', 'Cluck.\\nCluck?', '咯。', 'コッ。'],
        ['', '#choice', '', '', '', '', '#6 Yes | #8 No', '#6 是 | #8 否', '#6 はい | #8 いいえ'],
        ['6', '', '', '', 'narration', '#book', 'The end.', '完。', 'おわり。'],
        ['', '#wait 60'],
      ),
    ],
  ])

test('the game reads what the tables say', async () => {
  const withNumber = new Map([...tables(), ['7', tables().get('farm')!]])
  const book = (await readWorkbook(workbook(withNumber, 'english')))!
  expect(book.sheetNames).toEqual(['#ui', '#actor', 'farm', '7'])
  const special = emptyTables()
  readSpecialSheet('ui', book.sheet('#ui'), special)
  readSpecialSheet('actor', book.sheet('#actor'), special)
  expect(special.texts).toEqual(new Map([['HEN', 'hen']]))
  expect(special.actors.get(7)).toEqual({ name: 'Hen', aliasName: 'hen', color: '#ff0000' })

  const stories: Stories = new Map()
  readStorySheet(book.sheet('farm'), stories)
  expect([...stories.values()]).toMatchObject([
    [
      {
        contents: 'Cluck.\nCluck?',
        speaker: 7,
        artwork: 'talk',
        artworkPos: 3,
        live2d: true,
        align: 0,
        extra: [{ name: 'add', para: ['7', 'cross', '0', '1'] }, { name: 'book' }],
      },
      {
        name: 'choice',
        choiceItem: [
          { id: 6, contents: 'Yes' },
          { id: 8, contents: 'No' },
        ],
      },
    ],
    [
      { contents: 'The end.', speaker: 0, live2d: false, align: 1, extra: [{ name: 'book' }] },
      { name: 'wait', para: 60 },
    ],
  ])
})

test('a text that one language lacks is named with its place', () => {
  expect(missingTexts(tables(), ['HEN'])).toEqual([])
  expect(missingTexts(tables(''), ['HEN', 'COW'])).toEqual([
    'ui.tsv: no text for "COW"',
    'ui.tsv, line 2: no text in "schinese"',
  ])
})
