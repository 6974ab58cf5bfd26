import { Container, Sprite, Texture } from 'pixi.js'
import { view } from '../../model/ports.ts'
import { addedColour, multipliedColour, screenColour } from './screenColour.ts'

/** A shaken map must not show an edge without colour. */
const MARGIN = 64

/** Tone and flash of the screen, as one layer of light and one of shade. */
export class ColourLayers extends Container {
  private readonly light = this.addChild(layer('add'))
  private readonly shade = this.addChild(layer('multiply'))
  private readonly colour = [0, 0, 0]

  show(tone: readonly number[], flash: readonly number[]): void {
    screenColour(tone, flash, this.colour)
    cover(this.light, addedColour(this.colour), 0x000000)
    cover(this.shade, multipliedColour(this.colour), 0xffffff)
  }
}

function layer(blendMode: 'add' | 'multiply'): Sprite {
  const sprite = new Sprite(Texture.WHITE)
  sprite.blendMode = blendMode
  sprite.position.set(-MARGIN)
  return sprite
}

function cover(sprite: Sprite, colour: number, without: number): void {
  sprite.visible = colour !== without
  sprite.tint = colour
  sprite.scale.set(
    (view.width + 2 * MARGIN) / sprite.texture.width,
    (view.height + 2 * MARGIN) / sprite.texture.height,
  )
}
