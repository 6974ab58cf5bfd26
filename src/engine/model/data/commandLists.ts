import { Code, type Command, type CommonEventRecord, type MapRecord, type Table } from '../records.ts'

/**
 * Every list that an interpreter can run, by its place in the game's own data. Running interpreters and forced routes
 * keep the place, never the list: so a save can't bring commands of its own, and a running event goes on with the data
 * of today.
 */
const lists = new Map<string, readonly object[]>()
const places = new WeakMap<readonly object[], string>()
let strays = 0

export function enterList(place: string, list: readonly object[]): void {
  lists.set(place, list)
  places.set(list, place)
}

export function listAt<T extends object = Command>(place: string): readonly T[] | undefined {
  return lists.get(place) as readonly T[] | undefined
}

/** A list that no loader has entered (made up by a test or a tool) gets a place that only lasts as long as the program. */
export function placeOf(list: readonly object[]): string {
  let place = places.get(list)
  if (place === undefined) {
    place = `stray list ${++strays}`
    enterList(place, list)
  }
  return place
}

export function enterMapLists(mapId: number, map: MapRecord): void {
  for (const event of map.events)
    event?.pages.forEach((page, index) => {
      enterWithRoutes(`map ${mapId}, event ${event.id}, page ${index + 1}`, page.list)
    })
}

export function enterCommonLists(commonEvents: Table<CommonEventRecord>): void {
  commonEvents.forEach((event, id) => {
    if (event) enterWithRoutes(`common event ${id}`, event.list)
  })
}

export function storyPlace(id: number | string): string {
  return `story ${id}`
}

/** Forgets the stories of the workbook before: what the new one lacks ends when it should go on. */
export function dropStoryLists(): void {
  for (const place of lists.keys()) if (place.startsWith('story ')) lists.delete(place)
}

function enterWithRoutes(place: string, list: readonly Command[]): void {
  enterList(place, list)
  list.forEach((command, index) => {
    if (command.code !== Code.forceRoute) return
    const route = command.parameters[1] as { list: Command[] }
    enterList(`${place}, route ${index + 1}`, route.list)
  })
}
