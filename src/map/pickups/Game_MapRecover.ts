import { wholeDifficulty } from '../../combatdata/byDifficulty.ts'
import { Ornament } from '../../combatdata/items/ornaments.ts'
import { $gameMap, $gamePlayer, $gameTemp } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Pickup } from './Pickup.ts'

const reach = 12

/** Heals whoever it is meant for at a touch. */
export class Game_MapRecover extends Pickup {
  override initialize(): void {
    super.initialize()
    this._enableHibernate = true
    this.setImage(';empty_character')
    this.setHitRect({ l: reach, t: reach, r: reach, b: reach })
    this.lockInvincible()
  }

  recoverNum(): number {
    return 15 - 5 * wholeDifficulty()
  }

  displayAnimationId(): number {
    return 23
  }

  recoverAnimationId(): number {
    return 22
  }

  recoverSeName(): string {
    return 'Recovery2'
  }

  targetCharacter(): Game_CharacterBase | null {
    return $gamePlayer
  }

  override doPState(): void {
    if (!this.isRemove()) this.checkTaken()
    this.updateFollow()
    if (!this.isRemove())
      this.requestAnimation(this.displayAnimationId(), { unique: true, physicsPosition: false })
  }

  checkTaken(): void {
    const target = this.targetCharacter()
    const battleObject = target?.battleObject()
    // with HP, who has just fallen would be neither dead nor alive
    if (!target || !battleObject || target.isDeath() || !this.baseHitTest(target)) return
    const amount = this.recoverNum()
    battleObject.addHp(amount)
    this.requestRemove()
    target.requestAnimation(this.recoverAnimationId(), { physicsPosition: true })
    $gameMap.addDamageDigit(target, -amount)
    this.playPlayerRoundSe(this.recoverSeName())
  }

  override follows(): boolean {
    return $gamePlayer.wears(Ornament.recoveryMagnet)
  }

  override rests(): boolean {
    return this.isGrounding()
  }

  override isShakenUp(): boolean {
    return $gameMap.hasNoGravity() || super.isShakenUp()
  }

  override requestRemove(): void {
    super.requestRemove()
    $gameTemp.requestRemoveAnimation([this], this.displayAnimationId())
  }
}

export class Game_MapRecoverBig extends Game_MapRecover {
  override recoverNum(): number {
    return super.recoverNum() + 5
  }

  override displayAnimationId(): number {
    return 140
  }
}
