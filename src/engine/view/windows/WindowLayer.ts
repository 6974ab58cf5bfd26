/*
 * Cuts out of each shown window the shapes of the shown windows that lie over it, by an inverse
 * mask. Later children count as above earlier ones. A map keeps one mask shape per covered window,
 * made at need and destroyed once nothing covers the window or it has left the layer.
 */
import { Container, Graphics } from 'pixi.js'
import { updateChildren } from '../base/updateChildren.ts'
import { Window } from './Window.ts'

/** Holds the windows of a scene. Where one lies over another, the lower one isn't drawn. */
export class WindowLayer extends Container {
  private readonly holes = new Map<Window, Graphics>()

  update(): void {
    updateChildren(this)
    for (const [window, hole] of this.holes) if (window.parent !== this) this.forget(window, hole)
    const windows = this.children.filter(child => child instanceof Window)
    for (const [i, window] of windows.entries()) {
      const above = windows.slice(i + 1).filter(other => isShown(other) && overlap(window, other))
      this.cutOut(window, isShown(window) ? above : [])
    }
  }

  private cutOut(window: Window, above: Window[]): void {
    let hole = this.holes.get(window)
    if (above.length === 0) {
      if (hole) this.forget(window, hole)
      return
    }
    if (!hole) {
      hole = new Graphics()
      this.holes.set(window, hole)
      this.addChild(hole)
      window.setMask({ mask: hole, inverse: true })
    }
    hole.clear()
    // All shapes join one path and are filled once, after the loop.
    for (const other of above) other.drawShape(hole)
    hole.fill(0xffffff)
  }

  private forget(window: Window, hole: Graphics): void {
    if (!window.destroyed) window.mask = null
    hole.destroy()
    this.holes.delete(window)
  }
}

function isShown(window: Window): boolean {
  return window.visible && window.openness > 0
}

/**
 * Edges that only touch don't count: x 0, width 100 beside x 100 fails at 100 < 100.
 */
function overlap(a: Window, b: Window): boolean {
  return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height
}
