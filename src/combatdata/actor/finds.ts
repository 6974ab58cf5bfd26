import { $gamePlayer, $gameSelfSwitches } from '../../engine/model/game.ts'
import type { Game_Interpreter } from '../../engine/model/interpreter/Game_Interpreter.ts'
import { onPluginCommand } from '../../engine/model/interpreter/pluginCommands.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import type { Item } from '../items/Item.ts'

/** What events give. Their self switch "A" tells that it was taken: bells, charms and all that is counted rest on it. */
const utils = 'KOV.Utils'
const wholeNumber = (text: string | undefined, usual: number) => Math.trunc(Number(text ?? usual)) || usual

onPluginCommand(utils, 'addItem', (interpreter, { type, idx, num }) => {
  const item = { type, idx: wholeNumber(idx, 0) } as Item
  const actor = $gamePlayer.actor()
  // whoever carries as many as fit still gets it
  if (actor.itemData(item)) actor.addItem(item, true, true, wholeNumber(num, 1))
  else warnOnce(`${interpreter.here()}: there is no item ${idx} of "${type}"`)
  markAsTaken(interpreter)
})

onPluginCommand(utils, 'add_coin', (interpreter, { num }) => {
  $gamePlayer.addCoin(wholeNumber(num, 0))
  markAsTaken(interpreter)
})

function markAsTaken(interpreter: Game_Interpreter): void {
  $gameSelfSwitches.set([interpreter.mapId(), interpreter.eventId(), 'A'], true)
}
