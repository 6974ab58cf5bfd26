import { view } from '../../engine/model/ports.ts'
import { fadeTypes } from '../../map/fadeTypes.ts'
import type { TransferFade } from '../../map/TransferFading.ts'

export interface Point {
  x: number
  y: number
}

/** A place where the cover opens, or closes. */
export interface Opening extends Point {
  shape: 'circle' | 'cat' | 'left' | 'top' | 'right' | 'bottom'
  /** Pixels in the end: nothing of the cover is left, wherever the middle is. */
  size: number
  /** Steps before it begins, and until it has its size. */
  delay: number
  time: number
}

export interface FadePlan {
  /** What lies over the next place: blackness, the last one as the player saw it, or the pieces of that. */
  cover: 'black' | 'lastPlace' | 'shards'
  openings: Opening[]
}

const usualSpeed = { circle: 48, leftRight: 48, topBottom: 27, cat: 105, hole: 40 } as const
/** The screen that the cat's head was drawn for, and its size there, in thousandths. */
const cat = { width: 1280, height: 720, size: 2500 } as const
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

const diagonal = () => Math.hypot(view.width, view.height)

const circle = (at: Point, time: number, delay = 0): Opening => ({
  shape: 'circle',
  ...at,
  size: diagonal(),
  delay,
  time,
})

const edge = (shape: Opening['shape'], size: number, speed: number): FadePlan => ({
  cover: 'black',
  openings: [{ shape, x: 0, y: 0, size, delay: 0, time: Math.ceil(size / speed) }],
})

const lastPlace = (openings: Opening[]): FadePlan => ({ cover: 'lastPlace', openings })

/** `focus`: where the heroine, or the boss, was seen last. */
type Planner = (fade: TransferFade, focus: Point) => FadePlan

const leftRight = ({ speed }: TransferFade) => speed || usualSpeed.leftRight
const topBottom = ({ speed }: TransferFade) => speed || usualSpeed.topBottom
const aroundFocus: Planner = ({ speed, delay }, focus) =>
  lastPlace([circle(focus, Math.ceil(farthestCorner(focus) / (speed || usualSpeed.hole)), delay)])

const planners: Readonly<Record<number, Planner>> = {
  [fadeTypes.circle]: ({ speed }) => {
    const time = Math.ceil(diagonal() / (speed || usualSpeed.circle))
    return { cover: 'black', openings: [circle(middle(), time)] }
  },
  [fadeTypes.left]: fade => edge('left', view.width, leftRight(fade)),
  [fadeTypes.top]: fade => edge('top', view.height, topBottom(fade)),
  [fadeTypes.right]: fade => edge('right', view.width, leftRight(fade)),
  [fadeTypes.bottom]: fade => edge('bottom', view.height, topBottom(fade)),
  [fadeTypes.cat]: ({ speed }) => {
    const larger = Math.max(view.width / cat.width, view.height / cat.height)
    const time = Math.ceil((larger * cat.size) / (speed || usualSpeed.cat))
    const size = farthestCorner(middle())
    return { cover: 'black', openings: [{ shape: 'cat', ...middle(), size, delay: 0, time }] }
  },
  [fadeTypes.aroundHer]: aroundFocus,
  [fadeTypes.shatter]: () => ({ cover: 'shards', openings: [] }),
  [fadeTypes.aroundBoss]: aroundFocus,
  [fadeTypes.threeHoles]: (fade, focus) => {
    const [{ time, delay }] = aroundFocus(fade, focus).openings as [Opening]
    return lastPlace(threeHoles.map(hole => circle(onScreen(hole), time, delay)))
  },
  [fadeTypes.holes]: ({ circles, delay }) =>
    lastPlace(
      circles
        .filter(({ fadeSpeed }) => fadeSpeed > 0)
        .map(({ centerX, centerY, fadeSpeed, fadeDelay }) => {
          const at = onScreen({ x: centerX, y: centerY })
          return circle(at, Math.ceil(farthestCorner(at) / fadeSpeed), delay + fadeDelay)
        }),
    ),
}

/** Null for the plain fade, also where nothing would ever open. */
export function planFade(fade: TransferFade, focus = middle()): FadePlan | null {
  const plan = Object.hasOwn(planners, fade.type) ? planners[fade.type]!(fade, focus) : null
  return plan?.openings.length || plan?.cover === 'shards' ? plan : null
}
