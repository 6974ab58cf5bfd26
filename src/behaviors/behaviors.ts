import { Game_EventBehavior } from './Game_EventBehavior.ts'
import { Lift, TallLift } from './movingPlatforms.ts'
import { Crate, Prop } from './props.ts'
import { SpringMushroom } from './springs.ts'

/** By the names that stand in saves; pages name them by their numbers alone. */
export const behaviors = {
  Game_EventBehavior,
  Game_EventBehavior7: SpringMushroom,
  Game_EventBehavior11: Lift,
  Game_EventBehavior12: TallLift,
  Game_EventBehavior19: Prop,
  Game_EventBehavior103: Crate,
}
