import { battleObjects } from '../../src/combatdata/battleObjects.ts'
import { effectTable } from '../effects/table.ts'
import { soundEffects } from '../names/sounds.ts'
import { textKeys } from '../names/texts.ts'
import { commonEvents } from './events/common.ts'

const effects = effectTable()

/** What templates of battle objects name and nobody has made. Their pictures have stand-ins. */
export function templateFaults(): string[] {
  return [...battleObjects].flatMap(([id, template]) => {
    const { onHitSe = [], fallDownSe, hint = [], fallDownCommonEventId: event } = template
    const { deathAnimation, attackSlashAnimations = [], beAttackSlashAnimations = [] } = template
    const sounds = [...onHitSe, fallDownSe].filter(name => name && !soundEffects.includes(name))
    const played = [deathAnimation, ...attackSlashAnimations, ...beAttackSlashAnimations]
    return [
      ...sounds.map(name => `sound "${name}"`),
      ...played.filter(effect => effect && !effects[effect]).map(effect => `effect ${effect}`),
      ...hint.map(hint => `STATIC_TEXT_BOSS_HINT${hint}`).filter(key => !textKeys.includes(key)),
      ...(event && !commonEvents[event] ? [`common event ${event}`] : []),
    ].map(fault => `template ${id}: there is no ${fault}`)
  })
}
