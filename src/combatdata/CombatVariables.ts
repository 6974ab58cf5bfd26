import { VariableState } from '../engine/model/state/VariableState.ts'

/** Beside the story's numbers: how often each pile of coins has been struck, wherever it stands. */
export class CombatVariables extends VariableState {
  declare _coinStoneData: Record<number, number>

  override clear(): void {
    super.clear()
    this._coinStoneData = {}
  }

  coinStoneId(mapId: number, eventId: number): number {
    return mapId * 1000 + eventId
  }

  getCoinStoneBeHitNum(mapId: number, eventId: number): number {
    return this._coinStoneData[this.coinStoneId(mapId, eventId)] ?? 0
  }

  setCoinStoneBeHitNum(mapId: number, eventId: number, count: number): void {
    this._coinStoneData[this.coinStoneId(mapId, eventId)] = count
  }
}
