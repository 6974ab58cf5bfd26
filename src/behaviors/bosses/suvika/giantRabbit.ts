import { $gameSwitches } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { Game_EventBehavior } from '../../Game_EventBehavior.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { ShownBehavior } from '../../ShownBehavior.ts'

/** Switches of the story. */
const Story = { mayBeFreed: 239, isFree: 240 } as const

/** Suvika, who stands there and looks at the heroine. */
export class SuvikaLooksOn extends ShownBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    user.faceToPlayer()
  }
}

/** The shares of its HP at which its chains go. */
const chains = [
  { upTo: 0.8, sound: 'chain_break1' },
  { upTo: 0.6, sound: 'chain_break2' },
  { upTo: 0.4, sound: 'chain_break1' },
  { upTo: 0.2, sound: 'chain_break2' },
] as const

/** A giant rabbit in chains: blows free it. `factorB`: its four chains, in the order in which they break. */
export class GiantRabbit extends Game_EventBehavior {
  beHitNum = 0

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    if (!$gameSwitches.value(Story.mayBeFreed)) user.lockSkillInvincible()
    this.beHitNum = user.beHitNum()
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (user.beHitNum() !== this.beHitNum) {
      this.beHitNum = user.beHitNum()
      user.startShake(2, 25, 12)
    }
    const { _hp, mhp, factorB } = user.battleObject()!
    chains.forEach(({ upTo, sound }, i) => {
      if (_hp > upTo * mhp) return
      const chain = linkedEvent(user, factorB[i]!, 'chain')
      if (!chain || chain.isDeath()) return
      chain.battleObject()!.hp = 0
      user.playPlayerRoundSe(sound)
      if (i === chains.length - 1) $gameSwitches.set(Story.isFree, true)
    })
  }
}

export class RabbitChain extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.lockSkillInvincible()
    user.suspendPhysicsHitTest()
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
  }
}
