import type { Page } from 'playwright-core'
import { openPage } from '../lib/page.ts'
import type { PlayScript } from './PlayScript.ts'
import type { Playable } from './play.ts'

/** The whole game in a page without a clock: it takes the steps that it is told to. */
export class PageGame implements Playable {
  readonly page: Page

  private constructor(page: Page) {
    this.page = page
  }

  static async begin(script: PlayScript): Promise<PageGame> {
    const { seed, width, language, map, x, y } = script
    const options = Object.entries({ seed, width, language, map, x, y }).filter(
      ([, value]) => value !== undefined,
    )
    const address = `?manual&${options.map(([name, value]) => `${name}=${value}`).join('&')}`
    const page = await openPage(address, { size: { width, height: 720 } })
    // what the game warns of; the browser's own remarks on its graphics begin with a bracket
    page.on('console', message => {
      if (message.type() === 'warning' && !message.text().startsWith('[')) console.error(message.text())
    })
    await page.evaluate(() => window.game.ready)
    return new PageGame(page)
  }

  step(count: number): Promise<void> {
    return this.page.evaluate(steps => window.game.step(steps), count)
  }

  stepsBegun(): Promise<number> {
    return this.page.evaluate(() => window.game.stepsBegun)
  }

  press(action: string, held: boolean): Promise<void> {
    return this.page.evaluate(([name, on]) => window.game.press(name, on), [action, held] as const)
  }

  run(script: string): Promise<void> {
    return this.page.evaluate(text => window.game.run(text), script)
  }

  look(expression: string): Promise<unknown> {
    return this.page.evaluate(text => window.game.look(text), expression)
  }

  async save(): Promise<Uint8Array> {
    return Uint8Array.from(await this.page.evaluate(async () => [...(await window.game.save())]))
  }

  load(bytes: Uint8Array): Promise<void> {
    return this.page.evaluate(list => window.game.load(Uint8Array.from(list)), [...bytes])
  }

  async picture(file: string): Promise<void> {
    await this.page.evaluate(() => window.game.draw())
    await this.page.screenshot({ path: file })
  }
}
