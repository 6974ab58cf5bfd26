/*
 * Shows a row of text commands on a plate and lets the player pick one by keys or touch. Each step
 * moves the chosen label and, while active, reads the input: a changed index redraws the labels
 * and calls onSelect, then a touch or ok runs the command at that index. Inactive, the row still
 * shows its choice but ignores input.
 */
import { TextManager } from '../../model/data/TextManager.ts'
import { ports, view } from '../../model/ports.ts'
import { Bitmap } from '../base/Bitmap.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { Sprite } from '../base/Sprite.ts'

export interface TitleCommand {
  textKey: string
  /** Shown while the text table has no such entry. */
  text: string
  run(): void
}

const spacing = 260
const plain = '#551717'
const chosen = '#e8607f'

/** The row of commands at the foot of the title. */
export class TitleCommands extends Sprite {
  active = true
  private index: number
  private steps = 0
  private readonly commands: readonly TitleCommand[]
  private readonly labels: Sprite[] = []

  constructor(commands: readonly TitleCommand[], index: number) {
    super()
    this.commands = commands
    this.index = index
    const plate = new Sprite(ImageManager.loadUI('title_select_background'))
    plate.anchor.set(0.5)
    this.addChild(plate)
    for (const [i, command] of commands.entries()) {
      const label = new Sprite(new Bitmap(spacing, 56))
      label.anchor.set(0.5)
      // Centres the row on the plate: three commands lie at -260, 0 and 260, two at -130 and 130.
      label.x = (i - (commands.length - 1) / 2) * spacing
      this.labels.push(this.addChild(label))
      this.drawLabel(i, command)
    }
    this.position.set(view.width / 2, 666)
  }

  private drawLabel(i: number, command: TitleCommand): void {
    const bitmap = this.labels[i]!.bitmap!
    const isChosen = i === this.index
    bitmap.clear()
    bitmap.fontSize = isChosen ? 32 : 26
    bitmap.textColor = isChosen ? chosen : plain
    bitmap.outlineColor = '#fff3d9'
    bitmap.outlineWidth = 5
    bitmap.drawText(TextManager.get(command.textKey) ?? command.text, 0, 0, spacing, 56, 'center')
  }

  override update(): void {
    super.update()
    this.steps++
    for (const [i, label] of this.labels.entries())
      label.y = i === this.index && this.active ? Math.sin(this.steps / 12) * 3 : 0
    if (this.active) this.updateInput()
  }

  private updateInput(): void {
    const { input } = ports
    if (input.isRepeated('left')) this.select(this.index - 1)
    if (input.isRepeated('right')) this.select(this.index + 1)
    const touched = this.touchedCommand()
    // A touch picks and runs in the same step, so the index has to change before run is looked up
    // by it.
    if (touched >= 0) this.select(touched)
    if (touched >= 0 || input.isTriggered('ok')) this.commands[this.index]!.run()
  }

  private select(index: number): void {
    const before = this.index
    // Adding the length first keeps the remainder from going negative: of three commands, -1
    // becomes 2 and 3 becomes 0.
    this.index = (index + this.commands.length) % this.commands.length
    if (this.index === before) return
    for (const [i, command] of this.commands.entries()) this.drawLabel(i, command)
    this.onSelect()
  }

  onSelect(): void {}

  private touchedCommand(): number {
    const touch = ports.input.touchTrigger()
    if (!touch) return -1
    return this.labels.findIndex(
      ({ x, y }) => Math.abs(touch.x - this.x - x) < spacing / 2 && Math.abs(touch.y - this.y - y) < 28,
    )
  }

  override destroy(): void {
    // The label bitmaps were made here, one for each label; the plate's picture comes from
    // ImageManager and is not part of this loop.
    for (const label of this.labels) label.bitmap?.destroy()
    super.destroy()
  }
}
