import type { SkillInfo } from '../../../combatdata/growth/skillInfo.ts'
import type { Point } from '../../../core/UtilsGeometry.ts'
import { type TextStyle, textBlock, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { TextManager } from '../../../engine/model/data/TextManager.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { Sprite_ItemIcon } from '../../notices/Sprite_ItemIcon.ts'

export interface SkillStInfoOptions {
  iconOffset: Point
  skillNameOffsetY: number
  skillNameWidth: number
  skillNameHeight: number
  skillDescOffsetY: number
  skillDescWidth: number
  skillDescHeight: number
  textSize: number
  textColor: string
}

const level = { width: 96, height: 48, left: 14 }

/** What the heroine can do now. */
export class Sprite_SkillStItemInfoCurrent extends Sprite {
  private readonly options: SkillStInfoOptions
  private readonly style: TextStyle
  private readonly level: DrawnSprite
  private readonly desc: DrawnSprite

  constructor(options: SkillStInfoOptions, info: SkillInfo) {
    super()
    this.options = options
    this.style = { fontSize: options.textSize, textColor: options.textColor }
    const { iconOffset, skillNameOffsetY, skillNameWidth, skillNameHeight, skillDescOffsetY } = options
    const name = this.addPart(new DrawnSprite(), 0, skillNameOffsetY)
    name.redraw(textPicture(info.name, skillNameWidth, skillNameHeight, this.style))
    const icon = new Sprite_ItemIcon(info.itemIconType, info.itemIconIdx)
    this.addPart(icon, -iconOffset.x, iconOffset.y)
    this.level = this.addPart(new DrawnSprite(), iconOffset.x - level.left, iconOffset.y)
    this.desc = this.addPart(new DrawnSprite(), 0, skillDescOffsetY)
    this.refreshInfo(info)
  }

  private addPart<Kind extends Sprite>(part: Kind, x: number, y: number): Kind {
    part.anchor.set(0.5)
    part.position.set(x, y)
    return this.addChild(part)
  }

  refreshInfo(info: SkillInfo): void {
    const { skillDescWidth, skillDescHeight } = this.options
    const levelText = TextManager.format(textOf('STATIC_TEXT_UPGRADE_LEVEL'), this.currentLevel(info))
    this.level.redraw(textPicture(levelText, level.width, level.height, this.style))
    this.desc.redraw(textBlock(this.currentDesc(info), skillDescWidth, skillDescHeight, this.style))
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
