/*
 * Lists the scraps that come off struck things, by material, as small shots. Most are made by
 * `piece`, which takes a colour and then corners as x and y in turn, so a corner has to be added
 * or taken away as a pair of numbers. `leaflet` takes a colour and sometimes two measures, and the
 * rest are painted by hand.
 */
import { blush, brass, leaf, lilac, moss, paper, rose, slate, stone } from '../kit/palette.ts'
import { circle, fill, polygon } from '../kit/shapes.ts'
import { leaflet, painted, piece } from './kit.ts'
import type { Shots } from './shot.ts'

const wood = '#C98B5E'
const ice = '#BFEFF2'
/**
 * One shot under two names, `cloud_piece1` and `snow_piece1`: what is changed here changes both.
 */
const snow = painted([24, 24], pen => {
  fill(pen, circle(-1, 0, 4), '#FFFFFF')
  fill(pen, circle(2, 1, 3), '#D8E6F7')
})

/** What comes off when something is struck: a larger piece and a smaller one. */
export const debris: Shots = {
  // of whoever has fur, feathers or scales
  tuft: painted([24, 24], pen => {
    fill(pen, polygon(-5, 1, -1, -2, 0, -5, 2, -1, 5, 0, 1, 2, -1, 4, -1, 1), paper)
  }),
  wood_piece1: piece(wood, -5, -2, 3, -3, 5, 0, 2, 3, -4, 2),
  wood_piece2: piece('#E0A878', -4, -1, 4, -2, 4, 1, -3, 1),
  grass_piece1: leaflet(leaf),
  grass_piece2: leaflet(moss, 4, 1.6),
  stone_piece1: piece(stone, -4, -1, -1, -4, 4, -3, 5, 2, 1, 4, -4, 3),
  stone_piece2: piece(slate, -2, -2, 2, -2, 3, 1, 0, 3, -3, 1),
  pot_piece1: piece('#D98A5C', -5, -2, 0, -4, 5, -2, 3, 2, -1, 1, -4, 3),
  pot_piece2: piece('#C4704A', -3, -1, 2, -3, 3, 1, -1, 2),
  glass_piece1: piece(ice, -3, 4, 0, -5, 4, 2),
  glass_piece2: piece('#E2F7F4', -2, 2, 1, -3, 2, 2),
  shell_piece1: piece(blush, -4, 2, -2, -3, 2, -4, 4, 0, 1, 3),
  shell_piece2: piece(paper, -2, 1, 0, -2, 3, 0, 0, 2),
  cloud_piece1: snow,
  cloud_piece2: painted([24, 24], pen => fill(pen, circle(0, 0, 2.6), '#FFFFFF')),
  flower_piece1: leaflet(rose, 4.4, 2.6),
  flower_piece2: leaflet(lilac, 3.4, 2),
  balloon_piece1: piece(rose, -4, -1, 0, -3, 5, 1, 1, 3, -2, 1),
  balloon_piece2: piece(blush, -2, 0, 1, -2, 3, 1, 0, 2),
  chain_piece1: painted([24, 24], pen => {
    fill(pen, circle(0, 0, 4.4, 3), stone)
    // The hole is not cut out but painted in slate, so nothing behind the link shows through it.
    fill(pen, circle(0, 0, 1.8, 1), slate)
  }),
  chain_piece2: piece(stone, -3, -1, 2, -2, 3, 0, -2, 1),
  crystal_piece1: piece(lilac, -2, 5, -4, -1, 0, -5, 4, 0, 2, 4),
  crystal_piece2: piece('#E4D6F7', -2, 1, 0, -3, 2, 1, 0, 3),
  metal_piece1: piece('#7F9AA2', -4, -3, 4, -4, 3, 3, 0, 1, -3, 3),
  metal_piece2: piece(brass, -2, -2, 2, -2, 2, 2, -2, 2),
  snow_piece1: snow,
  snow_piece2: painted([24, 24], pen => fill(pen, circle(0, 0, 2.6), '#F7FBFF')),
  volmira_stone2: piece(stone, -5, -2, -1, -5, 5, -3, 5, 3, -2, 5),
  volmira_stone3: piece(slate, -3, -1, 1, -3, 4, 1, 0, 3),
  durod_fairy_water_ice_fragment1: piece(ice, -4, 4, 0, -5, 4, 3),
  durod_fairy_water_ice_fragment2: piece('#8FD8E8', -4, 1, 1, -4, 4, 2),
  durod_fairy_water_ice_fragment3: piece('#D8F6FF', -3, 2, 2, -4, 3, 3),
}
