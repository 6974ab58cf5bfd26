import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { GuidePlate } from '../../guides/GuidePlate.ts'
import { deviceInHand } from '../../guides/guideButtons.ts'

/** Names the key that leads back to the map. Fingers have a button for that. */
export class BackSign extends Sprite {
  private readonly plate = this.addChild(new GuidePlate())
  private device = ''

  constructor() {
    super()
    this.refresh()
  }

  refresh(): void {
    this.device = deviceInHand()
    this.visible = this.device !== 'touch'
    this.plate.show('STATIC_TEXT_SAVELOAD_BACK')
    this.plate.x = this.plate.reach()
  }

  override update(): void {
    super.update()
    if (this.device !== deviceInHand()) this.refresh()
  }
}
