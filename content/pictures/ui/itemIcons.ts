import { equipment } from '../../../src/combatdata/items/equipment.ts'
import type { EquipmentType } from '../../../src/combatdata/items/Item.ts'
import { type Picture, soft } from '../kit/canvas.ts'
import {
  alarm,
  blush,
  brass,
  deep,
  gold,
  ink,
  leaf,
  light,
  lilac,
  moss,
  paper,
  paperShade,
  rose,
  shade,
  slate,
  stone,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { all, box, cord, cut, disc, type Icon, shine, spot } from './iconKit.ts'
import { star } from './shapes.ts'

const crust = '#D99A5A'
const cream = '#FFFBEF'
const iron = '#6E7C8C'
const eye = (x: number, y: number) => all(spot(paper, [x, y, 2.1]), spot(ink, [x + 0.4, y, 1.2]))
const steam = cord(paper, 1.8, 'M-5 -9 q-2 -2.5 0 -5 M1 -9 q-2 -2.5 0 -5 M7 -9 q-2 -2.5 0 -5')

const weapons: Icon[] = [
  // herring
  all(
    cut(shade(water), 'M-8 0 L-14 -7 L-12 0 L-14 7 Z'),
    cut(water, 'M-9 0 C-5 -8 8 -8 14 1 C8 7 -4 7 -9 0 Z'),
    spot(paper, [1, 3.6, 1.5], [5, 3.4, 1.5], [-3, 3, 1.3]),
    eye(8.5, -1),
  ),
  // pufferfish
  all(
    cut(shade(gold), 'M-8 0 L-15 -7 L-13 0 L-15 7 Z'),
    cut(
      gold,
      'M-9 0 L-11 -6 L-6 -6 L-5 -12 L-1 -9 L3 -14 L5 -9 L10 -10 L10 -5 L13 0 L10 5 L10 10 L5 9 L3 14 L-1 9 L-5 12 L-6 6 L-11 6 Z',
    ),
    cut(cream, 'M-6 2 L11 2 Q8 9 2 9 Q-4 8 -6 2 Z'),
    cut(shade(gold), 'M-3 -2 L-7 3 L-1 4 Z'),
    eye(5, -3),
  ),
  // swordfish
  all(
    cut(shade(deep), 'M-9 2 L-14 -6 L-13 3 L-14 11 Z'),
    cut(deep, 'M-6 -3 L-5 -12 L1 -3 Z'),
    cut(paperShade, 'M2 -1 L15 1 L2 4 Z'),
    cut(deep, 'M-10 2 C-7 -6 0 -6 5 1 C1 8 -6 8 -10 2 Z'),
    eye(0.5, -0.5),
  ),
  // moonfish
  all(
    cut(shade(lilac), 'M-4 -8 L-1 -15 L4 -8 Z'),
    cut(shade(lilac), 'M-4 8 L-1 15 L4 8 Z'),
    cut(shade(lilac), 'M-8 -7 Q-14 0 -8 7 Z'),
    disc(1, 0, 10, 9.5, lilac),
    spot(light(lilac, 0.5), [-3, -2, 2.2], [-1, 4, 1.5]),
    eye(6, -2),
  ),
]

const consumables: Icon[] = [
  // herring roll
  all(
    cut(crust, 'M-13 6 Q-13 12 0 12 Q13 12 13 6 Z'),
    cut(water, 'M-12 4 L-15 -2 L-9 1 L12 1 L13 5 Z'),
    cut(leaf, 'M-10 2 q3 4 6 0 q3 4 6 0 q3 4 6 0 L8 5 L-10 5 Z'),
    cut(crust, 'M-11 1 Q-11 -10 1 -10 Q12 -10 12 1 Z'),
    spot(cream, [-4, -5, 1.1], [1, -7, 1.1], [6, -4, 1.1]),
  ),
  // pie
  all(
    cut(rose, 'M-10 3 L-8 12 L8 12 L10 3 Z'),
    disc(0, 1, 13, 6.5, crust),
    disc(0, -1, 9, 4, wine),
    cord(crust, 1.8, 'M-7 -2 L7 0 M-4 -4 L-3 2 M3 -4.5 L3 2.5'),
  ),
  // soup
  all(
    steam,
    cut(alarm, 'M-13 -2 Q-12 12 0 12 Q12 12 13 -2 Z'),
    disc(0, -2, 13, 3.8, gold),
    spot(moss, [-4, -2, 1.3], [5, -1.4, 1.3]),
  ),
  // peppermint tea
  all(
    cord(paper, 2.6, 'M8 -2 Q15 -2 13 3 Q11 7 7 6'),
    cut(paper, 'M-11 -4 L9 -4 Q9 10 -1 10 Q-11 10 -11 -4 Z'),
    disc(-1, -4, 10, 3, leaf),
    cut(moss, 'M-2 -4 Q-7 -14 4 -14 Q5 -7 -2 -4 Z'),
  ),
  // honey milk
  all(
    cut(cream, 'M-6 -6 L-6 -11 L4 -11 L4 -6 L8 -1 L8 13 L-10 13 L-10 -1 Z'),
    box(-7, -14, 12, 4, gold, 1),
    cut(gold, 'M-10 2 L8 2 L8 8 Q4 5 1 8 Q-2 11 -5 8 Q-8 6 -10 8 Z'),
  ),
  // blanket
  all(
    box(-13, 3, 26, 9, lilac, 4),
    box(-13, -4, 26, 9, light(lilac), 4),
    box(-13, -11, 26, 9, lilac, 4),
    cord(rose, 1.7, 'M-6 -10 L-6 11 M6 -10 L6 11'),
  ),
]

/** A cut stone with a sign in it. */
const gem = (colour: string, sign: string): Icon =>
  all(
    cut(colour, 'M-7 -13 L7 -13 L14 -3 L0 14 L-14 -3 Z'),
    cut(light(colour, 0.45), 'M-7 -13 L7 -13 L14 -3 L-14 -3 Z'),
    cord(paper, 2.6, sign),
  )
const stones: Icon[] = [
  gem(rose, 'M-6 -6 L-1 -1 L-6 4 M1 -6 L6 -1 L1 4'),
  gem(brass, 'M0 -8 L0 4 M-5 -1 L0 4 L5 -1'),
  gem(teal, 'M4 -6 A6 6 0 1 0 6 1 M6 -8 L5 -4.5 L1 -5'),
  gem(leaf, 'M-6 -8 L-6 2 M-2 3 L5 -5 M0 -6 L5 -5 L5 0'),
  gem(slate, 'M-7 -5 L7 -5 M-5 2 L5 2 M2 -1 L5 2 L2 5'),
  gem(lilac, 'M-7 -1 Q0 -13 7 -1 Z M0 -2 L0 6'),
  gem(alarm, 'M0 -8 L0 5 M-5 -3 L0 -8 L5 -3'),
  gem(deep, 'M-4 -8 L4 -8 L-4 4 L4 4 Z'),
]

const ornaments: Icon[] = [
  // kind magnet
  all(
    cord(alarm, 5.4, 'M-8 -8 L-8 1 A8 8 0 0 0 8 1 L8 -8'),
    box(-11, -13, 6, 5, paper, 0),
    box(5, -13, 6, 5, paper, 0),
    cut(rose, 'M0 3 C-7 -2 -4 -8 0 -4 C4 -8 7 -2 0 3 Z'),
  ),
  // thick soles
  all(
    cut(wine, 'M-8 -13 L2 -13 L3 -3 Q13 -2 13 4 L-8 4 Z'),
    box(-10, 4, 25, 8, brass, 2),
    cord(paper, 1.6, 'M-4 -9 L1 -9 M-4 -5 L1 -5'),
  ),
  // birthday candle
  all(
    box(-4, -3, 8, 16, paper, 1),
    cord(rose, 1.8, 'M-2.5 3 L2.5 0 M-2.5 8 L2.5 5 M-2.5 12 L2.5 9'),
    cut(gold, 'M0 -15 Q7 -8 3 -4 Q0 -2 -3 -4 Q-7 -8 0 -15 Z'),
    spot(alarm, [0, -6, 1.8]),
  ),
  // bow
  all(
    cut(shade(alarm), 'M-2 2 L-9 13 L-3 11 L0 4 L3 11 L9 13 L2 2 Z'),
    cut(alarm, 'M0 -1 L-13 -10 Q-16 0 -13 8 Z'),
    cut(alarm, 'M0 -1 L13 -10 Q16 0 13 8 Z'),
    box(-4, -5, 8, 8, rose, 3),
  ),
  // pillow feather
  all(cut(cream, 'M-9 10 Q-13 -6 10 -13 Q13 1 2 6 L-3 5 L-4 9 Z'), cord(stone, 1.6, 'M-12 14 Q-6 3 6 -8')),
  // ticking egg
  all(
    cut(blush, 'M0 -14 C8 -14 12 -1 12 4 C12 10 6 13 0 13 C-6 13 -12 10 -12 4 C-12 -1 -8 -14 0 -14 Z'),
    disc(0, 2, 7, 7, cream),
    cord(ink, 1.7, 'M0 -2.5 L0 2 L3.5 4'),
  ),
  // curious nose
  all(
    cord(ink, 1.5, 'M-14 -4 L-5 1 M-14 5 L-5 4 M14 -4 L5 1 M14 5 L5 4'),
    disc(-4.5, 7, 5.5, 4.5, paper),
    disc(4.5, 7, 5.5, 4.5, paper),
    cut(rose, 'M-8 -7 Q0 -11 8 -7 Q7 2 0 4 Q-7 2 -8 -7 Z'),
    shine(-3, -5),
  ),
  // jack-in-the-box
  all(
    cord(stone, 1.8, 'M0 3 L-4 1 L4 -1 L-4 -3 L3 -5'),
    disc(0, -8, 5, 5, paper),
    cut(alarm, 'M-5 -9 L0 -15 L5 -9 Z'),
    box(-10, 3, 20, 10, teal, 1),
    pen => star(pen, 0, 8, 3.6, gold),
  ),
  // dandelion clock
  all(
    cord(moss, 2, 'M0 2 Q1 9 -2 14'),
    disc(0, -4, 10, 10, cream),
    cord(stone, 1.3, 'M0 -4 L0 -12 M0 -4 L7 -8 M0 -4 L7 1 M0 -4 L0 4 M0 -4 L-7 1 M0 -4 L-7 -8'),
    spot(brass, [0, -4, 2.2]),
  ),
  // sandman's pouch
  all(
    cut(deep, 'M-4 -6 Q-15 4 -10 11 Q0 15 10 11 Q15 4 4 -6 Z'),
    cut(deep, 'M-4 -6 L-8 -13 L0 -11 L8 -13 L4 -6 Z'),
    cord(gold, 2, 'M-5 -6 L5 -6'),
    pen => star(pen, 0, 5, 4.5, gold),
  ),
  // fishing hook
  all(
    cord(iron, 2.8, 'M5 -9 L5 4 A6.5 6.5 0 0 1 -8 4 L-8 -1'),
    cut(iron, 'M-12 2 L-8 -7 L-5 1 Z'),
    disc(5, -11, 3, 3, alarm),
  ),
  // ring
  all(
    cord(gold, 3, 'M0 -5 A8.5 8.5 0 1 0 0.1 -5'),
    cut(teal, 'M-5 -14 L5 -14 L7 -10 L0 -3 L-7 -10 Z'),
    shine(-2, -11),
  ),
  // door knocker
  all(
    disc(0, -5, 9, 8.5, brass),
    cut(brass, 'M-9 -7 L-9 -14 L-3 -12 Z'),
    cut(brass, 'M9 -7 L9 -14 L3 -12 Z'),
    spot(ink, [-3.5, -6, 1.4], [3.5, -6, 1.4]),
    cord(gold, 2.6, 'M-6 -1 A7 7 0 1 0 6 -1'),
  ),
  // soap bubble
  all(
    disc(-1, 1, 11.5, 11.5, light(water, 0.6)),
    cord(rose, 1.6, 'M-8 5 Q-4 10 3 9'),
    cord(cream, 2.2, 'M-8 -2 Q-7 -7 -2 -7'),
    disc(11, -11, 3, 3, light(water, 0.6)),
  ),
  // good manners
  all(
    cord(stone, 2.6, 'M-10 12 L5 -5'),
    cord(stone, 2.2, 'M4 -12 L2 -4 L9 -3 M12 -5 L6 -4 M8 -13 L5 -4'),
    cord(brass, 3.4, 'M10 12 L4 5'),
    cut(light(stone, 0.6), 'M5 6 L-11 -12 Q-13 -2 1 9 Z'),
  ),
  // kite
  all(
    cord(brass, 1.6, 'M0 5 Q-8 6 -5 10 Q-2 13 -11 14'),
    cut(rose, 'M4 -15 L13 -6 L0 6 L-5 -8 Z'),
    cut(gold, 'M4 -15 L13 -6 L4 -5 Z'),
    cut(teal, 'M-5 -8 L4 -5 L0 6 Z'),
  ),
  // pepper mill
  all(
    cut(wine, 'M-8 13 L-4 -3 L4 -3 L8 13 Z'),
    box(-7, -7, 14, 5, gold, 2),
    disc(0, -11, 4.5, 4, wine),
    spot(ink, [12, 12, 1.5], [12, 7, 1.2], [-12, 10, 1.4]),
  ),
  // tuning fork
  all(
    cord(light(stone, 0.4), 3, 'M-5 -12 L-5 -2 Q-5 3 0 3 Q5 3 5 -2 L5 -12 M0 3 L0 13'),
    cord(alarm, 1.7, 'M-11 -11 Q-14 -7 -11 -3 M11 -11 Q14 -7 11 -3'),
  ),
  // iron heel
  all(
    cut(slate, 'M-12 -10 L-4 -8 Q2 2 13 4 L13 9 L1 9 L-6 2 L-6 13 L-12 13 Z'),
    cord(light(slate, 0.5), 1.6, 'M-10 -6 L-10 9'),
  ),
  // cherry stones
  all(
    cord(moss, 2, 'M-6 3 Q-3 -8 6 -13 Q6 -5 7 2'),
    cut(leaf, 'M6 -13 Q-4 -16 -7 -9 Q0 -7 6 -13 Z'),
    disc(-6, 7, 6, 6, alarm),
    disc(7, 6, 6, 6, alarm),
    shine(-8, 5),
    shine(5, 4),
  ),
  // moon pebble
  all(
    cut(gold, 'M5 -14 A14 14 0 1 0 13 7 A11 11 0 0 1 5 -14 Z'),
    spot(shade(gold), [-7, 2, 2], [-3, 8, 1.5], [-5, -5, 1.2]),
  ),
  // wet sponge
  all(
    box(-13, -10, 26, 16, gold, 5),
    spot(shade(gold), [-7, -5, 2], [1, -1, 2.2], [7, -6, 1.6], [-5, 2, 1.4], [8, 2, 1.4]),
    cut(water, 'M-5 8 Q-9 14 -5 14 Q-1 14 -5 8 Z'),
    cut(water, 'M6 7 Q2 13 6 13 Q10 13 6 7 Z'),
  ),
  // second breakfast
  all(
    disc(0, 3, 14, 10, light(water, 0.5)),
    cut(cream, 'M-9 1 Q-6 -6 1 -4 Q10 -6 9 2 Q11 8 2 8 Q-7 10 -9 1 Z'),
    disc(0, 1, 4, 3.6, gold),
  ),
  // loud rucksack
  all(
    cord(brass, 2.4, 'M-3 -10 Q0 -16 3 -10'),
    box(-10, -10, 20, 23, leaf, 6),
    box(-7, 2, 14, 8, moss, 2),
    cord(paper, 1.7, 'M-6 -4 L6 -4'),
    spot(gold, [0, 5, 1.6]),
  ),
  // night light
  all(
    spot('rgba(255, 227, 110, 0.55)', [0, -2, 15]),
    cut(gold, 'M-9 2 Q-9 -12 0 -12 Q9 -12 9 2 Z'),
    cut(lilac, 'M-5 2 L5 2 L8 12 L-8 12 Z'),
    spot(cream, [-3, -5, 2], [4, -3, 1.5]),
  ),
  // stubborn fish
  all(
    cut(shade(teal), 'M-5 8 L-11 14 L0 12 L11 14 L5 8 Z'),
    cut(teal, 'M0 -14 C10 -8 9 6 0 10 C-9 6 -10 -8 0 -14 Z'),
    eye(-3.5, -3),
    eye(3.5, -3),
    cord(ink, 1.7, 'M-7 -8 L-2 -6 M7 -8 L2 -6 M-3 4 Q0 1.5 3 4'),
  ),
]

const cell = 32
const columns = 12

const drawn: Record<EquipmentType, Icon[]> = { weapons, consumables, stones, ornaments }

/** Everything that the heroine can carry, each kind from a row of its own on. */
export function icons(): Picture {
  for (const [type, rows] of Object.entries(equipment)) {
    const { length } = drawn[type as EquipmentType]
    if (length !== rows.length) throw new Error(`itemIcons.ts has ${length} ${type}, the game ${rows.length}`)
  }
  return soft(columns * cell, 6 * cell, pen => {
    for (const [row, kind] of Object.values(drawn).entries())
      for (const [i, icon] of kind.entries()) {
        pen.save()
        pen.translate(((i % columns) + 0.5) * cell, (row + Math.trunc(i / columns) + 0.5) * cell)
        pen.scale(0.96, 0.96)
        icon(pen)
        pen.restore()
      }
  })
}
