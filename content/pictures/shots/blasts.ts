import { brass, gold, lilac, moss, rose, water } from '../kit/palette.ts'
import { blast, hers, painted } from './kit.ts'
import type { Shots } from './shot.ts'

/** A coin stands on its place; it goes round its middle. */
const overCoin = 0.79

export const blasts: Shots = {
  cat1_bullet_end: { ...blast(44, lilac, {}, 4), speed: 3 },
  // seen as an effect: its picture is 36 steps of nothing
  vozi_bomb_boom: painted([8, 8], () => {}, { frames: 12, speed: 3, once: true }),
  vozi_bomb_boom_volmira: blast(300, '#7FD4FF', {}, 12),
  mucus_boom: { ...blast(224, moss, {}, 9), speed: 7 },
  black_cell_boom: blast(200, '#4A3B66', {}, 10),
  durod_attack_gold_boom: blast(200, gold, {}, 10),
  dovo2_backflip_bullet_boom: blast(180, '#8A5CC8', {}, 12),
  // the circle of her second fish
  impact_1: { ...blast(260, rose, hers, 7), speed: 2 },
  coin_copper_remove: { ...blast(44, '#D98A5C', { rim: brass }, 5), anchorY: overCoin },
  coin_silver_remove: { ...blast(44, '#C9CEDF', { rim: water }, 5), anchorY: overCoin },
  coin_gold_remove: { ...blast(44, gold, { rim: brass }, 5), anchorY: overCoin },
}
