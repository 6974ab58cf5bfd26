/**
 * Two timetables of the credits, one for the lines of text and one for the photographs. The first
 * is worked out from chapters and gap, so a new name in chapters moves everything after it by
 * itself; the second is written out by hand.
 */
interface Credit {
  /** The end of its text key. */
  name: string
  /** Steps since the record before. */
  time: number
  title: boolean
}

export interface ScreenShot {
  name: string
  time: number
  /** Radians clockwise. */
  rotation: number
  /** From the middle of the screen. */
  x: number
  y: number
}

const gap = { first: 30, title: 240, name: 48, nextName: 40 } as const

/** Titles with the names under them. */
const chapters: readonly [title: string, ...names: string[]][] = [
  ['1', '11'],
  ['10', '21'],
  ['2', '21'],
  ['3', '31'],
  ['4', '41'],
  ['5', '51'],
  ['6', '61', '62'],
  ['7', '71'],
  ['8', '81'],
  ['9', '91', '92', '93', '94', '95', '96', '97', '98', '99', '910'],
]

/**
 * Each time counts from the record before: title 1 comes at 30, name 11 at 78, title 10 at 318. In
 * chapter 6, name 62 follows 40 steps after 61.
 */
export const staffBoard: readonly Credit[] = chapters.flatMap(([title, ...names], chapter) => [
  { name: title, time: chapter === 0 ? gap.first : gap.title, title: true },
  ...names.map((name, i) => ({ name, time: i === 0 ? gap.name : gap.nextName, title: false })),
])

export const screenShotBoard: readonly ScreenShot[] = [
  { name: 'staff1', time: 42, rotation: 0.4, x: 400, y: 240 },
  { name: 'staff2', time: 400, rotation: -0.3, x: -400, y: 400 },
  { name: 'staff3', time: 400, rotation: 0.7, x: 340, y: 240 },
  { name: 'staff4', time: 400, rotation: -0.4, x: -440, y: 480 },
  { name: 'staff5', time: 400, rotation: -0.2, x: 370, y: 520 },
  { name: 'staff6', time: 400, rotation: 0.65, x: -400, y: 300 },
  { name: 'staff7', time: 400, rotation: -0.35, x: 520, y: 460 },
]
