import { Practice } from '../../../combatdata/growth/practice.ts'
import { Window_Confirm } from '../../../core/view/Window_Confirm.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { view } from '../../../engine/model/ports.ts'
import { standardWindowRect } from '../../../engine/view/screenSize.ts'
import type { Control } from '../FocusStack.ts'
import { PanelScene } from '../PanelScene.ts'
import { Sprite_SkillStPanel } from './Sprite_SkillStPanel.ts'

const slide = 18

/** The trainer's lessons: the player chooses what the heroine practises, and what she has for it is spent. */
export class Scene_SkillSt extends PanelScene {
  declare _panelSprite: Sprite_SkillStPanel
  declare _confirmExecute: Window_Confirm

  override control(): Control {
    return this._panelSprite
  }

  override create(): void {
    super.create()
    this.createBackground()
    this._panelSprite = this.addChild(new Sprite_SkillStPanel())
    this._panelSprite.pressOk = () => this.pressOk()
    this._panelSprite.pressCancel = () => this.leave()
    this._panelSprite.y = -view.height
    this._animation.run(this._panelSprite, 'y', 0, slide, 'easeOutQuart')
    this.createWindowLayer()
    const options = { defaultSelected: 'no', canEscape: true } as const
    this._confirmExecute = this.addWindow(
      new Window_Confirm(standardWindowRect(), 'STATIC_TEXT_ST_CONFIRM', options),
    )
    this._confirmExecute.pressOk = () => this.executeSt()
    this._confirmExecute.pressCancel = () => this._focus.leave()
  }

  /** Nothing happens where the heroine can't practise this, or can't become better. */
  pressOk(): void {
    const practice = this._panelSprite.checkCanExecute()
    if (practice === Practice.possible) this.showWindow(this._confirmExecute)
    else if (practice === Practice.lacksHpSt) {
      SoundManager.playBuzzer()
      this._panelSprite.flashHpSt()
    } else if (practice === Practice.lacksSkillSt) {
      SoundManager.playBuzzer()
      this._panelSprite.flashSkillSt()
    }
  }

  executeSt(): void {
    this._panelSprite.execute()
    this._focus.leave()
  }
}
