/** One step towards a target, evenly over the steps that are left (this one included). */
export function approach(value: number, target: number, stepsLeft: number): number {
  return stepsLeft <= 1 ? target : value + (target - value) / stepsLeft
}

/** The same for every entry of a list, in place. */
export function approachAll(values: number[], targets: readonly number[], stepsLeft: number): void {
  for (let i = 0; i < values.length; i++) values[i] = approach(values[i]!, targets[i]!, stepsLeft)
}
