import type { StampPainters } from './draw.ts'

export const oldTownPainters: StampPainters = {}
