import { box, octagon } from '../../src/combatdata/shapes.ts'
import { act, keep, type OnHit, toTheEnd } from './skill.ts'

/** What strikes the heroine holds her still for a moment, and doesn't stop the striker. */
export const blow = (damage: number, more: OnHit = {}): OnHit => ({
  damage,
  staggerTime: 35,
  fix: true,
  noHitF: true,
  ...more,
})

/** Who strikes at the same moment meets this blade, and neither is hurt. */
export const blade = { spar: true }

/** Throws the heroine back, and shakes the screen. */
export const heavyBlow = (damage: number, more: OnHit = {}): OnHit =>
  blow(damage, { staggerTime: 45, fx: 7, fy: -4, shake: 3, pauseTime: 10, ...more })

/** A pan that has met somebody holds them, and only the skill that follows hurts: both together as much as one blow. */
export const panned = (finish: string): OnHit =>
  blow(0, { se: ['vozi_pan_attack_in'], attackChange: { name: finish, pauseTime: 4 } })

/** For who flies, also when it touches the ground. */
export const inAir = (image: string) => ({ image, jumpimage: image })

/** Neither walks nor jumps meanwhile; only a skill of a higher rank ends it. */
export const stands = { heavyLock: true, breakPriority: 1 }
/** The same before a blow that can be heard coming. */
export const warns = { ...stands, se: 'warning' }
/** The same in the air. */
export const hangs = { ...stands, suspendGravity: true }
/** Passes through others. */
export const through = { changePhysicsFlag: 1 }

/** All the while: where it is in the air, or on the ground. */
export const still = keep(0, toTheEnd, 'lock_vxvy', 0, 0)
export const rooted = keep(0, toTheEnd, 'lock_vx', 0)

/** For skills that count or remember something. */
export const begins = act(0, 'parameter_init')

/** After so many steps it glints, over its middle: a sign before a blow. */
export const glints = (delay: number, x = 0, y = -60) => act(delay, 'animation', 58, x, y)
/** An effect that warns. */
export const thinLine = 256

/** Who strikes with its own body reaches a little beyond it: bodies never overlap. `side` is half of its width. */
export const around = (side: number, height: number) => box(-side - 8, -height - 8, side + 8, 8)

/** All that is so near to its middle, which lies so high above its feet. */
export const within = (radius: number, middle: number) =>
  octagon(radius, Math.round(radius * 0.414)).map(({ x, y }) => ({ x, y: y - middle }))
