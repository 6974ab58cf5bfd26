/** Runs in the page: somebody with a pad, or with fingers, who looks where to go and goes there. */
import type { Container } from 'pixi.js'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import type { Scene_Menu } from '../../src/ui/frontend/menu/Scene_Menu.ts'
import type { Sprite_MapInfo } from '../../src/ui/frontend/menu/Sprite_MapInfo.ts'
import type { GuideBalloon } from '../../src/ui/guides/GuideBalloon.ts'
import type { Sprite_MapThumbnail } from '../../src/ui/map/Sprite_MapThumbnail.ts'
import type { TaskBalloons } from '../../src/ui/map/TaskBalloons.ts'
import type { Scene_Transport } from '../../src/ui/travel/Scene_Transport.ts'
import type { Scene_Map } from '../../src/view/Scene_Map.ts'
import { finger, padButton, plugPadIn } from './playersHands.ts'

const pad = { ok: 0, cancel: 1, tasks: 2, menu: 4, map: 8, up: 12, down: 13 }
const steps = (count: number) => window.game.step(count)
const scene = <T>() => SceneManager.currentScene() as T
const sceneName = () => window.game.look('SceneManager.currentName()')

/**
 * Presses the buttons one after another: four steps held, then forty released, so that what one
 * opens is there before the next is pressed. Three buttons take 132 steps.
 */
function press(...buttons: (keyof typeof pad)[]): void {
  for (const button of buttons) {
    padButton(pad[button], true)
    steps(4)
    padButton(pad[button], false)
    steps(40)
  }
}

/**
 * One finger down, perhaps moved, and up again, 48 steps in all. Without toY it stays in place and
 * is a tap; with another toY it is an upright drag, as x stays the same.
 */
function touch(x: number, y: number, toY = y): void {
  finger('touchstart', 1, x, y)
  steps(4)
  if (toY !== y) finger('touchmove', 1, x, toY)
  steps(4)
  finger('touchend', 1, x, toY)
  steps(40)
}

/**
 * Aims at the middle of the thing's bounds: at x 100 and 40 wide it touches x 120.
 */
function tap(thing: Container): void {
  const { x, y, width, height } = thing.getBounds()
  touch(x + width / 2, y + height / 2)
}

/**
 * Item 2 is the third row, which the pad reaches with two presses of down. This holds only while
 * the menu is the current scene, for the type given to scene is not checked.
 */
const mapPanel = () => scene<Scene_Menu>()._menuCommand._items[2]!.panel as Sprite_MapInfo
const travel = () => scene<Scene_Transport>()._transport

/** By each device: what is held, pressed and touched for the same end. */
const hands = {
  pad: {
    begin: plugPadIn,
    holdMap: (down: boolean) => padButton(pad.map, down),
    openMapPanel: () => press('menu', 'down', 'down'),
    /** The second one. */
    pickTask: () => press('ok', 'down', 'ok'),
    leaveMenu: () => press('cancel'),
    useStone: () => press('up'),
    pickTaskForTravel: () => press('tasks', 'down', 'ok'),
    go: () => press('ok'),
  },
  fingers: {
    begin() {},
    // Both calls name the same finger and the same point, 1030 across, so that lifting ends the
    // touch that began there.
    holdMap: (down: boolean) => finger(down ? 'touchstart' : 'touchend', 1, 1280 - 250, 292),
    openMapPanel() {
      tap(scene<Scene_Map>()._touchUI!['_menuButton'])
      tap(scene<Scene_Menu>()._menuCommand['rows'][2]!.plain.picture)
    },
    pickTask() {
      tap(mapPanel()['tips'])
      tap(mapPanel()['tasks']['rows'][1]!.back)
    },
    leaveMenu: () => tap(scene<Scene_Menu>()._cancelSprite),
    useStone: () => touch(212, 557, 400),
    pickTaskForTravel() {
      tap(travel()['tips'])
      tap(travel()['tasks']['rows'][1]!.back)
    },
    go: () => tap(travel().regions['rows'][1]!.back),
  },
}

/** Where balloons lie that have no room side by side. */
function showBoth(): string[] {
  const { balloons, _thumbnail } = mapPanel() as unknown as {
    balloons: TaskBalloons
    _thumbnail: Sprite_MapThumbnail
  }
  balloons.show([1, 2], _thumbnail)
  // A balloon whose area begins at y -40 is told as above, one at 0 or more as below.
  return (balloons.children as GuideBalloon[]).map(balloon => (balloon.area().y < 0 ? 'above' : 'below'))
}

/**
 * Only the start is awaited; from then on the game moves by counted steps. The order matters, as
 * each hand expects the scene that the one before has left open.
 */
export async function findTheWay(device: keyof typeof hands): Promise<Record<string, unknown>> {
  await window.game.ready
  const hand = hands[device]
  hand.begin()
  steps(60)
  window.game.run('for (const id of [1, 2]) $gamePlayer.actor().addTask(id)')
  window.game.run('$gameSystem.unlockRegion(2)')
  hand.holdMap(true)
  steps(3)
  const isHeld = scene<Scene_Map>()._mapThumbnailBig.visible
  hand.holdMap(false)
  steps(3)
  const isGone = !scene<Scene_Map>()._mapThumbnailBig.visible
  hand.openMapPanel()
  hand.pickTask()
  // Counted before showBoth, which shows two tasks on the same balloons.
  const shown = mapPanel()['balloons'].children.length
  const bothShown = showBoth()
  const hasColumn = scene<Scene_Menu>()._menuCommand._active
  hand.leaveMenu()
  const back = sceneName()
  hand.useStone()
  const stone = sceneName()
  hand.pickTaskForTravel()
  const region = travel().selectRegion()
  hand.go()
  steps(300)
  // Tells the column in units of 96 pixels: 1200 / 96 is 12.5, told as 12.
  const arrived = window.game.look('[$gameMap.mapId(), Math.floor($gamePlayer.px / 96)]')
  return { isHeld, isGone, shown, bothShown, hasColumn, back, stone, region, arrived }
}
