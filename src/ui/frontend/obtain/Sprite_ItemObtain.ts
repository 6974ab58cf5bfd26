import type { Item } from '../../../combatdata/items/Item.ts'
import { textBlock, textOf } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { $gamePlayer } from '../../../engine/model/game.ts'
import { view } from '../../../engine/model/ports.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { TilingSprite } from '../../../engine/view/base/TilingSprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { Sprite_PadText } from '../../guides/Sprite_PadText.ts'
import { Sprite_ItemIcon } from '../../notices/Sprite_ItemIcon.ts'
import { RunningArtwork } from './RunningArtwork.ts'

/** Ribbons of cats across two corners, from the corner inwards. */
const ribbonPlaces = [
  { x: 78, y: 56 },
  { x: 152, y: 94 },
] as const
const ribbon = { turn: -0.6, speed: 2, duration: 25 }
const light = { turn: 0.025, duration: 45 }
const textAreaY = 546
const nameStyle = {
  edgeName: 'obtain_item_name_pad_edge',
  innerName: 'obtain_item_name_pad_inner',
  textSize: 26,
  textColor: textInk,
}
const descStyle = { fontSize: 18, textColor: textInk }

/** A find comes down in a beam of light. Once it is there, any key closes the picture. */
export class Sprite_ItemObtain extends Sprite {
  pressOk: () => void = () => {}
  private readonly item: Item
  private readonly _animation = new AnimationController()
  private readonly ribbons: readonly TilingSprite[]
  private readonly light = this.addMiddle('obtain_item_light')
  private readonly aura = this.addMiddle('obtain_item_aura')
  private readonly textArea = this.addChild(new Sprite(ImageManager.loadUI('obtain_item_text_back')))
  private readonly nameText = new Sprite_PadText({ ...nameStyle, text: '' })
  private readonly descText = this.textArea.addChild(new DrawnSprite())
  private isThere = false

  constructor(item: Item) {
    super()
    this.item = item
    this.ribbons = ribbonPlaces.flatMap(({ x, y }) => [
      this.addRibbon(x, y),
      this.addRibbon(view.width - x, view.height - y),
    ])
    this.textArea.position.set((view.width - this.textArea.width) / 2, textAreaY)
    this.textArea.addChild(this.nameText).x = this.textArea.width / 2
    this.refreshText()
    const icon = this.addChild(new Sprite_ItemIcon(item.type, item.idx))
    icon.anchor.set(0.5)
    icon.scale.set(2)
    icon.position.set(view.width / 2, view.height / 2)
    this.addChild(new RunningArtwork())
    this.letFall(icon)
    this.letFall(this.light, () => {
      this.isThere = true
    })
  }

  private addMiddle(name: string): Sprite {
    const sprite = this.addChild(new Sprite(ImageManager.loadUI(name)))
    sprite.anchor.set(0.5)
    sprite.position.set(view.width / 2, view.height / 2)
    return sprite
  }

  /** It comes in from its own corner. */
  private addRibbon(x: number, y: number): TilingSprite {
    const bitmap = ImageManager.loadUI('obtain_item_cat')
    const { width, height } = bitmap
    const sprite = this.addChild(new TilingSprite(bitmap, width, height))
    sprite.anchor.set(0.5)
    sprite.rotation = ribbon.turn
    sprite.position.set(
      x < view.width / 2 ? -width : view.width + width,
      y < view.height / 2 ? -width : view.height + width,
    )
    this._animation.run(sprite, 'x', x, ribbon.duration, 'easeOutQuart')
    this._animation.run(sprite, 'y', y, ribbon.duration, 'easeOutQuart')
    return sprite
  }

  private letFall(sprite: Sprite, onArrival?: () => void): void {
    const { y } = sprite
    sprite.y = -this.light.height / 2
    this._animation.run(sprite, 'y', y, light.duration, 'linear', onArrival)
  }

  refreshText(): void {
    const record = $gamePlayer.actor().itemData(this.item)
    this.nameText.setText(record ? textOf(record.name) : '')
    const { width, height } = this.textArea
    const text = record ? textOf(record.desc) : ''
    this.descText.redraw(textBlock(text, width, Math.round(height / 2), descStyle))
    this.descText.y = Math.round(height / 4)
  }

  override update(): void {
    super.update()
    this._animation.update()
    for (const [i, { origin }] of this.ribbons.entries()) origin.x += i < 2 ? -ribbon.speed : ribbon.speed
    this.light.rotation += light.turn
    this.aura.rotation -= light.turn
    if (!this.isThere || !Input.isAnyTriggered()) return
    this.pressOk()
    SoundManager.playCancel()
  }
}
