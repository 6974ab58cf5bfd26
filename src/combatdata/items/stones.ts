import { type ItemRecord, neverSold, rowTexts } from './Item.ts'

/** A button of the pause menu's card of a move. */
export interface MoveInput {
  name: 'attack' | 'bullet' | 'subattack' | 'jump' | 'up' | 'down' | 'right'
  type: 'press' | 'hold'
}

/** A frame of a character's picture. */
export interface SampleImage {
  name: string
  index: number
}

/** Lets her do a move. */
export interface Stone extends ItemRecord {
  /** How to do it, one list a card; none where there is nothing to learn. */
  step?: readonly (readonly MoveInput[])[]
  /** What the cards show. */
  sampleImage?: readonly (readonly SampleImage[])[]
}

const press = (name: MoveInput['name']): MoveInput => ({ name, type: 'press' })
const hold = (name: MoveInput['name']): MoveInput => ({ name, type: 'hold' })
const card = (image: string, index: number): SampleImage[] => [{ name: `;quarn_${image}`, index }]

export const stones: readonly Stone[] = [
  // a blow out of a dash
  {
    step: [[press('bullet'), press('attack')]],
    sampleImage: [card('dash_attack', 4), card('reverse_dash_attack', 0)],
  },
  // down through the air, and whoever is there
  { step: [[hold('down'), press('subattack')]], sampleImage: [card('down_dash_attack', 1)] },
  // rolling
  { step: [[hold('up'), press('subattack')]], sampleImage: [card('dash_down_attack', 1)] },
  // jumping off walls
  {},
  // crawling, and blows from below
  { step: [[hold('down'), hold('right')]], sampleImage: [card('get_down_move', 1)] },
  // gliding
  { step: [[hold('jump')]], sampleImage: [card('slow_down', 0)] },
  // up head first
  { step: [[press('subattack')]], sampleImage: [card('head_impact', 0)] },
  // a blow that takes its time
  { step: [[hold('attack')]], sampleImage: [card('charge_attack', 3)] },
].map((row, idx) => ({ ...rowTexts('stones', idx), openTask: neverSold, ...row }))
