import { $gamePlayer } from '../../../../src/engine/model/game.ts'
import { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../../tools/play/PlayScript.ts'

const tile = 96
/** Pixels that are as good as there. */
const near = 12
/** Steps that any part of a way takes at most. */
const patience = 900
/** For so long nothing else can be done. */
const wallJumpSteps = 12
const keys = ['left', 'right', 'up', 'down', 'jump', 'attack', 'bullet', 'subattack', 'zxc', 'cfish', 'item']

/** Goes a way part by part, with the keys alone. Places are tiles, fractions allowed. */
export class Walker {
  readonly play: HeadlessGame

  constructor(play: HeadlessGame) {
    this.play = play
  }

  static async begin(map: number, x: number, y: number): Promise<Walker> {
    return new Walker(await HeadlessGame.begin(parsePlayScript(JSON.stringify({ map, x, y }))))
  }

  /** Holds these keys, and no others, for a step. */
  step(...held: string[]): void {
    for (const key of keys) this.play.press(key, held.includes(key))
    this.play.step(1)
  }

  until(isDone: () => boolean, ...held: string[]): void {
    this.go(isDone, () => this.step(...held))
  }

  /** With other keys in every step. */
  go(isDone: () => boolean, move: (step: number) => void): void {
    this.play.until(isDone, { within: patience, move })
  }

  wait(steps: number): void {
    for (let i = 0; i < steps; i++) this.step()
  }

  /** The key that leads there; none is needed where she is. */
  side(x: number): string[] {
    const way = x * tile - $gamePlayer.px
    if (Math.abs(way) < near) return []
    return [way > 0 ? 'right' : 'left']
  }

  walkTo(x: number): void {
    const [way] = this.side(x)
    if (way) this.until(() => this.side(x)[0] !== way, way)
  }

  /** One stroke, and until she can do something else; `held`: what else is pressed. */
  strike(...held: string[]): void {
    this.step('attack', ...held)
    for (let i = 0; i < 20; i++) this.step(...held)
  }

  /** Jumps there and lands: after a tap, after a whole jump, or after two of them, the second as soon as she falls. */
  jumpTo(x: number, height: 'low' | 'high' | 'twice' = 'high'): void {
    this.step('jump', ...this.side(x))
    let isOver = height !== 'twice'
    let steps = 0
    const hasLanded = () => steps >= 4 && $gamePlayer.isGrounding()
    this.go(hasLanded, () => {
      steps++
      const letsGo = height === 'low' || (!isOver && $gamePlayer.vy > 0)
      isOver ||= letsGo
      this.step(...(letsGo ? [] : ['jump']), ...this.side(x))
    })
    this.step()
  }

  /** Up between two walls, from one to the other, until she stands so high. */
  climbTo(y: number): void {
    let way = 'right'
    const isUp = () => $gamePlayer.isGrounding() && $gamePlayer.py <= y * tile
    this.go(isUp, () => {
      if ($gamePlayer.isWallDown()) {
        this.step(way)
        way = way === 'right' ? 'left' : 'right'
        for (let i = 0; i < wallJumpSteps; i++) this.step('jump', way)
      } else this.step('jump', way)
    })
  }
}
