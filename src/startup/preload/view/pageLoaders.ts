import type { AudioManager } from '../../../engine/devices/audio/AudioManager.ts'
import { Utils } from '../../../engine/devices/Utils.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { EffectManager } from '../../../engine/view/effects/EffectManager.ts'
import { loadLayeredModel } from '../../../engine/view/layered/LayeredModel.ts'
import type { Loaders } from '../PreloadManager.ts'
import { pathOf, type Resource } from '../resources.ts'

/** What a page keeps in memory. A silent one has no `audio`. */
export function pageLoaders(audio: AudioManager | null): Loaders {
  return {
    img: ({ sub, src }) => ImageManager.readBitmap(`img/${sub}/`, src).loaded(),
    audio: audio ? resource => loadSound(audio, resource) : undefined,
    '#font': loadFont,
    '#live2d': ({ src }) => loadLayeredModel(src),
    '#effect': ({ src }) => EffectManager.load(src),
  }
}

/** Fonts lie beside the packs. The page asks for the largest in its first lines, and each is unpacked once. */
async function loadFont(resource: Resource): Promise<void> {
  const path = pathOf(resource)
  try {
    const begun = [...document.fonts].find(({ family }) => family === resource.sub)
    const font = begun ?? new FontFace(resource.sub, `url("${Utils.encodePath(path)}")`)
    document.fonts.add(await font.load())
  } catch {
    throw new Error(`The font "${path}" can't be read`)
  }
}

/**
 * Sound effects stay in memory as their files. Music is read when it plays: here it is only asked for, and a missing one is
 * no reason to stop.
 */
async function loadSound(audio: AudioManager, resource: Resource): Promise<void> {
  if (resource.sub === 'se') await DataManager.read(pathOf(resource))
  else await askFor(audio, resource.sub, resource.src)
}

const askedFor = new Map<string, Promise<void>>()

function askFor(audio: AudioManager, sub: string, src: string): Promise<void> {
  const path = `${sub}/${src}`
  const answer = askedFor.get(path) ?? audio.checkBuffer(`${sub}/`, src).whenLoaded
  askedFor.set(path, answer)
  return answer
}

/** The answers arrive while tables are read. `files`: all that the game has. */
export function askForMusic(audio: AudioManager, files: readonly string[]): void {
  for (const path of files) {
    const [, sub, src] = /^audio\/(\w+)\/([^/]+)\.\w+$/.exec(path) ?? []
    if (sub && sub !== 'se') void askFor(audio, sub, src!)
  }
}
