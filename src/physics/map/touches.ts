import { $gamePlayer, $gameVozi } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Map } from '../../model/Game_Map.ts'

/** Pieces of terrain have no id: their places in the map's list count down from here. 0 is nobody. */
const firstPiece = -10

/** Whom a body stands on and what it has just run into, by number: a save can't hold the links themselves. */
export type Touch = [body: number, isGrounding: boolean, ground: number, impact: number]

export const everybody = (map: Game_Map) => [...new Set([$gamePlayer, ...map.allCharacters(), $gameVozi])]

export function noteTouches(map: Game_Map): Touch[] {
  const pieces = new Map(map._terrain._allMembers.map((piece, place) => [piece, firstPiece - place]))
  const numberOf = (other: Game_CharacterBase | null) => (other ? (pieces.get(other) ?? other.eventId()) : 0)
  return everybody(map)
    .filter(body => body._isGrounding || body._impact)
    .map(body => [body.eventId(), body._isGrounding, numberOf(body._groundHitObj), numberOf(body._impact)])
}

/** Whoever has left since then is touched by nobody. */
export function renewTouches(map: Game_Map, touches: readonly Touch[]): void {
  if (touches.length === 0) return
  const bodies = new Map(everybody(map).map(body => [body.eventId(), body]))
  for (const body of bodies.values()) {
    body.clearGrounding()
    body.clearImpact()
  }
  const find = (number: number) =>
    (number <= firstPiece ? map._terrain._allMembers[firstPiece - number] : bodies.get(number)) ?? null
  for (const [number, isGrounding, ground, impact] of touches) {
    const body = bodies.get(number)
    if (!body) continue
    body._groundHitObj = find(ground)
    body._isGrounding = isGrounding
    body._impact = find(impact)
  }
}
