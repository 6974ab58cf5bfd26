import { listAt, placeOf } from '../data/commandLists.ts'
import { runMapScript } from '../interpreter/mapScripts.ts'
import type { SoundRecord } from '../ports.ts'
import { ports } from '../ports.ts'
import type { Command } from '../records.ts'
import { warnOnce } from '../warn.ts'
import type { PlacedCharacter } from './PlacedCharacter.ts'

export interface Route {
  list: Command[]
  repeat?: boolean
  /** The interpreter that forces it waits for its end. */
  wait?: boolean
}

type Step = (character: PlacedCharacter, walker: RouteWalker, value: never) => void

const steps = new Map<number | string, Step>([
  [41, (character, _, name: string) => character.setImage(name, character.characterIndex())],
  ['turn', (character, _, direction: number) => character.setDirection(direction)],
  ['opacity', (character, _, opacity: number) => character.setOpacity(opacity)],
  ['blend', (character, _, blendMode: number) => character.setBlendMode(blendMode)],
  ['wait', (_, walker, frames: number) => walker.wait(frames)],
  ['se', (_, __, se: SoundRecord) => ports.sound.playSe(se)],
  ['script', (character, _, text: string) => runMapScript(text, character)],
])

/** Lets a character follow the steps of a forced route. Keeps the place of the list in the data, not the list. */
export class RouteWalker {
  declare _place: string
  declare _repeat: boolean
  declare _index: number
  declare _wait: number

  constructor(route: Route = { list: [] }) {
    this._place = placeOf(route.list)
    this._repeat = route.repeat === true
    this._index = 0
    this._wait = 0
  }

  /** The entry takes so many steps instead of one. */
  wait(frames: number): void {
    this._wait = frames
  }

  /** One entry of the list a step. False when the route has ended. */
  update(character: PlacedCharacter): boolean {
    if (this._wait > 1) {
      this._wait--
      return true
    }
    this._wait = 0
    const list = listAt(this._place)
    if (!list || list.length === 0) return false
    if (this._index >= list.length) {
      if (!this._repeat) return false
      this._index = 0
    }
    const { code, parameters } = list[this._index++]!
    const step = steps.get(code)
    if (step) step(character, this, parameters[0] as never)
    else warnOnce(`${this._place}: nobody can take the step "${code}"`)
    return this._repeat || this._wait > 1 || this._index < list.length
  }
}
