import { battleObjects } from '../../src/combatdata/battleObjects.ts'
import { effectTable } from '../effects/table.ts'
import { textKeys } from '../names/texts.ts'
import { commonEvents } from './events/common.ts'

const effects = effectTable()

/** Effects, hints and common events that templates of battle objects name and nobody has written. */
export function templateFaults(): string[] {
  return [...battleObjects].flatMap(([id, template]) => {
    const { hint = [], fallDownCommonEventId: event } = template
    const { deathAnimation, attackSlashAnimations = [], beAttackSlashAnimations = [] } = template
    const played = [deathAnimation, ...attackSlashAnimations, ...beAttackSlashAnimations]
    return [
      ...played.filter(effect => effect && !effects[effect]).map(effect => `effect ${effect}`),
      ...hint.map(hint => `STATIC_TEXT_BOSS_HINT${hint}`).filter(key => !textKeys.includes(key)),
      ...(event && !commonEvents[event] ? [`common event ${event}`] : []),
    ].map(fault => `template ${id}: there is no ${fault}`)
  })
}
