import { $gameSwitches, $gameVariables } from '../../engine/model/game.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import type { Game_Actor } from '../../model/Game_Actor.ts'
import { $dataTask } from '../../persist/story/tables.ts'
import { without } from '../items/Equipped.ts'

const mainTask = 0
const lastMainTaskVariable = 4

/** What she has promised to do, and what she has done. */
export class Tasks {
  /** Those under way, in the order of getting. */
  tasks(this: Game_Actor): readonly number[] {
    return this._task
  }

  hasTask(this: Game_Actor, taskId: number): boolean {
    return this._task.includes(taskId)
  }

  isTaskCompleted(this: Game_Actor, taskId: number): boolean {
    return this._taskCompleted.includes(taskId)
  }

  addTask(this: Game_Actor, taskId: number): void {
    if (this.hasTask(taskId)) return
    this._task.push(taskId)
    this._taskShowing.push(taskId)
  }

  delTask(this: Game_Actor, taskId: number): void {
    this._task = without(this._task, taskId)
    this._taskShowing = without(this._taskShowing, taskId)
  }

  /** Pays once, however often it is called. */
  completeTask(this: Game_Actor, taskId: number): void {
    this.delTask(taskId)
    if (this.isTaskCompleted(taskId)) return
    const task = $dataTask.get(taskId)
    if (!task) {
      warnOnce(`There is no task ${taskId}`)
      return
    }
    this._taskCompleted.push(taskId)
    this._taskCompletedShowing.push(taskId)
    if (task.type === mainTask) $gameVariables.set(lastMainTaskVariable, taskId)
    if (task.nextId) this.addTask(task.nextId)
    if (task.coin) this.addCoin(task.coin)
    if (task.maxProgress) this.setTaskProgress(taskId, 0)
    if (task.openSwitch) $gameSwitches.set(task.openSwitch, true)
  }

  /** Something has happened that tasks may count: "event_death" with the template of who fell, say. */
  triggerTask(this: Game_Actor, trigger: string, parameter = 0, num = 1): void {
    for (const taskId of [...this._task]) {
      const task = $dataTask.get(taskId)
      if (task?.trigger !== trigger || task.parameter !== parameter) continue
      if (this.addTaskProgress(taskId, num) >= task.maxProgress) this.completeTask(taskId)
    }
  }

  getTaskProgress(this: Game_Actor, taskId: number): number {
    return this._taskProgress[taskId] ?? 0
  }

  setTaskProgress(this: Game_Actor, taskId: number, progress: number): void {
    this._taskProgress[taskId] = progress
  }

  addTaskProgress(this: Game_Actor, taskId: number, num: number): number {
    this.setTaskProgress(taskId, this.getTaskProgress(taskId) + num)
    return this.getTaskProgress(taskId)
  }

  /** Takes the newest task that the player hasn't been told of. */
  getShowingTask(this: Game_Actor): number | undefined {
    return this._taskShowing.pop()
  }

  getCompleteShowingTask(this: Game_Actor): number | undefined {
    return this._taskCompletedShowing.pop()
  }

  /** A later version may have fewer. */
  removeUselessTask(this: Game_Actor): void {
    const exists = (taskId: number) => $dataTask.has(taskId)
    this._task = this._task.filter(exists)
    this._taskShowing = this._taskShowing.filter(exists)
  }
}
