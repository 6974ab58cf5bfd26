import { harder } from '../../../combatdata/byDifficulty.ts'
import { outline } from '../../../combatdata/shapes.ts'
import { Game_NightMareVoziBomb } from '../../../companion/weapons/nightmareWeapons.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'

/** What a bad dream of Zozuz has in her room. What she throws herself is among the companion's weapons. */

const field: MissilePlan = {
  template: 260,
  shape: outline([57, -139, 139, -57, 139, 57, 57, 139, -57, 139, -139, 57, -139, -57, -57, -139]),
}
const grip = { steps: 2, shake: 1, speed: 25 } as const

/** Holds her bombs where they are, and drains them. */
export class Game_NightMareVoziMagnet extends Missile {
  declare _shouldPlaySe: boolean

  override get plan(): MissilePlan {
    return field
  }

  override initMembers(): void {
    super.initMembers()
    this._shouldPlaySe = false
  }

  setupOwner(id: number): void {
    this.setOwner(id)
  }

  /** It holds one. */
  shouldPlaySe(): boolean {
    return this._shouldPlaySe
  }

  override live(): void {
    this.hold()
    if (this._age >= harder(200, -30)) this.requestRemove()
    const bombs = (this.hitPreviewAs(PhysicsFlag.fixture) ?? []).filter(
      body => body instanceof Game_NightMareVoziBomb,
    )
    this._shouldPlaySe = bombs.length > 0
    for (const bomb of bombs) {
      bomb.requestStagger(grip.steps)
      bomb.startShake(grip.shake, grip.speed, grip.steps)
    }
  }
}

const row: MissilePlan = { template: 272, isUntouchable: true, effect: 172, layer: 1 }
const kinds = ['nightmare_vozi_laser', 'nightmare_vozi_laser2'] as const
const piece = 100
const lingers = 180

/** A thin line across the whole room. When its time is up there is light all along it. */
export class Game_NightmareVoziLaser extends Missile {
  declare _maxTime: number
  declare _bulletType: number
  declare _hasGenerate: boolean

  constructor(wait = 0, owner = 0, type = 0) {
    super(wait, owner, type)
  }

  override get plan(): MissilePlan {
    return row
  }

  override initialize(wait = 0, owner = 0, type = 0): void {
    super.initialize()
    this._maxTime = wait
    this._bulletType = type
    this.setOwner(owner)
  }

  override initMembers(): void {
    super.initMembers()
    this._maxTime = 0
    this._bulletType = 0
    this._hasGenerate = false
  }

  override live(): void {
    this.hold()
    if (this._age < this._maxTime) this.glow()
    else if (!this._hasGenerate) this.shine()
    if (this._age >= this._maxTime + lingers) this.requestRemove()
  }

  private shine(): void {
    this._hasGenerate = true
    this.stopGlow()
    if (this.hasLostOwner()) return
    const kind = kinds[this._bulletType] ?? kinds[0]
    for (let x = 0; x < $gameMap.pixelWidth() + piece; x += piece) this.createBulletDirectly(x, this.py, kind)
    playNormalSe('nightmare_laser')
  }
}
