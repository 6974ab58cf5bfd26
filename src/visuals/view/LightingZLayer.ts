import { Geometry, GlProgram, Mesh, Shader } from 'pixi.js'
import { $gameMap } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { lightPerElement, maxLight } from '../MapLight.ts'

/** Pixels beyond the picture: it may shake. */
const margin = 200
const white = 0xffffff

const vertex = /* glsl */ `#version 300 es
precision highp float;

in vec2 aPosition;
uniform mat3 uProjectionMatrix;
uniform mat3 uWorldTransformMatrix;
uniform mat3 uTransformMatrix;
uniform float uZoom;
out vec2 vPlace;

void main() {
  vPlace = aPosition / uZoom;
  vec2 screen = (uProjectionMatrix * uWorldTransformMatrix * uTransformMatrix * vec3(aPosition, 1.0)).xy;
  gl_Position = vec4(screen, 0.0, 1.0);
}`

/** The strongest light wins in each channel; none makes it darker than its surroundings. */
const fragment = /* glsl */ `#version 300 es
precision highp float;

in vec2 vPlace;
uniform vec4 uAmbient;
uniform float uLights[${maxLight * lightPerElement}];
out vec4 finalColor;

void main() {
  vec3 most = vec3(0.0);
  for (int i = 0; i < ${maxLight * lightPerElement}; i += ${lightPerElement}) {
    vec2 middle = vec2(uLights[i], uLights[i + 1]);
    vec3 light = vec3(uLights[i + 2], uLights[i + 3], uLights[i + 4]);
    float share = max(0.0, 1.0 - distance(vPlace, middle) / max(1.0, uLights[i + 5]));
    most = max(most, share * (light - uAmbient.rgb));
  }
  finalColor = vec4(uAmbient.rgb + most, uAmbient.a);
}`

/** Covers the picture at its depth: darkens it except where lights are, or adds their glow. */
export class LightingZLayer extends Mesh<Geometry, Shader> {
  readonly z: number
  private readonly isUpper: boolean
  private readonly isGlow: boolean
  private readonly ambient: Float32Array
  private readonly lights: Float32Array

  constructor(z: number, isUpper: boolean, isGlow: boolean) {
    const ambient = new Float32Array(4)
    const lights = new Float32Array(maxLight * lightPerElement)
    const [left, top, right, bottom] = [-margin, -margin, view.width + margin, view.height + margin]
    super({
      geometry: new Geometry({
        attributes: { aPosition: new Float32Array([left, top, right, top, right, bottom, left, bottom]) },
        indexBuffer: [0, 1, 2, 0, 2, 3],
      }),
      shader: new Shader({
        glProgram: GlProgram.from({ vertex, fragment, name: 'light' }),
        resources: {
          light: {
            uAmbient: { value: ambient, type: 'vec4<f32>' },
            uZoom: { value: 1, type: 'f32' },
            uLights: { value: lights, type: 'f32', size: lights.length },
          },
        },
      }),
    })
    this.z = z
    this.isUpper = isUpper
    this.isGlow = isGlow
    this.ambient = ambient
    this.lights = lights
    this.blendMode = isGlow ? 'add' : 'multiply'
  }

  /** Where it isn't dark, there is nothing to light up. */
  update(): void {
    const colour = $gameMap.ambientLight(this.isUpper)
    this.visible = colour !== white
    if (!this.visible) return
    this.updateZoom($gameMap.scale())
    if (!this.isGlow)
      this.ambient.set([(colour >> 16) / 255, ((colour >> 8) & 255) / 255, (colour & 255) / 255, 1])
    $gameMap.getEventLightShaderUniform(this.isUpper, this.isGlow, this.lights)
  }

  /** However large the map is shown, darkness fills the screen, and lights stay where their lamps are. */
  private updateZoom(zoom: number): void {
    this.scale.set(1 / zoom)
    this.shader!.resources.light.uniforms.uZoom = zoom
  }

  override destroy(): void {
    this.geometry.destroy(true)
    this.shader?.destroy()
    super.destroy()
  }
}
