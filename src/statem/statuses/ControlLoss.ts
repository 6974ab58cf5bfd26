import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { isThrown } from '../../physics/body/hindrances.ts'

/** Times in which it can't walk, as after a blow. All but the first also keep friction from slowing it. */
export class ControlLoss {
  setNoControlTime(this: Game_CharacterBase, time: number): void {
    this.fightState._noControlTime = time
  }

  /** Until it lands, runs into something or has slowed down. Any number above 0 will do. */
  setNoControlTimeEx(this: Game_CharacterBase, value: number): void {
    this.bodyState._noControlTimeEx = value
  }

  /** The same, but no longer than this. */
  setNoControlTimeEx2(this: Game_CharacterBase, time: number): void {
    this.bodyState._noControlTimeEx2 = time
  }

  setNoControlTimeEx3(this: Game_CharacterBase, time: number): void {
    this.bodyState._noControlTimeEx3 = time
  }

  noControlTime(this: Game_CharacterBase): boolean {
    return this.fightState._noControlTime > 0 || isThrown(this.bodyState)
  }

  clearNoControlTimes(this: Game_CharacterBase): void {
    const body = this.bodyState
    this.fightState._noControlTime = 0
    body._noControlTimeEx = 0
    body._noControlTimeEx2 = 0
    body._noControlTimeEx3 = 0
  }

  updateNoControlTime(this: Game_CharacterBase): void {
    const { fightState: fight, bodyState: body } = this
    const time = this.deltaTime()
    if (fight._noControlTime > 0) fight._noControlTime -= time
    if (body._noControlTimeEx !== 0 && hasComeToRest(this)) body._noControlTimeEx = 0
    if (body._noControlTimeEx2 > 0) {
      body._noControlTimeEx2 -= time
      if (hasComeToRest(this)) body._noControlTimeEx2 = 0
    }
    if (body._noControlTimeEx3 > 0) body._noControlTimeEx3 -= time
  }
}

const hasComeToRest = (body: Game_CharacterBase) =>
  body.isGrounding() || body.impactObject() !== null || body.vx === 0
