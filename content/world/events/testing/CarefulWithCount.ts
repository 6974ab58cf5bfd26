import type { Count } from '../../../../src/behaviors/bosses/count/Count.ts'
import {
  Game_DraculaEnergyBall,
  Game_DraculaMagicField,
} from '../../../../src/behaviors/bosses/count/magicField.ts'
import {
  Game_DraculaBeHitLaser,
  Game_DraculaBullet,
  Game_DraculaProp,
} from '../../../../src/behaviors/bosses/count/missiles.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../../src/engine/model/game.ts'
import { Game_WarningSignature } from '../../../../src/spawned/Game_WarningSignature.ts'
import { Stone } from '../../../../src/statem/player/stones.ts'
import { CarefulInHall, type Seen } from './CarefulInHall.ts'
import { around, type Danger, isIn } from './dangers.ts'
import type { Missile, Player } from './Player.ts'

const floor = 968
/** By difficulty: steps until he kicks, and until he dashes off. */
const windUp = {
  easy: { kick: 55, dash: 49 },
  usual: { kick: 42, dash: 38 },
  hard: { kick: 34, dash: 31 },
  again: 28,
}
const kickReach = 175
const dashes = { speed: 14, length: 420, steps: 30 } as const
/** So many steps after the key she is high enough. */
const rises = 20
const stroke = 18
/** He comes down aslant, and his waves have an arch to stand under. */
const dive = { body: 85, comes: 170, mark: 132, arch: 205 } as const
const rollBefore = 10
/** Half of her, and a little more. */
const beside = 40
const column = 60
/** His sheep: so near to the middle they break his ring. They can be struck from so far below, and from behind. */
const sheep = { home: 80, below: { from: 10, to: 90 }, behind: { near: 45, far: 95 } } as const
/** How fast she brings one home, in pixels a step; and from where on a single jump is high enough. */
const drives = 1.6
const low = 700

/** Never behind him, over his dashes, and under the arch of his waves. */
export class CarefulWithCount extends CarefulInHall {
  private lastSkill = ''
  private dashesLeft = 0

  constructor(...fight: ConstructorParameters<typeof Player>) {
    super(...fight)
    // she has that from the Drowned Court
    $gamePlayer.actor().addItem({ type: 'stones', idx: Stone.roll }, false)
  }

  private get windUp(): (typeof windUp)['usual'] {
    const difficulty = $gameSystem.difficulty()
    return difficulty === 0 ? windUp.usual : difficulty > 0 ? windUp.hard : windUp.easy
  }

  private get isMoonUp(): boolean {
    return (this.boss.statemBehavior() as Count).fullMoon
  }

  dangersOf(seen: Seen): Danger[] {
    const { x, y, ahead, skill, since, missiles } = seen
    const dangers: Danger[] = []
    const now = since + this.reaction
    if (/_feet_attack/.test(skill) && now < this.windUp.kick + 6) dangers.push(around(x, kickReach))
    if (/_down_dash/.test(skill)) {
      // by full moon he is faster down and to the right
      const [vx, vy] = this.isMoonUp ? [ahead * 11 + 2, 17] : [ahead * 11, 15]
      const lands = x + (vx / vy) * (floor - y)
      const [left, right] = vx > 0 ? [dive.comes, dive.body] : [dive.body, dive.comes]
      dangers.push([lands - left, lands + right])
      const marks = missiles.filter(({ body }) => body instanceof Game_WarningSignature)
      for (const { x } of marks.slice(0, 1))
        dangers.push([-1000, x + dive.mark - dive.arch], [x + dive.mark + dive.arch, 3000])
    }
    for (const { body, x, y, vx, vy } of missiles) {
      if (!(body instanceof Game_DraculaProp) || vy < 0.5 || y > floor - 20) continue
      const lands = x + ((floor - 50 - y) * vx) / vy
      dangers.push([lands - body.hitOffsetL() - beside, lands + body.hitOffsetR() + beside])
    }
    return [...dangers, ...this.columns(seen)]
  }

  /** Of light, and where one is going to stand. */
  columns({ missiles, shots }: Seen): Danger[] {
    const marks = missiles.filter(({ body }) => body instanceof Game_DraculaBeHitLaser)
    return [...marks, ...shots.filter(({ kind }) => /laser/.test(kind))].map(({ x }) => around(x, column))
  }

  /** By full moon he turns round and comes back, at a hard time twice. */
  private countDashes(skill: string): void {
    if (skill === this.lastSkill) return
    if (/_ready/.test(skill)) this.dashesLeft = this.isMoonUp ? ($gameSystem.difficulty() > 0 ? 3 : 2) : 1
    else if (/_dash_attack(_easy|_hard)?$/.test(skill)) this.dashesLeft--
    this.lastSkill = skill
  }

  override act(seen: Seen): void {
    this.countDashes(seen.skill)
    if (this.isWaveHere(seen)) {
      this.hold('up')
      this.tap('subattack')
      return
    }
    if (this.isBladeHere(seen) && !isIn($gamePlayer.px, this.columns(seen))) {
      this.hold('down')
      return
    }
    const steps = this.stepsToDash(seen)
    if (steps < rises) this.hold('jump')
    // no stroke holds her on the ground then
    if (steps < rises + stroke) return
    super.act(seen)
  }

  /** By full moon his kicks send some along the floor, just so high that one can duck. */
  isBladeHere({ x, skill, since, missiles }: Seen): boolean {
    const now = since + this.reaction - this.windUp.kick
    if (
      this.isMoonUp &&
      /_feet_attack/.test(skill) &&
      this.distance(x) > kickReach - 10 &&
      now > -6 &&
      now < 20
    )
      return true
    return missiles.some(({ body, x, y, vx, vy }) => {
      if (!(body instanceof Game_DraculaProp) || Math.abs(vy) > 1 || y < floor - 200) return false
      const steps = ($gamePlayer.px - x) / vx - this.reaction
      return steps < 30 && steps > -24
    })
  }

  isWaveHere({ missiles }: Seen): boolean {
    return missiles.some(({ body, x, vx }) => {
      if (!(body instanceof Game_DraculaBullet)) return false
      const front = x + vx * this.reaction + Math.sign(vx) * 190
      const steps = ($gamePlayer.px - front) / vx
      return steps < rollBefore && steps > -4
    })
  }

  /** By full moon another one may follow, to where she is then. */
  stepsToDash({ x, ahead, skill, since }: Seen): number {
    const now = since + this.reaction
    if (/_dash_attack_after/.test(skill))
      return this.dashesLeft > 0 ? windUp.again - now + (this.distance(x) - 60) / dashes.speed : Infinity
    if (!/_dash_attack/.test(skill)) return Infinity
    const isReady = /_ready/.test(skill)
    const steps = isReady ? this.windUp.dash - now : 0
    const way = ($gamePlayer.px - x) * ahead - (isReady ? 0 : dashes.speed * this.reaction)
    if (way < -80 || way > dashes.length + 80) return Infinity
    return steps + (way - 60) / dashes.speed
  }

  fight({ x, y, missiles }: Seen, dangers: readonly Danger[]): void {
    const one = this.stray(missiles)
    if (one) this.drive(one)
    else if (y > floor - 200) this.strikeAt(x, y, dangers)
  }

  /** One that can still be brought home in time. */
  private stray(missiles: readonly Missile[]): Missile | undefined {
    const [ring] = missiles.filter(({ body }) => body instanceof Game_DraculaMagicField)
    const flock = missiles.filter(
      ({ body }) => body instanceof Game_DraculaEnergyBall && !body.isInvincible(),
    )
    const way = ({ x }: Missile) => Math.abs(x - ring!.x) - sheep.home
    if (!ring || flock.some(one => way(one) < 0)) return undefined
    const left = ({ body }: Missile) => Game_DraculaEnergyBall.maxExistTime() * (1 - body.specProgress())
    return flock
      .filter(one => one.y > floor - 400 && way(one) < drives * left(one))
      .sort((a, b) => way(a) - way(b) || this.distance(a.x) - this.distance(b.x))[0]
  }

  /** From behind, in one jump after the other. */
  private drive({ x, y }: Missile): void {
    const { px, py } = $gamePlayer
    const middle = $gameMap.pixelWidth() / 2
    const behind = (px - x) * Math.sign(x - middle)
    if (behind < sheep.behind.near) this.hold(x > middle ? 'right' : 'left')
    else if (behind > sheep.behind.far || !this.isFacing(x)) this.towards(x)
    if (behind < 0 || behind > 2 * sheep.behind.far) return
    if ($gamePlayer.isGrounding() || (y < low && $gamePlayer.vy > -2)) this.tap('jump')
    else this.hold('jump')
    if (py - y > sheep.below.from && py - y < sheep.below.to) this.tap('attack')
  }
}
