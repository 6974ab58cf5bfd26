/*
 * Chooses her moves in two games, step by step. In volleyball she first places herself by the way
 * the ball flies, then strikes at the ball or the heroine with the first blow whose box reaches
 * the target. In the race she asks for one back dash after another, or heads for a fixed goal
 * while there are cyclones on the map. Starting a game sets the AI state and the physics flag that
 * go with it.
 */
import { endless } from '../combatdata/BuffedObject.ts'
import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer, $gameTemp } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Vozi } from '../model/Game_Vozi.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { AiState } from './aiStates.ts'
import { BlockPlayer } from './BlockPlayer.ts'
import { type BallBlow, ballBlows, strokesOnTheSpot } from './ballSkills.ts'
import { Game_VolleyBall } from './games/Game_VolleyBall.ts'
import { Game_Cyclones } from './games/raceWeather.ts'

const noRest = 3000
const opponents = 1
const sturdy = 0.75
const backDash = 'vozi_reverse_dash'
const falls = 'vozi_zxc_next'
/** Pixels from her to the ball, between which she waits for it. */
const waits = { from: -120, to: -60 } as const
const nearHer = 200
const goal = { x: 10416, y: 624, direction: Direction.right } as const

/** Plays volleyball against the heroine, and runs a race with her. */
export class BallPlayer extends BlockPlayer {
  startVolleyBall(this: Game_Vozi): void {
    this.beginGame(AiState.volleyball)
    this.battleObject().team = opponents
    this.battleObject().addBuff('anti_stagger', endless, sturdy)
  }

  startShortRace(this: Game_Vozi): void {
    this.beginGame(AiState.race)
  }

  private beginGame(this: Game_Vozi, state: number): void {
    this._aiState = state
    this._physicsFlag = PhysicsFlag.unit
    this.reduceAttackCD(noRest)
  }

  // ---- volleyball ----

  /** Also while she strikes. */
  processVolleyBallAttacking(this: Game_Vozi): void {
    const skill = this.fightState._bodyAttacking
    // Stops her anew at each call, so no speed gathered meanwhile carries her off during such a
    // stroke.
    if (strokesOnTheSpot.includes(skill)) this._vx = this._vy = 0
    if (skill === falls) this.battleObject().addBuff('skill_force_immue', 2, 1)
  }

  processVolleyBall(this: Game_Vozi): void {
    const [ball] = $gameMap.madeOf(Game_VolleyBall)
    // Without a ball the left side is undefined, which isn't 0 either, so this also ends the step
    // when there is none.
    if (ball?.winner() !== 0) return
    // A slow drift counts as standing still: 0.4 gives 0, and 0.5 gives 1.
    const way = Math.round(ball.vx)
    if (way > 0) this.getBehind(ball)
    else this.goNear($gamePlayer)
    // She plays the right half: a ball there that doesn't fly left is hers to strike. Otherwise
    // she aims at the heroine.
    const isHers = ball.px > $gameMap.centerX() && way >= 0
    this.strikeAt(isHers ? ball : $gamePlayer, isHers ? ballBlows.ball : ballBlows.heroine, way < 0)
  }

  /**
   * Keeps the ball 60 to 120 pixels to her left. With her at 1000, a ball at 960 is -40 away and
   * she dashes right; at 850 it is -150 and she walks left; at 910 she waits.
   */
  private getBehind(this: Game_Vozi, ball: Game_VolleyBall): void {
    const apart = ball.px - this.px
    if (apart > waits.to) this.dashBack()
    else if (apart < waits.from) this.updateMoveSimple(true)
  }

  private goNear(this: Game_Vozi, { px, py }: Game_CharacterBase): void {
    if (Math.abs(px - this.px) <= nearHer) return
    this.updateMoveSimple(px < this.px)
    // Reached only when the heroine is more than 200 pixels away sideways; y grows downwards, so
    // this asks whether the heroine is that much higher too.
    if (this.isGrounding() && this.py - py > nearHer) this._vy = this.jumpStrength() / 2
  }

  private strikeAt(
    this: Game_Vozi,
    target: Game_CharacterBase,
    blows: readonly BallBlow[],
    leaves: boolean,
  ): void {
    // A shared character, so its shape, place and box are all set here before it is tested.
    const probe = $gameTemp.tempCharacter()
    probe.setVertices(null)
    probe.placeAt(this.physicsCenterX(), this.physicsCenterY())
    // The order of the list is the order of preference. The boxes aren't mirrored: left stays left
    // whichever way she faces.
    const blow = blows.find(
      ({ box: [left, top, right, bottom], needsGround, whileItLeaves }) =>
        (!needsGround || this.isGrounding()) &&
        (!whileItLeaves || leaves) &&
        this.testBaseHit(probe, target, -left, -top, right, bottom),
    )
    if (!blow) return
    if (!blow.keepsFacing) this.faceToCharacter(target)
    this.requestBodyAttack(blow.skill)
  }

  testBaseHit(
    probe: Game_CharacterBase,
    target: Game_CharacterBase,
    l: number,
    t: number,
    r: number,
    b: number,
  ): boolean {
    probe.setHitRect({ l, t, r, b })
    return probe.baseHitTest(target)
  }

  // ---- the race ----

  /** Dash by dash, with her back to the goal. In a whirlwind she would rather see where she is going. */
  processShortRace(this: Game_Vozi): void {
    if ($gameMap.isEventCurrentRunning()) return
    if ($gameMap.madeOf(Game_Cyclones).length > 0) this.updateSpecMove2(goal)
    else this.dashBack()
  }

  /** Her back dash carries her to the right. */
  private dashBack(this: Game_Vozi): void {
    // Must come before the request, as the dash goes backwards from where she faces.
    this.setDirection(Direction.left)
    this.requestBodyAttack(backDash)
  }
}
