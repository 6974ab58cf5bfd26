import type { SystemRecord } from '../../../src/engine/model/records.ts'
import { sound } from '../events/commands.ts'

export const system: SystemRecord = {
  id: 'tobrel',
  start: { map: 9, x: 8, y: 9 },
  party: [1],
  titleMusic: sound('main_theme'),
  sounds: {
    cursor: sound('cursor', { volume: 70 }),
    ok: sound('ok'),
    cancel: sound('cancel'),
    buzzer: sound('buzzer'),
    load: sound('load'),
  },
  advanced: { mainFont: 'main.woff2', numberFont: 'number.woff2', fontSize: 26 },
}
