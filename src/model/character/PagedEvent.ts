import { meetsConditions } from '../../engine/model/data/conditions.ts'
import { Database } from '../../engine/model/data/Database.ts'
import { isPageSetting } from '../../engine/model/interpreter/pluginCommands.ts'
import {
  Code,
  type Command,
  type EventRecord,
  type PageRecord,
  SettingsPlugin,
} from '../../engine/model/records.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import { Game_CharacterBase } from '../Game_CharacterBase.ts'

const noCommands: readonly Command[] = []
export const noPage = -1
const notChosenYet = -2

/** An event of the map's data. It is what its page says: the last of its pages whose conditions hold. */
export class PagedEvent extends Game_CharacterBase {
  declare _mapId: number
  declare _eventId: number
  declare _pageIndex: number
  declare _trigger: number
  declare _erased: boolean

  constructor(mapId: number, eventId: number) {
    super(mapId, eventId)
  }

  override initialize(mapId: number, eventId: number): void {
    super.initialize()
    this._mapId = mapId
    this._eventId = eventId
    const record = this.record()
    if (record) this.locate(record.x, record.y)
    this.refresh()
  }

  override initMembers(): void {
    super.initMembers()
    this._mapId = 0
    this._eventId = 0
    this._pageIndex = notChosenYet
    this._trigger = 0
    this._erased = false
  }

  override eventId(): number {
    return this._eventId
  }

  mapId(): number {
    return this._mapId
  }

  /** Its entry in the data of its map; absent when an older save knows an event that the map has lost. */
  record(): EventRecord | undefined {
    return Database.getCachedData(this._mapId)?.events[this._eventId] ?? undefined
  }

  page(): PageRecord | undefined {
    return this.record()?.pages[this._pageIndex]
  }

  /** Below 0 without a page. */
  pageIndex(): number {
    return this._pageIndex
  }

  list(): readonly Command[] {
    return this.listOf(this._pageIndex)
  }

  listOf(pageIndex: number): readonly Command[] {
    return this.record()?.pages[pageIndex]?.list ?? noCommands
  }

  trigger(): number {
    return this._trigger
  }

  /** Away until the map is set up next, but still found by its id. */
  erase(): void {
    this._erased = true
    this.refresh()
  }

  unerase(): void {
    this._erased = false
    this.refresh()
  }

  isErased(): boolean {
    return this._erased
  }

  /** Sets the event up anew only when another page holds: a fight goes on while switches change around it. */
  refresh(): void {
    const pageIndex = this._erased ? noPage : this.findPageIndex()
    if (pageIndex === this._pageIndex) return
    this._pageIndex = pageIndex
    if (pageIndex === noPage) this.clearPageSettings()
    else this.setupPageSettings()
  }

  /** After a load: the page has another one by now. The dead stay dead. */
  replaceLostPicture(): void {
    if (this.hasLostPicture() && !this.isDeath()) this.setupPageSettings()
  }

  findPageIndex(): number {
    const pages = this.record()?.pages ?? []
    let index = pages.length - 1
    while (index >= 0 && !meetsConditions(pages[index]!.conditions, this._mapId, this._eventId)) index--
    return index
  }

  /** May be repeated at any time: a respawned enemy takes its page again. */
  setupPageSettings(): void {
    const page = this.page()
    this.takePage(page)
    this.clearBattleObject()
    this.clearLight()
    this.clearTemporaryScreenZ()
    if (page) {
      this.readBehaviorSettings(settingsOf(page, SettingsPlugin.behavior))
      this.initStatemBehavior()
      this.executeFloorSearch()
    }
    this.clearTriggerSettings()
    if (page) this.buildEventTriggerInfo(settingsOf(page, SettingsPlugin.trigger))
  }

  clearPageSettings(): void {
    this.takePage(undefined)
    this.clearBattleObject()
    this.clearLight()
    this.clearTemporaryScreenZ()
    this.clearTriggerSettings()
    this.clearTriggerLinks()
  }

  takePage(page: PageRecord | undefined): void {
    this._trigger = page?.trigger ?? 0
    this._tileId = page?.image.tileId ?? 0
    if (page?.image.direction) this.setDirection(page.image.direction)
    this.setImage(page?.image.characterName ?? '', page?.image.characterIndex ?? 0)
  }

  clearBattleObject(): void {}
  /** The heroine is on her way to another map. */
  endVisit(): void {}
  readBehaviorSettings(_commands: readonly Command[]): void {}
  initStatemBehavior(): void {}
  /** Range, kept effect, start after death, floating guide. */
  clearTriggerSettings(): void {}
  /** Links to other events and hibernation: they outlive a change of pages, but not the last page. */
  clearTriggerLinks(): void {}
  buildEventTriggerInfo(_commands: readonly Command[]): void {}

  /** Whether the interpreter would find anything to do on the page. */
  hasWork(): boolean {
    for (const command of this.list()) if (!isPageSetting(command)) return true
    return false
  }

  /** Its data ask for something that isn't there; the game goes on without it. */
  override warn(text: string): void {
    warnOnce(`Map ${this._mapId}, event ${this._eventId}: ${text}`)
  }
}

function settingsOf(page: PageRecord, plugin: string): Command[] {
  return page.list.filter(({ code, parameters }) => code === Code.plugin && parameters[0] === plugin)
}
