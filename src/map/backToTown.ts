import { Database } from '../engine/model/data/Database.ts'
import {
  $gameMap,
  $gameMessage,
  $gamePlayer,
  $gameSwitches,
  $gameTemp,
  $gameVariables,
  $gameVozi,
} from '../engine/model/game.ts'
import { ports } from '../engine/model/ports.ts'
import { revertLastBossFlag } from './revertLastBossFlag.ts'
import { travellers } from './TravelTemp.ts'
import { regionId } from './worldgrid/places.ts'

type Place = readonly [map: number, x: number, y: number]

const ending = 27
const story = { snow: 212, refuge: 213, barrier: 226, over: 254 } as const
const rematch = { isOn: 173, companionFights: 175 } as const
const lastBossMaps: readonly number[] = [348, 350, 358]

const lane: Place = [6, 11, 9]
const camp: Place = [339, 11, 14]
const refuge: Place = [296, 30, 13]
const square: Place = [5, 23, 8]

function townNow(): Place {
  if ($gameVariables.value(ending) > 0) return lane
  if ($gameSwitches.value(story.barrier)) return camp
  if ($gameSwitches.value(story.refuge)) return refuge
  return $gameSwitches.value(story.snow) ? square : lane
}

/**
 * Out of a lost fight, or any other place: heroine and companion are whole again, and arrive where the story has
 * somewhere to rest. `animation`: they are beamed away first.
 */
export function backToTown(animation = false): void {
  if ($gameMap.isInBossRoom()) leaveBossRoom()
  for (const character of [$gamePlayer, $gameVozi]) character.bodyState._g = 0
  makeWhole()
  becomeHerself()
  $gameTemp.dropEffectRequests()
  // what was told there ends there
  $gameMap._interpreter.clear()
  $gameMessage.clear()
  const town = townNow()
  // whoever wakes up in the camp has all of the last fights before her again
  if (town === camp && lastBossMaps.includes($gameMap.mapId())) revertLastBossFlag()
  travel(Database.getCachedData(town[0]) ? town : lane, animation)
  $gameVozi.resetAIState()
  $gameMap.setDeltaTime(1)
  $gameMap.setPictureContainerLowerMode(false)
  $gameMap.clearReservedEvent()
  for (const character of [$gamePlayer, $gameVozi]) character.setInvertMode(false)
  ports.sound.stopSe()
  ports.scenes.goTo('Scene_Map')
}

function leaveBossRoom(): void {
  $gameMap.ternimateBossRush()
  $gameSwitches.set(rematch.isOn, false)
  $gameVozi.setRemove(!$gameSwitches.value(rematch.companionFights))
}

/** In another form the heroine might not be able to change back. While she was the companion, nobody was with her. */
function becomeHerself(): void {
  if ($gamePlayer.isVoziMode()) $gameVozi.setRemove(false)
  $gamePlayer.setAngoraCat(0)
}

/** Gives the heroine all her HP back, and ends whatever has befallen her. */
export function makeWhole(): void {
  const body = $gamePlayer.battleObject()
  // set by `hp`, who has none left would stay at 0
  body._hp = body.mhp
  body.clearBuff()
  $gamePlayer._deathFadeoutCounter = $gamePlayer._stoneTime = $gamePlayer._frozenTime = 0
  $gamePlayer.clearSquash()
  $gamePlayer.unlockSkillInvincible()
  $gamePlayer.updateStatem()
  // the key that was pressed last may have made her jump
  $gamePlayer._vx = $gamePlayer._vy = 0
}

function travel([map, x, y]: Place, animation: boolean): void {
  for (const character of travellers()) {
    character.startTransport(map, x, y, false)
    if (!animation) character.endTransport()
  }
}

const home = 1
const refugeMap = 296
const storyMaps: readonly number[] = [369, 370]

/** Text key of what speaks against it; "" when nothing does. */
export function whyNotToTown(): string {
  const isSnowedIn =
    $gameSwitches.value(story.refuge) && $gameMap.mapId() === refugeMap && !$gameSwitches.value(story.over)
  if (regionId() === home || isSnowedIn || storyMaps.includes($gameMap.mapId()))
    return 'STATIC_TEXT_MENU_SYSTEM_BACK_TOWN_REJECT2'
  return $gameMap.checkIfAnyEnemyExist() ? 'STATIC_TEXT_MENU_SYSTEM_BACK_TOWN_REJECT1' : ''
}

/** Behind the barrier there is no way home until the story is over. */
export function canGoBackToTown(): boolean {
  return !$gameSwitches.value(story.barrier) || $gameSwitches.value(story.over)
}
