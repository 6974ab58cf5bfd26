import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'

/** Steps from the first to the last picture of a speech balloon. */
export const balloonSteps = 72

export interface Balloon {
  readonly character: Game_CharacterBase
  readonly iconId: number
  /** Steps shown so far. */
  age: number
}

/** The small icons that pop up over heads, one a character. */
export class BalloonClocks {
  private running: Balloon[] = []

  request(character: Game_CharacterBase, iconId: number): void {
    if (this.of(character)?.iconId === iconId) return
    this.stop(character)
    this.running.push({ character, iconId, age: 0 })
  }

  of(character: Game_CharacterBase): Readonly<Balloon> | undefined {
    for (const balloon of this.running) if (balloon.character === character) return balloon
    return undefined
  }

  stop(character: Game_CharacterBase): void {
    this.running = this.running.filter(balloon => balloon.character !== character)
  }

  update(): void {
    let kept = 0
    for (const balloon of this.running) if (++balloon.age < balloonSteps) this.running[kept++] = balloon
    this.running.length = kept
  }

  stopAll(): void {
    this.running.length = 0
  }
}
