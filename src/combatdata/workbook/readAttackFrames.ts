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
  for (const { key, fields } of sheetRows(book, 'AttackFrame', attackFrameColumns))
    skills.set(key, Object.assign(new AttackFrameData(), fields))

  for (const row of sheetRows(book, 'HIT', hitColumns)) {
    if (!row.fields.vertices) row.reject('column B holds no shape')
    const skill = skillOf(skills, row)
    const hit = Object.assign(new AttackFrameHitData(), row.fields)
    skill.hit.push(hit)
    skill.spar ||= hit.spar
  }
  eachWithItsHit(book, skills, 'ONHIT', onHitColumns, (hit, fields) => {
    hit.onHit = Object.assign(new AttackFrameOnHitData(), fields)
  })
  eachWithItsHit(book, skills, 'ONHITATTACKCHANGE', attackChangeColumns, (hit, fields) => {
    hit.onHit.attackChange = Object.assign(new AttackFrameOnHitAttackChangeData(), fields)
  })

  for (const row of sheetRows(book, 'ATTACKACTION', actionColumns))
    skillOf(skills, row).action.push(Object.assign(new AttackFrameActionData(), row.fields))
  for (const row of sheetRows(book, 'BULLET', bulletColumns))
    skillOf(skills, row).bullet.push(Object.assign(new AttackFrameBulletData(), row.fields))
  for (const row of sheetRows(book, 'ATTACKSECTIONACTION', sectionActionColumns))
    skillOf(skills, row).sectionAction.push(Object.assign(new AttackFrameSectionActionData(), row.fields))

  for (const [name, skill] of skills) warnOfWhatNeverEnds(name, skill)
  return skills
}

function skillOf(skills: Skills, { key, reject }: SheetRow<unknown>): AttackFrameData {
  return skills.get(key) ?? reject('there is no such skill on the sheet "AttackFrame"')
}

/** The rows of a skill belong to its boxes, in their order. */
function eachWithItsHit<T>(
  book: Workbook,
  skills: Skills,
  sheet: string,
  columns: Columns<T>,
  give: (hit: AttackFrameHitData, fields: Partial<T>) => void,
): void {
  const given = new Map<AttackFrameData, number>()
  for (const row of sheetRows(book, sheet, columns)) {
    const skill = skillOf(skills, row)
    const count = given.get(skill) ?? 0
    give(skill.hit[count] ?? row.reject('the skill has fewer boxes than rows here'), row.fields)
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
