import { pauseWhileHidden, wakeOnInput } from '../../engine/devices/audio/page.ts'
import { SoundFiles } from '../../engine/devices/audio/SoundFiles.ts'
import { Input } from '../../engine/devices/input/Input.ts'
import { DesktopShell } from '../../engine/devices/shell/DesktopShell.ts'
import { type ClockPort, device, installPorts } from '../../engine/model/ports.ts'
import { HeardMusic } from '../../persist/view/HeardMusic.ts'
import { connectPhoneShell, keepsPhoneFiles } from '../../persist/view/phoneShell.ts'
import type { GameFiles } from '../packs/GameFiles.ts'
import { main } from './Main.ts'
import { openStorage } from './openStorage.ts'

/** What a player's page has besides its screen. A page that tools drive has neither. */
export interface Surroundings {
  audio: HeardMusic | null
  shell: DesktopShell | null
}

const pageClock: ClockPort = {
  milliseconds: () => Date.now(),
  hour: () => new Date().getHours(),
  after: (milliseconds, callback) => void setTimeout(callback, milliseconds),
}

/** Sound, the time of day, saves, and the phone or the desktop program around the page. */
export async function connectSurroundings(files: GameFiles): Promise<Surroundings> {
  const audio = new HeardMusic(new SoundFiles(files), main.loudspeaker)
  wakeOnInput(audio, document, Input)
  connectPhoneShell(audio)
  if (device.phone && !keepsPhoneFiles()) pauseWhileHidden(audio, document)
  const shell = await DesktopShell.connect()
  installPorts({ sound: audio, clock: pageClock, storage: openStorage(shell) })
  // spelled out, so that the bundler leaves the tools out of releases
  if (import.meta.env.DEV)
    import('../workbench/view/Workbench.ts').then(({ Workbench }) =>
      Object.assign(window, { workbench: new Workbench(shell) }),
    )
  return { audio, shell }
}
