import { checkPractice, Practice, practise } from '../../../combatdata/growth/practice.ts'
import { type SkillInfo, skillInfo } from '../../../combatdata/growth/skillInfo.ts'
import { hpLine } from '../../../combatdata/growth/upgradeLines.ts'
import { textPicture } from '../../../core/view/textPicture.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { type Colour, Sprite } from '../../../engine/view/base/Sprite.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { Sprite_ItemIcon } from '../../notices/Sprite_ItemIcon.ts'
import {
  lessonStyle,
  Sprite_SkillStItemInfoCurrent,
  Sprite_SkillStItemInfoNext,
} from './Sprite_SkillStItemInfo.ts'

/** Of the middles, from that of the row. */
const infoX = 320
const costIcon = { x: -20, y: -4 }
const cost = { x: 20, y: -4, width: 80, height: 30 }
const disabled: Colour = [128, 128, 128, 128]
const white: Colour = [255, 255, 255, 255]
const flash = { rise: 16, fall: 32 }

/** A lesson: what the heroine can do now, what she can do after it, and what it costs. */
export class Sprite_SkillStItem extends Sprite {
  readonly _skillId: number
  private readonly _animation = new AnimationController()
  private readonly backs: { selected: Sprite; plain: Sprite }
  private readonly current: Sprite_SkillStItemInfoCurrent
  private readonly next: Sprite_SkillStItemInfoNext
  /** The shape of the whole row, in white. */
  private readonly flash: Sprite

  constructor(id: number) {
    super()
    this._skillId = id
    const add = <Kind extends Sprite>(part: Kind, x = 0, y = 0): Kind => {
      part.anchor.set(0.5)
      part.position.set(x, y)
      return this.addChild(part)
    }
    const back = (name: string) => add(new Sprite(ImageManager.loadUI(name)))
    this.backs = {
      selected: back('skillst_panel_item_select'),
      plain: back('skillst_panel_item_unselect'),
    }

    const info = this.info()
    add(new Sprite_ItemIcon(id === hpLine ? 'hpst' : 'skillst'), costIcon.x, costIcon.y)
    const costText = textPicture(`× ${info.cost}`, cost.width, cost.height, lessonStyle)
    add(new DrawnSprite(costText), cost.x, cost.y)
    this.current = add(new Sprite_SkillStItemInfoCurrent(info), -infoX)
    this.next = add(new Sprite_SkillStItemInfoNext(info), infoX)
    this.flash = back('skillst_panel_item_select')
    this.flash.blendColor = white
    this.flash.alpha = 0
    this.unselect()
    this.refreshSkillContents()
  }

  private info(): SkillInfo {
    return skillInfo(this._skillId)!
  }

  allHeight(): number {
    return this.backs.selected.height
  }

  checkCanExecute(): Practice {
    return checkPractice(this._skillId)
  }

  shouldDisable(): boolean {
    const practice = this.checkCanExecute()
    return practice === Practice.locked || practice === Practice.mastered
  }

  refreshSkillContents(): void {
    const info = this.info()
    this.current.refreshInfo(info)
    this.next.refreshInfo(info)
    if (this.shouldDisable()) for (const back of Object.values(this.backs)) back.blendColor = disabled
  }

  select(): void {
    this.backs.selected.visible = true
    this.backs.plain.visible = false
  }

  unselect(): void {
    this.backs.selected.visible = false
    this.backs.plain.visible = true
  }

  override isBeingTouched(): boolean {
    return Object.values(this.backs).some(back => back.isBeingTouched(false))
  }

  execute(): void {
    if (practise(this._skillId)) this.successEffect()
  }

  /** While the flash covers it, the row is written anew. */
  successEffect(): void {
    this._animation.run(this.flash, 'alpha', 1, flash.rise, 'easeOutQuad', () => {
      this.refreshSkillContents()
      playNormalSe('skill_st')
      this._animation.run(this.flash, 'alpha', 0, flash.fall)
    })
  }

  override update(): void {
    super.update()
    this._animation.update()
  }
}
