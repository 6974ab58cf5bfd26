import type { AudioManager } from './AudioManager.ts'

/** Browsers keep a page silent until somebody touches it. */
export function wakeOnInput(audio: AudioManager, page: Document): void {
  for (const touch of ['pointerdown', 'pointerup', 'keydown']) {
    page.addEventListener(touch, () => audio.output.wake(), { capture: true, passive: true })
  }
}

/** For phones. Answers how to take it off again, where the shell tells when the game is in sight. */
export function pauseWhileHidden(audio: AudioManager, page: Document): () => void {
  const follow = () => (page.hidden ? audio.pauseAll() : audio.resumeAll())
  page.addEventListener('visibilitychange', follow)
  return () => page.removeEventListener('visibilitychange', follow)
}
