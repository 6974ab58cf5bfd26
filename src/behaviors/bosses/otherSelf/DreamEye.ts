import { endless } from '../../../combatdata/BuffedObject.ts'
import { ImageFrame } from '../../../engine/model/data/ImageFrame.ts'
import { $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { Enemy } from '../../enemies/Enemy.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import type { OtherSelf } from './OtherSelf.ts'

const Lid = { hidden: 0, open: 1, closes: 2 } as const
/** Her clock: how long a round is, and when the eyes open in it. */
const round = { steps: 400, opens: 220 } as const
const comesBack = 1600
const appears = 103
const layer = 2

/**
 * An eye of the heroine's other self, `factorA`. It opens so far from the heroine as `factorB` says, together with all
 * others.
 */
export class DreamEye extends Enemy {
  /** One of `Lid`. */
  state: number = Lid.hidden
  /** It has come back, and only looks. */
  respawnReady = false
  respawnReadyTime = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.lockSkillInvincible()
    user.setFriction(1)
    user.setAirFriction(1)
    user.battleObject()!.addBuff('anti_stagger', endless)
    user.setTemporaryScreenZ(layer)
    user.setCommonImage('')
  }

  override doPState(user: Game_Event): void {
    const boss = linkedEvent(user, user.battleObject()!.factorA, 'owner')
    const behavior = boss?.statemBehavior() as OtherSelf | undefined
    if (!boss || !behavior?.isStarted) return
    if (boss.isDeath()) {
      user.battleObject()!.hp = 0
      return
    }
    if (user.isAttackOutControl()) return
    user.suspendGravity()
    user.executeFrictionY()
    this.look(user, behavior.eyesStateTime % round.steps)
    if (this.respawnReady) this.comeRound(user)
  }

  private images(): { open: string; closed: string } {
    return this.respawnReady
      ? { open: ';tobrel_plague_eye1_reverse2', closed: ';tobrel_plague_eye12' }
      : { open: ';tobrel_plague_eye1_reverse', closed: ';tobrel_plague_eye1' }
  }

  private look(user: Game_Event, time: number): void {
    const { open, closed } = this.images()
    const shuts = round.opens + ImageFrame.playTime(ImageFrame.info(open))
    const ends = shuts + ImageFrame.playTime(ImageFrame.info(closed))
    if (this.state === Lid.hidden) {
      user.lockSkillInvincible()
      user._vx = user._vy = 0
      if (time >= round.opens && time < ends) this.open(user, open)
    } else if (this.state === Lid.open && time >= shuts) {
      this.state = Lid.closes
      user.setCommonImage(closed)
      if (!this.respawnReady) user.requestBodyAttack('tobrel_plague_eye_attack')
    } else if (this.state === Lid.closes && time >= ends) {
      this.state = Lid.hidden
      user.setCommonImage('')
    }
  }

  private open(user: Game_Event, image: string): void {
    this.state = Lid.open
    if (this.respawnReady && this.respawnReadyTime === 0) return
    const [x = 0, y = 0] = user.battleObject()!.factorB
    user.unlockSkillInvincible()
    user.setCommonImage(image)
    user.placeAt($gamePlayer.px + x, $gamePlayer.py + y)
    user.requestAnimation(appears, {
      staticPosition: true,
      x: user.physicsCenterX(),
      y: user.physicsCenterY(),
    })
  }

  private comeRound(user: Game_Event): void {
    this.respawnReadyTime += user.deltaTime()
    const battleObject = user.battleObject()!
    if (this.respawnReadyTime <= comesBack) {
      user.setSpecProgress(this.respawnReadyTime / comesBack)
      battleObject.addBuff('unvisible_invincible', 2)
      return
    }
    this.respawnReady = false
    user.clearSpecProgress()
    battleObject.delBuff('unvisible_invincible')
  }

  override detectState(user: Game_Event): void {
    if (!user.isDeath()) user.setPstate(0)
  }
}
