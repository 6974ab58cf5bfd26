import type { StampPainters } from './draw.ts'

export const barrierPainters: StampPainters = {}
