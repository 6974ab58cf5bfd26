import { isHardest } from '../../../combatdata/byDifficulty.ts'
import { Game_VoziBubble } from '../../../companion/weapons/Game_VoziBubble.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { tempCharacter } from '../../../statem/hits/tempCharacter.ts'
import { Boss } from '../Boss.ts'
import type { Blow } from '../blows.ts'
import { chooseBlow, isReady, nameOfBlow } from '../blows.ts'

const bomb: Blow = { skill: 'vozi_throw_sea_bomb' }
/** Once less than half of her HP is left. */
const fanDash: Blow = { skill: 'vozi_fan_dash', varies: true, upToHp: 0.4999 }
const pan: Blow = { skill: 'vozi_pan_summon' }
const beside: Blow = {
  skill: 'vozi_fan_normal',
  varies: true,
  within: 180,
  height: 40,
  level: true,
  aimed: true,
}
const below: Blow = {
  skill: 'vozi_fan_down',
  varies: true,
  within: 120,
  height: 140,
  level: true,
  above: true,
}
const wave: Blow = { skill: 'vozi_fan', varies: true, beyond: 680, height: 200, level: true, aimed: true }
const backStep = 'vozi_reverse_dash'

const friction = 3
/** So many hits in so many steps, and she gets out of the way. */
const flurry = { hits: 4, steps: 90 }
const bubbles = { first: 300, next: 600 }
/** Above this height there is no room for a bomb on her head. */
const bombsBelow = 420
/** How far her dash through the room reaches to the side, and up and down. */
const dashReach = { x: 2000, y: 50 } as const
const arrived = 24
const jumpsEvery = 80
/** Where she goes for each of her fans, as seen from the heroine, and to a wall without any. */
const places = { beside: 96, above: 96, wave: 580, wall: 96 }

/** Zozuz in the drowned court: she swims around the heroine to where her fan reaches. */
export class SeaZozuz extends Boss {
  isLeftBubbleGenerate = true
  bubbleGenerateCounter: number = bubbles.first
  beHitNum = 0
  /** The frames of the last hits, the oldest first. */
  beHitNumArr: number[] = Array(flurry.hits).fill(-Infinity)
  readyReverseDash = false

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.commonInit(user)
    user.setFriction(friction)
    user.setAirFriction(friction)
  }

  override hasBegun(): boolean {
    return this.isStarted
  }

  override watch(user: Game_Event): void {
    this.controlBeHitNum(user)
  }

  /** Several hits in one step count once. */
  controlBeHitNum(user: Game_Event): void {
    if (user.beHitNum() === this.beHitNum) return
    this.beHitNum = user.beHitNum()
    this.beHitNumArr = [...this.beHitNumArr.slice(1), $gameSystem.frameCount()]
    const since = this.beHitNumArr.at(-1)! - this.beHitNumArr[0]!
    if (since < flurry.steps / user.deltaTime()) this.readyReverseDash = true
  }

  override act(user: Game_Event): void {
    this.controlBubble(user)
    if (user.isBodyAttacking()) return
    this.controlAttack(user)
    this.controlMove(user)
  }

  /** One at a time, left and right by turns. */
  controlBubble(user: Game_Event): void {
    if ($gameMap.madeOf(Game_VoziBubble).length > 0) return
    this.bubbleGenerateCounter -= user.deltaTime()
    if (this.bubbleGenerateCounter > 0) return
    const third = $gameMap.pixelWidth() / 3
    const bubble = new Game_VoziBubble()
    bubble.initPosition(round(this.isLeftBubbleGenerate ? third : 2 * third), round($gameMap.centerY()))
    $gameMap.createCharacter(bubble)
    this.bubbleGenerateCounter = bubbles.next
    this.isLeftBubbleGenerate = !this.isLeftBubbleGenerate
  }

  /** The first that fits. */
  controlAttack(user: Game_Event): void {
    if (this.readyReverseDash) this.stepBack(user)
    if (user.py > bombsBelow && isReady(user, bomb)) this.strike(user, bomb)
    else if ($gamePlayer.isInvincible()) return
    else if (chooseBlow(user, [fanDash]) && isPlayerAhead(user)) {
      user.faceToPlayer()
      this.strike(user, fanDash)
    } else if (isHardest() && isReady(user, pan) && !isBlocked(user, 0, -heightOf(user)))
      this.strike(user, pan)
    else {
      const blow = chooseBlow(user, [beside, below, wave])
      if (blow) this.strike(user, blow)
    }
  }

  strike(user: Game_Event, blow: Blow): void {
    user.requestBodyAttack(nameOfBlow(user, blow))
  }

  /** Away from the heroine, or past her when a wall is in the way. */
  stepBack(user: Game_Event): void {
    this.readyReverseDash = false
    user.faceToPlayer()
    const way = 2 * (user.hitOffsetL() + user.hitOffsetR())
    if (isBlocked(user, -user.ahead() * way, 0)) user.setDirection(10 - user.direction())
    user.requestBodyAttack(backStep)
  }

  /** To where her next fan reaches the heroine, or else to the wall on the heroine's side. */
  controlMove(user: Game_Event): void {
    const { x, y } = this.target(user)
    if (Math.abs(x - user.px) > arrived) user.updateMoveSimple(x < user.px)
    if (user.py - y > arrived) this.executeJump(user, jumpsEvery)
  }

  target(user: Game_Event): { x: number; y: number } {
    const { px: x, py: y } = $gamePlayer
    const width = $gameMap.pixelWidth()
    const isLeft = x < width / 2
    if (isReady(user, beside)) return { x: x + (user.px > x ? places.beside : -places.beside), y }
    if (isReady(user, below)) return { x, y: y - places.above }
    if (isReady(user, wave)) return { x: x + (isLeft ? places.wave : -places.wave), y }
    return { x: isLeft ? places.wall : width - places.wall, y: user.py }
  }

  override detectState(): void {}
}

const heightOf = (user: Game_Event) => user.hitOffsetT() + user.hitOffsetB()

/** Walls and whatever stands fixed: others make room. */
const isBlocked = (user: Game_Event, x: number, y: number) =>
  user.hitPreviewAs(PhysicsFlag.ghost, x, y) !== null

/** Whether the heroine is on her height, at either side. */
function isPlayerAhead(user: Game_Event): boolean {
  const band = tempCharacter(PhysicsFlag.skill)
  const { x, y } = dashReach
  band.setHitRect({ l: x, t: y, r: x, b: y })
  band.placeAt(user.px, user.py)
  return band.baseHitTest($gamePlayer)
}
