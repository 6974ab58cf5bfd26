import { ports } from '../../engine/model/ports.ts'

const rewards: [stars: number, id: string][] = [
  [0, 'BR'],
  [30, 'BR_30star'],
  [40, 'BR_40star'],
  [50, 'BR_50star'],
]

/** For a rush from boss to boss that has been finished with so many stars. */
export function triggerBossRushStarAchieve(stars: number): void {
  for (const [least, id] of rewards) if (stars >= least) ports.achievements.activate(id)
}
