/*
 * Packs sprites into one interleaved vertex buffer, so that quads with different blend colours and
 * tones can share a draw call. Each corner carries its own two colour words, which the shader
 * reads as attributes instead of uniforms. Every batcher gets its own geometry, while the shaders
 * are shared through a map in this module. The attribute offsets and the order in which corners
 * are written describe the same layout and must change together.
 */
import {
  type BatchableMeshElement,
  type BatchableQuadElement,
  Batcher,
  type BatcherOptions,
  Buffer,
  BufferUsage,
  colorBitGl,
  compileHighShaderGlProgram,
  type DefaultBatchableQuadElement,
  ExtensionType,
  Geometry,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  roundPixelsBitGl,
  Shader,
} from 'pixi.js'
import { blendBit } from './colouredBatch.glsl.ts'

/** Place, place in the texture, tint, texture number, blend colour, tone: four bytes a word. */
const WORDS = 8

export interface ColouredQuad extends DefaultBatchableQuadElement {
  blendWord: number
  toneWord: number
}

function makeGeometry(): Geometry {
  const corners = new Buffer({
    data: new Float32Array(1),
    usage: BufferUsage.VERTEX | BufferUsage.COPY_DST,
    shrinkToFit: false,
  })
  const indexBuffer = new Buffer({
    data: new Uint32Array(1),
    usage: BufferUsage.INDEX | BufferUsage.COPY_DST,
    shrinkToFit: false,
  })
  // Offsets count in words of four bytes: word 5 starts at byte 20 of a corner's 32.
  const attribute = (format: 'float32x2' | 'unorm8x4' | 'uint16x2' | 'snorm8x4', word: number) => ({
    buffer: corners,
    format,
    stride: WORDS * 4,
    offset: word * 4,
  })
  return new Geometry({
    attributes: {
      aPosition: attribute('float32x2', 0),
      aUV: attribute('float32x2', 2),
      aColor: attribute('unorm8x4', 4),
      aTextureIdAndRound: attribute('uint16x2', 5),
      aBlend: attribute('unorm8x4', 6),
      aTone: attribute('snorm8x4', 7),
    },
    indexBuffer,
  })
}

const shaders = new Map<number, Shader>()

function shaderFor(maxTextures: number): Shader {
  let shader = shaders.get(maxTextures)
  // Compiled once for each texture limit; later batchers with the same limit get the same shader
  // object.
  if (!shader) {
    const glProgram = compileHighShaderGlProgram({
      name: 'coloured-batch',
      bits: [colorBitGl, generateTextureBatchBitGl(maxTextures), blendBit, roundPixelsBitGl],
    })
    shader = new Shader({
      glProgram,
      resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
    })
    shaders.set(maxTextures, shader)
  }
  return shader
}

/** Draws sprites in common batches whatever their blend colours and tones: no filter, no texture of their own. */
export class ColouredBatcher extends Batcher {
  static extension = { type: [ExtensionType.Batcher], name: 'coloured' } as const
  name = 'coloured'
  geometry = makeGeometry()
  shader: Shader
  protected vertexSize = WORDS

  constructor(options: BatcherOptions) {
    super(options)
    // Only after `super`, which sets `maxTextures`.
    this.shader = shaderFor(this.maxTextures)
  }

  packAttributes(_element: BatchableMeshElement): void {
    throw new Error('Only sprites are drawn in coloured batches')
  }

  packQuadAttributes(
    quad: BatchableQuadElement,
    floats: Float32Array,
    words: Uint32Array,
    index: number,
    textureId: number,
  ): void {
    // Corners go round the quad from minX, minY, each paired with its own texture corner; one quad
    // fills 4 × 8 = 32 words.
    const { minX, minY, maxX, maxY } = quad.bounds
    const uvs = quad.texture.uvs
    this.packCorner(quad, floats, words, index, textureId, minX, minY, uvs.x0, uvs.y0)
    this.packCorner(quad, floats, words, index + WORDS, textureId, maxX, minY, uvs.x1, uvs.y1)
    this.packCorner(quad, floats, words, index + WORDS * 2, textureId, maxX, maxY, uvs.x2, uvs.y2)
    this.packCorner(quad, floats, words, index + WORDS * 3, textureId, minX, maxY, uvs.x3, uvs.y3)
  }

  private packCorner(
    quad: BatchableQuadElement,
    floats: Float32Array,
    words: Uint32Array,
    index: number,
    textureId: number,
    x: number,
    y: number,
    u: number,
    v: number,
  ): void {
    const { transform, color, roundPixels, blendWord, toneWord } = quad as ColouredQuad
    // The transform is applied here, so quads that move differently still fit in one batch.
    floats[index] = transform.a * x + transform.c * y + transform.tx
    floats[index + 1] = transform.b * x + transform.d * y + transform.ty
    floats[index + 2] = u
    floats[index + 3] = v
    words[index + 4] = color
    // Two 16-bit halves: texture 3 with rounding 1 gives 0x00030001, which a little-endian machine
    // reads as the pair (1, 3).
    words[index + 5] = (textureId << 16) | (roundPixels & 0xffff)
    words[index + 6] = blendWord
    words[index + 7] = toneWord
  }
}
