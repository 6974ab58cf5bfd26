import { MusicChanges } from '../../engine/devices/audio/MusicChanges.ts'
import { ConfigManager } from '../settings/ConfigManager.ts'

/** Remembers for the music room what has been heard. */
export class HeardMusic extends MusicChanges {
  protected override onMusicStart(name: string): void {
    super.onMusicStart(name)
    ConfigManager.unlockBgm(name)
  }
}
