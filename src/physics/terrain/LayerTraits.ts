/*
 * Turns the properties of a Tiled layer into one record that its pieces are built from. Offsets
 * are scaled to map pixels here, and a yes-or-no mark that the layer lacks becomes false, while a
 * missing friction stays undefined, which lets a piece keep its own default.
 */
import { TerrainType } from '../body/collisionClasses.ts'
import { type DamageRecord, readDamage } from '../body/DamageRecord.ts'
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
  const record = readDamage(
    name => Math.trunc(numberOf(properties, name)),
    name => !!properties[name],
  )
  // Only the damage counts: a layer with staggerTime 9 but damage 0 gives no record. Since the
  // amount is truncated first, 0.5 gives none either.
  return record.damage === 0 ? null : record
}
