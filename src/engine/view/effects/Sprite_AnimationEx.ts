import { ports } from '../../model/ports.ts'
import { Sprite_Animation } from './Sprite_Animation.ts'

/** An effect that its owner places. */
export class Sprite_AnimationEx extends Sprite_Animation {
  externalTargetX = 0
  externalTargetY = 0

  /** The player may do without scenery that moves. */
  override update(): void {
    super.update()
    this.visible = ports.settings.sceneEffect
  }

  override updateTargetPosition(): void {
    this.target.x = this.externalTargetX
    this.target.y = this.externalTargetY
  }
}
