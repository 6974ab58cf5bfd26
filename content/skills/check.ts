import { BulletFrame } from '../../src/combatdata/bullets/BulletFrame.ts'
import '../../src/companion/weapons/weaponActions.ts'
import '../../src/behaviors/skillActions.ts'
import { skillActions } from '../../src/statem/skills/skillActions.ts'
import { effectTable } from '../effects/table.ts'
import type { ImageFrameRow } from '../pictures/frames.ts'
import type { OnHit, Skill, Skills } from './skill.ts'
import { skills as allSkills, frames } from './skills.ts'

/** Fulfilled by the heroine's class, beside the table. */
const actionsOfHeroine = ['use_consumable']

const effects = effectTable()
const rows = new Map(frames.map(row => [row.key, row]))

/** Names and numbers of skills and bullets that lead nowhere, a line each. Files are checked with all others. */
export function checkFights(skills: Skills = allSkills): string[] {
  return [
    ...Object.entries(skills).flatMap(([name, skill]) =>
      skillFaults(skill, skills).map(fault => `skill "${name}": ${fault}`),
    ),
    ...[...BulletFrame.data].flatMap(([name, { onHit, animationId }]) =>
      [...hitFaults(onHit), ...effectFaults(animationId)].map(fault => `bullet "${name}": ${fault}`),
    ),
  ]
}

function skillFaults(skill: Skill, skills: Skills): string[] {
  const {
    hit = [],
    bullet = [],
    action = [],
    sectionAction = [],
    next,
    animationId,
    staticAnimationId,
  } = skill
  const following = [next, ...hit.map(({ onHit }) => onHit.attackChange?.name)]
  return [
    ...following.filter(name => name && !skills[name]).map(name => `there is no skill "${name}" to follow`),
    ...bullet
      .filter(({ name = '' }) => !BulletFrame.info(name))
      .map(({ name }) => `there is no bullet "${name}"`),
    ...effectFaults(animationId, staticAnimationId),
    ...hit.flatMap(({ onHit }) => hitFaults(onHit)),
    ...[...action, ...sectionAction]
      .filter(({ type = '' }) => !skillActions.has(type) && !actionsOfHeroine.includes(type))
      .map(({ type }) => `nobody carries out "${type}"`),
    ...[...action, ...sectionAction]
      .filter(({ type = '', para = [] }) => para.length < (skillActions.get(type)?.needs ?? 0))
      .map(({ type }) => `"${type}" needs ${skillActions.get(type!)!.needs} numbers`),
    ...lengthFaults(skill),
  ]
}

/** What would begin when the skill is over. */
function lengthFaults(skill: Skill): string[] {
  const { hit = [], bullet = [], action = [], sectionAction = [], image, moveimage, jumpimage } = skill
  const picture = image || moveimage || jumpimage
  if (!picture) return []
  const length = skill.time || playTime(rows.get(picture)) - 1
  if (length < 1) return ['it takes no time']
  const lists = { hit, bullet, action, sectionAction }
  return Object.entries(lists).flatMap(([list, records]) =>
    records
      .filter(({ delay = 0 }) => delay > length - 2)
      .map(({ delay }) => `${list} with delay ${delay} comes too late for its ${length} steps`),
  )
}

const playTime = (
  { width, height, frameSpeed, frameSpeedDetail, startOffset, endOffset } = {} as ImageFrameRow,
) =>
  frameSpeedDetail?.reduce((sum, steps) => sum + steps, 0) ??
  (width * height - startOffset - endOffset) * frameSpeed

const hitFaults = ({ animationId, buff = [] }: OnHit) =>
  effectFaults(animationId, ...buff.map(([, , , effect]) => effect?.effectId))

const effectFaults = (...ids: (number | undefined)[]): string[] =>
  ids.filter(id => id && !effects[id]).map(id => `there is no effect ${id}`)
