import { harder } from '../../combatdata/byDifficulty.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { distanceX, distanceY, giveSign, RootedEnemy } from './Enemy.ts'

const seesHerAt = { x: 800, y: 20 }
/** So much room it wants on each side of where it comes up. */
const room = 44
/** Steps of its skills until it has come up or gone down, and until nothing of it is seen. */
const turn = 32
const gone = 118

const doing = { underground: 0, comingUp: 1, out: 2 }

/** Comes up where the heroine stands, looks round, and digs itself in again. */
export class Mole extends RootedEnemy {
  state = doing.underground
  stateLockTime = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setOpacity(0)
    user._physicsFlag = PhysicsFlag.ghost
    user.lockSkillInvincible()
    user.setTemporaryScreenZ($gamePlayer.screenZ() + 1)
  }

  override leave(user: Game_Event): void {
    super.leave(user)
    user.setOpacity(255)
  }

  override doPState(user: Game_Event): void {
    user.suspendGravity()
    super.doPState(user)
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) this.dig(user)
    else if (this.stateLockTime > 0) this.stateLockTime -= user.deltaTime()
    else if (this.state === doing.underground) this.follow(user)
    else if (this.state === doing.comingUp) this.comeUp(user)
    else user.requestBodyAttack('gopher_disappear')
  }

  dig(user: Game_Event): void {
    const info = AttackFrame.info(user.fightState._bodyAttacking)!
    const isDiggingIn = user.fightState._bodyAttacking === 'gopher_disappear'
    if (this.state === doing.underground) {
      if (isDiggingIn && user.passesInAttack(info, gone)) user.setOpacity(0)
    } else if (!user.passesInAttack(info, turn)) return
    else if (isDiggingIn) {
      this.state = doing.underground
      this.stateLockTime = harder(200, 60)
      user.lockSkillInvincible()
    } else user.unlockSkillInvincible()
  }

  /** Only through earth that reaches to the heroine's place. */
  follow(user: Game_Event): void {
    const way = $gamePlayer.px - user.px
    if (distanceX(user) >= seesHerAt.x || distanceY(user) >= seesHerAt.y) return
    if (!user.hitPreview(way, 1)?.some(({ terrain }) => terrain)) return
    const hasGround = (x: number) => user.hitPreview(way + x, 1) !== null
    const aside = !hasGround(room) ? -room : hasGround(-room) ? 0 : room
    user.shift(way + aside, 0)
    giveSign(user)
    this.state = doing.comingUp
    this.stateLockTime = harder(60, 15)
  }

  comeUp(user: Game_Event): void {
    user.setOpacity(255)
    if (!user.requestBodyAttack('gopher_appear')) return
    this.state = doing.out
    this.stateLockTime = harder(90, 30)
  }
}
