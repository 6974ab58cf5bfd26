/*
 * Shows the speaker's name on a picture that sets the size of the box. The message window calls
 * `start` for each text; that stores the name, places the box on the side of the portrait and
 * draws the name anew. Places are relative to the message window, whose container holds the box.
 */
import { $dataActors } from '../../model/data.ts'
import { $gameMessage } from '../../model/game.ts'
import { mainFontFace } from '../base/fonts.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { Sprite } from '../base/Sprite.ts'
import { baseHalfWidth } from '../screenSize.ts'
import type { Rect, Window } from './Window.ts'
import { textInk, Window_Base } from './Window_Base.ts'

/** The speaker's name on the upper edge of the message window, on the side of the portrait. */
export class Window_NameBox extends Window_Base {
  declare _background: Sprite
  declare _name: string

  constructor() {
    super({ x: 0, y: 0, width: 0, height: 0 })
  }

  override initialize(rect: Rect): void {
    this._name = ''
    // Must exist before `super.initialize`, because the size passed there is read from it.
    this._background = new Sprite(ImageManager.loadUI('message_namebox'))
    super.initialize({ ...rect, width: this.windowWidth(), height: this.windowHeight() })
    this._container.addChildAt(this._background, 0)
    this.visible = false
  }

  override loadWindowskin(): void {}
  override _refreshBack(): void {}

  override updatePadding(): void {
    this.padding = 0
  }

  override resetFontSettings(): void {
    this.contents.fontFace = mainFontFace
    this.contents.fontSize = 22
    this.contents.textColor = this.speakerColor()
    this.contents.outlineWidth = 2
    this.contents.outlineColor = textInk
  }

  speakerColor(): string {
    const color = $dataActors[$gameMessage.speakerId()]?.meta.color
    // A colour that is missing, empty or no string gives white, as does a speaker without actor
    // data.
    return typeof color === 'string' && color ? color : '#ffffff'
  }

  windowWidth(): number {
    return this._background.width
  }

  windowHeight(): number {
    return this._background.height
  }

  shiftX(): number {
    return 230 + baseHalfWidth()
  }

  /** Shows the name of whoever speaks now; "" hides the box. */
  start(name: string): void {
    // Stored first: the placement reads it for visibility, and `baseTextRect` measures it.
    this._name = name
    this.updatePlacement()
    if (!name) return
    this.contents.clear()
    // The colour belongs to the speaker, so it is read again for each name, and before the
    // measuring.
    this.resetFontSettings()
    const { x, y } = this.baseTextRect()
    this.drawCoded(name, x, y)
  }

  private isPortraitRight(): boolean {
    return $gameMessage.artworkPos() >= 2
  }

  updatePlacement(): void {
    const width = this.windowWidth()
    const height = this.windowHeight()
    const message = this.messageWindow()
    const mirrored = this.isPortraitRight()
    // On the right the same distance is kept from the other edge: 1000 - 200 - 230 = 570 for a box
    // of 200 and a shift of 230.
    const x = mirrored && message ? message.width - width - this.shiftX() : this.shiftX()
    const atTop = message !== null && message.y <= 0
    // Under a message at the top of the screen, otherwise half above its upper edge.
    this.move(x, atTop ? message.height : -height / 2, width, height)
    this._background.scale.x = mirrored ? -1 : 1
    // Mirroring turns the picture about its left edge, out of the box; moving it by the width
    // brings it back.
    this._background.x = mirrored ? width : 0
    this.visible = this._name !== ''
  }

  /** It hangs in that window's container, so it slides along. */
  private messageWindow(): Window | null {
    // The parent is the container and its parent the window. Before the box is hung there, this is
    // null.
    return (this.parent?.parent as Window | undefined) ?? null
  }

  baseTextRect(): Rect {
    const width = this.measureCoded(this._name).width
    // Centred, then shifted by side: a name of 80 in a box of 200 starts at 64, or at 36 when
    // mirrored.
    const x = (this.windowWidth() - width) / 2 + (this.isPortraitRight() ? -24 : 4)
    return { x: Math.round(x), y: 10, width, height: this.windowHeight() }
  }

  /** The message window slides with it: there is nothing left to show of its own opening. */
  override _updateOpennessLook(): void {}
}
