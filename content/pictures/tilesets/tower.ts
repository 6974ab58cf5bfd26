import type { StampPainters } from './draw.ts'

export const towerPainters: StampPainters = {}
