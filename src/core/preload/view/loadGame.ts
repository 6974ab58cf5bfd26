import type { AudioManager } from '../../../engine/devices/audio/AudioManager.ts'
import { DEBUG } from '../../../engine/devices/Utils.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import type { GameFiles } from '../../packs/GameFiles.ts'
import { extractFileResourceData } from '../fileResources.ts'
import { PreloadManager } from '../PreloadManager.ts'
import { pageLoaders } from './pageLoaders.ts'

/** Brings the whole game into memory. Rejects with an error that names the file at fault. */
export async function loadGame(files: GameFiles, audio: AudioManager | null): Promise<void> {
  await files.open()
  if (audio) void unpackSounds(audio)
  // loose files take their time to arrive; packed ones are there
  await PreloadManager.start(pageLoaders(audio), DEBUG ? 128 : undefined)
  performance.mark('preloaded')
}

/** They take longest, and threads of their own: so they begin beside the tables. Who misses one is told when its turn comes. */
async function unpackSounds(audio: AudioManager): Promise<void> {
  const files = (await DataManager.readJson('data/resources.json')) as string[]
  for (const { main, src } of extractFileResourceData(files))
    if (main === 'audio') audio.createBuffer('se/', src)
}
