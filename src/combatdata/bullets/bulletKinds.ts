import type { BulletFrameData } from './BulletFrameData.ts'

export const bulletKinds: ReadonlyMap<string, BulletFrameData> = new Map()
