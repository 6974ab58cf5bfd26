import { $gameMap, $gameTemp } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { isFrozen } from '../../physics/body/hindrances.ts'
import { tempCharacter } from '../hits/tempCharacter.ts'

/** Steps after stone in which nothing turns it to stone again. */
const safeAfterStone = 60

const magnetEffect = 230
/** Pixels that a magnet reaches beyond its body. */
const magnetReach = 12

/** Turned to stone, frozen, magnetised. */
export class Petrified {
  requestStoneState(this: Game_CharacterBase, time: number): boolean {
    const fight = this.fightState
    if (this.isStoneState() || !(time > 0) || fight._stoneImmueTime > 0) return false
    fight._stoneTime = time
    this.startShake(1, 1, time)
    this.battleObject()?.addBuff('def_up2', time, 1)
    this.playPlayerRoundSe('medusa_attack')
    return true
  }

  isStoneState(this: Game_CharacterBase): boolean {
    return this.fightState._stoneTime > 0
  }

  updateStoneState(this: Game_CharacterBase): void {
    const fight = this.fightState
    const time = this.deltaTime()
    if (fight._stoneTime > 0) {
      fight._stoneTime -= time
      if (!this.isStoneState()) fight._stoneImmueTime = safeAfterStone
    }
    if (fight._stoneImmueTime > 0) fight._stoneImmueTime -= time
  }

  requestFrozen(this: Game_CharacterBase, time: number): void {
    if (this.isFrozen()) return
    this.bodyState._frozenTime = time
    this.battleObject()?.addBuff('unvisible_invincible', time + 30)
    this.playPlayerRoundSe('frozen')
  }

  isFrozen(this: Game_CharacterBase): boolean {
    return isFrozen(this.bodyState)
  }

  updateFrozenState(this: Game_CharacterBase): void {
    this.bodyState._frozenTime -= this.deltaTime()
  }

  magnetTime(this: Game_CharacterBase): number {
    return Math.trunc(this.fightState._magnetTime)
  }

  requestMagnet(this: Game_CharacterBase, time = 420): void {
    if (this.magnetTime() > 0) return
    this.playPlayerRoundSe('Thunder3')
    this.fightState._magnetTime = time
    this.requestStagger(60)
  }

  /** Also magnetises whoever comes too near. */
  updateMagnetState(this: Game_CharacterBase): void {
    const time = this.magnetTime()
    if (time <= 0) return
    const left = time - this.deltaTime()
    if (left <= 0 || this.isDeath()) {
      $gameTemp.requestRemoveAnimation([this], magnetEffect)
      this.fightState._magnetTime = 0
    } else {
      const scale = this.standardScale()
      this.requestAnimation(magnetEffect, { unique: true, physicsPosition: true, scale })
      this.fightState._magnetTime = left
    }
    for (const other of nearMagnet(this)) {
      const battleObject = other === this ? null : other.battleObject()
      if (battleObject && !battleObject.unlimitHp && battleObject.mhp > 1 && !other.isDeath())
        other.requestMagnet()
    }
  }
}

function nearMagnet(character: Game_CharacterBase): readonly Game_CharacterBase[] {
  const { l, t, r, b } = character.hitOffsets()
  const field = tempCharacter(0)
  field.setVertices(null)
  field.setHitRect({ l: l + magnetReach, t: t + magnetReach, r: r + magnetReach, b: b + magnetReach })
  field.placeAt(character.px, character.py)
  return $gameMap.hitTest(field, $gameMap._physicsGrid, false) ?? []
}
