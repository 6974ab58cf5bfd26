import { battleObjects } from '../../src/combatdata/battleObjects.ts'
import { isCell } from './events/map001.ts'
import type { Row } from './texts/table.ts'

/** What happens in a fight and can be counted. */
const triggers = ['', 'event_death']

/** Tasks that lead nowhere, or could never be done. */
export function taskFaults(rows: readonly Row[]): string[] {
  const ids = new Set(rows.map(row => row.number('id')))
  return rows.flatMap(row => {
    const [cell, next, counted] = [row.number('cell'), row.number('next'), row.number('parameter')]
    const trigger = row.text('trigger')
    return [
      ...(isCell(cell) ? [] : [`cell ${cell} on the player's map, which events/map001.ts draws`]),
      ...(next && !ids.has(next) ? [`task ${next}`] : []),
      ...(triggers.includes(trigger) ? [] : [`trigger "${trigger}"`]),
      ...(trigger && !battleObjects.has(counted) ? [`template ${counted}`] : []),
    ].map(fault => `${row.place}: there is no ${fault}`)
  })
}
