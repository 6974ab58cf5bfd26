import { Database } from '../../engine/model/data/Database.ts'
import { view } from '../../engine/model/ports.ts'
import { regionId, travelCell } from '../../map/worldgrid/places.ts'
import { $gameSystem, $gameTemp } from '../../model/globals.ts'
import { type Control, nobody } from '../frontend/FocusStack.ts'
import { LoadingScene } from '../frontend/LoadingScene.ts'
import { Sprite_Transport } from './Sprite_Transport.ts'

const slide = 30
/** Carries out the journey. */
const journey = 26

/** What a travel stone opens: where would she like to be? */
export class Scene_Transport extends LoadingScene {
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

  /** False where she is already, and where no stone knows her. */
  pressOk(): boolean {
    const region = this._transport.selectRegion()
    const mapId = travelCell(region)?.mapId ?? 0
    const stone = Database.getCachedData(mapId)?.transport?.[0]
    if (!stone || region === regionId() || !$gameSystem.isRegionUnlock(region)) return false
    $gameTemp.setTransport(mapId, ...stone)
    $gameTemp.queueCommonEvent(journey)
    this.depart()
    return true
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
