import { randomElement } from '../../core/UtilsRandom.ts'
import { $gamePlayer, $gameVozi } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'

const waits = 8
const fade = { type: 7, speed: 24, delay: 0 }

/**
 * Takes the heroine to another map when she comes near, or goes too far, and only when she is alone. `factorB`: whether
 * near (1) or far (0), the distance, the map, and how many pixels further on the heroine arrives there.
 */
export class HeartGate extends Game_EventBehavior {
  startTime = 0

  override doPState(user: Game_Event): void {
    if (!$gameVozi.isRemove()) return
    if (this.startTime < waits) {
      this.startTime++
      return
    }
    const [isInner = 0, radius = 0, mapId = 0, dx = 0, dy = 0] = user.battleObject()!.factorB
    const distance = Math.hypot($gamePlayer.px - user.px, $gamePlayer.py - user.py)
    if (isInner ? distance >= radius : distance <= radius) return
    $gamePlayer.reserveTransferFade(fade.type, fade.speed, fade.delay)
    $gamePlayer.reserveTransfer(
      mapId,
      $gamePlayer.centerXToTileX($gamePlayer.px + dx),
      $gamePlayer.centerYToTileY($gamePlayer.py + dy),
    )
    playNormalSe(randomElement(['heart1', 'heart2'])!)
  }
}
