/*
 * Shows the result of a boss rush over a darkened background: two mirrored figures drop in and a
 * panel fades in between them. All movements are handed to one AnimationController while the scene
 * is created; update moves them on and waits for input. Leaving takes the player to a fixed map,
 * and the rush is recorded and ended only in terminate, after the panel has read its score and
 * time.
 */
import { Graphics as Shape } from 'pixi.js'
import { Input } from '../../engine/devices/input/Input.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { ConfigManager } from '../../persist/settings/ConfigManager.ts'
import { Scene_Base } from '../../view/Scene_Base.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { Sprite_BossRushResult } from './Sprite_BossRushResult.ts'

const darkness = 0.5
/** Steps in which nothing can be skipped by accident. */
const wait = 120
const hall = { map: 225, x: 39, y: 7 } as const
/** They drop in to the left and right of the middle, and squash a little as they land. */
const artwork = { fromMiddle: 460, down: 124, fall: 45, squash: 6, squashed: 0.65 } as const
const panel = { up: 34, duration: 40, delay: 40 } as const
const look = {
  backName: 'boss_rush',
  timeTextSize: 24,
  starTextSize: 42,
  textColor: '#551717',
  timeOffset: { x: -160, y: 80 },
  starOffset: { x: -10, y: 8 },
}

/** The stars and the time of a rush from boss to boss. Afterwards the heroine is back in the hall. */
export class Scene_BossRushResult extends Scene_Base {
  declare _counter: number
  declare _animation: AnimationController

  override initialize(): void {
    super.initialize()
    this._counter = 0
    // Has to exist before create, which already adds movements to it.
    this._animation = new AnimationController()
  }

  override create(): void {
    super.create()
    this.addChild(SceneManager.backGroundSprite())
    this.addChild(new Shape().rect(0, 0, view.width, view.height).fill({ color: 0, alpha: darkness }))
    this.createArtwork()
    this.createPanel()
    playNormalSe('item_obtain')
  }

  createArtwork(): void {
    const picture = ImageManager.loadUI(`boss_rush_artwork${artworkOf($gameMap.bossRushAvergeScore())}`)
    for (const side of [-1, 1]) {
      const figure = this.addChild(new Sprite(picture))
      // Held by the lower edge, the figure is squashed down onto the ground. Its y is still 0
      // here, so it starts right above the screen.
      figure.anchor.set(0.5, 1)
      figure.x = view.width / 2 + side * artwork.fromMiddle
      figure.scale.x = -side
      this._animation.run(figure, 'y', view.height / 2 + artwork.down, artwork.fall, 'easeInQuart')
      const squash = { property: 'y', duration: artwork.squash }
      // Waits for the 45 steps of the fall, shrinks to 0.65 in 6 and is back at 1 after 6 more.
      this._animation.add(figure.scale, {
        data: [
          { ...squash, to: artwork.squashed, easingType: 'easeOutQuad', delay: artwork.fall },
          { ...squash, to: 1, easingType: 'easeInQuad' },
        ],
      })
    }
  }

  createPanel(): void {
    const result = this.addChild(new Sprite_BossRushResult(look))
    result.position.set(view.width / 2, view.height / 2 - panel.up)
    result.alpha = 0
    const { duration, delay } = panel
    // The delay of 40 lets the panel begin to appear 5 steps before the figures land.
    this._animation.add(result, {
      data: [{ property: 'alpha', to: 1, duration, delay, easingType: 'linear' }],
    })
  }

  override update(): void {
    super.update()
    this._animation.update()
    // The counter stops at 121, so input is first looked at in the 122nd update. A pending change
    // of scene keeps a second press from leaving again.
    if (this._counter <= wait) this._counter++
    else if (Input.isAnyTriggered() && !SceneManager.isChangePending()) this.leaveForHall()
  }

  private leaveForHall(): void {
    const body = $gamePlayer.battleObject()
    $gamePlayer.startTransport(hall.map, hall.x, hall.y)
    body.addZp(body.mzp)
    this.leave()
  }

  override terminate(): void {
    super.terminate()
    ConfigManager.recordBossRush()
    $gameMap.ternimateBossRush()
  }
}

/**
 * Below 2 gives picture 3, from 4 on picture 1, and what lies between, such as 3.5, picture 2.
 */
function artworkOf(average: number): number {
  if (average < 2) return 3
  return average >= 4 ? 1 : 2
}
