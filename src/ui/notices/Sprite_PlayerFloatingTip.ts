/*
 * Shows the tips that the player object hands out, one at a time, over her head. Without a tip in
 * hand, update asks for the next one, which rises for 32 steps and is held for 120. Only at the
 * end is it dropped from the player, and the empty string then stands for no tip on show.
 */
import { type TextStyle, textOf, textPicture } from '../../core/view/textPicture.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { betweenSides, onScreen } from '../hud/onScreen.ts'

const rise = { steps: 32, speed: 2 } as const
/** It goes higher, as fast as it rises, to be read over a sign that hangs there. */
const gap = 14
const hold = { steps: 120, fadesFrom: 60 } as const
const style: TextStyle = { fontSize: 16, textColor: '#ffffff', outlineColor: '#000000', outlineWidth: 2 }
const size = { width: 128, height: 20 } as const

/** A few words that rise over the heroine's head, one after the other. */
export class Sprite_PlayerFloatingTip extends DrawnSprite {
  private time = 0
  private tip = ''
  private overSigns = 0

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
    // held is below 0 during the rise, and the min keeps alpha at 1 until held passes 60. At 90 it
    // is 1 - 30 / 60 = 0.5, at 120 it is 0.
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
    this.redraw(textPicture(textOf(tip), size.width, size.height, style))
    this.tip = tip
    this.visible = true
    this.time = 0
    playNormalSe('full')
  }

  /** At the sides of the screen it moves inwards. */
  private syncPlayerPosition(risen: number): void {
    const top = $gamePlayer.hitOffsetT()
    const { x, y } = onScreen($gamePlayer.physicsCenterX(), $gamePlayer.py - top)
    const height = rise.speed * risen
    // What the usual rise of 64 lacks to clear the signs: a reach of 100 with top 40 gives 100 -
    // 40 + 14 - 64 = 10.
    const missing = Math.max(0, $gamePlayer.signsReach() - top + gap - rise.speed * rise.steps)
    // Changes by 2 a step at most, so the tip doesn't jump when a sign comes or goes.
    this.overSigns += Math.min(rise.speed, Math.max(-rise.speed, missing - this.overSigns))
    this.position.set(betweenSides(x, size.width / 2), y - height - this.overSigns)
  }

  override destroy(): void {
    super.destroy()
    $gamePlayer.clearPlayerFloatingTips()
  }
}
