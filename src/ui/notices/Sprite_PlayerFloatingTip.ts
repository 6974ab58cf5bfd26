import { type TextStyle, textOf, textWidth } from '../../core/view/textPicture.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { betweenSides, onScreen } from '../hud/onScreen.ts'

/** High enough to be read over a sign that hangs there. */
const rise = { steps: 32, speed: 3 } as const
const toEdge = 8
const hold = { steps: 120, fadesFrom: 60 } as const
const style: TextStyle = { fontSize: 16, textColor: '#ffffff', outlineColor: '#000000', outlineWidth: 2 }
/** Small white letters are missed by day without one. */
const plate = { height: 26, margin: 12, corner: 3, colour: textInk } as const

/** A few words that rise over the heroine's head, one after the other. */
export class Sprite_PlayerFloatingTip extends DrawnSprite {
  private time = 0
  private tip = ''

  constructor() {
    super()
    this.anchor.set(0.5)
    this.visible = false
  }

  override update(): void {
    super.update()
    if (!this.tip) this.findNewTip()
    if (!this.tip) return
    this.time++
    const held = this.time - rise.steps
    this.alpha = Math.min(1, 1 - (held - hold.fadesFrom) / (hold.steps - hold.fadesFrom))
    this.syncPlayerPosition(Math.min(this.time, rise.steps))
    if (held < hold.steps) return
    $gamePlayer.dropPlayerFloatingTip(this.tip)
    this.tip = ''
    this.visible = false
  }

  private findNewTip(): void {
    const tip = $gamePlayer.nextPlayerFloatingTips()
    if (!tip) return
    this.redraw(drawTip(textOf(tip)))
    this.tip = tip
    this.visible = true
    this.time = 0
    playNormalSe('full')
  }

  /** At the sides of the screen it moves inwards. */
  private syncPlayerPosition(risen: number): void {
    const { x, y } = onScreen($gamePlayer.physicsCenterX(), $gamePlayer.py - $gamePlayer.hitOffsetT())
    this.position.set(betweenSides(x, this.width / 2 + toEdge), y - rise.speed * risen)
  }

  override destroy(): void {
    super.destroy()
    $gamePlayer.clearPlayerFloatingTips()
  }
}

function drawTip(text: string): Bitmap {
  const { height, margin, corner, colour } = plate
  const width = textWidth(text, style) + 2 * margin
  const bitmap = Object.assign(new Bitmap(width, height), style)
  bitmap.fillBox(corner, 0, width - 2 * corner, height, colour)
  bitmap.fillBox(0, corner, width, height - 2 * corner, colour)
  bitmap.drawText(text, 0, 0, width, height, 'center')
  return bitmap
}
