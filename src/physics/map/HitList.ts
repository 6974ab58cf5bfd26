import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** Bodies found by a query, in the order of finding. Made once and filled again and again. */
export class HitList {
  count = 0
  readonly bodies: Game_CharacterBase[] = []

  clear(): void {
    this.count = 0
  }

  add(body: Game_CharacterBase): void {
    this.bodies[this.count++] = body
  }

  includes(body: Game_CharacterBase): boolean {
    for (let i = 0; i < this.count; i++) if (this.bodies[i] === body) return true
    return false
  }

  toArray(): Game_CharacterBase[] {
    return this.bodies.slice(0, this.count)
  }
}
