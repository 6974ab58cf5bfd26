/** Runs in the page: pictures of the game's files, and how much of them is unpacked. */
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import { figureOf } from '../../src/engine/model/data/figureOf.ts'
import { Bitmap } from '../../src/engine/view/base/Bitmap.ts'
import { ScenePictures } from '../../src/engine/view/base/ScenePictures.ts'
import { Sprite } from '../../src/engine/view/base/Sprite.ts'
import { unpackedPictures } from '../../src/engine/view/base/StoredPicture.ts'
import { Graphics } from '../../src/engine/view/Graphics.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'

export async function begin(): Promise<void> {
  DataManager.setReader(async path => new Uint8Array(await (await fetch(`/${path}`)).arrayBuffer()))
  await Graphics.initialize(1280)
}

export async function open(name: string): Promise<Bitmap> {
  const bitmap = Bitmap.load(`${name}.png`)
  await bitmap.loaded()
  return bitmap
}

export function draw(bitmap: Bitmap): Uint8ClampedArray {
  const sprite = new Sprite(bitmap)
  const canvas = Graphics.renderToCanvas(sprite, bitmap.width, bitmap.height)
  sprite.destroy()
  return canvas.getContext('2d')!.getImageData(0, 0, bitmap.width, bitmap.height).data
}

/** Brings it to the graphics card as a scene does that isn't seen yet. Answers in how many pieces. */
export async function handOver(bitmap: Bitmap): Promise<number> {
  const stored = bitmap.stored!
  await stored.unpack()
  let pieces = 0
  for (; !stored.isOnCard(); pieces++) stored.handOver(Graphics.renderer.texture)
  return pieces
}

export const equal = (a: Uint8ClampedArray, b: Uint8ClampedArray) =>
  a.length === b.length && a.every((value, i) => value === b[i])

/** As in play, scenes wait for their pictures. */
export function wait(): void {
  ScenePictures.waits = true
}

export const isSceneReady = () => SceneManager.isSceneReady()

export async function untilReady(): Promise<void> {
  while (!SceneManager.isSceneReady()) {
    window.game.step()
    await new Promise(resolve => setTimeout(resolve, 10))
  }
}

/** Which of these figures have pictures that take memory. Small ones are at hand everywhere. */
export function unpackedOf(...figures: string[]): string[] {
  const large = [...unpackedPictures].filter(({ width, height }) => width * height > 12_500)
  const unpacked = new Set(large.map(({ path }) => figureOf(path)))
  return figures.filter(name => unpacked.has(`img/characters/;${name}`))
}
