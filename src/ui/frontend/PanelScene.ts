import { ColorMatrixFilter, Graphics as Shape } from 'pixi.js'
import type { Window_Alert } from '../../core/view/Window_Alert.ts'
import { view } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import type { Sprite } from '../../engine/view/base/Sprite.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { Scene_Base } from '../../view/Scene_Base.ts'
import { type Control, FocusStack } from './FocusStack.ts'

const slide = 30
const darkness = 0.5

/** A scene whose panels and questions take turns with the keys and touches. */
export abstract class PanelScene extends Scene_Base {
  declare _animation: AnimationController
  declare _focus: FocusStack
  declare optionDimmer: Shape

  override initialize(): void {
    super.initialize()
    this._animation = new AnimationController()
    this._focus = new FocusStack(() => this.control())
  }

  /** What has the keys while nothing lies over it. */
  abstract control(): Control

  override update(): void {
    this._animation.update()
    super.update()
  }

  /** The map as it was, darkened. It covers the whole screen, even if that has become wider since. */
  createBackground(): void {
    const filter = new ColorMatrixFilter()
    filter.brightness(darkness, false)
    const map = this.addChild(SceneManager.backGroundSprite())
    map.filters = [filter]
    map.anchor.set(0.5)
    map.position.set(view.width / 2, view.height / 2)
    if (map.width > 0) map.scale.set(Math.max(1, view.width / map.width))
  }

  createDimmer(): void {
    const dimmer = new Shape().rect(0, 0, view.width, view.height).fill({ color: 0, alpha: darkness })
    this.optionDimmer = this.addChild(dimmer)
    this.optionDimmer.visible = false
  }

  /** Closed, until `showWindow` asks or tells something with it. */
  addWindow<Kind extends Window_Alert>(window: Kind): Kind {
    window.openness = 0
    window.deactivate()
    this.putWindow(window)
    return window
  }

  /** Its answer gives the keys back before it does anything else. */
  showWindow(window: Window_Alert): void {
    this._focus.enter({
      active() {
        window.open()
        window.activate()
      },
      deactive() {
        window.deactivate()
      },
    })
  }

  // ---- panels that come down from above

  hideAbove(panel: Sprite, height: number): void {
    panel.y = -height
    panel.visible = false
  }

  openPanel(panel: Sprite & Control, y: number): void {
    this._focus.enter(panel)
    panel.visible = true
    this._animation.run(panel, 'y', y, slide, 'easeOutQuart')
  }

  closePanel(panel: Sprite & Control, height: number): void {
    this._focus.leave()
    this._animation.run(panel, 'y', -height, slide, 'easeOutQuart', () => {
      panel.visible = false
    })
  }
}
