import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { TextManager } from '../../../engine/model/data/TextManager.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'

export type GameoverChoice = 'up' | 'down'

export interface GameoverTexts {
  title: string
  up: string
  down: string
}

const textSize = 24
const buttonMargin = 18
/** The buttons' middle below that of the box. */
const buttonsLower = 58
const titleY = 98
const pictures = { selected: 'gameover_button_selected', unselected: 'gameover_button_unselected' } as const

/** Asks what is to come: two buttons, one over the other. */
export class Sprite_GameoverBox extends Sprite {
  pressOk: () => void = () => {}
  private readonly texts: GameoverTexts
  private readonly title = this.addChild(new DrawnSprite())
  private readonly buttons: Record<GameoverChoice, { picture: Sprite; text: DrawnSprite }>
  private selected: GameoverChoice = 'up'
  private isActive = false

  constructor(texts: GameoverTexts) {
    super(ImageManager.loadUI('gameover_select_box_back'))
    this.texts = texts
    this.title.y = titleY
    this.buttons = { up: this.addButton(-1), down: this.addButton(1) }
    this.onLanguageChange()
    this.select('up')
  }

  private addButton(side: -1 | 1): { picture: Sprite; text: DrawnSprite } {
    const picture = this.addChild(new Sprite(ImageManager.loadUI(pictures.selected)))
    picture.anchor.set(0.5)
    const step = (picture.height + buttonMargin) / 2
    picture.position.set(this.width / 2, this.height / 2 + buttonsLower + side * step)
    const text = picture.addChild(new DrawnSprite())
    text.anchor.set(0.5)
    return { picture, text }
  }

  onLanguageChange(): void {
    this.title.redraw(this.drawn(this.texts.title, this.width, textSize))
    for (const [choice, { picture, text }] of Object.entries(this.buttons))
      text.redraw(this.drawn(this.texts[choice as GameoverChoice], picture.width, picture.height))
  }

  private drawn(key: string, width: number, height: number): Bitmap {
    const bitmap = new Bitmap(width, height)
    Object.assign(bitmap, { fontSize: textSize, textColor: textInk, outlineWidth: 0 })
    bitmap.drawText(TextManager.get(key) ?? key, 0, 0, width, height, 'center')
    return bitmap
  }

  active(): void {
    this.isActive = true
  }

  deactive(): void {
    this.isActive = false
  }

  selectedButton(): GameoverChoice {
    return this.selected
  }

  private select(choice: GameoverChoice): void {
    this.selected = choice
    for (const [name, { picture }] of Object.entries(this.buttons))
      picture.bitmap = ImageManager.loadUI(name === choice ? pictures.selected : pictures.unselected)
  }

  override update(): void {
    super.update()
    if (this.isActive && !this.updateInput()) this.updateTouchInput()
  }

  /** Answers whether a key did something. */
  private updateInput(): boolean {
    const other = this.selected === 'up' ? 'down' : 'up'
    if (Input.isUITriggered('ok')) this.press()
    else if (Input.isUITriggered(other)) {
      SoundManager.playCursor()
      this.select(other)
    } else return false
    return true
  }

  private updateTouchInput(): void {
    const isTap = TouchInput.isClicked()
    if (!isTap && !TouchInput.isMoved()) return
    const touched = (['up', 'down'] as const).find(choice => this.buttons[choice].picture.isBeingTouched())
    if (!touched) return
    this.select(touched)
    if (isTap) this.press()
  }

  private press(): void {
    SoundManager.playOk()
    this.pressOk()
  }
}
