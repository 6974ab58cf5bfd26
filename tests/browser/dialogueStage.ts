/** Runs in the page, beside the game: tells made-up stories on its map and looks at who stands there. */
import { enterList, storyPlace } from '../../src/engine/model/data/commandLists.ts'
import { $gameMap, $gameMessage } from '../../src/engine/model/game.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import { ConfigManager } from '../../src/persist/settings/ConfigManager.ts'
import type { StoryLine } from '../../src/persist/story/storyRecords.ts'
import { $dataStory } from '../../src/persist/story/tables.ts'
import type { Scene_Map } from '../../src/view/Scene_Map.ts'

export { $gameMessage, ConfigManager }

const { game } = window
const scene = () => SceneManager.currentScene() as Scene_Map

/** Its words, who says them, their look and place, and extras such as "del 3". */
export type Line = [
  contents: string,
  speaker: number,
  artwork: string,
  artworkPos: number,
  ...extra: string[],
]

function record([contents, speaker, artwork, artworkPos, ...extra]: Line): StoryLine {
  const options = extra.map(option => {
    const [name, ...para] = option.split(' ')
    return { name, para }
  })
  return {
    name: 'story',
    contents,
    speaker,
    artwork,
    artworkPos,
    extra: options,
    live2d: true,
    align: 0,
    center: false,
    skipModeDisabled: false,
  }
}

export function addStory(id: number, lines: Line[]): void {
  const records = lines.map(record)
  enterList(storyPlace(id), records)
  $dataStory!.set(String(id), records)
}

export function tell(...ids: number[]): void {
  $gameMap.interpreter().setup(ids.map(id => ({ code: 'story', parameters: [id] })))
}

export function press(action: string): void {
  game.press(action, true)
  game.step()
  game.press(action, false)
  game.step()
}

/** Steps until the player is waited for. */
export function typeOut(): void {
  const window = scene()._messageWindow
  for (let i = 0; i < 600 && !window.pause && !scene()._choiceListWindow.active; i++) game.step()
}

/** What stands in the message window: the text and how far it has come, the answers and the chosen one. */
export function reading() {
  const { _messageWindow: window, _choiceListWindow: choices } = scene()
  const { text = '', index = 0 } = window._textState ?? {}
  return {
    text,
    typed: index,
    answers: [...$gameMessage.choices()],
    chosen: choices.active ? choices.index() : -1,
  }
}

export function namePlate() {
  const { contents, _background } = scene()._messageWindow._nameBox!
  return { color: contents.textColor, isRight: _background.scale.x < 0 }
}

/** Which answers show. */
export function rows() {
  const { _messageWindow: banner, _choiceListWindow: list } = scene()
  const shown = list._contentsBackLayer.children.map(row => Number(row.label))
  return { shown, chosen: list.index(), leavesBannerFree: list.y + list.height <= banner.y }
}

/** Who can be seen, from back to front. */
export function people(): string {
  const { places, visible } = scene()._artwork
  if (!visible) return 'nobody'
  const order = (place: (typeof places)[number]) => scene()._artwork.children.indexOf(place)
  return [...places]
    .sort((a, b) => order(a) - order(b))
    .filter(({ alias, presence }) => alias && presence > 0)
    .map(({ alias, label }) => `${alias} ${label}`)
    .join(', ')
}
