import { looseTemplates } from '../../combatdata/battleObjects.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { figureOf } from '../../engine/model/data/figureOf.ts'
import { $commonEvents, $dataActors } from '../../engine/model/data.ts'
import { pictureSizes } from '../../engine/model/ports.ts'
import type { Command, EventRecord } from '../../engine/model/records.ts'
import { isChoice, isLine, type StoryLine } from '../../persist/story/storyRecords.ts'
import { $dataStory } from '../../persist/story/tables.ts'
import { parsedMaps, tmxFileName } from '../../physics/tiled/parsedMaps.ts'
import { picturesOfForms } from '../../statem/player/Transforming.ts'
import { skillResources, templateResources } from './fightResources.ts'
import { layerPictures, namedByEvent, namedInList } from './mapResources.ts'
import { keyOf, picture, type Resource } from './resources.ts'
import { portraits, type Shown } from './tableResources.ts'
import { tileSetPicture } from './tiledMaps.ts'

/**
 * What a visit to a map will show: its scenery, all that its events and their stories name, whoever may come along, and
 * the skills of all of these. Others can be shown as well, only that nobody has unpacked them before. An event of another
 * map that leads here may go on: the `guide`.
 */
export function picturesOfPlace(mapId: number, guide?: EventRecord | null): Resource[] {
  const map = DataManager.getCachedData(mapId)
  if (!map) return []
  const events = [...map.events, guide].filter(event => !!event)
  const named = [
    ...(parsedMaps.get(tmxFileName(mapId))?.tileSets ?? []).map(tileSetPicture),
    ...layerPictures(map),
    ...events.flatMap(namedByEvent),
    ...new Tales().of(events.flatMap(({ pages }) => pages.flatMap(({ list }) => list))),
    ...$dataActors.map(actor => picture('characters', actor?.characterName)),
  ]
  const pictures = [...named, ...skillsOf(named)].filter(
    ({ sub, src }) => src && pictureSizes.has(`${sub}/${src}`),
  )
  return [...new Map(pictures.map(resource => [keyOf(resource), resource])).values()]
}

/** Pixels of a picture that is small enough to be at hand everywhere. */
const small = { ui: 40_000, shot: 50_000, character: 12_500 } as const

/**
 * What any map may show all of a sudden: the small parts of the interface, what skills and behaviours set loose, whom the
 * heroine turns into, and other small pictures of characters. Together they take as much memory as one large picture.
 */
export function picturesOfAnyPlace(): Resource[] {
  const loose = looseTemplates.flatMap(templateResources).map(({ src }) => src)
  const shots = new Set([...loose, ...picturesOfForms])
  const limitOf = (folder: string, name: string) => {
    if (folder === 'ui' || folder === 'achievement') return small.ui
    if (folder !== 'characters') return 0
    // ";bomb_boom" belongs to ";bomb"
    return shots.has(name) || shots.has(name.slice(0, name.lastIndexOf('_'))) ? small.shot : small.character
  }
  return [...pictureSizes].flatMap(([key, { width, height }]) => {
    const [, folder, name] = /^(\w+)\/(.+)$/.exec(key)!
    return width * height <= limitOf(folder!, name!) ? picture(folder!, name) : []
  })
}

/** A skill belongs to the figure that it shows. */
function skillsOf(named: Resource[]): Resource[] {
  const figures = new Set(named.filter(({ sub }) => sub === 'characters').map(({ src }) => figureOf(src)))
  figures.delete('')
  return [...AttackFrame.data].flatMap(([name, { image }]) =>
    figures.has(figureOf(image)) ? skillResources(name) : [],
  )
}

/** Follows lists of commands into the common events and stories that they lead to. */
class Tales {
  private readonly known = new Set<string>()

  of(list: readonly Command[]): Resource[] {
    return list.flatMap(({ code, parameters }) => {
      if (code === 'common') return this.ofCommonEvent(parameters[0] as number)
      return code === 'story' ? this.ofStory(parameters[0] as number) : []
    })
  }

  private isNew(tale: string): boolean {
    return !this.known.has(tale) && this.known.add(tale) !== null
  }

  private ofCommonEvent(id: number): Resource[] {
    const list = $commonEvents[id]?.list
    return list && this.isNew(`common ${id}`) ? [...list.flatMap(namedInList), ...this.of(list)] : []
  }

  private ofStory(id: number): Resource[] {
    const records = $dataStory?.get(`${id}`)
    if (!records || !this.isNew(`story ${id}`)) return []
    return records.flatMap(record => {
      if (isLine(record)) return this.ofLine(record)
      if (isChoice(record)) return record.choiceItem.flatMap(({ id }) => this.ofStory(id))
      if (record.name === 'common') return this.ofCommonEvent(record.para)
      return record.name === 'call' ? this.ofStory(record.para) : []
    })
  }

  private ofLine(line: StoryLine): Resource[] {
    const others = line.extra
      .filter(({ name }) => name === 'add')
      .map(({ para: [speaker, artwork = '', , live2d] }) => ({
        speaker: Number(speaker),
        artwork,
        live2d: Number(live2d) > 0,
      }))
    return [line, ...others].flatMap(shown => (shown.live2d ? this.ofFigure(shown) : [...portraits(shown)]))
  }

  private ofFigure({ speaker }: Shown): Resource[] {
    const folder = `live2d/${$dataActors[speaker]?.meta.aliasName}`
    if (!this.isNew(folder)) return []
    const names = [...pictureSizes.keys()].filter(name => name.startsWith(`${folder}/`))
    return names.map(name => picture(folder, name.slice(folder.length + 1)))
  }
}
