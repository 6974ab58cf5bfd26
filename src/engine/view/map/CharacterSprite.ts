/*
 * Shows one character of the model by cutting the current frame out of its sheet and placing it on
 * the screen. Each update reads the character afresh: sheet and place come first, then the check
 * whether it is near the screen, and only then frame and look, so a character out of sight costs
 * little. The remembered image names, enlargement and frame spare needless reloading and cutting.
 * Several steps are empty here and serve as hooks for subclasses.
 */
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { ImageFrame } from '../../model/data/ImageFrame.ts'
import { pictureSizes } from '../../model/ports.ts'
import { blendModes } from '../base/blendModes.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { type Colour, Sprite } from '../base/Sprite.ts'
import { Graphics } from '../Graphics.ts'
import { isOnScreen } from './isOnScreen.ts'

/** Pixels that things on a character may lie beyond its picture. */
const trail = 240

/**
 * Shared by all sprites as their first flash, so a flash is replaced as a whole and never changed
 * in place.
 */
const clear: Colour = [0, 0, 0, 0]

/** A character as the player sees it: its picture, twice as large as the file, and what hangs below and on it. */
export class CharacterSprite extends Sprite {
  declare _character: Game_CharacterBase
  declare _lowerSprite: Sprite
  declare _contentSprite: Sprite
  declare _imageKey: string
  declare _characterName: string
  declare _characterIndex: number
  declare _framePos: number
  /** How many times as large as its sheet the picture is that shows it. */
  declare _enlargement: number
  declare _flash: Colour
  declare zx: number
  declare zy: number
  declare zk: number

  constructor(character: Game_CharacterBase) {
    super()
    // Runs before the character is set: an override of initMembers can't read _character yet.
    this.initMembers()
    this._character = character
  }

  initMembers(): void {
    // Added first, so it is drawn beneath the content.
    this._lowerSprite = this.addChild(new Sprite())
    this._contentSprite = this.addChild(new Sprite())
    // Bottom middle: the character's place is where its feet stand.
    this._contentSprite.anchor.set(0.5, 1)
    this._contentSprite.roundPixels = true
    this._imageKey = ''
    this._characterName = ''
    this._characterIndex = 0
    this._framePos = -1
    this._enlargement = 1
    this._flash = clear
    this.zx = 0
    this.zy = 0
    this.zk = 0
  }

  character(): Game_CharacterBase {
    return this._character
  }

  /** As it stands on the screen. */
  pictureHeight(): number {
    return this._character.patternHeight()
  }

  override update(): void {
    this.visible = !this._character.shouldHibernate()
    if (!this.visible) return
    super.update()
    this.updateBitmap()
    // Must come before isNearScreen, which judges by x and y.
    this.updatePosition()
    this.visible = this.isNearScreen()
    if (!this.visible) return
    this.updateFrame()
    this.updateOther()
    this.updateInvincibleBlendColor()
  }

  /** Its picture, however turned, or what trails behind it, may reach into the screen. */
  isNearScreen(): boolean {
    const { _character: character, x, y } = this
    const size = Math.max(character.patternWidth(), character.patternHeight())
    // A picture of 48 by 96 at scale 1 reaches 96 + 240 = 336 pixels each way; a shrunken
    // character still counts with its full size.
    const reach = size * Math.max(1, character.scale()) + trail
    return isOnScreen(x - reach, y - reach, x + reach, y + reach)
  }

  // ---- picture

  isImageChanged(): boolean {
    const character = this._character
    return (
      this._imageKey !== character.characterName() ||
      this._characterName !== character.bitmapName() ||
      this._characterIndex !== character.characterIndex() ||
      this._enlargement !== this.enlargement()
    )
  }

  /** Whoever is shown larger may have been drawn larger, too: ";bomb@5" is ";bomb", five times as large. */
  enlargement(): number {
    const times = Math.ceil(this._character.scale())
    return times > 1 && pictureSizes.has(`characters/${this._character.bitmapName()}@${times}`) ? times : 1
  }

  updateBitmap(): void {
    if (!this.isImageChanged()) return
    const character = this._character
    this._imageKey = character.characterName()
    this._characterName = character.bitmapName()
    this._characterIndex = character.characterIndex()
    this._enlargement = this.enlargement()
    this.setCharacterBitmap()
    // The new sheet may be at the same frame number as the old one; -1 makes updateFrame cut it
    // anyway.
    this._framePos = -1
  }

  setCharacterBitmap(): void {
    const times = this._enlargement
    const name = times === 1 ? this._characterName : `${this._characterName}@${times}`
    this._contentSprite.bitmap = ImageManager.characterPicture(name)
    this._contentSprite.scale.set(Graphics.scaleX / times, Graphics.scaleY / times)
  }

  updateFrame(): void {
    const character = this._character
    const frame = character.framePos()
    if (this._framePos === frame) return
    this._framePos = frame
    const { width: columns, rtl } = ImageFrame.info(this._imageKey)
    // Back from screen pixels to sheet pixels: a pattern 96 wide, with scaleX 2 and enlargement 5,
    // is 240 wide in the sheet.
    const width = (character.patternWidth() / Graphics.scaleX) * this._enlargement
    const height = (character.patternHeight() / Graphics.scaleY) * this._enlargement
    // Frames count along the rows. With 5 columns, frame 6 lies in row 1, column 1, or column 3 if
    // the sheet runs from right to left.
    const column = rtl ? columns - 1 - (frame % columns) : frame % columns
    this._contentSprite.showPart(column * width, Math.trunc(frame / columns) * height, width, height)
  }

  // ---- place and look

  updatePosition(): void {
    const character = this._character
    this.position.set(character.screenX(), character.screenY())
    this.z = character.screenZ()
    this.zx = character.px
    this.zy = character.py
  }

  updateOther(): void {
    this.opacity = this._character.opacity()
    this._contentSprite.blendMode = blendModes[this._character.blendMode()] ?? 'normal'
    this.updateTransportEffect()
    this.updateFastMoveEffect()
    this.updateStrokeEffect()
    this.updateScaleEffect()
    this.updateStoneState()
    this.updateFrozenState()
    this.updateBlendColor()
  }

  updateTransportEffect(): void {}
  updateFastMoveEffect(): void {}
  updateStrokeEffect(): void {}

  updateScaleEffect(): void {
    const { _mirrorLR: mirrored, _invertMode: upsideDown } = this._character
    // Turns the whole sprite about its feet, children included, and leaves the content's own scale
    // alone. Both axes are set anew each step, so nothing adds up.
    this.scale.set(mirrored ? -1 : 1, upsideDown ? -1 : 1)
  }

  updateStoneState(): void {}
  updateFrozenState(): void {}

  updateBlendColor(): void {
    this._contentSprite.blendColor = this._flash
  }

  /**
   * Called after updateBlendColor, so a colour that an override sets here wins.
   */
  updateInvincibleBlendColor(): void {}

  /** An effect that strikes the character lights it up. */
  setFlash(colour: Colour): void {
    // Stays until the next call, since nothing here lets it fade; updateBlendColor passes it on at
    // each step while the character is in sight.
    this._flash = colour
  }
}
