import { Input } from '../../engine/devices/input/Input.ts'
import { $gameMap, $gameSystem } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { type Area, wayClear } from '../hud/areas.ts'
import { deviceInHand, guideOf } from './guideButtons.ts'
import { twoCats } from './RockingCat.ts'
import { SlicedPlate } from './SlicedPlate.ts'
import { Sprite_GuideRow } from './Sprite_GuideRow.ts'

/** Before a guide that the game itself completes, not the buttons that it shows. */
const toldSign = '~'
const back = { name: 'soft_guide_back', edge: 40 }
const cats = { name: 'soft_guide_cat', turn: -0.3, beat: 35, x: 39, y: 23 }
/** From the words to either end of the strip: there sit the cats. */
const room = 92
const leastWidth = 360
const row = { textSize: 24, scale: 1, height: 56 }
const slide = 22
const margin = 4
/** Below the heroine's bars and the button for the menu. */
const belowBars = 116
/** Farther from the edge, it would be in the middle of everything. */
const mostShift = 130

const hasScreenButtons = () => deviceInHand() === 'touch' && !$gameMap.isEventCurrentRunning()

const readingOn = ['ok', 'cancel', 'attack', 'jump'] as const

/** The tip at the edge of the screen: it comes in when the game teaches something, and goes when the player has done it. */
export class Sprite_SoftGuide extends Sprite {
  private readonly _animation = new AnimationController()
  private readonly strip = this.addChild(new Sprite())
  private readonly plateHeight = ImageManager.loadUI(back.name).height
  private readonly taken: () => readonly Area[]
  /** What it shows, or showed last. */
  private message = ''
  private stripWidth = 0
  private isClosing = false
  /** Where it slides to. */
  private goal = Number.NaN
  /** Buttons for fingers lie at the lower edge: it came down from the upper one. */
  private isAbove = false
  /** It waits outside the picture. */
  private isAside = false
  /** A key that reads on is no answer to the tip until it is pressed again. */
  private hasReadOn = false

  /** `taken`: what it keeps clear of. */
  constructor(taken: () => readonly Area[]) {
    super()
    this.taken = taken
    this.visible = false
    this.x = view.width / 2
  }

  override update(): void {
    this.hasReadOn = $gameMap.isStoryTold() || (this.hasReadOn && readingOn.some(key => Input.isPressed(key)))
    super.update()
    this._animation.update()
    this.updateGuide()
  }

  private updateGuide(): void {
    const { message, isClosing } = $gameSystem.softGuide()
    if (!this.visible) {
      if (isClosing) $gameSystem.clearSoftGuide()
      else if (message) this.open(message)
    } else if (!this.isClosing) {
      if (isClosing || message !== this.message) this.close()
      else this.rest()
    }
  }

  private open(message: string): void {
    this.message = message
    this.isClosing = false
    this.visible = true
    this.setText(message)
    this.y = hasScreenButtons() ? -this.plateHeight : view.height
    this.goal = this.y
    this.rest()
    playNormalSe('guide')
  }

  private rest(): void {
    this.isAbove = hasScreenButtons()
    const inside = this.inside()
    this.isAside = inside === null
    const place = inside ?? this.outside()
    if (place !== this.goal) this.slideTo(place)
  }

  /** Null when there is no room. */
  private inside(): number | null {
    const place = this.isAbove ? belowBars : view.height - margin - this.plateHeight
    const shift = wayClear(this.isAbove ? 'down' : 'up', this.taken(), this.area(place))
    return Math.abs(shift) <= mostShift ? place + shift : null
  }

  isShown(): boolean {
    return this.visible && !this.isAside && !this.isClosing
  }

  /** What it covers where it stands, or is about to. */
  area(top = this.goal): Area {
    const halfWidth = this.stripWidth / 2
    return { left: this.x - halfWidth, right: this.x + halfWidth, top, bottom: top + this.plateHeight }
  }

  private outside(): number {
    return this.isAbove ? -this.plateHeight : view.height
  }

  private close(): void {
    this.isClosing = true
    // a newer one may wait by now: it comes next
    this.slideTo(this.outside(), () => {
      this.visible = false
    })
  }

  private slideTo(y: number, complete?: () => void): void {
    this.goal = y
    this._animation.run(this, 'y', y, slide, 'easeOutQuad', complete)
  }

  private onPressButton(): void {
    const isObeyed = !this.isClosing && !this.isAside && !this.hasReadOn
    if (isObeyed && $gameSystem.softGuide().message === this.message) $gameSystem.setGuideCompleted()
  }

  private setText(message: string): void {
    const isTold = message.startsWith(toldSign)
    const words = new Sprite_GuideRow(guideOf(isTold ? message.slice(toldSign.length) : message), {
      ...row,
      talks: true,
      pressButton: isTold ? null : () => this.onPressButton(),
    })
    const width = Math.max(leastWidth, words.rowWidth + 2 * room)
    const middle = this.plateHeight / 2
    for (const child of this.strip.removeChildren()) child.destroy()
    this.strip.addChild(new SlicedPlate(back.name, back.edge, width)).x = -width / 2
    for (const [i, cat] of twoCats(cats.name, cats.turn, cats.beat).entries())
      this.strip.addChild(cat).position.set((2 * i - 1) * (width / 2 - cats.x), cats.y)
    this.strip.addChild(words).position.set(-Math.round(words.rowWidth / 2), middle)
    this.stripWidth = Math.min(width, view.width - 2 * margin)
    this.strip.scale.set(this.stripWidth / width)
  }
}
