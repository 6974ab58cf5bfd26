import { alwaysSold, type ItemRecord, rowTexts } from './Item.ts'

/**
 * What a consumable does. `add_hp` takes a share of all HP, below 0 to take some away; the resumes take steps and the
 * share that comes back in each; `add_immue` takes steps without stagger.
 */
export interface ConsumableEffect {
  name: 'add_hp' | 'add_hp_resume' | 'add_sp_resume' | 'add_zp_resume' | 'add_immue'
  para: readonly number[]
}

export interface Consumable extends ItemRecord {
  effect: readonly ConsumableEffect[]
  /** As many as fit into the bag. */
  maxNum: number
  se?: string
}

const twoMinutes = 7200

export const consumables: readonly Consumable[] = [
  { maxNum: 6, price: 85, se: 'Recovery', effect: [{ name: 'add_hp', para: [0.3] }] },
  { maxNum: 2, price: 300, se: 'Recovery', effect: [{ name: 'add_hp', para: [0.8] }] },
  {
    maxNum: 4,
    price: 150,
    se: 'resume_add',
    effect: [
      { name: 'add_hp_resume', para: [twoMinutes, 0.0001] },
      { name: 'add_hp', para: [-0.15] },
    ],
  },
  {
    maxNum: 2,
    price: 150,
    se: 'resume_add',
    effect: [{ name: 'add_sp_resume', para: [twoMinutes, 0.0015] }],
  },
  {
    maxNum: 2,
    price: 350,
    se: 'resume_add',
    effect: [{ name: 'add_zp_resume', para: [twoMinutes, 0.00018] }],
  },
  { maxNum: 1, price: 500, effect: [{ name: 'add_immue', para: [360] }] },
].map((row, idx) => ({ ...rowTexts('consumables', idx), openTask: alwaysSold, ...row }) as Consumable)
