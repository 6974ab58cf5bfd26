/** The picture book's colours, and the one rule for making a shade or a light of them. */
export const ink = '#551717'
/**
 * Also the default outline of crisp and the default rim of put. drawOutline reads it as six hex
 * digits after the #, so another notation would come out as a wrong colour.
 */
export const line = '#3B1424'
/**
 * light pulls the colours it is given toward this one, so a change here moves those tints too.
 */
export const paper = '#FFF4D6'
export const paperShade = '#F0D9AE'
export const rose = '#FF9BB7'
export const blush = '#FEC1D2'
export const wine = '#822626'
export const alarm = '#C10000'
export const skin = '#FFD9B8'
export const skinShade = '#EDB08C'
/**
 * elements.gold repeats this value as its own literal, as elements.wood and elements.water do with
 * leaf and water: a change on one side does not reach the other.
 */
export const gold = '#F5B942'
export const brass = '#B97A2E'
export const leaf = '#8DB255'
export const moss = '#4E7A3A'
export const water = '#5BB8C9'
export const deep = '#2F5D8C'
export const lilac = '#B79BE0'
export const night = '#2A2350'
export const stone = '#8C8AA3'
export const slate = '#565470'
export const teal = '#45B3BA'
/** Durod's elements. */
export const elements = {
  gold: '#F5B942',
  wood: '#8DB255',
  water: '#5BB8C9',
  fire: '#EE6A45',
  soil: '#B98A5A',
} as const
/** Rim of whatever hurts. */
export const danger = '#FFE36E'

/**
 * The fields are plain strings, so the compiler takes any text. A value that goes through mix or
 * fade must be a # and six hex digits, as toRgb expects.
 */
export interface Region {
  skyTop: string
  skyBottom: string
  far: string
  /**
   * Higher than dark in red, green and blue alike, in each entry of regions.
   */
  lit: string
  dark: string
  odd: string
}

/**
 * satisfies checks each entry for the six fields and still keeps the keys known:
 * regions.pond.skyTop compiles, a misspelt region does not. Annotated as Record<string, Region>,
 * it would let any name through.
 */
export const regions = {
  purrow: {
    skyTop: '#FFC9A8',
    skyBottom: '#FFE9C4',
    far: '#DDA48C',
    lit: '#C98B5E',
    dark: '#7E4F3E',
    odd: '#D65C5C',
  },
  wood: {
    skyTop: '#8FC28A',
    skyBottom: '#DDF0B8',
    far: '#5E9668',
    lit: '#7FA650',
    dark: '#6A4A35',
    odd: '#F26D5B',
  },
  pond: {
    skyTop: '#9FE0E0',
    skyBottom: '#2F7FA6',
    far: '#2A6A8E',
    lit: '#5A9C86',
    dark: '#2C5A66',
    odd: '#FFB0D0',
  },
  well: {
    skyTop: '#3A2A4A',
    skyBottom: '#1F1830',
    far: '#4E3A64',
    lit: '#8A6A74',
    dark: '#4A364C',
    odd: '#FFC857',
  },
  mine: {
    skyTop: '#3A2A4A',
    skyBottom: '#1F1830',
    far: '#4E3A64',
    lit: '#8A6A74',
    dark: '#4A364C',
    odd: '#FFC857',
  },
  parlour: {
    skyTop: '#3A2A4A',
    skyBottom: '#1F1830',
    far: '#6B3A52',
    lit: '#C98B5E',
    dark: '#5A3440',
    odd: '#FFC857',
  },
  // Purrow on the evening of the fair
  fair: {
    skyTop: '#3A2F66',
    skyBottom: '#F0A08E',
    far: '#6A4A7C',
    lit: '#C98B5E',
    dark: '#6E4450',
    odd: '#D65C5C',
  },
  clouds: {
    skyTop: '#9FD4FF',
    skyBottom: '#FFF4D6',
    far: '#E4F2FF',
    lit: '#FFFFFF',
    dark: '#C3D3EF',
    odd: '#D99A3A',
  },
  baths: {
    skyTop: '#9FD4FF',
    skyBottom: '#FFF4D6',
    far: '#A9C4D4',
    lit: '#FFFFFF',
    dark: '#C3D3EF',
    odd: '#D99A3A',
  },
  beach: {
    skyTop: '#F2A0A8',
    skyBottom: '#FFE3B0',
    far: '#DDA48C',
    lit: '#FFE3B0',
    dark: '#D9AE80',
    odd: '#D65C5C',
  },
  // Penny's larder, as a mouse sees it
  pantry: {
    skyTop: '#5A3A34',
    skyBottom: '#3A2430',
    far: '#6B4A44',
    lit: '#C98B5E',
    dark: '#7E4F3E',
    odd: '#FFD166',
  },
  hall: {
    skyTop: '#5A2A3C',
    skyBottom: '#3A1C30',
    far: '#5C2E44',
    lit: '#C98B5E',
    dark: '#5A3440',
    odd: '#FFD166',
  },
  garden: {
    skyTop: '#C99BE0',
    skyBottom: '#FFD6E4',
    far: '#DE9CC6',
    lit: '#8FB27A',
    dark: '#54754F',
    odd: '#D34F7A',
  },
  // a windowless room of the laboratory
  measuringRoom: {
    skyTop: '#9DBFBF',
    skyBottom: '#EEF7F2',
    far: '#9DB8BB',
    lit: '#7F9AA2',
    dark: '#4C636E',
    odd: '#FF7A45',
  },
  // the garden again, as it looks from below the water
  mirror: {
    skyTop: '#4A3A86',
    skyBottom: '#EBC4E4',
    far: '#9C7CC4',
    lit: '#E9B4D6',
    dark: '#4E3A78',
    odd: '#D34F7A',
  },
  // below the snow, where it is always evening
  iceParlour: {
    skyTop: '#2A3F78',
    skyBottom: '#7FA6DC',
    far: '#5E86C8',
    lit: '#F7FBFF',
    dark: '#4A69A8',
    odd: '#FF8FA3',
  },
  tower: {
    skyTop: '#1B2450',
    skyBottom: '#4C5C96',
    far: '#2C3970',
    lit: '#6C76A4',
    dark: '#394272',
    odd: '#FFD166',
  },
  barrier: {
    skyTop: '#1A1440',
    skyBottom: '#5C50FF',
    far: '#2C2468',
    lit: '#5A5496',
    dark: '#2E2960',
    odd: '#FFFFFF',
  },
  // behind its three doors
  bedrooms: {
    skyTop: '#1A1440',
    skyBottom: '#6A4FC0',
    far: '#4A3A86',
    lit: '#7A68AC',
    dark: '#3A2C66',
    odd: '#FFFFFF',
  },
  // under a quilt
  bedside: {
    skyTop: '#1A1440',
    skyBottom: '#6A4FC0',
    far: '#4A3A86',
    lit: '#8A6CA8',
    dark: '#402A5E',
    odd: '#FFFFFF',
  },
  // a wall for patterns; and two colours for what was long ago
  sewing: {
    skyTop: '#F6EAD0',
    skyBottom: '#F6EAD0',
    far: '#6A2C4E',
    lit: '#A894B4',
    dark: '#5E4C78',
    odd: '#F8F0DC',
  },
  snow: {
    skyTop: '#8FB0E4',
    skyBottom: '#E6F4FF',
    far: '#B4CAF0',
    lit: '#F7FBFF',
    dark: '#A9C0E6',
    odd: '#FF8FA3',
  },
  oldTown: {
    skyTop: '#4A3B66',
    skyBottom: '#8A6E92',
    far: '#3B2F55',
    lit: '#7C7488',
    dark: '#443C58',
    odd: '#B9E06A',
  },
  laboratory: {
    skyTop: '#B5D0CF',
    skyBottom: '#EEF7F2',
    far: '#9DB8BB',
    lit: '#7F9AA2',
    dark: '#4C636E',
    odd: '#FF7A45',
  },
  // in the Evening Tower, and the hall below it
  classroom: {
    skyTop: '#1B2450',
    skyBottom: '#4C5C96',
    far: '#2C3970',
    lit: '#6C76A4',
    dark: '#394272',
    odd: '#FFD166',
  },
} satisfies Record<string, Region>

/**
 * Red, green, blue. They leave toRgb as whole numbers; on the way to toHex they may be fractions
 * or lie outside 0 to 255.
 */
type Rgb = [number, number, number]

const toRgb = (colour: string): Rgb => {
  // '#FF9BB7' splits into 255, 155, 183. Red is not masked, so eight digits could take it out of
  // range, and a short '#FFF' reads as 0, 15, 255. The rgba(...) text that fade returns is no hex
  // number and would come out as black.
  const value = Number.parseInt(colour.slice(1), 16)
  return [value >> 16, (value >> 8) & 255, value & 255]
}
/**
 * Clamps, rounds, then pads each part to two digits: 6 becomes '06'. Without that zero the digits
 * behind it would move up and toRgb would read another colour.
 */
const toHex = (rgb: Rgb): string =>
  '#' +
  rgb
    .map(part =>
      Math.round(Math.min(255, Math.max(0, part)))
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')
    .toUpperCase()

/** `share` of the second colour in the first. */
export function mix(a: string, b: string, share: number): string {
  const to = toRgb(b)
  // Share 0 gives a, 1 gives b; beyond them toHex cuts off at 0 or 255. Half of paper in '#9FE0E0'
  // takes 159, 224, 224 to 207, 234, 219, which is '#CFEADB'.
  return toHex(toRgb(a).map((part, i) => part + (to[i]! - part) * share) as Rgb)
}

/** A quarter darker, and a little toward violet, as all shadows here are. */
export const shade = (colour: string, times = 1): string => {
  let result = colour
  // Each round starts from the rounded result of the one before; with times at 0 the colour comes
  // back as it was given.
  for (let i = 0; i < times; i++) {
    const [red, green, blue] = toRgb(result)
    // '#4C636E' is 76, 99, 110 and becomes 59, 69, 94, or '#3B455E'. Green loses the largest part,
    // and the added 6 turns even black into '#000006'.
    result = toHex([red * 0.78, green * 0.7, blue * 0.8 + 6])
  }
  return result
}

/** A fifth toward paper. */
export const light = (colour: string, share = 0.2): string => mix(colour, paper, share)

/**
 * For canvas styles alone: mix, shade and light cannot read the result, so fading has to be the
 * last step.
 */
export const fade = (colour: string, alpha: number): string => `rgba(${toRgb(colour).join(',')},${alpha})`
