import { $gamePlayer } from '../../engine/model/game.ts'

/** Notices when the heroine has got or done a task. */
export class TaskWatch {
  private known = ''

  hasChanged(): boolean {
    const tasks = $gamePlayer.actor().tasks().join()
    const isNew = tasks !== this.known
    this.known = tasks
    return isNew
  }
}
