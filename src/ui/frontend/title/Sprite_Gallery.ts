import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { BASE_SCREEN_WIDTH, SCREEN_HEIGHT } from '../../../engine/view/screenSize.ts'
import { ConfigManager } from '../../../persist/settings/ConfigManager.ts'
import type { GalleryPicture } from '../../../persist/settings/collections.ts'
import { type GridOptions, Sprite_PagedGrid } from '../grid/Sprite_PagedGrid.ts'

const album: GridOptions = {
  cursorName: 'gallery_cursor',
  cursorOffset: { x: -3, y: -2 },
  lockName: 'gallery_lock',
  margin: { width: 32, height: 21 },
  pageMax: { x: 3, y: 2 },
}
const frame = { x: 5, y: 12 }
const thumbnail = { x: 15, y: 21, height: 178 }

/** An entry of the album: its pictures that have been found, and the small one that stands for them. */
export interface AlbumEntry {
  pictures: readonly GalleryPicture[]
  thumbnail: Sprite | null
}

/** The pictures that the player has come upon, six to a page. */
export class Sprite_Gallery extends Sprite_PagedGrid {
  private readonly entries: AlbumEntry[]

  constructor() {
    const found = Object.values(ConfigManager._allCg).map(pictures =>
      pictures.filter(({ name }) => ConfigManager.isCGUnlock(name)),
    )
    super(found.length, album)
    this.entries = found.map((pictures, i) => {
      const item = this.lower[i]!
      const small = pictures[0] ? item.addChild(makeThumbnail(pictures[0])) : null
      item.addChild(new Sprite(ImageManager.loadUI('gallery_upper'))).position.copyFrom(frame)
      return { pictures, thumbnail: small }
    })
  }

  selectedEntry(): AlbumEntry {
    return this.entries[this.selectIndex()]!
  }
}

function makeThumbnail(picture: GalleryPicture): Sprite {
  const sprite = cutOut(picture, BASE_SCREEN_WIDTH)
  sprite.scale.set((thumbnail.height / SCREEN_HEIGHT) * picture.scale)
  sprite.position.copyFrom(thumbnail)
  return sprite
}

/** The part of a picture that a screen of this width shows, as large as the picture's file has it. */
export function cutOut({ name, align, scale }: GalleryPicture, width: number): Sprite {
  const bitmap = ImageManager.screenPicture(name)
  const sprite = new Sprite(bitmap)
  bitmap.whenLoaded(() => {
    const left = ((bitmap.width * scale - width) * align) / scale
    if (!sprite.destroyed) sprite.showPart(left, 0, width / scale, SCREEN_HEIGHT / scale)
  })
  return sprite
}
