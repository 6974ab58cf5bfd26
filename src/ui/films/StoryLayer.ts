import { Container, Rectangle } from 'pixi.js'
import { view } from '../../engine/model/ports.ts'
import { updateChildren } from '../../engine/view/base/updateChildren.ts'

/** A third of a story board: its pictures lie over each other by their `zIndex`. */
export class StoryLayer extends Container {
  constructor() {
    super({ sortableChildren: true })
    // holes open in the middle of the screen, wherever the pictures are
    this.filterArea = new Rectangle(0, 0, view.width, view.height)
  }

  update(): void {
    updateChildren(this)
  }
}
