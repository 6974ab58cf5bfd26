import { MapCompanion } from '../model/character/MapCompanion.ts'

export class PhysicalCompanion extends MapCompanion {
  override generateOtherPhysicsInfo(): void {}

  override isJumpGrounding(): boolean {
    return this.isGrounding()
  }
}
