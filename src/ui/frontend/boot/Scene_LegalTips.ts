/*
 * Paints a page of five centred lines into one bitmap, white on black at night and black on white
 * by day. The page fades in and stands until its time is up or any input is triggered. Then it
 * fades out while a new game is prepared and the title scene is asked for. From then on the
 * pending change keeps update from coming this far again.
 */
import { textOf } from '../../../core/view/textPicture.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { ports, view } from '../../../engine/model/ports.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { SceneManager } from '../../../engine/view/SceneManager.ts'
import { Scene_Base } from '../../../view/Scene_Base.ts'
import { isNight } from './isNight.ts'

const fade = 60
/**
 * Steps, counted only while the scene isn't busy, so the fade-in takes nothing from them.
 */
const longest = 120
const fontSize = 24
const pitch = 36
/** The last one is the heading. */
const lines = [5, 1, 2, 3, 4]

/** Advice for the player's health: the publisher's release begins with it. */
export class Scene_LegalTips extends Scene_Base {
  static override readonly isRoot: boolean = true

  declare _waitCounter: number

  override initialize(): void {
    super.initialize()
    this._waitCounter = 0
  }

  override create(): void {
    super.create()
    this.createLegalTips()
  }

  createLegalTips(): void {
    const [back, textColor] = isNight() ? ['black', '#ffffff'] : ['white', '#000000']
    const bitmap = new Bitmap(view.width, view.height)
    bitmap.fillBox(0, 0, view.width, view.height, back)
    Object.assign(bitmap, { fontSize, textColor, outlineWidth: 0 })
    // Centres the block from the top of its first line to the foot of its last. With a height of
    // 720 the block is 4 * 36 + 24 = 168 high and begins at 276; its last line ends at 444, again
    // 276 from the edge.
    const top = (view.height - (lines.length - 1) * pitch - fontSize) / 2
    for (const [i, number] of lines.entries())
      bitmap.drawText(
        textOf(`STATIC_TEXT_LEGAL_GAME_TIPS${number}`),
        0,
        top + i * pitch,
        view.width,
        fontSize,
        'center',
      )
    this.addChild(new DrawnSprite(bitmap))
  }

  override start(): void {
    super.start()
    this.startFadeIn(fade)
  }

  override update(): void {
    super.update()
    if (this.isBusy() || SceneManager.isChangePending()) return
    if (++this._waitCounter <= longest && !Input.isAnyTriggered()) return
    this.startFadeOut(fade)
    DataManager.prepareNewGame()
    ports.scenes.goTo('Scene_Title')
  }
}
