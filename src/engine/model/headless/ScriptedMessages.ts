import { $gameMessage } from '../game.ts'
import type { MessagePort } from '../ports.ts'

/** Reads every text at once and answers choices by a list, then with the first one. Keeps what was said. */
export class ScriptedMessages implements MessagePort {
  readonly said: string[] = []
  private readonly answers: number[]

  constructor(answers: readonly number[] = []) {
    this.answers = [...answers]
  }

  answer(...answers: number[]): void {
    this.answers.push(...answers)
  }

  update(): void {
    if (!$gameMessage.isBusy()) return
    if ($gameMessage.hasText()) this.said.push($gameMessage.fullText())
    if (!$gameMessage.isChoice()) {
      $gameMessage.finish()
      return
    }
    const answer = this.answers.shift() ?? 0
    this.said.push(`> ${$gameMessage.choices()[answer]}`)
    $gameMessage.choose(answer)
  }
}
