import { classOf, create } from '../../engine/model/classes.ts'
import { $dataMap } from '../../engine/model/data.ts'
import {
  $gameActors,
  $gameMap,
  $gamePlayer,
  $gameSelfSwitches,
  $gameSystem,
  $gameVariables,
  $gameVozi,
} from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'

/**
 * The loaded game as the steps see it. An old save lacks members that classes have by now, and a step speaks of members
 * and operations of every subsystem: what isn't there is passed over.
 */
export type Members = Record<string, unknown>

/** Health, pictures and strengths of who fights. */
export interface Fighter extends Members {
  hint?: unknown[]
  templateData?(): Members
  initField?(member: string): void
}

interface Belongings extends Members {
  _equip?: number[]
  _unlock?: number[]
  isUnlock?: Record<number, boolean>
}

interface Actor {
  _weapons?: object
  _stones?: Belongings
  _ornaments?: Belongings
  _hasBuyBellNum?: number
  hasTask?(id: number): boolean
  isTaskCompleted?(id: number): boolean
  addTask?(id: number): void
  delTask?(id: number): void
  completeTask?(id: number): void
  unlockOrnaments?(id: number): void
  addItem?(item: { type: string; idx: number }): void
  addSkillStrength?(count: number): void
}

interface Person {
  battleObject?(): Fighter | null | undefined
  _bodyAttackExtensions?: Members & { clear?(): void }
  cancelTemporaryPhysicsFlag1?(): void
  initFloatMessageMembers?(): void
  performDeathing?(mode: number): void
  skillStep?(): Record<number, number>
  setBossEventId?(id: number): void
}

interface Behaved {
  _statemType?: unknown
  _statemMembers?: Members
  initStatemBehavior?(): void
  _statemBehavior?: Members | null
}

interface WorldMap {
  checkNewSkillStGuide(): void
}

interface Progress {
  _thumbnailInfo?: Record<number, boolean>
  _regionTransportUnlock?: unknown
  isThumbnailActive?(key: number): boolean
  unlockThumbnail?(x: number, y: number): void
  difficulty?(): number
  adjustDifficultyHp?(oldMaximum: number): void
}

const heroineId = 1
const companionId = 4

export const map = () => $gameMap as typeof $gameMap & WorldMap
export const system = () => $gameSystem as typeof $gameSystem & Progress
export const variables = () => $gameVariables
export const player = () => $gamePlayer as typeof $gamePlayer & Person
export const vozi = () => $gameVozi as typeof $gameVozi & Person
export const both = () => [player(), vozi()]
export const events = () => $gameMap.events() as (Game_Event & Person & Behaved)[]
export const everybody = () => [...$gameMap.allCharacters(), $gameVozi] as (Game_CharacterBase & Person)[]

export const actor = () => $gameActors.actor(heroineId) as object as Actor
export const bothActors = () => [heroineId, companionId].map(id => $gameActors.actor(id) as object as Actor)

export const fighterOf = (character: object) => (character as Person).battleObject?.() ?? undefined

/** Sets members that the classes may not declare any more, or not yet. */
export function set(target: object | undefined, members: Members): void {
  if (target) Object.assign(target, members)
}

/** `members` makes new ones for each target: they may be lists. */
export function setEach(targets: Iterable<object | undefined>, members: () => Members): void {
  for (const target of targets) set(target, members())
}

/** A new object of a class by its name; nothing in a build without that class. */
export function make(name: string, ...args: unknown[]): object | undefined {
  return classOf(name) && create(name, ...args)
}

/** The event as the map's data has it now. */
export function rebuildEvent(id: number): void {
  if (!$dataMap.events[id]) return
  const fresh = $gameMap.makeEvent(id)
  $gameMap._events = $gameMap._events.filter(event => event.eventId() !== id).concat(fresh)
  $gameMap._events.sort((a, b) => a.eventId() - b.eventId())
}

export function isSelfSwitchOn(mapId: number, eventId: number): boolean {
  return $gameSelfSwitches.value([mapId, eventId, 'A'])
}
