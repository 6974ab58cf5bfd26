import { $gameMap } from '../../engine/model/game.ts'
import { twoDigits } from '../../engine/model/playTime.ts'
import { view } from '../../engine/model/ports.ts'
import { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

const rightOfMiddle = 42
/** Between the two bars, or under them where the screen is too narrow for that. */
const top = { between: 40, under: 128, roomFrom: 1280 } as const
const style = { fontSize: 24, outlineWidth: 2, outlineColor: '#ffffff', textColor: '#ff9bb7' }
const star = { x: -168, toCount: 32 } as const

/** How long the rush from boss to boss has taken so far, and what it has earned. */
export class Sprite_BossRushPanel extends Sprite {
  private readonly time = Object.assign(new Bitmap(256, 28), style)
  private readonly count = Object.assign(new Bitmap(64, 28), style)
  private _starNum: number | null = null

  constructor() {
    super()
    this.bitmap = this.time
    this.anchor.set(0.5)
    this.position.set(view.width / 2 + rightOfMiddle, view.width < top.roomFrom ? top.under : top.between)
    this.visible = false
    for (const [i, picture] of [ImageManager.loadUI('boss_rush_star'), this.count].entries()) {
      const part = this.addChild(new Sprite(picture))
      part.anchor.set(0.5)
      part.x = star.x + i * star.toCount
    }
  }

  override update(): void {
    super.update()
    this.visible = $gameMap.isBossRushStarted()
    if (!this.visible) return
    this.updateTime()
    this.updateStar($gameMap.bossRushScore())
  }

  updateTime(): void {
    write(this.time, $gameMap.bossRushTimeStr())
  }

  updateStar(score: number): void {
    if (score === this._starNum) return
    this._starNum = score
    write(this.count, twoDigits(score))
  }

  override destroy(): void {
    super.destroy()
    this.time.destroy()
    this.count.destroy()
  }
}

function write(bitmap: Bitmap, text: string): void {
  bitmap.clear()
  bitmap.drawText(text, 0, 0, bitmap.width, bitmap.height, 'center')
}
