import { $gameMap } from '../../engine/model/game.ts'
import type { MapRecord } from '../../engine/model/records.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../../model/Game_CharacterDynamicCreate.ts'
import { Game_Terrain } from '../../model/Game_Terrain.ts'
import type { GameRun } from '../../model/GameRun.ts'
import { beginMadeUpGame, madeUpMap } from '../../model/testing/madeUpGame.ts'
import { TerrainType } from '../body/collisionClasses.ts'

/** A game on one empty map. */
export function beginYard(map: Partial<MapRecord> = {}): GameRun {
  return beginMadeUpGame([madeUpMap([], map)])
}

/** Gives the map its ground, piece by piece, in pixels. */
export function layGround(...pieces: Game_Terrain[]): void {
  $gameMap.tilemapTerrain = () => $gameMap._terrain.push(...pieces)
  $gameMap.buildTerrain()
}

/** Covers the pixels from `left` and `top` up to, but not including, `right` and `bottom`. */
export function block(
  left: number,
  top: number,
  right: number,
  bottom: number,
  type = TerrainType.solid as number,
) {
  const [r, b] = [right - 1, bottom - 1]
  return polygon(type, [left, top], [r, top], [r, b], [left, b])
}

export function plank(left: number, top: number, right: number): Game_Terrain {
  return block(left, top, right, top + 10, TerrainType.plank)
}

export function polygon(type: number, ...corners: readonly [x: number, y: number][]): Game_Terrain {
  return new Game_Terrain(
    0,
    0,
    type,
    corners.map(([x, y]) => ({ x, y })),
  )
}

/** Puts a body of 40 by 80 pixels on the map at once, its feet in the middle of (x, y). Whoever is there only moves. */
export function join<T extends Game_CharacterBase>(body: T, x: number, y: number, rest: Partial<T> = {}): T {
  body.setHitRect({ l: 20, t: 80, r: 20, b: 0 })
  Object.assign(body, rest)
  body.placeAt(x, y)
  if (!$gameMap.allCharacters().includes(body)) $gameMap.createCharacter(body)
  $gameMap.clearReserveCharacter()
  return body
}

export const box = (x: number, y: number, rest: Partial<Game_CharacterBase> = {}) =>
  join<Game_CharacterBase>(new Game_CharacterDynamicCreate(), x, y, rest)

/** Gives the body a will of its own: it takes these speeds in every step. */
export function drive<T extends Game_CharacterBase>(body: T, vx: number, vy?: number): T {
  body.updateStatem = () => {
    body._vx = vx
    if (vy !== undefined) body._vy = vy
  }
  return body
}
