import { BubbleCat, HeavyCat, MushroomMonster, PlumpCat, RollingCat } from './enemies/patrols.ts'
import { Tortoise } from './enemies/Tortoise.ts'
import { Game_EventBehavior } from './Game_EventBehavior.ts'
import { Lift, TallLift } from './movingPlatforms.ts'
import { Crate, Dummy, Prop } from './props.ts'
import { SpringMushroom } from './springs.ts'

/** By the names that stand in saves; pages name them by their numbers alone. */
export const behaviors = {
  Game_EventBehavior,
  Game_EventBehavior1: Dummy,
  Game_EventBehavior2: BubbleCat,
  Game_EventBehavior3: RollingCat,
  Game_EventBehavior7: SpringMushroom,
  Game_EventBehavior11: Lift,
  Game_EventBehavior12: TallLift,
  Game_EventBehavior16: MushroomMonster,
  Game_EventBehavior19: Prop,
  Game_EventBehavior21: HeavyCat,
  Game_EventBehavior22: PlumpCat,
  Game_EventBehavior37: Tortoise,
  Game_EventBehavior103: Crate,
}
