import type { BulletFrameData } from './BulletFrameData.ts'
import { bulletKinds } from './bulletKinds.ts'

/** Every kind of bullet by name. */
export class BulletFrame {
  static readonly data: ReadonlyMap<string, BulletFrameData> = bulletKinds

  constructor() {
    throw new Error('This is a static class')
  }

  static info(name: string): BulletFrameData | undefined {
    return BulletFrame.data.get(name)
  }
}
