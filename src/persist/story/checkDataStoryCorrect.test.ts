/*
 * Holds a small story table against itself and against a translation that has one fault of each
 * kind. The findings come in the order of the first table, record by record.
 */
import { expect, test } from 'vitest'
import { checkDataStoryCorrect } from './checkDataStoryCorrect.ts'
import type { StoryLine } from './storyRecords.ts'
import type { Stories } from './storySheet.ts'

const line = (contents: string, speaker = 1) =>
  ({ name: 'story', contents, speaker, extra: [] }) as unknown as StoryLine
const choice = (...ids: number[]) => ({
  name: 'choice' as const,
  choiceItem: ids.map(id => ({ id, contents: `${id}` })),
})

const stories: Stories = new Map([
  ['1', [line('\\s[40]Wait\\!'), choice(4, 5)]],
  ['2', [line('Hello'), line('there')]],
  ['3', [line('Bye')]],
])

test('a translation is told where it would play otherwise', () => {
  expect(checkDataStoryCorrect(stories, stories)).toEqual([])
  const translated: Stories = new Map([
    ['1', [line('\\s[40]等等!'), choice(4, 6)]],
    ['2', [line('你好', 4)]],
  ])
  // Wait has two backslashes and its translation one. Story 2 gives two findings: another speaker
  // in its first record, and no second record at all. The differing texts of the choices go
  // unreported, as only their ids are compared.
  expect(checkDataStoryCorrect(stories, translated)).toEqual([
    '转义字符缺失，对白号码:1行数:0',
    '选项的分支不正确，对白号码:1行数:1',
    '属性不正确，对白号码:2行数:0属性名:speaker',
    '内容不存在，对白号码:2行数:1',
    'id not exist:3',
  ])
})
