import { AudioManager } from '../../engine/devices/audio/AudioManager.ts'
import { ConfigManager } from '../settings/ConfigManager.ts'

/** Remembers for the music room what has been heard. */
export class HeardMusic extends AudioManager {
  protected override onMusicStart(name: string): void {
    super.onMusicStart(name)
    ConfigManager.unlockBgm(name)
  }
}
