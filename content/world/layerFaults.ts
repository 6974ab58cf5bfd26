import { numberOf, type ParsedMap } from '../../src/physics/tiled/parsedMap.ts'
import { places } from './events/maps.ts'

const leaders = ['syncEventAlpha', 'syncEventDeath', 'syncEventShake', 'posOffsetEventId']

/** A layer that goes with an event, or opens to who is within another layer's shapes, and doesn't find them. */
export const layerFaults = (id: number, { layers }: ParsedMap): string[] =>
  layers.flatMap(({ name, properties }) => {
    const events = new Set(leaders.map(leader => numberOf(properties, leader)))
    const lost = [...events].filter(event => event && !places[id]!.events[event])
    const shapes = String(properties.fake ?? '')
    const missing = [
      ...lost.map(event => `event ${event}`),
      ...(shapes && !layers.some(layer => layer.name === shapes) ? [`layer "${shapes}"`] : []),
    ]
    return missing.map(what => `map ${id}: there is no ${what} for its layer "${name}"`)
  })
