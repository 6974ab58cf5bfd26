import type { ConsoleMessage, Page } from 'playwright-core'
import { beforeAll, expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './dialogueStage.ts'

const onStage = inModule<typeof Stage>('/tests/browser/dialogueStage.ts')
const [tobrel, granny, zozuz, stranger] = [1, 2, 4, 99]

let page: Page
beforeAll(async () => {
  page = await openPage('?manual&map=9&x=20&y=9')
  await page.evaluate(async () => {
    await window.game.ready
    // nothing but the test's own stories
    window.game.run('for (const id of [301, 302, 303]) $gameSwitches.set(id, true)')
    window.game.step(30)
  })
})
test('everybody stands where the lines have put them, in front whoever speaks or was brought along', async () => {
  const course: [Stage.Line, string][] = [
    [['late!', granny, 'cross', 3, 'add 1 normal 0 1'], 'granny 3, tobrel 0'],
    [['still talking', granny, 'cross', 3], 'tobrel 0, granny 3'],
    [['evening', tobrel, 'normal', 0], 'granny 3, tobrel 0'],
    [['me too', zozuz, 'happy', 1, 'del 3'], 'tobrel 0, zozuz 1'],
    [['sent away', granny, 'cross', 3], 'tobrel 0, zozuz 1'],
    [['back with another look', granny, 'sly', 3], 'tobrel 0, zozuz 1, granny 3'],
    [['from elsewhere', tobrel, '', 0], 'zozuz 1, granny 3'],
    [['never drawn', stranger, 'happy', 1], 'granny 3'],
  ]
  const warnings: string[] = []
  const listen = (message: ConsoleMessage) => message.type() === 'warning' && warnings.push(message.text())
  page.on('console', listen)
  const seen = await onStage(
    page,
    ({ addStory, tell, typeOut, press, people }, lines) => {
      addStory(1, lines)
      tell(1)
      const seen = lines.map(() => {
        typeOut()
        window.game.step(20)
        const shown = people()
        press('ok')
        return shown
      })
      window.game.step(60)
      return [...seen, people()]
    },
    course.map(([line]) => line),
  )
  page.off('console', listen)
  expect(seen).toEqual([...course.map(([, shown]) => shown), 'nobody'])
  expect(warnings.filter(text => text.includes('99/happy'))).toHaveLength(1)
})

test('the name stays with who says the line, whoever it brings along', async () => {
  const plates = await onStage(
    page,
    ({ addStory, tell, typeOut, press, namePlate }, [tobrel, granny]) => {
      const asked = ['and you?', granny!, 'cross', 3, 'add 1 normal 0 1'] as Stage.Line
      addStory(1, [asked, ['me?', tobrel!, 'normal', 0], asked])
      tell(1)
      const plates = [1, 2, 3].map(() => {
        typeOut()
        const plate = namePlate()
        press('ok')
        return plate
      })
      window.game.step(60)
      return plates
    },
    [tobrel, granny],
  )
  const [grannys, tobrels] = plates
  expect(plates).toEqual([grannys, tobrels, grannys])
  expect(grannys).toMatchObject({ isRight: true })
  expect(tobrels).toMatchObject({ isRight: false })
  expect(grannys!.color).not.toBe(tobrels!.color)
})

test('whoever is spoken to again is there again, however soon', async () => {
  const seen = await onStage(
    page,
    ({ addStory, tell, typeOut, press, people }, speaker) => {
      addStory(2, [['and another thing', speaker, 'normal', 0]])
      return [2, 6, 10, 14, 18, 40].map(pause => {
        tell(2)
        typeOut()
        press('ok')
        window.game.step(pause)
        tell(2)
        typeOut()
        window.game.step(20)
        const shown = people()
        press('ok')
        window.game.step(60)
        return [shown, people()]
      })
    },
    tobrel,
  )
  expect(seen).toEqual(seen.map(() => ['tobrel 0', 'nobody']))
})

test('in another language a line goes on where it was, and the chosen answer stays chosen', async () => {
  const [line, other, asked, again] = await onStage(
    page,
    async ({ ConfigManager, tell, typeOut, press, reading }) => {
      const speak = async (language: string) => {
        ConfigManager.language = language
        await ConfigManager.applyLanguageChange()
        window.game.step()
        return reading()
      }
      await speak('english')
      tell(9020) // the gatepost's question
      window.game.step(30)
      const line = reading()
      const other = await speak('japanese')
      typeOut()
      press('ok')
      typeOut()
      window.game.step(12)
      press('down')
      press('down')
      const asked = reading()
      const again = await speak('english')
      press('ok')
      return [line, other, asked, again]
    },
  )
  expect(other!.text).not.toBe(line!.text)
  expect(line!.typed).toBeGreaterThan(10)
  expect(other!.typed / other!.text.length).toBeCloseTo(line!.typed / line!.text.length, 1)
  expect(again!.answers).toHaveLength(asked!.answers.length)
  expect(again!.answers).not.toEqual(asked!.answers)
  expect([asked!.chosen, again!.chosen]).toEqual([1, 1])
})

test('a long list of answers leaves the banner free and scrolls by key, wheel, finger and click', async () => {
  await onStage(page, ({ $gameMessage, typeOut }) => {
    $gameMessage.clear()
    window.game.step(60)
    const answers = "Array.from({ length: 12 }, (_, i) => 'answer ' + i)"
    window.game.run(`$gameMessage.add('?'); this.askChoice(${answers}, {}, i => $gameVariables.set(9, i))`)
    typeOut()
    window.game.step(30)
  })
  const look = () => onStage(page, ({ rows }) => rows())
  const act = (action: string) => onStage(page, ({ press }, action) => press(action), action)
  const settle = () => page.evaluate(() => window.game.step())
  expect(await look()).toEqual({ shown: [0, 1, 2, 3, 4], chosen: -1, leavesBannerFree: true })
  await act('ok')
  expect(await look()).toMatchObject({ chosen: 0 })
  await act('up')
  expect(await look()).toMatchObject({ shown: [7, 8, 9, 10, 11], chosen: 11 })
  await page.mouse.move(20, 20)
  await page.mouse.wheel(0, -100)
  await settle()
  expect(await look()).toMatchObject({ shown: [6, 7, 8, 9, 10], chosen: 10 })
  await page.mouse.move(640, 300)
  await page.mouse.down()
  await page.mouse.move(640, 300 + 2 * 64)
  await settle()
  await page.mouse.up()
  await settle()
  expect(await look()).toMatchObject({ shown: [4, 5, 6, 7, 8] })
  await page.mouse.click(640, 198)
  await settle()
  expect(await look()).toMatchObject({ shown: [0, 1, 2, 3, 4] })
  await page.mouse.click(640, 300)
  await settle()
  expect(await page.evaluate(() => window.game.look('$gameVariables.value(9)'))).toBe(1)
})

test.each(['finger', 'key'])('what was read is skipped by %s up to its question', async way => {
  await onStage(page, ({ $gameMessage, ConfigManager, addStory, tell, typeOut }) => {
    $gameMessage.clear()
    addStory(
      2,
      ['one', 'two', 'three'].map(text => [text, 2, 'normal', 3]),
    )
    ConfigManager.recordStoryRead(2)
    ConfigManager.recordStoryRead(9030)
    tell(2, 9030)
    typeOut()
    window.game.step(20)
  })
  if (way === 'key') await onStage(page, ({ press }) => press('menu'))
  else {
    await page.mouse.click(60, 30)
    await page.evaluate(() => window.game.step(2))
  }
  const [steps, question] = await onStage(page, ({ reading, typeOut }) => {
    let steps = 0
    while (reading().answers.length === 0 && steps < 100) {
      window.game.step()
      steps++
    }
    typeOut()
    return [steps, reading()] as const
  })
  expect(steps).toBeLessThan(20)
  expect(question.answers).toHaveLength(2)
})
