import { round } from '../../core/UtilsNumbers.ts'
import { tryParseNumber } from '../../core/UtilsText.ts'
import type { EventRecord } from '../../engine/model/records.ts'

const text = (event: EventRecord, tag: string) => {
  const value = event.meta?.[tag]
  return typeof value === 'string' ? value : undefined
}

/** An equal part of a map on the map of the world. Each side is named by its first letter. */
export class ThumbnailCell {
  readonly x: number
  readonly y: number
  readonly mapId: number
  /** Sheet of the full map; 0 for none. */
  readonly page: number
  /** 0 for none. */
  readonly regionId: number

  /** That side leads to another sheet. */
  readonly pl: boolean
  readonly pt: boolean
  readonly pr: boolean
  readonly pb: boolean

  /** One walks over that side into the next map, and by how many tiles one is shifted there. */
  readonly eol: boolean
  readonly eot: boolean
  readonly eor: boolean
  readonly eob: boolean
  readonly ol: number
  readonly ot: number
  readonly or: number
  readonly ob: number

  /** Speeds that the heroine has at least when she comes in from below, or from above. */
  readonly uv: number
  readonly dv: number

  /** No way leads over that side. */
  l: boolean
  t: boolean
  r: boolean
  b: boolean
  /** Not joined to its neighbours at all. */
  readonly hidden: boolean

  /** Key of a cell elsewhere that a way leads to, and the switch that closes it; 0 for none. */
  connect = 0
  readonly connectSwitchId: number

  constructor(event: EventRecord, regionId: number) {
    const has = (tag: string) => event.meta?.[tag] !== undefined
    const number = (tag: string) => tryParseNumber(text(event, tag))
    this.x = event.x
    this.y = event.y
    this.regionId = regionId
    this.mapId = round(number('m'))
    this.page = round(number('p'))
    this.pl = has('pl')
    this.pt = has('pt')
    this.pr = has('pr')
    this.pb = has('pb')
    this.eol = has('ol')
    this.eot = has('ot')
    this.eor = has('or')
    this.eob = has('ob')
    this.ol = number('ol')
    this.ot = number('ot')
    this.or = number('or')
    this.ob = number('ob')
    this.uv = number('uv')
    this.dv = number('dv')
    this.l = has('l')
    this.t = has('t')
    this.r = has('r')
    this.b = has('b')
    this.hidden = has('hidden')
    this.connectSwitchId = round(number('cs'))
  }
}

/** The sides of a cell, each with the one that it meets. */
export const sides = {
  left: { x: -1, y: 0, closed: 'l', open: 'eol', offset: 'ol', faces: 'right' },
  up: { x: 0, y: -1, closed: 't', open: 'eot', offset: 'ot', faces: 'down' },
  right: { x: 1, y: 0, closed: 'r', open: 'eor', offset: 'or', faces: 'left' },
  down: { x: 0, y: 1, closed: 'b', open: 'eob', offset: 'ob', faces: 'up' },
} as const

export type Side = keyof typeof sides
