import { type PhoneBridge, platform } from '../../engine/model/platform.ts'

/** All that this shell does is take messages, and answer some. */
interface MessageHandler {
  postMessage(message: string): Promise<unknown>
}

interface Display {
  width: number
  height: number
}

declare global {
  /** Offered by the shell around the page. */
  var webkit: { messageHandlers?: { NativeMethod?: MessageHandler } } | undefined
}

/** Milliseconds that the start of the game waits for an answer. */
const patience = 500

/** Asks the shell of an iPhone for its display, and builds the rest of a bridge around it. An answer may never come. */
export function connectIosShell(): Promise<void> {
  const shell = globalThis.webkit?.messageHandlers?.NativeMethod
  if (!shell) return Promise.resolve()
  const answered = Promise.resolve(shell.postMessage('checkiOSEnv')).then(answer => {
    platform.bridge = bridgeTo(shell, answer as Display)
  })
  return Promise.race([answered.catch(() => {}), new Promise<void>(resolve => setTimeout(resolve, patience))])
}

function bridgeTo(shell: MessageHandler, { width, height }: Display): PhoneBridge {
  return {
    getScreenRatio: () => width / height,
    exitApp: () => void shell.postMessage('exitApp'),
    cloudStringVantor: () => '',
    isSDKInit: () => true,
    saveVantorCloud() {},
    loadVantorCloud() {},
  }
}
