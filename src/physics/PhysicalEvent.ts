import { RunningEvent } from '../model/character/RunningEvent.ts'

export class PhysicalEvent extends RunningEvent {
  /** Fixed bodies that aren't terrain are air to it. */
  declare _immueFixObject: boolean

  override initMembers(): void {
    super.initMembers()
    this._immueFixObject = false
  }

  override immueFixObject(): boolean {
    return this._immueFixObject
  }

  override shouldUseImmuePhysicsObject(): boolean {
    return true
  }
}
