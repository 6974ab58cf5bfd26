import { Sprite_NotificationBar } from '../../core/view/Sprite_NotificationBar.ts'
import { textOf } from '../../core/view/textPicture.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { $dataAchievement } from '../../persist/story/tables.ts'

const icon = { x: 42, y: 22, size: 0.7 }

/** Names a new achievement, beside its picture. */
export class Sprite_AchievementNotificationBar extends Sprite_NotificationBar {
  private readonly icon = this.addChild(new Sprite())

  setAchievement(name: string): void {
    this.icon.bitmap = ImageManager.loadBitmap('img/achievement/', `${name}A`)
    this.icon.position.copyFrom(icon)
    this.icon.scale.set(icon.size)
    this.setText(textOf('STATIC_TEXT_NEW_ACHIEVEMENT'), $dataAchievement.get(name)?.title ?? name)
  }
}
