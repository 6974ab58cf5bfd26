import { brass, gold, light, lilac, moss, paper, rose, water } from '../kit/palette.ts'
import { circle, fill } from '../kit/shapes.ts'
import { blast, painted } from './kit.ts'
import type { Shots } from './shot.ts'

/** A coin stands on its place; it goes round its middle. */
const overCoin = 0.79

export const blasts: Shots = {
  cat1_bullet_end: { ...blast(44, lilac, {}, 4), speed: 3 },
  // seen as an effect: its picture is 36 steps of nothing
  vozi_bomb_boom: painted([8, 8], () => {}, { frames: 12, speed: 3, once: true }),
  // strikes in its second to fourth picture, 224 pixels across
  mucus_boom: { ...blast(290, moss, {}, 9), speed: 7 },
  black_cell_boom: blast(200, '#4A3B66', {}, 10),
  durod_attack_gold_boom: blast(200, gold, {}, 10),
  dovo2_backflip_bullet_boom: blast(180, '#8A5CC8', {}, 12),
  // the circle of the heroine's second fish: the game makes it grow, from the lowest point up
  impact_1: {
    size: [1024, 1024],
    frames: 4,
    speed: 4,
    once: true,
    anchorY: 1,
    outline: false,
    paint(pen, time) {
      const radius = 254
      const hollow = radius * [0.2, 0.62, 0.8, 0.91][Math.round(time * 4)]!
      const band = radius - hollow
      const rings: [share: number, tone: string][] = [
        [0, paper],
        [0.12, rose],
        [0.5, light(rose, 0.5)],
        [0.8, paper],
      ]
      for (const [share, tone] of rings) fill(pen, circle(0, 0, radius - band * share), tone)
      pen.globalCompositeOperation = 'destination-out'
      fill(pen, circle(0, 0, hollow), paper)
    },
  },
  coin_copper_remove: { ...blast(44, '#D98A5C', { rim: brass }, 5), anchorY: overCoin },
  coin_silver_remove: { ...blast(44, '#C9CEDF', { rim: water }, 5), anchorY: overCoin },
  coin_gold_remove: { ...blast(44, gold, { rim: brass }, 5), anchorY: overCoin },
}
