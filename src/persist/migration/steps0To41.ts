/*
 * Maps save versions 0 to 41 to functions that bring the loaded game one version further. Each
 * step reaches the live objects through the accessors of savedGame.ts and changes them in place.
 * Most only write starting values with set or setEach; others finish tasks, turn switches, swap
 * ornaments or rebuild map events. Order matters, since a later step may overwrite or need what an
 * earlier one wrote.
 */
import type { Game_Vozi } from '../../companion/Game_Vozi.ts'
import { tryParseInt } from '../../core/UtilsText.ts'
import { $gameSwitches, currentGame, exchangeGame } from '../../engine/model/game.ts'
import {
  actor,
  both,
  bothActors,
  events,
  everybody,
  fighterOf,
  make,
  map,
  player,
  rebuildEvent,
  set,
  setEach,
  system,
  variables,
  vozi,
} from './savedGame.ts'
import type { Steps } from './steps.ts'

const white = 0xffffff
const underground = 39
/** Cell of the world map, as y x 1024 + x. */
const companionsHome = 48212

/** From the first version on, by the version that a step is for. */
export const steps0To41: Steps = {
  // The companion has to exist before anything else runs: later steps read members of vozi()
  // without a check. The spread keeps all other parts of the game as they were loaded.
  0: () => void exchangeGame({ ...currentGame()!, vozi: make('Game_Vozi') as Game_Vozi }),
  1: () => set(map(), { _lowerAmbientLight: 1, _upperAmbientLight: 1 }),
  2: () => set(fighterOf(vozi()), { spResumeSpeed: 0.4 }),
  4: () => map().resetScale(),
  5() {
    for (const character of everybody()) character.clearPhysicsObject()
  },
  6: () => vozi().initFloatMessageMembers?.(),
  // Overwrites the 1 that step 1 has written, so older saves end with 0xffffff as well.
  7: () => set(map(), { _lowerAmbientLight: white, _upperAmbientLight: white }),
  8() {
    if (map().mapId() !== underground) return
    player().askReload()
    // The transfer leads to the map and tile where the player already stands, so the map is loaded
    // anew without moving anybody.
    player().reserveTransfer(underground, ...tileOf(player()))
  },
  // A copy, so that a region added to one record later doesn't show up in the other.
  9: () => set(system(), { _achieveUnlockRegion: copyOf(system()._regionTransportUnlock) }),
  11() {
    set(fighterOf(player()), { wallDownImage: ';quarn_walldown' })
    set(player(), { _jumpGroundAnimationInterval: 0 })
    set(actor()._weapons, { _currentWeapon: 0 })
    map().rebuildDynamicCharacterPosMap()
    if (map().mapId() === underground) map().setupTilemapLayers()
  },
  12() {
    player().setFriction(6)
    player().setAirFriction(6)
  },
  13() {
    set(fighterOf(vozi()), { alwaysShowDamageDigit: true })
    exchangeOrnament(15, 11)
  },
  14: () => set(actor()._ornaments, { _bell: 0 }),
  // The function runs once for each character, so no two of them share one extensions object.
  15: () => setEach(everybody(), () => ({ _bodyAttackExtensions: make('Game_BodyAttackExtensions') })),
  16: () => set(variables(), { _coinStoneData: {} }),
  17: () => set(fighterOf(player()), { onHitSe: hitSounds() }),
  18: () => set(fighterOf(vozi()), { onHitSe: hitSounds() }),
  19() {
    if ($gameSwitches.value(67) && actor().hasTask?.(17)) {
      actor().completeTask?.(17)
      // 48212 is 47 x 1024 + 84, the cell in column 84 of row 47.
      if (system().isThumbnailActive?.(companionsHome)) {
        vozi().requestRemove()
        $gameSwitches.set(77, true)
      }
    }
    set(vozi(), { m: 0.4 })
  },
  20: () =>
    set(fighterOf(player()), { getDownImage: ';quarn_get_down', getDownMoveImage: ';quarn_get_down_move' }),
  21() {
    set(fighterOf(player()), { getDownImage: ';quarn_get_down' })
    // For saves already past step 19 that have switch 77 on and task 17 still listed.
    if ($gameSwitches.value(77) && actor().hasTask?.(17)) actor().completeTask?.(17)
  },
  22: () => setEach(everybody(), () => ({ _mg: 0 })),
  23: () => set(map(), { _sightMoveX: make('Game_SightMove'), _sightMoveY: make('Game_SightMove') }),
  24() {
    for (const character of everybody()) {
      character.setTempGravity(0)
      character.setTempMGravity(0)
    }
  },
  25() {
    vozi().cancelTemporaryPhysicsFlag1?.()
    if ($gameSwitches.value(86)) $gameSwitches.set(78, false)
  },
  26: () => setEach(everybody(), () => ({ _latestHitObjectsConstructor: [] })),
  27: () => set(fighterOf(vozi()), { hasSpecProgress: true }),
  28() {
    for (const fighter of everybody().map(fighterOf)) {
      set(fighter, { hint: [] })
      fighter?.initField?.('hint')
    }
    // Has to follow the loop: whatever initField put into hint there, these two end with an empty
    // list.
    setEach(both().map(fighterOf), () => ({ hint: [] }))
    set(fighterOf(player()), { attackSlashAnimations: [1] })
  },
  29() {
    // The Set drops those that are in both lists, so nobody is cached twice.
    for (const character of new Set([...everybody().filter(fighterOf), ...both()]))
      character.cacheVerticesRect()
  },
  30() {
    set(fighterOf(player()), { slowDownImage: ';quarn_slow_down' })
    setEach(both(), () => ({ _chargeTime: 0 }))
  },
  31() {
    // All unlocked stones become equipped. The list is copied, or a change to _equip would also
    // change _unlock.
    for (const { _stones: stones } of bothActors()) set(stones, { _equip: [...(stones?._unlock ?? [])] })
  },
  32: () => set(map(), { _deltaTime: 1 }),
  33() {
    for (const character of everybody() as { _blinkFrame?: number }[]) character._blinkFrame ??= 0
  },
  34() {
    // The type becomes a number first, "12" to 12, before a behaviour is set up. One is made only
    // where initStatemBehavior left none, and the saved members go on last because a new behaviour
    // doesn't have them.
    for (const event of events()) {
      if (typeof event._statemType === 'string') event._statemType = Number.parseInt(event._statemType, 10)
      event.initStatemBehavior?.()
      event._statemBehavior ??= make('Game_EventBehavior', event) as typeof event._statemBehavior
      set(event._statemBehavior ?? undefined, event._statemMembers ?? {})
    }
  },
  35() {
    for (const event of events())
      if (typeof event._statemType === 'string') event._statemType = tryParseInt(event._statemType, 0)
  },
  36: () => set(map(), { _bullets: [] }),
  37: () => set(map(), { _attackBox: [] }),
  38() {
    set(map(), { _updateEvents: [] })
    for (const character of everybody()) character.cacheOneFrameSize()
  },
  39() {
    if (map().mapId() === 184) for (const id of [495, 496]) rebuildEvent(id)
  },
  40() {
    if (!actor().hasTask?.(28) && variables().value(19) === 0 && $gameSwitches.value(102))
      actor().addTask?.(28)
  },
  41() {
    if ($gameSwitches.value(111) && $gameSwitches.value(110)) $gameSwitches.set(110, false)
  },
}

function tileOf({ px, py }: { px: number; py: number }): [x: number, y: number] {
  // The row is the one above the feet. With tiles 32 high, py 96 gives ceil(3) - 1 = 2, where
  // floor would give 3, the ground below; py 97 gives 3.
  return [Math.floor(px / map().tileWidth()), Math.ceil(py / map().tileHeight()) - 1]
}

function hitSounds(): string[] {
  // A new list for each call, so the two fighters don't share one.
  return ['player_hit_01', 'player_hit_02', 'player_hit_03']
}

function copyOf(value: unknown): unknown {
  return Array.isArray(value) ? [...value] : { ...(value as object) }
}

/**
 * Does nothing unless the old ornament was unlocked, so nobody gets the other one for free. The
 * old id leaves all three records before the new one is unlocked.
 */
function exchangeOrnament(old: number, other: number): void {
  const { _ornaments: ornaments } = actor()
  if (!ornaments?._unlock?.includes(old)) return
  ornaments._unlock = ornaments._unlock.filter(id => id !== old)
  ornaments._equip = ornaments._equip?.filter(id => id !== old)
  if (ornaments.isUnlock) delete ornaments.isUnlock[old]
  actor().unlockOrnaments?.(other)
}
