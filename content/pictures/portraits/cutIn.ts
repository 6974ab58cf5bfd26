/*
 * Composes a picture of a portrait in a given mood on a slanted band of light. The figure is
 * flattened to one image first, then drawn over nested bands and rays. Two separate clips are
 * used, one for the light and one for the figure, each between its own save and restore.
 */
import { type Picture, soft } from '../kit/canvas.ts'
import { ink, light, mix, paper, water } from '../kit/palette.ts'
import { flatten } from './model.ts'
import { facesOf } from './moods.ts'
import type { Portrait } from './parts.ts'

const [width, height] = [760, 620]
const slant = 150
const rays = 15

/** Somebody on a wave of light: crosses the screen as her special move begins. */
export function cutIn(portrait: Portrait, colour: string, mood: string): Picture {
  const she = flatten(portrait, 1, facesOf(mood))
  return soft(width, height, pen => {
    // Only traces the path. Insets of 0, 9 and 17 leave a dark border of 9 and a paper one of 8
    // along the top and bottom.
    const band = (inset: number) => {
      pen.beginPath()
      pen.moveTo(slant + inset, 60 + inset)
      pen.lineTo(width - inset, 60 + inset)
      pen.lineTo(width - slant - inset, height - 20 - inset)
      pen.lineTo(inset, height - 20 - inset)
      pen.closePath()
    }
    band(0)
    pen.fillStyle = ink
    pen.fill()
    band(9)
    pen.fillStyle = paper
    pen.fill()
    pen.save()
    band(17)
    pen.clip()
    pen.fillStyle = colour
    pen.fillRect(0, 0, width, height)
    // light from behind her head
    for (let i = 0; i < rays; i++) {
      // The rays start about 0.42 apart and are 0.19 wide, so the gaps are a little wider than the
      // rays.
      const angle = (i / rays) * Math.PI * 2
      pen.fillStyle = i % 3 === 0 ? light(water, 0.5) : mix(colour, paper, 0.45)
      pen.beginPath()
      pen.moveTo(width / 2, height * 0.4)
      pen.lineTo(width / 2 + Math.cos(angle) * width, height * 0.4 + Math.sin(angle) * width)
      pen.lineTo(width / 2 + Math.cos(angle + 0.19) * width, height * 0.4 + Math.sin(angle + 0.19) * width)
      pen.fill()
    }
    pen.restore()
    pen.save()
    // her head may rise above the band, her feet don't hang below it
    pen.beginPath()
    pen.rect(0, 0, width, height - 38)
    pen.clip()
    // A figure 620 high starts at y 40 and loses its foot to the clip. One 700 high would start at
    // -40, so it is held at 8 to keep the head in the picture.
    pen.drawImage(she, (width - she.width) / 2, Math.max(8, height + 40 - she.height))
    pen.restore()
  })
}
