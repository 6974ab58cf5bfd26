import { DataManager } from '../data/DataManager.ts'
import { $gameSystem, $gameTemp } from '../game.ts'
import { MapSession } from '../MapSession.ts'
import { installPorts } from '../ports.ts'
import { beginStep, type HeadlessPorts } from './headlessPorts.ts'
import { standIns } from './standIns.ts'

const mapScene = 'Scene_Map'

let latest: HeadlessRun

/**
 * Plays the map without a page. A transfer happens at the end of the step that asked for it, without a fade; what would
 * open over the map is closed again at once.
 */
export class HeadlessRun {
  readonly ports: HeadlessPorts
  readonly session = new MapSession()

  constructor(ports: HeadlessPorts) {
    this.ports = ports
    installPorts(ports)
    latest = this
  }

  /** There is one game at a time. Who still plays an older one, a test that took too long, say, must not disturb it. */
  requireLatest(): void {
    if (latest !== this) throw new Error('Another game has begun since')
  }

  /** The classes are registered and the data is in memory. */
  beginNewGame(): void {
    DataManager.prepareNewGame()
    this.session.start()
  }

  steps(count: number): void {
    for (let i = 0; i < count; i++) this.step()
  }

  /** Nothing happens any more once the game has left the map for good. */
  step(): void {
    this.requireLatest()
    if (!this.isOnMap()) return
    beginStep(this.ports)
    $gameSystem.countFrame()
    this.session.update(true)
    $gameTemp.dropEffectRequests()
    if (this.ports.scenes.isChangePending()) this.changeScene()
  }

  isOnMap(): boolean {
    return this.ports.scenes.currentName() === mapScene
  }

  changeScene(): void {
    const { scenes } = this.ports
    this.session.end(scenes.nextName())
    scenes.change()
    if (!this.isOnMap()) {
      standIns.get(scenes.currentName())?.()
      scenes.pop()
      scenes.change()
    }
    if (this.isOnMap()) this.session.start()
  }
}
