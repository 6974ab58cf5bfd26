/*
 * Lists the bullets by the names of their pictures. Most are a ready shape from the kit with a
 * size and a colour; where none will do, `painted` gets a painter of its own, which draws around
 * the origin and can move with `time`. Wrappers like `spinning` and `upright` take a shot and give
 * back another. Several painters lay a slightly larger shape in the danger colour beneath the real
 * one, so that a rim of it shows.
 */
import {
  alarm,
  danger,
  leaf,
  light,
  lilac,
  moss,
  paper,
  rose,
  shade,
  slate,
  stone,
  water,
} from '../kit/palette.ts'
import { box, circle, fill, inside, polygon, put, wave } from '../kit/shapes.ts'
import {
  aim,
  blade,
  hers,
  lightning,
  orb,
  painted,
  puff,
  pupil,
  ray,
  shard,
  soap,
  spinning,
  upright,
} from './kit.ts'
import type { Shots } from './shot.ts'

const ice = '#8FD8E8'
const spark = '#7FD4FF'
const signal = '#FF7A45'
const yawn = '#B9E06A'

/** By the names of their pictures; as large as what they hit. */
export const bullets: Shots = {
  // the heroine's
  quarn_zxc_bullet1: blade([380, 390], rose, hers),
  wind_prop: blade([98, 160], '#BFE8DC', hers),
  water_bubble_red: soap(142, '#F7A3B0'),
  water_bubble_red_move: soap(142, '#F7A3B0'),
  // Wood and Pond
  cat1_bullet_run: soap(36, lilac),
  mushroom_bullet: puff(20, '#F26D5B'),
  glass_mon_bullet: shard([24, 16], ice),
  tortoise_bullet: spinning(
    painted([44, 44], pen => {
      const shell = circle(0, 0, 9)
      // Larger than the shell by 1.4, which is the width of the rim.
      fill(pen, circle(0, 0, 10.4), danger)
      fill(pen, shell, '#B9785A')
      // The spot at (4, -4) reaches 5.7 + 3.4 = 9.1 from the middle, past the shell's 9, so it has
      // to be cut.
      inside(pen, shell, () => {
        for (const [x, y] of [
          [-4, -3],
          [4, -4],
          [0, 4],
        ] as const)
          put(pen, circle(x, y, 3.4), light('#B9785A', 0.35), '#7E4F3E')
      })
    }),
  ),
  // Clouds
  lightning: lightning([20, 44]),
  iron_pie: spinning(
    painted([76, 76], pen => {
      fill(pen, circle(0, 0, 18), danger)
      put(pen, circle(0, 0, 16), slate)
      put(pen, circle(0, 0, 9), stone)
      // A step of 1.047 radians is a sixth of a turn. The rivets reach from 10.8 to 14.4, so they
      // stay on the ring between radius 9 and 16.
      for (let i = 0; i < 6; i++)
        fill(pen, circle(Math.cos(i * 1.047) * 12.6, Math.sin(i * 1.047) * 12.6, 1.8), paper)
      fill(pen, circle(-3, -3, 3), light(stone, 0.5))
    }),
    6,
  ),
  volmira_bullet: upright(ray([96, 50], spark)),
  // Old town
  plague_eye_bullet: orb(34, yawn, {}, pupil(moss)),
  evil_wall_thick_bullet: orb(48, '#8E5AA8', {}, pupil(yawn)),
  evil_eye_laser: ray([1920, 40], yawn),
  // harmless in flight; where it lands it swells and blinks
  mucus: puff(40, moss, { rim: shade(moss) }),
  mucus_ready_boom: painted(
    [60, 60],
    (pen, time) => {
      // Width is multiplied by the swell and height divided by it, so the blob keeps its area. A
      // swell of 1.12 gives 13.4 by 9.8.
      const swell = 1 + wave(time) * 0.12
      // The 1.2 is added after the swelling, so the rim stays equally thick.
      fill(pen, circle(0, 0, 12 * swell + 1.2, 11 / swell + 1.2), danger)
      fill(pen, circle(0, 0, 12 * swell, 11 / swell), time < 0.5 ? alarm : light(moss, 0.3))
      fill(pen, circle(-3, -3.6, 3.4, 2.4, -0.7), paper)
    },
    { frames: 4, speed: 4 },
  ),
  crow_laser: ray([36, 68], lilac),
  // Tower and the count's house
  durod_fairy_water_bullet: soap(24, water),
  durod_ice_spike: shard([64, 18], ice),
  durod_fairy_gold_laser_ready: aim([96, 36]),
  durod_fairy_gold_laser_start: ray([96, 36], '#F5B942'),
  durod_fairy_gold_laser: orb(36, '#F5B942'),
  dracula_doll_thunder: lightning([60, 960], 5),
  dracula_doll_thunder_bullet: orb(30, spark),
  dracula_blood_laser: ray([36, 48], alarm),
  dracula_energy_ball_laser: ray([48, 100], lilac),
  nightmare_vozi_laser: ray([100, 40], rose),
  nightmare_vozi_laser2: ray([100, 22], '#822626'),
  // Garden and laboratory
  electron_cat_bullet: orb(22, spark),
  mechine_cat1_bullet: upright(shard([32, 20], signal)),
  mechine_cat3_bullet: orb(40, signal),
  // Snow
  gorilla_bullet: upright(shard([32, 16], ice)),
  ice_magic_bullet_small: orb(20, ice),
  heart_ice_spike_small: upright(shard([28, 14], '#D8F6FF')),
  heart_spatula_bullet: painted([44, 80], pen => {
    put(pen, box(-2, 2, 4, 17, 2), '#B97A2E')
    // One unit larger than the blade on each side, and over the end of the handle.
    fill(pen, box(-8, -18, 16, 20, 3), danger)
    put(pen, box(-7, -17, 14, 18, 3), stone)
    // Slots 1.8 wide at steps of 3.2 leave bars of 1.4 between them.
    for (const x of [-4, -0.8, 2.4]) fill(pen, box(x, -14, 1.8, 11), slate)
  }),
  ice_laser: upright(ray([100, 46], ice)),
  // Barrier
  contaminants_bullet: puff(34, moss),
  follow_bullet: orb(28, leaf),
  warning: painted(
    [48, 48],
    (pen, time) => {
      // Just the sign's ground blinks; the mark on it keeps its colour.
      fill(pen, polygon(0, -11, 11.5, 9.5, -11.5, 9.5), time < 0.5 ? danger : alarm)
      fill(pen, box(-1, -5, 2, 8), '#3B1424')
      fill(pen, box(-1, 5, 2, 2), '#3B1424')
    },
    { frames: 2, speed: 8, largest: 2 },
  ),
}
