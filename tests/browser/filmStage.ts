/** Runs in the page: films of the story book, and one that was made up to be looked at closely. */

import { $gameMap, $gameVariables } from '../../src/engine/model/game.ts'
import { ports } from '../../src/engine/model/ports.ts'
import { type SceneClass, SceneManager } from '../../src/engine/view/SceneManager.ts'
import { ConfigManager } from '../../src/persist/settings/ConfigManager.ts'
import { again, once, step } from '../../src/ui/films/motions.ts'
import { Scene_Story } from '../../src/ui/films/Scene_Story.ts'
import type { StoryRecord } from '../../src/ui/films/StoryRecord.ts'

export { finger } from './fingers.ts'
export { ConfigManager }

const sceneName = () => SceneManager.nameOf(SceneManager.currentScene()!.constructor as SceneClass)
const music = () => ports.sound.saveBgm().name

/** Until it closes by itself. What it needs and can't find ends the game. */
export function watch(film: 'Scene_Story' | 'Scene_Story2'): {
  steps: number
  heard: string[]
  afterwards: string
} {
  ports.scenes.push(film)
  window.game.step()
  const heard: string[] = []
  let steps = 0
  for (; sceneName() === film; steps++) {
    if (steps > 6000) throw new Error('It goes on and on')
    if (music() && heard.at(-1) !== music()) heard.push(music())
    // so that pictures are shown, too
    if (steps % 1000 === 200) window.game.draw()
    window.game.step()
  }
  return { steps, heard, afterwards: `${sceneName()} ${music()}` }
}

/** The names of who made it, after an ending; with `press`, only until then. */
export function roll(
  scene: 'Scene_Staff' | 'Scene_StaffAgain',
  ending: number,
  press?: number,
): { steps: number; afterwards: string; mapId: number } {
  // until she has arrived
  window.game.step(60)
  $gameVariables.set(27, ending)
  ports.scenes.push(scene)
  window.game.step()
  let steps = 1
  for (; !SceneManager.isChangePending(); steps++) {
    if (steps > 6000) throw new Error('It goes on and on')
    if (steps === press) window.game.press('menu')
    if (steps % 1000 === 200) window.game.draw()
    window.game.step()
  }
  window.game.press('menu', false)
  window.game.step()
  return { steps, afterwards: sceneName(), mapId: $gameMap.mapId() }
}

/** Steps until `press` has closed it. */
export function leave(film: 'Scene_Story' | 'Scene_Story2', after: number, press: () => void): number {
  ports.scenes.push(film)
  window.game.step(1 + after)
  press()
  let steps = 0
  while (sceneName() === film) {
    window.game.step()
    if (++steps > 200) break
  }
  return steps
}

const picture = { gid: 1, src: 'story1_sun' } as const
const endless = () => again(step('x', 100, 10, 'linear', { from: 0 }))

class Trial extends Scene_Story {
  override initStoryBoard(): StoryRecord[] {
    return [
      { op: 'new', name: 'a', time: 0, ...picture, initProperty: { x: 50, zIndex: 2 }, animation: endless() },
      { op: 'new', name: 'b', time: 0, ...picture, initProperty: { x: 50, zIndex: 1 } },
      { op: 'nobody knows' as 'end', time: 2 },
      { op: 'new', name: 'c', time: 1, ...picture },
      { op: 'modify', name: 'a', gid: 1, time: 0, animation: endless(), animationTarget: 'scale' },
      { op: 'modify', name: 'a', gid: 2, time: 0, initProperty: { alpha: 0 } },
      { op: 'delAnimation', name: 'a', gid: 1, time: 2 },
      {
        op: 'modify',
        name: 'a',
        gid: 1,
        time: 0,
        initProperty: { x: 7 },
        animation: once(step('x', 17, 10)),
      },
      { op: 'delete', name: 'a', gid: 1, time: 2 },
      { op: 'groupAnimation', gid: 1, time: 0, animation: once(step('alpha', 0.5, 1), step('y', 30, 1)) },
      { op: 'groupNoiseFilter', gid: 1, time: 0 },
      { op: 'groupreset', gid: 1, time: 4 },
      { op: 'groupdel', gid: 1, time: 1 },
      { op: 'end', time: 3 },
    ]
  }
}

/** The layer after each step: its pictures from below, with their places, and what else there is to see. */
export function lookClosely(): { seen: string[]; scales: number[] } {
  SceneManager.register({ Trial })
  ports.scenes.push('Trial')
  const seen: string[] = []
  const scales: number[] = []
  let scale: { x: number } | null = null
  for (;;) {
    window.game.step()
    if (sceneName() !== 'Trial') return { seen, scales }
    const layer = (SceneManager.currentScene() as Trial)._layers[1]!
    layer.sortChildren()
    // kept beyond the picture's end
    scale ??= layer.getChildByLabel('a')!.scale
    scales.push(scale.x)
    const pictures = layer.children.map(({ label, x }) => `${label}:${Math.round(x)}`)
    const noise = [layer.filters ?? []].flat().length > 0 ? ['noise'] : []
    seen.push([...pictures, `alpha ${layer.alpha}`, `y ${layer.y}`, ...noise].join(' '))
  }
}
