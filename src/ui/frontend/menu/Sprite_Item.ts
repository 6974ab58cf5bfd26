import { view } from '../../../engine/model/ports.ts'
import { baseHalfWidth } from '../../../engine/view/screenSize.ts'
import type { Rect } from '../../../engine/view/windows/Window.ts'
import { Sprite_MenuBase } from './Sprite_MenuBase.ts'
import { Sprite_QuickLoadTips } from './Sprite_QuickLoadTips.ts'

/** The right end of her ability stones, as laid out for the base width, and their middle line. */
const stones = { right: 866, middle: 322 }

/** What she carries, and a quick way back to the last save. */
export class Sprite_Item extends Sprite_MenuBase {
  private readonly tips = this.content.addChild(new Sprite_QuickLoadTips())

  constructor(rect: Rect, pressAutoLoad: () => void) {
    super(rect)
    const left = stones.right + baseHalfWidth()
    this.tips.position.set(Math.round((left + view.width) / 2), stones.middle)
    this.tips.triggerAutoLoad = pressAutoLoad
  }

  override updateTouchInput(): void {
    this.tips.updateTouchInput()
  }

  override onLanguageChange(): void {
    this.tips.refreshText()
  }

  override onKeyConfigChange(): void {
    this.tips.refreshText()
  }
}
