/*
 * Lays out the age notice as a titled alert of 860 by 580, with the text moved down by 180 to
 * clear the title.
 */
import type { AlertOptions } from '../../../core/view/Window_Alert.ts'
import { Window_TitledAlert } from './Window_TitledAlert.ts'

/** For whom the game is made, by age. */
export class Window_Cadpa extends Window_TitledAlert {
  constructor(textKey: string, options: AlertOptions) {
    super(860, 580, textKey, options)
  }

  override titleKey(): string {
    return 'STATIC_TEXT_CADPA_TITLE'
  }

  override titleHeight(): number {
    return 180
  }

  override contentExpandY(): number {
    return 100
  }

  /**
   * The y passed in doesn't count the title; its height is added here.
   */
  override drawTextLine(text: string, y: number): void {
    const { fontSize } = this.contents
    this.contents.drawText(
      text.trim(),
      this.textLeft(),
      y + this.titleHeight(),
      this.contentLineWidth(),
      fontSize,
      'left',
    )
  }
}
