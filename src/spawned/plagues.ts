import type { Buff } from '../combatdata/skills/AttackFrameHitData.ts'
import { makeRegularPolygon } from '../core/UtilsGeometry.ts'
import { randomElement } from '../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer, $gameTemp } from '../engine/model/game.ts'
import { Missile, type MissilePlan } from './Missile.ts'

/** Whoever is struck loses HP for a long time, and more by each blow. */
export const poison: readonly Buff[] = [
  ['hp_drop', 1800, 0.01, { effectId: 261, effectInterval: 15 }],
  ['def_down', 1800, 0.25],
]

const fog: MissilePlan = {
  template: 369,
  hit: { staggerTime: 35, damage: 12, noHitOnce: true, hitCDTime: 20, buff: poison },
  effect: 255,
  isUntouchable: true,
}
const beam = { warns: 80, strikesFrom: 10, lasts: 100, warning: 256 }
/** An effect is at most so long: the ray goes on in another one at each end. */
const ends = { effect: 259, apart: 4096 } as const

/** A beam right across the place, after a fair warning. */
export class Game_BlackFogRay extends Missile {
  /** Steps since it shines. */
  declare _rayTime: number

  override get plan(): MissilePlan {
    return fog
  }

  override initMembers(): void {
    super.initMembers()
    this._rayTime = 0
  }

  override live(): void {
    this.hold()
    if (this._age < beam.warns) {
      this.requestAnimation(beam.warning, { physicsPosition: true, unique: true })
      return
    }
    this.glow()
    if (this._rayTime === 0)
      for (const x of [-ends.apart, ends.apart])
        this.requestAnimation(ends.effect, { physicsPosition: true, x })
    if (this._rayTime >= beam.lasts) this.requestRemove()
    else if (this._rayTime >= beam.strikesFrom) this.strike()
    this._rayTime += this.deltaTime()
  }

  override leave(): void {
    for (const effect of [beam.warning, ends.effect]) $gameTemp.requestRemoveAnimation([this], effect)
  }
}

const cell: MissilePlan = {
  template: 371,
  shape: makeRegularPolygon(72, 8),
  hit: { staggerTime: 35, damage: 10, buff: poison },
  isUntouchable: true,
  layer: 5,
}
const burst = {
  markScale: 3,
  warns: 75,
  strikesFrom: 16,
  strikesTo: 32,
  lasts: 38,
  picture: ';black_cell_boom',
}

/** Swells where the heroine was, and bursts. */
export class Game_BlackCellBoom extends Missile {
  override get plan(): MissilePlan {
    return cell
  }

  override initialize(): void {
    super.initialize()
    this.setScale(burst.markScale)
  }

  override live(): void {
    this.hold()
    const time = this._age - burst.warns
    if (time < 0) return
    if (this.battleObject().standingImage !== burst.picture) {
      this.setCommonImage(burst.picture)
      this.setScale(1)
      this.playPlayerRoundSe(randomElement(['mucus_boom1', 'mucus_boom2', 'mucus_boom3'])!)
    }
    if (time >= burst.strikesFrom && time < burst.strikesTo) this.strike()
    if (time >= burst.lasts) this.requestRemove()
  }
}

const spike: MissilePlan = {
  template: 374,
  hit: { staggerTime: 35, damage: 16, noHitOnce: true, hitCDTime: 20, buff: poison },
}
const speed = 2
/** Nearer than this it crosses the heroine's way. */
const crossing = 12
const copies = { from: 20, every: 90 }

/** Where it crosses the heroine's way, or after a while, two others leave it to both sides. */
export class Game_PathogensSpike extends Missile {
  declare _copyCount: number
  declare _copyCounter: number
  declare _dirX: number
  declare _dirY: number

  constructor(copyCount: number, x: number, y: number) {
    super(copyCount, x, y)
  }

  override get plan(): MissilePlan {
    return { ...spike, effect: this.effectId() }
  }

  override initialize(copyCount = 3, x = 0, y = 0): void {
    super.initialize()
    this._copyCount = copyCount
    this._dirX = x
    this._dirY = y
    if (y === 0) return
    const { l, t, r, b } = this.battleObject().hitRect
    this.setHitRect({ l: t, t: r, r: b, b: l })
    this.setRotation(Math.PI / 2)
  }

  override initMembers(): void {
    super.initMembers()
    this._copyCount = 0
    this._copyCounter = 0
    this._dirX = 0
    this._dirY = 0
  }

  effectId(): number {
    return this._copyCount > 0 ? 262 : 263
  }

  playStartSe(): void {
    this.playPlayerRoundSe(randomElement(['pathogens_bullet_copy1', 'pathogens_bullet_copy2'])!)
  }

  override live(): void {
    this.glow({ rotation: this.rotation() })
    this.strike()
    this.flyStraight(this._dirX * speed, this._dirY * speed)
    if (this.checkPlayerPosition() || this._copyCounter >= copies.every) this.copy()
    else this._copyCounter += this.deltaTime()
    this.removeOutside()
  }

  checkPlayerPosition(): boolean {
    if (this._dirY !== 0) return Math.abs(this.py - $gamePlayer.physicsCenterY()) < crossing
    return this._dirX !== 0 && Math.abs(this.px - $gamePlayer.physicsCenterX()) < crossing
  }

  copy(): void {
    if (this._age < copies.from || this._copyCount <= 0) return
    const others = [1, -1].map(side => {
      const other = new Game_PathogensSpike(
        this._copyCount - 1,
        Math.abs(this._dirY) * side,
        Math.abs(this._dirX) * side,
      )
      other.placeAt(this.px, this.py)
      return other
    })
    $gameMap.createCharacters(...others)
    this.playStartSe()
    $gameTemp.requestRemoveAnimation([this], this.effectId())
    this._copyCount = 0
  }
}
