/*
 * Follows the map's value in each update: it is shown while that isn't 0, and the cursor moves
 * along the back picture accordingly. Position, cursor and `area` all count from the middle of the
 * picture, because both anchors are at 0.5.
 */
import { $gameMap } from '../../engine/model/game.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import type { Area } from './areas.ts'

const fromLowerEdge = 110
const cursorMargin = 3
/** The gauge shows 1 to 1001; 0 hides it. */
const steps = 1000

/** How hard the cannon would shoot now. */
export class Sprite_MapMovingCursor extends Sprite {
  private readonly _cursor = this.addChild(new Sprite(ImageManager.loadUI('map_moving_cursor')))

  constructor() {
    super(ImageManager.loadUI('map_moving_cursor_back'))
    this.anchor.set(0.5)
    this._cursor.anchor.set(0.5)
    this.position.set(Graphics.width / 2, Graphics.height - fromLowerEdge)
    this.visible = false
  }

  override update(): void {
    super.update()
    const progress = $gameMap.movingCursorProgress()
    this.visible = progress !== 0
    const end = this.width / 2 - cursorMargin
    // Maps 1 to the left end, 501 to the middle and 1001 to the right end: 1 gives 2 * 0 / 1000 -
    // 1 = -1.
    this._cursor.x = end * ((2 * (progress - 1)) / steps - 1)
  }

  isShown(): boolean {
    return this.visible
  }

  area(): Area {
    const [halfWidth, halfHeight] = [this.width / 2, this.height / 2]
    const { x, y } = this
    return { left: x - halfWidth, top: y - halfHeight, right: x + halfWidth, bottom: y + halfHeight }
  }
}
