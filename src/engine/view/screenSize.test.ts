/*
 * Checks the launch width from display ratios and from a faked iPhone shell, resetting the shared
 * bridge and webkit after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { connectIosShell } from '../../persist/view/iosShell.ts'
import { isVantorRelease, platform } from '../model/platform.ts'
import { launchScreenWidth, screenWidthFor } from './screenSize.ts'

afterEach(() => {
  platform.bridge = null
  globalThis.webkit = undefined
})

// 720 * 4 / 3 is 960 and is raised to 1152; 720 * 32 / 9 is 2560 and is cut to 1760.
test.each([
  [4 / 3, 1152],
  [16 / 10, 1152],
  [16 / 9, 1280],
  [1200 / 720, 1200],
  [2560 / 1080, 1707],
  [32 / 9, 1760],
])('a display of ratio %f has a game of %i pixels', (ratio, width) => {
  expect(screenWidthFor(ratio)).toBe(width)
  platform.bridge = { getScreenRatio: () => ratio }
  expect(launchScreenWidth()).toBe(width)
})

test('the shell of an iPhone tells its display and ends the game; silent or deaf, it changes nothing', async () => {
  const postMessage = vi.fn(async () => ({ width: 844, height: 390 }))
  globalThis.webkit = { messageHandlers: { NativeMethod: { postMessage } } }
  await connectIosShell()
  expect([launchScreenWidth(), isVantorRelease()]).toEqual([1558, false])
  platform.bridge!.exitApp!()
  expect(postMessage.mock.calls).toEqual([['checkiOSEnv'], ['exitApp']])

  // One answer fails and the other never comes; connectIosShell has to resolve in both cases, and
  // the width falls back to 1280.
  for (const answer of [Promise.reject(new Error('What?')), new Promise<never>(() => {})]) {
    platform.bridge = null
    postMessage.mockReturnValueOnce(answer)
    await connectIosShell()
    expect(launchScreenWidth()).toBe(1280)
  }
})
