import { textOf } from '../../core/view/textPicture.ts'
import { $gameMap, $gameSwitches } from '../../engine/model/game.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { Sprite_PadText } from '../guides/Sprite_PadText.ts'

const square = 5
const knowsSquare = 3
const heights = { arrow: 70, plate: 136 }
const bob = { reach: 10, speed: 0.2 }

/** Whoever has not yet been about town is told what the turning pointer on the small map means. */
export const isTaskGuideDue = () => $gameMap.mapId() === square && !$gameSwitches.value(knowsSquare)

/** Hangs below a pointer. */
export class TaskGuide extends Sprite {
  private readonly plate = this.addChild(
    new Sprite_PadText({
      edgeName: 'task_guide_pad_edge',
      innerName: 'task_guide_pad_inner',
      textSize: 20,
      textColor: textInk,
      text: textOf('STATIC_TEXT_TASK_GUIDE'),
    }),
  )
  private readonly pointer: () => { x: number } | undefined
  private direction = 1

  constructor(pointer: () => { x: number } | undefined) {
    super()
    this.pointer = pointer
    this.plate.y = heights.plate
    const arrow = this.addChild(new Sprite(ImageManager.loadUI('task_guide_arrow')))
    arrow.anchor.set(0.5)
    arrow.y = heights.arrow
  }

  override update(): void {
    super.update()
    if (this.y * this.direction < bob.reach) this.y += this.direction * bob.speed
    else this.direction *= -1
    this.x = this.pointer()?.x ?? this.x
  }

  onLanguageChange(): void {
    this.plate.setText(textOf('STATIC_TEXT_TASK_GUIDE'))
  }
}
