/** Runs in the page: a list by itself, which nobody else takes keys or touches from. */
import { Input } from '../../src/engine/devices/input/Input.ts'
import { TouchInput } from '../../src/engine/devices/input/TouchInput.ts'
import type { Bitmap } from '../../src/engine/view/base/Bitmap.ts'
import { type SelectOptions, Sprite_SelectBase } from '../../src/ui/frontend/lists/Sprite_SelectBase.ts'
import { Sprite_MenuBookGrid } from '../../src/ui/frontend/menu/book/Sprite_MenuBookGrid.ts'
import { key, mouse } from './playersHands.ts'

const options: SelectOptions = {
  pageNum: 6,
  itemName: 'task_select_item',
  cursorName: 'task_select_cursor',
  itemMargin: 8,
  moveSignName: 'option_move_sign',
  moveSignMargin: 0,
  textStartX: 26,
  textSize: 22,
  textColor: '#000000',
  noTaskTipsTextColor: '#000000',
}
const pitch = 58 + 8
const codes = { up: 38, down: 40, ok: 13 }

class Numbers extends Sprite_SelectBase<number> {
  chosen: number[] = []
  private readonly confirmsTouch: boolean

  constructor(count: number, confirmsTouch: boolean) {
    super([...Array(count).keys()], options)
    this.confirmsTouch = confirmsTouch
    this.pressOk = () => this.chosen.push(this.selectIndex()) > 0
    this.refreshAllItems()
  }
  override refreshItemText(entry: number, bitmap: Bitmap): void {
    bitmap.drawText(entry, 0, 0, bitmap.width, bitmap.height)
  }
  override isItemEnabled(entry: number): boolean {
    return entry !== 3
  }
  override shouldUseTouchConfirm(): boolean {
    return this.confirmsTouch
  }
  override shouldMoveCursorAfterDrag(): boolean {
    return !this.confirmsTouch
  }
  firstSeen(): number {
    return Math.round(0 - this.content.y / pitch)
  }
}

/** A key, a tap on a row of the page, or a drag by so many rows. */
export type Move = keyof typeof codes | `tap ${number}` | `drag ${number}`

/** After each move: the chosen row, and the first that is seen. At last all that was confirmed. */
export function play(count: number, moves: Move[], confirmsTouch = false) {
  const list = new Numbers(count, confirmsTouch)
  const step = (steps: number) => {
    for (let i = 0; i < steps; i++) {
      Input.update()
      TouchInput.update()
      list.update()
    }
  }
  const from = { x: 200, y: 20 }
  list.active()
  step(1)
  const seen = moves.map(move => {
    const [kind, value] = move.split(' ')
    if (kind === 'tap' || kind === 'drag') {
      const y = kind === 'tap' ? from.y + Number(value) * pitch : from.y
      mouse('mousedown', from.x, y)
      step(1)
      if (kind === 'drag') mouse('mousemove', from.x, y + Number(value) * pitch)
      step(3)
      mouse('mouseup', from.x, kind === 'drag' ? y + Number(value) * pitch : y)
    } else {
      key(codes[move as keyof typeof codes], true)
      step(1)
      key(codes[move as keyof typeof codes], false)
    }
    step(30)
    return [list.selectIndex(), list.firstSeen()]
  })
  return { seen, chosen: list.chosen }
}

/** Scrolls a page of the book, which has room for 7 rows of 2, to its end. In which of these rows its last place is then. */
export function rowOfLastPlace(count: number): number {
  const rows = 7
  const page = new Sprite_MenuBookGrid({ width: 600, height: 700, moveSignName: 'option_move_sign' }, count, {
    itemNumPerRow: 2,
    itemNumPerColumn: rows,
    itemPadding: 0,
  })
  const step = (steps: number) => {
    for (let i = 0; i < steps; i++) {
      Input.update()
      page.update()
    }
  }
  page.active()
  for (let i = 0; i < count; i++) {
    key(codes.down, true)
    step(20)
    key(codes.down, false)
    step(20)
  }
  return Math.ceil((page.itemY(count - 1) + page['_baseSprite'].y) / (700 / rows))
}
