import type { Game_BattleObject } from '../combatdata/Game_BattleObject.ts'
import { parts } from '../engine/model/data/snapshot.ts'
import { lendMembers, mixIn } from '../engine/model/mixIn.ts'
import { SeenCharacter } from '../visuals/SeenCharacter.ts'
import { Shooting } from './bullets/Shooting.ts'
import { Dying } from './death/Dying.ts'
import { Hazards } from './death/Hazards.ts'
import { FightState } from './FightState.ts'
import { BeingHit } from './hits/BeingHit.ts'
import { Clashing } from './hits/Clashing.ts'
import { Dragging } from './hits/Dragging.ts'
import { Hitting } from './hits/Hitting.ts'
import { Striking } from './hits/Striking.ts'
import { Moving } from './machine/Moving.ts'
import { StateMachine } from './machine/StateMachine.ts'
import { Attacking } from './skills/Attacking.ts'
import { AttackRun } from './skills/AttackRun.ts'
import { Cooling } from './skills/Cooling.ts'
import { ControlLoss } from './statuses/ControlLoss.ts'
import { Footing } from './statuses/Footing.ts'
import { Invincible } from './statuses/Invincible.ts'
import { Petrified } from './statuses/Petrified.ts'
import { Squashing } from './statuses/Squashing.ts'
import { Staggering } from './statuses/Staggering.ts'

export interface FightingCharacter
  extends FightState,
    StateMachine,
    Moving,
    Staggering,
    Invincible,
    ControlLoss,
    Squashing,
    Petrified,
    Footing,
    Cooling,
    Attacking,
    AttackRun,
    Hitting,
    Striking,
    Clashing,
    BeingHit,
    Dragging,
    Shooting,
    Dying,
    Hazards {}

/**
 * Everybody who can fight or be fought: states, skills, blows and what they do to one. Each concern has a file of its own;
 * their fields are those of `FightState`.
 */
export class FightingCharacter extends SeenCharacter {
  /** Made by the first who asks. */
  get fightState(): FightState {
    const state = new FightState()
    Object.defineProperty(this, 'fightState', { value: state })
    return state
  }

  override get [parts](): readonly object[] {
    return [this.bodyState, this.fightState]
  }

  /** None: nothing can hurt it, and nobody fights it. */
  override battleObject(): Game_BattleObject | null {
    return null
  }

  /** The speed that a jump, a spring or a blow gives this character. */
  hyperGravityJumpAdd(speed: number): number {
    return speed
  }

  /** A mushroom or a spring has thrown it up. */
  onMushroomHit(_delta = 1): void {}
}

lendMembers(FightingCharacter, 'fightState', new FightState())
mixIn(
  FightingCharacter,
  StateMachine,
  Moving,
  Staggering,
  Invincible,
  ControlLoss,
  Squashing,
  Petrified,
  Footing,
  Cooling,
  Attacking,
  AttackRun,
  Hitting,
  Striking,
  Clashing,
  BeingHit,
  Dragging,
  Shooting,
  Dying,
  Hazards,
)
