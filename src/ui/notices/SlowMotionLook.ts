import type { Container, Filter } from 'pixi.js'
import { AdvancedBloomFilter, ZoomBlurFilter } from 'pixi-filters'
import { $gameMap } from '../../engine/model/game.ts'
import { ports, view } from '../../engine/model/ports.ts'
import { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'

const bloom = { from: 0.6, step: 0.02, strength: 0.3 } as const
const blur = { innerRadius: 240, rise: 0.1, most: 0.2, fall: 0.005 } as const
const dark = { most: 0.6, step: 0.0075, from: 0.4, width: 0.25 } as const

/** Darker towards the edges. */
function vignette(): Bitmap {
  const [width, height] = [256, 144]
  const bitmap = new Bitmap(width, height)
  const { context } = bitmap
  context.scale(width, height)
  const gradient = context.createRadialGradient(0.5, 0.5, dark.from, 0.5, 0.5, dark.from + dark.width)
  gradient.addColorStop(0, 'rgba(0, 0, 0, 0)')
  gradient.addColorStop(1, 'rgba(0, 0, 0, 1)')
  context.fillStyle = gradient
  context.fillRect(0, 0, 1, 1)
  context.setTransform(1, 0, 0, 1, 0, 0)
  bitmap.changed()
  return bitmap
}

/** How slow time looks and sounds: a flash, a pulse towards the middle, darkness at the edges, dull music. */
export class SlowMotionLook {
  private readonly scene: Container
  private readonly bloom = new AdvancedBloomFilter({ threshold: bloom.from, bloomScale: bloom.strength })
  private readonly blur = new ZoomBlurFilter({ innerRadius: blur.innerRadius, strength: 0 })
  private readonly edges = new DrawnSprite(vignette())
  private isSlow = $gameMap.deltaTime() !== 1
  private isRising = false

  constructor(scene: Container) {
    this.scene = scene
    this.blur.center = { x: view.width / 2, y: view.height / 2 }
    this.edges.scale.set(view.width / this.edges.width, view.height / this.edges.height)
    this.edges.alpha = this.isSlow ? dark.most : 0
    scene.addChild(this.edges)
  }

  /** When the scene begins. */
  muffle(): void {
    ports.sound.setBgmMuffle(this.isSlow)
  }

  update(): void {
    const isSlow = $gameMap.deltaTime() !== 1
    if (isSlow !== this.isSlow) {
      this.isSlow = isSlow
      this.muffle()
      this.enable(this.bloom, isSlow)
      this.enable(this.blur, isSlow)
      this.bloom.threshold = bloom.from
      this.blur.strength = 0
      this.isRising = true
    }
    if (isSlow) this.updatePulse()
    const alpha = this.edges.alpha + (isSlow ? dark.step : -dark.step)
    this.edges.alpha = Math.min(Math.max(alpha, 0), dark.most)
    this.edges.visible = this.edges.alpha > 0
  }

  private updatePulse(): void {
    this.bloom.threshold += bloom.step
    if (this.bloom.threshold >= 1) this.enable(this.bloom, false)
    this.blur.strength += this.isRising ? blur.rise : -blur.fall
    if (this.blur.strength >= blur.most) this.isRising = false
    else if (!this.isRising && this.blur.strength <= 0) this.enable(this.blur, false)
  }

  /** A filter that isn't there costs nothing. */
  private enable(filter: Filter, on: boolean): void {
    const filters = [...((this.scene.filters as Filter[] | null) ?? [])]
    if (filters.includes(filter) !== on)
      this.scene.filters = on ? [...filters, filter] : filters.filter(other => other !== filter)
  }

  destroy(): void {
    this.bloom.destroy()
    this.blur.destroy()
  }
}
