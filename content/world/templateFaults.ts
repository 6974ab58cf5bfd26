import { behaviors } from '../../src/behaviors/behaviors.ts'
import { battleObjects, templateTables } from '../../src/combatdata/battleObjects.ts'
import { effectTable } from '../effects/table.ts'
import { picturesOf } from '../names/picturesInTemplates.ts'
import { textKeys } from '../names/texts.ts'
import { commonEvents } from './events/common.ts'
import { allKinds } from './events/kinds/allKinds.ts'
import { switches } from './switches.ts'

const effects = effectTable()

/** From here on a template has the number of its behaviour and this; all others are counted through below. */
const own = 500

const hasBehavior = (number: number) =>
  number === 0 || Object.hasOwn(behaviors, `Game_EventBehavior${number}`)

/** Kinds without behaviour or template, and switches and templates with a number that belongs to others. */
export function numberFaults(): string[] {
  const ids = templateTables.flatMap(table => Object.keys(table).map(Number))
  const free = 1 + Math.max(...ids.filter(id => id < own))
  const switchIds: number[] = Object.values(switches)
  const isOwn = (id: number) => hasBehavior(id - own) || allKinds.some(({ template }) => template === id)
  return [
    ...switchIds
      .filter((id, i) => switchIds.indexOf(id) !== i)
      .map(id => `switch ${id} is there twice: ${1 + Math.max(...switchIds)} is free`),
    ...allKinds.flatMap(({ behavior, template }) => [
      ...(hasBehavior(behavior) ? [] : [`events/kinds/: there is no behaviour ${behavior}`]),
      ...(ids.includes(template) ? [] : [`events/kinds/: there is no template ${template}`]),
    ]),
    ...ids
      .filter((id, i) => ids.indexOf(id) !== i)
      .map(id => `template ${id} is there twice: ${free} is free`),
    ...ids
      .filter(id => id >= own && !isOwn(id))
      .map(id => `template ${id} is kept for behaviour ${id - own}: for anything else ${free} is free`),
  ]
}

/** Effects, hints, common events and pictures that templates of battle objects name and nobody has made. */
export function templateFaults(standIns: readonly string[]): string[] {
  return [...battleObjects].flatMap(([id, template]) => {
    const { hint = [], fallDownCommonEventId: event } = template
    const { deathAnimation, attackSlashAnimations = [], beAttackSlashAnimations = [] } = template
    const played = [deathAnimation, ...attackSlashAnimations, ...beAttackSlashAnimations]
    const undrawn = picturesOf(template).filter(({ path }) => standIns.includes(path))
    return [
      ...played.filter(effect => effect && !effects[effect]).map(effect => `effect ${effect}`),
      ...hint.map(hint => `STATIC_TEXT_BOSS_HINT${hint}`).filter(key => !textKeys.includes(key)),
      ...(event && !commonEvents[event] ? [`common event ${event}`] : []),
      ...new Set(undrawn.map(({ path }) => `picture "${path}"`)),
    ].map(fault => `template ${id}: there is no ${fault}`)
  })
}
