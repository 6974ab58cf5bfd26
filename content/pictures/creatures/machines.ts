import { alarm, danger, paper, rose, wine } from '../kit/palette.ts'
import { box, circle, fill, polygon, put } from '../kit/shapes.ts'
import { type MachineLook, machine } from './kits/machine.ts'
import { bite, burst, float, pour, spit, swipe } from './kits/moves.ts'

const metal = '#7F9AA2'
const hovering = { stand: float, move: float }

/** Parks over your head. */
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

export const drillCat = machine({
  name: 'drill_cat',
  body: [72, 72],
  metal,
  lamp: '#FF7A45',
  ears: true,
  tool: 'drill',
  moves: { attack: bite },
})

/** Strike it, and there are two. */
export const splittingHead = machine({
  name: 'mechine_cat3',
  body: [60, 60],
  metal: '#6FA8A0',
  lamp: alarm,
  ears: true,
  under: 'jet',
  moves: { ...hovering, attack: burst },
})

const maid = (name: string, lamp: string, ribbon: string, more: Partial<MachineLook> = {}) => ({
  name,
  body: [52, 96] as const,
  metal: '#4C636E',
  lamp,
  under: 'legs' as const,
  extra(pen: Parameters<typeof put>[0], width: number, height: number) {
    put(
      pen,
      polygon(-width * 0.1, -height * 0.46, width * 0.3, -height * 0.46, width * 0.42, -2, -width * 0.2, -2),
      paper,
    )
    for (let i = 0; i < 5; i++)
      put(pen, circle(width * (-0.3 + i * 0.15), -height * 0.92, width * 0.1), paper)
    fill(pen, box(-width * 0.48, -height * 0.3, width * 0.96, 2), ribbon)
  },
  ...more,
})

/** They tidy the laboratory. You are on their list. */
export const maids = {
  ...machine({ ...maid('lab_maid1', '#7FD4FF', rose), moves: { attack: spit } }),
  ...machine({ ...maid('lab_maid2', '#B9E06A', '#8DB255'), moves: { attack: swipe } }),
  ...machine({ ...maid('lab_maid3', danger, '#F5B942'), moves: { attack: swipe } }),
  ...machine({ ...maid('lab_maid4', alarm, wine, { tool: 'claw' }), moves: { attack: pour } }),
}
