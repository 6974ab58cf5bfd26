import { TextManager } from '../../engine/model/data/TextManager.ts'

const pictureWidth = 'min(480px,38%)'

/** What the page shows by itself, before there is a game that draws: a spinner, or why the game can't start. */
export class StartScreen {
  private spinner: HTMLElement | null = null
  private hasError = false

  /** Stays unseen for a moment: most starts need none. */
  showLoadingSpinner(): void {
    const ring = document.createElement('div')
    ring.id = 'spinner'
    ring.style.cssText =
      'position:fixed;inset:0;margin:auto;width:96px;height:96px;box-sizing:border-box;border-radius:50%;' +
      'border:12px solid #ffffff40;border-top-color:#fff;opacity:0'
    ring.animate([{ opacity: 0 }, { opacity: 1 }], { delay: 400, duration: 1600, fill: 'forwards' })
    ring.animate([{ rotate: '0deg' }, { rotate: '360deg' }], { duration: 1500, iterations: Infinity })
    document.body.append(ring)
    this.spinner = ring
  }

  eraseLoadingSpinner(): void {
    this.spinner?.remove()
    this.spinner = null
  }

  /**
   * The first failure has the page. Title and text are the same for all; the message, which may name a file, stands
   * small below them.
   */
  printError(name: string, message: string): void {
    this.eraseLoadingSpinner()
    if (this.hasError) return
    this.hasError = true
    const box = document.createElement('div')
    box.id = 'start-error'
    // ends where the picture begins, also in a small window
    box.style.cssText =
      `position:fixed;left:max(4%,43% - 480px);right:calc(2% + ${pictureWidth});top:calc(40% - 50px);` +
      'color:#fff;font:clamp(12px,1.6vw,20px) main,sans-serif;overflow-wrap:anywhere;user-select:text'
    if (name) box.append(line(textOf('TITLE', '游戏居然出错了'), 'font-size:250%;font-weight:bold'))
    if (message) {
      const sorry = '虽然作者想极力挽回但游戏还是不能继续正常工作了，真的非常抱歉！'
      box.append(line(textOf('CONTENT', sorry), 'font-size:120%;margin-top:min(100px,8vw)'))
      box.append(line(message, 'margin-top:24px;opacity:0.6'))
    }
    const picture = document.createElement('img')
    picture.src = 'icon/error.png'
    picture.alt = ''
    picture.onerror = () => picture.remove()
    picture.style.cssText = `position:fixed;right:1%;top:17%;width:${pictureWidth}`
    document.body.append(picture, box)
  }
}

/** There is no text yet when the game's files haven't arrived. */
function textOf(key: string, substitute: string): string {
  return TextManager.get(`STATIC_TEXT_GAME_CRASH_${key}`) ?? substitute
}

function line(text: string, style: string): HTMLElement {
  const element = document.createElement('div')
  element.textContent = text
  element.style.cssText = style
  return element
}
