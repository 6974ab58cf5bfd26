import { view } from '../../engine/model/ports.ts'
import { travelTo } from '../../map/worldgrid/journey.ts'
import { type Control, nobody } from '../frontend/FocusStack.ts'
import { SavesScene } from '../frontend/SavesScene.ts'
import { Sprite_Transport } from './Sprite_Transport.ts'

const slide = 30

/** Opened by a travel stone: the player chooses where the heroine goes. */
export class Scene_Transport extends SavesScene {
  declare _transport: Sprite_Transport
  declare isSeen: boolean

  override initialize(): void {
    super.initialize()
    this.isSeen = false
  }

  override control(): Control {
    return this._transport.regions
  }

  override create(): void {
    super.create()
    this.createBackground()
    this._transport = this.addChild(new Sprite_Transport(this._focus))
    this._transport.y = -view.height
    this._transport.regions.pressOk = () => this.pressOk()
    this._transport.regions.pressCancel = this._transport.pressCancel = () => this.depart()
  }

  override start(): void {
    super.start()
    this._animation.run(this._transport, 'y', 0, slide, 'easeOutQuart')
  }

  override update(): void {
    super.update()
    if (this.isSeen || this._transport.y < -view.height / 2) return
    this.isSeen = true
    this._transport.regions.active()
  }

  pressOk(): boolean {
    const isOff = travelTo(this._transport.selectRegion())
    if (isOff) this.depart()
    return isOff
  }

  private depart(): void {
    this._focus.enter(nobody)
    this.leave()
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._transport.onLanguageChange()
  }
}
