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

  /** Beams them there. */
  performTransport(): void {
    if (!this._transport) return
    for (const character of travellers()) character.startTransport(...this._transport)
    this._transport = null
  }
}
