import type { Game_BattleObject } from '../../combatdata/Game_BattleObject.ts'
import { randomFloat, randomInt } from '../../core/UtilsRandom.ts'
import { create } from '../../engine/model/classes.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { State } from '../machine/states.ts'
import { burstInDeath } from '../player/charmObjects.ts'

/** Steps in which the dead fade away. */
const fadeout = 23

/** The end of a character, and the pieces that fly off it before. */
export class Dying {
  /** Once, in the first step that finds it dead. */
  performDeath(this: Game_CharacterBase, scale: number): void {
    this.requestDeathAnimation(0.7 * scale)
    this.setDeathAnimationComplete()
    if (this.isBodyAttacking()) this.endBodyAttack(false)
  }

  requestDeathAnimation(this: Game_CharacterBase, scale: number): void {
    if (burstInDeath(this, scale)) return
    const effectId = this.battleObject()?.deathAnimation ?? 0
    if (effectId) this.requestAnimation(effectId, { physicsPosition: true, scale })
  }

  /** From now on it is no body any more. */
  setDeathAnimationComplete(this: Game_CharacterBase): void {
    this.bodyState._deathAnimationCompleted = true
  }

  isDeathAnimationComplete(this: Game_CharacterBase): boolean {
    return this.bodyState._deathAnimationCompleted
  }

  deathFadeoutDuration(): number {
    return fadeout
  }

  updateDeathAnimation(this: Game_CharacterBase): void {
    const fight = this.fightState
    const duration = this.deathFadeoutDuration()
    if (!this.isDeath() || fight._deathFadeoutCounter > duration) return
    this.setOpacity(255 * (1 - fight._deathFadeoutCounter / duration))
    fight._deathFadeoutCounter++
  }

  /** Dead and gone since long ago: it leaves nothing behind. */
  initToDeath(this: Game_CharacterBase): void {
    this.setDeathAnimationComplete()
    this.setPstate(State.dead)
    this.fightState._deathFadeoutCounter = this.deathFadeoutDuration() + 1
    this.setOpacity(0)
    const battleObject = this.battleObject()
    if (!battleObject) return
    battleObject.immueDeath = false
    battleObject.hp = 0
  }

  /** A coin flies out of it, the way that it was last pushed. */
  dropCoin(this: Game_CharacterBase, value: number): void {
    const { l, t, r, b } = this.hitOffsets()
    const { _attackForceDirX: fx, _attackForceDirY: fy } = this.fightState
    const chance = () => ports.random.next()
    const coin = create<Game_CharacterBase>('Game_MapCoin', value)
    coin.placeAt(Math.trunc(this.px - l + chance() * (l + r)), Math.trunc(this.py - t + chance() * (t + b)))
    coin.impu((fx / this.m) * 1.5 + 16 * chance() - 6, (fy / this.m) * 1.5 - 13 * chance() - 6)
    $gameMap.createCharacter(coin)
  }

  requestHitFragment(this: Game_CharacterBase): void {
    const battleObject = this.battleObject()
    if (battleObject) this.hitFragmentCreate(battleObject, 0, 0)
  }

  /** Pieces fly off it, the way that it is pushed. */
  hitFragmentCreate(this: Game_CharacterBase, battleObject: Game_BattleObject, fx: number, fy: number): void {
    const { l, t, r, b } = this.hitOffsets()
    const up = Math.min(fy, 0) / 2
    for (const { name, minX, maxX, minY, maxY, duplicate } of battleObject.hitCreateFragment)
      for (let i = 0; i < (duplicate || 1); i++) {
        const piece = create<Game_CharacterBase>('Game_AttackFragment', name)
        piece._vx = fx === 0 ? randomFloat(minX, maxX) : randomFloat(minX / 2 + fx, maxX / 2 + fx)
        piece._vy = randomFloat(minY + up, maxY + up)
        piece.placeAt(randomInt(this.px - l, this.px + r), randomInt(this.py - t, this.py + b))
        $gameMap.createCharacter(piece)
      }
  }
}
