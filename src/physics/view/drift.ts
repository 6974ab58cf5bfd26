import type { Point } from '../../core/UtilsGeometry.ts'
import { numberOf } from '../tiled/parsedMap.ts'
import type { TileLayer } from './TileLayer.ts'

/** Wanders through a rectangle of offsets, along one curve after the other, without a bend between them. */
export class Drift {
  private from: Point
  private by: Point
  private to: Point
  private progress = 0
  private speed = 0

  constructor(layer: TileLayer) {
    this.from = { x: layer.offsetx, y: layer.offsety }
    this.by = pointWithin(layer)
    this.to = pointWithin(layer)
  }

  update(layer: TileLayer): void {
    this.speed ||= numberOf(layer.properties, 'bezierd') || 0.004 + 0.004 * Math.random()
    this.progress += this.speed
    layer.offsetx = Math.floor(this.at('x'))
    layer.offsety = Math.floor(this.at('y'))
    if (this.progress >= 1) this.turn(layer)
  }

  private at(axis: 'x' | 'y'): number {
    const t = this.progress
    return (1 - t) ** 2 * this.from[axis] + 2 * t * (1 - t) * this.by[axis] + t ** 2 * this.to[axis]
  }

  private turn(layer: TileLayer): void {
    this.by = beyond(this.by, this.to)
    this.from = { x: layer.offsetx, y: layer.offsety }
    this.to = pointWithin(layer)
    this.progress = 0
    this.speed = 0
  }
}

function pointWithin({ properties }: TileLayer): Point {
  const between = (from: string, to: string) => {
    const start = numberOf(properties, from)
    return Math.trunc(Math.random() * (numberOf(properties, to) - start) + start)
  }
  return { x: between('ltx', 'rdx'), y: between('lty', 'rdy') }
}

/** Further on in the direction in which the last curve ended. */
function beyond(by: Point, to: Point): Point {
  const further = 0.6 + 0.4 * Math.random()
  return { x: to.x + further * (to.x - by.x), y: to.y + further * (to.y - by.y) }
}
