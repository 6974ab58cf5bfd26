import type { Loop } from './SoundFiles.ts'

/** As far to each side of the given place, in seconds, the end of the file sounds like its beginning. */
const reach = 0.17

/**
 * Where a loop turns back unheard. A file that is coded has its beginning twice, at both ends, and the two are never
 * quite alike; in one sample near the given place they meet.
 */
export function seamOf(sound: AudioBuffer, loop: Loop): Loop {
  const { sampleRate, numberOfChannels } = sound
  const length = Math.round(loop.length * sampleRate)
  const sides = Array.from({ length: numberOfChannels }, (_, i) => sound.getChannelData(i))
  const gap = (at: number): number =>
    sides.reduce((sum, side) => sum + Math.abs(side[at]! - side[at + length]!), 0)
  const first = Math.max(0, Math.round((loop.start - reach) * sampleRate))
  const last = Math.min(Math.round((loop.start + reach) * sampleRate), sound.length - length - 2)
  let seam = Math.round(loop.start * sampleRate)
  let least = Number.POSITIVE_INFINITY
  let before = gap(first)
  for (let at = first; at <= last; at++) {
    const after = gap(at + 1)
    if (before + after < least) {
      least = before + after
      seam = at
    }
    before = after
  }
  return { start: seam / sampleRate, length: length / sampleRate }
}
