import {
  Buffer,
  BufferUsage,
  Geometry,
  GlProgram,
  Mesh,
  Shader,
  type TextureSource,
  UniformGroup,
} from 'pixi.js'
import { FLOATS_PER_TILE } from './TileBatch.ts'

const vertex = /* glsl */ `#version 300 es
precision highp float;

in vec2 aPosition;
in vec2 aPlace;
in vec2 aCell;
in float aOrientation;
in vec4 aFrames;

uniform mat3 uProjectionMatrix;
uniform mat3 uWorldTransformMatrix;
uniform vec4 uWorldColorAlpha;
uniform mat3 uTransformMatrix;
uniform vec4 uColor;
uniform vec2 uTileSize;
uniform vec2 uClock;

out vec2 vPixel;
flat out vec2 vCell;
flat out vec4 vColour;

void main() {
  vec3 place = vec3(aPlace + aPosition * uTileSize, 1.0);
  vec2 screen = (uProjectionMatrix * uWorldTransformMatrix * uTransformMatrix * place).xy;
  gl_Position = vec4(screen, 0.0, 1.0);

  int orientation = int(aOrientation);
  vec2 corner = aPosition;
  if ((orientation & 1) != 0) corner.x = 1.0 - corner.x;
  if ((orientation & 2) != 0) corner.y = 1.0 - corner.y;
  if ((orientation & 4) != 0) corner = corner.yx;

  float clock = aFrames.y > 0.0 ? uClock.x : uClock.y;
  vCell = aCell + aFrames.yz * mod(floor(clock / aFrames.w), aFrames.x);
  vPixel = corner * uTileSize;
  vColour = uColor * uWorldColorAlpha;
}`

// whole pixels are counted within the tile: it looks the same wherever its cell lies, also in an enlarged map
const fragment = /* glsl */ `#version 300 es
precision highp float;

in vec2 vPixel;
flat in vec2 vCell;
flat in vec4 vColour;
uniform sampler2D uTexture;
uniform vec2 uTileSize;
out vec4 finalColor;

void main() {
  vec2 pixel = vCell + clamp(floor(vPixel), vec2(0.0), uTileSize - 1.0) + 0.5;
  finalColor = texture(uTexture, pixel / vec2(textureSize(uTexture, 0))) * vColour;
}`

/** Steps that tile animations have run: one clock for frames side by side, one for frames below each other. */
export type TileClock = UniformGroup<{ uClock: { value: Float32Array; type: 'vec2<f32>' } }>

export function createTileClock(x = 0, y = 0): TileClock {
  return new UniformGroup({ uClock: { value: new Float32Array([x, y]), type: 'vec2<f32>' } })
}

export function tick(clock: TileClock): void {
  const time = clock.uniforms.uClock
  time[0]!++
  time[1]!++
}

/** All tiles of a layer that come from one picture. Animated tiles find their frame on the graphics card. */
export class TileMesh extends Mesh<Geometry, Shader> {
  constructor(
    tiles: Float32Array,
    source: TextureSource,
    tileWidth: number,
    tileHeight: number,
    clock: TileClock,
  ) {
    super({
      geometry: geometryOf(tiles),
      shader: new Shader({
        glProgram: GlProgram.from({ vertex, fragment, name: 'tiles' }),
        resources: {
          uTexture: source,
          uSampler: source.style,
          clock,
          size: { uTileSize: { value: new Float32Array([tileWidth, tileHeight]), type: 'vec2<f32>' } },
        },
      }),
    })
  }

  override destroy(): void {
    this.geometry.destroy(true)
    this.shader?.destroy()
    super.destroy()
  }
}

function geometryOf(tiles: Float32Array): Geometry {
  const buffer = new Buffer({ data: tiles, usage: BufferUsage.VERTEX | BufferUsage.STATIC })
  const one = { buffer, stride: FLOATS_PER_TILE * 4, instance: true } as const
  return new Geometry({
    attributes: {
      aPosition: { buffer: new Float32Array([0, 0, 1, 0, 1, 1, 0, 1]), format: 'float32x2' },
      aPlace: { ...one, offset: 0, format: 'float32x2' },
      aCell: { ...one, offset: 8, format: 'float32x2' },
      aOrientation: { ...one, offset: 16, format: 'float32' },
      aFrames: { ...one, offset: 20, format: 'float32x4' },
    },
    indexBuffer: [0, 1, 2, 0, 2, 3],
    instanceCount: tiles.length / FLOATS_PER_TILE,
  })
}
