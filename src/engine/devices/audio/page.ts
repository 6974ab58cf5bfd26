import type { AudioManager } from './AudioManager.ts'

/** Browsers keep a page silent until somebody touches it. */
export function wakeOnInput(audio: AudioManager, page: Document): void {
  for (const touch of ['pointerdown', 'pointerup', 'keydown']) {
    page.addEventListener(touch, () => audio.output.wake(), { capture: true, passive: true })
  }
}

/** For browsers of phones; the shell of a phone tells by itself when the game is in sight. */
export function pauseWhileHidden(audio: AudioManager, page: Document): void {
  page.addEventListener('visibilitychange', () => (page.hidden ? audio.pauseAll() : audio.resumeAll()))
}
