/*
 * Collects the pictures that built maps refer to, with a size for each, so that a list of names
 * and sizes can be made from the map data alone. Each numbered map is read and parsed in turn,
 * then searched in two ways: through its layer metadata and through the pages of its events. Both
 * searches return plain lists, which meet in one table keyed by path. The size follows from the
 * folder, so a path found twice carries the same size both times.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { extractMetadata } from '../../src/engine/model/data/notes.ts'
import { Code, type MapRecord } from '../../src/engine/model/records.ts'
import { storyTextOf } from '../../src/persist/story/storyText.ts'
import type { PictureName } from '../pictures/standIns.ts'

/** Pictures that the built maps name, none twice. */
export async function picturesInMaps(out: string, files: Iterable<string>): Promise<PictureName[]> {
  // Keyed by path: a repeated picture replaces its equal and keeps the place where it was first
  // met.
  const found = new Map<string, PictureName>()
  for (const file of files) {
    // Paths are relative to `out` and use forward slashes. The digits are required, so
    // `data/Map012.json` passes and `data/MapInfos.json` does not.
    if (!/^data\/Map\d+\.json$/.test(file)) continue
    // A file that can't be read or parsed rejects the whole call; no partial list comes back.
    const map = JSON.parse(await readFile(join(out, file), 'utf8')) as MapRecord
    for (const picture of [...inLayers(map), ...inEvents(map)]) found.set(picture.path, picture)
  }
  return [...found.values()]
}

/** `<layer name:fog,maxFrame:3>`: with `maxFrame` a row of numbered pictures. */
function inLayers(map: MapRecord): PictureName[] {
  // Works on the map itself, since its result isn't used; it has to run before `richMeta` is read
  // below.
  extractMetadata(map)
  return (map.richMeta.layer ?? []).flatMap(({ type, res, name, maxFrame }) => {
    // `||` and not `??`, so that an empty `res` falls back to `name` too.
    const stem = res || name
    if (!stem || type === 'effect') return []
    // Frames count from zero: `fog` with `maxFrame` 3 gives fog0, fog1 and fog2, and no plain
    // `fog`. Text that isn't a number gives length 0, hence no names.
    const names = maxFrame ? Array.from({ length: Number(maxFrame) }, (_, i) => `${stem}${i}`) : [stem]
    return names.map(name => ({ path: `overlays/${name}`, width: 1280, height: 720 }))
  })
}

function inEvents({ events }: MapRecord): PictureName[] {
  // The list of events may have empty places, and these count as events without pages.
  const pages = events.flatMap(event => event?.pages ?? [])
  // A page gives its own character image first, then the pictures its commands show. The name is
  // the second parameter of such a command; one for which `storyTextOf` finds a text is left out,
  // because it needs no picture file.
  return pages.flatMap(({ image, list }) => [
    ...(image.characterName ? [{ path: `characters/${image.characterName}`, width: 48, height: 48 }] : []),
    ...list
      .filter(
        ({ code, parameters: [, name] }) => code === Code.showPicture && name && !storyTextOf(`${name}`),
      )
      .map(({ parameters }) => ({ path: `pictures/${parameters[1]}`, width: 640, height: 360 })),
  ])
}
