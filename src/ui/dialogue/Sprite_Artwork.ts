import { $gameMessage } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import type { Window_Message } from '../../engine/view/windows/Window_Message.ts'
import { actorAliasName } from '../../persist/story/names.ts'
import type { Appearance } from '../../persist/story/StoryMessage.ts'
import type { ExtraOption } from '../../persist/story/storyRecords.ts'
import { Sprite_ArtworkItem } from './Sprite_ArtworkItem.ts'

/** Shares of the screen's width. The first two come from the left, the others from the right. */
const columns = [0.19, 0.38, 0.62, 0.81]
const fadeMoveDelta = 50
const fadeDuration = 14
const { round } = Math

/** What a line asks of a place. */
type Portrait = Omit<Appearance, 'pos'>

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
    if (this.visible) this.updateArtwork()
  }

  start(): void {
    this.visible = true
    this.fadeOutPerformed = false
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
    if ($gameMessage.speakerId() === 0) return false
    const { pos, ...portrait } = $gameMessage.inFront()
    this.ask(pos, portrait)
    if (portrait.artwork) this.bringForward(this.getChildByPos(pos))
    const isTyping = this._messageWindow?.isTyping() ?? false
    for (const [i, place] of this.places.entries()) place.talks = isTyping && i === $gameMessage.artworkPos()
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

  private bringForward(place: Sprite_ArtworkItem): void {
    if (this.children.at(-1) !== place) this.addChild(place)
  }

  /** Each once, from the last to the first. What belongs to others stays away from here. */
  executeExtraOptions(options: ExtraOption[]): void {
    for (let option = options.pop(); option; option = options.pop()) {
      const { name, para } = option
      if (name === 'del') this.requestFadeOut(Number.parseInt(para[0]!, 10))
      else if (name === 'add') {
        const [speakerId, artwork, pos, live2d] = para as [string, string, string, string]
        $gameMessage.bringListener({
          speakerId: Number.parseInt(speakerId, 10),
          artwork,
          pos: Number.parseInt(pos, 10),
          live2d: Number.parseInt(live2d, 10) > 0,
        })
        this.updateArtworkInternal()
      }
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
