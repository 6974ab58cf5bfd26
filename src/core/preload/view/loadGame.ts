import type { AudioManager } from '../../../engine/devices/audio/AudioManager.ts'
import type { GameFiles } from '../../packs/GameFiles.ts'
import { PreloadManager } from '../PreloadManager.ts'
import { pageLoaders } from './pageLoaders.ts'

/** Brings the whole game into memory. Rejects with an error that names the file at fault. */
export async function loadGame(files: GameFiles, audio: AudioManager | null): Promise<void> {
  await files.open()
  await PreloadManager.start(pageLoaders(audio))
  performance.mark('preloaded')
}
