/** What a map's mechanisms show at the lower edge of the screen. */
export class MapGauges {
  declare _specProgressVisible: boolean
  /** 0 to 1. */
  declare _specProgress: number
  /** 1: tinted. */
  declare _specProgressType: number
  /** 1 to 1001, from end to end; 0: none. */
  declare _movingCursorProgress: number
  /**
   * A request that waits until it is polled; several before one poll count as one.
   */
  declare _bossScorePopUp: boolean

  /**
   * The fields are only declared and have no values of their own, so this must run before anything
   * reads them.
   */
  clearGauges(): void {
    this._specProgressVisible = false
    this._specProgress = 0
    this._specProgressType = 0
    this._movingCursorProgress = 0
    this._bossScorePopUp = false
  }

  /**
   * Also makes the gauge visible. The share is kept as given, without being limited to its range;
   * leaving out the type sets it back to 0.
   */
  setSpecProgress(share: number, type = 0): void {
    this._specProgressVisible = true
    this._specProgress = share
    this._specProgressType = type
  }

  /**
   * The type stays, but the next setSpecProgress replaces it.
   */
  clearSpecProgress(): void {
    this._specProgressVisible = false
    this._specProgress = 0
  }

  specProgress(): number {
    return this._specProgress
  }

  specProgressVisible(): boolean {
    return this._specProgressVisible
  }

  specProgressType(): number {
    return this._specProgressType
  }

  setMovingCursorProgress(progress: number): void {
    this._movingCursorProgress = progress
  }

  movingCursorProgress(): number {
    return this._movingCursorProgress
  }

  requestBossScorePopUp(): void {
    this._bossScorePopUp = true
  }

  /** True once after each request. */
  pollBossScorePopUp(): boolean {
    // Read before it is cleared, or the answer would be false each time.
    const isAsked = this._bossScorePopUp
    this._bossScorePopUp = false
    return isAsked
  }
}
