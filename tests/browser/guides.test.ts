import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './guidesStage.ts'
import { smallWorld } from './smallWorld.ts'

const onStage = inModule<typeof Stage>('/tests/browser/guidesStage.ts')

async function openMap(options = ''): Promise<Page> {
  const page = await openPage(`?manual&map=2&width=1152${options}`, { files: smallWorld() })
  await page.evaluate(async () => {
    await window.game.ready
    window.game.step(30)
  })
  return page
}

test('the tip names the key in use, and goes as soon as the player obeys', async () => {
  const page = await openMap()
  const seen = await onStage(page, ({ $gameSystem, bind, isBarInside, isBarShown, read }) => {
    bind('jump', 81)
    const text = read(() => $gameSystem.setupSoftGuide('Jump with #jump#!'))
    window.game.step(30)
    const shown = [isBarInside()]
    window.game.press('jump', true)
    window.game.step(24)
    return { text, shown: [...shown, isBarShown()], message: $gameSystem.softGuide().message ?? 'none' }
  })
  expect(seen).toEqual({
    text: expect.stringContaining('Q|Jump with |!'),
    shown: [true, false],
    message: 'none',
  })

  const second = await onStage(page, ({ $gameSystem, isBarShown, read }) => {
    window.game.press('jump', false)
    const wait = (act: () => void) => read(act, 120)
    return [
      wait(() => $gameSystem.setupSoftGuide('~interact~Talk #up#')),
      // only talking does
      wait(() => window.game.press('up')),
      isBarShown(),
      // a newer one takes its place
      wait(() => $gameSystem.setupSoftGuide('Newer')),
      wait(() => $gameSystem.setGuideCompleted()),
      isBarShown(),
      wait(() => $gameSystem.setupSoftGuide('Newest')),
    ]
  })
  expect(second).toEqual(['UP|Talk ', '', true, 'Newer', '', false, 'Newest'])
  await page.close()
})

test('a tip comes at once, also while somebody speaks; whoever reads on has not obeyed it', async () => {
  const page = await openMap()
  const shown = await onStage(page, ({ $gameMessage, $gameSystem, isBarShown, isBarInside }) => {
    const press = (key: string) => {
      for (const held of [true, false]) {
        window.game.press(key, held)
        window.game.step(held ? 10 : 60)
      }
    }
    $gameMessage.add('Nice weather.')
    window.game.step(60)
    $gameSystem.setupSoftGuide('#jump# Jump')
    window.game.step(30)
    const shown = [isBarInside()]
    // the same key reads on
    press('jump')
    shown.push(isBarInside())
    press('jump')
    shown.push(isBarShown())
    // a lesson begins as soon as nobody speaks any more, and the key is still down
    $gameMessage.add('Wet.')
    window.game.step(60)
    window.game.press('jump')
    for (let i = 0; i < 10 && $gameMessage.isBusy(); i++) window.game.step(1)
    $gameSystem.setupSoftGuide('#jump# Swim')
    window.game.step(60)
    window.game.press('jump', false)
    window.game.step(60)
    shown.push(isBarInside())
    press('jump')
    return [...shown, isBarShown()]
  })
  expect(shown).toEqual([true, true, false, true, false])
  await page.close()
})

test('fingers see stick and buttons instead of keys; up and right are one stick', async () => {
  const page = await openMap('&touch')
  const [touch, keys] = await onStage(page, ({ $gamePlayer, boxPictures, finger, key }) => {
    const look = () => {
      window.game.step(2)
      return boxPictures()
    }
    finger('touchstart', 1, 600, 20)
    $gamePlayer.setFloatingGuide('#right##up# #ok# #left##right#', 'up')
    const touch = look()
    key('keydown', 37)
    // a hint stays as it was made
    $gamePlayer.setFloatingGuide('#right##up# #ok# #left##right# ', 'up')
    return [touch, look()]
  })
  const count = (names: string[], name: string) => names.filter(other => other.includes(name)).length
  expect([count(touch!, 'Joystick'), count(touch!, 'ScreenButton'), count(touch!, 'GuideButton')]).toEqual([
    3, 1, 0,
  ])
  expect(count(keys!, 'GuideButton')).toBe(5)
  await page.close()
})

test('a hint beside a character lies below the bars of the heroine, and below what else she carries', async () => {
  const page = await openMap()
  const tops = await onStage(page, ({ $gamePlayer, boxTop, longHint }) => {
    const look = () => {
      window.game.step(20)
      return boxTop()
    }
    const highUp = 500
    $gamePlayer.placeAt(96, $gamePlayer.py)
    $gamePlayer.setFloatingGuide(longHint, 'down', highUp)
    const bars = look()
    $gamePlayer.battleObject().addBuff('atk_up', 600)
    return [bars, look()]
  })
  expect(tops).toEqual([108, 140])
  await page.close()
})

test('words over her head stay whole where she stands at the edge of the screen', async () => {
  const page = await openMap()
  const left = await onStage(page, ({ $gamePlayer, tipLeft, longHint }) => {
    $gamePlayer.placeAt(48, $gamePlayer.py)
    $gamePlayer.addPlayerFloatingTips(longHint)
    window.game.step(20)
    return tipLeft()
  })
  expect(left).toBeGreaterThanOrEqual(0)
  await page.close()
})

test('a hint beside a character makes room for the buttons on the screen', async () => {
  const page = await openMap('&touch')
  const [touch, keys] = await onStage(page, ({ $gamePlayer, boxEnd, finger, key, longHint }) => {
    const look = () => {
      window.game.step(60)
      return boxEnd()
    }
    finger('touchstart', 1, 600, 20)
    $gamePlayer.setFloatingGuide(longHint, 'up')
    const touch = look()
    key('keydown', 37)
    return [touch, look()]
  })
  const jumpButton = 738
  expect(touch).toBeLessThan(jumpButton)
  expect(keys).toBeGreaterThan(jumpButton)
  await page.close()
})

test('any key closes a card once it can have been read, also one that is still held; a card of nothing never opens', async () => {
  const page = await openMap()
  const scenes = await onStage(page, ({ $gameSystem, key, sceneName }) => {
    const after = (steps: number, act = () => {}) => {
      act()
      window.game.step(steps)
      return sceneName()
    }
    const card = () => $gameSystem.setHardGuide('Sprite_HardGuideMapThumbnail')
    key('keydown', 39)
    return [
      after(40, card),
      after(60),
      after(10, () => $gameSystem.setHardGuide('Sprite_Nothing')),
      $gameSystem.hardGuide(),
    ]
  })
  expect(scenes).toEqual(['Scene_HardGuide', 'Scene_Map', 'Scene_Map', ''])
  await page.close()
})
