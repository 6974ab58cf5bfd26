import { Sprite_Animation } from './Sprite_Animation.ts'

/** An effect that its owner places. */
export class Sprite_AnimationEx extends Sprite_Animation {
  externalTargetX = 0
  externalTargetY = 0

  override targetPosition(): { x: number; y: number } {
    return { x: this.externalTargetX, y: this.externalTargetY }
  }
}
