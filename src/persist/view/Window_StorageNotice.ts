import { Window_Alert } from '../../core/view/Window_Alert.ts'
import { noteStorageTrouble, type StorageText } from '../../engine/model/data/storageTrouble.ts'
import { view } from '../../engine/model/ports.ts'

const width = 640
const height = 110
const top = 20
/** Steps from opening to closing, and how many of them will do. */
const longest = 240
const shortest = 90

/** Says what went wrong with a save while nobody waited for it. The game goes on meanwhile, and nobody has to answer. */
export class Window_StorageNotice extends Window_Alert {
  declare _trouble: StorageText
  declare _stepsLeft: number

  constructor(trouble: StorageText) {
    super({ x: (view.width - width) / 2, y: top, width, height }, '')
    this.deactivate()
    this.openness = 0
    this.tell(trouble)
  }

  tell(trouble: StorageText): void {
    this._trouble = trouble
    this._stepsLeft = longest
    this.setText(trouble)
    this.open()
  }

  override update(): void {
    super.update()
    if (--this._stepsLeft === 0) this.close()
    if (this._stepsLeft < 0 && this.isClosed()) this.destroy()
  }

  /** What a scene had no time for is left to the next one. */
  override destroy(): void {
    if (!this.destroyed && this._stepsLeft > longest - shortest) noteStorageTrouble(this._trouble)
    super.destroy()
  }
}
