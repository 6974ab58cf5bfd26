import { pictureSizes, view } from '../../engine/model/ports.ts'
import { fadeTypes } from '../../map/fadeTypes.ts'
import type { TransferFade } from '../../map/TransferFading.ts'

export interface Point {
  x: number
  y: number
}

/** A hole in the picture of the last place. It grows until nothing of that is left, wherever its middle is. */
export interface Hole extends Point {
  /** Steps before it begins, and until it has its size. */
  delay: number
  time: number
}

/** A place seen through one opening in the dark. */
export interface DarkFade {
  cover: 'black'
  shape: 'circle' | 'cat' | 'left' | 'top' | 'right' | 'bottom'
  /** Pixels in a step; of the cat's head thousandths of its picture. */
  speed: number
  time: number
}

export type FadePlan =
  | DarkFade
  /** `softness`: of the holes' edges, as a share of the screen's width. */
  | { cover: 'lastPlace'; holes: Hole[]; softness: number }
  | { cover: 'shards' }

const usualSpeed = { circle: 48, leftRight: 48, topBottom: 27, cat: 105, hole: 40 } as const
export const catPicture = 'neko_transform'
/** How many times it is larger than the screen in the end, before that is taken to the power of three. */
const catGrowth = 2.5
const threeHoles = [
  { x: 0.5, y: 0.75 },
  { x: 0.23, y: 0.32 },
  { x: 0.7, y: 0.55 },
] as const

const middle = (): Point => ({ x: view.width / 2, y: view.height / 2 })
const onScreen = ({ x, y }: Point): Point => ({ x: x * view.width, y: y * view.height })

function farthestCorner({ x, y }: Point): number {
  return Math.hypot(Math.max(x, view.width - x), Math.max(y, view.height - y))
}

export const diagonal = () => Math.hypot(view.width, view.height)

export function largestCat(): number {
  const { width, height } = pictureSizes.get(`pictures/${catPicture}`) ?? view
  return Math.max(view.width / width, view.height / height) * catGrowth
}

const dark = (shape: DarkFade['shape'], size: number, speed: number): DarkFade => ({
  cover: 'black',
  shape,
  speed,
  time: Math.ceil(size / speed),
})

/** `focus`: where the heroine, or the boss, was seen last. */
type Planner = (fade: TransferFade, focus: Point) => FadePlan

const leftRight = ({ speed }: TransferFade) => speed || usualSpeed.leftRight
const topBottom = ({ speed }: TransferFade) => speed || usualSpeed.topBottom
const untilFarthest = ({ speed }: TransferFade, focus: Point) =>
  Math.ceil(farthestCorner(focus) / (speed || usualSpeed.hole))
const aroundFocus: Planner = (fade, focus) => ({
  cover: 'lastPlace',
  holes: [{ ...focus, delay: fade.delay, time: untilFarthest(fade, focus) }],
  softness: 0.02,
})

const planners: Readonly<Record<number, Planner>> = {
  [fadeTypes.circle]: ({ speed }) => dark('circle', diagonal(), speed || usualSpeed.circle),
  [fadeTypes.left]: fade => dark('left', view.width, leftRight(fade)),
  [fadeTypes.top]: fade => dark('top', view.height, topBottom(fade)),
  [fadeTypes.right]: fade => dark('right', view.width, leftRight(fade)),
  [fadeTypes.bottom]: fade => dark('bottom', view.height, topBottom(fade)),
  [fadeTypes.cat]: ({ speed }) => dark('cat', largestCat() * 1000, speed || usualSpeed.cat),
  [fadeTypes.aroundHer]: aroundFocus,
  [fadeTypes.shatter]: () => ({ cover: 'shards' }),
  [fadeTypes.aroundBoss]: aroundFocus,
  [fadeTypes.threeHoles]: (fade, focus) => {
    const time = untilFarthest(fade, focus)
    const holes = threeHoles.map(hole => ({ ...onScreen(hole), delay: fade.delay, time }))
    return { cover: 'lastPlace', holes, softness: 0.05 }
  },
  [fadeTypes.holes]: ({ circles, delay }) => ({
    cover: 'lastPlace',
    holes: circles
      .filter(({ fadeSpeed }) => fadeSpeed > 0)
      .map(({ centerX, centerY, fadeSpeed, fadeDelay }) => {
        const at = onScreen({ x: centerX, y: centerY })
        return { ...at, delay: delay + fadeDelay, time: Math.ceil(farthestCorner(at) / fadeSpeed) }
      }),
    softness: 0.04,
  }),
}

/** Null for the plain fade, also where nothing would ever open. */
export function planFade(fade: TransferFade, focus = middle()): FadePlan | null {
  const plan = Object.hasOwn(planners, fade.type) ? planners[fade.type]!(fade, focus) : null
  return plan?.cover === 'lastPlace' && plan.holes.length === 0 ? null : plan
}
