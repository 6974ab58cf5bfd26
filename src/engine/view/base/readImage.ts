import { DataManager } from '../../model/data/DataManager.ts'

/** Decoded pixels, ready for the screen: whoever shows the picture first doesn't wait for it. */
export type Image = ImageBitmap | VideoFrame

/** Of a path below the page, or inline image data. */
export async function readImage(url: string): Promise<Image> {
  if (/^data:image/i.test(url)) return createImageBitmap(await (await fetch(url)).blob())
  const bytes = (await DataManager.read(url)) as Uint8Array<ArrayBuffer>
  return 'ImageDecoder' in globalThis ? decode(bytes) : createImageBitmap(new Blob([bytes]))
}

/** Takes half the time, where the browser has it: no bytes go through its main process. */
async function decode(data: Uint8Array<ArrayBuffer>): Promise<VideoFrame> {
  const decoder = new ImageDecoder({ type: 'image/png', data })
  const { image } = await decoder.decode()
  decoder.close()
  return image
}

export const widthOf = (image: Image): number => ('displayWidth' in image ? image.displayWidth : image.width)
export const heightOf = (image: Image): number =>
  'displayHeight' in image ? image.displayHeight : image.height
