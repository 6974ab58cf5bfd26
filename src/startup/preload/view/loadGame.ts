import type { AudioManager } from '../../../engine/devices/audio/AudioManager.ts'
import { DEBUG } from '../../../engine/devices/Utils.ts'
import type { GameFiles } from '../../packs/GameFiles.ts'
import { PreloadManager } from '../PreloadManager.ts'
import { pace } from '../pace.ts'
import { breathe } from './breathe.ts'
import { askForMusic, pageLoaders } from './pageLoaders.ts'

/** Brings the whole game into memory. Rejects with an error that names the file at fault. */
export async function loadGame(files: GameFiles, audio: AudioManager | null): Promise<void> {
  pace.breathe = breathe
  await files.open()
  // loose files take their time to arrive
  await PreloadManager.start(pageLoaders(audio), files.arePacked, DEBUG ? 128 : undefined)
  performance.mark('preloaded')
  if (audio) askForMusic(audio)
}
