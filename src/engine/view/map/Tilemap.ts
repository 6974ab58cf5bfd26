/*
 * A Pixi container whose children are put in depth order at each render. Children get their
 * missing sort values as they are added, the render callback then sorts the live child array, and
 * update passes a step on to the children. Destroying it destroys the children too.
 */
import { Container, ObservablePoint } from 'pixi.js'
import { nextSpriteId } from '../base/Sprite.ts'
import { updateChildren } from '../base/updateChildren.ts'
import { type Sorted, sortChildren } from './childOrder.ts'

export type MapChild = Container & Partial<Sorted>

/** Holds everything that stands on the map, scenery and characters alike, and keeps it in order of depth. */
export class Tilemap extends Container {
  /** The map's pixel at the screen's top left corner. */
  private readonly scroll = new ObservablePoint({ _onUpdate: () => {} })

  constructor() {
    super()
    this.onRender = () => this.sort()
  }

  override get origin(): ObservablePoint {
    return this.scroll
  }

  override addChild<T extends Container[]>(...children: T): T[0] {
    const first = super.addChild(...children)
    for (const child of children) ensureSorted(child)
    return first
  }

  override addChildAt<T extends Container>(child: T, index: number): T {
    ensureSorted(child)
    return super.addChildAt(child, index)
  }

  private sort(): void {
    const renderGroup = this.renderGroup ?? this.parentRenderGroup
    // The array is reordered in place, without Pixi noticing, so the render group has to be told
    // or it would keep drawing in the old order.
    if (sortChildren(this.children as (Container & Sorted)[]) && renderGroup)
      renderGroup.structureDidChange = true
  }

  update(): void {
    updateChildren(this)
  }

  override destroy(): void {
    super.destroy({ children: true })
  }
}

function ensureSorted(child: MapChild): void {
  child.spriteId ||= nextSpriteId()
  child.z ||= 0
  child.zx ||= 0
  child.zy ||= 0
  child.zk ||= 0
}
