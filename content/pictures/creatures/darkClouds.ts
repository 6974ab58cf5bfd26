/*
 * Three heaped, grumpy blobs that spit to attack; two float, while the one with feet walks.
 */
import { blob } from './kits/blob.ts'
import { float, spit, walk } from './kits/moves.ts'

/** A cloud in a bad mood. */
export const darkCloud = blob({
  name: 'dark_cloud',
  body: [96, 60],
  colour: '#7C7AA0',
  heaped: true,
  grumpy: true,
  moves: { stand: float, move: float, attack: spit },
})

/**
 * Feet raise the body by 0.8 of their thickness: 88 wide makes them 9.68 thick, so it sits 7.7 up.
 */
export const crawlingCloud = blob({
  name: 'dark_cloud2',
  body: [88, 64],
  colour: '#8E7AA8',
  heaped: true,
  grumpy: true,
  under: 'feet',
  moves: { move: walk, attack: spit },
})

/** Fog with eyes. */
export const blackFog = blob({
  name: 'black_fog',
  body: [180, 170],
  anchor: 'middle',
  colour: '#4A3F78',
  iris: '#FFE36E',
  heaped: true,
  grumpy: true,
  moves: { stand: float, move: float, attack: spit },
})
