import type { AudioManager } from '../../../engine/devices/audio/AudioManager.ts'
import type { GameFiles } from '../../packs/GameFiles.ts'
import { PreloadManager } from '../PreloadManager.ts'
import { pace } from '../pace.ts'
import { breathe } from './breathe.ts'
import { askForMusic, pageLoaders } from './pageLoaders.ts'

/** Brings the whole game into memory. Rejects with an error that names the file at fault. */
export async function loadGame(files: GameFiles, audio: AudioManager | null): Promise<void> {
  pace.breathe = breathe
  await files.open()
  await PreloadManager.start(pageLoaders(audio), files.arePacked)
  performance.mark('preloaded')
  if (audio) askForMusic(audio)
}
