import { Container, Rectangle } from 'pixi.js'
import { view } from '../../engine/model/ports.ts'
import { type ShaderFilter, shaderFilter } from '../../engine/view/base/filters/shaderFilter.ts'
import type { Opening } from './openings.ts'

/** Pixels: the drawn line around an opening, and the lamplight on the paper behind it. */
const line = 3
const glow = 26
const rim = line + glow

/**
 * GLSL: how far the point `p` of the screen lies outside of an opening. `size` is that of the moment, below 0 before
 * there is anything to see.
 */
const distances: Readonly<Record<Opening['shape'], string>> = {
  circle: 'length(p - middle) - size',
  left: 'p.x - size',
  top: 'p.y - size',
  right: 'screen.x - p.x - size',
  bottom: 'screen.y - p.y - size',
  // a face that is three quarters as high as wide, and an ear on either side
  cat: `min(
      length(vec2(max(q.x - 0.25, 0.0), q.y)) - 0.75,
      max(max(dot(q - tip, vec2(0.991, -0.137)), dot(q - tip, vec2(-0.651, -0.759))), q.y)
    ) * scale - min(size, 0.0)`,
}

const opening = (shape: Opening['shape'], i: number) => /* glsl */ `{
    float size = size${i};
    vec2 middle = vec2(x${i}, y${i});
    float scale = max(size / 0.75, 1.0);
    vec2 q = vec2(abs(p.x - middle.x), p.y - middle.y) / scale;
    vec2 tip = vec2(0.84, -1.16);
    outside = min(outside, ${distances[shape]});
  }`

const shader = (openings: readonly Opening[]) => /* glsl */ `
    vec2 screen = uOutputFrame.zw;
    vec2 p = u * screen;
    float outside = 1e5;
    ${openings.map(({ shape }, i) => opening(shape, i)).join('\n')}
    vec3 ink = vec3(0.231, 0.078, 0.141);
    vec3 lamplight = vec3(1.0, 0.957, 0.839);
    float dark = smoothstep(0.0, 1.0, (outside - ${line}.0) / ${glow}.0);
    vec3 paper = mix(lamplight, c.rgb, dark);
    return vec4(mix(ink, paper, clamp(outside - ${line}.0, 0.0, 1.0)), 1.0) * clamp(outside, 0.0, 1.0);
  `

/** Lies over a place and opens on it; or closes, and then stays. */
export class Sprite_Cover extends Container {
  private readonly openings: readonly Opening[]
  private readonly closes: boolean
  private readonly duration: number
  private readonly look: ShaderFilter<string>
  private age = 0

  /** `hold`: steps that it is closed at the end, before anybody may leave. */
  constructor(picture: Container, openings: readonly Opening[], closes = false, hold = 0) {
    super()
    this.openings = openings
    this.closes = closes
    this.duration = Math.max(...openings.map(({ delay, time }) => delay + time)) + hold
    const numbers = openings.flatMap(({ x, y }, i) => [
      [`x${i}`, x],
      [`y${i}`, y],
      [`size${i}`, 0],
    ])
    this.look = shaderFilter(shader(openings), Object.fromEntries(numbers))
    this.filters = [this.look]
    this.filterArea = new Rectangle(0, 0, view.width, view.height)
    this.addChild(picture)
    this.draw()
  }

  /** One step. Wide open, it goes away. */
  update(): void {
    this.age++
    if (this.isRunning() || this.closes) this.draw()
    else this.destroy()
  }

  isRunning(): boolean {
    return this.age < this.duration
  }

  private draw(): void {
    for (const [i, { shape, size, delay, time }] of this.openings.entries()) {
      const share = Math.min(Math.max((this.age - delay) / time, 0), 1)
      const open = this.closes ? 1 - share : share
      const grown = shape === 'cat' ? open ** 3 : open
      this.look[`size${i}`] = grown * (size + rim) - rim
    }
  }

  /** With the picture, which nobody else shows. */
  override destroy(): void {
    if (this.destroyed) return
    super.destroy({ children: true, texture: true, context: true })
    this.look.destroy()
  }
}
