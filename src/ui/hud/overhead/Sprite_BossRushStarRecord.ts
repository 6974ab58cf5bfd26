import { $gameMap } from '../../../engine/model/game.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { ConfigManager } from '../../../persist/settings/ConfigManager.ts'

const gold = '#ffca2a'
const shine = '#ffffff'
/** Share of the width from the middle of the shine to its end. */
const reach = 0.3
const style = { fontSize: 28, outlineColor: '#535366', outlineWidth: 2 }

/** The most stars of a rush from boss to boss, in gold over whoever keeps the record. A shine runs over it. */
export class Sprite_BossRushStarRecord extends Sprite {
  private readonly eventId: number
  private readonly picture: Bitmap
  private gradientCounter = 0

  constructor(eventId: number) {
    super()
    this.eventId = eventId
    this.picture = Object.assign(this.createBitmap(), style)
    this.bitmap = this.picture
    this.anchor.set(0.5)
  }

  createBitmap(): Bitmap {
    return new Bitmap(60, 32)
  }

  textData(): string {
    return ConfigManager.bestStar()
  }

  /** Steps from one shine to the next. */
  gradientCycleTime(): number {
    return 100
  }

  override update(): void {
    super.update()
    this.refreshText()
    this.updatePosition()
  }

  refreshText(): void {
    const { picture } = this
    const { width, height } = picture
    const middle = this.gradientCounter / this.gradientCycleTime()
    const colour = picture.context.createLinearGradient(0, 0, width, 0)
    colour.addColorStop(0, gold)
    if (middle > reach) colour.addColorStop(middle - reach, gold)
    colour.addColorStop(middle, shine)
    if (middle + reach < 1) colour.addColorStop(middle + reach, gold)
    colour.addColorStop(1, gold)
    this.gradientCounter = (this.gradientCounter + 1) % this.gradientCycleTime()
    picture.textColor = colour
    picture.clear()
    picture.drawText(this.textData(), 0, 0, width, height, 'center')
  }

  updatePosition(): void {
    const event = $gameMap.mapEvent(this.eventId)
    if (!event) return
    this.position.set(event.screenX(), event.screenY())
    this.z = event.screenZ()
  }

  override destroy(): void {
    super.destroy()
    this.picture.destroy()
  }
}
