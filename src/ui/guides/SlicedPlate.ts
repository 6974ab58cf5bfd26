import 'pixi.js/sprite-nine-slice'
import { NineSliceSprite } from 'pixi.js'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'

/** A picture of the interface made as wide as wanted: only its middle is stretched. */
export class SlicedPlate extends NineSliceSprite {
  constructor(name: string, edge: number, width: number) {
    const { texture, height } = ImageManager.loadUI(name)
    super({ texture, leftWidth: edge, rightWidth: edge, topHeight: 0, bottomHeight: 0, width, height })
  }
}
