import { Database } from '../engine/model/data/Database.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../engine/model/game.ts'
import { ports } from '../engine/model/ports.ts'
import { playNormalSe } from '../visuals/soundCues.ts'
import { makeWhole } from './backToTown.ts'

type Place = readonly [map: number, x: number, y: number]

/** The picture closes in the shape of a cat, once everybody has seen who won. */
const catFade = { type: 6, delay: 48 } as const
/** Tells the story that the heroine has lost. */
const hasLost = 179
const yard: Place = [9, 13, 9]
/** Where they go after it, by how far the story is: the first switch that is on counts. */
const afterwards: [switchId: number, place: Place][] = [
  [254, yard],
  [226, [349, 14, 12]],
  [212, [296, 15, 18]],
]

/** The two have played against each other: no harm done, and they go on together. */
export function leaveGame(): void {
  const [map, x, y] = afterwards.find(([id]) => $gameSwitches.value(id))?.[1] ?? yard
  $gamePlayer.reserveTransfer(...(Database.getCachedData(map) ? ([map, x, y] as const) : yard))
  $gamePlayer.reserveTransferFade(catFade.type, 0, catFade.delay)
  makeWhole()
  $gameMap.setDeltaTime(1)
}

/** Out of the scene in which the winner was seen. */
export function leaveLostGame(): void {
  leaveGame()
  ports.scenes.goTo('Scene_Map')
}

/** After the companion was shown as the winner: she looks as usual again, and the story knows who has lost. */
export function endLostGame(): void {
  $gameVozi.resetAIState()
  playNormalSe('new_day')
  $gameVozi.resetCommonImage()
  $gameVozi.requestStateChange()
  $gameSwitches.set(hasLost, true)
}
