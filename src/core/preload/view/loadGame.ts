import type { AudioManager } from '../../../engine/devices/audio/AudioManager.ts'
import { DEBUG } from '../../../engine/devices/Utils.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import type { GameFiles } from '../../packs/GameFiles.ts'
import { PreloadManager } from '../PreloadManager.ts'
import { beginWithSounds, pageLoaders } from './pageLoaders.ts'

/** Brings the whole game into memory. Rejects with an error that names the file at fault. */
export async function loadGame(files: GameFiles, audio: AudioManager | null): Promise<void> {
  await files.open()
  const all = DataManager.readJson('data/resources.json') as Promise<string[]>
  if (audio) beginWithSounds(audio, await all)
  // loose files take their time to arrive; packed ones are there
  await PreloadManager.start(pageLoaders(audio), DEBUG ? 128 : undefined)
  performance.mark('preloaded')
}
