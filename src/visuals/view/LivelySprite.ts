import { OutlineFilter } from 'pixi-filters'
import { $gameMap } from '../../engine/model/game.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { type Colour, Sprite } from '../../engine/view/base/Sprite.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import { Squash } from '../../physics/body/ShapedBody.ts'
import { StandingSprite } from '../../physics/view/StandingSprite.ts'
import { transportFrames } from '../SeenCharacter.ts'
import { AfterImages } from './AfterImages.ts'

const clear: Colour = [0, 0, 0, 0]
const grey: Colour = [0, 0, 0, 255]
const blink: Colour = [255, 255, 255, 168]

/** Skills that leave a trail whatever their user wants. */
const fastSkills: readonly string[] = ['down_dash', 'down_dash_through']

/** Pixels of a body that the ice fits as it is drawn. */
const iceWidth = 44

/** Shows for a moment what has befallen a character: beamed away, struck, frozen, turned to stone. */
export class LivelySprite extends StandingSprite {
  /** Nothing before its first trail. */
  declare _afterImages: AfterImages | null
  declare _ice: Sprite | null
  declare _outline: OutlineFilter | null
  /** Green and blue of the outline, and whether they rise. */
  declare _outlineLight: number
  declare _outlineDirection: number
  declare _blinkCounter: number
  declare _ambientColor: readonly number[] | null
  /** Of a character that flies out of the picture: how narrow it is. */
  declare _transportWidth: number
  declare _transportLight: Colour

  override initMembers(): void {
    super.initMembers()
    this._afterImages = null
    this._ice = null
    this._outline = null
    this._outlineLight = 0
    this._outlineDirection = 1
    this._blinkCounter = 0
    this._ambientColor = null
    this._transportWidth = 1
    this._transportLight = clear
  }

  /** Turns about the middle of its picture, not about its feet. */
  override updatePosition(): void {
    super.updatePosition()
    const angle = this._character.rotation()
    this.rotation = angle
    if (angle !== 0) {
      const way = this._character.patternHeight() * Math.sin(angle / 2)
      const rest = (Math.PI - angle) / 2
      this.x -= Math.round(Math.sin(rest) * way)
      this.y -= Math.round(Math.cos(rest) * way)
    }
    this.y -= Math.trunc(this.transportShare() * Graphics.height)
  }

  /** How far it has flown out of the picture: 0 on the ground, 1 above the top. */
  transportShare(): number {
    const { _transportRunning, _transportFrame: frame } = this._character
    const { toneEnd, flyEnd } = transportFrames
    return _transportRunning ? Math.min(Math.max((frame - toneEnd) / (flyEnd - toneEnd), 0), 1) : 0
  }

  override updateTransportEffect(): void {
    const { _transportRunning, _transportEnding, _transportFrame: frame } = this._character
    const { waitEnd, toneEnd } = transportFrames
    this._transportWidth = 1
    this._transportLight = clear
    if (!_transportRunning || frame <= (_transportEnding ? toneEnd - 1 : waitEnd)) return
    this._transportLight = [255, 255, 255, Math.min(((frame - waitEnd) / (toneEnd - waitEnd)) * 255, 255)]
    if (_transportEnding) this._transportWidth = 0.15
    else if (frame > toneEnd) this._transportWidth = 0.2
  }

  override updateFastMoveEffect(): void {
    const character = this._character
    const leavesTrail = character.isFastMoveEffect() || fastSkills.includes(character._bodyAttacking)
    if (leavesTrail) this._afterImages ??= this._lowerSprite.addChild(new AfterImages())
    this._afterImages?.show(leavesTrail, character, this, this._contentSprite)
  }

  override updateStrokeEffect(): void {
    if (!this._character.isStrokeEffect()) {
      if (this._outline) this.removeOutline(this._outline)
      return
    }
    this._outline ??= this.addOutline()
    const light = Math.min(Math.max(this._outlineLight + 128 * this._outlineDirection, 0), 255)
    if (light === 255) this._outlineDirection = -1
    else if (light === 0) this._outlineDirection = 1
    this._outlineLight = light
    this._outline.color = 0xff0000 | (light << 8) | light
  }

  addOutline(): OutlineFilter {
    const outline = new OutlineFilter({ thickness: 2, color: 0xff0000 })
    this._contentSprite.filters = [outline]
    return outline
  }

  removeOutline(outline: OutlineFilter): void {
    this._contentSprite.filters = []
    outline.destroy()
    this._outline = null
  }

  override updateScaleEffect(): void {
    const character = this._character
    const blinkShare = character.vanishedShare()
    const size = character.scale()
    const width = character.isSquashedTo(Squash.narrow) ? 0.5 : 1
    const height = character.isSquashedTo(Squash.flat) ? 0.5 : 1
    this.scale.set(
      (character._mirrorLR ? -1 : 1) * this._transportWidth * (1 - blinkShare) * width * size,
      (character._invertMode ? -1 : 1) * height * (1 + blinkShare) * size,
    )
  }

  override updateStoneState(): void {
    this._contentSprite.colorTone = this._character.isStoneState() ? grey : clear
  }

  override updateFrozenState(): void {
    const character = this._character
    if (!character.isFrozen()) {
      this._ice?.destroy()
      this._ice = null
      return
    }
    this._ice ??= this.addIce()
    const { l, t, r, b } = character.hitOffsets()
    const size = Math.max(l + r, t + b) / iceWidth
    const [side, flip] = [character._mirrorLR ? -1 : 1, character._invertMode ? -1 : 1]
    this._ice.scale.set(size * side, size * flip)
    this._ice.position.set(
      side * (character.physicsCenterX() - $gameMap.displayLeft() - this.x),
      flip * (character.physicsCenterY() - $gameMap.displayTop() - this.y),
    )
  }

  /** The picture holds the gleam on its left half and the ice on its right. */
  addIce(): Sprite {
    const bitmap = ImageManager.loadUI('frozen')
    const [ice, gleam] = [new Sprite(bitmap), new Sprite(bitmap)]
    const { width, height } = bitmap
    ice.showPart(width / 2, 0, width / 2, height)
    gleam.showPart(0, 0, width / 2, height)
    ice.anchor.set(0.5)
    gleam.anchor.set(0.5)
    ice.alpha = 0.5
    gleam.blendMode = 'add'
    ice.addChild(gleam)
    return this.addChild(ice)
  }

  override updateBlendColor(): void {
    super.updateBlendColor()
    if (this._transportLight[3] > 0) this._contentSprite.blendColor = this._transportLight
    const strength = this._character.blackBlend()
    if (strength !== 0) this._contentSprite.blendColor = [0, 0, 0, strength]
    this.updateAmbientColor()
  }

  /** Nobody is brighter than the place; what glows by itself stays as it is. */
  updateAmbientColor(): void {
    const colour = this._contentSprite.blendMode === 'normal' ? $gameMap.characterAmbientBlendColor() : null
    if (colour === this._ambientColor) return
    this._ambientColor = colour
    this._contentSprite.tint = colour ? colour.map(channel => channel / 255) : 0xffffff
  }

  override updateInvincibleBlendColor(): void {
    this._blinkCounter = this._character.isVisibleInvincible() ? this._blinkCounter + 1 : 0
    if (this._blinkCounter > 0 && this._blinkCounter % 2 === 0) this._contentSprite.blendColor = blink
  }
}
