import { harder } from '../../../combatdata/byDifficulty.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'

const needle: MissilePlan = {
  template: 264,
  hit: { staggerTime: 35, damage: 12, ...strikesAgain },
  isUntouchable: true,
  layer: 5,
}
const warns = 60
const splinters = 6

/** Forms over the heroine's head and falls; each blow on it sends splinters to all sides. */
export class Game_GorillaIceNeedle extends Missile {
  declare _picture: number
  declare _isStarted: boolean
  /** It forms above the heroine and falls; false: she hangs from the ceiling, and it comes from below. */
  declare _fallsDown: boolean

  constructor(picture: number) {
    super(picture)
  }

  override get plan(): MissilePlan {
    return needle
  }

  override initialize(picture: number): void {
    super.initialize()
    this._picture = picture
    this._fallsDown = !$gamePlayer._invertMode
  }

  override initMembers(): void {
    super.initMembers()
    this._picture = 1
    this._isStarted = false
    this._fallsDown = true
  }

  override live(): void {
    this.hold()
    if (this._age < warns) return
    if (!this._isStarted) this.start()
    this.strike()
    const speed = harder(12, 2)
    this.flyStraight(0, this._fallsDown ? speed : -speed)
    const { t, b } = this.hitOffsets()
    if (this._fallsDown ? this.py > $gameMap.pixelHeight() + t : this.py < -b) this.requestRemove()
  }

  start(): void {
    this._isStarted = true
    this.setCommonImage(`;gorilla_ice${this._picture}`)
    this.resetHitOffset()
    this.unlockSkillInvincible()
    this.playPlayerRoundSe(randomElement(['gorilla_ice1', 'gorilla_ice2', 'gorilla_ice3'])!)
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    const owner = this.owner()
    for (let i = 0; i < splinters; i++)
      owner?.createBulletDirectly(this.px, this.py, 'gorilla_bullet', i, splinters)
  }
}
