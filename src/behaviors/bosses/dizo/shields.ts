import { isHardest } from '../../../combatdata/byDifficulty.ts'
import { makeRegularPolygon } from '../../../core/UtilsGeometry.ts'
import { $gameTemp } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { send } from '../../../spawned/sending.ts'
import { Game_EventBehavior } from '../../Game_EventBehavior.ts'
import { hang } from '../../hang.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { Dizo } from './Dizo.ts'
import { Mood } from './DizosMoods.ts'
import { Game_DizoPositiveShieldBullet } from './missiles.ts'

const round = makeRegularPolygon(144, 12)
const inPlace = { physicsPosition: true } as const

/** Round Dizo in her good mood, while its pillar stands open. `factorA`: Dizo. */
export class GoldenShield extends Game_EventBehavior {
  /** It is lit. */
  isStarted = false
  beHitNum = 0

  mode(): number {
    return Mood.good
  }

  animationId(): number {
    return 244
  }

  removeAnimationId(): number {
    return 245
  }

  override initStatemMembers(user: Game_Event): void {
    this.beHitNum = user.beHitNum()
    user.setVertices(round)
    user.lockSkillInvincible()
  }

  override doPState(user: Game_Event): void {
    hang(user)
    const isLit = this.isLit(user)
    if (isLit && !this.isStarted) user.unlockSkillInvincible()
    if (!isLit && this.isStarted) this.goOut(user)
    this.isStarted = isLit
    if (isLit) user.requestAnimation(this.animationId(), { ...inPlace, fadeOut: 30, unique: true })
    this.beHit(user)
  }

  private isLit(user: Game_Event): boolean {
    const dizo = this.dizo(user)
    const behavior = dizo?.statemBehavior()
    if (!dizo || dizo.isDeath() || !(behavior instanceof Dizo)) return false
    if (behavior.mode !== this.mode() || behavior.modeChanging) return false
    const pillar = linkedEvent(user, dizo.battleObject()!.factorB[this.mode()] ?? 0, 'pillar')
    return pillar?.isInvincible() === false
  }

  private goOut(user: Game_Event): void {
    user.lockSkillInvincible()
    user.requestAnimation(this.removeAnimationId(), inPlace)
    $gameTemp.requestRemoveAnimation([user], this.animationId())
  }

  /** On the hardest difficulty it answers each blow. */
  beHit(user: Game_Event): void {
    if (user.beHitNum() === this.beHitNum) return
    this.beHitNum = user.beHitNum()
    if (!isHardest()) return
    const { _latestBeHitPositionX: x, _latestBeHitPositionY: y } = user.fightState
    send(new Game_DizoPositiveShieldBullet(), x, y)
  }

  private dizo(user: Game_Event): Game_Event | undefined {
    return linkedEvent(user, user.battleObject()!.factorA, 'owner')
  }

  override detectState(user: Game_Event): void {
    const dizo = this.dizo(user)
    if (dizo) user.placeAt(dizo.physicsCenterX(), dizo.physicsCenterY())
  }

  override leave(user: Game_Event): void {
    if (this.isStarted) $gameTemp.requestRemoveAnimation([user], this.animationId())
    user.setVertices(null)
    user.unlockSkillInvincible()
    user.resumeGravity()
  }
}

/** The same in her bad mood: it answers nobody. */
export class PurpleShield extends GoldenShield {
  override mode(): number {
    return Mood.bad
  }

  override animationId(): number {
    return 246
  }

  override removeAnimationId(): number {
    return 247
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    if (!isHardest()) user.battleObject()!.beAttackPause = 0
  }

  override beHit(): void {}
}
