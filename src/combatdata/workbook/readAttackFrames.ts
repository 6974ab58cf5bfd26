/*
 * Builds the skill records from the workbook and hangs the rows of the other sheets on them. The
 * skills come first, since each later row looks its skill up by key; then come the boxes, what
 * each box does on a hit, and the attack change within that. A row that fits no skill or box
 * throws, and as the map is returned only at the end, a failed reading hands out nothing half
 * filled.
 */
import type { Workbook } from '../../engine/model/data/workbook.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import {
  AttackFrameActionData,
  AttackFrameBulletData,
  AttackFrameData,
  AttackFrameSectionActionData,
} from '../skills/AttackFrameData.ts'
import {
  AttackFrameHitData,
  AttackFrameOnHitAttackChangeData,
  AttackFrameOnHitData,
} from '../skills/AttackFrameHitData.ts'
import {
  actionColumns,
  attackChangeColumns,
  attackFrameColumns,
  bulletColumns,
  type Columns,
  hitColumns,
  onHitColumns,
  sectionActionColumns,
} from './columns.ts'
import { type SheetRow, sheetRows } from './sheetRows.ts'

type Skills = Map<string, AttackFrameData>

/** The sheet of skills and the six around it, whose rows name the skill that they belong to. */
export function readAttackFrames(book: Workbook): ReadonlyMap<string, AttackFrameData> {
  const skills: Skills = new Map()
  const rowsOf = <T>(sheet: string, columns: Columns<T>, Kind: new () => T) =>
    sheetRows(book, sheet, columns, () => new Kind())

  // When a key stands twice, the later row replaces the earlier record whole; nothing of the two
  // is merged.
  for (const { key, record } of rowsOf('AttackFrame', attackFrameColumns, AttackFrameData))
    skills.set(key, record)

  for (const row of rowsOf('HIT', hitColumns, AttackFrameHitData)) {
    // An empty cell is skipped when the row is read, so without this check the box would silently
    // keep its standard shape.
    if (!row.has('B')) row.reject('column B holds no shape')
    const skill = skillOf(skills, row)
    skill.hit.push(row.record)
    // One box with spar is enough for the whole skill, and later boxes without it don't take it
    // back.
    skill.spar ||= row.record.spar
  }
  for (const [hit, onHit] of withTheirHits(skills, rowsOf('ONHIT', onHitColumns, AttackFrameOnHitData)))
    hit.onHit = onHit
  // Comes after ONHIT, because that loop replaces the whole onHit object and would drop a change
  // set before it.
  const changes = rowsOf('ONHITATTACKCHANGE', attackChangeColumns, AttackFrameOnHitAttackChangeData)
  for (const [hit, change] of withTheirHits(skills, changes)) hit.onHit.attackChange = change

  for (const row of rowsOf('ATTACKACTION', actionColumns, AttackFrameActionData))
    skillOf(skills, row).action.push(row.record)
  for (const row of rowsOf('BULLET', bulletColumns, AttackFrameBulletData))
    skillOf(skills, row).bullet.push(row.record)
  for (const row of rowsOf('ATTACKSECTIONACTION', sectionActionColumns, AttackFrameSectionActionData))
    skillOf(skills, row).sectionAction.push(row.record)

  for (const [name, skill] of skills) warnOfWhatNeverEnds(name, skill)
  return skills
}

function skillOf(skills: Skills, row: SheetRow<unknown>): AttackFrameData {
  return skills.get(row.key) ?? row.reject('there is no such skill on the sheet "AttackFrame"')
}

/** The rows of a skill belong to its boxes, in their order. */
function* withTheirHits<T>(
  skills: Skills,
  rows: Iterable<SheetRow<T>>,
): Generator<[hit: AttackFrameHitData, record: T]> {
  // Counted by skill, not by place on the sheet: in the rows blow, other, blow, the third gets box
  // 1 of "blow".
  const given = new Map<AttackFrameData, number>()
  for (const row of rows) {
    const skill = skillOf(skills, row)
    const count = given.get(skill) ?? 0
    yield [skill.hit[count] ?? row.reject('the skill has fewer boxes than rows here'), row.record]
    given.set(skill, count + 1)
  }
}

/** A bullet attack is over as soon as it begins: its start leaves these out. */
function warnOfWhatNeverEnds(name: string, skill: AttackFrameData): void {
  if (skill.image || skill.moveimage || skill.jumpimage) return
  const { lockInvincible, changePhysicsFlag, temporaryScreenZ } = skill
  const lasting = Object.entries({ lockInvincible, changePhysicsFlag, temporaryScreenZ })
  for (const [field, value] of lasting)
    if (value) warnOnce(`Skill "${name}" has no picture, so it can't have "${field}"`)
}
