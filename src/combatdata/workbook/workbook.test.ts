/*
 * Feeds small made-up workbooks through readIFrame and looks at what then stands in AttackFrame
 * and ImageFrame. Both are shared by the tests, so each test loads its own workbook before it
 * looks. Between them the tests cover how rows are matched, where a sheet ends, what happens on a
 * broken layout, the warnings, and the export as text.
 */
import { expect, test, vi } from 'vitest'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import type { Workbook } from '../../engine/model/data/workbook.ts'
import { AttackFrame } from '../skills/AttackFrame.ts'
import { readIFrame } from './loadIFrame.ts'

type Rows = Record<string, string>[]

/** Rows from the second on, each with the texts of its cells by column. */
function workbook(sheets: Record<string, Rows>): Workbook {
  return {
    sheetNames: Object.keys(sheets),
    sheet: name => ({
      cell(column, row) {
        const text = this.text(column, row)
        return text ? { value: text, text } : undefined
      },
      // Index 0 is row 2 of the sheet. Past the last row this gives an empty text, which is what
      // ends the loop in sheetRows.
      text: (column, row) => sheets[name]![row - 2]?.[column] ?? '',
      columns: row => Object.keys(sheets[name]![row - 2] ?? {}),
    }),
  }
}

const blow = { A: 'blow', G: ';blow' }
const box = (name: string) => ({ A: name, B: '[]' })

// Every sheet is given ahead of AttackFrame and the rows of "blow" and "other" are mixed, so
// neither order may matter to the result.
test('rows find their box by their count, whatever the order of sheets and skills', () => {
  readIFrame(
    workbook({
      ONHITATTACKCHANGE: [{ A: 'blow' }, { A: 'blow', B: 'follow', C: '4' }],
      ONHIT: [
        { A: 'blow', E: '8', X: '1' },
        { A: 'other', E: '5' },
        { A: 'blow', E: '12', P: '["slap"]' },
      ],
      HIT: [box('blow'), { ...box('other'), G: 'TRUE' }, { ...box('blow'), C: '7' }, box('blow')],
      BULLET: [{ A: 'other', B: '12 frames', E: 'cat1_bullet' }],
      ATTACKACTION: [{ A: 'blow', B: 'animation', C: '2.5', D: '[1, 0, -8]' }],
      ATTACKSECTIONACTION: [{ A: 'blow', B: 'lock_vx', D: '-1', E: '[4]' }],
      AttackFrame: [
        { A: 'blow', F: '99' },
        { ...blow, F: '18', V: '-2.5', AA: '[1]', L: 'True' },
        { A: 'other' },
      ],
    }),
  )
  const skill = AttackFrame.info('blow')!
  // The second row of "blow" wins, hence 18 and not 99. A half is rounded upwards, so -2.5 becomes
  // -2.
  expect(skill).toMatchObject({
    time: 18,
    image: ';blow',
    fx: -2,
    endFlags: [1],
    suspendGravity: false,
    spar: false,
  })
  // The bare first row of ONHITATTACKCHANGE uses up box 0, so that "follow" lands on box 1. Box 2
  // has no row on either sheet and keeps the standard values.
  expect(skill.hit.map(({ delay, onHit }) => [delay, onHit.damage, onHit.attackChange.name])).toEqual([
    [0, 8, ''],
    [7, 12, 'follow'],
    [0, 0, ''],
  ])
  expect(skill.hit[1]!.onHit).toMatchObject({
    se: ['slap'],
    attackChange: { pauseTime: 4, noSyncDirection: true },
  })
  expect(skill.action).toEqual([{ type: 'animation', delay: 3, para: [1, 0, -8] }])
  expect(skill.sectionAction).toEqual([{ type: 'lock_vx', delay: 0, time: -1, para: [4] }])
  // The row of "other" on AttackFrame holds nothing but its key: spar comes from its box. Of "12
  // frames" the number in front is taken.
  expect(AttackFrame.info('other')).toMatchObject({ spar: true, bullet: [{ x: 12, name: 'cat1_bullet' }] })
  // A plain object would answer here with what it inherits; the map knows only its own keys.
  expect(AttackFrame.info('constructor')).toBeUndefined()
})

test('an empty row ends a sheet, an empty text is no cell', () => {
  readIFrame(
    workbook({
      ImageFrame: [{ A: ';cat', D: '' }, {}, { A: ';dog', B: '4' }],
      AttackFrame: [blow, {}, { A: 'late' }],
    }),
  )
  expect([...ImageFrame.keys()]).toEqual([';cat'])
  // The empty text in D is passed over instead of being read as a number, so the standard value
  // stays.
  expect(ImageFrame.info(';cat').anchorX).toBe(0.5)
  expect([...AttackFrame.data.keys()]).toEqual(['blow'])
})

// Sheet, its rows, and a part of the message expected. The ONHIT case has no HIT sheet at all, so
// its skill has no boxes and the first row is already one too many.
test.each([
  ['HIT', [box('nobody')], 'HIT", row 2, "nobody": there is no such skill'],
  ['HIT', [box('blow'), { A: 'blow', B: '' }], 'HIT", row 3, "blow": column B holds no shape'],
  ['HIT', [{ A: 'blow', B: '4' }], 'column B holds no list but "4"'],
  ['ONHIT', [{ A: 'blow' }], 'ONHIT", row 2, "blow": the skill has fewer boxes'],
  ['ImageFrame', [{ A: ';cat', H: '3, 4' }], 'column H holds no list but "3, 4"'],
])('a workbook that breaks its layout changes nothing: %s', (sheet, rows, fault) => {
  // Something must be loaded first, or there would be nothing to lose when the second reading
  // throws.
  readIFrame(workbook({ ImageFrame: [{ A: ';old' }], AttackFrame: [{ A: 'old' }] }))
  expect(() => readIFrame(workbook({ AttackFrame: [blow], [sheet]: rows as Rows }))).toThrow(fault)
  expect([...ImageFrame.keys(), ...AttackFrame.data.keys()]).toEqual([';old', 'old'])
})

// "blow" has the same cell AB as "shots" but also a picture, so it stays out of the warnings.
test('what only the end of a skill takes back is not for skills that have no end', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  readIFrame(
    workbook({
      AttackFrame: [
        { A: 'shots', AB: '1', AE: '1' },
        { ...blow, AB: '1' },
      ],
    }),
  )
  expect(warn.mock.calls).toEqual([
    ['Skill "shots" has no picture, so it can\'t have "lockInvincible"'],
    ['Skill "shots" has no picture, so it can\'t have "changePhysicsFlag"'],
  ])
})

test('developers get the skills as lines of cells', () => {
  readIFrame(
    workbook({ AttackFrame: [{ ...blow, F: '18', K: '1', L: '1' }], HIT: [box('blow'), box('blow')] }),
  )
  const { result, hitresult, onhitresult, bulletresult } = AttackFrame.extractXLSX()
  const cells = result.split('\t')
  expect(cells).toHaveLength(32)
  // From index 6 on, the cells are one place further right than on the sheet: the picture from
  // column G, the seventh, is at index 7, after "[0,1]".
  expect(cells.slice(0, 13)).toEqual([
    'blow',
    '',
    '0',
    '0',
    '0',
    '18',
    '[0,1]',
    ';blow',
    '',
    '',
    '0',
    'true',
    '1',
  ])
  // One line for each box, with its index within the skill as the second cell and a line break
  // after the last one too.
  expect(hitresult).toBe('blow\t0\t[]\t0\t0\t\nblow\t1\t[]\t0\t0\t\n')
  expect(onhitresult.split('\n')[1]).toBe('blow\t1\t\t0\t0\t0\t0\t0\t0\t0\t\t0\t0')
  expect(bulletresult).toBe('')
  expect(AttackFrame.extractKeys().slice(0, 3)).toEqual(['next', 'nextDelay', 'cd'])
})
