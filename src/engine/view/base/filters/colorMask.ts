import type { Filter } from 'pixi.js'
import { shaderFilter } from './shaderFilter.ts'

const colour = (r: number, g: number, b: number) =>
  `vec3(${[r, g, b].map(channel => (channel / 255).toFixed(5)).join(', ')})`

/** Turns a picture into a silhouette of its own shape in one colour, 0 to 255 each. */
export function colorMaskShader(r: number, g: number, b: number): Filter {
  return shaderFilter(`return vec4(${colour(r, g, b)} * c.a, c.a);`)
}

/** Opaque: the colour where the picture is clear, black where it isn't. */
export function colorMaskShaderReverse(r: number, g: number, b: number): Filter {
  return shaderFilter(`return vec4(c.a <= 0.5 ? ${colour(r, g, b)} : vec3(0.0), 1.0);`)
}
