import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** Nothing hits it: for a time, while a skill or a story lasts, or by a buff. */
export class Invincible {
  makeInvincible(this: Game_CharacterBase, time: number): void {
    this.fightState._invincibleTime = time
  }

  /** For stories: it is out of control as well. */
  lockInvincible(this: Game_CharacterBase): void {
    this.fightState._invincibleLock = true
  }

  unlockInvincible(this: Game_CharacterBase): void {
    this.fightState._invincibleLock = false
  }

  lockSkillInvincible(this: Game_CharacterBase): void {
    this.fightState._skillInvincibleLock = true
  }

  unlockSkillInvincible(this: Game_CharacterBase): void {
    this.fightState._skillInvincibleLock = false
  }

  /** Its picture blinks. */
  isVisibleInvincible(this: Game_CharacterBase): boolean {
    return this.fightState._invincibleTime > 0 || hasBuff(this, 'invincible')
  }

  isInvincible(this: Game_CharacterBase): boolean {
    const { _invincibleLock, _skillInvincibleLock } = this.fightState
    return (
      _invincibleLock ||
      _skillInvincibleLock ||
      this.isVisibleInvincible() ||
      hasBuff(this, 'unvisible_invincible')
    )
  }

  updateInvincible(this: Game_CharacterBase): void {
    this.fightState._invincibleTime -= this.deltaTime()
  }
}

function hasBuff(character: Game_CharacterBase, name: string): boolean {
  return (character.battleObject()?.getBuffVal(name) ?? 0) !== 0
}
