/*
 * Moves a bullet along the path in its data, strikes what it meets on behalf of its owner, and
 * ends it by age or at a wall. The data is looked up by name and the owner by id whenever they are
 * needed; if either is gone, the next update destroys the bullet. `_time` drives it all: it
 * selects the stretch of path, the strike window and the picture, and a wall ends the flight by
 * moving it on to `liveTime`. After that the end picture runs, and then `physics` turns false,
 * which is how others see that it is over.
 */
import { BulletFrame } from '../../combatdata/bullets/BulletFrame.ts'
import type { BulletFrameData } from '../../combatdata/bullets/BulletFrameData.ts'
import { Game_BodyOnHit } from '../../combatdata/skills/Game_BodyOnHit.ts'
import { randomElement } from '../../core/UtilsRandom.ts'
import { $gameMap, $gameTemp } from '../../engine/model/game.ts'
import { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { type FlightStart, flights, wholeStep } from './flight.ts'

/**
 * Keeps a struck target from being struck again in each step while they overlap. `time` is what
 * remains, `id` the target's event id.
 */
interface HitCooldown {
  time: number
  id: number
}

const effectZ = 5
const fadesOut = 'fadeout'

/** Those of windows that cover a time; the first one counts. */
const at = <T extends { start: number; end: number }>(windows: readonly T[], time: number) =>
  windows.find(({ start, end }) => start <= time && time <= end)

/** Flies as its kind tells, and strikes in the name of its owner. It is no body: nothing runs into it. */
export class Game_Bullet extends Game_CharacterBase {
  /**
   * `declare` creates no field of its own. A real one would be set to undefined once super()
   * returns, wiping what was stored during construction.
   */
  declare _name: string
  declare _time: number
  declare _characterId: number
  declare _isHitTerrain: boolean
  declare _creationOrder: number
  /** How many were made together; 0 when nobody said so. */
  declare _parentBulletDuplicateNum: number
  /** By the end of each stretch of its path that has begun. */
  declare _pathActiveDatas: Record<number, FlightStart>
  declare _hitObjCd: HitCooldown[]
  declare _bulletLaunchFrame: number

  constructor(name: string, x: number, y: number, owner: Game_CharacterBase) {
    super(name, x, y, owner)
  }

  override initialize(name: string, x: number, y: number, owner: Game_CharacterBase): void {
    super.initialize()
    this._name = name
    this._characterId = owner.eventId()
    this.placeAt(x, y)
    const data = this.data()
    if (!data) return
    // Reached only when the name has data. `shoot` relies on this: it adds the bullet to the map
    // if `physics` is set, and warns otherwise.
    this.physics = true
    this.setVertices(data.vertices)
    const sound = randomElement(data.start_se)
    if (sound) this.playPlayerRoundSe(sound)
    if (data.animationId) this.requestAnimation(data.animationId, { physicsPosition: true, z: effectZ })
  }

  override initMembers(): void {
    super.initMembers()
    this._name = ''
    this._time = 0
    this._characterId = 0
    this._isHitTerrain = false
    this._direction = 1
    this._physicsFlag = PhysicsFlag.skill
    this._creationOrder = 0
    this._parentBulletDuplicateNum = 0
    this._pathActiveDatas = {}
    this._hitObjCd = []
    this._bulletLaunchFrame = 0
  }

  data(): BulletFrameData | undefined {
    return BulletFrame.info(this._name)
  }

  owner(): Game_CharacterBase | null {
    return $gameMap.event(this._characterId) ?? null
  }

  /** 1 to the right, -1 to the left. */
  override setDirection(direction: number): void {
    // Mirroring works on the current shape, so a second -1 would turn it back: x goes from 7 to -7
    // and to 7 again.
    if (direction === this._direction) return
    this._direction = direction
    if (this.vertices) this.setVertices(this.vertices.map(({ x, y }) => ({ x: -x, y })))
  }

  setCreationOrder(order: number, count: number): void {
    this._creationOrder = order
    this._parentBulletDuplicateNum = count
  }

  /** How long the skill ran that led to this one. */
  setLatestAttackingLaunchFrame(steps: number): void {
    this._bulletLaunchFrame = steps
  }

  override setRotation(radians: number): void {
    super.setRotation(radians)
    // Starts from the shape in the data, so that successive turns don't add up.
    this.vertices = this.data()?.vertices ?? null
    this.applyVerticesRotation()
  }

  override battleTeam(): number {
    return this.owner()?.battleTeam() ?? super.battleTeam()
  }

  override checkSameTeam(other: Game_CharacterBase): boolean {
    // Without an owner everybody counts as an ally, so nobody is struck.
    return this.owner()?.checkSameTeam(other) ?? true
  }

  override internalAttackUp(): number {
    return this.owner()?.internalAttackUp() ?? 0
  }

  override update(): void {
    const data = this.data()
    const owner = this.owner()
    if (!data || !owner) {
      this.destroy()
      return
    }
    const time = $gameMap.deltaTime()
    const before = this._time
    this._time += time
    // Ages the entries before striking: one of 20 made at time 15 runs out at 35, and the target
    // can be struck in that same step.
    if (this._hitObjCd.length > 0) {
      for (const entry of this._hitObjCd) entry.time -= time
      this._hitObjCd = this._hitObjCd.filter(entry => entry.time > 0)
    }
    // Flying comes first so that strikes and walls are tested at the new place. The wall comes
    // after the strike, so a body right before it is still hit in the step that ends the flight.
    this.fly(data, owner)
    const window = at(data.attackTime, this._time)
    if (window) this.strike(data, owner, window.interval)
    if (!this._isHitTerrain && !data.canThroughTerrain) this.stopAtTerrain(data, owner)
    // True only in the step that crosses `liveTime`, so the sound plays once. It has to follow
    // stopAtTerrain(), which may have moved `_time` there just now.
    if (before < data.liveTime && this._time >= data.liveTime && data.end_se)
      this.playPlayerRoundSe(data.end_se)
    if (this._time >= data.liveTime + data.endimage.time) this.destroy()
  }

  fly(data: BulletFrameData, owner: Game_CharacterBase): void {
    // Between stretches it stays where it is. A type of -1 takes the bullet's own type, and the
    // type found must have an entry in `flights`.
    const path = at(data.path, this._time)
    if (!path) return
    const flight = flights.get(path.type === -1 ? data.type : path.type)!
    // Runs once as a stretch begins. The end time is the key, so two stretches with the same end
    // would share one start.
    this._pathActiveDatas[path.end] ??= flight.start(this, path, owner)
    flight.fly(this, path, this._pathActiveDatas[path.end]!, owner, owner.deltaTime())
  }

  moveWhole(): void {
    this.placeAt(wholeStep(this.rx, this._vx), wholeStep(this.ry, this._vy))
  }

  strike(data: BulletFrameData, owner: Game_CharacterBase, interval: number): void {
    const targets = $gameMap.hitTest(this, $gameMap._physicsGrid, false)
    if (!targets) return
    const shape = this.vertices!.map(({ x, y }) => ({ x: this.px + x, y: this.py + y }))
    for (const target of targets) {
      const battleObject = target.battleObject()
      // Spares the owner, and whatever both stands fast and can't lose health; standing fast alone
      // is no protection.
      if (!battleObject || target === owner || (target.fix && battleObject.unlimitHp)) continue
      const id = target.eventId()
      // The wait is kept for each target, so others can be struck while one is still waiting.
      if (this._hitObjCd.some(entry => entry.id === id) || this.checkSameTeam(target)) continue
      if (target.isInvincible() || target.isDeath() || target.isRemove()) continue
      // Made anew for each target, and told of the bullet before the owner deals the blow.
      const onHit = new Game_BodyOnHit(data.onHit)
      onHit.bulletOwner = this
      owner.onBulletHit(onHit, target, target.randAttackPos(shape))
      this._hitObjCd.push({ time: interval, id })
    }
  }

  /** The blow of some bullets grows with the way that led to them. */
  override launchAttackUp(attacker: Game_CharacterBase): number {
    const scale = this.data()?.latestAttackingCounterDamageScale ?? 0
    if (scale === 0) return super.launchAttackUp(attacker)
    // Gives a change from -0.9 to 0, so a full run adds nothing and a short one takes away. With a
    // scale of 20, 10 steps give 0.125 - 1 = -0.875, 2 steps stop at the lower bound of -0.9, and
    // 20 or more give 0.
    return Math.min(Math.max((this._bulletLaunchFrame / scale) ** 3, 0.1), 1) - 1
  }

  /** The flight is over; an owner who is himself in its way doesn't count. */
  stopAtTerrain(data: BulletFrameData, owner: Game_CharacterBase): void {
    this.setImmueVground(true)
    const found = $gameMap.hitTest(this, $gameMap._physicsFixGrid)
    if (!found || found.includes(owner)) return
    this._isHitTerrain = true
    // Never turns time back: a bullet that meets a wall while its end picture is running doesn't
    // start that picture again.
    this._time = Math.max(this._time, data.liveTime)
  }

  /** What to draw; "" for nothing. */
  image(): string {
    const data = this.data()
    if (!data) return ''
    const { image, endimage, liveTime } = data
    // At `liveTime` itself the flying picture still counts; a time outside all its windows draws
    // nothing.
    if (this._time <= liveTime) return at(image, this._time)?.name ?? ''
    // A fading bullet keeps its last flying picture, while fadeAlpha() makes it paler.
    return (endimage.type === fadesOut ? image.at(-1)?.name : endimage.name) ?? ''
  }

  /** 0 to 1. */
  fadeAlpha(): number {
    const data = this.data()
    const opacity = this.opacity() / 255
    if (!data || this._time <= data.liveTime || data.endimage.type !== fadesOut) return opacity
    // With a life of 60 and an end of 20, time 65 gives 1 - 5 / 20 = 0.75 of the opacity.
    return (1 - (this._time - data.liveTime) / data.endimage.time) * opacity
  }

  isUpperBullet(): boolean {
    return this.data()?.upper ?? false
  }

  isDestroy(): boolean {
    return !this.physics
  }

  destroy(): void {
    this.physics = false
    // Takes back the animation that initialize() asked for under the same id.
    const effectId = this.data()?.animationId
    if (effectId) $gameTemp.requestRemoveAnimation([this], effectId)
  }

  override screenX(): number {
    return this.px - $gameMap.displayLeft()
  }

  override screenY(): number {
    return this.py - $gameMap.displayTop()
  }
}
