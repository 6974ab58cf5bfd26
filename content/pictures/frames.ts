/**
 * Rows of the image-frame table for every character sheet, from the same data as the drawings. A key that nobody has
 * drawn shows its stand-in as one frame.
 */
import { picturesInTemplates } from '../names/picturesInTemplates.ts'
import { creatureFiles, creaturesOf } from './creatures.ts'
import { cast, type Role } from './figures/cast.ts'
import { frameSize, moveOf } from './figures/poses.ts'
import { type ThingSheet, things } from './figures/things.ts'
import { shots } from './shots.ts'

export interface ImageFrameRow {
  /** Image key; the picture "img/characters/" + `res`, or + key when `res` is empty. */
  key: string
  /** Frames across and down. */
  width: number
  height: number
  /** Where the body's reference point lies in a frame, as a share of its size. */
  anchorX: number
  anchorY: number
  /** Steps a frame stays; `frameSpeedDetail` gives each its own. */
  frameSpeed: number
  frameSpeedDetail?: readonly number[]
  rtl: boolean
  res: string
  blendMode: number
  noCycle: boolean
  startOffset: number
  endOffset: number
  /** Of a blow: frames before it, in it and after it, and so on. The skill that shows it gives them their steps. */
  phases?: readonly number[]
}

const still: Omit<ImageFrameRow, 'key'> = {
  width: 1,
  height: 1,
  anchorX: 0.5,
  anchorY: 1,
  frameSpeed: 1,
  rtl: false,
  res: '',
  blendMode: 0,
  noCycle: false,
  startOffset: 0,
  endOffset: 0,
}

interface Sheet {
  frames: readonly unknown[]
  speed: number | readonly number[]
  once?: boolean
  phases?: readonly number[]
}

function rowOf(key: string, sheet: Sheet, height: number, ground: number): ImageFrameRow {
  const { frames, speed, once, phases } = sheet
  return {
    ...still,
    key,
    width: frames.length,
    anchorY: ground / height,
    ...(typeof speed === 'number' ? { frameSpeed: speed } : { frameSpeedDetail: speed }),
    noCycle: once === true,
    ...(phases && { phases }),
  }
}

const people = (Object.values(cast) as Role[]).flatMap(({ prefix, keys, headroom }) =>
  Object.entries(keys).map(([key, name]) => {
    const [, height, ground] = frameSize(moveOf(name), headroom)
    return rowOf(prefix + key, moveOf(name), height, ground)
  }),
)

const creatures = (await Promise.all(creatureFiles.map(creaturesOf)))
  .flat()
  .map(([name, { move, width, middle, height, ground }]) => ({
    ...rowOf(`;${name}`, move, height, ground),
    anchorX: middle / width,
  }))

const objects = (Object.entries(things) as [string, ThingSheet][]).map(
  ([name, { frames = 1, speed = 1, once, anchorX = 0.5, anchorY = 1 }]) => ({
    ...rowOf(`;${name}`, { frames: Array(frames), speed, once }, 1, anchorY),
    anchorX,
  }),
)

const flying = Object.entries(shots).map(([name, { frames = 1, speed = 1, once, anchorY = 0.5 }]) =>
  rowOf(`;${name}`, { frames: Array(frames), speed, once }, 1, anchorY),
)

const drawn = [...people, ...creatures, ...flying, ...objects]

const folder = 'characters/'
const known = new Set(drawn.map(row => row.key))
const standIns: ImageFrameRow[] = picturesInTemplates()
  .filter(({ path }) => path.startsWith(folder) && !known.has(path.slice(folder.length)))
  .map(({ path }) => ({ ...still, key: path.slice(folder.length) }))

export const imageFrames: ImageFrameRow[] = [...drawn, ...standIns]
