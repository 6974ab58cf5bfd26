import { $gameMap, $gamePlayer, $gameVozi } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../spawned/Missile.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'

/** The two who run. */
const runners = (): Game_CharacterBase[] => ($gameVozi.isRemove() ? [$gamePlayer] : [$gamePlayer, $gameVozi])

const clinging: MissilePlan = { template: 293, isUntouchable: true }
const lightning = { steps: 300, rim: 12, stagger: 120 }

/** Holds a runner, and leaps over to the other at a touch. */
export class Game_AttachLighting extends Missile {
  declare _attachId: number

  constructor(carrier: Game_CharacterBase) {
    super(carrier)
  }

  override get plan(): MissilePlan {
    return clinging
  }

  override initialize(carrier: Game_CharacterBase): void {
    super.initialize()
    const { rim, stagger } = lightning
    const { l, t, r, b } = carrier.hitOffsets()
    this._attachId = carrier.eventId()
    this.setHitRect({ l: l + rim, t: t + rim, r: r + rim, b: b + rim })
    this.syncPosition(carrier)
    carrier.requestStagger(stagger)
    carrier.startShake(1, 25, stagger)
    playNormalSe('Thunder3')
  }

  override initMembers(): void {
    super.initMembers()
    this._attachId = 0
  }

  attachEvent(): Game_CharacterBase | undefined {
    return $gameMap.event(this._attachId)
  }

  hasAttached(runner: Game_CharacterBase): boolean {
    return isStruck(runner)
  }

  syncPosition(carrier: Game_CharacterBase): void {
    this.placeAt(carrier.px, carrier.py)
    this.hold()
  }

  override live(): void {
    const carrier = this.attachEvent()
    if (!carrier || this._age >= lightning.steps) {
      this.requestRemove()
      return
    }
    this.syncPosition(carrier)
    const touched = this.overlapped($gameMap._physicsDynamicGrid)
    for (const runner of runners())
      if (!runner.isInvincible() && touched.includes(runner)) strikeWithLightning(runner)
  }

  override screenZ(): number {
    return (this.attachEvent()?.screenZ() ?? 0) + 1
  }
}

/** Also by one that joins the map only at the end of this step. */
const isStruck = (runner: Game_CharacterBase) =>
  [...$gameMap.dynamicCharacters(), ...$gameMap.reserveCharacters()].some(
    other => other instanceof Game_AttachLighting && other._attachId === runner.eventId(),
  )

function strikeWithLightning(runner: Game_CharacterBase): void {
  if (!isStruck(runner)) $gameMap.createCharacter(new Game_AttachLighting(runner))
}

const bolt: MissilePlan = { template: 296, effect: 185, isUntouchable: true }
const boltSteps = 40

/** Comes down where the course says. */
export class Game_GenLighting extends Missile {
  declare _struckIds: number[]

  override get plan(): MissilePlan {
    return bolt
  }

  override initMembers(): void {
    super.initMembers()
    this._struckIds = []
  }

  override live(): void {
    this.hold()
    if (this._age >= boltSteps) {
      this.requestRemove()
      return
    }
    this.glow()
    for (const runner of runners()) {
      if (this._struckIds.includes(runner.eventId()) || !this.baseHitTest(runner)) continue
      this._struckIds.push(runner.eventId())
      strikeWithLightning(runner)
    }
  }
}

const whirl: MissilePlan = { template: 294, flag: PhysicsFlag.ghost, effect: 186, isUntouchable: true }
/** Waits for somebody, then goes back and forth. */
const course = { back: 60, rest: 120, forth: 180, end: 240 }
const lift = -2

/** Carries off whoever comes near. */
export class Game_Cyclones extends Missile {
  declare _attachEventIds: number[]
  declare _removeCounter: number

  override get plan(): MissilePlan {
    return whirl
  }

  override initMembers(): void {
    super.initMembers()
    this._attachEventIds = []
    this._removeCounter = 0
  }

  override live(): void {
    this.glow()
    if (this._removeCounter >= course.end) {
      this.requestRemove()
      return
    }
    if (this._removeCounter < 1 || this._attachEventIds.length > 0) this._removeCounter += this.deltaTime()
    const time = this._removeCounter
    if (time > course.back && time < course.rest) this.updateMoveSimple(true)
    if (time > course.forth && time < course.end) this.updateMoveSimple(false)
    this.detectAttachEvent()
    this.updateAttachEvent()
  }

  detectAttachEvent(): void {
    const touched = this.overlapped()
    for (const runner of runners()) {
      const id = runner.eventId()
      if (this._attachEventIds.includes(id) || runner.isInvincible() || !touched.includes(runner)) continue
      this._attachEventIds.push(id)
      this.playPlayerRoundSe('Wind5')
    }
  }

  updateAttachEvent(): void {
    for (const id of this._attachEventIds) {
      const runner = $gameMap.event(id)
      if (!runner) continue
      runner.requestStagger(2)
      runner._vx = this.vx
      runner._vy = lift
    }
  }
}
