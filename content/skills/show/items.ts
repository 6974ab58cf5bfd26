import type { Point } from '../../../src/core/UtilsGeometry.ts'
import { alarm, deep, ink, wine } from '../../pictures/kit/palette.ts'
import type { Item } from '../../pictures/page.ts'
import type { OnHit, Skill } from '../skill.ts'
import type { Rehearsal, Step } from './rehearsal.ts'
import { cornersOf, Section, View } from './View.ts'

const textLine = 16
const widestWay = 1880
const highestWay = 700
/** A move of so many pixels is shown as a way. */
const worthAWay = 60
const stepsBetween = 6

/** Its numbers in a few words; the rest stands in its file. */
export function title(name: string, skill: Skill, { steps }: Rehearsal): Item {
  const length = steps.filter(({ skill }) => skill === name).length + 1
  const { sp, zp, cd, next, hit = [] } = skill
  const costs = [cd && `cd ${cd}`, sp && `${sp} SP`, zp && `${zp} ZP`, next && `then ${next}`]
  const facts = [`${length} steps`, ...costs, ...hit.map(({ onHit }) => blowText(onHit))]
  return {
    width: widestWay,
    height: 30,
    draw(pen, x, y) {
      pen.save()
      pen.fillStyle = ink
      pen.font = '18px number'
      pen.fillText(`${name}: ${facts.filter(Boolean).join(', ')}`, x, y + 24)
      pen.restore()
    },
  }
}

const blowText = ({ damage = 0, fx = 0, fy = 0, staggerTime = 0 }: OnHit) =>
  `${damage} damage${fx || fy ? ` (push ${fx}, ${fy})` : ''}${staggerTime ? ` (holds ${staggerTime})` : ''}`

/** The skill look by look, the feet in the same place in all. */
export function looks(name: string, steps: readonly Step[]): Item[] {
  const byFeet = ({ user }: Step, points: readonly Point[]) =>
    points.map(({ x, y }) => ({ x: x - user.x, y: y - user.y }))
  const section = new Section(
    steps.flatMap(step => byFeet(step, [...cornersOf(step.user), ...step.body, ...step.blows.flat()])),
  )
  return looksOf(steps).map(([step, ...more]) => ({
    width: section.width,
    height: section.height + textLine,
    draw(pen, left, top) {
      const view = new View(pen, section, left, top)
      view.sight({ ...step.user, x: 0, y: 0 })
      view.shape(byFeet(step, step.body), deep)
      for (const blow of step.blows) view.shape(byFeet(step, blow), alarm, 0.2)
      view.floor(0, wine)
      pen.fillStyle = ink
      const end = more.length > 0 ? ` to ${more.at(-1)!.number}` : ''
      const other = step.skill === name ? '' : `, ${step.skill}`
      pen.fillText(`${step.number}${end}: ${step.user.frame}${other}`, left, top + section.height + 12)
    },
  }))
}

/** Steps that look the same, together; what comes again is left out. */
function looksOf(steps: readonly Step[]): [Step, ...Step[]][] {
  const looks = new Map<string, [Step, ...Step[]]>()
  for (const step of steps) {
    const { skill, user, blows, number } = step
    const key = [skill, user.picture, user.frame, blows.length].join()
    const same = looks.get(key)
    if (!same) looks.set(key, [step])
    else if (same.at(-1)!.number === number - 1) same.push(step)
  }
  return [...looks.values()]
}

/** Where everything flies, with the number of the step; nothing when all stay where they are. */
export function ways({ steps, height }: Rehearsal): Item[] {
  const shown = steps.filter(({ number }) => number % stepsBetween === 1)
  const isFar = steps.some(({ user }) => Math.hypot(user.x, user.y) > worthAWay)
  if (!isFar && steps.every(({ shots }) => shots.length === 0)) return []
  const section = new Section([
    ...shown.flatMap(({ user, shots }) => [user, ...shots].flatMap(cornersOf)),
    ...shown.flatMap(({ shots }) => shots.flatMap(({ shape }) => shape)),
    { x: 0, y: height },
  ])
  const scale = Math.min(1, widestWay / section.width, highestWay / section.height)
  return [
    {
      width: section.width * scale,
      height: section.height * scale,
      draw(pen, left, top) {
        const view = new View(pen, section, left, top, scale)
        view.floor(height, wine)
        for (const [i, { user, number, shots }] of shown.entries()) {
          if (i === 0 || isFar) view.sight(user, i === 0 ? 1 : 0.5)
          if (isFar) view.text(`${number}`, user)
          for (const shot of shots) {
            view.sight(shot, 0.8)
            view.shape(shot.shape, shot.strikes ? alarm : deep, 0.08)
            view.text(`${number}`, shot)
          }
        }
      },
    },
  ]
}
