import type { Graphics } from 'pixi.js'
import { Input } from '../../devices/input/Input.ts'
import { TouchInput } from '../../devices/input/TouchInput.ts'
import { $gameMessage, $gameSystem } from '../../model/game.ts'
import { ports } from '../../model/ports.ts'
import { AnimationController } from '../../model/tween/AnimationController.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { Sprite } from '../base/Sprite.ts'
import { MessageBanner } from './MessageBanner.ts'
import { dialogue, MessagePage, narration } from './MessagePage.ts'
import type { TextState } from './TextState.ts'
import type { TextCode } from './textCodes.ts'
import type { Rect } from './Window.ts'
import type { Window_ChoiceList } from './Window_ChoiceList.ts'
import type { Window_NameBox } from './Window_NameBox.ts'

const textSpeed = { normal: 0, fast: 1, inTime: 2 }

/**
 * Dialogue and narration on a banner along the lower edge. It takes pending texts from `$gameMessage`, types them, waits
 * for the player at the end of each page, and finishes them there.
 */
export class Window_Message extends MessagePage {
  declare _animation: AnimationController
  /** Steps of output since the page began: every third one makes a sound. */
  declare _seThinningCounter: number
  declare _cat: Sprite
  declare _banner: MessageBanner
  declare _showFast: boolean
  declare _waitCount: number
  declare _nameBox: Window_NameBox | null
  declare _choiceList: Window_ChoiceList | null

  override initialize(rect: Rect): void {
    super.initialize(rect)
    this._animation = new AnimationController()
    this._seThinningCounter = 0
    this._showFast = false
    this._waitCount = 0
    this._nameBox = null
    this._choiceList = null
    this._pauseSign.visible = false // the cat does its work
    this.createBackground()
    this.createCat()
    this.openness = 0
  }

  createBackground(): void {
    this._banner = new MessageBanner(this.width, this.height)
    this._container.addChildAt(this._banner, 0)
  }

  createCat(): void {
    const cat = new Sprite(ImageManager.loadUI('message_cat'))
    cat.anchor.set(0.5)
    cat.position.set(this.width - 80, this.height - 59)
    cat.visible = false
    this._cat = this._container.addChild(cat)
    const swing = (to: number) => ({ property: 'rotation', to, duration: 30, easingType: 'linear' as const })
    this._animation.add(cat, { loop: true, data: [swing(-0.3), swing(0.3)] })
  }

  setNameBoxWindow(nameBox: Window_NameBox): void {
    this._nameBox = nameBox
    this._container.addChild(nameBox)
  }

  setChoiceListWindow(choiceList: Window_ChoiceList): void {
    this._choiceList = choiceList
  }

  override loadWindowskin(): void {}
  override _refreshBack(): void {}

  /** The banner rises from the lower edge. */
  override _updateOpennessLook(): void {
    this._container.y = this.height * (1 - this.openness / 255)
    this._container.visible = this.openness > 0
  }

  override drawShape(graphics: Graphics): void {
    graphics.rect(this.x, this.y + this._container.y, this.width, this.height)
  }

  // ---- the course of a message

  override update(): void {
    super.update()
    this.updateCourse()
    this._cat.visible = this.pause
    this._animation.update()
  }

  private updateCourse(): void {
    if (this._textState && !this.isStillSaid(this._textState)) this.leaveText()
    if (this.isOpening() || (this.isClosing() && !$gameMessage.isBusy())) return
    if (this._choiceList?.active) return
    if (!this._textState) this.takePending()
    else if (this._waitCount > 0) this._waitCount--
    else if (this.pause) this.updatePause()
    else this.updateMessage()
  }

  /** The game may take a text back, or put another in its place. */
  private isStillSaid(state: TextState): boolean {
    return $gameMessage.hasText() && $gameMessage.fullText() === state.text
  }

  /** The next text or choice. With neither, the banner goes. */
  private takePending(): void {
    if ($gameMessage.hasText()) this.startMessage()
    else if ($gameMessage.isChoice()) this._choiceList?.start()
    else if (!this.isClosed()) this.close()
  }

  startMessage(): void {
    this._banner.narration = $gameMessage.position() !== dialogue
    this._nameBox?.start($gameMessage.speaker())
    this.resetFontSettings()
    this._textState = this.makeTextState($gameMessage.fullText(), 0, 0, this.innerWidth)
    this.newPage(this._textState)
    this.open()
  }

  /** The same words in another language, as far as they had come. */
  onLanguageChange(): void {
    this._choiceList?.onLanguageChange()
    const { _textState: before, pause } = this
    if (!before) return
    const share = before.index / before.text.length
    this.startMessage()
    const state = this._textState!
    while (state.index < share * state.text.length) {
      if (this.pageFull(state)) this.newPage(state)
      this.takeCharacter(state)
      this.flushTextState(state)
    }
    this._waitCount = 0
    this.pause = pause
  }

  private updatePause(): void {
    if (!this.isTriggered()) return
    this.pause = false
    const state = this._textState!
    if (!this.atEnd(state)) {
      if (this.pageFull(state)) this.newPage(state)
    } else if ($gameMessage.isChoice()) this._choiceList?.start()
    else {
      this.leaveText()
      $gameMessage.finish()
    }
  }

  private leaveText(): void {
    this._textState = null
    this._waitCount = 0
    this.pause = false
  }

  /** Whether the player asks to go on. */
  isTriggered(): boolean {
    $gameMessage.updateSkipMode()
    const triggered =
      Input.isUITriggered('ok') ||
      Input.isUITriggered('cancel') ||
      Input.isTriggered('attack') ||
      Input.isTriggered('jump') ||
      Input.isUIRepeated('attack') ||
      Input.isUIRepeated('jump') ||
      TouchInput.isReleased() ||
      $gameMessage.isSkipMode()
    if (triggered) $gameSystem.setGuideCompleted('talk')
    return triggered
  }

  // ---- typing

  override newPage(state: TextState): void {
    super.newPage(state)
    this._showFast = false
    this._seThinningCounter = 0
  }

  /** Types what belongs to this step. Answers whether there is a text. */
  updateMessage(): boolean {
    const state = this._textState
    if (!state) return false
    const disabled = $gameMessage.isSkipModeDisabled()
    while (!this.atEnd(state)) {
      if (this.pageFull(state)) {
        this.pause = true
        return true
      }
      if (!disabled) this.showFast()
      this.takeCharacter(state)
      if (!disabled && this.checkFastTextSpeed(state)) {
        // each letter alone may end its line, or lines would break elsewhere than at the other speeds
        this.flushTextState(state)
        if (!this.waits() && !this.pageFull(state)) this.takeCharacter(state)
      }
      this.flushTextState(state)
      if (!disabled) this.playTextSe()
      if (this.waits() || this.shouldBreakHere(state)) break
    }
    if (this.atEnd(state) && !this.waits()) this.endText()
    return true
  }

  /** Letters are coming: whoever speaks moves their lips. */
  isTyping(): boolean {
    return this._textState !== null && !this.atEnd(this._textState) && !this.waits()
  }

  /** The player may ask for the rest of the page at once. */
  showFast(): void {
    if (!this._showFast && this.isTriggered()) this._showFast = true
  }

  waits(): boolean {
    return this.pause || this._waitCount > 0
  }

  shouldBreakHere(_state: TextState): boolean {
    return !this._showFast && !this.checkInTimeTextSpeed()
  }

  checkFastTextSpeed(state: TextState): boolean {
    return this.textSpeed() === textSpeed.fast && !this.atEnd(state)
  }

  checkInTimeTextSpeed(): boolean {
    return this.textSpeed() === textSpeed.inTime
  }

  private textSpeed(): number {
    return ports.settings.textSpeed
  }

  /** Choices stand beside their question; everything else waits to be read. */
  endText(): void {
    if ($gameMessage.isChoice()) this._choiceList?.start()
    else this.pause = true
  }

  override obeyTextCode(state: TextState, code: TextCode): void {
    super.obeyTextCode(state, code)
    if (!state.drawing) return
    if (code.wait) this._waitCount = code.wait
    if (code.input) this.pause = true
  }

  playTextSe(): void {
    if ($gameMessage.position() === narration) return
    if (this._seThinningCounter % 3 === 0) {
      const name = Math.random() < 0.5 ? 'text1' : 'text2'
      ports.sound.playSe({ name, volume: 90, pitch: 100, pan: 0 })
    }
    this._seThinningCounter++
  }
}
