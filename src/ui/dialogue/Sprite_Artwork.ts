import { AlphaFilter } from 'pixi.js'
import { $gameMessage } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { narration } from '../../engine/view/windows/MessagePage.ts'
import type { Window_Message } from '../../engine/view/windows/Window_Message.ts'
import { actorAliasName } from '../../persist/story/names.ts'
import type { ExtraOption } from '../../persist/story/storyRecords.ts'
import { Sprite_ArtworkItem } from './Sprite_ArtworkItem.ts'

/** Shares of the screen's width. The first two come from the left, the others from the right. */
const columns = [0.19, 0.38, 0.62, 0.81]
const fadeMoveDelta = 50
const fadeDuration = 14
const { round } = Math

/** What a line asks of a place. */
interface Portrait {
  artwork: string
  live2d: boolean
  speakerId: number
}

const nobody: Portrait = { artwork: '', live2d: false, speakerId: 0 }

/**
 * The people of a story, behind the message window. A line changes only the place that it names; everybody else stays
 * until the window closes. What a place has been asked for last is remembered, and only something else changes it: who
 * was sent away with "#del" comes back with another look.
 */
export class Sprite_Artwork extends Sprite {
  private readonly _animation = new AnimationController()
  readonly places = columns.map((_, pos) => this.createPlace(pos))
  private posInfo: Portrait[] = columns.map(() => nobody)
  private _messageWindow: Window_Message | null = null
  private fadeOutPerformed = false
  private readonly veil = new AlphaFilter({ alpha: 1 })

  private createPlace(pos: number): Sprite_ArtworkItem {
    const place = this.addChild(new Sprite_ArtworkItem())
    place.label = String(pos)
    place.position.set(this.pos(pos), view.height)
    return place
  }

  pos(pos: number): number {
    return round(columns[pos]! * view.width)
  }

  setMessageWindow(window: Window_Message): void {
    this._messageWindow = window
  }

  getChildByPos(pos: number): Sprite_ArtworkItem {
    const place = this.places[pos]
    if (!place) throw new Error(`There is no place ${pos} for a portrait`)
    return place
  }

  override update(): void {
    this._animation.update()
    super.update()
    if (this.visible && this.canTerminate()) this.terminate()
    else if (!this.fadeOutPerformed && this.readyForTerminate(210)) {
      this.fadeOutPerformed = true
      this.fadeOutAll()
    } else if ($gameMessage.isBusy()) this.fadeOutPerformed = false
    if (!this.visible && this.canStart()) this.start()
    if (!this.visible) return
    this.updateArtwork()
    this.makeWay()
  }

  /** Narration has no paper under it that would hide where the portraits end: they wait until somebody speaks again. */
  private makeWay(): void {
    const isTold = $gameMessage.hasText() && $gameMessage.position() === narration
    const way = isTold ? -1 : $gameMessage.speakerId() === 0 ? 0 : 1
    this.unveil(this.veil.alpha + way / fadeDuration)
  }

  private unveil(share: number): void {
    this.veil.alpha = Math.min(1, Math.max(0, share))
    const isVeiled = this.veil.alpha < 1
    if (isVeiled !== !!this.filters?.length) this.filters = isVeiled ? [this.veil] : []
  }

  start(): void {
    this.visible = true
    this.fadeOutPerformed = false
    this.unveil(1)
  }

  terminate(): void {
    this.visible = false
    for (const place of this.places) place.clear()
    this.posInfo = columns.map(() => nobody)
  }

  canStart(): boolean {
    return this._messageWindow?.isOpen() ?? false
  }

  readyForTerminate(openness: number): boolean {
    const window = this._messageWindow
    if (!window || $gameMessage.isBusy()) return false
    return window.isClosed() || (window.isClosing() && window.openness < openness)
  }

  canTerminate(): boolean {
    return this.places.every(place => this._animation.isCompleted(place)) && this.readyForTerminate(128)
  }

  /** A line with a fault is told of once, and the story goes on. */
  updateArtwork(): void {
    try {
      if (this.updateArtworkInternal()) this.executeExtraOptions($gameMessage.extraOpt())
    } catch (error) {
      warnOnce(`xlsx story parsing error! ${error}`)
    }
  }

  /** Brings in who speaks now. False when that is nobody. */
  updateArtworkInternal(): boolean {
    const speakerId = $gameMessage.speakerId()
    if (speakerId === 0) return false
    const pos = $gameMessage.artworkPos()
    const artwork = $gameMessage.artwork()
    this.ask(pos, { artwork, live2d: $gameMessage.live2d(), speakerId })
    this.bringForward(artwork ? pos : -1)
    return true
  }

  private ask(pos: number, asked: Portrait): void {
    const place = this.getChildByPos(pos)
    const before = this.posInfo[pos]!
    const { artwork, live2d, speakerId } = asked
    if (artwork === before.artwork && live2d === before.live2d && speakerId === before.speakerId) return
    // first of all: a portrait that can't be shown isn't tried again
    this.posInfo[pos] = asked
    if (!artwork) {
      this.requestFadeOut(pos)
      return
    }
    place.show(speakerId, actorAliasName(speakerId), artwork, live2d)
    if (!before.artwork || place.isAway) this.requestFadeIn(pos)
  }

  /** Who speaks stands before all others. */
  private bringForward(pos: number): void {
    const isTyping = this._messageWindow?.isTyping() ?? false
    for (const [i, place] of this.places.entries()) {
      place.isSpeaking = i === pos
      place.talks = place.isSpeaking && isTyping
    }
    const speaker = this.places[pos]
    if (speaker && this.children.at(-1) !== speaker) this.addChild(speaker)
  }

  /** Each once, from the last to the first. What belongs to others stays away from here. */
  executeExtraOptions(options: ExtraOption[]): void {
    for (let option = options.pop(); option; option = options.pop()) {
      const { name, para } = option
      if (name === 'del') this.requestFadeOut(Number.parseInt(para[0]!, 10))
      else if (name === 'add')
        this.ask(Number.parseInt(para[2]!, 10), {
          speakerId: Number.parseInt(para[0]!, 10),
          artwork: para[1]!,
          live2d: Number.parseInt(para[3]!, 10) > 0,
        })
    }
  }

  requestFadeIn(pos: number): void {
    const x = this.pos(pos)
    this.slide(pos, { x: this.outside(pos), presence: 0 }, { x, presence: 1 })
  }

  requestFadeOut(pos: number): void {
    const { x, presence } = this.getChildByPos(pos)
    this.slide(pos, { x, presence }, { x: this.outside(pos), presence: 0 })
  }

  fadeOutAll(): void {
    for (const [pos, { artwork }] of this.posInfo.entries()) if (artwork) this.requestFadeOut(pos)
    // the next story may begin before they are gone
    this.posInfo = columns.map(() => nobody)
  }

  private outside(pos: number): number {
    return this.pos(pos) + (pos < 2 ? -fadeMoveDelta : fadeMoveDelta)
  }

  private slide(
    pos: number,
    from: { x: number; presence: number },
    to: { x: number; presence: number },
  ): void {
    const place = this.getChildByPos(pos)
    Object.assign(place, from)
    place.isAway = to.presence === 0
    this._animation.clear(place)
    for (const property of ['x', 'presence'] as const)
      this._animation.add(place, {
        data: [{ property, to: to[property], duration: fadeDuration, easingType: 'easeOutQuart' }],
      })
  }
}
