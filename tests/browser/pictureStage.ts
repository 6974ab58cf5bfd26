/** Runs in the page: pictures of the game's files, and how much of them is unpacked. */
import { type Container, Sprite as PixiSprite, Graphics as Shape } from 'pixi.js'
import { colorMatrixHSL, snapBaseTexture } from '../../src/core/view/UtilsPictures.ts'
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import { figureOf } from '../../src/engine/model/data/figureOf.ts'
import { BackgroundSnapshot } from '../../src/engine/view/BackgroundSnapshot.ts'
import { Bitmap } from '../../src/engine/view/base/Bitmap.ts'
import { ScenePictures } from '../../src/engine/view/base/ScenePictures.ts'
import { Sprite } from '../../src/engine/view/base/Sprite.ts'
import { unpackedPictures } from '../../src/engine/view/base/StoredPicture.ts'
import { Graphics } from '../../src/engine/view/Graphics.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import { leaveOutPixels } from './pixels.ts'

export async function begin(): Promise<void> {
  DataManager.setReader(async path => new Uint8Array(await (await fetch(`/${path}`)).arrayBuffer()))
  await Graphics.initialize(1280)
}

export async function open(name: string): Promise<Bitmap> {
  const bitmap = Bitmap.load(`${name}.png`)
  await bitmap.loaded()
  return bitmap
}

export function draw(bitmap: Bitmap, scale = 1): Uint8ClampedArray {
  const sprite = new Sprite(bitmap)
  sprite.scale.set(scale)
  const canvas = Graphics.renderToCanvas(sprite, bitmap.width, bitmap.height)
  sprite.destroy()
  return canvas.getContext('2d')!.getImageData(0, 0, bitmap.width, bitmap.height).data
}

/** Brings it to the graphics card as a scene does that isn't seen yet. */
export async function handOver(bitmap: Bitmap): Promise<boolean> {
  await bitmap.stored!.unpack()
  bitmap.stored!.handOver(Graphics.renderer.texture)
  return bitmap.stored!.isOnCard()
}

/** The graphics card is taken away when it has it. */
export async function handOverTwice(bitmap: Bitmap): Promise<boolean> {
  await handOver(bitmap)
  await loseGraphics(() => {})
  return handOver(bitmap)
}

/** All that is opaque in its file has the colours of its file. */
export function isAsInFile(bitmap: Bitmap): boolean {
  const [drawn, { data }] = [draw(bitmap), bitmap.stored!.read()]
  return data.every((value, i) => data[i | 3] !== 255 || drawn[i] === value)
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

/** What the graphics card still lacks after as many frames as there are pictures. */
export function lateInPlay(): string[] {
  leaveOutPixels()
  for (const _ of unpackedPictures) window.game.draw()
  return [...unpackedPictures].filter(picture => !picture.isOnCard()).map(({ path }) => path)
}

/** Which of these figures have pictures that take memory. Small ones are at hand everywhere. */
export function unpackedOf(...figures: string[]): string[] {
  const large = [...unpackedPictures].filter(({ width, height }) => width * height > 12_500)
  const unpacked = new Set(large.map(({ path }) => figureOf(path)))
  return figures.filter(name => unpacked.has(`img/characters/;${name}`))
}

/** The browser takes the graphics card away, as it does with pages that nobody looks at, and gives it back. */
async function loseGraphics(meanwhile: () => void): Promise<void> {
  const { canvas, renderer } = Graphics
  const becomes = (state: string) =>
    new Promise(resolve => canvas.addEventListener(state, resolve, { once: true }))
  const { loseContext } = renderer.context.extensions
  const lost = becomes('webglcontextlost')
  loseContext!.loseContext()
  await lost
  meanwhile()
  const restored = becomes('webglcontextrestored')
  // not before the event is over
  setTimeout(() => loseContext!.restoreContext())
  await restored
}

/** More pictures than the graphics card takes at once, red in a row, after it was taken away twice. */
export async function manyAfterLosses(): Promise<boolean> {
  const pictures = Array.from({ length: 30 }, (_, i) => {
    const picture = new Bitmap(8, 8)
    picture.fill('red')
    const sprite = new Sprite(picture)
    sprite.x = 8 * i
    return sprite
  })
  const scene = new Sprite()
  scene.addChild(...pictures)
  const width = 8 * pictures.length
  for (let losses = 0; losses < 2; losses++) {
    await loseGraphics(() => {})
    Graphics.renderToCanvas(scene, width, 8)
  }
  const canvas = Graphics.renderToCanvas(scene, width, 8)
  const { data } = canvas.getContext('2d')!.getImageData(0, 0, width, 8)
  return data.every((value, i) => value === (i % 4 === 0 || i % 4 === 3 ? 255 : 0))
}

/** The first small picture for saves is due while there is no graphics card, and again later. Answers its colour. */
export async function shrinkWithoutCard(): Promise<number[]> {
  const background = new BackgroundSnapshot()
  const scene = new Shape().rect(0, 0, 1280, 720).fill('red')
  let early = Promise.resolve()
  await loseGraphics(() => {
    early = background.shrinkFirst(scene)
  })
  await early
  await background.shrinkFirst(scene)
  const small = Bitmap.load(background.thumbnail)
  await small.loaded()
  return [...small.context.getImageData(9, 9, 1, 1).data]
}

/** Stills of a red scene that has gone and of one that is only put aside, and a picture painted meanwhile: are they still red? */
export async function stillsAfterLoss(): Promise<boolean[]> {
  const makeScene = () => new Shape().rect(0, 0, 1280, 720).fill('red')
  const background = new BackgroundSnapshot()
  const gone = makeScene()
  background.take(gone, true)
  gone.destroy()
  while (!background.thumbnail) await new Promise(resolve => setTimeout(resolve, 20))
  const red = new Bitmap(8, 8)
  red.fill('red')
  const stills: Container[] = [background.sprite(), new PixiSprite(Graphics.renderToTexture(makeScene()))]
  const areRed = () =>
    stills.map(still => {
      const canvas = Graphics.renderToCanvas(still, 8, 8)
      const [r, g, b] = canvas.getContext('2d')!.getImageData(4, 4, 1, 1).data
      return r! > 250 && g! < 5 && b! < 5
    })
  await loseGraphics(() => {
    stills.push(new PixiSprite(snapBaseTexture(red, [colorMatrixHSL(0, 0, 0)])))
  })
  for (let patience = 100; areRed().includes(false) && patience > 0; patience--)
    await new Promise(resolve => setTimeout(resolve, 20))
  return areRed()
}
