import type { ImageFrameRow } from '../pictures/frames.ts'
import type { Skill, Skills } from './skill.ts'

/** How long somebody is seen to shoot. */
const shotSteps = 4

interface Blow {
  from: number
  to: number
}

/** When it strikes or shoots; without either, when it does something else. */
function blowsOf({ hit = [], bullet = [], action = [], time = 0 }: Skill): Blow[] {
  const blow = ({ delay: from = 0 }, steps: number) => ({
    from,
    to: steps < 0 ? time : Math.min(time, from + steps),
  })
  const blows = [
    ...hit.map(box => blow(box, box.time ?? 0)),
    ...bullet.map(shot => blow(shot, shotSteps)),
  ].sort((a, b) => a.from - b.from)
  if (blows.length === 0) return action.slice(0, 1).map(act => blow(act, shotSteps))
  // what overlaps is one blow
  return blows.reduce<Blow[]>((found, next) => {
    const last = found.at(-1)
    if (last && next.from <= last.to) last.to = Math.max(last.to, next.to)
    else found.push({ ...next })
    return found
  }, [])
}

/** So many steps over so many frames, none without a step; the last frame of a long wind-up is held. */
function share(steps: number, frames: number, isHeld: boolean): number[] {
  const parts = frames + (isHeld && steps >= 12 ? 1 : 0)
  let end = 0
  return Array.from({ length: frames }, (_, i) => {
    const isLast = i === frames - 1
    const even = isLast ? steps : Math.round((steps * (i + 1)) / parts)
    const start = end
    end = Math.max(start + 1, Math.min(even, steps - (frames - 1 - i)))
    return end - start
  })
}

type Pace = Pick<ImageFrameRow, 'frameSpeedDetail' | 'startOffset' | 'endOffset'>

/** The steps of each frame. Frames for which the first wind-up or the end has no time are left out, as are further blows. */
function pace(phases: readonly number[], skill: Skill): Pace {
  const blows = blowsOf(skill).slice(0, (phases.length - 1) / 2)
  const turns = [0, ...blows.flatMap(({ from, to }) => [from, to]), skill.time ?? 0]
  const last = 2 * blows.length
  const lengths = turns.slice(1).map((to, i) => to - turns[i]!)
  const startOffset = Math.max(0, phases[0]! - lengths[0]!)
  const further = phases.slice(last + 1).reduce((sum, frames) => sum + frames, 0)
  const atEnd = Math.max(0, phases[last]! - lengths[last]!)
  const left = lengths.map((_, i) => (i === 0 ? startOffset : i === last ? atEnd : 0))
  const frameSpeedDetail = lengths.flatMap((steps, i) =>
    share(steps, phases[i]! - left[i]!, i % 2 === 0 && i < last),
  )
  return { frameSpeedDetail, startOffset, endOffset: atEnd + further }
}

/**
 * Lets the pictures of blows keep step with the skills that show them: the trace is seen while the box is open. A
 * picture that several skills show at different speeds becomes several names for the same file.
 */
export function inStep(
  frames: readonly ImageFrameRow[],
  skills: Skills,
): { frames: ImageFrameRow[]; skills: Skills } {
  const rows = new Map(frames.map(row => [row.key, row]))
  const taken = new Set<string>()
  const shown = (key: string | undefined, name: string, skill: Skill) => {
    const row = key ? rows.get(key) : undefined
    if (!key || !row?.phases) return key
    const paced = { ...row, ...pace(row.phases, skill) }
    const isSame = JSON.stringify(paced.frameSpeedDetail) === JSON.stringify(row.frameSpeedDetail)
    if (taken.has(key) && isSame) return key
    const own = taken.has(key) ? `${key}:${name}` : key
    taken.add(own)
    rows.set(own, { ...paced, key: own, res: own === key ? row.res : row.res || key })
    return own
  }
  const paced = Object.entries(skills).map(([name, skill]) => {
    const pictures = (['image', 'moveimage', 'jumpimage'] as const).filter(field => skill[field])
    return [
      name,
      { ...skill, ...Object.fromEntries(pictures.map(field => [field, shown(skill[field], name, skill)])) },
    ]
  })
  return { frames: [...rows.values()], skills: Object.fromEntries(paced) }
}
