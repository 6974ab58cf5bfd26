import { mixIn } from '../mixIn.ts'
import { MapCharacters } from './MapCharacters.ts'
import { MapEvents } from './MapEvents.ts'
import { MapGround } from './MapGround.ts'
import { MapSetup } from './MapSetup.ts'
import { MapStep } from './MapStep.ts'

export interface EngineMap extends MapGround, MapCharacters, MapEvents, MapStep, MapSetup {}

/** The map as the engine knows it: ground, characters, events, and the orders in which all subsystems do their part. */
export class EngineMap {
  constructor() {
    this.initialize()
  }

  initialize(): void {
    this.initGround()
    this.initCharacters()
    this.initEvents()
    this.initStep()
  }
}

mixIn(EngineMap, MapGround, MapCharacters, MapEvents, MapStep, MapSetup)
