/*
 * Makes the files of a small world: map 1 is a chart whose cells carry the region numbers, and
 * maps 2 and 3 share one floor. They are laid over the files of smallWorld, so these entries win
 * where names are the same.
 */
import { openScene, range } from '../../content/world/events/commands.ts'
import { commonEvents } from '../../content/world/events/common.ts'
import { page as eventPage, type MadeUpEvent, madeUpMap } from '../../src/model/testing/madeUpGame.ts'
import { smallWorld, workbook } from './smallWorld.ts'

const size = { width: 10, height: 4 }
const regionLayer = 5

/** Two regions side by side, each with a map, a travel stone and a task. */
export function travelWorld(): Record<string, string | Buffer> {
  const data = new Array<number>(size.width * size.height * (regionLayer + 1)).fill(0)
  const cells: MadeUpEvent[] = [1, 2].map(region => {
    // The cells lie layer by layer, then row by row: layer 5, row 1 and column 2 come to (5 * 4 +
    // 1) * 10 + 2 = 212, which holds region 2.
    data[(regionLayer * size.height + 1) * size.width + region] = region
    return { x: region, y: 1, note: `<m:${region + 1}><p:1>`, pages: [eventPage()] }
  })
  const stone = (x: number): MadeUpEvent[] => [
    { x, y: 3, note: '<transport>', pages: [eventPage()] },
    { x, y: 5, pages: [eventPage([range({ tips: 'LOOK' }), openScene('Scene_Transport')])] },
  ]
  const files = smallWorld([madeUpMap(stone(5)), madeUpMap(stone(12))])
  // Forty tiles of 48 pixels are 1920, so the floor runs the whole width.
  const floor = `<map version="1.10" orientation="orthogonal" width="40" height="20" tilewidth="48" tileheight="48">
<objectgroup id="1" name="floor"><object id="1" x="0" y="288" width="1920" height="96"/></objectgroup>
</map>`
  return {
    ...files,
    'data/Map001.json': JSON.stringify(madeUpMap(cells, { ...size, data })),
    'data/Map002.tmx': floor,
    'data/Map003.tmx': floor,
    'data/commons.json': JSON.stringify([...commonEvents]),
    'data/story-schinese.xlsx': workbook({
      '#actor': [],
      '#ui': [],
      '#region': [
        ['1', 'home'],
        ['2', 'wood'],
      ],
      '#task': [
        ['1', '1', 'here'],
        ['2', '2', 'there'],
      ],
    }),
  }
}
