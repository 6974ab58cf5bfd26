import { type Route, RouteWalker } from '../../engine/model/character/RouteWalker.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { Game_Interpreter } from '../../engine/model/interpreter/Game_Interpreter.ts'
import { type Command, type PageRecord, Trigger } from '../../engine/model/records.ts'
import { noPage, PagedEvent } from './PagedEvent.ts'

/** How an event starts, runs beside the others, and follows a forced route. */
export class RunningEvent extends PagedEvent {
  /** The page that the map's interpreter is to run, whichever the event has by then. */
  declare _startingPage: number
  /** Of a parallel page. */
  declare _interpreter: Game_Interpreter | null
  declare _route: RouteWalker | null

  override initMembers(): void {
    super.initMembers()
    this._startingPage = noPage
    this._interpreter = null
    this._route = null
  }

  override takePage(page: PageRecord | undefined): void {
    // what starts by itself does so again if it still should
    if (this._trigger === Trigger.AutoStart) this._startingPage = noPage
    super.takePage(page)
    this._interpreter = page?.trigger === Trigger.Parallel ? new Game_Interpreter() : null
  }

  override update(): void {
    super.update()
    this.updateAutoStart()
    this.updateParallel()
    this.checkPlayerHitEvent(Trigger.EventTouch)
    this.updateEffectSync()
    this.updateEventDeathSync()
  }

  checkPlayerHitEvent(_trigger: number): void {}
  updateEffectSync(): void {}
  updateEventDeathSync(): void {}

  /** The map's interpreter takes the event up as soon as it is free, whatever has become of the event. */
  start(): void {
    if (this.hasWork()) this._startingPage = this._pageIndex
  }

  isAboutToStart(): boolean {
    return this._startingPage >= 0
  }

  /** Hands over the commands to run: the event no longer waits. */
  takeStart(): readonly Command[] {
    const list = this.listOf(this._startingPage)
    this._startingPage = noPage
    return list
  }

  updateAutoStart(): void {
    if (this._trigger === Trigger.AutoStart && !$gameMap.isEventBusy()) this.start()
  }

  updateParallel(): void {
    const interpreter = this._interpreter
    if (!interpreter) return
    if (!interpreter.isRunning()) interpreter.setup(this.list(), this._eventId)
    interpreter.update()
  }

  /** Events neither turn to the heroine when they start nor back when they end. */
  lock(): void {}
  unlock(): void {}

  override forceRoute(route: Route): void {
    this._route = new RouteWalker(route)
  }

  override isRouteForced(): boolean {
    return this._route !== null
  }

  override updateStop(): void {
    const route = this._route
    if (route && !route.update(this) && this._route === route) this._route = null
  }
}
