import { type ItemRecord, neverSold, textsOf } from './Item.ts'
import { bell } from './ornaments.ts'

/** Items that have no table. The shop sells some of them whatever task is done. */
export const singleItems = {
  /** A place for one more charm. */
  bell,
  /** Lets her play at the fair. */
  joycoin: { ...textsOf('JOYCOIN'), openTask: neverSold, price: 0 },
  /** Pay for growth: of skills, and of her HP. */
  skillst: { ...textsOf('SKILLST'), openTask: neverSold, price: 500 },
  hpst: { ...textsOf('HPST'), openTask: neverSold, price: 500 },
  /** Takes all growth back. */
  revert_step: { ...textsOf('REVERT_STEP'), openTask: neverSold, price: 300 },
} satisfies Record<string, ItemRecord>
