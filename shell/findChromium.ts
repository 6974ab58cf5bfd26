import { accessSync, constants } from 'node:fs'
import { homedir } from 'node:os'
import { delimiter, join } from 'node:path'

const onPath = [
  'chromium',
  'google-chrome-stable',
  'google-chrome',
  'chromium-browser',
  'microsoft-edge',
  'brave-browser',
  'vivaldi',
]
const onMac = ['Google Chrome', 'Chromium', 'Microsoft Edge', 'Brave Browser', 'Vivaldi']
const onWindows = [
  'Google/Chrome/Application/chrome.exe',
  'Chromium/Application/chrome.exe',
  'Microsoft/Edge/Application/msedge.exe',
  'BraveSoftware/Brave-Browser/Application/brave.exe',
]

function candidates(): string[] {
  const { env, platform } = process
  if (platform === 'darwin')
    return ['/Applications', join(homedir(), 'Applications')].flatMap(folder =>
      onMac.map(name => join(folder, `${name}.app`, 'Contents/MacOS', name)),
    )
  if (platform === 'win32')
    return [env.LOCALAPPDATA, env.ProgramFiles, env['ProgramFiles(x86)']].flatMap(folder =>
      folder ? onWindows.map(path => join(folder, path)) : [],
    )
  return onPath.flatMap(placesOf)
}

const placesOf = (name: string) => (process.env.PATH ?? '').split(delimiter).map(folder => join(folder, name))

function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/** The setting `CHROMIUM`, else an installed browser of that family, else nothing. */
export function findChromium(): string | null {
  return process.env.CHROMIUM || (candidates().find(isProgram) ?? null)
}

/** The same, but rather one without windows: it opens a page with a quarter of the work. */
export function findHeadlessChromium(): string | null {
  return process.env.CHROMIUM || placesOf('chromium-headless-shell').find(isProgram) || findChromium()
}
