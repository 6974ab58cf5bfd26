import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'

/** What the phone tells of its battery. */
export interface BatteryState {
  /** 0 to 1. */
  batteryEnergy(): number
  isBatteryCharging(): boolean
}

const cellPlace = { x: 3, y: 10 } as const
const chargingPlace = { x: 28, y: 10 } as const
const cellColours = ['red', 'red', 'yellow', 'yellow', 'yellow', 'blue', 'blue', 'blue', 'green', 'green']
const low = 0.05
/** Steps, half of them dark. */
const blink = 80

/** What is left in the phone's battery, in ten cells. It blinks when that is next to nothing. */
export class Sprite_Battery extends Sprite {
  private readonly battery: BatteryState
  private readonly _energyCellSprite = this.addChild(new Sprite())
  private readonly _energyChargingSprite = this.addChild(new Sprite(ImageManager.loadUI('battery_charging')))
  private steps = 0

  constructor(battery: BatteryState) {
    super(ImageManager.loadUI('battery_background'))
    this.battery = battery
    for (const [i, colour] of cellColours.entries()) {
      const cell = this._energyCellSprite.addChild(
        new Sprite(ImageManager.loadUI(`battery_energy_${colour}`)),
      )
      cell.position.set(cellPlace.x + i * cell.width, cellPlace.y)
    }
    this._energyChargingSprite.position.copyFrom(chargingPlace)
    this.updateEnergy()
  }

  override update(): void {
    super.update()
    this.steps++
    this.updateEnergy()
  }

  private updateEnergy(): void {
    const energy = this.battery.batteryEnergy()
    for (const [i, cell] of this._energyCellSprite.children.entries())
      cell.visible = energy > i / cellColours.length
    this.alpha = energy <= low && this.steps % blink < blink / 2 ? 0 : 1
    this._energyChargingSprite.visible = this.battery.isBatteryCharging()
  }
}
