import { mkdirSync, writeFileSync } from 'node:fs'
import { $gameMap, $gamePlayer } from '../../../../src/engine/model/game.ts'
import { State } from '../../../../src/statem/machine/states.ts'
import { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'
import { type PlayScript, parsePlayScript } from '../../../../tools/play/PlayScript.ts'
import { Walker } from './Walker.ts'

const stateNames = new Map<number, string>(Object.entries(State).map(([name, state]) => [state, name]))
/** Steps between two pictures of a play. */
const shotEvery = Number(process.env.EVERY ?? 10)
const folder = process.env.PLAYS

/** Goes her way, and remembers all that she did on it: skills, states, shapes and what has no name of its own. */
export class Witness extends Walker {
  readonly seen = new Set<string>()
  private readonly script: PlayScript
  private held: readonly string[] = []

  private constructor(play: HeadlessGame, script: PlayScript) {
    super(play)
    this.script = script
  }

  static async at(map: number, x: number, y: number): Promise<Witness> {
    const script = parsePlayScript(JSON.stringify({ map, x, y, keys: [], do: [], shots: [] }))
    return new Witness(await HeadlessGame.begin(script), script)
  }

  override step(...held: string[]): void {
    const { keys, steps } = this.script
    for (const key of new Set([...held, ...this.held]))
      if (held.includes(key) !== this.held.includes(key)) keys.push([steps + 1, key, held.includes(key)])
    this.held = held
    this.script.steps++
    if (this.script.steps % shotEvery === 0) this.script.shots.push(this.script.steps)
    super.step(...held)
    this.note()
  }

  /** What a place or a story would do to her. */
  run(script: string): void {
    this.script.do.push([this.script.steps + 1, script])
    this.play.run(script)
  }

  /** These keys at once; up and down are held until all that they begin is over. */
  use(...held: string[]): void {
    this.step(...held)
    const direction = held.filter(key => key === 'up' || key === 'down')
    for (let i = 0; i < 3; i++) this.step(...direction)
    this.until(() => !$gamePlayer.isBodyAttacking(), ...direction)
  }

  /** Until she stands, and has got her breath back. */
  rest(): void {
    const battleObject = $gamePlayer.battleObject()
    this.until(() => $gamePlayer.isOnFirmGround())
    const { shots } = this.script
    const seen = shots.length
    this.until(() => battleObject.sp >= battleObject.msp)
    // nothing to look at
    shots.length = seen
  }

  /** With PLAYS=folder, a script for `npm run shot` lies there afterwards. */
  keep(name: string): void {
    if (!folder) return
    mkdirSync(folder, { recursive: true })
    writeFileSync(`${folder}/${name}.json`, JSON.stringify(this.script))
  }

  private note(): void {
    const she = $gamePlayer
    const state = stateNames.get(she.pstate())!
    if (she._bodyAttacking) this.seen.add(she._bodyAttacking)
    this.seen.add(state)
    if (she.isAngoraCat() && state === 'moving') this.seen.add(she.characterName())
    if (she._invertMode) this.seen.add(`${state}, upside down`)
    if (she.isFastMoveEffect()) this.seen.add('fast run')
    if (she.vy * she.up > 24) this.seen.add('great jump')
    if ($gameMap.deltaTime() !== 1) this.seen.add('slow time')
  }
}
