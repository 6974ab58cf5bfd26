import { type Painter, type Pen, type Picture, soft } from '../kit/canvas.ts'

/** What crosses an edge comes in again at the other one: pictures of a pattern join to themselves. */
export function around(pen: Pen, width: number, height: number, draw: () => void) {
  for (const x of [0, -width, width])
    for (const y of height ? [0, -height, height] : [0]) {
      pen.save()
      pen.translate(x, y)
      draw()
      pen.restore()
    }
}

/** Hard pixels: nothing is half there. */
export function hard(width: number, height: number, paint: Painter): Picture {
  const picture = soft(width, height, paint)
  const pen = picture.getContext('2d')
  const image = pen.getImageData(0, 0, width, height)
  for (let i = 3; i < image.data.length; i += 4) image.data[i] = image.data[i]! < 128 ? 0 : 255
  pen.putImageData(image, 0, 0)
  return picture
}
