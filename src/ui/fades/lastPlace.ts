import type { Container } from 'pixi.js'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import type { ScreenTexture } from '../../engine/view/ScreenTexture.ts'
import { fadeTypes } from '../../map/fadeTypes.ts'
import type { Point } from './openings.ts'

/** What the player saw last before a transfer. */
export interface LastPlace {
  picture: ScreenTexture
  /** Where the heroine stood on the screen, or the boss. */
  focus: Point
}

let kept: LastPlace | null = null

/** From the scene that is left to the one that comes. */
export function keepLastPlace(scene: Container, fadeType: number): void {
  takeLastPlace()?.picture.destroy()
  const boss = fadeType === fadeTypes.aroundBoss ? $gameMap.bossEvent() : undefined
  const character = boss ?? $gamePlayer
  const scale = $gameMap.scale()
  const focus = {
    x: (character.physicsCenterX() - $gameMap.displayLeft()) * scale,
    y: (character.physicsCenterY() - $gameMap.displayTop()) * scale,
  }
  kept = { picture: Graphics.renderToTexture(scene), focus }
}

/** Whoever takes it destroys the picture. */
export function takeLastPlace(): LastPlace | null {
  const place = kept
  kept = null
  return place
}
