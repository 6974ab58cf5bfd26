import { figureOf } from '../../model/data/figureOf.ts'
import { pictureSizes } from '../../model/ports.ts'
import { warnOnce } from '../../model/warn.ts'
import { Bitmap } from './Bitmap.ts'
import { ScenePictures } from './ScenePictures.ts'

const cache = new Map<string, Bitmap>()
const empty = new Bitmap(1, 1)

/** These are drawn at twice their size and must keep hard pixels. */
const characters = 'img/characters/'
const pixelFolders = [characters, 'img/tilesets/']

/** Scripts make names up, and saves of another version know other pictures: these aren't worth a crash. */
const isKnown = (key: string) => pictureSizes.size === 0 || pictureSizes.has(key.slice('img/'.length))

/** Names of the pictures of each figure. */
const figures = new Map<string, string[]>()

function picturesOfFigure(figure: string): readonly string[] {
  if (figures.size === 0) findFigures()
  return figures.get(figure) ?? []
}

function findFigures(): void {
  const folder = characters.slice('img/'.length)
  for (const key of pictureSizes.keys()) {
    if (!key.startsWith(folder)) continue
    const name = key.slice(folder.length)
    const figure = figureOf(name)
    const pictures = figures.get(figure)
    if (pictures) pictures.push(name)
    else figures.set(figure, [name])
  }
}

/**
 * Every picture is read once and stays in memory as its file, with its size known. Only those that the running scene has
 * asked for are unpacked.
 */
export class ImageManager {
  /** `folder` like "img/ui/"; `name` without ending, with "/" and ";" as part of it. */
  static loadBitmap(folder: string, name: string): Bitmap {
    const bitmap = ImageManager.readBitmap(folder, name)
    ScenePictures.ask(bitmap)
    return bitmap
  }

  /** The same for somebody who doesn't show it. */
  static readBitmap(folder: string, name: string): Bitmap {
    if (!name) return empty
    const key = folder + name
    let bitmap = cache.get(key)
    if (!bitmap) {
      if (!isKnown(key)) {
        warnOnce(`There is no picture "${key}.png"`)
        return empty
      }
      bitmap = ImageManager.loadBitmapFromUrl(`${key}.png`)
      bitmap.smooth = !pixelFolders.includes(folder)
      ImageManager.keep(key, bitmap)
    }
    return bitmap
  }

  /** In place of what was loaded under this name: "img/characters/;cat". */
  static keep(key: string, bitmap: Bitmap): void {
    cache.set(key, bitmap)
  }

  static loadBitmapFromUrl(url: string): Bitmap {
    return Bitmap.load(url)
  }

  /** Whoever shows one picture of a figure will show the others soon. */
  static characterPicture(name: string): Bitmap {
    const bitmap = ImageManager.readBitmap(characters, name)
    if (ScenePictures.has(bitmap)) return bitmap
    ScenePictures.ask(bitmap)
    for (const other of picturesOfFigure(figureOf(name))) ImageManager.loadBitmap(characters, other)
    return bitmap
  }

  static screenPicture(name: string): Bitmap {
    return ImageManager.loadBitmap('img/pictures/', name)
  }

  static systemPicture(name: string): Bitmap {
    return ImageManager.loadBitmap('img/system/', name)
  }

  static loadUI(name: string): Bitmap {
    return ImageManager.loadBitmap('img/ui/', name)
  }

  static loadArtwork(name: string): Bitmap {
    return ImageManager.loadBitmap('img/artwork/', name)
  }

  static loadOverlay(name: string): Bitmap {
    return ImageManager.loadBitmap('img/overlays/', name)
  }

  /** Whether all that the running scene has asked for can be drawn without delay. */
  static isReady(): boolean {
    return ScenePictures.areReady()
  }
}
