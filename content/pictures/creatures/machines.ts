/*
 * Defines the machines as looks for one shared kit, mostly by choosing parts, a lamp colour and an
 * attack. Attacks come ready from the common moves, except for the drill's, which `drills` builds
 * for two directions: its three striking frames go round four times, twelve in all. The maids
 * share one base look and are gathered into a single object.
 */
import { alarm, danger, paper, rose, wine } from '../kit/palette.ts'
import { box, circle, fill, polygon, put } from '../kit/shapes.ts'
import { type MachineLook, machine } from './kits/machine.ts'
import { blow, burst, float, pour, spit } from './kits/moves.ts'

const metal = '#7F9AA2'
/**
 * Standing and moving use the same frames, so these heads bob whether or not they travel.
 */
const hovering = { stand: float, move: float }

/** Hovers above the heroine. */
export const parkingHead = machine({
  name: 'mechine_cat1',
  facesLeft: true,
  body: [64, 60],
  metal,
  lamp: '#FF7A45',
  ears: true,
  under: 'jet',
  moves: { ...hovering, attack: spit },
})

/**
 * Its attack strikes for six frames, the two of `pour` three times over.
 */
export const turretHead = machine({
  name: 'mechine_cat2',
  body: [80, 72],
  metal: '#8A7F9A',
  lamp: danger,
  ears: true,
  under: 'base',
  tool: 'barrel',
  moves: { attack: pour },
})

/** Trembles while it gathers speed, and then goes on until it hits something. */
const drills = (spread: number, tilt: number) =>
  blow(
    {
      windUp: [
        { squash: 0.94, spread: spread / 2, tilt: -tilt, eyes: 'half' },
        { squash: 0.88, spread, tilt: -tilt * 1.6, glow: 1, eyes: 'half' },
      ],
      active: [0, 0.33, 0.67].map(phase => ({ squash: 1.04, spread, tilt, phase, glow: 1, stride: 1 })),
      rest: [{ squash: 0.9, spread, eyes: 'tight' }, { spread: spread / 2 }, {}],
    },
    4,
  )

/** Its hat is a drill. */
export const drillCat = machine({
  name: 'drill_cat',
  body: [72, 84],
  room: [0.9, 1.15],
  metal,
  lamp: '#FF7A45',
  ears: true,
  hat: 'drill',
  moves: { attack: drills(1, 8), up_attack: drills(0, 0) },
})

/** Splits in two when it is struck. */
export const splittingHead = machine({
  name: 'mechine_cat3',
  body: [60, 60],
  metal: '#6FA8A0',
  lamp: alarm,
  ears: true,
  under: 'jet',
  moves: { ...hovering, attack: burst },
})

/**
 * `more` is spread last, so it can add to the base look or replace parts of it, as the claw of the
 * fourth does. The constant tuple for `body` keeps its type from widening to a plain list of
 * numbers.
 */
const maid = (name: string, lamp: string, ribbon: string, more: Partial<MachineLook> = {}) => ({
  name,
  body: [52, 96] as const,
  metal: '#4C636E',
  lamp,
  under: 'legs' as const,
  extra(pen: Parameters<typeof put>[0], width: number, height: number) {
    // The apron ends 2 pixels above the ground, whatever the height.
    put(
      pen,
      polygon(-width * 0.1, -height * 0.46, width * 0.3, -height * 0.46, width * 0.42, -2, -width * 0.2, -2),
      paper,
    )
    // The frill of the cap: at a width of 52 the five middles run from -15.6 to 15.6, 7.8 apart,
    // and a radius of 5.2 makes them overlap.
    for (let i = 0; i < 5; i++)
      put(pen, circle(width * (-0.3 + i * 0.15), -height * 0.92, width * 0.1), paper)
    // After the apron, so that the ribbon crosses over it.
    fill(pen, box(-width * 0.48, -height * 0.3, width * 0.96, 2), ribbon)
  },
  ...more,
})

/** The maids of the laboratory. */
export const maids = {
  ...machine({ ...maid('lab_maid1', '#7FD4FF', rose), moves: { attack: spit } }),
  ...machine({ ...maid('lab_maid2', '#B9E06A', '#8DB255'), moves: { attack: burst } }),
  ...machine({ ...maid('lab_maid3', danger, '#F5B942'), moves: { attack: spit } }),
  ...machine({ ...maid('lab_maid4', alarm, wine, { tool: 'claw' }), moves: { attack: pour } }),
}
