import { SlotList } from '../../engine/model/data/SlotList.ts'
import { Bitmap } from '../../engine/view/base/Bitmap.ts'

/** The pictures of the slots, so that a list of saves decodes each one only once. */
const cache = new Map<number, Bitmap>()
/** What they were made from. */
const sources = new Map<number, string>()

export function thumbnailCache(slot: number): Bitmap | null {
  return cache.get(slot) ?? null
}

/** The picture that the slot has by now: the game writes one of them by itself, and so do its other windows. */
export function currentThumbnail(slot: number): Bitmap | null {
  if (sources.get(slot) !== SlotList.info(slot)?.thumbnail) updateThumbnailCache(slot)
  return thumbnailCache(slot)
}

export function updateThumbnailCache(slot: number): void {
  const picture = SlotList.info(slot)?.thumbnail
  updateThumbnailCacheInternal(slot, picture ? Bitmap.load(picture) : null)
  if (picture) sources.set(slot, picture)
}

export function updateThumbnailCacheInternal(slot: number, bitmap: Bitmap | null): void {
  cache.get(slot)?.destroy()
  sources.delete(slot)
  if (bitmap) cache.set(slot, bitmap)
  else cache.delete(slot)
}

export function clearThumbnailCache(): void {
  for (const slot of [...cache.keys()]) updateThumbnailCacheInternal(slot, null)
}
