/** Runs in the page: the windows of a game that has no map, stepped by hand. */
import { Input } from '../../src/engine/devices/input/Input.ts'
import { TouchInput } from '../../src/engine/devices/input/TouchInput.ts'
import { setData } from '../../src/engine/model/data.ts'
import { makeHeadlessPorts } from '../../src/engine/model/headless/headlessPorts.ts'
import { installPorts, pictureSizes } from '../../src/engine/model/ports.ts'
import { Bitmap } from '../../src/engine/view/base/Bitmap.ts'
import { ImageManager } from '../../src/engine/view/base/ImageManager.ts'
import { Sprite } from '../../src/engine/view/base/Sprite.ts'
import { Graphics } from '../../src/engine/view/Graphics.ts'
import { Window_ChoiceList } from '../../src/engine/view/windows/Window_ChoiceList.ts'
import { Window_Message } from '../../src/engine/view/windows/Window_Message.ts'
import { Window_NameBox } from '../../src/engine/view/windows/Window_NameBox.ts'
import { WindowLayer } from '../../src/engine/view/windows/WindowLayer.ts'
import { $gameMessage, exchangeGame } from '../../src/model/globals.ts'
import { makeGameObjects } from '../../src/model/makeGame.ts'
import { $dataLanguageSystem } from '../../src/persist/story/tables.ts'

const none = { name: '', volume: 90, pitch: 100, pan: 0 }

async function loadFont(family: string): Promise<void> {
  document.fonts.add(await new FontFace(family, `url(/fonts/${family}.woff2)`).load())
}

export class WindowStage {
  readonly ports = makeHeadlessPorts()
  readonly stage = new Sprite()
  readonly layer = new WindowLayer()
  readonly message: Window_Message
  readonly choices: Window_ChoiceList

  /** With the built pictures and fonts. */
  static async open(width: number, spacedLanguage = true): Promise<WindowStage> {
    Bitmap.locate = url => `/${url}`
    const sizes = await (await fetch('/data/pictures.json')).json()
    for (const name in sizes) pictureSizes.set(name, sizes[name])
    const pictures = [...pictureSizes.keys()].filter(name => /^(ui\/(message|choice)|system)/.test(name))
    await Promise.all([loadFont('main'), loadFont('number'), ImageManager.preload(pictures)])
    await Graphics.initialize(width)
    $dataLanguageSystem.set('WAIT_SPACE_NEW_LINE', spacedLanguage ? 1 : 0)
    return new WindowStage(width)
  }

  private constructor(width: number) {
    installPorts(this.ports)
    setData({
      system: {
        id: 'test',
        start: { map: 1, x: 0, y: 0 },
        party: [1],
        titleMusic: none,
        sounds: { cursor: none, ok: none, cancel: none, buzzer: none, load: none },
        advanced: { mainFont: 'main.woff2', numberFont: 'number.woff2', fontSize: 28 },
      },
      actors: [null, { name: 'Tobrel', characterName: '', note: '', meta: { color: '#ff9bb7' }, richMeta: {} }],
    })
    exchangeGame(makeGameObjects())
    const { height } = pictureSizes.get('ui/message')!
    this.message = new Window_Message({ x: 0, y: 720 - height, width, height })
    this.message.setNameBoxWindow(new Window_NameBox())
    this.choices = new Window_ChoiceList()
    this.message.setChoiceListWindow(this.choices)
    this.layer.addChild(this.message, this.choices)
    this.stage.addChild(this.layer)
  }

  get game(): typeof $gameMessage {
    return $gameMessage
  }

  step(count = 1): void {
    for (let i = 0; i < count; i++) {
      Input.update()
      TouchInput.update()
      this.stage.update()
    }
  }

  /** Steps until the condition holds; fails when it doesn't within ten seconds of play. */
  stepUntil(condition: () => boolean): number {
    for (let steps = 0; steps < 600; steps++) {
      if (condition()) return steps
      this.step()
    }
    throw new Error('It never came to that')
  }

  /** By key code. */
  press(code: number): void {
    Input.triggerCode(code, true)
    this.step()
    Input.triggerCode(code, false)
    this.step()
  }

  draw(): void {
    Graphics.renderer.render(this.stage)
  }
}
