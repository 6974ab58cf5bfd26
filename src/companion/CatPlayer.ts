/*
 * Moves her through the cat and mouse game: she patrols, catches the heroine, and now and then
 * hides behind a thing she meets. Two timers hold her up, a short pause after bouncing off the
 * floor and a longer one for hiding, and while either runs the rest of the step is left out. The
 * id of the thing last met links the parts: it keeps her from hiding again before she has bounced,
 * and decides her pose.
 */
import {
  type Chaser,
  catchHer,
  findWayBack,
  isAtFloor,
  isBouncing,
  isUnderHer,
  patrol,
  showWish,
} from '../behaviors/catMouse/chaser.ts'
import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import { ports } from '../engine/model/ports.ts'
import type { Game_Vozi } from '../model/Game_Vozi.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { State } from '../statem/machine/states.ts'
import { AiState } from './aiStates.ts'
import { BallPlayer } from './BallPlayer.ts'

const hurry = 1.4
const chanceToGetOff = 0.25
const stays = 6
const hides = 210
/** She holds up a sign: that thing was worth a lot. */
const sulks = 180
const itemTaken = -1
const mostPassed = 2

/** Runs after the heroine with the cats, and hides behind what the heroine wants. */
export class CatPlayer extends BallPlayer implements Chaser {
  /**
   * Only declared, so that no field initialiser can overwrite with undefined what beginChase has
   * set.
   */
  declare catchMouseMoveIsLeft: boolean
  declare catchMouseFloorMoveCd: number
  declare catchMouseSyncMoveToTriggered: boolean
  /** The thing that she last met; 0 since she has bounced, -1 when it was taken from before her. */
  declare catchMouseHiddenHasTriggeredEventId: number
  /** Steps left. */
  declare catchMouseHiddenTime: number
  /** Things that she still passes by. */
  declare catchMouseHiddenTriggerCount: number

  override initMembers(): void {
    super.initMembers()
    this.beginChase()
  }

  private beginChase(): void {
    this.catchMouseMoveIsLeft = true
    this.catchMouseFloorMoveCd = 0
    this.catchMouseSyncMoveToTriggered = false
    this.catchMouseHiddenHasTriggeredEventId = 0
    this.catchMouseHiddenTime = 0
    this.catchMouseHiddenTriggerCount = 0
  }

  startCatchMouse(this: Game_Vozi): void {
    this._aiState = AiState.catAndMouse
    this._physicsFlag = PhysicsFlag.ghost
    this.beginChase()
  }

  processCatchMouse(this: Game_Vozi): void {
    // While an event runs she neither chases nor counts down, but still finds her way back.
    if (!$gameMap.isEventCurrentRunning() && !this.chase()) return
    findWayBack(this)
  }

  /** False: she is still busy with what she has decided. */
  private chase(this: Game_Vozi): boolean {
    // Stands before the pause is checked, so she can catch the heroine even while she waits at the
    // floor.
    if (!isBouncing($gamePlayer) && this.catchMouseHiddenTime <= 0) catchHer(this)
    if (this.catchMouseFloorMoveCd > 0) {
      this.catchMouseFloorMoveCd -= this.deltaTime()
      return false
    }
    if (this.catchMouseHiddenTime > 0) {
      this.hide()
      return false
    }
    if (!isBouncing(this)) {
      patrol(this, this, hurry)
      if (isUnderHer(this)) this._vy = this.jumpStrength()
      else if (this.catchMouseHiddenHasTriggeredEventId === 0) this.lookForHidingPlace()
    } else if (this.vy < 0) {
      // Frees her to hide again. Until this bounce the id stays set even when her time is up, or
      // she would hide behind the same thing at once.
      this.catchMouseHiddenHasTriggeredEventId = 0
      if (!isAtFloor(this, this)) return true
      this.catchMouseSyncMoveToTriggered = ports.random.next() < chanceToGetOff
      // Takes effect from the next step on; this one still ends with findWayBack.
      this.catchMouseFloorMoveCd = stays
    }
    return true
  }

  private hide(this: Game_Vozi): void {
    this.catchMouseHiddenTime -= this.deltaTime()
    const id = this.catchMouseHiddenHasTriggeredEventId
    if (id <= 0 || !$gameMap.mapEvent(id)?.isErased()) return
    // With the id at -1 the check above returns early from now on, so the 180 steps are started
    // once and can run out.
    this.catchMouseHiddenHasTriggeredEventId = itemTaken
    this.catchMouseHiddenTime = sulks
    this.setDirection(Direction.right)
  }

  private lookForHidingPlace(this: Game_Vozi): void {
    for (const item of $gameMap.catchItems()) {
      if (!item.isCharacterInTriggerRect(this)) continue
      this.catchMouseHiddenHasTriggeredEventId = item.eventId()
      if (this.catchMouseHiddenTriggerCount > 0) this.catchMouseHiddenTriggerCount--
      else {
        // Gives 0, 1 or 2, since the product stays below 3: 0.5 becomes 1, and she passes one
        // thing before she hides again. The count begins at 0, so she hides at the first thing she
        // meets.
        this.catchMouseHiddenTriggerCount = Math.floor(ports.random.next() * (mostPassed + 1))
        this.catchMouseHiddenTime = hides
      }
    }
  }

  override detectState(this: Game_Vozi): void {
    // Goes first, so that the pose set below has the last word while she hides or sulks.
    super.detectState()
    if (this._aiState !== AiState.catAndMouse) return
    showWish(this, this)
    if (this.catchMouseHiddenTime <= 0) return
    const isBehindItem = this.catchMouseHiddenHasTriggeredEventId > 0
    this.setPstate(isBehindItem ? State.crouching : State.crawling)
  }
}
