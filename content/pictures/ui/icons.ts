import { type Picture, soft } from '../kit/canvas.ts'
import {
  alarm,
  brass,
  gold,
  ink,
  leaf,
  light,
  lilac,
  paper,
  paperShade,
  rose,
  shade,
  slate,
  teal,
  water,
  wine,
} from '../kit/palette.ts'
import { all, box, disc, filled, type Icon, shape, shine, small, tilted } from './iconKit.ts'
import { arrow, catHead, fishMark, star } from './shapes.ts'

const fish = (colour: string): Icon => all(pen => fishMark(pen, 0, 0, 28, colour), shine(2, -3))
const bottle = (colour: string): Icon =>
  all(box(-3, -13, 6, 6, brass), disc(0, 4, 9, 9, colour), box(-3, -8, 6, 5, paper, 1), shine(-4, 1))
const bellIcon: Icon = all(
  shape(gold, -11, 8, -7, 3, -6, -6, 0, -11, 6, -6, 7, 3, 11, 8),
  disc(0, 10, 2.6, 2.6, brass),
  shine(-3, -3),
)
const starIcon =
  (colour: string): Icon =>
  pen =>
    star(pen, 0, 0, 11, colour)
const heart =
  (colour: string): Icon =>
  pen => {
    pen.beginPath()
    pen.moveTo(0, 10)
    pen.bezierCurveTo(-18, -2, -9, -15, 0, -5)
    pen.bezierCurveTo(9, -15, 18, -2, 0, 10)
    filled(pen, colour)
    shine(-5, -4)(pen)
  }
const turned =
  (degrees: number, colour: string): Icon =>
  pen =>
    arrow(pen, 0, 0, 17, degrees, colour)
const boot = (colour: string): Icon => all(shape(colour, -7, -11, 2, -11, 3, 2, 11, 4, 11, 10, -7, 10))
const shield = (colour: string): Icon =>
  all(shape(colour, -9, -10, 9, -10, 9, 2, 0, 12, -9, 2), shine(-3, -4))
const drop = (colour: string): Icon => all(shape(colour, 0, -12, 8, 3, 5, 10, -5, 10, -8, 3), shine(-2, 3))
const flame = all(
  shape(alarm, 0, -12, 8, 0, 6, 10, -6, 10, -8, 0),
  small(shape(gold, 0, -8, 6, 2, 4, 9, -4, 9, -6, 2), 0.7),
)
const bolt = shape(gold, 3, -13, -8, 2, -1, 2, -4, 13, 8, -3, 1, -3)
const cat =
  (fur: string): Icon =>
  pen =>
    catHead(pen, 0, 2, 24, fur, 'happy')
const yarn = (colour: string): Icon =>
  all(disc(0, 0, 11, 11, colour), pen => {
    pen.strokeStyle = shade(colour)
    pen.lineWidth = 1.6
    for (const turn of [0, 0.9, 1.8]) {
      pen.beginPath()
      pen.ellipse(0, 0, 9, 4, turn, 0, 7)
      pen.stroke()
    }
  })

/** One cell a kind of buff, in the order of the buff table. */
const buffs: Icon[] = [
  shield(gold),
  all(shield(water), small(turned(-90, paper), 0.5)),
  all(shield(slate), small(turned(90, alarm), 0.5)),
  all(fish(rose), small(turned(-90, gold), 0.6)),
  all(fish(slate), small(turned(90, alarm), 0.6)),
  all(boot(slate), small(turned(90, alarm), 0.6)),
  all(boot(leaf), small(turned(0, gold), 0.6)),
  all(boot(lilac), small(turned(180, alarm), 0.6)),
  starIcon(teal),
  drop(slate),
  drop(gold),
  heart(slate),
  heart(leaf),
  flame,
  bolt,
  yarn(lilac),
]

export const buffIcons = (): Picture =>
  soft(384, 24, pen => {
    for (const [i, icon] of buffs.entries()) {
      pen.save()
      pen.translate(i * 24 + 12, 12)
      pen.scale(0.74, 0.74)
      icon(pen)
      pen.restore()
    }
  })

/** `drawn`: how large the thing itself is, in the middle. */
const single = (icon: Icon, size: number, drawn = size): Picture =>
  soft(size, size, pen => {
    pen.translate(size / 2, size / 2)
    pen.scale(drawn / 34, drawn / 34)
    icon(pen)
  })

/** The way of a blow through the air, around the middle. */
const swing =
  (colour: string, radius: number, from: number, to: number): Icon =>
  pen => {
    pen.lineCap = 'round'
    for (const [width, stroke] of [
      [4.6, ink],
      [2.2, colour],
    ] as const) {
      pen.strokeStyle = stroke
      pen.lineWidth = width
      pen.beginPath()
      pen.arc(0, 0, radius, from, to)
      pen.stroke()
    }
  }
const foldedMap = all(
  shape(paper, -12, -7, -4, -10, -4, 7, -12, 10),
  shape(paperShade, -4, -10, 4, -7, 4, 10, -4, 7),
  shape(paper, 4, -7, 12, -10, 12, 7, 4, 10),
  shape(alarm, 6, -4, 10, -5, 8, 2),
)

const hopping: Icon = pen => {
  pen.save()
  pen.translate(-1, -5)
  tilted(small(boot(leaf), 0.84), -14)(pen)
  pen.restore()
}

/** What round buttons on the touch screen are for. */
const touchIcons: Record<string, Icon> = {
  attack: all(swing(paper, 13, -1.9, 0.4), tilted(small(fish(water), 0.86), -38)),
  subattack: all(
    swing(paper, 13.5, -2.3, -0.6),
    swing(paper, 13.5, 0.8, 2.5),
    tilted(small(fish(rose), 0.76), 24),
  ),
  // no arrow: that stands on signs, for the way up
  jump: all(...[-6, 0, 6].map(x => box(x - 1.4, 6, 2.8, 8 - Math.abs(x) / 3, paper, 1)), hopping),
  bullet: all(
    pen => arrow(pen, -6, 0, 14, 0, light(gold, 0.4)),
    pen => arrow(pen, 5, 0, 16, 0, gold),
  ),
  zxc: starIcon(teal),
  consumable: bottle(rose),
  map: foldedMap,
}

/** Pictures that show one thing alone. */
export const things: Record<string, Picture> = {
  bell: single(bellIcon, 48, 32),
  joycoin: single(all(disc(0, 0, 12, 12, gold), small(cat(paper), 0.6)), 48, 32),
  skillst: single(all(starIcon(gold), small(fish(water), 0.6)), 32),
  hpst: single(all(heart(rose), small(turned(-90, paper), 0.5)), 32),
  normal_attack_icon: single(fish(water), 32),
  up_attack_icon: single(all(fish(water), small(turned(-90, gold), 0.7)), 32),
  down_attack_icon: single(all(fish(water), small(turned(90, gold), 0.7)), 32),
  dash_icon: single(boot(wine), 32),
  hpmax_icon: single(heart(rose), 32),
  revert_step: single(turned(180, teal), 32),
  menu_item_equip: single(starIcon(gold), 24),
  menu_skill_plus: single(all(box(-3, -12, 6, 24, ink, 1), box(-12, -3, 24, 6, ink, 1)), 16),
  menu_skill_arrow: single(turned(-90, rose), 40),
  menu_skill_equal: single(all(box(-12, -9, 24, 6, ink, 1), box(-12, 4, 24, 6, ink, 1)), 16),
  boss_destination: single(all(disc(0, 0, 12, 12, wine), small(cat(slate), 0.7)), 48),
  ...Object.fromEntries(Object.entries(touchIcons).map(([name, icon]) => [name, single(icon, 96)])),
}
