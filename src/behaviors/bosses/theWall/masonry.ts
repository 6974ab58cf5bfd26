/*
 * Moves, sinks and holds together the pieces of a stone wall, each as the behavior of its own map
 * event. The pieces find one another through event ids in `factorA` or `factorB`, so those numbers
 * decide what follows what. The sliding wall dies with its eye, the remains take over the wall's
 * place and sink, and attached pieces copy their owner's position and velocity until it dies or
 * can't be found.
 */
import { $gameMap, $gameScreen, $gameSelfSwitches } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { Game_EventBehavior } from '../../Game_EventBehavior.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { goAlong } from './goAlong.ts'

/** Slides to `factorA` when it is told to, and falls with its eye, the event `factorB[0]`. */
export class StoneWall extends Game_EventBehavior {
  /**
   * Setting this to true starts the slide; doPState clears it again on arrival.
   */
  startMoving = false
  movingComplete = false

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.lockInvincible()
  }

  override doPState(user: Game_Event): void {
    const battleObject = user.battleObject()!
    if (this.startMoving) {
      // The slide runs leftwards: with `factorA` 400, a wall at 403 goes on and one at 400 or less
      // stops. A wall that is already past the mark arrives at once.
      const hasArrived = user.px <= battleObject.factorA
      this.startMoving = !hasArrived
      this.movingComplete = hasArrived
      user._vx = hasArrived ? 0 : -battleObject.maxMoveSpeed
    }
    if (linkedEvent(user, battleObject.factorB[0]!, 'eye')?.isDeath()) battleObject.hp = 0
  }

  override leave(user: Game_Event): void {
    user.unlockInvincible()
  }
}

const trembles = { before: 90, power: 2, speed: 10, steps: 10 } as const
const sinks = { power: 1, speed: 18, steps: 10, dustEvery: 15, dustAbove: 458 } as const
const thud = { sound: 'heavy_impact_11', power: 2, speed: 15, steps: 10 } as const

/** What is left of the wall `factorB[0]` stands where that stood, and sinks into the ground. `factorA`: its dust. */
export class WallRemains extends Game_EventBehavior {
  /** 1: it sinks. */
  state = 0
  stateTime = 0
  effectPositionX = 0
  effectPositionY = 0

  override initStatemMembers(user: Game_Event): void {
    const battleObject = user.battleObject()!
    user.resetImage(battleObject.standingImage)
    user.lockInvincible()
    const wall = linkedEvent(user, battleObject.factorB[0]!, 'wall')
    if (wall) user.placeAt(wall.px, wall.py)
    this.effectPositionX = user.px
    // The place of the dust is kept from the start, so it doesn't go down with the sinking event.
    this.effectPositionY = user.py - sinks.dustAbove
    if (!$gameMap.isInBossRoom()) playNormalSe('Earthquake3')
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    // In the boss room the remains just stand still: no shaking, no sinking and no thud.
    if ($gameMap.isInBossRoom()) return
    if (this.state === 0) {
      user.startShake(trembles.power, trembles.speed, trembles.steps)
      // Time counts double, so the 90 of `before` are reached after 45 units of deltaTime.
      this.stateTime += 2 * user.deltaTime()
      if (this.stateTime >= trembles.before) this.state = 1
    } else if (user.py < $gameMap.pixelHeight() + user.patternHeight()) this.sink(user)
    else this.end(user)
  }

  private sink(user: Game_Event): void {
    const { maxMoveSpeed, factorA } = user.battleObject()!
    user._vy = maxMoveSpeed
    user.startShake(sinks.power, sinks.speed, sinks.steps)
    if (!user.isFrameCounteDivide(sinks.dustEvery)) return
    const place = { staticPosition: true, x: this.effectPositionX, y: this.effectPositionY }
    user.requestAnimation(factorA, place)
  }

  private end(user: Game_Event): void {
    const isSunk: [number, number, string] = [$gameMap.mapId(), user.eventId(), 'A']
    // The self switch lets the thud and the screen shake happen once, although this branch is
    // reached again in later steps.
    if ($gameSelfSwitches.value(isSunk)) return
    $gameSelfSwitches.set(isSunk, true)
    playNormalSe(thud.sound)
    $gameScreen.startShake(thud.power, thud.speed, thud.steps)
  }
}

/** Goes along with the event `factorA`, and dies with it. */
export class WallPiece extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.lockSkillInvincible()
    user._physicsFlag = PhysicsFlag.ghost
    user._immueFixObject = true
  }

  override doPState(user: Game_Event): void {
    user.suspendGravity()
    const battleObject = user.battleObject()!
    const owner = linkedEvent(user, battleObject.factorA, 'owner')
    if (owner) goAlong(user, owner)
    // A missing owner counts as a dead one, so no piece is left hanging in the air.
    if (!owner || owner.isDeath()) battleObject.hp = 0
  }
}

/**
 * One more than the 1 at which Game_WallRat is drawn while it runs; keep that order, or rats come
 * down in front of the wall.
 */
const beforeRats = 2

/** Rats come down behind it. */
export class WallFront extends WallPiece {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setTemporaryScreenZ(beforeRats)
  }
}
