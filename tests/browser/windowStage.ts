/** Runs in the page: the windows of a game that has no map, stepped by hand. */

import { Sprite_KeyFrameAnimation } from '../../src/core/view/Sprite_KeyFrameAnimation.ts'
import { Sprite_Progress } from '../../src/core/view/Sprite_Progress.ts'
import { Sprite_SelectGroup } from '../../src/core/view/Sprite_SelectGroup.ts'
import { colorMatrixHSL, snapBaseTexture } from '../../src/core/view/UtilsPictures.ts'
import { Window_Confirm } from '../../src/core/view/Window_Confirm.ts'
import { SoundManager } from '../../src/engine/devices/audio/SoundManager.ts'
import { Input } from '../../src/engine/devices/input/Input.ts'
import { TouchInput } from '../../src/engine/devices/input/TouchInput.ts'
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import { $dataLanguageSystem } from '../../src/engine/model/data.ts'
import { $gameMessage } from '../../src/engine/model/game.ts'
import type { HeadlessPorts } from '../../src/engine/model/headless/headlessPorts.ts'
import { pictureSizes, view } from '../../src/engine/model/ports.ts'
import { Bitmap } from '../../src/engine/view/base/Bitmap.ts'
import { ColorMultiplyFilter } from '../../src/engine/view/base/filters/ColorMultiplyFilter.ts'
import { colorMaskShader } from '../../src/engine/view/base/filters/colorMask.ts'
import * as maskFilters from '../../src/engine/view/base/filters/maskFilters.ts'
import { shaderFilter } from '../../src/engine/view/base/filters/shaderFilter.ts'
import { ImageManager } from '../../src/engine/view/base/ImageManager.ts'
import { Sprite } from '../../src/engine/view/base/Sprite.ts'
import { Graphics } from '../../src/engine/view/Graphics.ts'
import { Window_ChoiceList } from '../../src/engine/view/windows/Window_ChoiceList.ts'
import { Window_Message } from '../../src/engine/view/windows/Window_Message.ts'
import { Window_NameBox } from '../../src/engine/view/windows/Window_NameBox.ts'
import { WindowLayer } from '../../src/engine/view/windows/WindowLayer.ts'
import { beginMadeUpGame, madeUpMap } from '../../src/model/testing/madeUpGame.ts'

/**
 * A test reaches the page through this one module, so what it needs to handle goes out from here,
 * the very same objects that the stage uses.
 */
export {
  Bitmap,
  ColorMultiplyFilter,
  colorMaskShader,
  colorMatrixHSL,
  Input,
  maskFilters,
  SoundManager,
  Sprite,
  Sprite_KeyFrameAnimation,
  Sprite_Progress,
  Sprite_SelectGroup,
  shaderFilter,
  snapBaseTexture,
  Window_Confirm,
}

/** More than a page of the message window holds. */
export const longText =
  'The whole town has been awake for three nights, and the lamp-lighter swears that he heard the sea yawning ' +
  'under the bridge. Would you take this pan to the old man at the pond before the soup gets any ideas?'

/** By key code. */
export const keys = { enter: 13, escape: 27, left: 37, up: 38, right: 39, down: 40 }

/**
 * The family is also the name of the font's file. It is loaded before it is added, so a missing
 * file rejects here and not at the first text drawn.
 */
async function loadFont(family: string): Promise<void> {
  document.fonts.add(await new FontFace(family, `url(/fonts/${family}.woff2)`).load())
}

/** Once a page: the built pictures and fonts. */
export async function prepare(width: number): Promise<void> {
  DataManager.setReader(async path => new Uint8Array(await (await fetch(`/${path}`)).arrayBuffer()))
  const sizes = await (await fetch('/data/pictures.json')).json()
  // The sizes come first: their names are the list from which pictures are chosen, and WindowStage
  // takes the height of its message window from them.
  for (const name in sizes) pictureSizes.set(name, sizes[name])
  // Names are matched from their beginning: ui/button_ok is taken, ui/map is not.
  const pictures = [...pictureSizes.keys()]
    .filter(name => /^(ui\/(message|choice|button_|preload_bar)|system)/.test(name))
    .map(name => ImageManager.loadBitmap('img/', name).loaded())
  await Promise.all([loadFont('main'), loadFont('number'), ...pictures])
  await Graphics.initialize(width)
}

/** Draws the stage and tells the colours in its sixth row, "red green blue". */
export function readPixels(stage: Sprite, ...columns: number[]): string[] {
  const { renderer } = Graphics
  // Rendered right before the reading, since a drawing buffer need not keep its contents once the
  // browser has shown it.
  renderer.render(stage)
  const pixel = new Uint8Array(4)
  return columns.map(x => {
    // WebGL counts rows from below: with a height of 720 it reads row 714, which has five rows
    // above it.
    renderer.gl.readPixels(x, view.height - 6, 1, 1, renderer.gl.RGBA, renderer.gl.UNSIGNED_BYTE, pixel)
    // The one array is filled again for each column, so its colours become text before the next
    // reading. Alpha is left out.
    return pixel.slice(0, 3).join(' ')
  })
}

/**
 * A message window and a choice list on a stage of their own, over a made-up game. A test sets
 * some input and then steps, and the answers chosen gather in one list. Call prepare first, for
 * the constructor needs the size of ui/message.
 */
export class WindowStage {
  readonly ports: HeadlessPorts
  readonly stage = new Sprite()
  readonly layer = new WindowLayer()
  readonly message: Window_Message
  readonly choices: Window_ChoiceList
  readonly answers: number[] = []

  /** Languages with spaces break their lines there. */
  constructor(hasSpaces = true) {
    $dataLanguageSystem.set('WAIT_SPACE_NEW_LINE', hasSpaces ? 1 : 0)
    const meta = { color: '#ff9bb7' }
    const tobrel = { name: 'Tobrel', characterName: '', note: '', meta, richMeta: {} }
    // Place 0 stays empty, so that the actor has id 1.
    this.ports = beginMadeUpGame([madeUpMap()], { actors: [null, tobrel] }).ports
    const { height } = pictureSizes.get('ui/message')!
    // Stands on the lower edge: a picture 200 high in a view of 720 puts it at y 520.
    this.message = new Window_Message({ x: 0, y: view.height - height, width: view.width, height })
    this.message.setNameBoxWindow(new Window_NameBox())
    this.choices = new Window_ChoiceList()
    this.message.setChoiceListWindow(this.choices)
    this.layer.addChild(this.message, this.choices)
    this.stage.addChild(this.layer)
  }

  /** Its letters, as one text to compare. */
  get written(): string {
    // The data URL is equal for equal pixels, so two texts can be compared without reading them.
    return this.message.contents.canvas.toDataURL()
  }

  get game(): typeof $gameMessage {
    return $gameMessage
  }

  step(count = 1): void {
    for (let i = 0; i < count; i++) {
      // Input is taken in before the stage moves, so windows can see a key or touch in the same
      // step.
      Input.update()
      TouchInput.update()
      this.stage.update()
    }
  }

  /** Steps until the condition holds; fails when it doesn't within ten seconds of play. */
  stepUntil(condition: () => boolean): number {
    // Tries the condition before stepping, so an answer of 0 means that it held already.
    for (let steps = 0; steps < 600; steps++) {
      if (condition()) return steps
      this.step()
    }
    throw new Error('It never came to that')
  }

  /** Three answers, none selected; the middle of the first row is at (576, 296). */
  ask(cancel = -1): void {
    this.game.add('Soup or sea?')
    const style = { cancel, initial: -1, position: 1, background: 2 }
    this.game.setChoices(['Soup', 'Sea', 'Both'], style, answer => this.answers.push(answer))
    // Returns only when the list is open and active, so that a key pressed next is meant for it.
    this.stepUntil(() => this.choices.active && this.choices.isOpen())
  }

  /** Presses and lets go, a step each. */
  press(code: number): void {
    // The key is down during one update and up in the next; without the step between them no
    // update would find it pressed.
    Input._triggerCurrentState(code, true)
    this.step()
    Input._triggerCurrentState(code, false)
    this.step()
  }

  hold(x: number, y: number): void {
    TouchInput.onTrigger(x, y)
    this.step()
  }

  release(x: number, y: number): void {
    TouchInput.onRelease(x, y)
    this.step()
  }

  click(x: number, y: number): void {
    this.hold(x, y)
    this.release(x, y)
  }
}
