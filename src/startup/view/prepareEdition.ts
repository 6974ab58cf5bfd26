import type { DesktopShell } from '../../engine/devices/shell/DesktopShell.ts'
import { DEBUG, Utils } from '../../engine/devices/Utils.ts'
import { buildSettings } from '../../engine/model/buildSettings.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { languages, setLanguage } from '../../persist/story/language.ts'
import { requestSteamAddon } from '../steam.ts'

/** Settles what the edition and the desktop program decide, before any file of the game is read. */
export function prepareEdition(shell: DesktopShell | null): void {
  // without a store's client, whoever starts the game can tell: npm start -- language=english
  chooseLanguage(Utils.option('language'))
  if (!shell) return
  if (isPathRandomized(shell)) throw new Error('The game can only start from a folder of its own')
  SceneManager.quit = () => void shell.quit()
  if (DEBUG) return
  SceneManager.makeErrorDump = text => void keepErrorDump(shell, text)
  if (buildSettings.NWBIN && !buildSettings.QUENNEL) connectSteam(shell)
  if (shell.platform() === 'linux') shell.focus()
}

function chooseLanguage(name: string): void {
  if (languages.includes(name)) setLanguage(name)
}

/** macOS starts a program that was never moved out of its download from a place that changes every time. */
function isPathRandomized(shell: DesktopShell): boolean {
  return shell.platform() === 'darwin' && shell.mainPath().startsWith('/private/var')
}

/** What a crash had to say becomes a file, for whoever is asked about it. */
async function keepErrorDump(shell: DesktopShell, text: string): Promise<void> {
  await shell.makeFolder('error')
  await shell.write(`error/error${Date.now()}`, new TextEncoder().encode(text))
}

function connectSteam(shell: DesktopShell): void {
  requestSteamAddon(() => shell.loadSteam(), {
    addonFailed: reason => void shell.write('steam.log', new TextEncoder().encode(reason)),
    language: chooseLanguage,
    overlay: active => {
      SceneManager.steamOverlayActive = active
    },
    shutdown: () => void shell.quit(),
  })
}
