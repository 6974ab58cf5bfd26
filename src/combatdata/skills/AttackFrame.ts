import type { AttackFrameData } from './AttackFrameData.ts'
import { skillTexts } from './skillTexts.ts'

/** Every skill by name. */
export class AttackFrame {
  static data: ReadonlyMap<string, AttackFrameData> = new Map()

  constructor() {
    throw new Error('This is a static class')
  }

  static info(name: string): AttackFrameData | undefined {
    return AttackFrame.data.get(name)
  }

  // for the console of developers

  static extractXLSX() {
    return skillTexts(AttackFrame.data)
  }

  static extractKeys(): string[] {
    return [...new Set([...AttackFrame.data.values()].flatMap(Object.keys))]
  }
}
