import { type Pen, type Picture, soft } from '../kit/canvas.ts'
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
import { arrow, catHead, fishMark, star, triangle } from './shapes.ts'

/** Drawn in a square of 32, the middle at the origin. */
type Icon = (pen: Pen) => void

const filled = (pen: Pen, colour: string) => {
  pen.lineJoin = 'round'
  pen.strokeStyle = ink
  pen.lineWidth = 2.4
  pen.stroke()
  pen.fillStyle = colour
  pen.fill()
}
const disc =
  (x: number, y: number, width: number, height: number, colour: string): Icon =>
  pen => {
    pen.beginPath()
    pen.ellipse(x, y, width, height, 0, 0, 7)
    filled(pen, colour)
  }
const box =
  (x: number, y: number, width: number, height: number, colour: string, round = 2): Icon =>
  pen => {
    pen.beginPath()
    pen.roundRect(x, y, width, height, round)
    filled(pen, colour)
  }
const shape =
  (colour: string, ...points: number[]): Icon =>
  pen => {
    triangle(pen, ...points)
    filled(pen, colour)
  }
const shine =
  (x: number, y: number): Icon =>
  pen => {
    pen.fillStyle = paper
    pen.beginPath()
    pen.ellipse(x, y, 2.6, 1.5, -0.6, 0, 7)
    pen.fill()
  }
const all =
  (...parts: Icon[]): Icon =>
  pen => {
    for (const part of parts) part(pen)
  }

const fish = (colour: string): Icon => all(pen => fishMark(pen, 0, 0, 28, colour), shine(2, -3))
const bottle = (colour: string): Icon =>
  all(box(-3, -13, 6, 6, brass), disc(0, 4, 9, 9, colour), box(-3, -8, 6, 5, paper, 1), shine(-4, 1))
const fruit = (colour: string): Icon =>
  all(disc(0, 3, 9.5, 9, colour), shape(leaf, 0, -6, 8, -12, 6, -4), shine(-4, -1))
const loaf = (colour: string): Icon =>
  all(disc(0, 2, 12, 8, colour), pen => {
    pen.strokeStyle = light(colour, 0.5)
    pen.lineWidth = 2
    for (const x of [-5, 0, 5]) {
      pen.beginPath()
      pen.moveTo(x - 2, -1)
      pen.lineTo(x + 2, 4)
      pen.stroke()
    }
  })
const cup = (colour: string): Icon =>
  all(disc(8, 2, 4, 4, paper), shape(paper, -10, -6, 8, -6, 6, 10, -8, 10), disc(-1, -6, 9, 3, colour))
const cake = (colour: string): Icon =>
  all(
    shape(paperShade, -12, 8, -12, -2, 12, -6, 12, 8),
    shape(colour, -12, -2, 12, -6, 4, -11),
    disc(1, -11, 3, 3, alarm),
  )
const gem = (colour: string): Icon =>
  all(shape(colour, 0, -12, 10, -4, 7, 9, -7, 9, -10, -4), pen => {
    pen.fillStyle = light(colour, 0.55)
    triangle(pen, 0, -10, 4, -3, -1, 3, -7, -3)
    pen.fill()
  })
const charm = (colour: string, mark: Icon): Icon =>
  all(
    pen => {
      pen.strokeStyle = wine
      pen.lineWidth = 2
      pen.beginPath()
      pen.arc(0, -9, 5, Math.PI, 0)
      pen.stroke()
    },
    disc(0, 2, 11, 11, colour),
    mark,
  )
const small =
  (icon: Icon, size: number): Icon =>
  pen => {
    pen.save()
    pen.translate(0, 2)
    pen.scale(size, size)
    icon(pen)
    pen.restore()
  }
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
const feather = (colour: string): Icon => all(shape(colour, -9, 11, -7, -2, 9, -12, 5, 3))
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

/** Rows of the sheet: fish to throw, food, ability stones, then charms in three rows. */
const rows: Icon[][] = [
  [
    fish(water),
    fish(rose),
    fish(gold),
    fish(lilac),
    fish(leaf),
    fish(slate),
    fish(alarm),
    fish(teal),
    fish(paper),
    fish(brass),
    fish(deep),
    fish(blush),
  ],
  [
    fish('#C98B5E'),
    bottle(rose),
    cup(paperShade),
    loaf('#D99A5A'),
    fruit(alarm),
    cake(rose),
    bottle(teal),
    fruit(gold),
    cup('#9C6B57'),
    cake(paper),
    bottle(lilac),
    loaf(brass),
  ],
  [
    gem(rose),
    gem(gold),
    gem(teal),
    gem(leaf),
    gem(brass),
    gem(lilac),
    gem(water),
    gem(alarm),
    gem(deep),
    gem(paper),
    gem(slate),
    gem(moss),
  ],
  [
    charm(paper, small(heart(alarm), 0.5)),
    charm(rose, small(starIcon(gold), 0.6)),
    charm(teal, small(boot(brass), 0.55)),
    charm(gold, small(shield(water), 0.55)),
    charm(lilac, small(feather(paper), 0.6)),
    charm(leaf, small(drop(water), 0.55)),
    charm(paper, small(cat(rose), 0.6)),
    charm(wine, small(flame, 0.55)),
    charm(deep, small(bolt, 0.55)),
    charm(paperShade, small(bellIcon, 0.55)),
    charm(stone, small(yarn(rose), 0.55)),
    charm(blush, small(fish(water), 0.55)),
  ],
  [
    cat('#F0A050'),
    yarn(teal),
    feather(rose),
    boot(wine),
    heart(rose),
    shield(teal),
    flame,
    bolt,
    drop(lilac),
    starIcon(paper),
    yarn(gold),
    cat(slate),
  ],
  [
    heart(gold),
    feather(teal),
    shield(wine),
    boot(leaf),
    bellIcon,
    starIcon(lilac),
    cat(paper),
    drop(rose),
    yarn(wine),
    gem(blush),
    fruit(lilac),
    cup(rose),
  ],
]

export function icons(): Picture {
  return soft(384, 192, pen => {
    for (const [y, row] of rows.entries())
      for (const [x, icon] of row.entries()) {
        pen.save()
        pen.translate(x * 32 + 16, y * 32 + 16)
        icon(pen)
        pen.restore()
      }
  })
}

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

const single = (icon: Icon, size: number): Picture =>
  soft(size, size, pen => {
    pen.translate(size / 2, size / 2)
    pen.scale(size / 34, size / 34)
    icon(pen)
  })

const tilted =
  (icon: Icon, degrees: number): Icon =>
  pen => {
    pen.save()
    pen.rotate((degrees * Math.PI) / 180)
    icon(pen)
    pen.restore()
  }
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

/** What round buttons on the touch screen are for. */
const touchIcons: Record<string, Icon> = {
  attack: all(swing(paper, 13, -1.9, 0.4), tilted(small(fish(water), 0.86), -38)),
  subattack: all(
    swing(paper, 13.5, -2.3, -0.6),
    swing(paper, 13.5, 0.8, 2.5),
    tilted(small(fish(rose), 0.76), 24),
  ),
  jump: turned(-90, leaf),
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
  bell: single(bellIcon, 64),
  joycoin: single(all(disc(0, 0, 12, 12, gold), small(cat(paper), 0.6)), 64),
  skillst: single(all(starIcon(gold), small(fish(water), 0.6)), 64),
  hpst: single(all(heart(rose), small(turned(-90, paper), 0.5)), 64),
  normal_attack_icon: single(fish(water), 64),
  up_attack_icon: single(all(fish(water), small(turned(-90, gold), 0.7)), 64),
  down_attack_icon: single(all(fish(water), small(turned(90, gold), 0.7)), 64),
  dash_icon: single(boot(wine), 64),
  hpmax_icon: single(heart(rose), 64),
  revert_step: single(turned(180, teal), 64),
  menu_item_equip: single(starIcon(gold), 24),
  menu_skill_plus: single(all(box(-3, -11, 6, 22, gold), box(-11, -3, 22, 6, gold)), 32),
  menu_skill_equal: single(all(box(-10, -7, 20, 5, gold), box(-10, 3, 20, 5, gold)), 32),
  menu_skill_arrow: single(turned(-90, rose), 32),
  boss_destination: single(all(disc(0, 0, 12, 12, wine), small(cat(slate), 0.7)), 48),
  ...Object.fromEntries(Object.entries(touchIcons).map(([name, icon]) => [name, single(icon, 96)])),
}
