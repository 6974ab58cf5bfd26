/*
 * Looks up texts by id at each call, so the answers follow the workbook that was read last.
 */
import { TextManager } from '../../engine/model/data/TextManager.ts'
import { $dataActors } from '../../engine/model/data.ts'
import { $dataTask } from './tables.ts'

/** Folder of an actor's portraits. */
export function actorAliasName(actorId: number): string {
  // An empty alias falls back as well: actor 7 then gets "7".
  return String($dataActors[actorId]?.meta.aliasName || actorId)
}

export function taskFullName(taskId: number): string {
  return $dataTask.get(taskId)?.title ?? ''
}

export function taskTypeStr(type: number): string | undefined {
  return TextManager.get(type === 0 ? 'STATIC_TEXT_TASK_TYPE_MAIN' : 'STATIC_TEXT_TASK_TYPE_SUB')
}
