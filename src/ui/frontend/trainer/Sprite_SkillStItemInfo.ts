import type { SkillInfo } from '../../../combatdata/growth/skillInfo.ts'
import { type TextStyle, textBlock, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { TextManager } from '../../../engine/model/data/TextManager.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { Sprite_ItemIcon } from '../../notices/Sprite_ItemIcon.ts'

export const lessonStyle: TextStyle = { fontSize: 18, textColor: textInk }
/** Icon, name and level stand in a line above the description. */
const lineY = -74
const iconX = -129
const name = { width: 192, height: 56 }
const level = { x: 115, width: 96, height: 48 }
const desc = { y: 32, width: 470, height: 118 }

/** What the heroine can do now. */
export class Sprite_SkillStItemInfoCurrent extends Sprite {
  private readonly level: DrawnSprite
  private readonly desc: DrawnSprite

  constructor(info: SkillInfo) {
    super()
    this.addPart(new DrawnSprite(textPicture(info.name, name.width, name.height, lessonStyle)), 0, lineY)
    this.addPart(new Sprite_ItemIcon(info.itemIconType, info.itemIconIdx), iconX, lineY)
    this.level = this.addPart(new DrawnSprite(), level.x, lineY)
    this.desc = this.addPart(new DrawnSprite(), 0, desc.y)
    this.refreshInfo(info)
  }

  private addPart<Kind extends Sprite>(part: Kind, x: number, y: number): Kind {
    part.anchor.set(0.5)
    part.position.set(x, y)
    return this.addChild(part)
  }

  refreshInfo(info: SkillInfo): void {
    const levelText = TextManager.format(textOf('STATIC_TEXT_UPGRADE_LEVEL'), this.currentLevel(info))
    this.level.redraw(textPicture(levelText, level.width, level.height, lessonStyle))
    this.desc.redraw(textBlock(this.currentDesc(info), desc.width, desc.height, lessonStyle))
  }

  currentLevel(info: SkillInfo): number {
    return info.level
  }

  currentDesc(info: SkillInfo): string {
    return info.currentEffectText
  }
}

/** What she can do after the next lesson. */
export class Sprite_SkillStItemInfoNext extends Sprite_SkillStItemInfoCurrent {
  override currentLevel(info: SkillInfo): number {
    return Math.min(info.level + 1, Math.max(info.level, info.max))
  }

  override currentDesc(info: SkillInfo): string {
    return info.nextEffectText
  }
}
