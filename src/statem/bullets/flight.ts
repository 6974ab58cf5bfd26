import { type PathSegment, PathType } from '../../combatdata/bullets/BulletFrameData.ts'
import { rotationDXDY } from '../../core/UtilsGeometry.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { randomFloat } from '../../core/UtilsRandom.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Bullet } from './Game_Bullet.ts'

/** What a stretch of flight keeps from its first step on: mostly a speed. */
export interface FlightStart {
  a?: number
  b?: number
}

interface Flight {
  start(bullet: Game_Bullet, path: PathSegment, owner: Game_CharacterBase): FlightStart
  /** `time`: how much of it passes for the owner. */
  fly(
    bullet: Game_Bullet,
    path: PathSegment,
    start: FlightStart,
    owner: Game_CharacterBase,
    time: number,
  ): void
}

const nothing = (): FlightStart => ({})

/** Which part of the full circle is this bullet's. One that was made alone has the beginning. */
const shareOfCircle = (bullet: Game_Bullet) =>
  bullet._parentBulletDuplicateNum > 0 ? bullet._creationOrder / bullet._parentBulletDuplicateNum : 0

/** Bullets that are made together part evenly, against the clock. */
function turned(bullet: Game_Bullet, a: number, b: number): FlightStart {
  const angle = shareOfCircle(bullet) * 2 * Math.PI
  const [sin, cos] = [Math.sin(angle), Math.cos(angle)]
  return { a: a * cos + b * sin, b: b * cos - a * sin }
}

function steady(bullet: Game_Bullet, _: PathSegment, start: FlightStart, __: unknown, time: number): void {
  bullet._vx = (start.a ?? 0) * time
  bullet._vy = (start.b ?? 0) * time
  bullet.moveWhole()
}

function straight(bullet: Game_Bullet, path: PathSegment, _: FlightStart, __: unknown, time: number): void {
  bullet.placeAt(bullet.rx + path.a * bullet.direction() * time, bullet.ry + path.b * time)
}

/** Towards a limit that lies above or below. */
function speedUp(speed: number, change: number, limit: number): number {
  if (change === 0) return speed
  return change > 0 ? Math.min(speed + change, limit) : Math.max(speed + change, limit)
}

const thrown: Flight = {
  start(bullet, { b, d, e, g, h }) {
    const rate = h ? bullet.direction() * bullet.deltaTime() : 1
    bullet._vx = randomFloat(b, g) * rate
    bullet._vy = randomFloat(e, d)
    return {}
  },
  fly(bullet, { a, c, f, h }, _, __, time) {
    bullet._vy = speedUp(bullet._vy, a * time, c)
    bullet._vx = speedUp(bullet._vx, (h ? f * bullet.direction() : f) * time, 0)
    bullet.moveWhole()
  },
}

/** Rows of bullets around their owner, each a quarter turn further. */
const arms: Flight = {
  start(bullet, { e, f }) {
    bullet.setRotation((Math.trunc(bullet._creationOrder / Math.max(1, e)) * Math.PI) / 2)
    bullet.setOpacity(f || 255)
    return {}
  },
  fly(bullet, { a, b, c, d, e }, _, owner) {
    const place = bullet._creationOrder % Math.max(1, e)
    const [along, across] = [a + c * place, b + d * place]
    const [sin, cos] = [Math.sin(bullet.rotation()), Math.cos(bullet.rotation())]
    bullet.placeAt(
      owner.px + Math.trunc(along * cos - across * sin),
      owner.py + Math.trunc(across * cos + along * sin) - 24,
    )
  },
}

/** Beside each other under gravity, from the first one's speed to the last one's. */
const fan: Flight = {
  start: (_, { c }) => ({ a: c }),
  fly(bullet, { a, b, d }, start) {
    const share = bullet._creationOrder / Math.max(1, bullet._parentBulletDuplicateNum - 1)
    bullet._vx = a + (b - a) * share
    bullet._vy = start.a ?? 0
    start.a = bullet._vy + d
    bullet.moveWhole()
  },
}

/** Along the aim that the owner's skill has found, or, without one, ahead. */
const alongAim: Flight = {
  start(bullet, { a }, owner) {
    const { _bodyAttackParameterA: x, _bodyAttackParameterB: y } = owner.fightState
    const length = Math.hypot(x, y)
    const [dx, dy] = length === 0 ? [bullet.direction(), 0] : [x / length, y / length]
    bullet.setRotation(rotationDXDY(dx, dy))
    return { a: a * dx, b: a * dy }
  },
  fly: (bullet, _, { a = 0, b = 0 }, __, time) => bullet.placeAt(bullet.rx + a * time, bullet.ry + b * time),
}

const straightOn: Flight = { start: nothing, fly: straight }

/** How bullets fly, by their `PathType`. */
export const flights: ReadonlyMap<number, Flight> = new Map([
  [PathType.straight, straightOn],
  [PathType.thrown, thrown],
  [
    PathType.atHeroine,
    {
      start(bullet, { a }) {
        const aim = bullet.calcAiming($gamePlayer, a)
        return turned(bullet, aim.a, aim.b)
      },
      fly: steady,
    },
  ],
  [PathType.ring, { start: (bullet, { a }) => turned(bullet, 0, a), fly: steady }],
  [PathType.aimedBySkill, alongAim],
  [
    PathType.withOwner,
    { start: nothing, fly: (bullet, { a, b }, _, owner) => bullet.placeAt(owner.px + a, owner.py + b) },
  ],
  [PathType.arms, arms],
  [PathType.fan, fan],
  [
    PathType.turnedRing,
    {
      start(bullet, { a, b }) {
        bullet.setRotation(-shareOfCircle(bullet) * 2 * Math.PI + b)
        return turned(bullet, 0, a)
      },
      fly: steady,
    },
  ],
  [
    PathType.turned,
    {
      start(bullet, { c }) {
        bullet.setRotation(bullet.direction() * c)
        return {}
      },
      fly: straight,
    },
  ],
  [PathType.diagonalRing, { start: (bullet, { a }) => turned(bullet, a, a), fly: steady }],
] satisfies [number, Flight][])

/** A speed in whole pixels, with nothing carried over. */
export const wholeStep = (place: number, speed: number) => place + round(speed)
