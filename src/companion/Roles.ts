import { $gameMap, $gameTemp } from '../engine/model/game.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { AiState } from './aiStates.ts'
import { companionStates } from './companionStates.ts'
import type { Game_Vozi } from './Game_Vozi.ts'
import type { CompanionState } from './states/CompanionState.ts'
import { beginChase } from './states/catAndMouse.ts'
import { iceEffect } from './states/iceHeart2.ts'
import { helpsHeroine } from './states/usual.ts'

/** The event of the blocks' map that has her HP in the game. */
const hpEvent = 2
const nodsOff = 34
/** Pixels, so that the arrow ends over her hat. */
const guide = { text: 'STATIC_TEXT_VOZI_AI', above: 92 } as const

/** The roles that maps give her, and all that she counts in them. */
export class Roles {
  /** One of `companionStates`. */
  declare _aiState: number
  /** The player has told her to wait. */
  declare _isStopAI: boolean

  /** At the Wall, the steps for which she has worked on the next bomb. */
  declare bombReadyTime: number

  /** On Heart's ice, where she was taken from, and how many steps ago. */
  declare easingStartX: number
  declare easingStartY: number
  declare easingCurrentTime: number

  /** As a cat, where she goes, and the steps until she decides anew. */
  declare catchMouseMoveIsLeft: boolean
  declare catchMouseFloorMoveCd: number
  /** She wants to get off the string. */
  declare catchMouseSyncMoveToTriggered: boolean
  /** The thing that she met last; 0 since she has bounced, -1 when it was taken from before her. */
  declare catchMouseHiddenHasTriggeredEventId: number
  /** Steps that she still hides behind it. */
  declare catchMouseHiddenTime: number
  /** Things that she still passes by. */
  declare catchMouseHiddenTriggerCount: number

  /** At falling blocks, the steps that she has run after items, and those until she jumps again. */
  declare tumbloxFollowTime: number
  declare jumpCd: number

  initRoles(this: Game_Vozi): void {
    this._aiState = AiState.usual
    this._isStopAI = false
    this.bombReadyTime = 0
    this.easingStartX = this.easingStartY = 0
    this.easingCurrentTime = 0
    beginChase(this)
    this.tumbloxFollowTime = 0
    this.jumpCd = 0
  }

  /** Who loads an old save may find her in a state that nobody knows any more. */
  aiState(): CompanionState {
    return companionStates[this._aiState] ?? helpsHeroine
  }

  /** Even if the player has told her to wait: until it ends she is awake. */
  beginRole(this: Game_Vozi, state: number): void {
    this._aiState = state
    this._physicsFlag = PhysicsFlag.unit
    this.aiState().enter?.(this)
  }

  /** Tells the player how to have her wait. */
  requestAIControlGuide(this: Game_Vozi): void {
    this.setFloatingGuide(guide.text, 'down', guide.above)
  }

  /** Follows the heroine again, whatever she was up to. */
  resetAIState(this: Game_Vozi): void {
    this.aiState().leave?.(this)
    this._aiState = AiState.usual
  }

  isMiniGameState(): boolean {
    return this.aiState().isGame === true
  }

  startWallFight(this: Game_Vozi): void {
    this.beginRole(AiState.stoneWall)
  }

  endWallFight(this: Game_Vozi): void {
    this.resetAIState()
    $gameMap.clearSpecProgress()
  }

  startIceHeartFight(this: Game_Vozi): void {
    this.beginRole(AiState.iceHeart)
  }

  startIceHeartFightPhase2(this: Game_Vozi): void {
    this.beginRole(AiState.iceHeart2)
  }

  endIceHeartFight(this: Game_Vozi): void {
    if (this._aiState === AiState.iceHeart || this._aiState === AiState.iceHeart2) this.resetAIState()
    $gameTemp.requestRemoveAnimation([this], iceEffect)
  }

  startVolleyBall(this: Game_Vozi): void {
    this.beginRole(AiState.volleyball)
  }

  startShortRace(this: Game_Vozi): void {
    this.beginRole(AiState.race)
  }

  startCatchMouse(this: Game_Vozi): void {
    this.beginRole(AiState.catAndMouse)
  }

  startTumblox(this: Game_Vozi): void {
    this.beginRole(AiState.fallingBlocks)
  }

  /** An item has gone: she runs for the next one. */
  resetTumbloxFollowTime(): void {
    if (this._aiState === AiState.fallingBlocks) this.tumbloxFollowTime = 0
  }

  /** Her own HP never end: those of the game do. */
  tumbloxAddHp(this: Game_Vozi, hp: number): void {
    const event = $gameMap.mapEvent(hpEvent)
    if (!event || event.isDeath()) return
    event.battleObject()?.addHp(hp)
    if (event.isDeath()) this.requestAnimation(nodsOff, { physicsPosition: true, z: this.screenZ() + 1 })
  }
}
