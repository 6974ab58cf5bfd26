/*
 * Drives a page by raw DevTools messages that travel through a session of the browser, without a
 * Playwright page. `open` makes a context and a page in it and attaches to that; from then on
 * everything goes through `send`, which numbers a command and waits until the listener of the
 * constructor hands it the answer of that number.
 */
import type { Browser, CDPSession } from 'playwright-core'

interface Answer {
  id: number
  error?: { message: string }
  result?: { result: { value: unknown }; exceptionDetails?: { text: string } }
}

/** A page of which nobody writes down what it fetches: else, each tune that it reads would stay in its memory. */
export class UnwatchedPage {
  private readonly browser: CDPSession
  private readonly session: string
  private readonly waiting = new Map<number, (answer: Answer) => void>()
  private last = 0

  private constructor(browser: CDPSession, session: string) {
    this.browser = browser
    this.session = session
    browser.on('Target.receivedMessageFromTarget', ({ sessionId, message }) => {
      const answer: Answer = JSON.parse(message)
      // Events of the page come the same way but bear no id, so no one is found waiting for them
      // and they are dropped.
      if (sessionId === session) this.waiting.get(answer.id)?.(answer)
    })
  }

  static async open(browser: Browser, url: string): Promise<UnwatchedPage> {
    const all = await browser.newBrowserCDPSession()
    const { browserContextId } = await all.send('Target.createBrowserContext')
    const size = { width: 1280, height: 720 }
    const { targetId } = await all.send('Target.createTarget', { url, browserContextId, ...size })
    // Without `flatten`, messages to and from the page are wrapped as strings, which is what
    // `send` and the listener rely on.
    const { sessionId } = await all.send('Target.attachToTarget', { targetId, flatten: false })
    return new UnwatchedPage(all, sessionId)
  }

  async send(method: string, params: object = {}): Promise<Answer['result']> {
    const id = ++this.last
    // The resolver is in place before the message leaves, since the answer may come before the
    // sending itself is confirmed.
    const answer = new Promise<Answer>(resolve => this.waiting.set(id, resolve))
    const message = JSON.stringify({ id, method, params })
    await this.browser.send('Target.sendMessageToTarget', { sessionId: this.session, message })
    const { error, result } = await answer
    this.waiting.delete(id)
    // A command can be refused, or be carried out while the script it ran has thrown; both become
    // an error here.
    const fault = error?.message ?? result?.exceptionDetails?.text
    if (fault) throw new Error(`${method}: ${fault}`)
    return result
  }

  async goTo(url: string): Promise<void> {
    await this.send('Page.enable')
    await this.send('Page.navigate', { url })
  }

  async click(x: number, y: number): Promise<void> {
    for (const type of ['mousePressed', 'mouseReleased'])
      await this.send('Input.dispatchMouseEvent', { type, x, y, button: 'left', clickCount: 1 })
  }

  /** Resolves when a promise that the script ends with has done so. */
  async run(script: string): Promise<unknown> {
    const result = await this.send('Runtime.evaluate', {
      expression: script,
      awaitPromise: true,
      returnByValue: true,
      userGesture: true,
    })
    return result?.result.value
  }
}
