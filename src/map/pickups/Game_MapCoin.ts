import { Ornament } from '../../combatdata/items/ornaments.ts'
import { $dataMap } from '../../engine/model/data.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import type { HitRect } from '../../physics/body/HitRect.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { Pickup } from './Pickup.ts'

const pictures = new Map([
  [1, ';coin_copper'],
  [5, ';coin_silver'],
  [20, ';coin_gold'],
])
const values = [...pictures.keys()]

/** Steps that it glitters when it was taken. */
const glitter = 24
const throwsForMore = 5

/** A coin that lies on the map. Every fifth time that a mushroom throws it, it is worth more. */
export class Game_MapCoin extends Pickup {
  declare _coin: number
  declare isTouched: boolean
  declare removeAnimationFrame: number
  declare mushroomHitCounter: number

  constructor(value: number) {
    super(value)
  }

  override initialize(value: number): void {
    super.initialize()
    this._enableHibernate = 'faketerrainhibernate' in $dataMap.meta
    this._g = 0.2
    this.setFriction(0.1)
    this.setAirFriction(0.1)
    this.elastic = 0.5
    this.setScale(0.5)
    this.setValue(value)
    this.setHitRect(this.pictureRect())
  }

  override initMembers(): void {
    super.initMembers()
    this._coin = 0
    this.isTouched = false
    this.removeAnimationFrame = 0
    this.mushroomHitCounter = 0
  }

  /** Pictures are drawn at twice their size, a coin at half of that. */
  override setHitRect({ l, t, r, b }: HitRect): void {
    super.setHitRect({ l: l / 2, t: t / 2, r: r / 2, b: b / 2 })
  }

  coin(): number {
    return this._coin
  }

  setValue(value: number): void {
    this._coin = value
    this.resetImage(pictures.get(value) ?? '')
  }

  /** Bursts out of something; `direction`: 1 to the right. */
  setRandomSpeed(scale: number, direction: number): void {
    const strength = Math.sqrt(scale)
    this.impu(ports.random.next() * 22 * strength * direction, -ports.random.next() * 25 * strength)
  }

  override onMushroomHit(delta = 1): void {
    this.mushroomHitCounter += delta
    if (this.mushroomHitCounter % throwsForMore !== 0) return
    this.setValue(values[values.indexOf(this._coin) + 1] ?? this._coin)
    this.resetHitOffset()
  }

  override doPState(): void {
    if (this.isTouched) this.updateTaken()
    else this.checkTaken()
    this.updateFollow()
  }

  checkTaken(): void {
    if (this.impactAlong(Axis.vertical) && Math.abs(this.vy) > 1) this.playPlayerRoundSe('coin')
    if (!this.baseHitTest($gamePlayer)) return
    $gamePlayer.actor().addCoin(this._coin)
    this.isTouched = true
    this.resetImage(`${pictures.get(this._coin)}_remove`)
    this.suspendGravity()
    this._vx = this._vy = 0
    playNormalSe('coin_pick')
  }

  updateTaken(): void {
    if (this.removeAnimationFrame++ > glitter) this.requestRemove()
  }

  override follows(): boolean {
    return $gamePlayer.wears(Ornament.coinMagnet)
  }

  override isShakenUp(): boolean {
    return this.isFallDown() || super.isShakenUp()
  }

  override updateFallDown(): void {
    if (!this.follows()) super.updateFallDown()
  }
}
