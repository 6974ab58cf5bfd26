export const stepsPerSecond = 60
/** Milliseconds. */
export const stepTime = 1000 / stepsPerSecond

/** Steps as hours, minutes and seconds: 223,410 reads 01:02:03. */
export function clockTime(steps: number): string {
  const seconds = Math.floor(steps / stepsPerSecond)
  const parts = [seconds / 3600, (seconds / 60) % 60, seconds % 60]
  return parts.map(part => twoDigits(Math.floor(part))).join(':')
}

/** The same with hundredths: 01:02:03.50. */
export function frameCountToTimeStr(steps: number): string {
  const hundredths = Math.round(((steps % stepsPerSecond) / stepsPerSecond) * 100)
  return `${clockTime(steps)}.${twoDigits(hundredths)}`
}

/** More than two, where the number has them. */
export const twoDigits = (number: number): string => String(number).padStart(2, '0')
