import { $gameMap, $gameVozi } from '../../engine/model/game.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../spawned/Missile.ts'
import { isCat } from './isCat.ts'

const wave: MissilePlan = { template: 341, isUntouchable: true, layer: 5, effect: 235, effectLayer: 6 }
const slam = { id: 11, type: 'Paralyze3' } as const

/** The wave of a slammed door. It sweeps cats along, and through the floor. */
export class Game_CatMouseWave extends Missile {
  declare _isStart: boolean

  override get plan(): MissilePlan {
    return wave
  }

  override initialize(): void {
    super.initialize()
    $gameMap.playRandLoopSe(slam.id)
  }

  override initMembers(): void {
    super.initMembers()
    this._isStart = false
  }

  override live(): void {
    if (!this._isStart) this.glow({ unique: false })
    this._isStart = true
    this.fly(this.ahead() * this.battleObject()!.maxMoveSpeed, 0)
    const met = this.hitPreviewAs(PhysicsFlag.skill, 0, 0, $gameMap._physicsDynamicGrid) ?? []
    for (const body of met) {
      if (!(body === $gameVozi || isCat(body)) || body.battleObject()!.factorA) continue
      body._vx = this._vx
      body._vy = this._vy
      body.requestStagger(2, 0, 0, false)
      body._physicsFlag = PhysicsFlag.target
    }
    this.removeOutside()
  }

  override leave(): void {
    $gameMap.stopRandLoopSe(slam.type)
  }
}
