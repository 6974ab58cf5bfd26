import { type Painter, type Pen, type Picture, soft } from '../../kit/canvas.ts'
import { fade, night, paper } from '../../kit/palette.ts'

const rim = 5
const turns = 24
/** In which a shadow ends. */
const border = 12

/** The shape of a picture, all in one colour. */
const silhouette = (picture: Picture, colour: string): Picture =>
  soft(picture.width, picture.height, pen => {
    pen.drawImage(picture, 0, 0)
    pen.globalCompositeOperation = 'source-in'
    pen.fillStyle = colour
    pen.fillRect(0, 0, picture.width, picture.height)
  })

/** So that nobody sees where the picture ends. */
function endSoftly(pen: Pen, width: number, height: number): void {
  pen.globalCompositeOperation = 'destination-out'
  for (const [x, y, dx, dy] of [
    [0, 0, 1, 0],
    [0, 0, 0, 1],
    [width, 0, -1, 0],
    [0, height, 0, -1],
  ] as const) {
    const away = pen.createLinearGradient(x, y, x + dx * border, y + dy * border)
    away.addColorStop(0, night)
    away.addColorStop(1, fade(night, 0))
    pen.fillStyle = away
    pen.fillRect(0, 0, width, height)
  }
}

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
  const shadow = soft(width, height, pen => {
    pen.shadowColor = fade(night, 0.45)
    pen.shadowBlur = 9
    pen.shadowOffsetX = 5
    pen.shadowOffsetY = 7
    pen.drawImage(card, 0, 0)
    pen.shadowColor = 'transparent'
    endSoftly(pen, width, height)
  })
  return soft(width, height, pen => {
    pen.drawImage(shadow, 0, 0)
    pen.drawImage(card, 0, 0)
  })
}
