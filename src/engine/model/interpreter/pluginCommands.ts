/*
 * Keeps handlers for plugin commands under plugin and command name, and runs the one that fits.
 * Commands that merely describe their page are recognised by their plugin and passed over.
 */
import { ports } from '../ports.ts'
import { Code, type Command, SettingsPlugin } from '../records.ts'
import { warnOnce } from '../warn.ts'
import type { Game_Interpreter } from './Game_Interpreter.ts'

export type PluginArguments = Readonly<Record<string, string>>
type Handler = (interpreter: Game_Interpreter, parameters: PluginArguments) => void

const settingsPlugins = new Set<unknown>(Object.values(SettingsPlugin))

const handlers = new Map<string, Handler>()

/** Whether the command only says something of its page. */
export function isPageSetting({ code, parameters }: Command): boolean {
  return code === Code.plugin && settingsPlugins.has(parameters[0])
}

/**
 * A second handler for the same pair replaces the first.
 */
export function onPluginCommand(plugin: string, command: string, handler: Handler): void {
  handlers.set(`${plugin} ${command}`, handler)
}

export function runPluginCommand(
  interpreter: Game_Interpreter,
  plugin: string,
  command: string,
  parameters: PluginArguments,
): void {
  // Comes before the lookup, or page settings would be reported as commands that nobody carries
  // out.
  if (settingsPlugins.has(plugin)) return
  const handler = handlers.get(`${plugin} ${command}`)
  if (handler) handler(interpreter, parameters)
  else warnOnce(`Nobody carries out the plugin command "${command}" of "${plugin}"`)
}

// Registered on loading the module, so it is there before any list runs.
onPluginCommand('KOV.Utils', 'shop', () => ports.scenes.push('Scene_Shop'))
