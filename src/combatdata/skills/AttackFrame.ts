import type { AttackFrameData } from './AttackFrameData.ts'

/** Every skill by name. */
export class AttackFrame {
  static data: ReadonlyMap<string, AttackFrameData> = new Map()

  constructor() {
    throw new Error('This is a static class')
  }

  static info(name: string): AttackFrameData | undefined {
    return AttackFrame.data.get(name)
  }
}
