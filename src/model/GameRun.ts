import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import { HeadlessRun } from '../engine/model/headless/HeadlessRun.ts'
import { makeHeadlessPorts } from './headlessPorts.ts'

/** Steps after which nothing more is to be expected. */
const patience = 12_000

export interface Patience {
  /** Most steps. */
  within?: number
  /** One step, where it needs a player. Gets the number of those before it. */
  move?: (step: number) => void
}

/** Plays the whole game without a page. */
export class GameRun extends HeadlessRun {
  constructor(seed?: number) {
    super(makeHeadlessPorts(seed))
  }

  /** Plays until it is so, and answers how many steps that took. */
  until(isDone: () => boolean, { within = patience, move = () => this.step() }: Patience = {}): number {
    for (let steps = 0; steps <= within; steps++) {
      if (isDone()) return steps
      move(steps)
    }
    throw new Error(`Nothing came of it in ${within} steps: ${this.whereabouts()}`)
  }

  /** What somebody who doesn't see the game needs to know of it. */
  private whereabouts(): string {
    const { px, py } = $gamePlayer
    const { hp, mhp } = $gamePlayer.battleObject()
    const [x, y] = [px / $gameMap.tileWidth(), py / $gameMap.tileHeight()].map(tiles => tiles.toFixed(1))
    const skills = $gameMap.allCharacters().flatMap(({ fightState }) => fightState._bodyAttacking || [])
    const said = this.ports.message.said.slice(-3)
    return [
      `map ${$gameMap.mapId()} at (${x}, ${y}), ${hp} of ${mhp} HP`,
      ...(skills.length > 0 ? [`skills: ${skills.join(', ')}`] : []),
      ...(said.length > 0 ? [`last said: ${said.join(' / ')}`] : []),
    ].join('; ')
  }
}
