/*
 * Plays one animation record: it moves and turns the picture, drives the particles, and sets off
 * the record's sounds and flashes at their frames. `setup` has to find the record and its file
 * first, otherwise `update` does nothing. Each update sets place and speed, advances the
 * particles, handles the timings of the current frame, counts it and then looks whether all is
 * over. The options in `ext` are read anew in each step, so a change takes effect while the
 * animation runs. Ending only clears `playing`; destroying is left to the owner.
 */
import { DEG_TO_RAD } from 'pixi.js'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Sprite_Character } from '../../../view/Sprite_Character.ts'
import { $dataAnimations } from '../../model/data.ts'
import { $gameMap } from '../../model/game.ts'
import { ports, type SoundRecord } from '../../model/ports.ts'
import type { AnimationRecord } from '../../model/records.ts'
import type { EffectOptions } from '../../model/state/EffectQueue.ts'
import { nextSpriteId } from '../base/Sprite.ts'
import { EffectManager } from './EffectManager.ts'
import { EffectView } from './EffectView.ts'
import type { LiveEffect } from './LiveEffects.ts'
import { ParticleEffect } from './ParticleEffect.ts'

/** Above the characters and the scenery before them, unless the request says otherwise. */
const DEPTH = 5
/**
 * Shared by all effects without options, so `ext` is replaced and not written into.
 */
const NO_OPTIONS: EffectOptions = {}

/** An effect on a character, or at a fixed place of the map. */
export class Sprite_Animation extends EffectView implements LiveEffect {
  readonly spriteId = nextSpriteId()
  z = DEPTH
  animationId = 0
  targetObjects: readonly Game_CharacterBase[] = []
  private entry: AnimationRecord | null = null
  private targetSprite: Sprite_Character | null = null
  /**
   * Keeps its last values when there is nothing to follow, so the effect then stays where it was.
   */
  protected readonly target = { x: 0, y: 0 }
  private ext = NO_OPTIONS
  private mirror = false
  /**
   * Counts updates, whatever the speed of the particles: sounds and flashes don't shift when
   * `speed` changes.
   */
  private frame = 0
  private lastTiming = 0
  private playing = false
  /**
   * How much opacity the fade has taken so far, from 0 to 255.
   */
  private fadeOutAlpha = 0
  private isFadingOut = false
  private flash: { colour: readonly number[]; steps: number; stepsLeft: number } | null = null

  /**
   * Leaves the effect not playing when the record or its file is missing, so an owner that asks
   * `isPlaying` sees it as already ended.
   */
  setup(
    animationId: number,
    target: Game_CharacterBase | null = null,
    sprite: Sprite_Character | null = null,
    ext = NO_OPTIONS,
    mirror = false,
  ): void {
    const entry = $dataAnimations[animationId]
    const file = entry && EffectManager.file(entry.effectName)
    if (!file) return
    this.animationId = animationId
    this.entry = entry
    this.effect = new ParticleEffect(file)
    this.targetObjects = target ? [target] : []
    this.targetSprite = sprite
    this.mirror = mirror
    // The leading 0 covers records without timings, for which `Math.max` would give -Infinity.
    this.lastTiming = Math.max(0, ...[...entry.soundTimings, ...entry.flashes].map(timing => timing.frame))
    this.playing = true
    this.setExtData(ext)
  }

  extData(): EffectOptions {
    return this.ext
  }

  setExtData(ext: EffectOptions): void {
    this.ext = ext
    // Without a `z` the depth remains what it was, which need not be the default.
    if (ext.z !== undefined) this.z = ext.z
  }

  /** After a menu the characters have new sprites. */
  setTargetSprite(sprite: Sprite_Character | null): void {
    this.targetSprite = sprite
  }

  /** The target has left the map: what goes on does so where it is. */
  stayBehind(): void {
    // Turns the place in the picture back into one on the map, since `placeOnMap` takes the scroll
    // off again. At 100 with the map scrolled by 300 the effect is pinned to 400; scrolled on to
    // 320 it shows at 80.
    const x = this.target.x + $gameMap.displayLeft()
    const y = this.target.y + $gameMap.displayTop()
    // A copy, because the options object came from whoever asked for the effect.
    this.ext = { ...this.ext, staticPosition: true, x, y }
    this.targetSprite = null
  }

  /** Without end, unless somebody stops it. */
  loops(): boolean {
    return this.entry?.loop ?? false
  }

  isPlaying(): boolean {
    return this.playing
  }

  startExtFadeOut(): void {
    this.isFadingOut = true
  }

  update(): void {
    if (!this.playing) return
    // While its target hibernates the effect is hidden and stands still; neither particles nor
    // frames advance, so it later goes on where it stopped.
    const asleep = this.targetObjects[0]?.shouldHibernate() ?? false
    this.visible = !asleep
    if (asleep) return
    // Before `step`, which uses the speed that is set in here.
    this.updateEffectGeometry()
    this.effect?.step()
    this.processFlashTimings()
    this.processSoundTimings()
    // Counted after the timings, so that those of frame 0 are met in the first update.
    this.frame++
    this.checkEnd()
  }

  // ---- place and look

  updateEffectGeometry(): void {
    const { effect, entry, ext } = this
    if (!effect?.exists || !entry) return
    const target = this.targetObjects[0]
    // A scale of 0 in the options counts as 1, like a missing one. A record at 50 with an option
    // of 2 comes out at 1.
    const scale = (entry.scale / 100) * (ext.scale || 1)
    const [tiltX, tiltY, turn] = entry.rotation
    // With `syncMirror` the effect turns about together with its target; otherwise it keeps the
    // side given to `setup`.
    const right = (target && ext.syncMirror ? target._mirrorLR : this.mirror) ? -1 : 1
    const down = target?._invertMode ? -1 : 1
    // A tilt in depth is shown flat, by shortening: `tiltX` takes from the height and `tiltY` from
    // the width. At 60 degrees half is left.
    this.scale.set(right * scale * Math.cos(tiltY * DEG_TO_RAD), down * scale * Math.cos(tiltX * DEG_TO_RAD))
    // The record's turn is in degrees, that of the options in radians. One flip reverses the sense
    // of the turn, two cancel out.
    this.rotation = (turn * DEG_TO_RAD + (ext.rotation ?? 0)) * right * down
    effect.speed = (entry.speed / 100) * (target?.deltaTime() ?? 1)
    effect.colour[3] = this.updateOpacity()
    this.place(right, down)
  }

  private updateOpacity(): number {
    const { ext } = this
    // An alpha of 0.5 gives 127.
    if (!this.isFadingOut) return Math.trunc((ext.alpha ?? 1) * 255)
    // With a `fadeOut` of 8 each step takes 31.875, so the first leaves 223 and the eighth
    // nothing. Without a length the fade is done in one step, and `checkEnd` ends the effect in
    // the same update.
    this.fadeOutAlpha = Math.min(255, this.fadeOutAlpha + 255 / (ext.fadeOut || 1))
    return Math.round(255 - this.fadeOutAlpha)
  }

  private place(right: number, down: number): void {
    const [x, y] = this.entry!.offset
    this.updateTargetPosition()
    // The record's offset is flipped along with the picture: 10 to the right becomes 10 to the
    // left when mirrored.
    this.position.set(this.target.x + x * right, this.target.y + y * down)
  }

  /** In pixels of the map's picture, which zooms and shakes as a whole. */
  updateTargetPosition(): void {
    // A fixed place goes before the body, and the body before the sprite.
    const { ext, target, targetSprite: sprite } = this
    const character = this.targetObjects[0]
    if (ext.staticPosition) this.placeOnMap(ext.x ?? 0, ext.y ?? 0)
    else if (character && ext.physicsPosition) this.placeOnBody(character)
    else if (sprite) {
      // Half the drawn height, measured along the sprite's own upright. Upright it lifts the
      // effect by that much; with the sprite turned by a quarter it moves it sideways instead.
      const up = this.entry?.alignBottom ? 0 : (sprite.pictureHeight() / 2) * sprite.scale.y
      target.x = sprite.x + Math.sin(sprite.rotation) * up
      target.y = sprite.y - Math.cos(sprite.rotation) * up
    }
  }

  private placeOnBody(body: Game_CharacterBase): void {
    const { ext } = this
    const [top, bottom] = [body.hitOffsetT(), body.hitOffsetB()]
    // The offsets are distances outwards from the body's point, so this is the middle between its
    // sides: at 100 with 10 to the left and 20 to the right it is 105.
    const x = Math.trunc(body.px + (body.hitOffsetR() - body.hitOffsetL()) / 2)
    let y = Math.trunc(body.py + (bottom - top) / 2)
    // A record aligned to the bottom wins over a request for the top.
    if (ext.align === 'bottom' || this.entry?.alignBottom) y = Math.trunc(body.py + bottom)
    else if (ext.align === 'top') y = Math.trunc(body.py - top)
    // Here `x` and `y` of the options shift the effect from the body, while with `staticPosition`
    // they are the place itself.
    this.placeOnMap(x + (ext.x ?? 0), y + (ext.y ?? 0))
  }

  private placeOnMap(x: number, y: number): void {
    this.target.x = x - $gameMap.displayLeft()
    this.target.y = y - $gameMap.displayTop()
  }

  // ---- timings

  /** The target lights up for some steps. */
  private processFlashTimings(): void {
    for (const { frame, colour, steps } of this.entry!.flashes) {
      // A new flash replaces one that is still going.
      if (frame === this.frame) this.flash = { colour, steps, stepsLeft: steps }
    }
    const { flash } = this
    if (!flash) return
    // Falls evenly: with 4 steps it is 1, 0.75, 0.5, 0.25 and then 0.
    const strength = flash.stepsLeft / flash.steps
    const [r = 0, g = 0, b = 0, a = 0] = flash.colour
    this.targetSprite?.setFlash([r, g, b, a * strength])
    // Compared before counting down, so a last call with strength 0 clears the target before the
    // flash is dropped.
    if (flash.stepsLeft-- === 0) this.flash = null
  }

  /** Of several sounds in one step one is heard. */
  processSoundTimings(): void {
    const sounds = this.entry!.soundTimings
    if (sounds.length === 0) return
    const now = sounds.filter(timing => timing.frame === this.frame)
    // With no sound due the index is 0 in an empty list, which gives undefined.
    const chosen = now[Math.floor(Math.random() * now.length)]
    if (chosen) this.playSound(chosen.se)
  }

  /** The nearer to the heroine, the louder. */
  playSound(se: SoundRecord): void {
    // At a fixed place the target's distance says nothing about the effect, so the sound is played
    // plainly.
    const target = this.ext.staticPosition ? undefined : this.targetObjects[0]
    if (target) target.playPlayerRoundSeDefault(se)
    else ports.sound.playSe(se)
  }

  checkEnd(): void {
    // `frame` is already one ahead, so a timing at the last frame has been handled when this
    // becomes true. A loop's particles don't run out, so it ends through a fade or when it is
    // stopped.
    const over = !this.effect?.exists && this.frame > this.lastTiming && !this.flash
    if (over || this.fadeOutAlpha >= 255) this.playing = false
  }

  override destroy(): void {
    this.effect?.stop()
    // Otherwise a target whose effect is cut short would stay lit.
    if (this.flash) this.targetSprite?.setFlash([0, 0, 0, 0])
    super.destroy()
  }
}
