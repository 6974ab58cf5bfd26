import type { AudioManager } from '../../../engine/devices/audio/AudioManager.ts'
import { Utils } from '../../../engine/devices/Utils.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { EffectManager } from '../../../engine/view/effects/EffectManager.ts'
import { loadLayeredModel } from '../../../engine/view/layered/LayeredModel.ts'
import { LoadingPool } from '../LoadingPool.ts'
import type { Loaders } from '../PreloadManager.ts'
import { pathOf, type Resource } from '../resources.ts'

/** What a page keeps in memory. A silent one has no `audio`. */
export function pageLoaders(audio: AudioManager | null): Loaders {
  return {
    img: ({ sub, src }) => ImageManager.readBitmap(`img/${sub}/`, src).loaded(),
    audio: audio ? loadSound : undefined,
    '#font': loadFont,
    '#live2d': ({ src }) => loadLayeredModel(src),
    '#effect': ({ src }) => EffectManager.load(src),
  }
}

/**
 * Fonts lie beside the packs. The page asks for the largest in its first lines, and each is unpacked once. If the line breaks,
 * it is asked for once more.
 */
async function loadFont(resource: Resource): Promise<void> {
  const path = pathOf(resource)
  const load = () => new FontFace(resource.sub, `url("${Utils.encodePath(path)}")`).load()
  try {
    const begun = [...document.fonts].find(({ family }) => family === resource.sub)
    document.fonts.add(await (begun?.load() ?? load()).catch(load))
  } catch {
    throw new Error(`The font "${path}" can't be read`)
  }
}

/** Sound effects stay in memory as their files. Music is read when it plays. */
async function loadSound(resource: Resource): Promise<void> {
  if (resource.sub === 'se') await DataManager.read(pathOf(resource))
  else music.push(resource)
}

const music: Resource[] = []

/** A missing tune is told in time, but is no reason to stop: so nobody waits for the answers. */
export function askForMusic(audio: AudioManager): void {
  const questions = new LoadingPool<Resource>(({ sub, src }) => audio.checkBuffer(`${sub}/`, src).whenLoaded)
  for (const tune of music) questions.add(tune)
}
