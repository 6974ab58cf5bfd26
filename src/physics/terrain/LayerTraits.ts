import { TerrainType } from '../body/collisionClasses.ts'
import type { DamageRecord } from '../body/TouchingBody.ts'
import {
  numberOf,
  type ParsedObjectLayer,
  type ParsedTileLayer,
  type Properties,
} from '../tiled/parsedMap.ts'
import { mapScale } from './shapes.ts'

/** What a layer says about all its pieces. */
export interface LayerTraits {
  x: number
  y: number
  type: number
  elastic: number
  elasticSe: number
  antiWallJump: boolean
  useMinimumFriction: boolean
  /** Absent: the usual one of terrain. */
  friction: number | undefined
  footstepId: number
  triggerDamage: DamageRecord | null
}

export function traitsOf(layer: ParsedTileLayer | ParsedObjectLayer, isEasy: boolean): LayerTraits {
  const { properties } = layer
  return {
    x: layer.offsetx * mapScale,
    y: layer.offsety * mapScale,
    type: properties.vground ? TerrainType.plank : TerrainType.solid,
    elastic: numberOf(properties, 'elastic'),
    elasticSe: numberOf(properties, 'elasticSe'),
    antiWallJump: !!properties.antiWallJump,
    useMinimumFriction: !!properties.useMinimumFriction,
    friction: properties.friction === undefined ? undefined : numberOf(properties, 'friction'),
    footstepId: numberOf(properties, 'footstep'),
    triggerDamage: properties.noDamageIfEasy && isEasy ? null : damageOf(properties),
  }
}

function damageOf(properties: Properties): DamageRecord | null {
  const whole = (name: string) => Math.trunc(numberOf(properties, name))
  const damage = whole('damage')
  if (damage === 0) return null
  return {
    damage,
    staggerTime: whole('staggerTime'),
    fx: whole('fx'),
    fy: whole('fy'),
    alive: !!properties.alive,
    mirror: !!properties.mirror,
    real: !!properties.real,
    moveBack: !!properties.moveBack,
  }
}
