/** A hole that opens on the next place. */
export interface FadeCircle {
  /** Its middle, as shares of the screen's width and height. */
  centerX: number
  centerY: number
  /** Pixels in a step. */
  fadeSpeed: number
  /** Steps before it begins. */
  fadeDelay: number
}

/** How the heroine leaves a place and comes to the next, if not by the plain fade. */
export interface TransferFade {
  /** One of `fadeTypes`, 0 for the plain fade. */
  type: number
  /** 0 for the usual one. */
  speed: number
  /** Steps in which nothing moves. */
  delay: number
  circles: readonly FadeCircle[]
}

const black = [-255, -255, -255, 0]
const white = [255, 255, 255, 0]

/** What scripts have set for the heroine's next transfer. It uses everything up. */
export class TransferFading {
  declare _extraFadeType: number
  declare _extraFadeSpeed: number
  declare _extraFadeDelay: number
  declare _extraFadePara: readonly FadeCircle[]
  declare _transferBlackTone: boolean
  /** 0 black, others white. */
  declare _transferToneType: number

  initTransferFade(): void {
    this._extraFadeDelay = 0
    this.clearTransferFade()
    this.reserveTransferBlackTone(false)
  }

  reserveTransferFade(type: number, speed = 0, delay = 0, circles?: readonly FadeCircle[]): void {
    this._extraFadeType = type
    this._extraFadeSpeed = speed
    this._extraFadeDelay = delay
    if (circles) this._extraFadePara = circles
  }

  clearTransferFade(): void {
    this._extraFadeType = 0
    this._extraFadeSpeed = 0
    this._extraFadePara = []
  }

  transferFade(): TransferFade {
    return {
      type: this._extraFadeType,
      speed: this._extraFadeSpeed,
      delay: this._extraFadeDelay,
      circles: this._extraFadePara,
    }
  }

  /** The next place begins all black, or white, until something gives it its colours back. */
  reserveTransferBlackTone(on: boolean, type = 0): void {
    this._transferBlackTone = on
    this._transferToneType = type
  }

  takeReservedTone(): readonly number[] | null {
    if (!this._transferBlackTone) return null
    const tone = this._transferToneType === 0 ? black : white
    this.reserveTransferBlackTone(false)
    return tone
  }
}
