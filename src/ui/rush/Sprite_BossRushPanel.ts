import { $gameMap } from '../../engine/model/game.ts'
import { isInPhoneShell } from '../../engine/model/platform.ts'
import { twoDigits } from '../../engine/model/playTime.ts'
import { device, view } from '../../engine/model/ports.ts'
import { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

const rightOfMiddle = 42
/** Between the two bars, or under them where the screen is too narrow for that. */
const top = { between: 40, under: 128, roomFrom: 1280 } as const
/** On phones the menu's button is there: the star stands beside it, the time below, before the boss's face. */
const beside = { starX: 636, timeX: 732, timeY: 88, fromRight: 610 } as const
/** A phone that shows its battery has it in the same place. */
const roomBesideBattery = 1340
const style = { fontSize: 24, outlineWidth: 2, outlineColor: '#ffffff', textColor: '#ff9bb7' }
const starX = -168
const toCount = 32

/** Of the time, and of the star from there. */
function places(): { time: [x: number, y: number]; star: [x: number, y: number] } {
  const inLine: [number, number] = [starX, 0]
  const middle = view.width / 2 + rightOfMiddle
  if (view.width < (isInPhoneShell() ? roomBesideBattery : top.roomFrom))
    return { time: [middle, top.under], star: inLine }
  if (!device.phone) return { time: [middle, top.between], star: inLine }
  const x = Math.min(beside.timeX, view.width - beside.fromRight)
  return { time: [x, beside.timeY], star: [beside.starX - x, top.between - beside.timeY] }
}

/** How long the rush from boss to boss has taken so far, and what it has earned. */
export class Sprite_BossRushPanel extends Sprite {
  private readonly time = Object.assign(new Bitmap(256, 28), style)
  private readonly count = Object.assign(new Bitmap(64, 28), style)
  private _starNum: number | null = null

  constructor() {
    super()
    this.bitmap = this.time
    this.anchor.set(0.5)
    const { time, star } = places()
    this.position.set(...time)
    this.visible = false
    for (const [i, picture] of [ImageManager.loadUI('boss_rush_star'), this.count].entries()) {
      const part = this.addChild(new Sprite(picture))
      part.anchor.set(0.5)
      part.position.set(star[0] + i * toCount, star[1])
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
