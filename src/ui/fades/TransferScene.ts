import type { Container } from 'pixi.js'
import { $gamePlayer } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import type { TransferFade } from '../../map/TransferFading.ts'
import { GuideScene } from '../guides/GuideScene.ts'
import { keepLastPlace, takeLastPlace } from './lastPlace.ts'
import { catPicture, planFade } from './openings.ts'
import { Sprite_Dark } from './Sprite_Dark.ts'
import { Sprite_LastPlace } from './Sprite_LastPlace.ts'
import { Sprite_Shattered } from './Sprite_Shattered.ts'

/**
 * A map that other maps lead to in more ways than through the dark. What covers it stands above everything and opens by
 * itself, whatever happens meanwhile.
 */
export class TransferScene extends GuideScene {
  /** As it was reserved: the transfer itself uses that up. */
  declare _arrival: TransferFade
  declare _opening: Container | null
  declare _closing: Sprite_Dark | null

  override initialize(): void {
    super.initialize()
    this._opening = null
    this._closing = null
  }

  override create(): void {
    this._arrival = $gamePlayer.transferFade()
    // there is no time for it later
    ImageManager.screenPicture(catPicture)
    super.create()
  }

  override hasExtraFade(): boolean {
    return planFade(this._arrival) !== null
  }

  override fadeInForTransfer(): void {
    this._opening = this.createExtraFadeSprite()
    if (this._opening) this.addChild(this._opening)
    else super.fadeInForTransfer()
  }

  /** What lies over the new place. */
  createExtraFadeSprite(): Container | null {
    const last = takeLastPlace()
    const plan = planFade(this._arrival, last?.focus)
    if (plan?.cover === 'black') return new Sprite_Dark(plan)
    if (!last || !plan) return null
    if (plan.cover === 'shards') return new Sprite_Shattered(last.picture)
    return new Sprite_LastPlace(last.picture, plan.holes, plan.softness)
  }

  override fadeOutForTransfer(): void {
    const fade = $gamePlayer.transferFade()
    const plan = planFade(fade)
    if (plan?.cover === 'black') this._closing = this.addChild(new Sprite_Dark(plan, true, fade.delay))
    else if (!plan) super.fadeOutForTransfer()
  }

  override isBusy(): boolean {
    return super.isBusy() || this._closing?.isRunning() === true
  }

  override terminate(): void {
    if (ports.scenes.nextName() === 'Scene_Map') this.keepForNextPlace()
    // whatever comes over the map shows it whole
    else this._opening?.destroy()
    super.terminate()
  }

  private keepForNextPlace(): void {
    const fade = $gamePlayer.transferFade()
    const cover = planFade(fade)?.cover
    if (cover === 'lastPlace' || cover === 'shards') keepLastPlace(this, fade.type)
  }

  override canStandForSave(): boolean {
    return super.canStandForSave() && !this._closing && (this._opening?.destroyed ?? true)
  }
}
