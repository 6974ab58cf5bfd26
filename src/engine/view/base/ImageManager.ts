import { pictureSizes } from '../../model/ports.ts'
import { Bitmap } from './Bitmap.ts'

const cache = new Map<string, Bitmap>()
const empty = new Bitmap(1, 1)

/** These are drawn at twice their size and must keep hard pixels. */
const pixelFolders = ['img/characters/', 'img/tilesets/']

/** Every picture is loaded once and stays in memory. */
export class ImageManager {
  /** `folder` like "img/ui/"; `name` without ending, with "/" and ";" as part of it. */
  static loadBitmap(folder: string, name: string): Bitmap {
    if (!name) return empty
    const key = folder + name
    let bitmap = cache.get(key)
    if (!bitmap) {
      bitmap = ImageManager.loadBitmapFromUrl(ImageManager.pathOf(key))
      bitmap.smooth = !pixelFolders.includes(folder)
      cache.set(key, bitmap)
    }
    return bitmap
  }

  /** Names come from saves and tables too: only what the index of pictures lists is ever read. */
  private static pathOf(key: string): string {
    if (pictureSizes.size > 0 && !pictureSizes.has(key.slice('img/'.length)))
      throw new Error(`There is no picture "${key}.png"`)
    return `${key}.png`
  }

  /** In place of what was loaded under this name: "img/characters/;cat". */
  static keep(key: string, bitmap: Bitmap): void {
    cache.set(key, bitmap)
  }

  static loadBitmapFromUrl(url: string): Bitmap {
    return Bitmap.load(url)
  }

  static characterPicture(name: string): Bitmap {
    return ImageManager.loadBitmap('img/characters/', name)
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

  /** Whether everything asked for so far is there. */
  static isReady(): boolean {
    let ready = true
    for (const bitmap of cache.values()) {
      if (bitmap.failure) throw bitmap.failure
      if (!bitmap.isReady()) ready = false
    }
    return ready
  }
}
