/*
 * Builds a still picture once, in its constructor: a plain background, six edge pictures, and
 * above them names that depend on the language. The hour is asked for a single time and then
 * decides the background, the text colour and whether the edges are inverted. The order of the
 * steps is the order of the layers, and addAccount relies on the edges being there already.
 */
import { ColorMatrixFilter, Graphics as Shape } from 'pixi.js'
import { view } from '../../../engine/model/ports.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { $dataLanguage } from '../../../persist/story/language.ts'
import { isNight } from './isNight.ts'

const black = 0x000000
const white = 0xffffff

/** Name, share of the screen's width and height where it stands, and which of its own points stands there. */
const edges: [name: string, x: number, y: number][] = [
  ['splash_edge_lt', 0, 0],
  ['splash_edge_rt', 1, 0],
  ['splash_edge_lb', 0, 1],
  ['splash_edge_rb', 1, 1],
  ['splash_edge_t', 0.5, 0],
  ['splash_edge_b', 0.5, 1],
]

const iconTextSize = 32
const lineWidth = 400

/** Chinese players see author and studio, all others the game's account. None of the accounts exists. */
const makers = [
  { picture: 'dunmoth', name: '@Dunmoth' },
  { picture: 'reedfox', name: '@Reedfox' },
]
const account = { english: '@tobrel-last-page', other: '@tobrel-saigo-page' }

/** Who has made the game, in the colours of the hour. */
export class Sprite_SplashScreen extends Sprite {
  /**
   * Kept, so that background, edges and text agree even if the hour changes while they are made.
   */
  private readonly _isNight = isNight()
  private readonly _edgeSprite = new Sprite()

  constructor() {
    super()
    this.createBackground()
    this.createEdge()
    this.createIcon()
  }

  private createBackground(): void {
    this.addChild(new Shape().rect(0, 0, view.width, view.height).fill(this._isNight ? black : white))
  }

  private createEdge(): void {
    for (const [name, x, y] of edges) {
      const edge = this._edgeSprite.addChild(new Sprite(ImageManager.loadUI(name)))
      edge.anchor.set(x, y)
      edge.position.set(view.width * x, view.height * y)
    }
    // The edge pictures exist in one colouring only. The filter sits on their common parent, so it
    // inverts all six together and leaves mascot and names as they are; false sets the matrix
    // afresh instead of multiplying it with the present one.
    if (this._isNight) {
      const negative = new ColorMatrixFilter()
      negative.negative(false)
      this._edgeSprite.filters = [negative]
    }
    this.addChild(this._edgeSprite)
  }

  private createIcon(): void {
    if ($dataLanguage === 'schinese') this.addMakers()
    else this.addAccount()
  }

  private addMakers(): void {
    for (const [i, { picture, name }] of makers.entries()) {
      // Two makers stand at one third and two thirds of the width. A third entry would land on the
      // right edge, as the divisor is fixed.
      const x = (view.width * (i + 1)) / 3
      const y = view.height / 2 - iconTextSize
      const mark = this.addChild(new Sprite(ImageManager.loadUI(picture)))
      mark.anchor.set(0.5)
      mark.position.set(x, y)
      // Measured on the first picture for both, so that the names stand at one height even if the
      // pictures differ. The middle of the name is 48 below the picture's lower edge, which leaves
      // a gap of 32 above the text box.
      const { height } = ImageManager.loadUI(makers[0]!.picture)
      this.addLine(name, x, y + height / 2 + iconTextSize * 1.5)
    }
  }

  private addAccount(): void {
    const mascot = new Sprite(ImageManager.loadUI('tobrel_logo'))
    // Slipped in beneath the edges but above the background, so the edge pictures overlap the
    // mascot.
    this.addChildAt(mascot, this.getChildIndex(this._edgeSprite))
    mascot.anchor.set(1)
    mascot.position.set(view.width / 2, view.height)
    const [x, y] = [view.width / 2, view.height / 2]
    // The offsets are for the middle of a box 400 wide: with 200, as in the next line, the box
    // begins exactly at the middle of the screen.
    this.addLine('Twitter:', x + 120, y - 30, 2)
    this.addLine($dataLanguage === 'english' ? account.english : account.other, x + 200, y + 30, 2)
  }

  private addLine(text: string, x: number, y: number, letterSpacing = 0): void {
    const bitmap = new Bitmap(lineWidth, iconTextSize)
    const textColor = this._isNight ? '#ffffff' : '#000000'
    Object.assign(bitmap, { fontSize: iconTextSize, textColor, outlineWidth: 0 })
    // Goes straight to the canvas context, and has to be set before the text is drawn.
    bitmap.context.letterSpacing = `${letterSpacing}px`
    bitmap.drawText(text, 0, 0, lineWidth, iconTextSize, 'center')
    const line = this.addChild(new DrawnSprite(bitmap))
    line.anchor.set(0.5)
    line.position.set(x, y)
  }
}
