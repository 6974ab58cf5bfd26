import type { Filter } from 'pixi.js'
import { view } from '../../engine/model/ports.ts'
import { filterByName } from '../../engine/view/base/filters/filterByName.ts'
import { again, fadeTo, once, step } from './motions.ts'
import type { LayerId, NewPicture, Operation, PictureValues } from './StoryRecord.ts'

export const middle = () => view.width / 2

type Rest = Partial<Omit<NewPicture, 'op' | 'name' | 'gid' | 'initProperty'>>

/** A picture is called as its file unless `src` says otherwise. */
export const show = (
  name: string,
  gid: LayerId,
  initProperty: PictureValues,
  rest: Rest = {},
): NewPicture => ({ op: 'new', name, gid, src: name, initProperty, ...rest })

/** The place of a picture is that of its feet. */
export const onFeet = { anchor: { x: 0.5, y: 1 } } as const
/** Fills the screen, so that no edge is left to catch the light. */
export const behindAll = { noBevel: true } as const
export const playing = { spriteType: 'keyframe', frameCount: 2 } as const

/** The eyes get used to the light. */
export function awakening(name: string, gid: LayerId): Operation[] {
  const place = { x: middle(), y: view.height / 2, zIndex: 0 }
  const targetFilter = Object.assign(filterByName('BlurFilter', 'renderer') as Filter, {
    strength: 100,
    quality: 4,
  })
  return [
    show(
      name,
      gid,
      { ...place, targetFilter },
      {
        ...behindAll,
        animation: once(step('strength', 0, 100)),
        animationTarget: 'targetFilter',
        specialAction: 'runFilter',
      },
    ),
    { op: 'modify', name, gid, initProperty: { alpha: 0 }, animation: fadeTo(1, 100) },
  ]
}

const stripLength = 1597

/** Clouds as wide as the screen, on their way to the right for ever. */
export const drifting = (name: string, gid: LayerId): Operation => ({
  op: 'modify',
  name,
  gid,
  animation: again(step('x', -stripLength, stripLength * 2, 'linear', { from: 0 })),
  animationTarget: 'origin',
})
