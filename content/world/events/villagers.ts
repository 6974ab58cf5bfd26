import type { PageRecord } from '../../../src/engine/model/records.ts'
import { switches } from '../switches.ts'
import { story } from './commands.ts'
import { page } from './records.ts'
import { beginsTalk, type Neighbour, neighbour, twoStories } from './things.ts'

interface Villager extends Neighbour {
  /** Their picture once Purrow has dropped off. Who has none stays awake. */
  asleep?: string
}

/**
 * Somebody of Purrow through the long evening. Numbers of their stories, from `first` on: 0 and 1; 4 when all have
 * dropped off in mid-sentence; 5 and 6 on the morning after. For whoever was there before: 2 and 3 as soon as the night
 * stays, 7 once it is over.
 */
export function villager(image: string, first: number, { asleep, ...who }: Villager = {}): PageRecord[] {
  const { facing, at, after = [], since } = who
  const wasThere = since === undefined || since === switches.marigoldBeaten
  return [
    ...neighbour(image, first, who),
    ...(wasThere
      ? [
          ...twoStories(image, first + 2, 'B', { ...who, since: switches.volmiraBeaten }),
          page({ image, facing, when: { switches: [switches.nightmareBeaten] } }, [
            beginsTalk(who),
            story(first + 7),
            after,
          ]),
        ]
      : []),
    page({ image: asleep ?? image, facing, when: { switches: [switches.snows] } }, [
      beginsTalk({ at }),
      story(first + 4),
      after,
    ]),
    ...twoStories(image, first + 5, 'C', { ...who, since: switches.storyOver }),
  ]
}
