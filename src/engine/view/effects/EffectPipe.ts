import {
  Buffer,
  BufferUsage,
  ExtensionType,
  extensions,
  Geometry,
  GlProgram,
  type Instruction,
  type InstructionPipe,
  type InstructionSet,
  type RenderPipe,
  Shader,
  State,
  type WebGLRenderer,
} from 'pixi.js'
import type { EffectView } from './EffectView.ts'
import { ParticleBatch, WORDS } from './ParticleBatch.ts'
import { fragment, vertex } from './particles.glsl.ts'

const NAME = 'effect'
const STRIDE = WORDS * 4

interface EffectInstruction extends Instruction {
  views: EffectView[]
}

/** Draws effects that follow each other in depth as one batch. */
class EffectPipe implements RenderPipe<EffectView>, InstructionPipe<EffectInstruction> {
  static extension = { type: [ExtensionType.WebGLPipes], name: NAME } as const

  private readonly renderer: WebGLRenderer
  private readonly batch = new ParticleBatch()
  private readonly buffer = new Buffer({
    data: this.batch.floats,
    usage: BufferUsage.VERTEX | BufferUsage.COPY_DST,
  })
  private readonly geometry = geometryOver(this.buffer)
  private readonly shader = new Shader({ glProgram: GlProgram.from({ vertex, fragment, name: NAME }) })
  private readonly state = State.for2d()

  constructor(renderer: WebGLRenderer) {
    this.renderer = renderer
  }

  addRenderable(view: EffectView, instructions: InstructionSet): void {
    this.renderer.renderPipes.batch.break(instructions)
    const last = instructions.instructions[instructions.instructionSize - 1] as EffectInstruction | undefined
    if (last?.renderPipeId === NAME) last.views.push(view)
    else instructions.add({ renderPipeId: NAME, canBundle: false, views: [view] } as EffectInstruction)
  }

  /** Everything is read anew for each drawn frame. */
  updateRenderable(): void {}

  validateRenderable(): boolean {
    return false
  }

  execute({ views }: EffectInstruction): void {
    const { batch, renderer, shader } = this
    batch.count = 0
    for (const view of views) if (view.isRenderable) view.drawInto(batch)
    if (batch.count === 0) return
    this.buffer.update(batch.count * STRIDE)
    shader.groups[100] = renderer.globalUniforms.bindGroup
    renderer.encoder.draw({
      geometry: this.geometry,
      shader,
      state: this.state,
      instanceCount: batch.count,
    })
  }

  destroy(): void {
    this.geometry.destroy(true)
    this.shader.destroy()
  }
}

function geometryOver(buffer: Buffer): Geometry {
  const one = { buffer, stride: STRIDE, instance: true } as const
  return new Geometry({
    attributes: {
      aCorner: { buffer: new Float32Array([-1, -1, 1, -1, 1, 1, -1, 1]), format: 'float32x2' },
      aPlace: { ...one, offset: 0, format: 'float32x2' },
      aAxes: { ...one, offset: 8, format: 'float32x4' },
      aShape: { ...one, offset: 24, format: 'float32' },
      aColour: { ...one, offset: 28, format: 'unorm8x4' },
      aCore: { ...one, offset: 32, format: 'unorm8x4' },
    },
    indexBuffer: [0, 1, 2, 0, 2, 3],
  })
}

extensions.add(EffectPipe)
