import type { AudioManager } from '../../../engine/devices/audio/AudioManager.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { EffectManager } from '../../../engine/view/effects/EffectManager.ts'
import { loadLayeredModel } from '../../../engine/view/layered/LayeredModel.ts'
import type { Loaders } from '../PreloadManager.ts'
import { pathOf, type Resource } from '../resources.ts'

/** What a page keeps in memory. A silent one has no `audio`. */
export function pageLoaders(audio: AudioManager | null): Loaders {
  return {
    img: ({ sub, src }) => ImageManager.loadBitmap(`img/${sub}/`, src).loaded(),
    audio: audio ? resource => loadSound(audio, resource) : undefined,
    '#font': loadFont,
    '#live2d': ({ src }) => loadLayeredModel(src),
    '#effect': ({ src }) => EffectManager.load(src),
  }
}

/** By an address: browsers unpack fonts beside the main thread only when they fetch them themselves. */
async function loadFont(resource: Resource): Promise<void> {
  const path = pathOf(resource)
  const address = URL.createObjectURL(new Blob([(await DataManager.read(path)) as Uint8Array<ArrayBuffer>]))
  try {
    document.fonts.add(await new FontFace(resource.sub, `url("${address}")`).load())
  } catch {
    throw new Error(`The font "${path}" can't be read`)
  } finally {
    URL.revokeObjectURL(address)
  }
}

/** Music is read when it plays: here it is only asked for, and a missing one is no reason to stop. */
async function loadSound(audio: AudioManager, { sub, src }: Resource): Promise<void> {
  if (sub !== 'se') return audio.checkBuffer(`${sub}/`, src).whenLoaded
  const buffer = audio.createBuffer('se/', src)
  await buffer.whenLoaded
  if (buffer.missing) throw buffer.missing
}
