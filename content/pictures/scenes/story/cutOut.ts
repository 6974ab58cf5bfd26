import { type Painter, type Picture, soft } from '../../kit/canvas.ts'
import { fade, night, paper } from '../../kit/palette.ts'

const rim = 5
const turns = 24

/** The shape of a picture, all in one colour. */
const silhouette = (picture: Picture, colour: string): Picture =>
  soft(picture.width, picture.height, pen => {
    pen.drawImage(picture, 0, 0)
    pen.globalCompositeOperation = 'source-in'
    pen.fillStyle = colour
    pen.fillRect(0, 0, picture.width, picture.height)
  })

/** Cut out of paper with a little room round it, as the story book's people are, and lit from the top left. */
export function cutOut(width: number, height: number, paint: Painter): Picture {
  const drawn = soft(width, height, pen => {
    pen.lineCap = 'round'
    pen.lineJoin = 'round'
    paint(pen)
  })
  const flat = silhouette(drawn, paper)
  const card = soft(width, height, pen => {
    for (let i = 0; i < turns; i++) {
      const angle = (i / turns) * Math.PI * 2
      pen.drawImage(flat, Math.cos(angle) * rim, Math.sin(angle) * rim)
    }
    pen.drawImage(drawn, 0, 0)
  })
  return soft(width, height, pen => {
    pen.shadowColor = fade(night, 0.45)
    pen.shadowBlur = 9
    pen.shadowOffsetX = 5
    pen.shadowOffsetY = 7
    pen.drawImage(card, 0, 0)
  })
}
