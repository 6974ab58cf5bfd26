import type { AttackFrameData } from './AttackFrameData.ts'

type Value = string | number | boolean | readonly unknown[]
type Line = readonly Value[]

const numbered = (list: readonly unknown[]) => list.map((_, i) => i)

/** Yes is 1, no is nothing. */
const cellOf = (value: Value) =>
  typeof value === 'boolean'
    ? value
      ? '1'
      : ''
    : typeof value === 'object'
      ? JSON.stringify(value)
      : `${value}`

const textOf = (lines: readonly Line[]) => lines.map(line => `${line.map(cellOf).join('\t')}\n`).join('')

/** The table of skills as texts to paste into a spreadsheet and compare; the game doesn't read them. */
export function skillTexts(skills: ReadonlyMap<string, AttackFrameData>) {
  const entries = [...skills]
  const each = <T>(list: (skill: AttackFrameData) => readonly T[], line: (entry: T) => Line) =>
    textOf(entries.flatMap(([name, skill]) => list(skill).map((entry, i) => [name, i, ...line(entry)])))
  return {
    result: textOf(entries.map(([name, skill]) => [name, ...skillLine(skill)])),
    hitresult: each(
      ({ hit }) => hit,
      ({ vertices, delay, time, se }) => [vertices, delay, time, se],
    ),
    onhitresult: each(
      ({ hit }) => hit,
      ({ onHit }) => [
        onHit.noHitF,
        onHit.staggerTime,
        onHit.shake,
        onHit.damage,
        onHit.fx,
        onHit.fy,
        onHit.sfx,
        onHit.sfy,
        onHit.refresh_air,
        onHit.noControlTime,
        onHit.specailHitFlag,
      ],
    ),
    onhitattackchangeresult: each(
      ({ hit }) => hit,
      ({ onHit: { attackChange } }) => [attackChange.name, attackChange.pauseTime],
    ),
    bulletresult: each(
      ({ bullet }) => bullet,
      ({ x, y, delay, name, duplicate }) => [x, y, delay, name, duplicate],
    ),
    actionresult: each(
      ({ action }) => action,
      ({ type, delay, para }) => [type, delay, para],
    ),
  }
}

const skillLine = (skill: AttackFrameData): Line => [
  skill.next,
  skill.nextDelay,
  skill.cd,
  skill.sp,
  skill.time,
  numbered(skill.hit),
  skill.image,
  skill.moveimage,
  skill.jumpimage,
  skill.breakPriority,
  `${skill.lockMoveInGround}`,
  skill.suspendGravity,
  skill.suspendFriction,
  skill.softBreak,
  skill.heavyLock,
  skill.se,
  skill.zxc,
  skill.zp,
  skill.specialAction,
  skill.fx,
  skill.fy,
  skill.enableFx,
  skill.enableFy,
  skill.airFreeSp,
  numbered(skill.bullet),
  skill.jumpnoend,
  numbered(skill.action),
  skill.lockInvincible,
  skill.ftime,
  skill.temporaryScreenZ,
  skill.changePhysicsFlag,
]
