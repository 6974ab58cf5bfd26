import { ImageManager } from '../base/ImageManager.ts'
import { Sprite } from '../base/Sprite.ts'
import { type LayeredModel, layeredModels, type ModelLayer, type Track } from './LayeredModel.ts'
import { MotionPlayer } from './MotionPlayer.ts'

interface Part {
  sprite: Sprite
  /** Where it stands at rest. */
  x: number
  y: number
}

/** A moving figure of layered pictures; a sprite in every other way, with its left top corner at its place. */
export class Sprite_Live2D extends Sprite {
  private readonly parts = new Map<string, Part>()
  private readonly player: MotionPlayer | null = null
  private readonly life: MotionPlayer | null = null
  private readonly lips: MotionPlayer | null = null
  /** Lips that have opened close before they rest. */
  talks = false

  constructor(name = '') {
    super()
    const model = layeredModels.get(name)
    if (!model) return
    for (const layer of model.layers) this.addLayer(name, model, layer)
    this.player = new MotionPlayer(model.motions)
    // or figures that come together would blink together
    this.life = ownMotion(model, 'life', this.spriteId * 7)
    this.lips = ownMotion(model, 'talk')
  }

  /** Without a model a still portrait stands in. */
  static exists(name: string): boolean {
    return layeredModels.has(name)
  }

  private addLayer(name: string, model: LayeredModel, layer: ModelLayer): void {
    const carrier = model.layers.find(other => other.name === layer.on)
    const parent = layer.on ? this.parts.get(layer.on)?.sprite : this
    if (!parent) throw new Error(`The figure "${name}" has no layer "${layer.on}" before "${layer.name}"`)
    const [pivotX, pivotY] = layer.pivot ?? [layer.x, layer.y]
    const x = pivotX - (carrier?.x ?? 0)
    const y = pivotY - (carrier?.y ?? 0)
    const sprite = new Sprite(ImageManager.loadBitmap(`img/live2d/${name}/`, layer.picture))
    sprite.pivot.set(pivotX - layer.x, pivotY - layer.y)
    sprite.position.set(x, y)
    if (layer.hidden) sprite.alpha = 0
    parent.addChild(sprite)
    this.parts.set(layer.name, { sprite, x, y })
  }

  /** Starts when the running motion has come round. */
  playMotion(motion: string): void {
    this.player?.play(motion)
  }

  override update(): void {
    super.update()
    const { player, life, lips } = this
    player?.pose(this.movePart)
    player?.step()
    life?.pose(this.movePart)
    life?.step()
    lips?.pose(this.movePart)
    if (this.talks || !lips?.isAtStart()) lips?.step()
  }

  private readonly movePart = ({ layer, moves }: Track, value: number): void => {
    const part = this.parts.get(layer)
    if (!part) return
    const { sprite } = part
    if (moves === 'x') sprite.x = part.x + value
    else if (moves === 'y') sprite.y = part.y + value
    else if (moves === 'rotation') sprite.angle = value
    else if (moves === 'alpha') sprite.alpha = value
    else sprite.scale[moves === 'scaleX' ? 'x' : 'y'] = value
  }
}

function ownMotion({ motions }: LayeredModel, name: string, time = 0): MotionPlayer | null {
  if (!motions[name]) return null
  const player = new MotionPlayer(motions)
  player.play(name, time)
  return player
}
