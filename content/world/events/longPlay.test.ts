import { expect, test, vi } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../../src/engine/model/game.ts'
import { SeededRandom } from '../../../src/engine/model/headless/SeededRandom.ts'
import { isAstray } from '../../../src/physics/testing/isAstray.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'

const steps = 100_000
const keys = ['left', 'right', 'jump', 'down', 's-left', 's-down']

test(`${steps} steps of running wild in the yard leave nobody in a wall or off the map`, async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{"map": 9}'))
  for (const id of [switches.eveningBegan, switches.wellLid]) $gameSwitches.set(id, true)
  // nobody leaves the yard through the water
  vi.spyOn($gamePlayer, 'autoTransfer').mockReturnValue(false)
  // nor does she nod off, to wake up in town
  $gamePlayer.battleObject().immueDeath = true
  $gameVozi.setRemove(false)
  $gameMap.setupStaticCharacters()
  play.step(1)

  const random = new SeededRandom(5)
  const bodies = [$gamePlayer, $gameVozi, ...$gameMap.events().filter(event => event.physics && !event.fix)]
  const faults: string[] = []
  const places = new Set<number>()
  for (let step = 0; step < steps && faults.length < 5; step++) {
    if (step % 20 === 0) play.press(keys[Math.floor(random.next() * keys.length)]!, random.next() < 0.6)
    if (step % 900 === 0) $gameSwitches.set(switches.yardBridge, random.next() < 0.5)
    // out of the sky, so that no corner is left out; the first column is too narrow beside the wall at its edge
    if (step % 2500 === 0) $gamePlayer.locate(1 + Math.floor(random.next() * 39), 2)
    play.step(1)
    places.add(Math.floor($gamePlayer.px / 96))
    for (const body of bodies)
      if (isAstray(body)) faults.push(`step ${step}, ${body.characterName()}: ${body.px}, ${body.py}`)
  }
  expect(faults).toEqual([])
  expect(places.size).toBeGreaterThan(35)
})
