import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { view } from '../../../engine/model/ports.ts'
import { baseHalfWidth } from '../../../engine/view/screenSize.ts'
import type { Rect } from '../../../engine/view/windows/Window.ts'
import { Sprite_Bell, Sprite_HPSt, Sprite_JoyCoin, Sprite_SkillSt } from './items/Sprite_Bell.ts'
import { Sprite_Consumables } from './items/Sprite_Consumables.ts'
import type { Sprite_ItemBase } from './items/Sprite_ItemBase.ts'
import { Sprite_Ornaments } from './items/Sprite_Ornaments.ts'
import { Sprite_Stones } from './items/Sprite_Stones.ts'
import { Sprite_Weapons } from './items/Sprite_Weapons.ts'
import { Sprite_MenuBase } from './Sprite_MenuBase.ts'
import { Sprite_QuickLoadTips } from './Sprite_QuickLoadTips.ts'

const Group = { consumables: 0, weapons: 1, stones: 2, ornaments: 3 } as const
type Group = (typeof Group)[keyof typeof Group]

/** As laid out for the base width. */
const places = [
  { x: 378, y: 40 },
  { x: 891, y: 40 },
  { x: 318, y: 256 },
  { x: 263, y: 435 },
] as const

/** Where the keys lead from each of them. */
const ways: readonly Partial<Record<'left' | 'right' | 'up' | 'down', Group>>[] = [
  { right: Group.weapons, down: Group.stones },
  { left: Group.consumables, down: Group.stones },
  { right: Group.weapons, up: Group.consumables, down: Group.ornaments },
  { right: Group.weapons, up: Group.stones },
]
const directions = ['left', 'right', 'up', 'down'] as const

const counters = { fromRight: 100, fromBottom: 36, pitch: 48 }

/** The heroine's bag, and a quick way back to the last save. Keys are for one of the grids, or choose among them. */
export class Sprite_Item extends Sprite_MenuBase {
  private readonly grids: readonly Sprite_ItemBase[]
  private readonly tips: Sprite_QuickLoadTips
  private group: Group = Group.consumables
  private shownGroup: Group | null = null

  constructor(rect: Rect, pressAutoLoad: () => void) {
    super(rect)
    this.grids = [new Sprite_Consumables(), new Sprite_Weapons(), new Sprite_Stones(), new Sprite_Ornaments()]
    for (const [i, grid] of this.grids.entries()) {
      const { x, y } = places[i]!
      grid.position.set(x + baseHalfWidth(), y)
      grid.pressCancel = () => this.active()
      this.content.addChild(grid)
    }
    this.addCounters()
    this.tips = this.content.addChild(new Sprite_QuickLoadTips())
    const stones = this.grids[Group.stones]!
    const left = stones.x + stones.backWidth
    this.tips.position.set(Math.round((left + view.width) / 2), stones.y + stones.backHeight / 2)
    this.tips.triggerAutoLoad = pressAutoLoad
  }

  /** One above the other beside the charms. */
  private addCounters(): void {
    const { fromRight, fromBottom, pitch } = counters
    const all = [new Sprite_Bell(), new Sprite_JoyCoin(), new Sprite_SkillSt(), new Sprite_HPSt()]
    for (const [i, counter] of all.entries())
      this.content
        .addChild(counter)
        .position.set(view.width - fromRight, view.height - fromBottom - i * pitch)
  }

  override selectable(): boolean {
    return true
  }

  /** Out of the grids, too. */
  override deactive(): void {
    super.deactive()
    this.leaveGridsBut(null)
  }

  private leaveGridsBut(kept: Sprite_ItemBase | null): void {
    for (const grid of this.grids) if (grid !== kept && grid._active) grid.deactive()
  }

  override update(): void {
    super.update()
    this.updateItemSelect()
  }

  private updateItemSelect(): void {
    const group = this._active || this.grids[this.group]!._active ? this.group : null
    if (group === this.shownGroup) return
    this.shownGroup = group
    for (const [i, grid] of this.grids.entries()) {
      if (i === group) grid.selected()
      else grid.unselected()
    }
  }

  override updateInput(): void {
    super.updateInput()
    if (!this._active) return
    if (Input.isUITriggered('ok')) {
      SoundManager.playOk()
      this.deactive()
      this.grids[this.group]!.active()
      return
    }
    for (const direction of directions) {
      const next = ways[this.group]![direction]
      if (!Input.isUITriggered(direction) || next === undefined) continue
      SoundManager.playCursor()
      this.group = next
    }
  }

  override updateTouchInput(): void {
    if (!TouchInput.isClicked() && !(TouchInput.isPressed() && TouchInput.isMoved())) return
    const touched = this.grids.findIndex(grid => grid.isGridTouched())
    const grid = this.grids[touched]
    if (grid) {
      this.group = touched as Group
      this._active = false
      this.leaveGridsBut(grid)
      this.commandDeactive()
      grid.touchItem()
    } else {
      this.deactive()
      this.pressCancel?.()
      this.tips.updateTouchInput()
    }
  }

  override onLanguageChange(): void {
    for (const grid of this.grids) grid.onLanguageChange()
    this.tips.refreshText()
  }

  override onKeyConfigChange(): void {
    this.tips.onKeyConfigChange()
  }
}
