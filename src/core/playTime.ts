const stepsPerSecond = 60

/** Steps as hours, minutes, seconds and hundredths: 223,410 reads 01:02:03.50. */
export function frameCountToTimeStr(frames: number): string {
  const seconds = Math.floor(frames / stepsPerSecond)
  const hundredths = Math.round(((frames % stepsPerSecond) / stepsPerSecond) * 100)
  const parts = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60, hundredths]
  const [h, m, s, rest] = parts.map(part => String(part).padStart(2, '0'))
  return `${h}:${m}:${s}.${rest}`
}
