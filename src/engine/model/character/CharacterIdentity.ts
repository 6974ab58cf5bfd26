import { isMakingBlank } from '../classes.ts'

/** How a map knows a character: by its id, and whether it is about to leave. */
export class CharacterIdentity {
  declare _linkId: number
  declare _remove: boolean

  /** Runs `initialize`, and so operations of subclasses: no class gives its fields a value in place. */
  constructor(...args: unknown[]) {
    if (isMakingBlank()) this.initMembers()
    else this.initialize(...args)
  }

  initialize(..._args: unknown[]): void {
    this.initMembers()
  }

  initMembers(): void {
    this._linkId = 0
    this._remove = false
  }

  /** -1 heroine, -2 companion, 1 to 999 events of the map's data, from 1000 made while it runs, 0 not on it yet. */
  eventId(): number {
    return this._linkId
  }

  setLinkId(id: number): void {
    this._linkId = id
  }

  isRemove(): boolean {
    return this._remove
  }

  setRemove(flag: boolean): void {
    this._remove = flag
  }

  /** The character leaves the map with the next update. */
  requestRemove(): void {
    this._remove = true
    this.clearFloatingGuide()
  }

  clearFloatingGuide(): void {}
}
