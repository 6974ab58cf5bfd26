import { laterBoard } from './laterBoard.ts'
import { Scene_Story } from './Scene_Story.ts'
import type { StoryRecord } from './StoryRecord.ts'

/** The second film, before the last door. */
export class Scene_Story2 extends Scene_Story {
  override initStoryBoard(): StoryRecord[] {
    return laterBoard()
  }

  /** Its chase leaves no time for unpacking. */
  override preloadItems(): readonly string[] {
    return [
      'tobrel21',
      'tobrel22',
      'tobrel23',
      'tobrel3',
      'dode21',
      'dode22',
      'dode23',
      'dode4',
      'tobrel4',
    ].map(name => `story10_${name}`)
  }
}
