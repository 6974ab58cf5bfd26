import type { AudioManager } from '../../../engine/devices/audio/AudioManager.ts'
import { DEBUG } from '../../../engine/devices/Utils.ts'
import type { GameFiles } from '../../packs/GameFiles.ts'
import { PreloadManager, readFileNames } from '../PreloadManager.ts'
import { askForMusic, pageLoaders } from './pageLoaders.ts'

/** Brings the whole game into memory. Rejects with an error that names the file at fault. */
export async function loadGame(files: GameFiles, audio: AudioManager | null): Promise<void> {
  await files.open()
  const names = readFileNames()
  if (audio) askForMusic(audio, await names)
  // loose files take their time to arrive; packed ones are there
  await PreloadManager.start(pageLoaders(audio), DEBUG ? 128 : undefined, names)
  performance.mark('preloaded')
}
