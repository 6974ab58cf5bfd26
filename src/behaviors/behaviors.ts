import { DriedFish } from './DriedFish.ts'
import { CatBird } from './enemies/CatBird.ts'
import { Crow } from './enemies/Crow.ts'
import { BlackCat, CalicoCat, FlowerFaceCat } from './enemies/chasers.ts'
import { Medusa, ParkingHead, Yawn } from './enemies/drifters.ts'
import { FlyingCat } from './enemies/FlyingCat.ts'
import { GreyRat } from './enemies/GreyRat.ts'
import { HealingOwl } from './enemies/HealingOwl.ts'
import { BubbleCat, HeavyCat, MushroomMonster, PlumpCat, RollingCat } from './enemies/patrols.ts'
import { SlimeRat } from './enemies/SlimeRat.ts'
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
  Game_EventBehavior9: BlackCat,
  Game_EventBehavior11: Lift,
  Game_EventBehavior12: TallLift,
  Game_EventBehavior16: MushroomMonster,
  Game_EventBehavior17: FlowerFaceCat,
  Game_EventBehavior19: Prop,
  Game_EventBehavior20: FlyingCat,
  Game_EventBehavior21: HeavyCat,
  Game_EventBehavior22: PlumpCat,
  Game_EventBehavior37: Tortoise,
  Game_EventBehavior70: GreyRat,
  Game_EventBehavior92: HealingOwl,
  Game_EventBehavior94: CatBird,
  Game_EventBehavior103: Crate,
  Game_EventBehavior115: Yawn,
  Game_EventBehavior116: Medusa,
  Game_EventBehavior123: Crow,
  Game_EventBehavior125: SlimeRat,
  Game_EventBehavior138: CalicoCat,
  Game_EventBehavior139: DriedFish,
  Game_EventBehavior149: ParkingHead,
}
