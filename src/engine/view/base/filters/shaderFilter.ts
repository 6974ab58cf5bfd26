import 'pixi.js/filters'
import { defaultFilterVert, Filter, GlProgram, UniformGroup } from 'pixi.js'

/** A filter whose parameters are plain number properties, so that tweens and map records can write them. */
export type ShaderFilter<Name extends string> = Filter & Record<Name, number>

const program = (names: string[], body: string) => /* glsl */ `
  in vec2 vTextureCoord;
  out vec4 finalColor;
  uniform sampler2D uTexture;
  uniform highp vec4 uInputSize;
  uniform highp vec4 uOutputFrame;
  ${names.map(name => `uniform float ${name};`).join('\n')}

  vec4 paint(vec4 c, vec2 u) {
    ${body}
  }

  void main(void) {
    finalColor = paint(texture(uTexture, vTextureCoord), vTextureCoord * uInputSize.xy / uOutputFrame.zw);
  }
`

/**
 * Makes a filter from the body of a GLSL function that answers a pixel's new colour. It knows `c`, the colour there
 * (red, green and blue multiplied by alpha), `u`, the place in the filtered area from 0 to 1, and the parameters by
 * name. Whoever needs `u` to span the screen gives the filtered container a `filterArea`.
 */
export function shaderFilter<Name extends string>(
  body: string,
  parameters: Record<Name, number> = {} as Record<Name, number>,
): ShaderFilter<Name> {
  const names = Object.keys(parameters) as Name[]
  const group = new UniformGroup(
    Object.fromEntries(names.map(name => [name, { value: parameters[name], type: 'f32' as const }])),
  )
  const filter = new Filter({
    glProgram: GlProgram.from({ vertex: defaultFilterVert, fragment: program(names, body) }),
    resources: names.length > 0 ? { parameters: group } : {},
  })
  const uniforms = group.uniforms as Record<string, number>
  for (const name of names)
    Object.defineProperty(filter, name, {
      get: () => uniforms[name],
      set: (value: number) => {
        uniforms[name] = value
      },
    })
  return filter as ShaderFilter<Name>
}
