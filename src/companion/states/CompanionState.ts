import type { Game_Vozi } from '../Game_Vozi.ts'

/** What the companion does as one of her states begins, while it lasts, and as it ends. It keeps nothing: she does. */
export interface CompanionState {
  /** She plays against the heroine. */
  isGame?: true
  /** Buttons of the touch screen that would lie over what the player has to see. */
  buttonsAway?: readonly string[]
  enter?(she: Game_Vozi): void
  /** In each step, whatever befalls her. */
  always?(she: Game_Vozi): void
  /** In each step in which nothing holds her and no skill of hers runs. */
  act?(she: Game_Vozi): void
  /** Has the last word about how she stands there after a step. */
  pose?(she: Game_Vozi): void
  /** A blow would have taken so many HP from her: her own never end. */
  beHit?(she: Game_Vozi, damage: number): void
  /** Somebody else than she ends it. */
  leave?(she: Game_Vozi): void
}
