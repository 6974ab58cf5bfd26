import { RunningEvent } from '../model/character/RunningEvent.ts'

export class PhysicalEvent extends RunningEvent {
  override shouldUseImmuePhysicsObject(): boolean {
    return true
  }
}
