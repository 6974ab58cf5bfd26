/*
 * Paints a sickle of cloth between two arcs with a fold line along it, or nothing when the pose
 * has no canopy or a canopy of 0.
 */
import type { Pen } from '../kit/canvas.ts'
import { mix, rose } from '../kit/palette.ts'
import type { Pose } from './poses.ts'

/** A cloth held by both ends over the head, to glide by. */
export function spreadCloth(pen: Pen, pose: Pose, colour: string) {
  if (!pose.canopy) return
  // Pixels of extra billow: a canopy of 1 lifts the outer arc's control points from -26 to -38.
  const full = pose.canopy * 12
  pen.fillStyle = colour
  pen.beginPath()
  pen.moveTo(-16, -7)
  pen.bezierCurveTo(-24, -26 - full, 24, -26 - full, 17, -7)
  pen.bezierCurveTo(17, -16 - full, -15, -16 - full, -16, -7)
  pen.fill()
  pen.strokeStyle = mix(colour, rose, 0.35)
  pen.lineWidth = 1.4
  pen.beginPath()
  pen.moveTo(-12, -18 - full * 0.5)
  pen.quadraticCurveTo(-7, -21 - full * 0.68, 2, -21 - full * 0.72)
  pen.stroke()
}
