import type { AttackFrameData } from '../../combatdata/skills/AttackFrameData.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** Which skills it has to wait for. */
export class Cooling {
  isAttackCD(this: Game_CharacterBase, name: string): boolean {
    return this.fightState._attackcd.some(entry => entry.name === name)
  }

  enterCD(this: Game_CharacterBase, info: AttackFrameData, name: string): void {
    const { _attackcd, _attackCdReduce } = this.fightState
    if (info.cd !== 0) _attackcd.push({ name, cd: info.cd - _attackCdReduce })
  }

  setCD(this: Game_CharacterBase, name: string, cd: number): void {
    const { _attackcd } = this.fightState
    const entry = _attackcd.find(entry => entry.name === name)
    if (entry) entry.cd = cd
    else _attackcd.push({ name, cd })
  }

  getCd(this: Game_CharacterBase, name: string): number {
    return this.fightState._attackcd.find(entry => entry.name === name)?.cd ?? 0
  }

  /** It can begin at once. */
  endCd(this: Game_CharacterBase, name: string): void {
    const { fightState } = this
    fightState._attackcd = fightState._attackcd.filter(entry => entry.name !== name)
  }

  clearCd(this: Game_CharacterBase): void {
    this.fightState._attackcd = []
  }

  /** Holds for all later cooldowns, until it is set again. */
  reduceAttackCD(this: Game_CharacterBase, steps: number): void {
    this.fightState._attackCdReduce = steps
  }

  updateAttack(this: Game_CharacterBase): void {
    const fight = this.fightState
    if (fight._attackcd.length > 0) this.updateAttackCD()
    if (fight._airAttack.length > 0) this.updateAttackGroundingRecover()
  }

  updateAttackCD(this: Game_CharacterBase): void {
    const fight = this.fightState
    const time = this.deltaTime()
    for (const entry of fight._attackcd) entry.cd -= time
    fight._attackcd = fight._attackcd.filter(({ cd }) => cd > 0)
  }

  /** On the ground the free skills of the air come back. */
  updateAttackGroundingRecover(this: Game_CharacterBase): void {
    if (this.isGrounding()) this.fightState._airAttack = []
  }
}
