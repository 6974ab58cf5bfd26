/** Runs in the game's page: transfers between maps 2 and 3, where all is of one colour. */
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import { StillMenu } from './recordingScenes.ts'

const black = 0
const white = 255
let colour = white

const shatter = 8
const stepsOf = (type: number) => (type === shatter ? 212 : 80)

/** What may happen while a fade runs. Each answers after how many steps the place has to be seen whole. */
const disturbances = {
  nothing: stepsOf,
  'another fade': (type: number) => {
    const next = (type % 11) + 1
    leave(next)
    return stepsOf(next)
  },
  menu: () => {
    SceneManager.push(StillMenu)
    window.game.step()
    SceneManager.pop()
    return 1
  },
  load: async () => {
    await window.game.load(await window.game.save())
    return 20
  },
}
export type Disturbance = keyof typeof disturbances

/** To a place that is neither black behind black, nor like the last one behind the last one's picture. */
function leave(type: number): void {
  colour = type >= 7 && colour === white ? black : white
  const holes = [{ centerX: 0.3, centerY: 0.4, fadeSpeed: 30, fadeDelay: 5 }]
  window.game.run(`$gamePlayer.reserveTransferFade(${type}, 0, 10, ${JSON.stringify(holes)})
    $gamePlayer.reserveTransferBlackTone(true, ${colour})
    $gamePlayer.reserveTransfer(5 - $gameMap.mapId(), 7, 5, 2, 0)`)
}

/** Below the bars and above the tips, there is nothing but the place itself. */
function look(): 'whole' | 'covered' {
  const picture = SceneManager.snap()
  const top = 200
  const { data } = picture.context.getImageData(0, top, picture.width, picture.height - 160 - top)
  picture.destroy()
  return data.every((value, i) => value === colour || i % 4 === 3) ? 'whole' : 'covered'
}

/** Answers how the new place looks at first, and in the end. */
export async function fade(type: number, disturbance: Disturbance): Promise<string[]> {
  const before = window.game.look('$gameMap.mapId()')
  leave(type)
  while (window.game.look('$gameMap.mapId()') === before) window.game.step()
  window.game.step(3)
  const first = look()
  window.game.step(await disturbances[disturbance](type))
  return [first, look()]
}
