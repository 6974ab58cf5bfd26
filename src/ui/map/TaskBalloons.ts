import type { Rectangle } from 'pixi.js'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { taskFullName } from '../../persist/story/names.ts'
import { GuideBalloon } from '../guides/GuideBalloon.ts'
import { cellLook } from './cellLook.ts'
import type { Sprite_MapThumbnail } from './Sprite_MapThumbnail.ts'

const opening = 8
const pulse = { first: 0.7, least: 0.8, step: 0.001 } as const

/** Says what is to be done where its tip is. */
class TaskBalloon extends GuideBalloon {
  private readonly _animation = new AnimationController()
  private direction = 1

  constructor(taskId: number) {
    super(() => taskFullName(taskId), -cellLook.side)
    this.alpha = pulse.first
    this.frame.scale.y = 0
    this._animation.run(this.frame.scale, 'y', 1, opening)
  }

  /** Below the place that it speaks of. */
  turnDown(): void {
    this.away = -this.away
    this.refresh()
  }

  placeOnMap(): Rectangle {
    const area = this.area()
    area.x += this.x
    area.y += this.y
    return area
  }

  override update(): void {
    super.update()
    this._animation.update()
    if (this.alpha >= 1) this.direction = -1
    else if (this.direction < 0 && this.alpha <= pulse.least) this.direction = 1
    this.alpha += this.direction * pulse.step
  }
}

/** Lies over a map. */
export class TaskBalloons extends Sprite {
  /** Those without a place there are left out. */
  show(taskIds: readonly number[], map: Sprite_MapThumbnail): void {
    this.clear()
    this.position.copyFrom(map.position)
    for (const id of taskIds) {
      const place = map.taskPosition(id)
      if (!place) continue
      const balloon = new TaskBalloon(id)
      balloon.position.set(place.x, place.y)
      if (this.balloons().some(other => other.placeOnMap().intersects(balloon.placeOnMap())))
        balloon.turnDown()
      this.addChild(balloon)
    }
  }

  clear(): void {
    for (const balloon of [...this.children]) balloon.destroy()
  }

  private balloons(): TaskBalloon[] {
    return this.children as TaskBalloon[]
  }

  onLanguageChange(): void {
    for (const balloon of this.balloons()) balloon.refresh()
  }
}
