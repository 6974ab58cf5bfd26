import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_MapRecover } from './Game_MapRecover.ts'

const waits = 90
const speed = { first: 6, more: 0.5, most: 18 }

/** What is left of a boss's helper goes back to the boss, through all walls, and heals it. */
export class Game_BossRecover extends Game_MapRecover {
  declare _bossId: number
  declare _recoverNum: number
  declare _initV: number
  /** Steps before it sets out. */
  declare _initDelay: number

  override initialize(): void {
    super.initialize()
    this._physicsFlag = PhysicsFlag.target
    this.suspendGravity()
    this.suspendFriction()
  }

  override initMembers(): void {
    super.initMembers()
    this._bossId = 0
    this._recoverNum = 0
    this._initV = speed.first
    this._initDelay = waits
  }

  setupBossId(bossId: number, recoverNum: number): void {
    this._bossId = bossId
    this._recoverNum = recoverNum
  }

  override recoverNum(): number {
    return this._recoverNum
  }

  override displayAnimationId(): number {
    return 32
  }

  override recoverAnimationId(): number {
    return 33
  }

  override recoverSeName(): string {
    return 'Heal1'
  }

  override targetCharacter(): Game_CharacterBase | null {
    return $gameMap.event(this._bossId) ?? null
  }

  override checkTaken(): void {
    if (this._initDelay <= 0) super.checkTaken()
  }

  override doPState(): void {
    super.doPState()
    const boss = this.targetCharacter()
    if (this.isRemove()) return
    if (!boss || boss.isDeath()) this.requestRemove()
    else if (this._initDelay > 0) this._initDelay -= this.deltaTime()
    else this.flyTo(boss)
  }

  private flyTo(boss: Game_CharacterBase): void {
    const [dx, dy] = [boss.physicsCenterX() - this.px, boss.physicsCenterY() - this.py]
    const distance = Math.hypot(dx, dy) || 1
    this._vx = (dx / distance) * this._initV
    this._vy = (dy / distance) * this._initV
    this._initV = Math.min(this._initV + speed.more, speed.most)
  }
}
