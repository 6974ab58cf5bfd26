import { GlobalFonts } from '@napi-rs/canvas'
import { numberFont } from '../../fonts/files.ts'
import { bubbleCat } from '../creatures/bubbleCat.ts'
import { gingerKitten } from '../creatures/marigold.ts'
import { plumpCat } from '../creatures/plumpCat.ts'
import { drawMove } from '../figures/body.ts'
import { type MoveName, moveOf } from '../figures/poses.ts'
import { tobrel } from '../figures/tobrel.ts'
import { zozuz } from '../figures/zozuz.ts'
import { enlarge, type Picture, save, soft } from '../kit/canvas.ts'
import { blush, fade, ink, lilac, mix, night } from '../kit/palette.ts'

/** One frame of a sheet, enlarged. */
function frame(picture: Picture, count: number, index: number, times: number): Picture {
  const width = picture.width / count
  return enlarge(
    soft(width, picture.height, pen => pen.drawImage(picture, -width * index, 0)),
    times,
  )
}

const hero = (move: MoveName, index: number, times: number, figure = tobrel) =>
  frame(drawMove(figure, moveOf(move), figure === zozuz ? 12 : 0), moveOf(move).frames.length, index, times)
const kittens = { ...gingerKitten, ...bubbleCat, ...plumpCat }
function kitten(name: string, index: number, times: number): Picture {
  const { move, draw } = kittens[name]!
  return frame(draw(), move.frames.length, index % move.frames.length, times)
}

/** The heroine runs, and what she has just woken runs after her. */
const chase = (index: number): Picture =>
  soft(400, 200, pen => {
    pen.drawImage(kitten('small_orange_cat_move', (index * 1.5 + 1) | 0, 3), -8, 76)
    pen.drawImage(kitten('cat1_move', (index * 1.5) | 0, 3), 98, 80)
    pen.drawImage(hero('move', Math.floor(index * 1.5), 3), 198, 4)
  })

const sleeper = (index: number): Picture =>
  soft(128, 96, pen => {
    pen.drawImage(kitten('cat7_stand', index, 2), 14, 4)
    pen.font = `${16 + index * 2}px number`
    pen.fillStyle = lilac
    pen.fillText('z', 96 + index * 4, 34 - index * 6)
  })

/** Large runner for notices: it faces left, as it comes in from the right. */
const carrying = (index: number, figure = tobrel): Picture =>
  soft(168, 208, pen => {
    pen.translate(168, 0)
    pen.scale(-1, 1)
    const picture = hero('win', index, 3, figure)
    pen.drawImage(picture, -12, 208 - picture.height)
  })

/** The heroine runs past whoever has found something, to the left. */
const hurrying = (index: number): Picture =>
  soft(208, 176, pen => {
    const picture = hero('move', index * 3, 4)
    pen.translate(104, 0)
    pen.scale(-1, 1)
    pen.drawImage(picture, -picture.width / 2, 176 - picture.height)
  })

const cloud = [
  [130, 386, 22],
  [176, 380, 28],
  [236, 378, 32],
  [298, 380, 28],
  [350, 386, 22],
] as const

/** Asleep on her feet; a cloud carries her off. */
const downAndOut = (index: number, figure = tobrel): Picture =>
  soft(480, 420, pen => {
    for (const [colour, rim, lower] of [
      [ink, 5, 0],
      [mix(lilac, night, 0.45), 0, 0],
      [mix(lilac, night, 0.2), -4, -5],
    ] as const) {
      pen.fillStyle = colour
      for (const [x, y, radius] of cloud) {
        pen.beginPath()
        pen.ellipse(x, y + lower, radius * 1.5 + rim, radius * 0.8 + rim, 0, 0, 7)
        pen.fill()
      }
    }
    const picture = hero('lose', index, 5, figure)
    pen.drawImage(picture, 80, 392 - picture.height)
    for (let i = 0; i < 3; i++) {
      pen.font = `${30 + i * 14}px number`
      pen.fillStyle = fade(lilac, 0.9 - i * 0.2)
      pen.fillText('z', 310 + i * 34 + index * 4, 120 - i * 34 - index * 6)
    }
  })

/** They drop in beside the stars of a rush from boss to boss; the feet on the lower edge. */
const onStage = (move: MoveName): Picture =>
  soft(420, 480, pen => {
    const picture = hero(move, 0, 6)
    pen.drawImage(picture, 210 - picture.width / 2, 504 - picture.height)
  })

/** The page's icon. */
const badge = (size: number): Picture =>
  soft(size, size, pen => {
    pen.scale(size / 256, size / 256)
    pen.fillStyle = blush
    pen.strokeStyle = ink
    pen.lineWidth = 10
    pen.beginPath()
    pen.roundRect(7, 7, 242, 242, 58)
    pen.fill()
    pen.stroke()
    pen.save()
    pen.clip()
    pen.imageSmoothingEnabled = false
    const picture = hero('standing', 0, 8)
    pen.drawImage(picture, -128, -28)
    pen.restore()
  })

/** Figures of the game where it isn't played: as it loads, gives and ends, and in the page's icon. */
export async function drawGuests(out: string): Promise<string[]> {
  GlobalFonts.registerFromPath(numberFont, 'number')
  const pictures: Record<string, Picture> = {}
  for (const i of [0, 1, 2, 3]) {
    pictures[`ui/preload_brel${i + 1}`] = chase(i)
    pictures[`ui/preload_cat${i + 1}`] = sleeper(i)
  }
  for (const i of [0, 1]) {
    pictures[`ui/obtain_item_artwork${i + 1}`] = hurrying(i)
    pictures[`ui/hint_artwork${i + 1}`] = carrying(i, zozuz)
    pictures[`ui/gameover_artwork${i + 1}`] = downAndOut(i)
    pictures[`ui/gameover_artwork_vozi${i + 1}`] = downAndOut(i, zozuz)
  }
  // from the best to the sleepiest
  for (const [i, move] of (['win', 'standing', 'lose'] as const).entries())
    pictures[`ui/boss_rush_artwork${i + 1}`] = onStage(move)
  const icons = { icon: badge(256), 'icon-32': badge(32) }
  return [...(await save(out, pictures)), ...(await save(out, icons, 'icon'))]
}
