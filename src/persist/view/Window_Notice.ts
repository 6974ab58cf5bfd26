import { Window_Alert } from '../../core/view/Window_Alert.ts'
import { TextManager } from '../../engine/model/data/TextManager.ts'
import { view } from '../../engine/model/ports.ts'

/** Texts of the table, one below the other, each with what stands in place of its %1, %2 ... */
export type Notice = [textKey: string, ...values: string[]][]

const width = 640
const height = 110
const top = 20
/** Steps from opening to closing, and how many of them will do. */
const longest = 240
const shortest = 90

/** Says what happened while nobody waited for it. The game goes on meanwhile, and nobody has to answer. */
export class Window_Notice extends Window_Alert {
  /** What no scene has had the time to tell. */
  static untold: Notice | null = null

  declare _notice: Notice
  declare _stepsLeft: number

  constructor(notice: Notice) {
    super({ x: (view.width - width) / 2, y: top, width, height }, '')
    this.deactivate()
    this.openness = 0
    this.tell(notice)
  }

  tell(notice: Notice): void {
    this._notice = notice
    this._stepsLeft = longest
    this.setText(notice[0]![0])
    this.open()
  }

  override text(): string {
    return this._notice
      .map(([key, ...values]) => TextManager.format(TextManager.get(key) ?? '', ...values))
      .join('\n')
  }

  override update(): void {
    super.update()
    if (--this._stepsLeft === 0) this.close()
    if (this._stepsLeft < 0 && this.isClosed()) this.destroy()
  }

  /** Left to the next scene, unless there is newer news. */
  override destroy(): void {
    if (!this.destroyed && this._stepsLeft > longest - shortest) Window_Notice.untold ??= this._notice
    super.destroy()
  }
}
