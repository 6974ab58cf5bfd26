import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { hang } from '../hang.ts'
import { Game_BigIronBall } from './Game_BigIronBall.ts'

const usualInterval = 460

/** Unseen: iron balls come from it, roll the way that it faces, and break at event `factorA`. `factorB`: every so many steps. */
export class IronBallSource extends Game_EventBehavior {
  declare generateCounter: number

  override initStatemMembers(): void {
    this.generateCounter = 0
  }

  override doPState(user: Game_Event): void {
    hang(user)
    const { factorA: target, factorB } = user.battleObject()!
    this.generateCounter += user.deltaTime()
    if (this.generateCounter <= (factorB[0] ?? usualInterval)) return
    this.generateCounter = 0
    const ball = new Game_BigIronBall(user.direction() === Direction.left)
    ball.setupTarget(target)
    ball.placeAt(user.px, user.py)
    $gameMap.createCharacter(ball)
  }
}
