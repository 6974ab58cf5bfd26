/*
 * Three flying creatures from one bird kit. Each uses the flying move for `stand` too, so that it
 * keeps beating its wings when it stays in place; the attacks are a pour or a dive.
 */
import { gold, leaf, paper, rose } from '../kit/palette.ts'
import { circle, fill } from '../kit/shapes.ts'
import { bird } from './kits/bird.ts'
import { dive, fly, pour } from './kits/moves.ts'

/** Heals other enemies with its song. */
export const healingOwl = bird({
  name: 'cure_owl',
  facesLeft: true,
  body: [56, 60],
  feathers: '#E8D6B4',
  belly: paper,
  iris: leaf,
  crest: 'ears',
  // The spot follows the body in place but keeps its radius of 2.4.
  extra: (pen, width, height) => fill(pen, circle(width * 0.1, height * 0.2, 2.4), leaf),
  moves: { stand: fly, attack: pour },
})

export const catBird = bird({
  name: 'cat_bird',
  body: [64, 60],
  feathers: '#F0A050',
  belly: '#FFE3B8',
  beak: gold,
  iris: rose,
  crest: 'ears',
  moves: { stand: fly, attack: dive },
})

export const smallBat = bird({
  name: 'small_bat',
  body: [40, 32],
  feathers: '#9F86CC',
  belly: '#E6D8F4',
  beak: '#822626',
  iris: '#FFE36E',
  crest: 'ears',
  moves: { stand: fly, attack: dive },
})
