import { $gameMap, $gameSystem, $gameVozi } from '../engine/model/game.ts'
import { mixIn } from '../engine/model/mixIn.ts'
import { TransferFading } from '../map/TransferFading.ts'
import { Visiting } from '../map/Visiting.ts'
import { Travelling } from '../map/worldgrid/Travelling.ts'
import { CharmedPlayer } from '../statem/player/CharmedPlayer.ts'

export interface Game_Player extends Visiting, Travelling, TransferFading {}

/** The heroine, who can fight by now, finds her way through the world. */
export class Game_Player extends CharmedPlayer {
  override initMembers(): void {
    super.initMembers()
    this.initSigns()
    this.initTransferFade()
  }

  override update(active = false): void {
    super.update(active)
    $gameSystem.moveThumbnail()
  }

  override takeUpStateAfterTransfer(oldMapId: number): void {
    super.takeUpStateAfterTransfer(oldMapId)
    // it led to a place of the old map
    if (oldMapId !== $gameMap.mapId()) $gameVozi.delSpecMoveCommand()
  }

  override clearTransferInfo(): void {
    super.clearTransferInfo()
    this.clearTransferFade()
  }

  override enableFloatMessage(): boolean {
    return true
  }
}

mixIn(Game_Player, Visiting, Travelling, TransferFading)
