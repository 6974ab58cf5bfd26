import { behaviors } from '../behaviors/behaviors.ts'
import { Game_BattleObject } from '../combatdata/Game_BattleObject.ts'
import { Game_Consumables } from '../combatdata/items/Game_Consumables.ts'
import { Game_Ornaments } from '../combatdata/items/Game_Ornaments.ts'
import { Game_Stones } from '../combatdata/items/Game_Stones.ts'
import { Game_Weapons } from '../combatdata/items/Game_Weapons.ts'
import { AttackFrameBulletData } from '../combatdata/skills/AttackFrameData.ts'
import {
  AttackFrameHitData,
  AttackFrameOnHitAttackChangeData,
  AttackFrameOnHitData,
} from '../combatdata/skills/AttackFrameHitData.ts'
import { Game_BodyAttackExtensions } from '../combatdata/skills/Game_BodyAttackExtensions.ts'
import { Game_BodyHit } from '../combatdata/skills/Game_BodyHit.ts'
import { Game_BodyOnHit } from '../combatdata/skills/Game_BodyOnHit.ts'
import { Game_BulletCreate } from '../combatdata/skills/Game_BulletCreate.ts'
import '../companion/weapons/weaponActions.ts'
import '../behaviors/skillActions.ts'
import * as spawned from '../behaviors/spawned.ts'
import { Game_Vozi } from '../companion/Game_Vozi.ts'
import * as gameThings from '../companion/games/loose.ts'
import * as weapons from '../companion/weapons/weapons.ts'
import { RouteWalker } from '../engine/model/character/RouteWalker.ts'
import { registerClasses } from '../engine/model/classes.ts'
import { Game_Interpreter } from '../engine/model/interpreter/Game_Interpreter.ts'
import { CommonEventRunner } from '../engine/model/map/CommonEventRunner.ts'
import { Shake } from '../engine/model/state/Shake.ts'
import { Game_AttackFragment } from '../map/pickups/Game_AttackFragment.ts'
import { Game_BossRecover } from '../map/pickups/Game_BossRecover.ts'
import { Game_MapCoin } from '../map/pickups/Game_MapCoin.ts'
import { Game_MapRecover, Game_MapRecoverBig } from '../map/pickups/Game_MapRecover.ts'
import { learnOldSaves } from '../persist/migration/steps.ts'
import { Game_StoryInterpreter } from '../persist/story/Game_StoryInterpreter.ts'
import { Game_SightMove } from '../physics/camera/Game_SightMove.ts'
import { Game_Bullet } from '../statem/bullets/Game_Bullet.ts'
import { Game_Actor } from './Game_Actor.ts'
import { Game_Actors } from './Game_Actors.ts'
import { Game_CharacterBase } from './Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from './Game_CharacterDynamicCreate.ts'
import { Game_Event } from './Game_Event.ts'
import { Game_Map } from './Game_Map.ts'
import { Game_Message } from './Game_Message.ts'
import { Game_Party } from './Game_Party.ts'
import { Game_Picture } from './Game_Picture.ts'
import { Game_Player } from './Game_Player.ts'
import { Game_Screen } from './Game_Screen.ts'
import { Game_SelfSwitches } from './Game_SelfSwitches.ts'
import { Game_Switches } from './Game_Switches.ts'
import { Game_System } from './Game_System.ts'
import { Game_Temp } from './Game_Temp.ts'
import { Game_Terrain } from './Game_Terrain.ts'
import { Game_Variables } from './Game_Variables.ts'

/** Every class whose objects a game holds, by the name that stands in saves. A name that was saved never changes. */
export const savedClasses = {
  ...behaviors,
  ...spawned,
  ...weapons,
  ...gameThings,
  AttackFrameBulletData,
  AttackFrameHitData,
  AttackFrameOnHitAttackChangeData,
  AttackFrameOnHitData,
  Game_Actor,
  Game_Actors,
  Game_AttackFragment,
  Game_BattleObject,
  Game_BossRecover,
  Game_Bullet,
  Game_BodyAttackExtensions,
  Game_BodyHit,
  Game_BodyOnHit,
  Game_BulletCreate,
  Game_CharacterBase,
  Game_CharacterDynamicCreate,
  Game_Consumables,
  Game_CommonEvent: CommonEventRunner,
  Game_Event,
  Game_Interpreter,
  Game_Map,
  Game_MapCoin,
  Game_MapRecover,
  Game_MapRecoverBig,
  Game_Message,
  Game_Ornaments,
  Game_Party,
  Game_Picture,
  Game_Player,
  Game_Route: RouteWalker,
  Game_Screen,
  Game_SelfSwitches,
  Game_Shake: Shake,
  Game_SightMove,
  Game_Stones,
  Game_StoryInterpreter,
  Game_Switches,
  Game_System,
  Game_Temp,
  Game_Terrain,
  Game_Variables,
  Game_Vozi,
  Game_Weapons,
}

registerClasses(savedClasses)

learnOldSaves()
