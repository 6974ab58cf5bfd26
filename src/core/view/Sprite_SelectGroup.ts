import { SoundManager } from '../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../engine/devices/input/Input.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { TextManager } from '../../engine/model/data/TextManager.ts'
import { isVantorRelease } from '../../engine/model/platform.ts'
import { view } from '../../engine/model/ports.ts'
import { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { PublisherMarks } from './PublisherMarks.ts'

export interface SelectCommand {
  y: number
  pressed?: () => void
}

interface CommandSprites {
  selected: DrawnSprite
  unselected: DrawnSprite
}

const roomAround = 54
const textHeight = 80
const looks = {
  selected: { fontSize: 32, textColor: '#ff9bb7', outlineWidth: 3, outlineColor: '#ffffff', shadowBlur: 24 },
  unselected: { fontSize: 24, textColor: '#ffffff', outlineWidth: 0, outlineColor: '#ffffff', shadowBlur: 0 },
}

/** Commands by their text keys, in a row over the whole width, of which one is selected. */
export class Sprite_SelectGroup extends Sprite {
  readonly commands: Record<string, SelectCommand>
  private readonly sprites: Map<string, CommandSprites>
  private selectedKey = ''
  private selectType: 'h' | 'v' = 'h'
  private needsRefresh = false
  private isActive = false
  /** Touches on what only the publisher's release has. */
  onCadpaTouched: (() => void) | null = null
  onPolicyTouched: (() => void) | null = null
  private readonly marks = isVantorRelease()
    ? new PublisherMarks(
        () => this.onCadpaTouched?.(),
        () => this.onPolicyTouched?.(),
      )
    : null

  constructor(lowerNames: string[], upperNames: string[], commands: Record<string, SelectCommand>) {
    super()
    this.commands = commands
    for (const name of lowerNames) {
      const lower = this.addChild(new Sprite(ImageManager.loadUI(name)))
      lower.anchor.x = 0.5
      lower.x = view.width / 2
    }
    this.sprites = new Map(Object.keys(commands).map(key => [key, this.createCommand()]))
    for (const name of upperNames) this.addChild(new Sprite(ImageManager.loadUI(name)))
    if (this.marks) this.addChild(this.marks)
    this.drawCommands()
    this.refreshVisibility()
  }

  private createCommand(): CommandSprites {
    const sprites = { selected: new DrawnSprite(), unselected: new DrawnSprite() }
    for (const sprite of Object.values(sprites)) this.addChild(sprite).anchor.set(0.5)
    return sprites
  }

  /** Equal gaps between the texts, and before the first and after the last. */
  private drawCommands(): void {
    const ruler = new Bitmap()
    Object.assign(ruler, looks.selected)
    const keys = Object.keys(this.commands)
    const widths = keys.map(key => ruler.textWidth(textOf(key)))
    const gap = (view.width - widths.reduce((sum, width) => sum + width, 0)) / (keys.length + 1)
    let x = 0
    for (const [i, key] of keys.entries()) {
      const width = widths[i]!
      x += gap + width / 2
      this.drawCommand(key, x, width + roomAround)
      x += width / 2
    }
  }

  private drawCommand(key: string, x: number, width: number): void {
    const sprites = this.sprites.get(key)!
    for (const look of ['selected', 'unselected'] as const) {
      // an even width keeps the middle, and so every letter, on whole pixels
      const bitmap = new Bitmap(Math.ceil(width / 2) * 2, textHeight)
      Object.assign(bitmap, looks[look], { shadowColor: looks[look].textColor })
      bitmap.drawText(textOf(key), 0, 0, bitmap.width, textHeight, 'center')
      sprites[look].redraw(bitmap)
      sprites[look].position.set(Math.round(x), this.commands[key]!.y)
    }
  }

  onLanguageChange(): void {
    this.drawCommands()
  }

  select(key: string): void {
    this.selectedKey = key
    this.needsRefresh = true
  }

  /** "" while nothing is selected. */
  selected(): string {
    return this.selectedKey
  }

  active(): void {
    this.isActive = true
    if (!this.marks) return
    // they belong to the screen's corner, wherever the commands are
    this.marks.position.set(-this.x, -this.y)
    this.marks.visible = true
  }

  deactive(): void {
    this.isActive = false
    if (this.marks) this.marks.visible = false
  }

  /** A row by left and right, or a column by up and down. */
  setSelectType(type: 'h' | 'v'): void {
    this.selectType = type
  }

  override update(): void {
    super.update()
    if (!this.isActive) return
    if (!this.updateInput()) this.updateTouchInput()
    if (this.needsRefresh) this.refreshVisibility()
  }

  private refreshVisibility(): void {
    this.needsRefresh = false
    for (const [key, { selected, unselected }] of this.sprites) {
      selected.visible = key === this.selectedKey
      unselected.visible = !selected.visible
    }
  }

  /** Answers whether a command ran: one is enough for a step. */
  updateInput(): boolean {
    const pressed = this.commands[this.selectedKey]?.pressed
    if (pressed && Input.isUITriggered('ok')) {
      SoundManager.playOk()
      pressed()
      return true
    }
    const [back, forth] = this.selectType === 'h' ? ['left', 'right'] : ['up', 'down']
    const isBack = Input.isUITriggered(back!)
    const step = Input.isUITriggered(forth!) ? 1 : isBack ? -1 : 0
    if (step === 0) return false
    SoundManager.playCursor()
    const keys = Object.keys(this.commands)
    const index = keys.indexOf(this.selectedKey) + step
    const next = keys[index < 0 ? keys.length - 1 : index % keys.length]!
    if (next !== this.selectedKey) this.select(next)
    return false
  }

  updateTouchInput(): void {
    if (!TouchInput.isInteract()) return
    for (const [key, { selected, unselected }] of this.sprites) {
      if (!selected.isBeingTouched() && !unselected.isBeingTouched()) continue
      if (key !== this.selectedKey) this.select(key)
      if (TouchInput.isReleased()) {
        SoundManager.playOk()
        this.commands[key]!.pressed?.()
      }
      return
    }
  }
}

function textOf(key: string): string {
  return TextManager.get(key) ?? ''
}
