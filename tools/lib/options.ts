import { type BuildSettings, buildSettings } from '../../src/engine/model/buildSettings.ts'

export interface StartOptions {
  dev: boolean
  window: boolean
  port: number | null
  /** What is meant for the game. */
  arguments: string[]
}

export function readOptions(args: string[]): StartOptions {
  const options: StartOptions = { dev: false, window: true, port: null, arguments: [] }
  const rest = args.flatMap(arg => (arg.startsWith('--port=') ? ['--port', arg.slice(7)] : [arg]))
  for (let arg = rest.shift(); arg !== undefined; arg = rest.shift())
    if (arg === '--dev') options.dev = true
    else if (arg === '--no-open') options.window = false
    else if (arg === '--port') options.port = portOf(rest.shift())
    else if (arg.startsWith('-'))
      throw new Error(
        `There is no option "${arg}"; there are --no-open, --port N, and language=english, width=1440.`,
      )
    else options.arguments.push(arg)
  return options
}

function portOf(text = ''): number {
  const port = Number(text)
  if (!/^\d+$/.test(text) || port > 65535)
    throw new Error(`--port needs a number up to 65535, not "${text}".`)
  return port
}

/** `quennel PACK_KEY=0x12345678` as settings of a build. */
export function readSettings(args: string[]): Partial<BuildSettings> {
  const settings: Record<string, unknown> = {}
  for (const arg of args) {
    const [name = '', value] = arg.split('=')
    const key = name.toUpperCase()
    const usual = (buildSettings as unknown as Record<string, unknown>)[key]
    if (typeof usual === 'boolean' && value === undefined) settings[key] = true
    else if (typeof usual === 'number' && Number(value) > 0) settings[key] = Number(value)
    else if (typeof usual === 'string' && value) settings[key] = value
    else throw new Error(`A build has no setting "${arg}"; src/engine/model/buildSettings.ts lists them.`)
  }
  return settings
}
