import 'pixi.js/filters'
import { defaultFilterVert, Filter, GlProgram, UniformGroup } from 'pixi.js'

const fragment = /* glsl */ `
  in vec2 vTextureCoord;
  out vec4 finalColor;
  uniform sampler2D uTexture;
  uniform vec4 blendColor;

  void main(void) {
    finalColor = texture(uTexture, vTextureCoord) * blendColor;
  }
`

/** Shades whatever it is put on. Where a `tint` does the same, that is cheaper. */
export class ColorMultiplyFilter extends Filter {
  private readonly group: UniformGroup

  constructor() {
    const group = new UniformGroup({
      blendColor: { value: new Float32Array([1, 1, 1, 1]), type: 'vec4<f32>' },
    })
    super({
      glProgram: GlProgram.from({ vertex: defaultFilterVert, fragment }),
      resources: { parameters: group },
    })
    this.group = group
  }

  /** Red, green, blue and alpha, 0 to 1. */
  get blendColor(): Float32Array {
    return this.group.uniforms.blendColor as Float32Array
  }

  set blendColor(colour: ArrayLike<number>) {
    this.blendColor.set(colour)
  }

  /** 0 to 255 each; alpha stays. */
  setBlendColor(r: number, g: number, b: number): void {
    this.blendColor.set([r / 255, g / 255, b / 255])
  }
}
