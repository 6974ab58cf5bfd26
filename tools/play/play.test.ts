import { spawnSync } from 'node:child_process'
import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { describe, expect, it, onTestFinished } from 'vitest'
import { $gamePlayer } from '../../src/engine/model/game.ts'
import { commands, projectFolder } from '../lib/project.ts'
import { HeadlessGame } from './HeadlessGame.ts'
import { parsePlayScript } from './PlayScript.ts'
import { play } from './play.ts'

describe('a play script', () => {
  it.each([
    ['[]', 'is a record'],
    ['{"setps": 3}', 'has no "setps"; it has map, x'],
    ['{"constructor": 3}', 'has no "constructor"'],
    ['{"steps": "3"}', '"steps" must be a number of steps'],
    ['{"width": 800}', '"width" must be pixels from 1152 to 1760'],
    ['{"keys": [[1, "rihgt", true]]}', 'one of the actions'],
    ['{"do": [[0.5, "1"]]}', '"do" must be a list of [step, "map script"]'],
    ['{"look": [["1", "1"]]}', '"look" must be a list of'],
  ])('that reads %s is refused with a word of help', (text, message) => {
    expect(() => parsePlayScript(text)).toThrow(message)
  })

  it('ends the tool in the very step that fails, with a status that scripts see', async () => {
    const folder = await mkdtemp(join(tmpdir(), 'play-'))
    onTestFinished(() => rm(folder, { recursive: true }))
    const file = join(folder, 'trap.json')
    const trap = '$gamePlayer.updateFallDown = () => { if ($gameSystem.frameCount() === 41) Trap() }'
    await writeFile(file, JSON.stringify({ steps: 600, do: [[5, trap]], look: [[4, '2 * 3']] }))
    const { stdout, stderr, status } = spawnSync(process.execPath, [commands.tool, 'tools/sim.ts', file], {
      cwd: projectFolder,
      encoding: 'utf8',
    })
    expect(stdout).toBe('{"step":4,"look":"2 * 3","value":6}\n')
    expect(stderr).toMatch(/^Step 41: Map scripts know no "Trap"\n$/m)
    expect(status).toBe(1)
  })
})

it('a play tells where it was when nothing came of it, and is over when another begins', async () => {
  const script = parsePlayScript('{ "map": 9, "x": 8, "y": 9 }')
  const game = await HeadlessGame.begin(script)
  const where = /in 3 steps: map 9 at \(8\.5, 10\.0\), 150 of 150 HP/
  expect(() => game.until(() => false, { within: 3 })).toThrow(where)
  await HeadlessGame.begin(script)
  expect(() => game.step(1)).toThrow('Another game has begun')
})

describe('a long evening', () => {
  const steps = 60_000
  const storyIsOver = 10_000
  const stay = 250
  const places: [map: number, x: number, y: number][] = [
    [3, 10, 9],
    [9, 8, 9],
    [4, 10, 9],
    [9, 20, 9],
  ]
  const transfers = Array.from({ length: (steps - storyIsOver) / stay }, (_, i) => ({
    step: storyIsOver + i * stay + 1,
    to: places[i % places.length]!,
  }))

  it(`of ${steps} steps and ${transfers.length} ways from map to map stays quick and takes no more memory`, async () => {
    setFlagsFromString('--expose-gc')
    const collectGarbage = runInNewContext('gc') as () => void
    const script = parsePlayScript(
      JSON.stringify({
        steps,
        do: transfers.map(({ step, to }) => [step, `$gamePlayer.reserveTransfer(${to})`]),
        look: transfers.map(({ step }) => [step + stay - 1, '$gameMap.mapId()']),
      }),
    )
    const game = await HeadlessGame.begin(script)
    // nobody plays: she would nod off in the pond, and wake up in town
    $gamePlayer.battleObject().immueDeath = true
    const visited: unknown[] = []
    /** Milliseconds of work for each step. */
    const times: number[] = []
    const memory: number[] = []
    let start = process.cpuUsage()
    await play(script, game, {
      onLook({ value }) {
        const { user, system } = process.cpuUsage(start)
        times.push((user + system) / 1000 / stay)
        visited.push(value)
        if (visited.length % 50 === 0) {
          collectGarbage()
          memory.push(process.memoryUsage().heapUsed)
        }
        start = process.cpuUsage()
      },
    })
    expect(game.game.ports.message.said.length, 'the story was told').toBeGreaterThan(10)
    expect(visited).toEqual(transfers.map(({ to: [map] }) => map))
    // by the second measure everything has been used once
    expect(memory.at(-1)! - memory[1]!).toBeLessThan(500_000)
    // late in the evening, the quickest stay on each map: then least else was going on
    const late = times.slice(times.length / 2)
    const quickest = places.map((_, i) => Math.min(...late.filter((_, at) => at % places.length === i)))
    expect(quickest.reduce((sum, time) => sum + time) / places.length).toBeLessThan(0.1)
  })
})
