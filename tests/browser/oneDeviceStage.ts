/** Runs in the page: somebody who has one thing to play with, from the title to good night. */
import type { Container } from 'pixi.js'
import { $gamePlayer, $gameSystem } from '../../src/engine/model/game.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import { ConfigManager } from '../../src/persist/settings/ConfigManager.ts'
import type { Scene_Gameover } from '../../src/ui/frontend/gameover/Scene_Gameover.ts'
import type { Scene_Menu } from '../../src/ui/frontend/menu/Scene_Menu.ts'
import type { Sprite_Item } from '../../src/ui/frontend/menu/Sprite_Item.ts'
import type { Scene_Save } from '../../src/ui/frontend/saves/Scene_Save.ts'
import type { Scene_Title } from '../../src/ui/frontend/title/Scene_Title.ts'
import type { Scene_Map } from '../../src/view/Scene_Map.ts'
import { finger, key, mouse, padButton, plugPadIn } from './playersHands.ts'

/** A charm that makes her jumps longer. */
const moonPebble = 20

const scene = () => window.game.look('SceneManager.currentName()') as string

/** Saves and loads end between two steps. */
async function steps(count: number): Promise<void> {
  // Goes in tens, so a count is rounded up: 25 makes 30 steps. The timer between them gives
  // pending promises their turn.
  for (let i = 0; i < count; i += 10) {
    window.game.step(10)
    await new Promise(resolve => setTimeout(resolve))
  }
}

/** What a way through the game must have done. */
interface Course {
  /**
   * Called after setLanguage(), which has to leave the title with its first command chosen again:
   * the course with buttons merely taps ok here.
   */
  begin(): Promise<void>
  setLanguage(): Promise<void>
  save(): Promise<void>
  /**
   * Leads from the game over scene back into the save that save() made.
   */
  goOnAfterDeath(): Promise<void>
  goOnAfterFind(): Promise<void>
  /** Reads of the first thing in the bag, and has it. */
  eat(): Promise<void>
  /** The moon pebble. */
  putOn(): Promise<void>
  quit(): Promise<void>
}

// ---- with buttons

const keyCodes = { ok: 90, cancel: 88, up: 38, down: 40, left: 37, right: 39, menu: 27 }
/**
 * Needs the same names as the keys above, because one list of actions is played on either device.
 */
const padCodes = { ok: 0, cancel: 1, up: 12, down: 13, left: 14, right: 15, menu: 4 }

/**
 * The courses for keys and pad differ only in `press`. The routes are fixed rows of actions, so
 * they depend on where the cursor stands when a menu opens and on the order of its entries.
 */
function withButtons(press: (action: keyof typeof keyCodes, down: boolean) => void): Course {
  // Holds each action for 10 steps and waits 40 before the next, so a row of four takes 200 steps.
  const tap = async (...actions: (keyof typeof keyCodes)[]) => {
    for (const action of actions) {
      press(action, true)
      await steps(10)
      press(action, false)
      await steps(40)
    }
  }
  return {
    async setLanguage() {
      await tap('right', 'right', 'ok')
      // The cursor starts in the first row, so the index of the language row is also the number of
      // taps down that lead to it.
      const row = (SceneManager.currentScene() as Scene_Title)._option['items'].findIndex(
        item => item['nameKey'] === 'STATIC_TEXT_GAME_LANGUAGE',
      )
      for (let i = 0; i < row; i++) await tap('down')
      // Changes the value, closes the options, and takes back the two steps to the right from the
      // beginning.
      await tap('right', 'cancel', 'left', 'left')
    },
    begin: () => tap('ok'),
    save: () => tap('up', 'down', 'ok', 'cancel'),
    goOnAfterDeath: () => tap('menu', 'up', 'ok', 'ok'),
    goOnAfterFind: () => tap('ok'),
    eat: () => tap('menu', 'ok', 'ok', 'ok'),
    putOn: () =>
      tap(
        'menu',
        'ok',
        'down',
        'down',
        'ok',
        'down',
        ...Array<'right'>(7).fill('right'),
        'ok',
        'menu',
        'menu',
        'menu',
      ),
    quit: () => tap('menu', 'up', 'ok', 'down', 'down', 'down', 'down', 'ok', 'left', 'ok'),
  }
}

// ---- with a pointer

type Point = [x: number, y: number]

interface Pointer {
  down(...place: Point): void
  move(...place: Point): void
  up(...place: Point): void
}

function withPointer(pointer: Pointer): Course {
  // Without a second place `to` is the very same array, and the comparison by identity leaves out
  // the move. A drag must therefore pass an array of its own.
  const touch = async (place: Point, to = place) => {
    pointer.down(...place)
    await steps(10)
    if (to !== place) pointer.move(...to)
    await steps(10)
    pointer.up(...to)
    await steps(60)
  }
  // Aims at the middle of what is on the screen: a thing at x 100 with a width of 40 is touched at
  // 120.
  const tap = (thing: Container) => {
    const { x, y, width, height } = thing.getBounds()
    return touch([x + width / 2, y + height / 2])
  }
  const titleCommand = (name: string) => {
    const sprites = (SceneManager.currentScene() as Scene_Title)._selectGroup['sprites']
    const { selected, unselected } = sprites.get(`STATIC_TEXT_TITLE_${name}`)!
    // Every command has two pictures, one for when it is chosen. The one that shows is touched.
    return tap(selected.visible ? selected : unselected)
  }
  // Where there are no touch controls, as with the mouse, the menu is opened by script; from there
  // on the pointer does the rest.
  const openMenu = async () => {
    const { _touchUI } = SceneManager.currentScene() as Scene_Map
    if (_touchUI) await tap(_touchUI['_menuButton'])
    else window.game.run("SceneManager.push('Scene_Menu')")
    await steps(60)
    return SceneManager.currentScene() as Scene_Menu
  }
  const openBag = async () => {
    const menu = await openMenu()
    return { menu, grids: (menu._menuCommand.selectedItem().panel as Sprite_Item)['grids'] }
  }
  return {
    async setLanguage() {
      await titleCommand('OPTIONS')
      const option = (SceneManager.currentScene() as Scene_Title)._option
      const row = option['items'].find(item => item['nameKey'] === 'STATIC_TEXT_GAME_LANGUAGE')!
      // Each drag goes up by 360 and scrolls the list, until the row stands no lower than 500 and
      // can be touched.
      while (row.getGlobalPosition().y > 500) await touch([60, 560], [60, 200])
      await tap((row as unknown as { choices: { button: Container }[] }).choices[1]!.button)
      await tap(option['cancelSprite'])
    },
    begin: () => titleCommand('SELECT_STORY_MODE'),
    async save() {
      const { _touchUI } = SceneManager.currentScene() as Scene_Map
      // a mouse can't play
      if (_touchUI) await touch([212, 557], [212, 400])
      else window.game.run("SceneManager.push('Scene_Save')")
      await steps(60)
      const grid = (SceneManager.currentScene() as Scene_Save)._save
      // The same index is touched in goOnAfterDeath(), so what is loaded there is what was saved
      // here.
      await tap(grid['lower'][1]!)
      await tap(grid['_cancelSprite'])
    },
    async goOnAfterDeath() {
      pointer.down(640, 360)
      await steps(40)
      pointer.up(640, 360)
      await steps(100)
      const over = SceneManager.currentScene() as Scene_Gameover
      await tap(over._box['buttons'].up.picture)
      await tap(over._load['lower'][1]!)
    },
    goOnAfterFind: () => touch([640, 360]),
    async eat() {
      const { grids } = await openBag()
      await tap(grids[0]!['title'])
      await tap(grids[0]!['icons'][0]!)
    },
    async putOn() {
      const { menu, grids } = await openBag()
      // The icons stand in the order of the items' numbers, so the pebble's number finds its icon.
      const pebble = grids[3]!['icons'][moonPebble]!
      await tap(pebble)
      await tap(pebble)
      await tap(menu._cancelSprite)
    },
    async quit() {
      const menu = await openMenu()
      await tap(menu._menuCommand['rows'].at(-1)!.plain.picture)
      await tap(menu._systemPanel['rows'].at(-1)!)
      await tap(menu._question._yesButton)
    },
  }
}

/**
 * Functions, not finished courses: the pad is plugged in only if it is the device that plays.
 */
const courses = {
  keys: () => withButtons((action, down) => key(keyCodes[action], down)),
  pad() {
    plugPadIn()
    return withButtons((action, down) => padButton(padCodes[action], down))
  },
  fingers: () =>
    withPointer({
      // Down, move and up share the identifier 1, which makes them one and the same finger.
      down: (x, y) => finger('touchstart', 1, x, y),
      move: (x, y) => finger('touchmove', 1, x, y),
      up: (x, y) => finger('touchend', 1, x, y),
    }),
  mouse: () =>
    withPointer({
      down: (x, y) => mouse('mousedown', x, y),
      move: (x, y) => mouse('mousemove', x, y),
      up: (x, y) => mouse('mouseup', x, y),
    }),
}

export type Device = keyof typeof courses

/** For how many steps a jump keeps her off the ground. */
function jump(): number {
  // Heights grow downwards, so she is in the air while her `py` is smaller than this. She has to
  // be standing when jump() is called.
  const ground = $gamePlayer.py
  // Hides the function steps() in here. The loop below drives the game directly and doesn't wait
  // for anything.
  let steps = 0
  for (let i = 0; i < 200; i++) {
    // Holds the button for 30 steps, then reports it released for 10. The remaining 160 steps
    // leave time to land.
    if (i < 40) window.game.press('jump', i < 30)
    window.game.step()
    if ($gamePlayer.py < ground) steps++
  }
  return steps
}

/** Two finds: she eats one and puts the other on. */
async function useBag(course: Course) {
  const actor = $gamePlayer.actor()
  // Measured before she has the pebble, to be compared with a second jump at the end when she
  // wears it.
  const before = jump()
  actor.addItem({ type: 'ornaments', idx: moonPebble })
  actor.addItem({ type: 'consumables', idx: 0 })
  // Low enough that a meal shows: anything above 10 afterwards counts as fed.
  $gamePlayer.battleObject()!.hp = 10
  const scenes = []
  // The scene is noted after waiting and after each of two confirmations, so two finds must show
  // one after the other before the map returns. The operations are called without their course and
  // can't use `this`.
  for (const act of [() => steps(80), course.goOnAfterFind, course.goOnAfterFind]) {
    await act()
    await steps(60)
    scenes.push(scene())
  }
  const guide = $gameSystem.softGuide().message
  await course.eat()
  await steps(200)
  const isFed = $gamePlayer.battleObject()!.hp > 10
  const isEaten = !actor.hasAnyConsumable()
  await course.putOn()
  await steps(60)
  return { scenes, guide, isFed, isEaten, isLighter: jump() > before }
}

/** Where each part of the way has led. */
export async function playWith(device: Device): Promise<Record<string, unknown>> {
  await window.game.ready
  const course = courses[device]()
  let hasQuit = false
  // Notes the wish to quit instead of carrying it out, so the page stays and can still answer.
  SceneManager.quit = () => {
    hasQuit = true
  }
  await steps(60)
  await course.setLanguage()
  const language = window.game.look('ConfigManager.language')
  await course.begin()
  await steps(100)
  const begun = scene()
  // A mark for the save: 77 goes in, is set to 0 after saving, and can be 77 again only if the
  // save was really loaded.
  window.game.run('$gameVariables.set(3, 77)')
  await course.save()
  await steps(60)
  const saved = [window.game.look('DataManager.isSaveFileExist(1)'), scene()]
  window.game.run('$gameVariables.set(3, 0)')
  window.game.run('$gamePlayer.battleObject().hp = 0')
  await steps(60)
  const fallen = scene()
  await course.goOnAfterDeath()
  await steps(120)
  const loaded = [scene(), window.game.look('$gameVariables.value(3)')]
  const bag = await useBag(course)
  await course.quit()
  await steps(80)
  return { language, begun, saved, fallen, loaded, bag, hasQuit }
}

// ---- keys and buttons of one's own

const actions =
  'up down left right ok cancel jump attack bullet subattack zxc menu map item cfish cfish2'.split(' ')

/** Digits in place of all keys; on the pad every action gets the button of another. */
const newCodes = {
  keys: [48, 49, 50, 51, 52, 53, 54, 55, 56, 57, 96, 97, 98, 99, 100, 101],
  pad: [13, 12, 15, 14, 2, 3, 1, 0, 5, 4, 7, 8, 9, 6, 3, 2],
}

/** Binds everything anew in the options, leaves them by the new keys, comes back and takes it all back. */
export async function bindAnew(device: 'keys' | 'pad'): Promise<Record<string, boolean>> {
  await window.game.ready
  plugPadIn()
  // Code number i belongs to action number i, so this list and the actions must keep the same
  // order and length, sixteen each.
  const own = newCodes[device]
  const act = device === 'keys' ? key : padButton
  const usual = device === 'keys' ? keyCodes : padCodes
  const tap = async (...codes: number[]) => {
    for (const code of codes) {
      act(code, true)
      await steps(10)
      act(code, false)
      await steps(30)
    }
  }
  await steps(60)
  const { ok, right, down, cancel } = usual
  // The same way into the options as in setLanguage(), from a title whose first command is chosen.
  await tap(right, right, ok)
  const option = (SceneManager.currentScene() as Scene_Title)._option
  const rowOf = (name: string) => option['items'].findIndex(item => item['nameKey'] === `STATIC_TEXT_${name}`)
  const grid = rowOf('CONTROL_SETTINGS')
  await tap(...Array<number>(grid).fill(down), ok)
  // Once per action: ok asks for a new code, the code answers, right goes on to the next field.
  // The usual codes still have to work all through this loop.
  for (const code of own) await tap(ok, code, right)
  // past the four that look around
  await tap(right, right, right, right, ok)
  // A function, since the mapper is read twice: once after binding and once after the reset.
  const mapper = () => ConfigManager[device === 'keys' ? 'keyMapper' : 'gamepadMapper']
  const isBound = actions.every((action, i) => mapper()[action] === own[i])
  const codeOf = (action: string) => own[actions.indexOf(action)]!
  // From here the new codes must do the work. Cancel is the sixth action, so this is 53 on the
  // keys and 3 on the pad.
  await tap(codeOf('cancel'))
  const isClosed = !option['isActive']
  // The cursor is still in the row of the control settings, so only the distance from there to the
  // reset row is walked.
  await tap(codeOf('ok'), ...Array<number>(rowOf('RESET_CONFIG') - grid).fill(codeOf('down')), codeOf('ok'))
  const isReset = Object.keys(mapper()).length === 0
  // The usual cancel closes the options only if the reset has really brought the old codes back.
  await tap(cancel)
  return { isBound, isClosed, isReset, isClosedAgain: !option['isActive'] }
}
