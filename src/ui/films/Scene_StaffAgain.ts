import { Scene_Staff } from './Scene_Staff.ts'

/** The names once more, in the picture box: nobody is taken anywhere by them. */
export class Scene_StaffAgain extends Scene_Staff {
  /** Who has seen an ending in another game only sees the first here. */
  override endingType(): number {
    return super.endingType() || 1
  }

  override goOn(): void {}
}
