import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { $dataActors, $dataAnimations, $systemData } from '../../engine/model/data.ts'
import { isLine, type StoryLine } from '../../persist/story/storyRecords.ts'
import { $dataStory } from '../../persist/story/tables.ts'
import { RL_DATA } from '../../visuals/randomLoops.ts'
import { effect, font, picture, type Resource, sound } from './resources.ts'

const heroine = 1

/** What lies beside the packs of a release. */
export function* looseResources(): Iterable<Resource> {
  yield font('main', $systemData.advanced.mainFont)
  yield font('number', $systemData.advanced.numberFont)
  for (const entry of $dataAnimations) if (entry) yield effect(entry.effectName)
}

/** Each table of the game names what it shows and plays. */
const tables: (() => Iterable<Resource>)[] = [
  function* system() {
    yield sound('bgm', $systemData.titleMusic.name)
    for (const { name } of Object.values($systemData.sounds)) yield sound('se', name)
  },
  function* actors() {
    for (const actor of $dataActors) if (actor) yield picture('characters', actor.characterName)
  },
  function* imageFrames() {
    for (const key of ImageFrame.keys()) yield picture('characters', ImageFrame.info(key).res || key)
  },
  function* sounds() {
    for (const entry of $dataAnimations)
      if (entry) for (const { se } of entry.soundTimings) yield sound('se', se.name)
  },
  function* loops() {
    for (const { sounds } of Object.values(RL_DATA)) for (const name of sounds) yield sound('se', name)
  },
  function* stories() {
    for (const records of $dataStory!.values())
      for (const record of records) if (isLine(record)) yield* portraits(record)
  },
]

export type Shown = Pick<StoryLine, 'speaker' | 'artwork' | 'live2d'>

/** Moving figures are loaded whether a story names them or not. */
export function* portraits({ speaker, artwork, live2d }: Shown): Iterable<Resource> {
  if (live2d || !artwork) return
  yield picture('artwork', `${$dataActors[speaker]?.meta.aliasName ?? ''}/${artwork}`)
  // her ears, laid over the portrait
  if (speaker === heroine) yield picture('artwork/rabbit', artwork)
}

export function extractTableResourceData(): Resource[] {
  return tables.flatMap(table => [...table()])
}
