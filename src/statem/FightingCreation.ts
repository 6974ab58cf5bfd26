import { CombatCreation } from '../combatdata/CombatCreation.ts'
import type { Game_CharacterDynamicCreate } from '../model/Game_CharacterDynamicCreate.ts'

/** What was made while a map runs shows what befalls it; dead and faded, it leaves by itself. */
export class FightingCreation extends CombatCreation {
  override doPStateChange(this: Game_CharacterDynamicCreate, old: number, state: number): void {
    super.doPStateChange(old, state)
    this.baseDoPStateChange(old, state)
  }

  override updateDeathAnimation(this: Game_CharacterDynamicCreate): void {
    super.updateDeathAnimation()
    if (this.isDeath() && this.opacity() <= 0 && !this.isRemove()) this.requestRemove()
  }
}
