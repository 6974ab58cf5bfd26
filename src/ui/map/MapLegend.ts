import { Graphics as Shape } from 'pixi.js'
import { type TextStyle, textOf, textPicture } from '../../core/view/textPicture.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { regionId } from '../../map/worldgrid/places.ts'
import { cellLook, mapLetters } from './cellLook.ts'
import {
  CellHighlight,
  completeMark,
  darkPointer,
  drawCell,
  drawGate,
  letterMark,
  TaskPointer,
} from './marks.ts'

const { side } = cellLook
const padding = 12
const margin = 12
const style: TextStyle = { fontSize: 18, textColor: textInk }

const centred = (mark: Sprite): Sprite => {
  mark.position.set(side / 2)
  return mark
}

function gateMark(): Sprite {
  const mark = new Sprite()
  drawGate(mark.addChild(new Shape()), 0, 0, 'pt')
  return mark
}

/** Text keys, each with what lies on a cell then. */
const samples: [textKey: string, mark: () => Sprite][] = [
  ['MY_POS', () => new CellHighlight()],
  ['TASK', () => centred(new TaskPointer(darkPointer))],
  ['T', () => centred(letterMark(mapLetters.travel))],
  ['S', () => centred(letterMark(mapLetters.save))],
  ['C', () => centred(letterMark(mapLetters.shop))],
  ['GATE', gateMark],
  ['ITEM', () => centred(completeMark())],
]

/** What the marks on the map of the world mean, in the colours of where the heroine is. */
export class MapLegend extends Sprite {
  private readonly labels: DrawnSprite[]

  constructor() {
    super()
    const region = regionId()
    this.labels = samples.map(([, mark], i) => {
      const row = this.addChild(new Sprite(ImageManager.loadUI('signature_sample_back')))
      row.y = i * (row.height + margin)
      const cell = row.addChild(new Sprite())
      cell.position.set(padding, Math.round((row.height - side) / 2) - 1)
      drawCell(cell.addChild(new Shape()), 0, 0, region)
      cell.addChild(mark())
      const label = row.addChild(new DrawnSprite())
      label.x = padding + side
      return label
    })
    this.refresh()
  }

  refresh(): void {
    const { width, height } = this.rowSize()
    for (const [i, label] of this.labels.entries()) {
      const text = textOf(`STATIC_TEXT_SIGNATURE_SAMPLE_${samples[i]![0]}`)
      label.redraw(textPicture(text, width - side - 2 * padding, height, style))
    }
  }

  private rowSize(): { width: number; height: number } {
    return ImageManager.loadUI('signature_sample_back')
  }

  allWidth(): number {
    return this.rowSize().width
  }

  allHeight(): number {
    return samples.length * (this.rowSize().height + margin) - margin
  }
}
