import type { BounceString } from '../../../../src/behaviors/catMouse/BounceString.ts'
import { type Chaser, isBouncing } from '../../../../src/behaviors/catMouse/chaser.ts'
import { isCat } from '../../../../src/behaviors/catMouse/isCat.ts'
import { SlamDoor } from '../../../../src/behaviors/catMouse/SlamDoor.ts'
import { $gameMap, $gamePlayer, $gameVozi } from '../../../../src/engine/model/game.ts'
import type { Game_CharacterBase } from '../../../../src/model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import type { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'

const holes = [192, 1248, 2304] as const
/** From the middle of a hole: from there on its string has got hold of her. */
const edge = 120
const [lowest, apart, floors] = [2016, 288, 7]
const [top, bottom] = [180, 2090]
const [speed, bounce] = [6, 11]
const bears = 3
/** How near she has to be to a door, and the steps that it costs her. */
const door = { reach: 90, steps: 30 } as const
/** In steps. */
const thinks = { every: 6, ahead: 640 } as const

interface Body {
  x: number
  y: number
  vx: number
  /** 0 on a floor. */
  vy: number
  kind: 'small' | 'giant' | 'zozuz' | 'her'
}

/** On which floor she gets off, what she fetches there, and into which hole she leaps then. */
interface Plan {
  floor: number
  stops: number[]
}

const level = (floor: number) => lowest - apart * floor
const floorAt = (y: number) => Math.round((lowest - y) / apart)
const isInHole = (x: number) => holes.some(hole => Math.abs(hole - x) < edge)
const events = () => $gameMap.events() as Game_Event[]
const behaviorOf = (body: Game_CharacterBase) => (body as Partial<Game_Event>).statemBehavior?.()

function look(body: Game_CharacterBase): Body {
  const mind = (behaviorOf(body) ?? body) as Partial<Chaser>
  const kind = body === $gameVozi ? 'zozuz' : body.battleObject()!.factorA ? 'giant' : 'small'
  const pace = kind === 'zozuz' ? 8 : 3
  return {
    x: body.px,
    y: body.py,
    kind: body === $gamePlayer ? 'her' : kind,
    vx: body.isStagger() ? 0 : mind.catchMouseMoveIsLeft ? -pace : pace,
    vy: isBouncing(body) ? (body.vy < 0 ? -bounce : bounce) : 0,
  }
}

const chasers = () => [...events().filter(isCat), $gameVozi].map(look)
const shutDoors = () =>
  events().flatMap(event => {
    const behavior = event.statemBehavior()
    const isShut = behavior instanceof SlamDoor && !behavior.on
    return isShut ? [{ x: event.px, y: event.py, steps: door.steps }] : []
  })
const isAhead = (at: { x: number; y: number }, { x, y }: { x: number; y: number }, way: number) =>
  at.y === y && (at.x - x) * way > 0 && Math.abs(at.x - x) < door.reach

/** One step of somebody who runs after her. */
function chase(body: Body, her: Body): void {
  if (!body.vy) {
    body.x += body.vx
    const hole = holes.find(hole => Math.abs(hole - body.x) < Math.abs(body.vx))
    if (hole) Object.assign(body, { x: hole, vy: bounce })
    return
  }
  body.y += body.vy
  if (body.y > bottom) body.vy = -bounce
  if (body.y < top) body.vy = bounce
  // Zozuz gets off wherever she likes, and mostly doesn't
  const y = level(floorAt(her.y))
  if (body.kind === 'zozuz' || her.vy !== 0 || body.vy > 0 || body.y > y || body.y <= y - bounce) return
  const way = Math.sign(her.x - body.x)
  Object.assign(body, { x: body.x + way * edge, y, vx: way * Math.abs(body.vx), vy: 0 })
}

function catches({ x, y, kind }: Body, her: Body): boolean {
  const [width, height] = kind === 'giant' ? [96, 130] : [72, 110]
  return (kind === 'giant' || !isInHole(her.x)) && Math.abs(x - her.x) < width && Math.abs(y - her.y) < height
}

/** Steps until she is caught, and until she has what she came for. */
function foresee({ floor, stops }: Plan, landings: number): { isSafeFor: number; hasItAfter: number } {
  const her = look($gamePlayer)
  const others = chasers()
  const doors = shutDoors()
  const left = [...stops]
  let hasItAfter = Infinity
  for (let step = 0; step < thinks.ahead; step++) {
    if (her.vy) {
      her.y += her.vy
      if (her.y > bottom) {
        her.vy = -bounce
        // she would rather meet a cat
        if (++landings > bears) return { isSafeFor: step / 8, hasItAfter }
      }
      if (her.y < top) her.vy = bounce
      const y = level(floor)
      if (left.length && her.vy < 0 && her.y <= y && her.y > y - bounce)
        Object.assign(her, { x: her.x + Math.sign(left[0]! - her.x) * edge, y, vy: 0 })
    } else if (left.length) {
      const way = left[0]! - her.x
      const shut = doors.find(door => isAhead(door, her, way))
      if (Math.abs(way) <= speed) {
        left.shift()
        hasItAfter = Math.min(hasItAfter, step)
        if (left.length === 0) {
          her.vy = bounce
          landings = 0
        }
      } else if (!shut || shut.steps-- <= 0) her.x += Math.sign(way) * speed
    }
    for (const other of others) {
      chase(other, her)
      if (catches(other, her)) return { isSafeFor: step, hasItAfter }
    }
  }
  return { isSafeFor: thinks.ahead, hasItAfter }
}

function plans(): Plan[] {
  const { px, py } = $gamePlayer
  const items = $gameMap.catchItems()
  const onFloor = (floor: number, x: number): Plan[] =>
    holes
      .filter(hole => Math.abs(hole - x) < 1100)
      .flatMap(out => {
        // off and on again: then the string holds three times more
        const aside = out === x ? [x + Math.sign(1248 - x || 1) * 180] : []
        const near = items.filter(
          item => floorAt(item.py) === floor && [x, out].every(from => Math.abs(item.px - from) < 1000),
        )
        return [[...aside, out], ...near.map(item => [item.px, out])].map(stops => ({ floor, stops }))
      })
  if (!isBouncing($gamePlayer)) return onFloor(floorAt(py), px)
  const hole = holes.find(hole => Math.abs(hole - px) < edge + 10)!
  return [
    { floor: 0, stops: [] },
    ...Array.from({ length: floors }, (_, floor) => onFloor(floor, hole)).flat(),
  ]
}

function worth(plan: Plan, landings: number): number {
  const items = $gameMap.catchItems()
  const { isSafeFor, hasItAfter } = foresee(plan, landings)
  const fetches = items.some(({ px }) => px === plan.stops[0])
  const out = plan.stops.at(-1) ?? $gamePlayer.px
  const leadsOn = items.some(({ px }) => Math.abs(px - out) < 1000)
  return isSafeFor * 10 + (fetches && hasItAfter < isSafeFor ? 1500 - hasItAfter : 0) + (leadsOn ? 400 : 0)
}

/** Sees where everybody in the larder goes, and thinks some seconds ahead. */
export function carefulMouse(): (play: HeadlessGame) => void {
  let plan: Plan = { floor: 0, stops: [] }
  return play => {
    const { px, py } = $gamePlayer
    const bounces = isBouncing($gamePlayer)
    if (play.stepsBegun() % thinks.every === 0) {
      const strings = events().map(event => event.statemBehavior() as Partial<BounceString>)
      const string = strings.find(({ stateArr }) => stateArr?.some(({ id }) => id === $gamePlayer.eventId()))
      const isSame = (other: Plan) => other.floor === plan.floor && other.stops.at(-1) === plan.stops.at(-1)
      const values = plans().map(one => ({
        one,
        value: worth(one, string?.breakNum ?? 0) + (isSame(one) ? 60 : 0),
      }))
      plan = values.reduce((best, other) => (other.value > best.value ? other : best)).one
    }
    const [goal = px] = plan.stops
    const y = level(plan.floor)
    const isThere = !bounces || ($gamePlayer.vy < 0 && py < y + apart - 110 && py > y - 100)
    const way = isThere && Math.abs(goal - px) > 4 ? Math.sign(goal - px) : 0
    const isShut = shutDoors().some(door => isAhead(door, { x: px, y: py }, way))
    play.press('right', way > 0)
    play.press('left', way < 0)
    play.press('attack', !bounces && isShut && play.stepsBegun() % 20 < 4)
    play.step(1)
  }
}

/** Has eyes for cheese alone. */
export function hastyMouse(): (play: HeadlessGame) => void {
  return play => {
    const { px, py, vy } = $gamePlayer
    const bounces = isBouncing($gamePlayer)
    const isNearer = (a: number, b: number) => Math.abs(a - px) - Math.abs(b - px)
    const isHere = (y: number) => (bounces ? vy < 0 && py > y && py < y + 180 : Math.abs(y - py) < 100)
    const items = $gameMap.catchItems().filter(item => isHere(item.py) && Math.abs(item.px - px) < 1000)
    const [goal = bounces ? px : [...holes].sort(isNearer)[0]!] = items.map(item => item.px).sort(isNearer)
    play.press('right', goal > px)
    play.press('left', goal < px)
    play.press('attack', !bounces && play.stepsBegun() % 30 < 3)
    play.step(1)
  }
}
