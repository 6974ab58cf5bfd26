/** Runs in the page: somebody with one thing to play with goes shopping, takes a lesson and looks things up. */
import type { Container } from 'pixi.js'
import { priceOf } from '../../src/combatdata/actor/Shop.ts'
import { upgradeLines } from '../../src/combatdata/growth/upgradeLines.ts'
import { bell } from '../../src/combatdata/items/ornaments.ts'
import { singleItems } from '../../src/combatdata/items/singleItems.ts'
import type { Window_Confirm } from '../../src/core/view/Window_Confirm.ts'
import { $gamePlayer } from '../../src/engine/model/game.ts'
import { ports } from '../../src/engine/model/ports.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import type { Sprite_MenuBook } from '../../src/ui/frontend/menu/book/Sprite_MenuBook.ts'
import type { Scene_Menu } from '../../src/ui/frontend/menu/Scene_Menu.ts'
import type { Scene_Shop } from '../../src/ui/frontend/shop/Scene_Shop.ts'
import type { Scene_SkillSt } from '../../src/ui/frontend/trainer/Scene_SkillSt.ts'
import { bears, type Ordeal } from './monkeyStage.ts'
import { finger, mouse, padButton, plugPadIn } from './playersHands.ts'

const steps = (count: number) => window.game.step(count)
/**
 * These look the scene up at each call and merely cast it, so each may be used only while its
 * scene is the current one.
 */
const shop = () => SceneManager.currentScene() as Scene_Shop
const trainer = () => SceneManager.currentScene() as Scene_SkillSt
const menu = () => SceneManager.currentScene() as Scene_Menu
const book = () => menu()._menuCommand._items[3]!.panel as Sprite_MenuBook

/**
 * What a visitor can do, whatever is in the hand. The visit is written once against this, and each
 * device finds its own way to the same end.
 */
interface Hands {
  /** The row of the shop, to ask for it. */
  want(row: number): void
  more(): void
  /** The second lesson. */
  practise(): void
  yes(window: Window_Confirm): void
  /** The pages of the book, by way of the menu's commands, and down to the last bosses. */
  openBook(): void
  scroll(): void
  turnPage(): void
  /**
   * The pad needs no picture to leave and ignores this one; pointers tap it.
   */
  leave(cancelSprite: Container): void
}

/**
 * The places of these buttons in the standard layout of browser gamepads.
 */
const buttons = { ok: 0, cancel: 1, up: 12, down: 13, left: 14, right: 15 }

function pad(): Hands {
  plugPadIn()
  // Held for 10 steps and released for 30, so that repeated presses count one by one.
  const press = (name: keyof typeof buttons, times = 1) => {
    for (let i = 0; i < times; i++) {
      padButton(buttons[name], true)
      steps(10)
      padButton(buttons[name], false)
      steps(30)
    }
  }
  return {
    // Goes from the selected row to the wanted one: from row 1 to row 4 that is three times down,
    // then ok. On the row itself nothing is pressed before ok.
    want(row) {
      const from = shop()._list.selectIndex()
      press(row < from ? 'up' : 'down', Math.abs(row - from))
      press('ok')
    },
    more: () => press('up'),
    practise() {
      press('down')
      press('ok')
    },
    yes(window) {
      // Goes left only if no is selected, as yes may be selected already.
      if (window._noButton.selected()) press('left')
      press('ok')
    },
    openBook() {
      press('down', 3)
      press('ok')
    },
    scroll: () => press('down', 9),
    turnPage: () => press('right'),
    leave: () => press('cancel'),
  }
}

type Pointer = (act: 'press' | 'move' | 'release', x: number, y: number) => void

/**
 * Builds the hands for anything that points, from one function that sends a press, a move or a
 * release. Mouse and finger differ in nothing else.
 */
function pointer(point: Pointer): Hands {
  const tap = (thing: Container) => {
    const { x, y, width, height } = thing.getBounds()
    const place = [x + width / 2, y + height / 2] as const
    point('press', ...place)
    steps(4)
    point('release', ...place)
    steps(40)
  }
  const drag = (y: number, toY: number) => {
    point('press', 400, y)
    steps(4)
    // Moves in four parts, as a hand would: from 550 to 250 by way of 475, 400 and 325.
    for (let i = 1; i <= 4; i++) {
      point('move', 400, y + ((toY - y) * i) / 4)
      steps(2)
    }
    point('release', 400, toY)
    steps(40)
  }
  return {
    want(row) {
      const { back } = shop()._list['rows'][row]!
      // Scrolls until the row is high enough to be tapped, and gives up after nine drags rather
      // than going on for ever.
      for (let i = 0; i < 9 && back.getGlobalPosition().y > 560; i++) drag(550, 250)
      // The first tap selects a row and the second asks for it, so a row that is already selected
      // gets just one.
      if (shop()._list.selectIndex() !== row) tap(back)
      tap(back)
    },
    more: () => tap(shop()._confirm._addButton),
    practise() {
      const row = trainer()._panelSprite['rows'][1]!
      tap(row)
      tap(row)
    },
    yes: window => tap(window._yesButton),
    openBook() {
      tap(menu()._menuCommand['rows'][3]!.plain.picture)
      tap(book()['tabs'][0]!)
    },
    scroll() {
      for (let i = 0; i < 4; i++) drag(600, 200)
    },
    turnPage: () => tap(book()['tabs'][1]!),
    leave: tap,
  }
}

const touches = { press: 'touchstart', move: 'touchmove', release: 'touchend' } as const
const clicks = { press: 'mousedown', move: 'mousemove', release: 'mouseup' } as const

const hands = {
  pad,
  fingers: () => pointer((act, x, y) => finger(touches[act], 1, x, y)),
  mouse: () => pointer((act, x, y) => mouse(clicks[act], x, y)),
}
export type Device = keyof typeof hands

export async function visitTown(device: Device) {
  await window.game.ready
  steps(60)
  const she = $gamePlayer.actor()
  const hand = hands[device]()
  const jingles: string[] = []
  // Notes the name instead of playing, and is put in place before the purchase that sounds it.
  ports.sound.playMusicEffect = ({ name }) => jingles.push(name)
  /** Its pictures come between two steps. */
  const open = async (scene: string) => {
    steps(60)
    window.game.run(`SceneManager.push('${scene}')`)
    // Steps before it looks, since a pushed scene does not take over until the game moves on.
    do {
      steps(1)
      await new Promise(resolve => setTimeout(resolve))
    } while (!SceneManager.isSceneReady())
    steps(60)
  }
  const purse = () => [she.coin(), she.bellNum()]
  await open('Scene_Shop')
  // Here this is the row in the shop, not the imported goods of the same name.
  const bell = she.shopData().findIndex(({ type }) => type === 'bell')
  // One coin short of the price of 4000, so the shop must refuse without opening its question.
  she.addCoin(3999)
  hand.want(bell)
  const refused = [...purse(), shop()._confirm.isOpen(), shop()._lockTextTime > 0]
  // Now 7999, enough for one bell but one coin short of two.
  she.addCoin(4000)
  hand.want(bell)
  const asked = [...purse(), shop()._confirm.isOpen()]
  hand.more()
  hand.yes(shop()._confirm)
  const twoAreTooDear = purse()
  hand.want(bell)
  hand.yes(shop()._confirm)
  const bought = purse()
  hand.leave(shop()._cancelSprite)
  const afterwards = window.game.look('SceneManager.currentName()')

  she.addSkillStrength(2)
  await open('Scene_SkillSt')
  hand.practise()
  // Copied, so that the lesson cannot change what was noted before it.
  const before = { ...$gamePlayer.skillStep() }
  hand.yes(trainer()._confirmExecute)
  const learned = [before, { ...$gamePlayer.skillStep() }, she.skillStrengthNum()]
  hand.leave(trainer()._panelSprite['_cancelSprite'])

  await open('Scene_Menu')
  hand.openBook()
  hand.scroll()
  const page = book()['pages'][0]!
  // The page is moved up by its scroll, so at the very end its y is the greatest scroll with a
  // minus.
  const lowest = page['_baseSprite'].y === -page['scroll'].maxScroll
  hand.turnPage()
  const seen = book()['pages'].map(({ visible }) => visible)
  return { refused, asked, twoAreTooDear, bought, afterwards, jingles, learned, lowest, seen }
}

/** Coins, goods and lessons at their price. Who takes all growth back pays for that and has nothing to show for it. */
function wealth(): number {
  const she = $gamePlayer.actor()
  let wealth = she.coin() + she.bellNum() * priceOf(bell)
  she.foldConsumables((_, row, num) => {
    wealth += num * priceOf(row)
  })
  she.foldWeapons((idx, row, owned) => {
    // The weapon at index 0 is left out of the sum.
    if (owned && idx > 0) wealth += priceOf(row)
  })
  she.foldOrnaments((_, row, owned) => {
    if (owned) wealth += priceOf(row)
  })
  const { skillst, hpst } = singleItems
  wealth += she.skillStrengthNum() * skillst.price
  // Beans in hand and those already used up for strength count alike.
  wealth += (she.hpStrengthNum() + $gamePlayer.battleObject().numericalStep()) * hpst.price
  for (const [id, level] of Object.entries($gamePlayer.skillStep()))
    wealth += level * upgradeLines[Number(id)]!.cost * skillst.price
  return wealth
}

/** Whatever is pressed in the shop and at the trainer's, nothing is lost or won. */
export async function trade(ordeal: Ordeal & { place: 'shop' | 'trainer' }) {
  const scene = ordeal.place === 'shop' ? 'Scene_Shop' : 'Scene_SkillSt'
  // The last look, kept between calls, since a deal shows only in the difference between two
  // looks.
  let last = { she: null as unknown, wealth: 0, purse: '' }
  let deals = 0
  const faults = await bears(ordeal, () => {
    const isThere = window.game.look('SceneManager.currentName()') === scene
    const she = $gamePlayer.actor()
    const before = last
    // Away from the scene no actor is noted, so the first look after coming back is compared with
    // nothing.
    last = {
      she: isThere ? she : null,
      wealth: wealth(),
      purse: `${she.coin()} coins, ${she.skillStrengthNum()} beads, ${she.hpStrengthNum()} beans`,
    }
    // Looks are compared only for the same actor in the same scene, and only if coins, beads or
    // beans have changed.
    if (!isThere || before.she !== she || before.purse === last.purse) return ''
    deals++
    const lost = before.wealth - last.wealth
    // Taking growth back may cost exactly its price, and only if no lesson is left afterwards.
    const isUndone = lost === singleItems.revert_step.price && $gamePlayer.isEmptySkillStep()
    return lost === 0 || isUndone ? '' : `${lost} coins are gone: ${before.purse} before, ${last.purse} after`
  })
  // Without a single deal an empty list of faults would prove nothing, so this is told as well.
  return { faults, hasDealt: deals > 0 }
}
