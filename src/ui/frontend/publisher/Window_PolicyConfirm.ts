/*
 * Shows the notice on the player's data and makes two stretches of its text touchable.
 * drawTextLine places the text character by character and records a rectangle for each marked
 * stretch; update compares a new touch with the first two of them and opens the matching page
 * through the platform bridge.
 */
import type { AlertOptions } from '../../../core/view/Window_Alert.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { platform } from '../../../engine/model/platform.ts'
import type { Rect } from '../../../engine/view/windows/Window.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { Window_TitledAlert } from './Window_TitledAlert.ts'

const linkColour = '#0000ff'
/** Begins a link in the text, and ends it. */
const linkMark = '*'

/** What becomes of the player's data. Its first link leads to the user agreement, its second to the policy. */
export class Window_PolicyConfirm extends Window_TitledAlert {
  declare _hyperLink: Rect[]
  /** Within a link, also where it goes on in the next line. */
  declare _hyperLinkState: boolean

  constructor(textKey: string, options: AlertOptions) {
    super(650, 400, textKey, options)
  }

  override titleKey(): string {
    return 'STATIC_TEXT_POLICY_TITLE'
  }

  override titleHeight(): number {
    return 50
  }

  override setText(key: string): void {
    // Cleared before the base draws, because drawTextLine adds to the list and links of an earlier
    // text would otherwise come first.
    this._hyperLink = []
    this._hyperLinkState = false
    super.setText(key)
    this.resetTextColor()
  }

  override drawTextLine(text: string, y: number): void {
    const { contents } = this
    const top = y + this.titleHeight()
    let x = this.textLeft()
    for (const character of text.trim()) {
      // In "a *bc* d" the first mark adds a rectangle of width 0 at the current x, b and c widen
      // it, and the second mark ends it; the marks are neither drawn nor given room.
      if (character === linkMark) {
        this._hyperLinkState = !this._hyperLinkState
        if (this._hyperLinkState) this._hyperLink.push({ x, y: top, width: 0, height: contents.fontSize })
        continue
      }
      contents.textColor = this._hyperLinkState ? linkColour : textInk
      const width = this.textWidth(character)
      contents.drawText(character, x, top, width + 2, contents.fontSize, 'left')
      if (this._hyperLinkState) this._hyperLink.at(-1)!.width += width
      x += width
    }
  }

  isTouchLink(link: Rect | undefined): boolean {
    // A text with fewer than two links leaves an undefined here, which counts as not touched.
    if (!link) return false
    const { x, y } = this._contentsSprite.toLocal(TouchInput)
    return link.x <= x && x <= link.x + link.width && link.y <= y && y <= link.y + link.height
  }

  override update(): void {
    super.update()
    if (!this.active || !TouchInput.isTriggered()) return
    const [agreement, policy] = this._hyperLink
    // Without a bridge the sound still plays, and nothing opens.
    if (this.isTouchLink(agreement)) this.follow(() => platform.bridge?.OpenUserUrl?.())
    else if (this.isTouchLink(policy)) this.follow(() => platform.bridge?.OpenPolicyUrl?.())
  }

  private follow(open: () => void): void {
    SoundManager.playOk()
    open()
  }
}
