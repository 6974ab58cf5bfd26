/*
 * Builds the stage in layers, the subclass's world below, then the pictures, then the screen's
 * colours, and turns the model's effect requests into animations on it. The constructor runs the
 * whole build through initialize, so overrides work before their own class's field initialisers.
 * Effects can outlast the stage: preserveAnimation hands them over, and the next stage takes them
 * up at the end of its build.
 */
import { Container } from 'pixi.js'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Sprite_Character } from '../../../view/Sprite_Character.ts'
import { $gameScreen, $gameTemp } from '../../model/game.ts'
import type { EffectRequest } from '../../model/state/EffectQueue.ts'
import { maxPictures } from '../../model/state/ScreenState.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { updateChildren } from '../base/updateChildren.ts'
import { keepEffects, takeKeptEffects } from '../effects/keptEffects.ts'
import { LiveEffects } from '../effects/LiveEffects.ts'
import { Sprite_Animation } from '../effects/Sprite_Animation.ts'
import { baseHalfWidth } from '../screenSize.ts'
import { ColourLayers } from './ColourLayers.ts'
import { Sprite_Picture } from './Sprite_Picture.ts'

/** A stage with effects, numbered pictures and the colours of the screen. */
export abstract class Spriteset_Base extends Container {
  declare _baseSprite: Container
  /**
   * Not set in this class: a subclass must do so in buildLower, since resumeAnimation already adds
   * to it.
   */
  declare _effectsContainer: Container
  declare _pictureContainer: Container
  declare _colourLayers: ColourLayers
  declare _effects: LiveEffects<Sprite_Animation>

  constructor() {
    super()
    this.initialize()
  }

  initialize(): void {
    this.loadSystemImages()
    this._effects = new LiveEffects(request => this.createAnimation(request))
    this.buildLower()
    this.buildUpper()
    this.createBaseFilters()
    // Last, as it needs the effects' container and the sprites that spriteOf finds.
    this.resumeAnimation()
  }

  loadSystemImages(): void {
    ImageManager.systemPicture('balloons')
  }

  buildLower(): void {
    this._baseSprite = this.addChild(new Container())
  }

  buildUpper(): void {
    this.createPictures()
  }

  createPictures(): void {
    this._pictureContainer = new Container()
    // whoever places pictures thinks of the usual width
    this._pictureContainer.x = baseHalfWidth()
    // Numbers start at 1, and higher ones lie in front.
    for (let number = 1; number <= maxPictures; number++)
      this._pictureContainer.addChild(this.makePictureSprite(number))
    this.addChild(this._pictureContainer)
  }

  makePictureSprite(number: number): Sprite_Picture {
    return new Sprite_Picture(number)
  }

  abstract spriteOf(character: Game_CharacterBase): Sprite_Character | null

  // ---- screen

  /** The whole stage shakes. */
  updatePosition(): void {
    // Zooming keeps the point (x, y) in its place: with x 100 and scale 1.5 the stage moves by
    // -50, and -50 + 100 * 1.5 is 100 again. The shake comes on top, along its angle.
    const { x, y, scale } = $gameScreen.zoom()
    const [shake, angle] = [$gameScreen.shake(), $gameScreen.shakeAngle()]
    this.scale.set(scale)
    this.position.set(
      Math.round(-x * (scale - 1)) + Math.round(shake * Math.cos(angle)),
      Math.round(-y * (scale - 1)) + Math.round(shake * Math.sin(angle)),
    )
  }

  createBaseFilters(): void {
    this._colourLayers = this.addChild(new ColourLayers())
  }

  updateBaseFilters(): void {
    // Something may have been added since; adding the layers again moves them back to the front.
    if (this.children.at(-1) !== this._colourLayers) this.addChild(this._colourLayers)
    this._colourLayers.show($gameScreen.tone(), $gameScreen.flashColor())
  }

  // ---- effects

  processAnimationRequests(): void {
    // Takes batches until none is left, so that all waiting requests start in this step.
    for (let batch = $gameTemp.takeEffectBatch(); batch; batch = $gameTemp.takeEffectBatch())
      this._effects.replay(batch)
  }

  createAnimation({ targets, animationId, ext, mirror }: EffectRequest): Sprite_Animation | null {
    // An effect hangs on its first target alone; without a sprite for it, none is made.
    const target = targets[0]
    const sprite = target && this.spriteOf(target)
    if (!sprite) return null
    const effect = new Sprite_Animation()
    effect.setup(animationId, target, sprite, ext, mirror)
    this._effectsContainer.addChild(effect)
    return effect
  }

  /** Before a menu covers the map. */
  preserveAnimation(): void {
    const effects = this._effects.release()
    // Off the stage before that is destroyed, since destroy takes all children with it.
    for (const effect of effects) effect.removeFromParent()
    keepEffects(effects)
  }

  resumeAnimation(): void {
    for (const effect of takeKeptEffects()) {
      const target = effect.targetObjects[0]
      const sprite = target ? this.spriteOf(target) : null
      // The target has no sprite on this stage, so its effect ends. One without any target goes on
      // with null.
      if (target && !sprite) {
        effect.destroy()
        continue
      }
      effect.setTargetSprite(sprite)
      this._effectsContainer.addChild(effect)
      this._effects.add(effect)
    }
  }

  updatePictures(): void {
    updateChildren(this._pictureContainer)
  }

  override destroy(): void {
    // Whatever options a caller passes, the children go too; Pixi alone would leave them.
    super.destroy({ children: true })
  }
}
