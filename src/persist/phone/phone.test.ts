import { beforeEach, describe, expect, it, vi } from 'vitest'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { SlotList } from '../../engine/model/data/SlotList.ts'
import { $gameMap, $gameVariables } from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import { platform } from '../../engine/model/platform.ts'
import { installPorts } from '../../engine/model/ports.ts'
import { beginMadeUpGame, madeUpMap } from '../../model/testing/madeUpGame.ts'
import { BridgeStorage } from './BridgeStorage.ts'
import { fromBase64, toBase64 } from './base64.ts'
import { packFiles, unpackFiles } from './cloudPack.ts'
import { FakeBridge } from './FakeBridge.ts'
import { VantorCloud } from './VantorCloud.ts'

let run: HeadlessRun
let kept: Map<string, string>
let bridge: FakeBridge
let cloud: VantorCloud
beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  run = beginMadeUpGame([madeUpMap()])
  kept = new Map()
  bridge = new FakeBridge({
    getItem: key => kept.get(key) ?? null,
    setItem: (key, text) => kept.set(key, text),
  })
  platform.bridge = bridge
  cloud = new VantorCloud(bridge, run.ports.settings)
  bridge.game = cloud
  installPorts({ storage: new BridgeStorage(bridge) })
  await SlotList.load()
})

/** Steps until the operation has ended, at most so many. */
async function wait(most = 100): Promise<number> {
  for (let steps = 0; steps < most && cloud.isCloudWaiting(); steps++) {
    bridge.update()
    cloud.update()
    await new Promise(setImmediate)
  }
  return cloud.isCloudWaiting() ? -1 : cloud.cloudWaitingResult()
}

async function save(slot: number, value: number): Promise<void> {
  $gameVariables.set(1, value)
  await DataManager.saveGame(slot)
}

const namesInCloud = () => [...unpackFiles(fromBase64(bridge.cloudStringVantor())).keys()]

it("the start waits a minute for the publisher's service, and no longer", () => {
  let isStarted = false
  const shell = { getReleaseFlag: () => 1, initSDK() {}, isSDKInit: () => isStarted }
  const ready = (bridge: object) => new VantorCloud(bridge, run.ports.settings).isVantorSDKReady()
  platform.bridge = shell
  cloud = new VantorCloud(shell, run.ports.settings)
  for (let step = 0; step < 3600; step++) expect(cloud.isVantorSDKReady()).toBe(false)
  expect(() => cloud.isVantorSDKReady()).toThrow('has not started')
  isStarted = true
  expect([ready(shell), ready({})]).toEqual([true, true])
})

it('says so when the phone drops a save without a word', async () => {
  await save(1, 5)
  const keep = vi.spyOn(kept, 'set').mockReturnValue(kept)
  await expect(save(1, 6)).rejects.toMatchObject({ textKey: 'STATIC_TEXT_SAVE_FAILURE' })
  keep.mockRestore()
  await DataManager.loadGame(1)
  expect($gameVariables.value(1)).toBe(5)
})

/** From now on the phone keeps so many letters more than now; of a file that doesn't fit it keeps the beginning. */
function fill(room: number): void {
  const size = () => [...kept.values()].reduce((sum, text) => sum + text.length, 0)
  const capacity = size() + room
  vi.spyOn(kept, 'set').mockImplementation((key, text) => {
    kept.delete(key)
    return Map.prototype.set.call(kept, key, text.slice(0, Math.max(0, capacity - size())))
  })
}

it.each([0, 900, 3000, 5000, 7000])('keeps the last save on a phone with room for %i letters', async room => {
  await save(1, 5)
  fill(room)
  let last = 5
  for (const value of [6, 7, 8]) {
    // each save is larger than the one before
    Object.assign($gameMap, { ballast: Array.from({ length: 99 }, (_, i) => Math.sin(value * i)) })
    const done = await save(1, value).then(
      () => true,
      () => false,
    )
    if (done) last = value
    await DataManager.loadGame(1)
    expect($gameVariables.value(1)).toBe(last)
  }
})

describe("the publisher's copy of the saves", () => {
  it('brings them back, but leaves the buttons of this phone', async () => {
    const { settings } = run.ports
    settings.unlockCG('cg1')
    await settings.save()
    await save(23, 5)
    await save(0, 4)
    cloud.saveForVantorCloud()
    expect([await wait(), namesInCloud()]).toEqual([
      0,
      ['config.save', 'global.save', 'slot0.save', 'slot23.save'],
    ])

    await save(23, 6)
    settings.screenButtons[0]!.x = 99
    settings.cgUnlock = {}
    await settings.save()
    run.ports.scenes.change()
    cloud.loadForVantorCloud()
    expect(await wait()).toBe(0)
    expect([settings.isCGUnlock('cg1'), settings.screenButtons[0]!.x]).toEqual([true, 99])
    expect(run.ports.scenes.nextName()).toBe('Scene_Title')
    await DataManager.loadGame(23)
    expect($gameVariables.value(1)).toBe(5)
  })

  it.each([
    ['cut off', (pack: Uint8Array) => pack.slice(0, -5)],
    ['with a wrong length', (pack: Uint8Array) => pack.with(4, 200)],
    [
      'with a damaged save',
      (pack: Uint8Array) => {
        const files = unpackFiles(pack)
        files.get('slot1.save')![30]! ^= 4
        return packFiles(files)
      },
    ],
  ])('changes nothing when it comes %s', async (_, spoil) => {
    await save(1, 5)
    cloud.saveForVantorCloud()
    await wait()
    await save(1, 6)
    const before = new Map(kept)
    kept.set('phone-cloud', toBase64(spoil(fromBase64(kept.get('phone-cloud')!))))
    cloud.loadForVantorCloud()
    expect(await wait()).toBeGreaterThan(0)
    before.set('phone-cloud', kept.get('phone-cloud')!)
    expect(kept).toEqual(before)
  })

  it('changes nothing, and says so, on a phone without room for all of it', async () => {
    for (const slot of [1, 2, 3]) await save(slot, 5)
    cloud.saveForVantorCloud()
    await wait()
    for (const name of ['slot2.save', 'slot3.save', 'global.save']) kept.delete(`phone/${name}`)
    await save(1, 6)
    const before = new Map(kept)
    fill(kept.get('phone/slot1.save')!.length + 99)
    cloud.loadForVantorCloud()
    expect(await wait()).toBeGreaterThan(0)
    expect(new Map([...kept].filter(([, text]) => text !== ''))).toEqual(before)
  })

  it('writes none but the game’s own files, and nothing when there is no copy', async () => {
    cloud.loadForVantorCloud()
    expect([await wait(), kept.size]).toEqual([0, 0])
    const foreign = new Map([['../shell.conf', new Uint8Array(9)]])
    kept.set('phone-cloud', toBase64(packFiles(foreign)))
    cloud.loadForVantorCloud()
    expect([await wait(), [...kept.keys()].sort()]).toEqual([0, ['phone-cloud', 'phone/config.save']])
  })

  it('gives up after a minute, and takes no answer after that', async () => {
    await save(1, 5)
    cloud.saveForVantorCloud()
    await wait()
    await save(1, 6)
    bridge.behaviour = 'never'
    cloud.loadForVantorCloud()
    expect([await wait(3599), await wait(1)]).toEqual([-1, 3])
    const before = new Map(kept)
    cloud.loadCloudData()
    for (let i = 0; i < 3; i++) cloud.update()
    await new Promise(setImmediate)
    expect(kept).toEqual(before)

    bridge.behaviour = 'failure'
    cloud.saveForVantorCloud()
    expect(await wait()).toBe(1)

    cloud = new VantorCloud({}, run.ports.settings)
    cloud.loadForVantorCloud()
    expect(await wait(0), 'a shell that can not be asked').toBe(2)
  })
})
