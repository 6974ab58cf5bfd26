/*
 * Sets portraits and light into a scene. The glow fills a plain square, but its gradient has faded
 * to nothing at the radius, so no edge shows.
 */
import type { Pen } from '../kit/canvas.ts'
import { fade } from '../kit/palette.ts'
import { flatten } from '../portraits/model.ts'
import { facesOf } from '../portraits/moods.ts'
import type { Portrait } from '../portraits/parts.ts'

/** Somebody, with the middle of the neck at a place. */
export function put(pen: Pen, who: Portrait, mood: string, x: number, y: number, size = 1, degrees = 0) {
  // Flattened at twice the size and drawn at half, so that a turned portrait keeps its detail.
  const picture = flatten(who, size * 2, facesOf(mood))
  pen.save()
  pen.translate(x, y)
  pen.rotate((degrees * Math.PI) / 180)
  pen.scale(0.5, 0.5)
  // The offsets are doubled like the picture.
  pen.drawImage(picture, -222 * size * 2, -(who.above + 322) * size * 2)
  pen.restore()
}

export function glow(pen: Pen, x: number, y: number, radius: number, colour: string, strength: number) {
  const shine = pen.createRadialGradient(x, y, 0, x, y, radius)
  shine.addColorStop(0, fade(colour, strength))
  shine.addColorStop(1, fade(colour, 0))
  pen.fillStyle = shine
  pen.fillRect(x - radius, y - radius, radius * 2, radius * 2)
}
