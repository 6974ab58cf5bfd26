import type { AudioManager } from './AudioManager.ts'

/** Browsers keep a page silent until somebody touches it, or presses a button of a pad: that sends no event. */
export function wakeOnInput(audio: AudioManager, page: Document, pads: { onPadHeld: () => void }): void {
  const wake = () => audio.output.wake()
  for (const touch of ['pointerdown', 'pointerup', 'keydown']) {
    page.addEventListener(touch, wake, { capture: true, passive: true })
  }
  pads.onPadHeld = wake
}

/** For browsers of phones; the shell of a phone tells by itself when the game is in sight. */
export function pauseWhileHidden(audio: AudioManager, page: Document): void {
  page.addEventListener('visibilitychange', () => (page.hidden ? audio.pauseAll() : audio.resumeAll()))
}
