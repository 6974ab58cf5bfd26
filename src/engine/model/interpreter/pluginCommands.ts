import { ports } from '../ports.ts'
import { warnOnce } from '../warn.ts'
import type { Game_Interpreter } from './Game_Interpreter.ts'

export type PluginArguments = Readonly<Record<string, string>>
type Handler = (interpreter: Game_Interpreter, parameters: PluginArguments) => void

/** Read as data when a page is set up; nothing happens when an interpreter reaches them. */
const readAsData = new Set(['KOV.EVENT.AI_Adapter', 'KOV.EVENT.TRIGGER_Adapter'])

const handlers = new Map<string, Handler>()

export function isPageData(plugin: unknown): boolean {
  return readAsData.has(plugin as string)
}

export function onPluginCommand(plugin: string, command: string, handler: Handler): void {
  handlers.set(`${plugin} ${command}`, handler)
}

export function runPluginCommand(
  interpreter: Game_Interpreter,
  plugin: string,
  command: string,
  parameters: PluginArguments,
): void {
  if (isPageData(plugin)) return
  const handler = handlers.get(`${plugin} ${command}`)
  if (handler) handler(interpreter, parameters)
  else warnOnce(`Nobody carries out the plugin command "${command}" of "${plugin}"`)
}

onPluginCommand('KOV.Utils', 'shop', () => ports.scenes.push('Scene_Shop'))
