/** How one character picture is cut into cells and played. Cells count from the top left, row by row. */
export interface ImageFrameData {
  /** Columns and rows of cells. */
  width: number
  height: number
  /** The point of a cell that stands on the character's position, as a share of its size. */
  anchorX: number
  anchorY: number
  /** Steps that each cell shows; 0 holds it. */
  frameSpeed: number
  /** Columns count from the right. */
  rtl: boolean
  /** Steps of each single cell, from the first that plays. */
  frameSpeedDetail: number[] | null
  /** The picture to draw, when it isn't called like the key. */
  res: string
  /** 0: the character's own. */
  blendMode: number
  /** Stays on the last cell. */
  noCycle: boolean
  /** Cells at the end that never play. */
  endOffset: number
  /** The first cell that plays. */
  startOffset: number
}

/** What a row needn't say. */
export const standardFrame: ImageFrameData = {
  width: 1,
  height: 1,
  anchorX: 0.5,
  anchorY: 1,
  frameSpeed: 1,
  rtl: false,
  frameSpeedDetail: null,
  res: '',
  blendMode: 0,
  noCycle: false,
  endOffset: 0,
  startOffset: 0,
}

let data = new Map<string, ImageFrameData>()

/** The cells of every character picture, by image key. */
export class ImageFrame {
  constructor() {
    throw new Error('This is a static class')
  }

  /** An unknown key plays as a single cell. */
  static info(key: string): ImageFrameData {
    return data.get(key) ?? standardFrame
  }

  static keys(): IterableIterator<string> {
    return data.keys()
  }

  /** Replaces the whole table. What a row leaves out has its standard value; of two rows with one key the later holds. */
  static load(rows: Iterable<readonly [key: string, row: Partial<ImageFrameData>]>): void {
    data = new Map()
    for (const [key, row] of rows) {
      const info = { ...standardFrame, ...row }
      info.width ||= 1
      info.height ||= 1
      data.set(key, info)
    }
  }

  /** Steps from the first to the last cell that plays. */
  static playTime(info: ImageFrameData): number {
    if (info.frameSpeedDetail) return info.frameSpeedDetail.reduce((sum, steps) => sum + steps, 0)
    return (info.width * info.height - info.endOffset - info.startOffset) * info.frameSpeed
  }
}
