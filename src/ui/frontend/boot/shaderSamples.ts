import {
  AlphaFilter,
  Container,
  type Filter,
  Matrix,
  Sprite as PlainSprite,
  Graphics as Shape,
  Texture,
} from 'pixi.js'
import { KawaseBlurFilter } from 'pixi-filters'
import { allFilters } from '../../../engine/view/base/filters/filterByName.ts'
import * as maskFilters from '../../../engine/view/base/filters/maskFilters.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { EffectView } from '../../../engine/view/effects/EffectView.ts'
import type { ParticleBatch } from '../../../engine/view/effects/ParticleBatch.ts'
import { Graphics } from '../../../engine/view/Graphics.ts'
import { FLOATS_PER_TILE } from '../../../physics/view/TileBatch.ts'
import { createTileClock, TileMesh } from '../../../physics/view/TileMesh.ts'
import { LightingZLayer } from '../../../visuals/view/LightingZLayer.ts'
import { CutOutEdge } from '../../films/CutOutEdge.ts'

/** Pixels of a sample's sides. */
const size = 8

function square(): PlainSprite {
  return new PlainSprite({ texture: Texture.WHITE, width: size, height: size })
}

function filtered(filter: Filter): Container {
  const sample = square()
  sample.filters = [filter]
  return sample
}

function masked(inverse: boolean): Container {
  const sample = new Container()
  const mask = sample.addChild(square())
  sample.addChild(square()).setMask({ mask, inverse, channel: 'alpha' })
  return sample
}

class EffectSample extends EffectView {
  override drawInto(batch: ParticleBatch): void {
    batch.begin(new Matrix(), [255, 255, 255, 255])
    batch.place(0, 0, size, 0, 0, size)
    batch.paint(0, 0, 255, 255, 255, 1, [255, 255, 255, 255], false)
  }
}

function coloured(): Sprite {
  const sample = new Sprite()
  sample.texture = Texture.WHITE
  return sample
}

const tile = () =>
  new TileMesh(new Float32Array(FLOATS_PER_TILE), Texture.WHITE.source, size, size, createTileClock())

const shape = () => new Shape().rect(0, 0, size, size).fill(0xffffff)

/** Needs no shader of its own, but much that only shapes with an edge need, like bubbles. */
const edged = () =>
  new Shape()
    .roundRect(0, 0, size, size, 2)
    .poly([0, 0, size / 2, size, size, 0], false)
    .fill(0xffffff)
    .stroke({ width: 1, color: 0xffffff })

/** As shapes of many corners are. */
function unbatched(): Container {
  const sample = shape()
  sample.context.batchMode = 'no-batch'
  return sample
}

const samples = (): Container[] => [
  coloured(),
  square(),
  shape(),
  edged(),
  unbatched(),
  tile(),
  new LightingZLayer(0, false, false),
  new EffectSample(),
  masked(false),
  masked(true),
  // half transparent as a whole
  filtered(new AlphaFilter({ alpha: 0.5 })),
  ...[...allFilters(), new CutOutEdge(), new KawaseBlurFilter({ strength: 1 })].map(filtered),
  ...Object.values(maskFilters).map(make => filtered(make())),
]

/**
 * A graphics driver takes long to get a shader ready, at the first picture that needs it. So each of them draws a few
 * pixels that nobody sees, one with each step.
 */
export function* prepareShaders(): Generator<void, void> {
  for (const sample of samples()) {
    Graphics.renderToTexture(sample, size, size).destroy()
    sample.destroy({ children: true })
    yield
  }
}
