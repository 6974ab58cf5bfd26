import { defaultFilterVert, GlProgram } from 'pixi.js'
import { BevelFilter } from 'pixi-filters'

/** The renderer's own takes alpha twice, so that whatever fades turns black first. */
const fragment = /* glsl */ `
  in vec2 vTextureCoord;
  out vec4 finalColor;
  uniform sampler2D uTexture;
  uniform highp vec4 uInputSize;
  uniform vec2 uTransform;
  uniform vec3 uLightColor;
  uniform float uLightAlpha;
  uniform vec3 uShadowColor;
  uniform float uShadowAlpha;

  void main(void) {
    vec2 away = uTransform * uInputSize.zw;
    vec4 color = texture(uTexture, vTextureCoord);
    float light = clamp((color.a - texture(uTexture, vTextureCoord - away).a) * uLightAlpha, 0.0, 1.0);
    float shadow = clamp((color.a - texture(uTexture, vTextureCoord + away).a) * uShadowAlpha, 0.0, 1.0);
    color.rgb = mix(color.rgb, uLightColor * color.a, light);
    color.rgb = mix(color.rgb, uShadowColor * color.a, shadow);
    finalColor = color;
  }
`

/** A bevel: paper has a bright edge toward the lamp, and a dark one away from it. */
export class CutOutEdge extends BevelFilter {
  constructor() {
    super()
    this.glProgram = GlProgram.from({ vertex: defaultFilterVert, fragment, name: 'cut-out-edge' })
  }
}
