import type { Game_BodyHit } from '../../combatdata/skills/Game_BodyHit.ts'
import { $gameSystem, $gameTemp } from '../../engine/model/game.ts'
import type { Game_Player } from '../../model/Game_Player.ts'

const savePoint = { hp: 5, effect: 16, every: 15 } as const
const cyberSave = { delay: 60, effect: 231, defence: 0.5, defends: 1800 } as const

/** Healing, saving, and rules that only concern the heroine's blows. */
export class Services {
  /** In each step that she stands at a bell: heals her. */
  savePointRecover(this: Game_Player): void {
    const battleObject = this.battleObject()
    const { _hp, mhp } = battleObject
    if (!this.isDeath() && _hp < mhp) battleObject._hp = Math.min(_hp + savePoint.hp, mhp)
    if (this.isFrameCounteDivide(savePoint.every))
      this.requestAnimation(savePoint.effect, { physicsPosition: true })
  }

  /** In the laboratory a save takes a moment, and makes her armour stronger for a while. */
  startCyberSave(this: Game_Player): void {
    if (this._isCyberSaving) return
    this._isCyberSaving = true
    this._cyberSavingTime = cyberSave.delay
    this.battleObject().addBuff('unvisible_invincible', cyberSave.delay)
    this.requestAnimation(cyberSave.effect, { physicsPosition: true })
  }

  isCyberSaving(this: Game_Player): boolean {
    return this._isCyberSaving
  }

  updateCyberSave(this: Game_Player): void {
    if (!this._isCyberSaving || --this._cyberSavingTime > 0) return
    this._isCyberSaving = false
    $gameTemp.requestAutoSave()
    this.battleObject().addBuff('def_up2', cyberSave.defends, cyberSave.defence, true)
  }

  /** Blows that follow each other too fast do less. */
  setAttackHitInterval(this: Game_Player, { metaData }: Game_BodyHit): void {
    const { maxIntervalControl } = metaData
    if (!maxIntervalControl) {
      this._previousAttackHitRate = 0
      return
    }
    const now = $gameSystem.frameCount()
    const passed = (now - this._previousAttackHitLaunching) / maxIntervalControl
    this._previousAttackHitRate = Math.min(Math.max(1 - passed, 0), 1)
    this._previousAttackHitLaunching = now
  }

  attackIntervalDamageRate(this: Game_Player): number {
    return 1 - this._previousAttackHitRate
  }

  /** On a new map the remembered ids of whom she has struck mean others. */
  clearBodyHitObj(this: Game_Player): void {
    for (const { onHit } of this._bodyHit) onHit.hitObjs = []
  }
}
