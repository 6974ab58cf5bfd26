import { $systemData } from '../../model/data.ts'
import { ports } from '../../model/ports.ts'
import type { AudioManager } from './AudioManager.ts'

/** The sounds that menus make; the database names them. */
export class SoundManager {
  constructor() {
    throw new Error('This is a static class')
  }

  static playCursor(): void {
    ports.sound.playSe($systemData.sounds.cursor)
  }

  static playOk(): void {
    ports.sound.playSe($systemData.sounds.ok)
  }

  static playCancel(): void {
    ports.sound.playSe($systemData.sounds.cancel)
  }

  static playBuzzer(): void {
    ports.sound.playSe($systemData.sounds.buzzer)
  }

  static playLoad(): void {
    ports.sound.playSe($systemData.sounds.load)
  }

  /** Has them in memory before the first one is needed. */
  static loadSystemSounds(audio: AudioManager): void {
    for (const { name } of Object.values($systemData.sounds)) if (name) audio.createBuffer('se/', name)
  }
}
