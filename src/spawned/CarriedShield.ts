import { Missile } from './Missile.ts'

/** Goes wherever its owner goes, until that one is beaten. */
export abstract class CarriedShield extends Missile {
  constructor(ownerId = 0) {
    super(ownerId)
  }

  override initialize(ownerId = 0): void {
    super.initialize()
    this.setOwner(ownerId)
  }

  override live(): void {
    this.hold()
    if (this.hasLostOwner()) this.requestRemove()
    else this.show()
  }

  /** Each step while its owner stands. */
  show(): void {
    this.glow()
  }

  override detectState(): void {
    super.detectState()
    this.stayOnOwner()
  }
}
