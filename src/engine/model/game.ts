/*
 * Holds the parts of the one running game as live bindings that other modules import by name.
 * exchangeGame points them all at the parts of another Game in one synchronous call, so importers
 * see the new parts at their next read without being handed anything. Until its first call the
 * bindings are undefined, whatever their types say, so a game must be put in place before code
 * that uses them runs.
 */
import type { Game_Vozi } from '../../companion/Game_Vozi.ts'
import type { Game_Actors } from '../../model/Game_Actors.ts'
import type { Game_Map } from '../../model/Game_Map.ts'
import type { Game_Message } from '../../model/Game_Message.ts'
import type { Game_Party } from '../../model/Game_Party.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import type { Game_Screen } from '../../model/Game_Screen.ts'
import type { Game_SelfSwitches } from '../../model/Game_SelfSwitches.ts'
import type { Game_Switches } from '../../model/Game_Switches.ts'
import type { Game_System } from '../../model/Game_System.ts'
import type { Game_Temp } from '../../model/Game_Temp.ts'
import type { Game_Variables } from '../../model/Game_Variables.ts'

/** All that a running game is. Exchanged as a whole by a new game and by a load. */
export interface Game {
  temp: Game_Temp
  system: Game_System
  screen: Game_Screen
  switches: Game_Switches
  selfSwitches: Game_SelfSwitches
  variables: Game_Variables
  message: Game_Message
  actors: Game_Actors
  party: Game_Party
  map: Game_Map
  player: Game_Player
  vozi: Game_Vozi
}

export let $gameTemp: Game_Temp
export let $gameSystem: Game_System
export let $gameScreen: Game_Screen
export let $gameSwitches: Game_Switches
export let $gameSelfSwitches: Game_SelfSwitches
export let $gameVariables: Game_Variables
export let $gameMessage: Game_Message
export let $gameActors: Game_Actors
export let $gameParty: Game_Party
export let $gameMap: Game_Map
export let $gamePlayer: Game_Player
export let $gameVozi: Game_Vozi

/**
 * The object last put in place, kept so that the whole set can be handed back.
 */
let current: Game | null = null

/** Puts another game in place and hands back the one before (null at the first call). */
export function exchangeGame(game: Game): Game | null {
  // Read before it is overwritten: passing the result to exchangeGame again restores the earlier
  // game.
  const before = current
  current = game
  // These copy references once. Assigning a field of the Game object later does not move its
  // binding, and a field added to Game needs a binding and a line here too.
  $gameTemp = game.temp
  $gameSystem = game.system
  $gameScreen = game.screen
  $gameSwitches = game.switches
  $gameSelfSwitches = game.selfSwitches
  $gameVariables = game.variables
  $gameMessage = game.message
  $gameActors = game.actors
  $gameParty = game.party
  $gameMap = game.map
  $gamePlayer = game.player
  $gameVozi = game.vozi
  return before
}

export function currentGame(): Game | null {
  return current
}
