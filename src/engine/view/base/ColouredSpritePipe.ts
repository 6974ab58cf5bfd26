import {
  BatchableSprite,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Sprite as PixiSprite,
  type Renderer,
  type RenderPipe,
  Texture,
} from 'pixi.js'
import { ColouredBatcher } from './ColouredBatcher.ts'

/** What is read of a sprite beside its picture: its two colours, packed. */
interface ColouredSprite extends PixiSprite {
  readonly blendWord: number
  readonly toneWord: number
}

class ColouredQuad extends BatchableSprite {
  override batcherName = 'coloured'
  /** Many sprites have no picture of their own and only carry others: they are in no batch. */
  isDrawn = false

  get blendWord(): number {
    return (this.renderable as ColouredSprite).blendWord
  }

  get toneWord(): number {
    return (this.renderable as ColouredSprite).toneWord
  }
}

/** Draws all our sprites, coloured or not: changing between two pipes would tear their batches apart. */
export class ColouredSpritePipe implements RenderPipe<ColouredSprite> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'colouredSprite' } as const
  private readonly renderer: Renderer

  constructor(renderer: Renderer) {
    this.renderer = renderer
  }

  addRenderable(sprite: ColouredSprite, instructions: InstructionSet): void {
    const quad = this.freshQuad(sprite)
    quad.isDrawn = hasPicture(sprite)
    if (quad.isDrawn) this.renderer.renderPipes.batch.addToBatch(quad, instructions)
  }

  updateRenderable(sprite: ColouredSprite): void {
    const quad = this.freshQuad(sprite)
    if (quad.isDrawn) quad._batcher.updateElement(quad)
  }

  /** Answers whether the batches must be made anew. */
  validateRenderable(sprite: ColouredSprite): boolean {
    const quad = this.quadOf(sprite)
    if (quad.isDrawn !== hasPicture(sprite)) return true
    return quad.isDrawn && !quad._batcher.checkAndUpdateTexture(quad, sprite.texture)
  }

  destroy(): void {}

  private freshQuad(sprite: ColouredSprite): ColouredQuad {
    const quad = this.quadOf(sprite)
    if (sprite.didViewUpdate) {
      quad.bounds = sprite.visualBounds
      quad.texture = sprite.texture
    }
    return quad
  }

  private quadOf(sprite: ColouredSprite): ColouredQuad {
    const known = sprite._gpuData[this.renderer.uid] as ColouredQuad | undefined
    if (known) return known
    const quad = new ColouredQuad()
    quad.renderable = sprite
    quad.transform = sprite.groupTransform
    quad.texture = sprite.texture
    quad.bounds = sprite.visualBounds
    quad.roundPixels = (this.renderer._roundPixels | sprite._roundPixels) as 0 | 1
    sprite._gpuData[this.renderer.uid] = quad
    return quad
  }
}

const hasPicture = ({ texture }: ColouredSprite) => texture !== Texture.EMPTY

extensions.add(ColouredBatcher, ColouredSpritePipe)
