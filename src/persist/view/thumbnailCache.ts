import { SlotList } from '../../engine/model/data/SlotList.ts'
import { Bitmap } from '../../engine/view/base/Bitmap.ts'

/** The pictures of the slots, so that a list of saves decodes each one only once. */
const cache = new Map<number, Bitmap>()

export function thumbnailCache(slot: number): Bitmap | null {
  return cache.get(slot) ?? null
}

/** After a slot was written, or when it is shown for the first time. */
export function updateThumbnailCache(slot: number): void {
  const picture = SlotList.info(slot)?.thumbnail
  updateThumbnailCacheInternal(slot, picture ? Bitmap.load(picture) : null)
}

export function updateThumbnailCacheInternal(slot: number, bitmap: Bitmap | null): void {
  cache.get(slot)?.destroy()
  if (bitmap) cache.set(slot, bitmap)
  else cache.delete(slot)
}

export function clearThumbnailCache(): void {
  for (const slot of [...cache.keys()]) updateThumbnailCacheInternal(slot, null)
}
