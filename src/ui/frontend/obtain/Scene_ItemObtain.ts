import { Graphics as Shape } from 'pixi.js'
import { $gameSystem } from '../../../engine/model/game.ts'
import { ports, view } from '../../../engine/model/ports.ts'
import { SceneManager } from '../../../engine/view/SceneManager.ts'
import { Scene_Base } from '../../../view/Scene_Base.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { Sprite_ItemObtain } from './Sprite_ItemObtain.ts'

const darkness = 0.5
/** Each bell gives the tune of all music its last note back. */
const tuneOfBell = { name: 'bell_found', volume: 90, pitch: 100, pan: 0 }

/** Presents something that the heroine has just found or bought. The map opens it again as long as there is more. */
export class Scene_ItemObtain extends Scene_Base {
  declare _obtainItem: Sprite_ItemObtain | null

  override create(): void {
    super.create()
    this.addChild(SceneManager.backGroundSprite())
    this.addChild(new Shape().rect(0, 0, view.width, view.height).fill({ color: 0, alpha: darkness }))
    const item = $gameSystem.nextObtainItem()
    this._obtainItem = item ? this.addChild(new Sprite_ItemObtain(item)) : null
    if (this._obtainItem) this._obtainItem.pressOk = () => this.leave()
  }

  override start(): void {
    super.start()
    if (this._obtainItem) this.soundFanfare()
    else this.leave()
  }

  private soundFanfare(): void {
    playNormalSe('item_obtain')
    if ($gameSystem.nextObtainItem()?.type === 'bell') ports.sound.playMusicEffect(tuneOfBell)
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._obtainItem?.refreshText()
  }

  override terminate(): void {
    super.terminate()
    $gameSystem.lastObtainItem()
    $gameSystem.checkEquipGuide()
  }
}
