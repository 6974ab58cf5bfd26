/*
 * Checks in which order the scene manager creates, starts, updates, stops and destroys scenes.
 * Each test has a page in which scene A already runs; it asks for changes, calls `updateMain` once
 * per step and reads what the recording scenes noted meanwhile. Functions given to `on` run inside
 * a noted operation, so a change can be asked for at that very moment.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Recorded from './recordingScenes.ts'

const inPage = inModule<typeof Recorded>('/tests/browser/recordingScenes.ts')
let page: Page

// The operations set in `on` and the stack of scenes live in the page, so a new one starts without
// those of the test before.
beforeEach(async () => {
  await page?.close()
  page = await openPage('tests/browser/empty.html')
  await inPage(page, r => r.begin())
})
test('a busy scene goes on until its fade ends; then the next is built after it is gone', async () => {
  const steps = await inPage(page, r => {
    r.on['A.stop'] = scene => scene.startFadeOut(2)
    // Adds the bare name of the scene that was left to the notes, which is the lone A after
    // `B.create` in the third step.
    r.on['B.create'] = () => r.calls.push(r.SceneManager.nameOf(r.SceneManager.previousClass()))
    r.SceneManager.goTo(r.scenes.B)
    return [0, 1, 2, 3].map(() => {
      r.SceneManager.updateMain()
      return r.took()
    })
  })
  expect(steps).toEqual([
    'A.stop A.update',
    'A.update',
    'A.terminate A.destroy B.create A B.start B.update',
    'B.update',
  ])
})

test('pushed scenes return to what they left, unless the destination is replaced on the way', async () => {
  const seen = await inPage(page, r => {
    const { SceneManager, scenes } = r
    const after = (ask: () => void) => {
      ask()
      SceneManager.updateMain()
      // Gives the current scene and then the stack with its top at the right: `C<AB` means that C
      // returns to B, and B to A.
      const stack = SceneManager._stack.map(type => SceneManager.nameOf(type)).join('')
      return `${r.scenePort.currentName()}<${stack}`
    }
    return [
      after(() => SceneManager.push(scenes.B)),
      after(() => SceneManager.push(scenes.C)),
      after(() => SceneManager.pop()),
      // A push that is not carried out leaves nothing behind, and no second push gets in.
      after(() => {
        SceneManager.push(scenes.B)
        SceneManager.push(scenes.A)
        // B is current and A on the stack. Had the first push been kept, B would be on it too; the
        // result is `C<A`.
        SceneManager.goTo(scenes.C)
      }),
      // A scene that leaves as it starts never updates.
      after(() => {
        r.took()
        // The pop takes effect within the same `updateMain`, so C is back and updated before the
        // step ends.
        r.on['B.start'] = () => SceneManager.pop()
        SceneManager.push(scenes.B)
      }),
      r.took(),
      // The last word is that of the leaving scene's `terminate`.
      after(() => {
        r.on['C.terminate'] = () => SceneManager.goTo(scenes.A)
        SceneManager.pop()
      }),
    ]
  })
  expect(seen).toEqual([
    'B<A',
    'C<AB',
    'B<A',
    'C<A',
    'C<A',
    'C.stop C.terminate C.destroy B.create B.start B.stop B.terminate B.destroy C.create C.start C.update',
    'A<',
  ])
})

test('a scene put aside is left alone and goes on where it was', async () => {
  const seen = await inPage(page, r => {
    const { SceneManager, scenes } = r
    const frozen = SceneManager.currentScene()
    const step = () => {
      SceneManager.updateMain()
      return r.took()
    }
    SceneManager.suspendScene(scenes.B)
    const first = step()
    // While A is aside, a second request is ignored: the next step notes an update of B and no
    // creation of C.
    SceneManager.suspendScene(scenes.C)
    const second = step()
    // B finishes the update in which it asks to leave and is gone in the same step; A then updates
    // without being created or started again.
    r.on['B.update'] = () => SceneManager.resumeScene()
    const third = step()
    const fourth = step()
    return { steps: [first, second, third, fourth], same: SceneManager.currentScene() === frozen }
  })
  expect(seen.steps).toEqual([
    'B.create B.start B.update',
    'B.update',
    'B.update B.stop B.terminate B.destroy',
    'A.update',
  ])
  expect(seen.same).toBe(true)
})

test('a scene put aside during a change is the next one, once it shows; a new beginning forgets it', async () => {
  const steps = await inPage(page, r => {
    const { SceneManager, scenes } = r
    r.on['A.stop'] = scene => scene.startFadeOut(1)
    SceneManager.goTo(scenes.B)
    // A is still fading, so C waits: B gets its first update in the second step, and C covers it
    // in the third.
    SceneManager.suspendScene(scenes.C)
    return [0, 1, 2, 3].map(step => {
      // B is still aside at this point. It is destroyed along with C, without a stop or terminate
      // of its own.
      if (step === 3) SceneManager.goTo(scenes.A)
      SceneManager.updateMain()
      return r.took()
    })
  })
  expect(steps).toEqual([
    'A.stop A.update',
    'A.terminate A.destroy B.create B.start B.update',
    'C.create C.start C.update',
    'C.stop C.terminate B.destroy C.destroy A.create A.start A.update',
  ])
})
