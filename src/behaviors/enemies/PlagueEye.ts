import { endless } from '../../combatdata/BuffedObject.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { randomFloat } from '../../core/UtilsRandom.ts'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Flyer } from './Flyer.ts'

const Lid = { hidden: 0, opens: 1, closes: 2 } as const
const hidesFor = 220
const from = 270
const appears = 103

/**
 * Opens somewhere round the heroine, sends something out, and is gone. It watches as far as `factorA` from its place.
 */
export class PlagueEye extends Flyer {
  declare initX: number
  declare initY: number
  declare state: number
  declare stateTime: number

  override initStatemMembers(user: Game_Event): void {
    const battleObject = user.battleObject()!
    user.resetImage(battleObject.standingImage)
    user.lockSkillInvincible()
    user.setFriction(1)
    user.setAirFriction(1)
    battleObject.addBuff('anti_stagger', endless, 1)
    this.initX = user.px
    this.initY = user.py
    this.state = Lid.hidden
    this.stateTime = 0
    user.setCommonImage('')
  }

  override act(user: Game_Event): void {
    user.suspendGravity()
    user.executeFrictionY()
    const open = user.difficultySkillName(';plague_eye1_reverse')
    const close = user.difficultySkillName(';plague_eye1')
    if (this.state === Lid.hidden) this.wait(user, open)
    else if (this.hasShown(user, this.state === Lid.opens ? open : close)) {
      if (this.state === Lid.opens) this.close(user, close)
      else this.hide(user)
    }
  }

  hasShown(user: Game_Event, image: string): boolean {
    this.stateTime += user.deltaTime()
    return this.stateTime >= user.getAllFrameTime(ImageFrame.info(image))
  }

  wait(user: Game_Event, open: string): void {
    user._vx = user._vy = 0
    const away = Math.hypot($gamePlayer.px - this.initX, $gamePlayer.py - this.initY)
    if (away >= user.battleObject()!.factorA) return
    this.stateTime += user.deltaTime()
    if (this.stateTime <= hidesFor) return
    this.begin(Lid.opens)
    user.unlockSkillInvincible()
    user.setCommonImage(open)
    const turn = randomFloat(0, Math.PI * 2)
    user.placeAt($gamePlayer.px + round(from * Math.sin(turn)), $gamePlayer.py + round(from * Math.cos(turn)))
    user.requestAnimation(appears, {
      staticPosition: true,
      x: user.physicsCenterX(),
      y: user.physicsCenterY(),
    })
  }

  close(user: Game_Event, image: string): void {
    this.begin(Lid.closes)
    user.setCommonImage(image)
    user.requestBodyAttack('plague_eye_attack')
  }

  hide(user: Game_Event): void {
    this.begin(Lid.hidden)
    user.lockSkillInvincible()
    user.setCommonImage('')
  }

  begin(state: number): void {
    this.state = state
    this.stateTime = 0
  }

  override detectState(user: Game_Event): void {
    if (!user.isDeath()) user.setPstate(0)
  }
}
