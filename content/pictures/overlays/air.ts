/*
 * Paints the sky and wall overlays (clouds, mist, light shafts, stars, screens, a moon mask) and
 * hands them out as one record, whose keys drawOverlays turns into file names. Clouds, screens and
 * the mask go through hard, which leaves no half-clear pixels; mist, shafts and stars go through
 * soft and keep theirs. Scattered things take their places from dice with a fixed seed, so a
 * rebuild gives the same picture, but one more or one fewer call of chance moves whatever is drawn
 * after it.
 */
import { dice, type Pen, type Picture, soft } from '../kit/canvas.ts'
import { fade, light, mix, night, paper, regions, shade } from '../kit/palette.ts'
import { around, hard } from './pattern.ts'

/** A heap of circles on a flat base, lit from above. */
function cloud(pen: Pen, x: number, base: number, wide: number, colours: readonly string[], seed: number) {
  for (const [i, colour] of colours.entries()) {
    // Seeded anew for each colour, so that all layers get the same six puffs. Later layers shift
    // up and left and shrink, which leaves the first colour showing as shadow below and to the
    // right.
    const chance = dice(seed)
    pen.fillStyle = colour
    pen.beginPath()
    const shift = i * wide * 0.035
    for (let puff = 0; puff < 6; puff++) {
      const along = (puff / 5) * 2 - 1
      // Small at the ends, large in the middle: for a width of 100, from 10 where along is -1 or 1
      // to about 20.6 where it is 0.2, plus up to 3.5 by chance.
      const radius = wide * (0.1 + 0.11 * (1 - along * along) + chance() * 0.035)
      const y = base - radius * 0.75 - shift
      pen.moveTo(x + along * wide * 0.4 + radius, y)
      // arc throws on a negative radius, which a small puff could reach from the fourth colour on:
      // 0.1 of the width less a shift of 0.105. The 7 is just over a full turn.
      pen.arc(x + along * wide * 0.4 - shift, y, Math.max(1, radius - shift), 0, 7)
    }
    pen.fill()
    if (i > 0) continue
    pen.beginPath()
    pen.roundRect(x - wide * 0.52, base - wide * 0.12, wide * 1.04, wide * 0.13, wide * 0.065)
    pen.fill()
  }
}

/** A row of clouds that closes. */
function clouds(width: number, height: number, number: number, colours: readonly string[], seed: number) {
  return hard(width, height, pen => {
    const chance = dice(seed)
    for (let i = 0; i < number; i++) {
      const x = ((i + 0.3 + chance() * 0.4) / number) * width
      const wide = height * (0.75 + chance() * 0.75)
      const base = height * (0.6 + chance() * 0.36)
      // Height 0 makes around repeat sideways only. It calls this function three times, so the
      // chances are drawn outside it and cloud seeds itself; otherwise the copies would differ and
      // the edges would not meet.
      around(pen, width, 0, () => cloud(pen, x, base, wide, colours, seed + i))
    }
  })
}

/** Sheets of mist one before the other, thinner upwards. */
function fog(width: number, height: number, colour: string, seed: number, thick = 1): Picture {
  return soft(width, height, pen => {
    const sheets = 4
    for (let i = 0; i < sheets; i++) {
      const top = (x: number) => {
        // One full turn over the width. The sines below take whole multiples of it, 2 and 5, so
        // each sheet ends at the height where it began and the picture joins to itself.
        const way = (x / width) * Math.PI * 2
        const wave = Math.sin(way * 2 + seed + i * 2.1) * 0.6 + Math.sin(way * 5 + i * 1.3) * 0.25
        return height * (0.16 + 0.2 * i) + wave * height * 0.13
      }
      pen.fillStyle = fade(colour, (0.2 + i * 0.05) * thick)
      pen.beginPath()
      pen.moveTo(0, height)
      for (let x = 0; x <= width; x += 2) pen.lineTo(x, top(x))
      pen.lineTo(width, height)
      pen.fill()
    }
    const thin = pen.createLinearGradient(0, height * 0.6, 0, height)
    thin.addColorStop(0, fade(colour, 1))
    thin.addColorStop(1, fade(colour, 0))
    // Keeps what is painted, multiplied by the gradient's alpha: untouched down to 60% of the
    // height, gone at the bottom. The gradient's colour does not count. It has to follow all
    // sheets, since it works on the whole picture.
    pen.globalCompositeOperation = 'destination-in'
    pen.fillStyle = thin
    pen.fillRect(0, 0, width, height)
  })
}

/** Sunlight through the surface of a pond. */
const shafts = (): Picture =>
  soft(480, 360, pen => {
    const chance = dice(4)
    for (let i = 0; i < 6; i++) {
      const x = ((i + chance() * 0.6) / 6) * 480
      const wide = 10 + chance() * 34
      const reach = 200 + chance() * 150
      const colour = mix(regions.pond.skyTop, paper, 0.5)
      const fading = pen.createLinearGradient(0, 0, 0, reach)
      fading.addColorStop(0, fade(colour, 0.5))
      fading.addColorStop(0.6, fade(colour, 0.2))
      fading.addColorStop(1, fade(colour, 0))
      around(pen, 480, 0, () => {
        pen.fillStyle = fading
        pen.beginPath()
        pen.moveTo(x, 2)
        pen.lineTo(x + wide, 2)
        // The shaft leans left by 0.34 of its length, 68 pixels for 200, and widens to 1.9 times
        // its upper width.
        pen.lineTo(x + wide * 1.5 - reach * 0.34, reach)
        pen.lineTo(x - wide * 0.4 - reach * 0.34, reach)
        pen.fill()
      })
    }
  })

/** Two pictures, so that they twinkle. */
const stars = (frame: number): Picture =>
  soft(480, 300, pen => {
    const chance = dice(52)
    for (let i = 0; i < 70; i++) {
      // Stays 3 pixels off each edge, so the arms of a bright star, 2 pixels long, are never cut.
      const [x, y] = [3 + Math.floor(chance() * 474), 3 + Math.floor(chance() * 294)]
      const bright = i % 9 === 0
      pen.fillStyle = fade(paper, bright ? 1 : 0.35 + 0.3 * ((i + frame) % 2))
      pen.fillRect(x, y, 1, 1)
      if (!bright) continue
      pen.fillStyle = fade(paper, (i + frame) % 2 ? 0.7 : 0.3)
      pen.fillRect(x - 2, y, 5, 1)
      pen.fillRect(x, y - 2, 1, 5)
    }
  })

const glass = '#4C636E'

/** Dials and curves on the wall of a laboratory, never quite at rest. */
const screens = (frame: number): Picture =>
  hard(480, 200, pen => {
    const chance = dice(9)
    for (let i = 0; i < 6; i++) {
      // Fields of 80: an offset of at most 23 and a width of at most 52 make 75, so screens never
      // touch.
      const [x, y] = [i * 80 + Math.floor(chance() * 24), Math.floor(20 + chance() * 110)]
      const [wide, tall] = [40 + Math.floor(chance() * 3) * 6, 34]
      pen.fillStyle = shade(glass)
      pen.beginPath()
      pen.roundRect(x, y, wide, tall, 6)
      pen.fill()
      // Over the three frames each screen is dim exactly once, and two of the six are dim at a
      // time.
      const isDim = (i + frame) % 3 === 0
      pen.fillStyle = isDim ? '#9DB8BB' : '#DDF3EC'
      pen.beginPath()
      pen.roundRect(x + 3, y + 3, wide - 6, tall - 6, 4)
      pen.fill()
      pen.fillStyle = i % 2 ? '#FF7A45' : glass
      for (let column = 6; column < wide - 7; column += 2) {
        const wave = Math.sin(column * 0.28 + i + frame * 2) * 7
        pen.fillRect(x + column, Math.round(y + tall / 2 + wave), 2, 2)
      }
    }
  })

/** What hides all but a crescent of the moon over the count's hall, until it drifts off. */
const moonMask = (): Picture =>
  hard(320, 320, pen => {
    const dark = mix('#1B2450', night, 0.4)
    pen.fillStyle = dark
    pen.beginPath()
    pen.arc(160, 160, 120, 0, 7)
    pen.fill()
    // The first colour is the disc's own, so that layer melts into it and only the lighter second
    // one stands out.
    cloud(pen, 170, 262, 230, [dark, mix(dark, '#4C5C96', 0.25)], 5)
  })

/** What fills the air, by picture. */
export const air = (): Record<string, Picture> => ({
  clouds: clouds(640, 100, 4, [mix(regions.purrow.far, paper, 0.55), light('#FFF0D8', 0.5)], 3),
  clouds_far: clouds(480, 56, 6, ['#C3D3EF', '#E4F2FF'], 14),
  clouds_near: clouds(800, 150, 4, ['#E4F2FF', '#FFFFFF'], 29),
  fog: fog(640, 130, '#E6F4FF', 1),
  night_fog: fog(640, 120, mix(night, '#B79BE0', 0.75), 2),
  haze: fog(640, 180, '#B9E06A', 5, 0.8),
  shafts: shafts(),
  stars0: stars(0),
  stars1: stars(1),
  screens0: screens(0),
  screens1: screens(1),
  screens2: screens(2),
  dracula_moon_mask: moonMask(),
})
