import { BlurFilter } from 'pixi.js'
import { view } from '../../engine/model/ports.ts'
import { again, fadeTo, once, step, swing } from './motions.ts'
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
/** For pictures that fill the screen: their edges, which can't be seen, get no bevel. */
export const behindAll = { noBevel: true } as const
export const playing = { spriteType: 'keyframe', frameCount: 2 } as const

/** A picture that appears out of a blur. */
export function awakening(name: string, gid: LayerId): Operation[] {
  const place = { x: middle(), y: view.height / 2, zIndex: 0 }
  const targetFilter = new BlurFilter({ strength: 100, quality: 4 })
  targetFilter.repeatEdgePixels = true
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

export const stripLength = 1597

/** Clouds as wide as the screen, on their way to the right for ever. */
export const drifting = (name: string, gid: LayerId): Operation => ({
  op: 'modify',
  name,
  gid,
  animation: again(step('x', -stripLength, stripLength * 2, 'linear', { from: 0 })),
  animationTarget: 'origin',
})

/** Comes up from below, and lies before whoever has a lower `zIndex`. */
export const meadow = (name: string, gid: LayerId, zIndex: number): Operation => {
  const y = view.height - 150
  const rise = step('y', y, 40, 'easeOutQuart', { from: y + view.height })
  return show(name, gid, { x: middle(), zIndex }, { ...behindAll, animation: once(rise) })
}

/** Falls into its place from above. */
export const lowered = (
  name: string,
  gid: LayerId,
  place: { x: number; y: number },
  duration: number,
): Operation => {
  const fall = step('y', place.y, duration, 'easeOutQuart', { from: -place.y })
  return show(name, gid, { x: place.x, zIndex: 1 }, { animation: once(fall) })
}

/** A strip of clouds, so high, comes down and begins to drift. */
export const clouds = (name: string, gid: LayerId, _height: number): Operation[] => [
  {
    ...show(name, gid, { x: middle(), zIndex: 1, _width: view.width, _height }, behindAll),
    spriteType: 'tiling',
    animation: once(step('y', _height / 2, 35, 'easeOutQuart', { from: -_height / 2 })),
  },
  drifting(name, gid),
]

const rocking = 25
const hillside = 650

/** Somebody who comes up behind the meadow and rocks; two with opposite `lean` rock against each other. */
export const onTheHill = (name: string, gid: LayerId, x: number, lean: number): Operation[] => {
  const rise = step('y', hillside, 35, 'easeOutQuart', { from: hillside + view.height })
  return [
    show(name, gid, { x, zIndex: 2 }, { ...onFeet, animation: once(rise) }),
    { op: 'modify', name, gid, animation: swing('rotation', lean, rocking) },
  ]
}
