/** What the JavaScript on maps sees, as the compiler reads it. Types alone: nothing here runs. */
import type { behaviors } from '../../src/behaviors/behaviors.ts'
import type { Game_EventBehavior } from '../../src/behaviors/Game_EventBehavior.ts'
import type { DataManager } from '../../src/engine/model/data/DataManager.ts'
import type { Game } from '../../src/engine/model/game.ts'
import type { Game_Interpreter } from '../../src/engine/model/interpreter/Game_Interpreter.ts'
import type { OpenedScene } from '../../src/engine/model/interpreter/mapScripts.ts'
import type { Ports } from '../../src/engine/model/ports.ts'
import type * as masks from '../../src/engine/view/base/filters/maskFilters.ts'
import type { Game_CharacterBase } from '../../src/model/Game_CharacterBase.ts'
import type { Game_Event } from '../../src/model/Game_Event.ts'
import type { Game_Map } from '../../src/model/Game_Map.ts'
import type { savedClasses } from '../../src/model/savedClasses.ts'
import type { utils } from '../../src/model/scriptWords.ts'
import type { PlayerSettings } from '../../src/persist/settings/PlayerSettings.ts'
import type * as soundCues from '../../src/visuals/soundCues.ts'

type MembersOfEach<T> = T extends unknown ? keyof T : never
type MemberOfAny<T, K extends PropertyKey> = T extends { [_ in K]: infer Member } ? Member : never
/** Takes what any of these operations takes. */
type AnyCall<T> = [T] extends [(...parameters: never[]) => unknown]
  ? (...parameters: Parameters<T>) => ReturnType<T>
  : T
/** Whatever one of them has: a script knows whom it has before it, the compiler doesn't. */
type AnyOf<T> = { [K in MembersOfEach<T>]: AnyCall<MemberOfAny<T, K>> }

type Classes = typeof savedClasses
type Character = AnyOf<Extract<InstanceType<Classes[keyof Classes]>, Game_CharacterBase>>
type Behavior = AnyOf<InstanceType<(typeof behaviors)[keyof typeof behaviors]>>

interface MapEvent extends Game_Event {
  statemBehavior(): Game_EventBehavior & Behavior
}

interface ScriptMap extends Game_Map {
  event(id: number): MapEvent
  mapEvent(id: number): MapEvent
  bossEvent(): MapEvent
  dynamicCharacters(): readonly (Game_CharacterBase & Character)[]
}

/** `this` in a script. */
export interface ScriptSelf extends Game_Interpreter {
  event(): MapEvent
  findEventById(id: number): MapEvent
}

type GameObjects = { [K in keyof Game as `$game${Capitalize<K>}`]: Game[K] }

/** By the names that scripts use. */
export interface ScriptWords extends Omit<GameObjects, '$gameMap'>, Record<OpenedScene, OpenedScene> {
  $gameMap: ScriptMap
  AudioManager: typeof soundCues & Ports['sound'] & Pick<Game_Map, 'playRandLoopSe' | 'stopRandLoopSe'>
  ConfigManager: PlayerSettings
  DataManager: typeof DataManager
  SceneManager: Ports['scenes']
  Utils: typeof utils & typeof masks
  create<K extends keyof Classes>(
    name: K,
    ...parameters: ConstructorParameters<Classes[K]>
  ): InstanceType<Classes[K]>
}
