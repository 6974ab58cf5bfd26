import { view } from '../../../model/ports.ts'
import { type ShaderFilter, shaderFilter } from './shaderFilter.ts'

/** An edge without width is sharp, not a division by 0. */
const edge = (width: string) => `max(${width}, 0.00001)`

/** Puts one colour in place of another. All channels from 0 to 1. */
export function createColorReplaceFilter(): ShaderFilter<'sr' | 'sg' | 'sb' | 'dr' | 'dg' | 'db'> {
  return shaderFilter(
    'return distance(c.rgb, vec3(sr, sg, sb)) < 0.003 ? vec4(vec3(dr, dg, db) * c.a, c.a) : c;',
    { sr: 0, sg: 0, sb: 0, dr: 0, dg: 0, db: 0 },
  )
}

/** Shows what is left of `progress`; the edge is soft by `width` to either side. */
export function createCurtainFilter(): ShaderFilter<'width' | 'progress'> {
  return masking(`clamp((progress - u.x) / ${edge('width')}, -1.0, 1.0) * 0.5 + 0.5`, {
    width: 0,
    progress: 0,
  })
}

const hole = (distance: string) => `clamp((${distance} - radius) / ${edge('width')}, 0.0, 1.0)`

/** A round hole in the middle. */
export function createCircleMaskFilter(): ShaderFilter<'radius' | 'width'> {
  return masking(hole('distance(u, vec2(0.5))'), { radius: 0, width: 0 })
}

const offset = { radius: 0, width: 0, centerX: 0, centerY: 0 }

/** The same hole anywhere. */
export function createOffsetCircleMaskFilter(): ShaderFilter<keyof typeof offset> {
  return masking(hole('distance(u, vec2(centerX, centerY))'), offset)
}

/** Lengths are shares of the screen's width, so that the hole is round on any screen. */
export function createOffsetCircleMaskFilterEx(): ShaderFilter<keyof typeof offset | 'scaleY'> {
  return masking(hole('length((u - vec2(centerX, centerY)) * vec2(1.0, scaleY))'), {
    ...offset,
    scaleY: view.height / view.width,
  })
}

/** Darkens what is far from the middle: by `minAlpha` within `radius`, by `maxAlpha` from `width` beyond it. */
export function createReverseCircleMaskFilter(): ShaderFilter<'radius' | 'width' | 'minAlpha' | 'maxAlpha'> {
  return masking(
    `1.0 - clamp((distance(u, vec2(0.5)) - radius) / ${edge('width')} * (maxAlpha - minAlpha) + minAlpha,
      minAlpha, maxAlpha)`,
    { radius: 0, width: 0, minAlpha: 0, maxAlpha: 1 },
  )
}

/** Leaves a band in the upper half, `height` to either side, which fades over `radius`. */
export function createRectUpDownMaskFilter(): ShaderFilter<'radius' | 'height'> {
  return masking(`1.0 - clamp((abs(u.y - 0.35) - height) / ${edge('radius')}, 0.0, 1.0)`, {
    radius: 0,
    height: 0,
  })
}

/** Eyelids: closed at `progress` 0, wide open at 0.5 and `height`. */
export function CloseEyeFilter(): ShaderFilter<'height' | 'progress'> {
  return masking(`clamp((progress - abs(u.y - 0.5)) / ${edge('height')}, 0.0, 1.0)`, {
    height: 0.15,
    progress: 0,
  })
}

/** Also what lies beside the screen counts, or the middle would not be that of the picture. */
function masking<Name extends string>(share: string, parameters: Record<Name, number>): ShaderFilter<Name> {
  const filter = shaderFilter(`return c * (${share});`, parameters)
  filter.clipToViewport = false
  return filter
}
