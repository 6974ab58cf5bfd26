import { $gamePlayer, $gameVozi } from '../engine/model/game.ts'
import { FightTemp } from '../statem/FightTemp.ts'

type Place = [mapId: number, x: number, y: number]

/** The heroine and her companion, unless the story has the companion elsewhere. */
export const travellers = () => ($gameVozi.isRemove() ? [$gamePlayer] : [$gamePlayer, $gameVozi])

/** The travel stone that was chosen last. */
export class TravelTemp extends FightTemp {
  declare _transport: Place | null

  override initialize(): void {
    super.initialize()
    this._transport = null
  }

  setTransport(...place: Place): void {
    this._transport = place
  }

  /** Beams them there, the right way up. Both make one sound. */
  performTransport(): void {
    if (!this._transport) return
    for (const character of travellers()) {
      // where they arrive there may be no ceiling
      character.setInvertMode(false)
      character.startTransport(...this._transport, character === $gamePlayer)
    }
    this._transport = null
  }
}
