import { Practice } from '../../../combatdata/growth/practice.ts'
import { Window_Confirm } from '../../../core/view/Window_Confirm.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { view } from '../../../engine/model/ports.ts'
import { standardWindowRect } from '../../../engine/view/screenSize.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import type { Control } from '../FocusStack.ts'
import { PanelScene } from '../PanelScene.ts'
import { type SkillStPanelOptions, Sprite_SkillStPanel } from './Sprite_SkillStPanel.ts'

const slide = 18

const panelOptions = (): SkillStPanelOptions => ({
  titleText: 'STATIC_TEXT_UPGRADE_NAME',
  titleTextSize: 32,
  titleTextColor: '#822626',
  titleOutlineWidth: 3,
  titleOutlineColor: '#ffffff',
  titleOffsetY: 39,
  titleCatName: 'skillst_panel_cat',
  titleCatMargin: 42,
  consumeOffsetX: view.width - 100,
  consumeOffsetY: 34,
  itemStartY: 46,
  itemIndentY: -56,
  itemOptions: {
    selectedBackgroundName: 'skillst_panel_item_select',
    unselectedBackgroundName: 'skillst_panel_item_unselect',
    infoOffsetX: 320,
    costIconOffset: { x: -20, y: -4 },
    costTextOffset: { x: 20, y: -4 },
    costTextWidth: 80,
    costTextHeight: 30,
    infoOptions: {
      iconOffset: { x: 129, y: -74 },
      skillNameOffsetY: -74,
      skillNameWidth: 192,
      skillNameHeight: 56,
      skillDescOffsetY: 32,
      skillDescWidth: 470,
      skillDescHeight: 118,
      textSize: 18,
      textColor: textInk,
    },
  },
})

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
    this._panelSprite = this.addChild(new Sprite_SkillStPanel(panelOptions()))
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
