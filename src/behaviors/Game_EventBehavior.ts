import { randomElement } from '../core/UtilsRandom.ts'
import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Event } from '../model/Game_Event.ts'

const firstAttackAfter = 60
/** Light, so that whatever is heavier pushes them aside. */
const enemyMass = 0.2
const jumpSounds = ['enemy_jump1', 'enemy_jump2', 'enemy_jump3'] as const

/**
 * What an event does by itself: one object for one event, made anew whenever a page is set up. Its fields are saved with
 * the event, so they never hold a character, only ids.
 */
export class Game_EventBehavior {
  /** Steps until it may jump again. */
  jumpcd = 0

  /** Which way an enemy goes, and the steps until it first strikes. */
  isTriggerLeft = false
  startAttackCD = 0

  /** The template of those who always have the same one; 0 for all others. */
  ownTemplate(): number {
    return 0
  }

  /** The page has been read: size, place and numbers of the event are known. */
  initStatemMembers(_user: Game_Event): void {}

  /** How most enemies begin. */
  commonInit(user: Game_Event): void {
    this.isTriggerLeft = user.direction() === Direction.left
    this.startAttackCD = firstAttackAfter
    user.m = enemyMass
    user.resetImage(user.battleObject()!.standingImage)
  }

  updateJumpCD(user: Game_Event): void {
    if (this.jumpcd > 0) this.jumpcd -= user.deltaTime()
  }

  /** Once in `cd` steps at most. */
  executeJump(
    user: Game_Event,
    cd = 40,
    se: string = randomElement(jumpSounds)!,
    jumpStrength = user.battleObject()!.jumpStrength,
  ): void {
    if (this.jumpcd > 0) return
    user._vy = jumpStrength * -user.up
    user.playPlayerRoundSe(se, 0.6)
    this.jumpcd = cd
    user.clearImpact()
  }

  /** Whether others can stay standing on it: their ways avoid it if not. */
  isFirmGround(): boolean {
    return true
  }

  /** Each step, before anybody moves. */
  doPState(_user: Game_Event, _state: number): void {}

  /** Each step, after everybody has moved: the place to set another state. */
  detectState(_user: Game_Event): void {}

  doPStateChange(_user: Game_Event, _old: number, _state: number): void {}

  /** Once, whoever struck the last blow: what it leaves behind is put away here. */
  onDeath(_user: Game_Event): void {}

  /** Its event gets another page: what it has done to the body ends here. */
  leave(_user: Game_Event): void {}

  /** The heroine leaves the map: what it has put on her, or on her companion, ends here. */
  endVisit(_user: Game_Event): void {}

  /** A blow has met it that did no harm. */
  slightBeHit(_user: Game_Event): void {}

  /** What a blow really takes. */
  overrideBeAttackDamage(_user: Game_Event, damage: number): number {
    return damage
  }

  /** Whether it ever pulls those who don't stand on it. */
  pulls(): boolean {
    return this.rangeDragFx !== Game_EventBehavior.prototype.rangeDragFx
  }

  /** The speed that it forces on who stands on it, and on anybody else. */
  groundDragFx(_user: Game_Event): number {
    return 0
  }

  rangeDragFx(_user: Game_Event, _target: Game_CharacterBase): number {
    return 0
  }
}
