import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import type { BattleObjectSettings, Fragment } from '../BattleObjectSettings.ts'

/** What a kind of battle object has otherwise than usual. `mhp` is its HP before it grows with the game. */
export type BattleObjectTemplate = Readonly<Partial<BattleObjectSettings & { mhp: number }>>

/** By id. Pages of events name them, and saves and records of the player do, too: an id keeps its meaning. */
export type Templates = Readonly<Record<number, BattleObjectTemplate>>

/** Puts a template together. Where two parts tell the same, the later one holds. */
export const kind = (...parts: BattleObjectTemplate[]): BattleObjectTemplate => Object.assign({}, ...parts)

export const Team = { friendOfAll: -2, enemyOfAll: -1, hers: 0, enemies: 1 } as const

/** Pixels from the anchor: to the left, up, to the right, down. */
export const box = (l: number, t: number, r = l, b = 0) => ({ hitRect: { l, t, r, b } })

/** The same to all sides. */
export const around = (reach: number) => box(reach, reach, reach, reach)

/** Standing, moving, staggering. */
export const images = (standing: string, moving = standing, stagger = moving) => ({
  standingImage: `;${standing}`,
  movingImage: `;${moving}`,
  staggerImage: `;${stagger}`,
})

/** The pictures that every drawn creature has, and its body as wide and high as it was drawn. */
export const creature = (name: string, width: number, height: number) => ({
  ...looks(name),
  ...box(width / 2, height),
})

export const looks = (name: string) => images(`${name}_stand`, `${name}_move`, `${name}_stagger`)

export const jumps = (name: string) => ({
  jumpUpImage: `;${name}_jumpup`,
  jumpDownImage: `;${name}_jumpdown`,
})

/** One picture for the air, whichever way it flies. */
export const hovers = (picture: string) => ({
  jumpUpImage: `;${picture}`,
  jumpMiddleImage: `;${picture}`,
  jumpDownImage: `;${picture}`,
})

/** Pictures of people have other names than those of creatures. */
export const person = (name: string) => ({
  ...images(`${name}_standing`, `${name}_move`, `${name}_stagger`),
  jumpUpImage: `;${name}_jump_up`,
  jumpDownImage: `;${name}_jump_down`,
})

/** Speed that each step of walking adds, where that ends, and the speed of a jump: below 0 upwards. */
export const walks = (moveStrength: number, _maxMoveSpeed: number, _jumpStrength = 0) => ({
  moveStrength,
  _maxMoveSpeed,
  _jumpStrength,
})

/** Sounds of blows, by what they hit. */
export const Hit = {
  flesh: [1, 2, 3, 4, 5].map(number => `attack_impact_0${number}`),
  player: [1, 2, 3].map(number => `player_hit_0${number}`),
  wood: ['woodenonhit'],
  stone: ['stone_mass_onhit'],
  glass: ['glass_mon_onhit'],
  metal: [1, 2, 3].map(number => `spike_hit${number}`),
  ice: [1, 2, 3].map(number => `ice_hit${number}`),
  shield: ['shield_hit1', 'shield_hit2'],
  wave: ['prop_hit1', 'prop_hit2'],
}

/** The effect of a blow that does nothing. */
export const sparks = { beAttackSlashAnimations: [18] }

/** Nothing but blows touches it. */
export const onlyBlows = { physicsFlag: PhysicsFlag.target }

/** Characters go through it. */
export const ghost = { physicsFlag: PhysicsFlag.ghost }

/** Can be struck as often as one likes. */
export const lasting = { unlimitHp: true }

/** Stands there for good, and belongs to nobody. */
export const fixture = { ...lasting, team: Team.friendOfAll, noHotEvent: true }

/** Its enemies see how hard they strike it, but it loses no HP. */
export const tough = { ...lasting, team: Team.enemies }

/** Can be struck, and stays. */
export const target = { ...tough, noHotEvent: true }

/** Effects that play where something ends. */
export const Death = { puff: 3, break: 21, boss: 34 } as const

/** Can be beaten, and leaves nothing behind. */
export const foe = (mhp: number, step: number) => ({
  mhp,
  step,
  team: Team.enemies,
  onHitSe: Hit.flesh,
  deathAnimation: Death.puff,
})

/** Whoever hunts the heroine, with all that it leaves behind. */
export const enemy = (mhp: number, step = 0) => ({
  ...foe(mhp, step),
  isMonster: true,
  coinLevel: true,
  mapRecoverCreate: true,
  fallDownSe: 'player_fall',
  hitCreateFragment: [pieces('tuft', 2)],
})

/** A pile of pieces that fly off to both sides. */
export const pieces = (name: string, duplicate: number, speed = 4): Fragment => ({
  name: `;${name}`,
  duplicate,
  minX: -speed,
  maxX: speed,
  minY: -speed,
  maxY: 0,
})
