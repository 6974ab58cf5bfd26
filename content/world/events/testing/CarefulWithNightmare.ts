import {
  Game_NightMareVoziMagnet,
  Game_NightmareVoziLaser,
} from '../../../../src/behaviors/bosses/nightmare/missiles.ts'
import type { NightmareZozuz } from '../../../../src/behaviors/bosses/nightmare/NightmareZozuz.ts'
import type { MagnetBall } from '../../../../src/behaviors/bosses/nightmare/room.ts'
import {
  Game_NightMareVoziBomb,
  Game_NightMareVoziPan,
  Game_NightMareVoziProp,
} from '../../../../src/companion/weapons/nightmareWeapons.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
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
/** By difficulty: steps until she lets go of her waves, and of her pan. */
const windUps = {
  easy: { waves: 47, pan: 52 },
  usual: { waves: 36, pan: 40 },
  hard: { waves: 29, pan: 32 },
}
/** A jump is high enough then. */
const rises = 14
const waveHalf = 80
/** The floor, and two of the ledges on each side. */
const Floor = { ground: 864, low: 672, middle: 480 } as const
/** From here on a bomb has to go up again. */
const falls = 330

/** Ducks under her pan and between the rows of light, jumps over her waves, keeps away from her spin, and her bombs off the forks. */
export class CarefulWithNightmare extends CarefulInHall {
  private get windUp(): (typeof windUps)['usual'] {
    const difficulty = $gameSystem.difficulty()
    return difficulty === 0 ? windUps.usual : difficulty > 0 ? windUps.hard : windUps.easy
  }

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

  /** To that height and place; up by the ledges on its side, and down again only over the middle. */
  goTo(floor: number, x: number): void {
    const { py } = $gamePlayer
    const isGrounding = $gamePlayer.isGrounding()
    const at = (left: number) => (x < width / 2 ? left : width - left)
    if (py < floor - 190) {
      if (isGrounding || $gamePlayer.vy > 4) this.tap('jump')
      this.goAside(width / 2)
    } else if (py <= floor + 4) this.goAside(x)
    else if (!isGrounding) {
      this.goAside(at(330))
      this.jumpHigh()
    } else if (this.goAside(at(py <= Floor.low ? 330 : 480))) this.jumpHigh()
  }

  /** Whether she is there. */
  private goAside(x: number): boolean {
    const isThere = this.distance(x) <= 12
    if (!isThere) this.towards(x)
    if (this.distance(x) > 160 && this.isFacing(x) && $gamePlayer.isGrounding()) this.tap('bullet')
    return isThere
  }

  isPanHere({ x, y, skill, missiles }: Seen): boolean {
    const isThrown =
      skill.startsWith('vozi_throw_pan') || missiles.some(({ body }) => body instanceof Game_NightMareVoziPan)
    return isThrown && this.distance(x) < 560 && Math.abs(y - $gamePlayer.py) < 130
  }

  /** Near her, before she lets go of it: whoever ducks can strike, too. */
  duck({ x, skill, since }: Seen): void {
    const isInHand = skill.startsWith('vozi_throw_pan') && since + this.reaction < this.windUp.pan - 8
    if (isInHand && this.distance(x) > 80) {
      this.towards(x)
      if (this.distance(x) > 200 && this.isFacing(x)) this.tap('bullet')
      return
    }
    this.hold('down')
    if (this.distance(x) < 110 && this.isFacing(x)) this.tap('attack')
  }

  isWaveHere({ x, skill, since, missiles }: Seen): boolean {
    if (skill.startsWith('vozi_nightmare_attack')) {
      const left = this.windUp.waves - since - this.reaction
      if (left > 0 && left < rises + 4 && this.distance(x) < 200) return true
      if (left > 0 && this.distance(x) < 130) this.away(x)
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
    const charged = $gameMap.madeOf(Game_NightMareVoziMagnet)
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
