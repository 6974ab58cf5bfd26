import { $gameMessage } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { type Rect, Window } from '../../engine/view/windows/Window.ts'
import { Window_ChoiceList } from '../../engine/view/windows/Window_ChoiceList.ts'
import { Window_Message } from '../../engine/view/windows/Window_Message.ts'
import { Window_NameBox } from '../../engine/view/windows/Window_NameBox.ts'
import { Scene_Base } from '../Scene_Base.ts'

/** A scene in which people speak. */
export class Scene_Message extends Scene_Base {
  declare _messageWindow: Window_Message
  declare _nameBoxWindow: Window_NameBox
  declare _choiceListWindow: Window_ChoiceList
  /** Made and kept, but never shown: nothing in the game asks for them. */
  declare _unusedWindows: Window[]

  override initialize(): void {
    super.initialize()
    this._unusedWindows = []
  }

  createAllWindows(): void {
    this.createMessageWindow()
    this.createNameBoxWindow()
    this.createChoiceListWindow()
    this.createScrollTextWindow()
    this.createGoldWindow()
    this.createNumberInputWindow()
    this.createEventItemWindow()
  }

  createMessageWindow(): void {
    this._messageWindow = new Window_Message(this.messageWindowRect())
    this.putWindow(this._messageWindow)
  }

  /** Along the lower edge, as high as its banner. */
  messageWindowRect(): Rect {
    const { height } = ImageManager.loadUI('message')
    return { x: 0, y: view.height - height, width: view.width, height }
  }

  /** Part of the message window, so that it moves and hides with it. */
  createNameBoxWindow(): void {
    this._nameBoxWindow = new Window_NameBox()
    this._messageWindow.setNameBoxWindow(this._nameBoxWindow)
  }

  createChoiceListWindow(): void {
    this._choiceListWindow = new Window_ChoiceList()
    this._messageWindow.setChoiceListWindow(this._choiceListWindow)
    this.putWindow(this._choiceListWindow)
  }

  createScrollTextWindow(): void {
    this._unusedWindows.push(new Window())
  }

  createGoldWindow(): void {
    this._unusedWindows.push(new Window())
  }

  createNumberInputWindow(): void {
    this._unusedWindows.push(new Window())
  }

  createEventItemWindow(): void {
    this._unusedWindows.push(new Window())
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    $gameMessage.translate()
    this._messageWindow.onLanguageChange()
  }

  override destroy(): void {
    for (const window of this._unusedWindows) window.destroy()
    super.destroy()
  }
}
