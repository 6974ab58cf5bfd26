import type { ActorRecord } from '../../../src/engine/model/records.ts'
import type { Row } from '../texts/table.ts'

/** Who can be played or fight; all others only speak. */
const fighters: Record<string, { characterName: string; battleObjectId: number }> = {
  tobrel: { characterName: ';quarn_standing', battleObjectId: 0 },
  zozuz: { characterName: ';vozi_standing', battleObjectId: 34 },
}

/** One record for each row of the actors' sheet, which gives them their names. */
export function actorTable(
  rows: readonly Row[],
): (Pick<ActorRecord, 'name' | 'characterName' | 'note'> | null)[] {
  const table: ReturnType<typeof actorTable> = []
  for (const row of rows) {
    const fighter = fighters[row.text('alias')]
    table[row.number('id')] = {
      name: row.text('english'),
      characterName: fighter?.characterName ?? '',
      note: fighter ? `<battleObjectId:${fighter.battleObjectId}>` : '',
    }
  }
  return Array.from(table, actor => actor ?? null)
}
