import { Scene_Staff } from './Scene_Staff.ts'

/** The credits for who wants to see them again: the game goes on where it was. */
export class Scene_StaffAgain extends Scene_Staff {
  /** A game that hasn't come to an ending itself shows the first one. */
  override endingType(): number {
    return super.endingType() || 1
  }

  override goOn(): void {}
}
