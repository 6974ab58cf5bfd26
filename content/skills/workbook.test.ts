import { expect, test } from 'vitest'
import { AttackFrame } from '../../src/combatdata/skills/AttackFrame.ts'
import { readIFrame } from '../../src/combatdata/workbook/loadIFrame.ts'
import { ImageFrame } from '../../src/engine/model/data/ImageFrame.ts'
import { makeReady } from '../../src/engine/model/data/spreadsheet.ts'
import { readWorkbook } from '../../src/engine/model/data/workbook.ts'
import { frames, skills } from './skills.ts'
import { iframeWorkbook } from './workbook.ts'

const written = iframeWorkbook(frames, skills)

test.each([
  ['a workbook', written],
  ['a release', makeReady(written)!],
])('the game reads every skill and picture from %s as it is written down', async (_, table) => {
  readIFrame((await readWorkbook(table))!)
  expect([...AttackFrame.data.keys()]).toEqual(Object.keys(skills))
  for (const [name, skill] of Object.entries(skills))
    expect(AttackFrame.info(name), name).toMatchObject(skill)
  expect([...ImageFrame.keys()]).toEqual(frames.map(({ key }) => key))
  for (const { key, width, rtl, noCycle, startOffset, endOffset } of frames)
    expect(ImageFrame.info(key), key).toMatchObject({ width, rtl, noCycle, startOffset, endOffset })
})

test('a number that the game would round is refused', () => {
  expect(() => iframeWorkbook([], { blow: { fx: 2.5 } })).toThrow('"blow": the game can\'t read fx 2.5')
})
