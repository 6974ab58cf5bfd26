import { Graphics } from '../Graphics.ts'
import type { Bitmap } from './Bitmap.ts'
import { picturesForCard, unpackedPictures } from './StoredPicture.ts'

/** What the scenes have asked for: those beneath, to which the player returns, and last the running one. */
let scenes: Set<Bitmap>[] = [new Set()]

/** Milliseconds of a step that may go by with bringing pictures to the graphics card, while the screen is dark. */
const handOverTime = 8

let isUnseen = false

/** Pictures are unpacked as soon as a scene asks for them, and packed again once it has been left for good. */
export class ScenePictures {
  /** Tools take their steps without a pause: whatever isn't ready by then is unpacked as it is drawn. */
  static waits = true

  static has(bitmap: Bitmap): boolean {
    return scenes.at(-1)!.has(bitmap)
  }

  static ask(bitmap: Bitmap): void {
    if (isUnseen || ScenePictures.has(bitmap)) return
    scenes.at(-1)!.add(bitmap)
    bitmap.whenLoaded(() => void bitmap.stored?.unpack())
  }

  /** For whoever only plays: what `work` asks for is never drawn. */
  static leavePacked(work: () => void): void {
    isUnseen = true
    try {
      work()
    } finally {
      isUnseen = false
    }
  }

  /**
   * Whether all can be drawn without delay. Asked until it is so, before the scene is seen: meanwhile, those that somebody
   * shows already go to the graphics card, a few at a time.
   */
  static areReady(): boolean {
    const end = performance.now() + handOverTime
    let ready = true
    for (const bitmap of scenes.at(-1)!) {
      if (bitmap.failure) throw bitmap.failure
      if (!bitmap.isReady()) ready = false
      else if (ScenePictures.waits && bitmap.stored && !isAtHand(bitmap, end)) ready = false
    }
    return ready
  }

  /**
   * After each frame, one more goes to the graphics card of which nobody shows anything yet: a blow or the beginning of a
   * fight would bring a dozen at once, and a slow machine would stand still, also for small ones.
   */
  static handOverNext(): void {
    const [picture] = picturesForCard
    picture?.handOver(Graphics.renderer.texture)
  }

  /** A new scene begins, over so many others. */
  static enter(beneath: number): void {
    scenes = [...scenes.slice(0, beneath), new Set()]
  }

  /** The running scene ended, and the one beneath goes on as it was. */
  static goBack(): void {
    scenes.pop()
    ScenePictures.packOthers()
  }

  /** What only scenes of the past have shown. Called when the new one has its own pictures: they may share some. */
  static packOthers(): void {
    const kept = new Set(scenes.flatMap(asked => Array.from(asked, bitmap => bitmap.stored)))
    for (const picture of unpackedPictures) if (!kept.has(picture)) picture.pack()
  }
}

function isAtHand({ stored, isShown }: Bitmap, end: number): boolean {
  if (!stored!.isUnpacked()) return false
  if (!isShown || stored!.isOnCard()) return true
  if (performance.now() >= end) return false
  stored!.handOver(Graphics.renderer.texture)
  return true
}
