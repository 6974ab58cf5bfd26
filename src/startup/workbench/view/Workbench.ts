import type { Container } from 'pixi.js'
import type { DesktopShell } from '../../../engine/devices/shell/DesktopShell.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Graphics } from '../../../engine/view/Graphics.ts'
import { SceneManager } from '../../../engine/view/SceneManager.ts'
import { Scene_Map } from '../../../view/Scene_Map.ts'
import { Sprite_Character } from '../../../view/Sprite_Character.ts'
import { tiledAnimation } from './tiledAnimation.ts'

const tile = 48
const tileSheet = { columns: 8, rows: 16 }

/**
 * What somebody at work on the game calls from the page's console, as `workbench`. Pictures are named by their path
 * without ending; what it makes lands among the desktop program's own files, and nowhere in a plain browser.
 */
export class Workbench {
  private readonly shell: DesktopShell | null

  constructor(shell: DesktopShell | null) {
    this.shell = shell
  }

  // ---- keeping pictures

  async saveImg(bitmap: Bitmap, fileName: string): Promise<void> {
    const { canvas } = bitmap.url ? await drawn(bitmap.url) : bitmap
    return this.savePixels(canvas, fileName)
  }

  saveSprite(sprite: Container, fileName: string): Promise<void> {
    return this.savePixels(Graphics.renderer.extract.canvas(sprite) as HTMLCanvasElement, fileName)
  }

  private async savePixels(canvas: HTMLCanvasElement, fileName: string): Promise<void> {
    if (!this.shell) return
    const png = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve))
    const folder = fileName.slice(0, Math.max(0, fileName.lastIndexOf('/')))
    if (folder) await this.shell.makeFolder(folder)
    await this.shell.write(fileName, new Uint8Array(await png!.arrayBuffer()))
  }

  /** Every picture below a folder, all into "export/". */
  async exportAllImage(folder: string): Promise<void> {
    for (const path of await picturesIn(folder)) {
      const bitmap = await load(path)
      await this.saveImg(bitmap, `export/${path.slice(path.lastIndexOf('/') + 1)}.png`)
      bitmap.destroy()
    }
  }

  // ---- sheets

  /** Some cells of a sheet with so many columns, in a new order. */
  async bitmapFrameOutput(name: string, columns: number, frames: number[]): Promise<Bitmap> {
    const sheet = await load(name)
    const width = sheet.width / columns
    const result = new Bitmap(width * frames.length, sheet.height)
    for (const [i, frame] of frames.entries())
      result.copy(sheet, frame * width, 0, width, sheet.height, i * width, 0)
    await this.saveImg(result, `${name}.png`)
    return result
  }

  /** Numbered pictures in one row. Cells are as large as the first, unless told. */
  bitmapFrameFlatten(name: string, start: number, end: number, desWidth = 0, desHeight = 0): Promise<Bitmap> {
    const names = Array.from({ length: end - start + 1 }, (_, i) => `${name}${start + i}`)
    return this.putInRow(names, name, desWidth, desHeight)
  }

  /** The same for the layers of a picture, as image editors export them one by one. */
  async bitmapFrameFlattenPS(name: string, desWidth = 0, desHeight = 0): Promise<Bitmap> {
    const layer = (place: number, number: number) =>
      `${name}_${String(place).padStart(4, '0')}_图层-${number}`
    let count = 1
    while (count < 20 && !(await exists(layer(0, count)))) count++
    const names = Array.from({ length: count }, (_, i) => layer(count - i - 1, i + 1))
    return this.putInRow(names, name, desWidth, desHeight)
  }

  private async putInRow(names: string[], to: string, desWidth: number, desHeight: number): Promise<Bitmap> {
    const pictures = await Promise.all(names.map(load))
    const width = desWidth || pictures[0]!.width
    const result = new Bitmap(width * pictures.length, desHeight || pictures[0]!.height)
    for (const [i, picture] of pictures.entries())
      result.copy(picture, 0, 0, picture.width, picture.height, i * width, 0)
    await this.saveImg(result, `${to}.png`)
    return result
  }

  /** A picture at the size at which it is drawn, with hard pixels; from now on everybody who asks for `id` gets it. */
  rebuildScaleBitmap(id: string, bitmap: Bitmap): Bitmap {
    const [width, height] = [bitmap.width * Graphics.scaleX, bitmap.height * Graphics.scaleY]
    const large = new Bitmap(width, height)
    bitmap.smooth = large.smooth = false
    large.copy(bitmap, 0, 0, bitmap.width, bitmap.height, 0, 0, width, height)
    bitmap.destroy()
    ImageManager.keep(id, large)
    return large
  }

  // ---- tiles

  /** A tile sheet of the top left corners of a folder's pictures. */
  async makeTileA5(folder: string, offset = 0): Promise<Bitmap> {
    const { columns, rows } = tileSheet
    const result = new Bitmap(columns * tile, rows * tile)
    for (const [k, path] of (await picturesIn(folder)).entries()) {
      const cell = offset + k
      const [x, y] = [cell % columns, Math.floor(cell / columns)]
      result.copy(await load(path), 0, 0, tile, tile, x * tile, y * tile)
    }
    await this.saveImg(result, 'output.png')
    return result
  }

  /** Onto the clipboard. */
  makeTiledAnimationXML(): Promise<void> {
    return navigator.clipboard.writeText(tiledAnimation())
  }

  // ---- maps

  /** The whole map without its characters; an empty picture anywhere else. */
  snapMap(): Bitmap {
    const width = $gameMap.width() * $gameMap.tileWidth()
    const height = $gameMap.height() * $gameMap.tileHeight()
    const result = new Bitmap(width, height)
    const scene = SceneManager.currentScene()
    if (!(scene instanceof Scene_Map)) return result
    const { _tilemap: map, _tileLayers } = scene._spriteset
    // the next step scrolls them back
    for (const layer of _tileLayers) layer.updateLayer(0, 0)
    const characters = map.children.filter(isCharacter)
    for (const character of characters) character.alpha = 0
    result.context.drawImage(Graphics.renderToCanvas(map, width, height), 0, 0)
    for (const character of characters) character.alpha = 1
    return result
  }
}

const isCharacter = (child: Container): boolean => child.constructor === Sprite_Character

const load = (name: string) => drawn(`${name}.png`)

/** A file's picture on a canvas, whatever kind of file it is. */
async function drawn(path: string): Promise<Bitmap> {
  const file = (await DataManager.read(path)) as Uint8Array<ArrayBuffer>
  const image = await createImageBitmap(new Blob([file]))
  const bitmap = new Bitmap(image.width, image.height)
  bitmap.context.drawImage(image, 0, 0)
  image.close()
  return bitmap
}

async function exists(name: string): Promise<boolean> {
  try {
    await DataManager.read(`${name}.png`)
    return true
  } catch {
    return false
  }
}

async function picturesIn(folder: string): Promise<string[]> {
  const files = (await DataManager.readJson('data/resources.json')) as string[]
  return files
    .filter(path => path.startsWith(`${folder}/`) && path.endsWith('.png'))
    .map(path => path.slice(0, -'.png'.length))
}
