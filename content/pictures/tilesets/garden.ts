import type { StampPainters } from './draw.ts'

export const gardenPainters: StampPainters = {}
