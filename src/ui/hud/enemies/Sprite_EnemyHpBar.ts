import { Utils } from '../../../engine/devices/Utils.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { Graphics } from '../../../engine/view/Graphics.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { type Area, areaAt } from '../areas.ts'
import { fromRight, type Orientation } from '../bars/Sprite_Bar.ts'
import { type HPBarOptions, Sprite_HPBar } from '../bars/Sprite_HPBar.ts'
import { isUnder } from '../isUnder.ts'

/** From the right edge of the screen. */
const fromEdge = 318
const barY = { phone: 140, desktop: 622 }
const slideDuration = 18
/** Of the frame, inside its picture. */
const frame: Area = { left: 28, top: 45, right: 308, bottom: 63 }
/** Steps that the bar stays: before whoever speaks, and when all HP are gone. */
const stays = { busy: 3, empty: 135 }
/** Where the heroine would be hidden. */
const area = { width: 504, height: 108 }

const enemyBar: HPBarOptions = {
  backName: 'map_enemy_hp_back',
  rollName: 'map_enemy_hp_roll',
  progressName: 'map_enemy_hp_progress',
  progressOffset: { x: 32, y: 47 },
  rollSpeed: 1 / 120,
  rollInterval: 120,
}

/** How much of its HP a character has, 0 to 1. Whoever falls may have a part of one HP left. */
export function hpShare(character: Game_CharacterBase | undefined): number {
  const battleObject = character?.battleObject()
  return battleObject && battleObject.hp > 0 ? battleObject._hp / battleObject.mhp : 0
}

/** The enemy whom the heroine struck last. */
export class Sprite_EnemyHpBar extends Sprite_HPBar {
  protected _showX = Graphics.width - fromEdge
  protected _showY = Utils.isMobileDevice() ? barY.phone : barY.desktop
  protected _cachedHotEvent: Game_CharacterBase | null = null
  /** What is to be seen of it, from its own place. */
  protected readonly frame: Area = frame
  private _hidden = true
  private hideWaitingCounter = 0

  constructor(
    options = enemyBar,
    live = () => hpShare($gameMap.hotEvent()),
    orientation: Orientation = fromRight,
  ) {
    super(options, live, orientation)
    this.position.set(Graphics.width, this._showY)
  }

  override update(): void {
    this.updateHotEventChange()
    super.update()
    this.updatePosition()
  }

  /** Shows what another enemy had before the blow. */
  updateHotEventChange(): void {
    const hot = $gameMap.hotEvent()
    if (!hot || hot === this._cachedHotEvent) return
    this._cachedHotEvent = hot
    this.sync(($gameMap.hotEventOpt()?.initHp ?? 0) / (hot.battleObject()?.mhp ?? 1))
  }

  updatePosition(): void {
    const isBusy = $gameMap.isStoryTold() || this.isBarShelterPlayer()
    if (!isBusy && this.progress() !== 0) {
      this.hideWaitingCounter = 0
      this.updateHidden(false)
    } else if (this.hideWaitingCounter >= (isBusy ? stays.busy : stays.empty)) this.updateHidden(true)
    else this.hideWaitingCounter++
  }

  updateHidden(hidden: boolean): void {
    if (hidden === this._hidden) return
    this._hidden = hidden
    this._animation.run(this, 'x', hidden ? this.hiddenX() : this._showX, slideDuration, 'easeOutQuart')
  }

  hiddenX(): number {
    return Graphics.width
  }

  isShown(): boolean {
    return !this._hidden
  }

  /** What it covers where it stands still. */
  area(): Area {
    return areaAt(this._showX, this.y, this.frame)
  }

  isBarShelterPlayer(): boolean {
    return isUnder(this._showX, area.width, area.height)
  }
}
