import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { FightState } from '../FightState.ts'

/** Whether one of the extra times runs. */
export function losesControl(fight: FightState): boolean {
  return fight._noControlTimeEx > 0 || fight._noControlTimeEx2 > 0 || fight._noControlTimeEx3 > 0
}

/** Times in which it can't walk, as after a blow. All but the first also keep friction from slowing it. */
export class ControlLoss {
  setNoControlTime(this: Game_CharacterBase, time: number): void {
    this.fightState._noControlTime = time
  }

  /** Until it lands, runs into something or has slowed down. Any number above 0 will do. */
  setNoControlTimeEx(this: Game_CharacterBase, value: number): void {
    this.fightState._noControlTimeEx = value
  }

  /** The same, but no longer than this. */
  setNoControlTimeEx2(this: Game_CharacterBase, time: number): void {
    this.fightState._noControlTimeEx2 = time
  }

  setNoControlTimeEx3(this: Game_CharacterBase, time: number): void {
    this.fightState._noControlTimeEx3 = time
  }

  noControlTime(this: Game_CharacterBase): boolean {
    return this.fightState._noControlTime > 0 || losesControl(this.fightState)
  }

  clearNoControlTimes(this: Game_CharacterBase): void {
    const fight = this.fightState
    fight._noControlTime = 0
    fight._noControlTimeEx = 0
    fight._noControlTimeEx2 = 0
    fight._noControlTimeEx3 = 0
  }

  updateNoControlTime(this: Game_CharacterBase): void {
    const fight = this.fightState
    const time = this.deltaTime()
    if (fight._noControlTime > 0) fight._noControlTime -= time
    if (fight._noControlTimeEx !== 0 && hasComeToRest(this)) fight._noControlTimeEx = 0
    if (fight._noControlTimeEx2 > 0) {
      fight._noControlTimeEx2 -= time
      if (hasComeToRest(this)) fight._noControlTimeEx2 = 0
    }
    if (fight._noControlTimeEx3 > 0) fight._noControlTimeEx3 -= time
  }
}

const hasComeToRest = (body: Game_CharacterBase) =>
  body.isGrounding() || body.impactObject() !== null || body.vx === 0
