/** Runs in the page: somebody who presses whatever there is, and whether the game bears it. */
import type { Container } from 'pixi.js'
import { SoundManager } from '../../src/engine/devices/audio/SoundManager.ts'
import { Input } from '../../src/engine/devices/input/Input.ts'
import { SeededRandom } from '../../src/engine/model/headless/SeededRandom.ts'
import type { CodeMap } from '../../src/engine/model/input/bindings.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import type { Scene_Menu } from '../../src/ui/frontend/menu/Scene_Menu.ts'
import type { Scene_Title } from '../../src/ui/frontend/title/Scene_Title.ts'
import { finger, key, mouse, padButton, padStick, plugPadIn, unplugPad } from './playersHands.ts'

/** Those that are bound from the start, and some that aren't. */
const keys = [37, 38, 39, 40, 90, 88, 67, 86, 65, 27, 77, 70, 83, 68, 74, 13, 32, 8, 81]
/**
 * What is down at the moment, shared by pressAnything and letGo. It outlives a single call, so an
 * input chosen again later is let go instead of pressed twice.
 */
const heldKeys = new Set<number>()
const heldFingers = new Map<number, [x: number, y: number]>()
const heldButtons = new Set<number>()
let heldMouse: [x: number, y: number] | null = null

/**
 * Turns one key or button over: `Set.delete` answers whether the code was held. Code 90 chosen for
 * the first time isn't in the set, so it goes down and is added; chosen again it is removed and
 * goes up.
 */
const press = (held: Set<number>, code: number, act: (code: number, down: boolean) => void) => {
  const down = !held.delete(code)
  if (down) held.add(code)
  act(code, down)
}

function pressAnything(random: SeededRandom): void {
  // A whole number from 0 to count - 1, as long as `next()` stays below 1. Each choice takes one
  // number from the seeded row, so adding or reordering choices changes the play that a seed
  // stands for.
  const choose = (count: number) => Math.floor(random.next() * count)
  const place: [number, number] = [choose(1280), choose(720)]
  // These are closures, so the choices inside them draw numbers only for the one device that is
  // picked below.
  const devices = [
    () => press(heldKeys, keys[choose(keys.length)]!, key),
    () => press(heldButtons, choose(16), padButton),
    () => padStick(choose(4), choose(3) - 1),
    () => {
      const id = choose(2)
      const held = heldFingers.get(id)
      if (held && choose(2)) finger('touchmove', id, ...place)
      else if (held) finger('touchend', id, ...held)
      else finger('touchstart', id, ...place)
      if (held) heldFingers.delete(id)
      else heldFingers.set(id, place)
    },
    () => {
      // The button comes up where it went down, so the mouse clicks but doesn't drag.
      if (heldMouse) mouse('mouseup', ...heldMouse)
      else mouse('mousedown', ...place)
      heldMouse = heldMouse ? null : place
    },
  ]
  devices[choose(devices.length)]!()
  if (choose(200) === 0) window.dispatchEvent(new Event('blur'))
  if (choose(200) === 0) unplugPad()
  if (choose(200) === 0) SceneManager.requestAndroidBackButton()
}

/**
 * Comes before the search for a way out, which is to be made by one device without anything else
 * still held.
 */
function letGo(): void {
  for (const code of heldKeys) key(code, false)
  for (const button of heldButtons) padButton(button, false)
  // Stick positions aren't recorded anywhere, so the four axes that pressAnything can tilt are
  // centred whether they were moved or not.
  for (const axis of [0, 1, 2, 3]) padStick(axis, 0)
  for (const [id, place] of heldFingers) finger('touchend', id, ...place)
  if (heldMouse) mouse('mouseup', ...heldMouse)
  for (const held of [heldKeys, heldButtons, heldFingers]) held.clear()
  heldMouse = null
}

// ---- sounds of what isn't there

/** Class and operation that the stack names as the first outside this file. */
const caller = /at (?:new )?_?(\w+)\.(\w+)/

/**
 * Whether something of this class, or of a class derived from it, lies within the picture of 1280
 * by 720. The first node that matches decides for its branch: if it is outside, its children
 * aren't asked.
 */
function isSeen(node: Container, className: string): boolean {
  // Climbs from the class to its parents, because the stack may name the class that declares an
  // operation while the node belongs to a subclass. It ends at `Function.prototype`, which has no
  // name.
  for (let type = node.constructor; type?.name; type = Object.getPrototypeOf(type))
    if (type.name.replace(/^_/, '') === className) {
      const { minX, maxX, minY, maxY } = node.getBounds()
      return maxX > 0 && minX < 1280 && maxY > 0 && minY <= 720
    }
  return node.children.some(child => child.visible && isSeen(child, className))
}

/** Names who makes a menu's sound without being in the picture. */
function listen(heard: Set<string>): void {
  for (const sound of ['playCursor', 'playOk', 'playCancel', 'playBuzzer'] as const) {
    // Kept to be called from the wrapper, and called bare, so these operations must do without
    // `this`. A second listen() on the same page would wrap the wrappers.
    const play = SoundManager[sound]
    SoundManager[sound] = () => {
      play()
      // The first two lines of the stack are the word "Error" and this wrapper, so the search
      // starts at whoever asked for the sound. "at _Window_Shop.onOk" would give the owner
      // Window_Shop and the operation onOk.
      const [, owner = '', operation] = caller.exec(new Error().stack!.split('\n').slice(2).join('\n')) ?? []
      const scene = SceneManager.currentScene()
      if (scene && !isSeen(scene, owner)) heard.add(`${sound} by ${owner}.${operation}`)
    }
  }
}

// ---- the play

/** A message comes at once, where a timer has to wait. */
const later = () =>
  new Promise(resolve => {
    // Setting `onmessage` also starts the port. The message arrives as a task of its own, so
    // promises that are already settled are dealt with first.
    const { port1, port2 } = new MessageChannel()
    port1.onmessage = resolve
    port2.postMessage(0)
  })

/** Saves and loads end between two steps. */
async function steps(count: number): Promise<void> {
  // Makes way for other tasks after steps 0, 8, 16 and so on: even a single step does so once, and
  // 40 steps do so five times.
  for (let i = 0; i < count; i++) {
    window.game.step()
    if (i % 8 === 0) await later()
  }
}

const sceneName = () => window.game.look('SceneManager.currentName()') as string

/** The player may have bound them anew. */
function codeOf(action: string, ...maps: CodeMap[]): number {
  // Earlier maps win, and within a map the lowest code, since number-like keys are listed in
  // ascending order. An action that is bound nowhere gives NaN.
  return Number(maps.flatMap(map => Object.keys(map).filter(code => map[Number(code)] === action))[0])
}

/** Out of a dialog by its "yes" as well, and on from screens that can't be left backwards. */
const wayOut = ['cancel', 'cancel', 'left', 'ok', 'cancel', 'down', 'ok']

/** With one device alone: answers whether it leads to a map, or out of the game. */
async function getsOut(device: 'keys' | 'pad'): Promise<boolean> {
  const tap = async (action: string) => {
    const act = (down: boolean) =>
      device === 'pad'
        ? padButton(codeOf(action, Input.uiGamepadMapper, Input.gamepadMapper), down)
        : key(codeOf(action, Input.uiKeyMapper, Input.keyMapper), down)
    act(true)
    await steps(2)
    act(false)
    await steps(40)
  }
  let hasQuit = false
  // Takes the place of the `quit` set by bears(), which goes back to the title: from here on,
  // quitting counts as a way out.
  SceneManager.quit = () => {
    hasQuit = true
  }
  const isOut = () => hasQuit || sceneName() === 'Scene_Map'
  // Asks before the first tap, so somebody already on the map presses nothing. Sixty taps go a
  // little more than eight times through the seven actions.
  for (let i = 0; i < 60 && !isOut(); i++) await tap(wayOut[i % wayOut.length]!)
  return isOut()
}

const script = (text: string) => () => window.game.run(text)
const titleScene = () => SceneManager.currentScene() as Scene_Title

const hasTasks = 'for (const id of [1, 2]) $gamePlayer.actor().addTask(id); $gameSystem.unlockRegion(1, 2)'

const places = {
  title: () => {},
  options: () => titleScene().pressOption(),
  saves: async () => {
    // The save must be finished before the list opens, so that there is something in it to load.
    await window.game.look('DataManager.saveGame(2)')
    titleScene().openLoad()
  },
  pictures: () => titleScene().pressGallery(),
  music: () => titleScene().pressMusic(),
  map: script("SceneManager.goTo('Scene_Map')"),
  menu: script(`${hasTasks}; SceneManager.push('Scene_Menu')`),
  travel: script(`${hasTasks}; SceneManager.push('Scene_Transport')`),
  shop: script('$gamePlayer.addCoin(30000); SceneManager.push(Scene_Shop)'),
  trainer: script('$gamePlayer.actor().addHpStrength(4); SceneManager.push(Scene_SkillSt)'),
  book() {
    window.game.run("SceneManager.push('Scene_Menu')")
    // A pushed scene isn't the current one at once. Without these steps the cast below would meet
    // the scene before the menu.
    window.game.step(100)
    ;(SceneManager.currentScene() as Scene_Menu)._menuCommand.moveSelectedDirect(3)
  },
  save: script("SceneManager.push('Scene_Save')"),
  film: script("SceneManager.push('Scene_Story2')"),
  names: script("SceneManager.push('Scene_StaffAgain')"),
  finds: script("for (const idx of [0, 1, 2]) $gamePlayer.actor().addItem({ type: 'ornaments', idx })"),
  card: script("$gameSystem.setHardGuide('Sprite_HardGuideMapThumbnail')"),
  gameover: script('$gamePlayer.battleObject().hp = 0'),
}

export interface Ordeal {
  place: keyof typeof places
  /**
   * The same seed chooses the same inputs again. Its parity also picks the device that has to find
   * the way out.
   */
  seed: number
  count: number
}

/** Who finds the way out of these is brought back. */
const rooms: readonly string[] = ['shop', 'trainer', 'book', 'film', 'names', 'finds', 'card']

/** What went wrong in so many inputs; nothing, it is hoped. `check` may find more after each of them. */
export async function bears({ place, seed, count }: Ordeal, check: () => string = () => '') {
  await window.game.ready
  const random = new SeededRandom(seed)
  const faults = new Set<string>()
  // Before the place is opened, so that sounds made on the way there are heard as well.
  listen(faults)
  plugPadIn()
  // Quitting in the middle of the random play leads back to the title, and the remaining inputs go
  // on from there.
  SceneManager.quit = () => window.game.run("SceneManager.goTo('Scene_Title')")
  await steps(100)
  await places[place]()
  await steps(100)
  for (let i = 0; i < count; i++) {
    pressAnything(random)
    await steps(1 + Math.floor(random.next() * 6))
    const fault = check()
    if (fault) faults.add(fault)
    // Looks after inputs 30, 60, 90 and so on. Places that aren't among the rooms are opened once
    // and then left to chance.
    if (i % 30 === 29 && rooms.includes(place) && sceneName() === 'Scene_Map') await places[place]()
  }
  letGo()
  await steps(100)
  // Taken before getsOut() moves on, as the report should name where the search began.
  const stuckIn = sceneName()
  const device = seed % 2 ? 'pad' : 'keys'
  if (!(await getsOut(device))) faults.add(`No way out of ${stuckIn} by ${device}`)
  return [...faults]
}
