import { randomElement } from '../core/UtilsRandom.ts'
import { ports } from '../engine/model/ports.ts'
import { RL_DATA } from './randomLoops.ts'

interface RunningLoop {
  id: number
  counter: number
}

/** Sounds that repeat until somebody stops them, as footsteps do. */
export class MapSounds {
  declare _randLoopBuffers: RunningLoop[]

  /** `id`: a row of `RL_DATA`. It takes the place of another of its type, in the same beat. */
  playRandLoopSe(id: number): void {
    const loop = RL_DATA[id]
    if (!loop) return
    const running = this._randLoopBuffers.find(other => RL_DATA[other.id]!.type === loop.type)
    if (running) running.id = id
    else this._randLoopBuffers.push({ id, counter: loop.interval })
  }

  stopRandLoopSe(type: string): void {
    if (this._randLoopBuffers.length === 0) return
    this._randLoopBuffers = this._randLoopBuffers.filter(({ id }) => RL_DATA[id]!.type !== type)
  }

  stopAllRandLoopSe(): void {
    this._randLoopBuffers = []
  }

  updatePlayRandLoopSe(): void {
    for (const running of this._randLoopBuffers) {
      const { interval, volume, sounds } = RL_DATA[running.id]!
      running.counter++
      if (running.counter < interval) continue
      running.counter = 0
      ports.sound.playSe({ name: randomElement(sounds)!, volume, pitch: 100, pan: 0 })
    }
  }
}
