import { $gameMap, $gameTemp } from '../engine/model/game.ts'
import type { SoundRecord } from '../engine/model/ports.ts'
import { Shake } from '../engine/model/state/Shake.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { PhysicalCharacter } from '../physics/PhysicalCharacter.ts'
import type { Light } from './Light.ts'
import { playNormalSe, playPlayerRoundSe, playPlayerRoundSeDefault } from './soundCues.ts'

/** The steps of a teleport: a character waits, turns white, flies up out of the picture, and comes down elsewhere. */
export const transportFrames = { waitEnd: 30, toneEnd: 90, flyEnd: 120, end: 150 } as const

/** Vanishes, appears. */
export const Blink = { none: 0, vanishing: 1, appearing: 2 } as const
const blinkSteps = 12

/** How a character looks for a moment: shaken, beamed away, turned, lit. The display polls it. */
export class SeenCharacter extends PhysicalCharacter {
  /** None until something shakes it for the first time. */
  declare _shake: Shake | null
  declare _transportRunning: boolean
  /** It arrives. */
  declare _transportEnding: boolean
  declare _transportFrame: number
  declare _transportMapId: number
  declare _transportX: number
  declare _transportY: number
  declare _spLackEffect: boolean
  declare _fastMoveEffect: boolean
  declare _strokeEffect: boolean
  declare _rotation: number
  declare _scale: number
  declare _temporaryScreenZ: number
  declare _useTemporaryScreenZ: boolean
  declare _blinkFrame: number
  declare _blinkEffectType: number
  declare _blackBlend: number
  declare _upperLightingMultiply: Light | null
  declare _lowerLightingMultiply: Light | null
  declare _upperLightingAdd: Light | null
  declare _lowerLightingAdd: Light | null

  override initMembers(): void {
    super.initMembers()
    this._shake = null
    this._transportRunning = false
    this._transportEnding = false
    this._transportFrame = 0
    this._transportMapId = 0
    this._transportX = 0
    this._transportY = 0
    this._spLackEffect = false
    this._fastMoveEffect = false
    this._strokeEffect = false
    this._rotation = 0
    this._scale = 1
    this._temporaryScreenZ = 0
    this._useTemporaryScreenZ = false
    this._blinkFrame = 0
    this._blinkEffectType = Blink.none
    this._blackBlend = 0
    this.clearLight()
  }

  playPlayerRoundSe(this: Game_CharacterBase, name: string, volumeRate = 1): void {
    playPlayerRoundSe(this, name, volumeRate)
  }

  playPlayerRoundSeDefault(this: Game_CharacterBase, se: SoundRecord): void {
    playPlayerRoundSeDefault(this, se)
  }

  /** An icon over its head. */
  requestBalloon(this: Game_CharacterBase, iconId: number): void {
    $gameTemp.requestBalloon(this, iconId)
  }

  /** Takes over from another one, in the middle of what that one is doing. */
  attachEventState(this: Game_CharacterBase, other: Game_CharacterBase): void {
    this.placeAt(other.px, other.py)
    this.rx = other.rx
    this.ry = other.ry
    this._vx = other._vx
    this._vy = other._vy
    this._frameAnimationCounter = other._frameAnimationCounter
    this._framePos = other._framePos
    this._frameStartPos = other._frameStartPos
    this.setDirection(other.direction())
  }

  // ---- shake ----

  startShake(power: number, speed: number, duration: number): void {
    this._shake ??= new Shake()
    this._shake.start(power, speed, duration)
  }

  clearShake(): void {
    this._shake?.clear()
  }

  isShake(): boolean {
    return this._shake?.isRunning() ?? false
  }

  override shakeX(): number {
    return this._shake?.x() ?? 0
  }

  override shakeY(): number {
    return this._shake?.y() ?? 0
  }

  override updateShake(): void {
    this._shake?.update(this.deltaTime())
  }

  // ---- teleport ----

  startTransport(this: Game_CharacterBase, mapId: number, x: number, y: number, se = true): void {
    this.lockInvincible()
    this.resumeFriction()
    this._transportRunning = true
    this._transportEnding = false
    this._transportFrame = 0
    this._transportMapId = mapId
    this._transportX = x
    this._transportY = y
    if (se) playNormalSe('Magic1')
  }

  override updateTransport(this: Game_CharacterBase): void {
    if (!this._transportRunning) return
    this._transportFrame += this._transportEnding ? -1 : 1
    if (!this._transportEnding && this._transportFrame >= transportFrames.end) this.endTransport()
    else if (this._transportEnding && this._transportFrame < transportFrames.toneEnd) this.completeTransport()
  }

  /** It has left. Whoever goes nowhere has arrived. */
  endTransport(this: Game_CharacterBase): void {
    this.completeTransport()
  }

  completeTransport(this: Game_CharacterBase): void {
    this._transportRunning = false
    this._transportEnding = false
    this.unlockInvincible()
  }

  // ---- blink ----

  makeBlinkEffect(this: Game_CharacterBase, type: number, effectId: number): void {
    this._blinkEffectType = type
    this._blinkFrame = type === Blink.vanishing ? 0 : blinkSteps
    if (effectId) this.requestAnimation(effectId, { physicsPosition: true })
  }

  blinkEffectType(): number {
    return this._blinkEffectType
  }

  blinkEffectSpeed(): number {
    return blinkSteps
  }

  /** How far it has vanished: 0 not at all, 1 wholly. */
  vanishedShare(): number {
    return this._blinkFrame / this.blinkEffectSpeed()
  }

  /** Once vanished, it stays so until it is made to appear. */
  override updateBlinkEffect(): void {
    if (this._blinkEffectType === Blink.none) return
    const time = this.deltaTime()
    if (this._blinkEffectType === Blink.vanishing && this._blinkFrame < blinkSteps) this._blinkFrame += time
    else if (this._blinkEffectType === Blink.appearing && this._blinkFrame > 0) this._blinkFrame -= time
    else this._blinkEffectType = Blink.none
  }

  // ---- looks that last until they are taken back ----

  setFastMoveEffect(on: boolean): void {
    this._fastMoveEffect = on
  }

  isFastMoveEffect(): boolean {
    return this._fastMoveEffect
  }

  setStrokeEffect(on: boolean): void {
    this._strokeEffect = on
  }

  isStrokeEffect(): boolean {
    return this._strokeEffect
  }

  setBlackBlend(strength: number): void {
    this._blackBlend = strength
  }

  blackBlend(): number {
    return Math.min(Math.trunc(this._blackBlend), 255)
  }

  setScale(scale: number): void {
    this._scale = scale
  }

  scale(): number {
    return this._scale
  }

  /** Radians, clockwise. */
  setRotation(radians: number): void {
    this._rotation = radians
  }

  rotation(): number {
    return this._rotation
  }

  /** How large it is, in tiles: effects on it grow with it. */
  standardScale(this: Game_CharacterBase): number {
    const { l, t, r, b } = this.hitOffsets()
    return (l + t + r + b) / ($gameMap.tileWidth() + $gameMap.tileHeight())
  }

  setTemporaryScreenZ(z: number): void {
    this._temporaryScreenZ = z
    this._useTemporaryScreenZ = true
  }

  clearTemporaryScreenZ(): void {
    this._useTemporaryScreenZ = false
  }

  override screenZ(): number {
    return this._useTemporaryScreenZ ? this._temporaryScreenZ : super.screenZ()
  }

  /** There was too little SP for a skill: the bar flashes once. */
  requestSpLackEffect(): void {
    this._spLackEffect = true
  }

  pollSpLackEffect(): boolean {
    const isRequested = this._spLackEffect
    this._spLackEffect = false
    return isRequested
  }

  // ---- lights ----

  /** `add`: it brightens; else it takes darkness away. */
  lighting(upper: boolean, add: boolean): Light | null {
    if (add) return upper ? this._upperLightingAdd : this._lowerLightingAdd
    return upper ? this._upperLightingMultiply : this._lowerLightingMultiply
  }

  /** For scripts, which may dim them. 0 is the lower light, 1 the upper one. */
  lightingAdd(upper: boolean | number = 0): Light | null {
    return this.lighting(Boolean(upper), true)
  }

  lightingMultiply(upper: boolean | number = 0): Light | null {
    return this.lighting(Boolean(upper), false)
  }

  setUpperLightingMultiply(light: Light | null): void {
    this._upperLightingMultiply = light
  }

  setLowerLightingMultiply(light: Light | null): void {
    this._lowerLightingMultiply = light
  }

  setUpperLightingAdd(light: Light | null): void {
    this._upperLightingAdd = light
  }

  setLowerLightingAdd(light: Light | null): void {
    this._lowerLightingAdd = light
  }

  clearLight(): void {
    this._upperLightingMultiply = null
    this._lowerLightingMultiply = null
    this._upperLightingAdd = null
    this._lowerLightingAdd = null
  }
}
