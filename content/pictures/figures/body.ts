import { crisp, over, type Pen, type Picture, sheet } from '../kit/canvas.ts'
import { line, shade } from '../kit/palette.ts'
import { radians } from '../kit/shapes.ts'
import { frameSize, type Limb, type Move, type Pose } from './poses.ts'
import { drawSmear, drawWind } from './smear.ts'

/** Measures in pixels of the sheet; a figure is shown twice as large. */
export interface Measures {
  thigh: number
  shin: number
  trunk: number
  upperArm: number
  forearm: number
  armThick: number
  legThick: number
}

export const heroic: Measures = {
  thigh: 7.5,
  shin: 7.5,
  trunk: 13,
  upperArm: 6,
  forearm: 6,
  armThick: 4,
  legThick: 4.6,
}

/** What makes one figure differ from the next: colours of the limbs, and painters for everything that has a shape. */
export interface Figure {
  measures: Measures
  sleeve: string
  hand: string
  leg: string
  shoe: string
  /** Painted in the trunk's own space: the hip at the origin, the neck at (0, -trunk). */
  behind?(pen: Pen, pose: Pose): void
  trunk(pen: Pen, pose: Pose): void
  /** In the head's space: the neck at the origin, the head above it. */
  headBehind?(pen: Pen, pose: Pose): void
  head(pen: Pen, pose: Pose): void
  /** At the neck, over the trunk and under the head. */
  neck?(pen: Pen, pose: Pose): void
  /** Held over the head while gliding. */
  canopy?(pen: Pen, pose: Pose): void
  /** In the front hand; the arm points down. */
  held?(pen: Pen, pose: Pose): void
}

const reach = (x: number, y: number, angle: number, length: number): [number, number] => [
  x + Math.sin(radians(angle)) * length,
  y + Math.cos(radians(angle)) * length,
]

function strokePath(pen: Pen, points: [number, number][], width: number, colour: string) {
  pen.strokeStyle = colour
  pen.lineWidth = width
  pen.beginPath()
  for (const [x, y] of points) pen.lineTo(x, y)
  pen.stroke()
}

/** A limb with a dark rim, so that it stands off from what lies behind it. */
function tube(pen: Pen, points: [number, number][], width: number, colour: string) {
  over(pen, () => strokePath(pen, points, width + 1.9, line))
  strokePath(pen, points, width, colour)
}

const legEnd = (figure: Figure, [hip, knee]: Limb, from: [number, number] = [0, 0]) => {
  const bend = reach(...from, hip, figure.measures.thigh)
  return { bend, foot: reach(...bend, hip - knee, figure.measures.shin) }
}

function drawLeg(pen: Pen, figure: Figure, limb: Limb, from: [number, number], dim: boolean) {
  const { bend, foot } = legEnd(figure, limb, from)
  const tone = (colour: string) => (dim ? shade(colour) : colour)
  tube(pen, [from, bend, foot], figure.measures.legThick, tone(figure.leg))
  const angle = limb[0] - limb[1]
  pen.save()
  pen.translate(...foot)
  pen.rotate(radians(-angle * 0.75))
  const boot = (grow: number, colour: string) => {
    pen.fillStyle = colour
    pen.beginPath()
    pen.roundRect(-2.9 - grow, -2.6 - grow, 6.6 + grow * 2, 4.6 + grow * 2, 2 + grow)
    pen.fill()
  }
  over(pen, () => boot(0.95, line))
  boot(0, tone(figure.shoe))
  pen.restore()
}

/** Arms are shorter than heads are high: a lifted one is drawn longer, or nobody would see its hand. */
function armLengths(figure: Figure, upper: number) {
  const { upperArm, forearm } = figure.measures
  const stretch = isRaised(upper) ? 1.45 : 1
  return { upperArm: upperArm * stretch, forearm: forearm * stretch }
}
const isRaised = (upper: number) => Math.cos(radians(upper)) < -0.37

function drawArm(pen: Pen, figure: Figure, [upper, bend]: Limb, from: [number, number], dim: boolean) {
  const { armThick } = figure.measures
  const { upperArm, forearm } = armLengths(figure, upper)
  const tone = (colour: string) => (dim ? shade(colour) : colour)
  const elbow = reach(...from, upper, upperArm)
  const hand = reach(...elbow, upper + bend, forearm)
  tube(pen, [from, elbow, hand], armThick, tone(figure.sleeve))
  const palm = (grow: number, colour: string) => {
    pen.fillStyle = colour
    pen.beginPath()
    pen.arc(...reach(...hand, upper + bend, 0.8), armThick * 0.56 + grow, 0, 7)
    pen.fill()
  }
  over(pen, () => palm(0.95, line))
  palm(0, tone(figure.hand))
}

/** One frame of one figure, facing right, standing on `ground`. */
export function paintPose(pen: Pen, figure: Figure, pose: Pose, middle: number, ground: number) {
  const { trunk } = figure.measures
  const legs = pose.legs ?? [
    [0, 0],
    [0, 0],
  ]
  const sole = 2
  const reachDown = Math.max(...legs.map(limb => legEnd(figure, limb).foot[1])) + sole
  const rise = pose.rise ?? 0
  pen.save()
  pen.translate(middle + (pose.shake ?? 0) + (pose.reach ?? 0), ground - (pose.lift ?? 0))
  pen.scale((2 - (pose.squash ?? 1)) * (pose.mirrored ? -1 : 1), pose.squash ?? 1)
  pen.translate(0, -reachDown)
  if (pose.turn) {
    pen.translate(0, -10)
    pen.rotate(radians(pose.turn))
    pen.translate(0, 10)
  }
  const lean = radians(pose.lean ?? 0)
  const inTrunk = (paint: () => void) => {
    pen.save()
    pen.translate(0, -rise)
    pen.rotate(lean)
    paint()
    pen.restore()
  }
  const neck: [number, number] = [Math.sin(lean) * trunk, -Math.cos(lean) * trunk - rise]
  const shoulder = (side: number): [number, number] => [
    neck[0] + side * Math.cos(lean) - Math.sin(lean) * 3.4,
    neck[1] + side * Math.sin(lean) + Math.cos(lean) * 3.4,
  ]
  const inHead = (paint: () => void) => {
    pen.save()
    pen.translate(neck[0], neck[1] + (pose.tuck ?? 0))
    pen.rotate(lean * 0.35 + radians(pose.head ?? 0))
    paint()
    pen.restore()
  }
  const arms = pose.arms ?? [
    [0, 0],
    [0, 0],
  ]
  const [x, y] = shoulder(-3)
  // a lifted arm passes behind the head, so that it never hides the face
  const raised = isRaised(arms[0][0]) || pose.tuck !== undefined
  const nearArm = () => {
    if (pose.held !== undefined && figure.held) {
      const [upper, bend] = arms[0]
      const { upperArm, forearm } = armLengths(figure, upper)
      pen.save()
      pen.translate(...reach(...reach(x, y, upper, upperArm), upper + bend, forearm))
      pen.rotate(radians(-(upper + bend + pose.held)))
      pen.scale(pose.grown ?? 1, pose.grown ?? 1)
      figure.held(pen, pose)
      pen.restore()
    }
    drawArm(pen, figure, arms[0], [x, y], false)
  }
  inHead(() => figure.canopy?.(pen, pose))
  if (pose.ridden) {
    pen.save()
    pen.translate(-15, reachDown + 4)
    pen.rotate(radians(-86))
    figure.held?.(pen, pose)
    pen.restore()
  }
  inTrunk(() => figure.behind?.(pen, pose))
  inHead(() => figure.headBehind?.(pen, pose))
  drawArm(pen, figure, arms[1], shoulder(2.6), true)
  drawLeg(pen, figure, legs[1], [1.8, 0], true)
  drawLeg(pen, figure, legs[0], [-1.8, 0], false)
  inTrunk(() => figure.trunk(pen, pose))
  pen.save()
  pen.translate(...neck)
  pen.rotate(lean * 0.6)
  figure.neck?.(pen, pose)
  pen.restore()
  if (raised) nearArm()
  inHead(() => figure.head(pen, pose))
  if (!raised) nearArm()
  pen.restore()
}

/** Air has no outline: it lies under the figure by itself. */
function paintAir(pen: Pen, pose: Pose, middle: number, ground: number): void {
  pen.translate(middle, ground)
  if (pose.smear) drawSmear(pen, pose.smear)
  if (pose.wind !== undefined) drawWind(pen, pose.wind, pose.tuck === undefined ? 20 : 10)
}

function drawPose(figure: Figure, pose: Pose, width: number, height: number, ground: number): Picture {
  const body = crisp(width, height, pen => paintPose(pen, figure, pose, width / 2, ground))
  if (!pose.smear && pose.wind === undefined) return body
  const air = crisp(width, height, pen => paintAir(pen, pose, width / 2, ground), { outline: false })
  air.getContext('2d').drawImage(body, 0, 0)
  return air
}

/** The sheet of one move: its frames in a row. */
export function drawMove(figure: Figure, move: Move, headroom = 0): Picture {
  const [width, height, ground] = frameSize(move, headroom)
  return sheet(move.frames.map(pose => drawPose(figure, pose, width, height, ground)))
}
