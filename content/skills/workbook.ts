import {
  actionColumns,
  attackChangeColumns,
  attackFrameColumns,
  bulletColumns,
  type Columns,
  hitColumns,
  imageFrameColumns,
  onHitColumns,
  sectionActionColumns,
} from '../../src/combatdata/workbook/columns.ts'
import { standardFrame } from '../../src/engine/model/data/ImageFrame.ts'
import type { ImageFrameRow } from '../pictures/frames.ts'
import { type CellValue, writeWorkbook } from '../world/texts/writeWorkbook.ts'
import type { Skill, Skills } from './skill.ts'

type Cells = CellValue[][]

/** The game's workbook of pictures and skills. */
export function iframeWorkbook(frames: readonly ImageFrameRow[], skills: Skills): Uint8Array {
  const each = <T extends object>(columns: Columns<T>, records: (skill: Skill) => readonly object[]) =>
    sheet(
      columns,
      Object.entries(skills).flatMap(([name, skill]) =>
        records(skill).map(record => [name, record] as const),
      ),
    )
  const hits = ({ hit = [] }: Skill) => hit
  return writeWorkbook([
    {
      name: 'ImageFrame',
      cells: sheet(
        imageFrameColumns,
        frames.map(frame => [frame.key, special(frame)]),
      ),
    },
    { name: 'AttackFrame', cells: each(attackFrameColumns, skill => [skill]) },
    { name: 'HIT', cells: each(hitColumns, hits) },
    { name: 'ONHIT', cells: each(onHitColumns, skill => hits(skill).map(({ onHit }) => onHit)) },
    {
      name: 'ONHITATTACKCHANGE',
      cells: each(attackChangeColumns, skill => hits(skill).map(({ onHit }) => onHit.attackChange ?? {})),
    },
    { name: 'ATTACKACTION', cells: each(actionColumns, ({ action = [] }) => action) },
    { name: 'BULLET', cells: each(bulletColumns, ({ bullet = [] }) => bullet) },
    {
      name: 'ATTACKSECTIONACTION',
      cells: each(sectionActionColumns, ({ sectionAction = [] }) => sectionAction),
    },
  ])
}

/** Of a thousand pictures, most are played the same way: only what differs has a cell. */
function special(frame: ImageFrameRow): Partial<ImageFrameRow> {
  const usual: object = standardFrame
  return Object.fromEntries(
    Object.entries(frame).filter(([field, value]) => value !== usual[field as keyof typeof usual]),
  )
}

function sheet<T extends object>(
  columns: Columns<T>,
  rows: readonly (readonly [key: string, object])[],
): Cells {
  const fields = Object.values(columns)
  return [
    ['name', ...fields.map(({ field }) => String(field))],
    ...rows.map(([key, record]) => [
      key,
      ...fields.map(({ field, read }) => {
        const value = (record as Record<PropertyKey, unknown>)[field]
        const cell = cellOf(value)
        if (cell !== undefined && JSON.stringify(read(String(cell))) !== JSON.stringify(value))
          throw new Error(`"${key}": the game can't read ${String(field)} ${cell}; is it a whole number?`)
        return cell
      }),
    ]),
  ]
}

/** What is off has an empty cell. */
function cellOf(value: unknown): CellValue {
  if (value === undefined || value === null || value === false) return undefined
  return typeof value === 'string' || typeof value === 'number' ? value : JSON.stringify(value)
}
