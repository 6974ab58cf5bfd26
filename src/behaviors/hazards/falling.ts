import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { hang } from '../hang.ts'
import { linkedEvent } from '../linkedEvent.ts'
import { Game_FloorFire } from './fires.ts'
import { Hazard } from './Hazard.ts'

/** Hangs from a ceiling until the heroine comes within `factorA` pixels; breaks where it lands. */
export class StoneSpike extends Hazard {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.suspendGravity()
  }

  override doPState(user: Game_Event): void {
    const battleObject = user.battleObject()!
    if (Math.abs($gamePlayer.px - user.px) < battleObject.factorA) user.resumeGravity()
    if (user.isGrounding()) {
      user.beHit()
      battleObject.hp = 0
    } else user.requestBodyAttack('stone_spike_attack')
  }
}

/** What a chandelier consists of. */
abstract class ChandelierPart extends Hazard {
  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChange(old, state)
  }
}

/** Falls when its chain, event `factorA`, breaks, and sets fire to the floor. */
export class Chandelier extends ChandelierPart {
  override doPState(user: Game_Event): void {
    const battleObject = user.battleObject()!
    if (linkedEvent(user, battleObject.factorA, 'chain')?.isDeath() === false) {
      hang(user)
      return
    }
    user.resumeGravity()
    user._enableHibernate = false
    if (!user.isGrounding() || user.isDeath()) return
    battleObject.hp = 0
    const fire = new Game_FloorFire()
    fire.placeAt(user.px, user.py)
    $gameMap.createCharacter(fire)
    user.playPlayerRoundSe('chandeliers_fall')
    user.requestHitFragment()
  }
}

const breaksOver = { side: 200, below: 640 }

/** Breaks when the heroine passes under it. */
export class ChandelierChain extends ChandelierPart {
  override doPState(user: Game_Event): void {
    hang(user)
    const below = $gamePlayer.py - user.py
    if (user.isDeath() || below < 0 || below > breaksOver.below) return
    if (Math.abs($gamePlayer.px - user.px) >= breaksOver.side) return
    user.battleObject()!.hp = 0
    user.requestHitFragment()
  }
}
