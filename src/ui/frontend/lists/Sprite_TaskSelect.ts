import { textOf } from '../../../core/view/textPicture.ts'
import { $gamePlayer } from '../../../engine/model/game.ts'
import type { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { taskFullName, taskTypeStr } from '../../../persist/story/names.ts'
import { $dataTask } from '../../../persist/story/tables.ts'
import { type SelectOptions, Sprite_SelectBase } from './Sprite_SelectBase.ts'

export interface TaskSelectOptions extends SelectOptions {
  /** Of the word that tells what kind of task it is. */
  mainTaskColor: string
}

const mainTask = 0
const gap = 8

/** The heroine's tasks, in the order in which she got them. */
export class Sprite_TaskSelect extends Sprite_SelectBase<number> {
  private readonly mainTaskColor: string

  constructor(options: TaskSelectOptions) {
    super($gamePlayer.actor().tasks(), options)
    this.mainTaskColor = options.mainTaskColor
    this.refreshAllItems()
  }

  override noItemTips(): string {
    return textOf('STATIC_TEXT_NO_MORE_TASK')
  }

  override refreshItemText(taskId: number, bitmap: Bitmap): void {
    const { type = mainTask, maxProgress = 0 } = $dataTask.get(taskId) ?? {}
    const { width, height } = bitmap
    const kind = taskTypeStr(type) ?? ''
    const x = bitmap.textWidth(kind) + gap
    const progress = maxProgress ? `(${$gamePlayer.actor().getTaskProgress(taskId)}/${maxProgress})` : ''
    bitmap.textColor = type === mainTask ? this.mainTaskColor : this.options.textColor
    bitmap.drawText(kind, 0, 0, width, height, 'left')
    bitmap.textColor = this.options.textColor
    bitmap.drawText(taskFullName(taskId) + progress, x, 0, width - x, height, 'left')
  }
}
