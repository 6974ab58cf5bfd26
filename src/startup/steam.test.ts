import { beforeEach, expect, test } from 'vitest'
import { platform } from '../engine/model/platform.ts'
import { requestSteamAddon, type SteamAddon, type SteamListener } from './steam.ts'

let told: string[]
const listener: SteamListener = {
  addonFailed: reason => told.push(reason),
  language: name => told.push(name),
  overlay: active => told.push(`overlay ${active}`),
  shutdown: () => told.push('shutdown'),
}

/** A client that opens its overlay and ends as soon as somebody listens. */
const addon: SteamAddon = {
  start() {},
  onOverlay: callback => callback(true),
  onShutdown: callback => callback(),
  language: () => 'english',
  hasAchievement: (_, callback) => callback(false),
  activateAchievement() {},
}
const fail = (reason: string) => () => {
  throw new Error(reason)
}

beforeEach(() => {
  told = []
})

test.each<[string, () => SteamAddon | null, steam: SteamAddon | null, told: string[]]>([
  ['a running client', () => addon, addon, ['shutdown', 'overlay true', 'english']],
  ['no addon', () => null, null, []],
  [
    'an addon that can not be loaded',
    fail('wrong system'),
    null,
    ['The Steam addon failed to load: wrong system'],
  ],
  ['a client that does not run', () => ({ ...addon, start: fail('nobody there') }), null, []],
])('with %s the game goes on', (_, load, steam, expected) => {
  requestSteamAddon(load, listener)
  expect([platform.steam, told]).toEqual([steam, expected])
})
