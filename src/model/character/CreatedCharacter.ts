import { Game_CharacterBase } from '../Game_CharacterBase.ts'

/**
 * A character that the game makes while a map runs. Its maker places it and hands it to `createCharacter` of the map,
 * where it joins at the end of the step.
 */
export class CreatedCharacter extends Game_CharacterBase {
  override initialize(..._args: unknown[]): void {
    super.initialize()
    this.physics = true
    this.initBattleObject()
  }

  /** Asked while the object is still being made: every class answers a constant. */
  battleObjectId(): number {
    return 0
  }

  initBattleObject(): void {}
}
