import type { NightmareZozuz } from '../../../../src/behaviors/bosses/NightmareZozuz.ts'
import type { MagnetBall } from '../../../../src/behaviors/bosses/nightmaresRoom.ts'
import {
  Game_NightMareVoziBomb,
  Game_NightMareVoziPan,
  Game_NightMareVoziProp,
} from '../../../../src/companion/weapons/nightmareWeapons.ts'
import type { Game_CharacterBase } from '../../../../src/model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import { $gameMap, $gamePlayer } from '../../../../src/model/globals.ts'
import { Game_NightMareVoziMagnet, Game_NightmareVoziLaser } from '../../../../src/spawned/nightmare.ts'
import { Blink } from '../../../../src/visuals/SeenCharacter.ts'
import { CarefulInHall, type Seen } from './CarefulInHall.ts'
import { around, type Danger } from './dangers.ts'
import type { Missile } from './Player.ts'

/** Between the forks. */
const free = { left: 425, right: 1495 }
const width = 1920
const magnetIds = [22, 23]
const field = 150
/** So near to one a bomb turns. */
const wall = 90
const spinReach = 165
const spinOver = 44
/** Her waves leave her after so many steps, by difficulty; and it takes so many to be high enough. */
const wavesLeave = { easy: 47, usual: 36, hard: 29 }
const rises = 14
const waveHalf = 80
/** Floors, and from where to where the ledges reach on the left. On the right it is the same. */
const Floor = { ground: 864, low: 672, middle: 480, top: 288 } as const
/** From here on a bomb has to go up again. */
const falls = 330

/** Ducks under her pan and between the rows of light, jumps over her waves, keeps away from her spin, and her bombs off the forks. */
export class CarefulWithNightmare extends CarefulInHall {
  dangersOf({ x, y, skill, since }: Seen): Danger[] {
    const spins = /_rotate_attack/.test(skill) && since + this.reaction < spinOver
    return [
      ...($gamePlayer.py > Floor.low
        ? ([
            [-1000, free.left],
            [free.right, 3000],
          ] as const)
        : []),
      ...(spins && Math.abs(y - $gamePlayer.py) < 200 ? [around(x, spinReach)] : []),
    ]
  }

  override act(seen: Seen): void {
    const rows = seen.missiles.filter(({ body }) => body instanceof Game_NightmareVoziLaser)
    const age = (rows[0]?.body as Game_NightmareVoziLaser | undefined)?._age ?? Infinity
    const isDense = (this.boss.statemBehavior() as NightmareZozuz).laserType === 1
    const isShining = age > 210 && age < 350
    if ((isDense && isShining) || this.isPanHere(seen)) this.duck(seen)
    else if (this.isWaveHere(seen)) this.leap(seen)
    // the lowest of them shines below her feet
    else if (age > 170 && isShining) this.stand()
    else if (!this.seeToBomb(seen)) super.act(seen)
  }

  /** Not over her: one of them goes up. */
  leap({ x }: Seen): void {
    this.hold('jump')
    if (this.distance(x) < 130) this.away(x)
  }

  stand(): void {
    if ($gamePlayer.py < Floor.low + 20) this.goTo(Floor.ground, width / 2)
  }

  /** Low ones are sent up again, from wherever one gets at them. */
  seeToBomb({ x, y, skill, missiles }: Seen): boolean {
    const bomb = missiles.find(
      ({ body, y, vy }) =>
        body instanceof Game_NightMareVoziBomb && !body._hasBoom && vy > 0 && y > falls && meetsForks(body),
    )
    const isBusy = /_attack/.test(skill) && this.distance(x) < 260 && Math.abs(y - $gamePlayer.py) < 200
    if (!bomb || isBusy) return false
    this.sendUp(bomb)
    return true
  }

  /** From ledge to ledge, on the side of `x`. */
  goTo(floor: number, x: number): void {
    const isLeft = x < width / 2
    const { py } = $gamePlayer
    const at = (left: number) => (isLeft ? left : width - left)
    const walk = (to: number, near = 12) => {
      if (this.distance(to) > near) this.towards(to)
      if (this.distance(to) > 160 && this.isFacing(to) && $gamePlayer.isGrounding()) this.tap('bullet')
      return this.distance(to) <= near
    }
    const rise = () => {
      if ($gamePlayer.isGrounding() || $gamePlayer.vy > -2) this.tap('jump')
      else this.hold('jump')
    }
    const isGrounding = $gamePlayer.isGrounding()
    if (py <= floor + 4 && py > floor - 190) {
      // down again only over the middle
      if (floor === Floor.ground || isGrounding) walk(x)
    } else if (py > floor) {
      const [from, to] =
        py <= Floor.middle ? [at(560), at(760)] : py <= Floor.low ? [at(340), at(340)] : [at(480), at(330)]
      if (!isGrounding) {
        walk(to)
        rise()
      } else if (walk(from)) rise()
    } else {
      // off a ledge, over the forks
      if (isGrounding) this.tap('jump')
      else if ($gamePlayer.vy > 4) this.tap('jump')
      walk(width / 2)
    }
  }

  isPanHere({ x, y, skill, missiles }: Seen): boolean {
    const isThrown =
      skill.startsWith('vozi_throw_pan') || missiles.some(({ body }) => body instanceof Game_NightMareVoziPan)
    return isThrown && this.distance(x) < 560 && Math.abs(y - $gamePlayer.py) < 130
  }

  /** Whoever ducks can strike, too. */
  duck({ x }: Seen): void {
    this.hold('down')
    if (this.distance(x) < 110 && this.isFacing(x)) this.tap('attack')
  }

  isWaveHere({ x, skill, since, missiles }: Seen): boolean {
    if (skill.startsWith('vozi_nightmare_attack')) {
      const leaves = /_hard/.test(skill)
        ? wavesLeave.hard
        : /_easy/.test(skill)
          ? wavesLeave.easy
          : wavesLeave.usual
      const now = since + this.reaction
      if (now < leaves && now > leaves - rises - 4 && this.distance(x) < 200) return true
      if (now < leaves && this.distance(x) < 130) this.away(x)
    }
    return missiles.some(({ body, x, vx }) => {
      if (!(body instanceof Game_NightMareVoziProp) || Math.abs(vx) < 1) return false
      const way = ($gamePlayer.px - x) * Math.sign(vx) - Math.abs(vx) * this.reaction
      const steps = (way - waveHalf) / Math.abs(vx)
      return steps < rises && way > -waveHalf
    })
  }

  fight(seen: Seen, dangers: readonly Danger[]): void {
    const { x, y, skill, missiles } = seen
    if (skill.startsWith('vozi_nightmare_attack') || this.boss.blinkEffectType() !== Blink.none) return
    const bomb = missiles.find(({ body }) => body instanceof Game_NightMareVoziBomb && !body._hasBoom)
    const magnet = bomb && this.magnetFor(bomb.body as Game_NightMareVoziBomb)
    if (magnet) this.strikeAt(magnet.px, magnet.py + 30, dangers)
    else if (
      $gamePlayer.py < Floor.ground - 100 &&
      $gamePlayer.isGrounding() &&
      Math.abs(y - $gamePlayer.py) > 100
    )
      this.goTo(Floor.ground, width / 2)
    else this.strikeAt(x, y, dangers)
  }

  /** One that will hold it for long enough if it is struck soon. */
  magnetFor(bomb: Game_NightMareVoziBomb): Game_Event | undefined {
    const charged = missilesOf(Game_NightMareVoziMagnet)
    const speed = bomb.baseSpeed()
    return magnetIds
      .map(id => $gameMap.event(id) as Game_Event)
      .find(ball => {
        const behavior = ball.statemBehavior() as MagnetBall
        if (behavior.isMagnetic || charged.some(({ _ownerId }) => _ownerId === ball.eventId())) return false
        if (this.distance(ball.px) > 400) return false
        let steps = 0
        for (let t = 140; t < 300; t += 5) {
          const way = speed * Math.max(0, t - (120 - bomb._startCounter))
          const [x, y] = [bomb.px + bomb._dirX * way, bomb.py - 60 + bomb._dirY * way]
          if (Math.abs(x - ball.px) < field && Math.abs(y - ball.py) < field) steps += 5
        }
        return steps > 40
      })
  }

  sendUp({ x, y, vx }: Missile): void {
    const now = x + vx * this.reaction
    const beside = Math.min(now, width - now)
    const floor = beside > free.left - 20 ? Floor.ground : beside > 340 && y < 440 ? Floor.middle : Floor.low
    const isThere = Math.abs($gamePlayer.py - floor) < 8 || !$gamePlayer.isGrounding()
    if (isThere && this.distance(now) < 130) this.strikeAt(now, y - 20)
    else this.goTo(floor, now)
  }
}

/** Where it comes down, if nobody strikes it. */
function meetsForks({ px, py, _dirX }: Game_NightMareVoziBomb): boolean {
  const x = px + _dirX * (Floor.ground - 96 - py)
  const lands = x < wall ? 2 * wall - x : x > width - wall ? 2 * (width - wall) - x : x
  return lands < free.left + 40 || lands > free.right - 40
}

const missilesOf = <T extends Game_CharacterBase>(kind: new () => T) =>
  $gameMap.dynamicCharacters().filter(body => body instanceof kind) as T[]
