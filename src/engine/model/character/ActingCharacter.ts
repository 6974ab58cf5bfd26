import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { $gameTemp } from '../game.ts'
import type { Balloon } from '../state/BalloonClocks.ts'
import type { EffectOptions } from '../state/EffectQueue.ts'
import { PlacedCharacter } from './PlacedCharacter.ts'
import type { Route } from './RouteWalker.ts'

/** What a character does in each step, and what plays on it. */
export class ActingCharacter extends PlacedCharacter {
  /** Runs also while the physics pauses. */
  update(_active = false): void {
    this.updateStop()
    this.updateAnimation()
    this.updateDeathAnimation()
    this.updateFallDown()
    this.updateShake()
    this.updateBlinkEffect()
  }

  updateStop(): void {}
  updateAnimation(): void {}
  updateDeathAnimation(): void {}
  updateFallDown(): void {}
  updateShake(): void {}
  updateBlinkEffect(): void {}

  /** Decides for this step whether the character is too far away to matter. */
  calcHibernate(): void {}

  shouldHibernate(): boolean {
    return false
  }

  isDeath(): boolean {
    return false
  }

  /** Dead and gone since long ago: it leaves nothing behind. */
  initToDeath(): void {}

  /** Only events follow routes: what else moves has a will of its own. */
  forceRoute(_route: Route): void {}

  isRouteForced(): boolean {
    return false
  }

  requestAnimation(this: Game_CharacterBase, id: number, ext?: EffectOptions, mirror = false): void {
    $gameTemp.requestAdvanceAnimation([this], id, ext, mirror)
  }

  playsEffect(this: Game_CharacterBase): boolean {
    return $gameTemp.playsEffect(this)
  }

  /** The icon over the head, for the display. */
  balloon(this: Game_CharacterBase): Readonly<Balloon> | undefined {
    return $gameTemp.balloonOf(this)
  }

  showsBalloon(this: Game_CharacterBase): boolean {
    return $gameTemp.balloonOf(this) !== undefined
  }

  stopBalloon(this: Game_CharacterBase): void {
    $gameTemp.stopBalloon(this)
  }

  checkEventTriggerTouchFront(): void {}

  /** Sets the character down on the floor below it. */
  executeFloorSearch(): void {}

  /** Finds what the character stands on, right after it was placed. */
  initTerrainGrounding(): void {}

  /** An event that starts when the heroine touches it does so. */
  physicsTriggerTouch(): void {}
}
