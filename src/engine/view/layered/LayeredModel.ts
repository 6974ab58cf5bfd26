import { parseJson } from '../../model/data/Database.ts'
import { DataManager } from '../../model/data/DataManager.ts'

/**
 * A figure of layered pictures, as "img/live2d/NAME/NAME.model3.json" has it; its pictures lie in the same folder.
 * Lengths are pixels of the pictures, angles degrees, times steps.
 */
export interface ModelFile {
  width: number
  height: number
  /** From back to front. */
  layers: ModelLayer[]
  /**
   * Names: the motion "idle" lies beside it in "idle.motion3.json". Two of them run by themselves, whatever else is
   * played: "life" always (breath, lids, hair), "talk" while the figure speaks. They move what no other motion moves.
   */
  Motions: string[]
}

export interface LayeredModel extends ModelFile {
  motions: Motions
}

/** Most of them wait long for their scene: who plays one reads it. */
export type Motions = Readonly<Record<string, () => Motion>>

export interface ModelLayer {
  name: string
  /** "" for a layer that only carries others. */
  picture: string
  /** Left top corner in the figure. */
  x: number
  y: number
  /** The point in the figure about which the layer turns and grows. */
  pivot?: [number, number]
  /** Moves along with this layer, which stands before it in the list. */
  on?: string
  /** Not seen until a motion shows it. */
  hidden?: boolean
}

export interface Motion {
  /** A motion runs again and again. */
  length: number
  tracks: Track[]
}

export interface Track {
  layer: string
  moves: 'x' | 'y' | 'rotation' | 'scaleX' | 'scaleY' | 'alpha'
  /** Step and value, with soft ways between them; the last goes over into the first. */
  keys: [number, number][]
}

/** Every layered figure by its name. Filled at start-up. */
export const layeredModels: Map<string, LayeredModel> = new Map()

export async function loadLayeredModel(name: string): Promise<void> {
  const folder = `img/live2d/${name}`
  const model = (await DataManager.readJson(`${folder}/${name}.model3.json`)) as ModelFile
  const motions: Record<string, () => Motion> = {}
  await Promise.all(
    model.Motions.map(async motion => {
      const path = `${folder}/${motion}.motion3.json`
      const file = await DataManager.read(path)
      motions[motion] = () => parseJson(path, file) as Motion
    }),
  )
  layeredModels.set(name, { ...model, motions })
}
