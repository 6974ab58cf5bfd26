import { Lava } from '../../../../src/behaviors/hazards/floors.ts'
import { $gameMap, $gamePlayer } from '../../../../src/engine/model/game.ts'
import { SeededRandom } from '../../../../src/engine/model/headless/SeededRandom.ts'
import { Pickup } from '../../../../src/map/pickups/Pickup.ts'
import type { Game_CharacterBase } from '../../../../src/model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import { Game_BlackFogRay } from '../../../../src/spawned/plagues.ts'
import type { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'
import { Walker } from './Walker.ts'

/** The share of blows that she sees coming. */
const wit = 0.5
/** For how long she keeps away from one, and how far. */
const dodge = { steps: 46, keeps: 240 } as const
const stroke = { reach: 95, from: 150, up: 95 } as const
/** Who is so near stands in her way; who has been farther off for some steps is lost. */
const inTheWay = { aside: 300, above: 230, below: 120, floating: 70, swimming: 260 } as const
const lost = { aside: 420, above: 420, steps: 40 } as const
/** Steps that a run takes at most. */
const patience = 900
/** Steps after which she lets a foe be, and for how long. */
const gives = { up: 1200, upInTheAir: 240, peace: 400 } as const
/** A jump, a moment to let go, and the second one. */
const bothJumps = (step: number) => step < 28 || (step > 32 && step < 58)
/** Steps of a beam's life from which one ducks, and until when. */
const beam = { warns: 70, strikes: 90, ends: 182, height: 32 } as const
/** From the middle of a hot floor to where it sets her alight. */
const lavaReach = 170
/** So near she stops by at a bell. */
const besideBell = 110
/** Below this share of her HP she drinks something. */
const weak = 0.4

/** The way has to be looked at anew: she was struck, or has fought. */
export class Interruption extends Error {}
/** She has nodded off. */
export class Fall extends Error {}
/** She has come to a bell. */
export class Rest extends Error {}

/** Who has gone into hiding, or lies there with the last of its HP, until it gets up. */
const isOutOfIt = (foe: Game_Event) => foe.isInvincible() || foe.battleObject()!.hp <= 1

/** What she sees of somebody. */
interface Sight {
  x: number
  y: number
  /** That one strikes, or is about to. */
  warns: boolean
  /** Something flies at her. */
  isShotAt: boolean
}

/**
 * A player of middling skill on her way. She strikes whoever stands in it, gets out of the way of every second blow,
 * and picks up what lies about.
 */
export class Traveller extends Walker {
  /** Under water, or without weight, she fights in all directions. */
  moves: 'walks' | 'swims' | 'floats' = 'walks'
  /** She has other things to do than to fight. */
  isBusy = false
  steps = 0
  /** The share of her HP that was left when she was last away from a bell. */
  hp = 1
  readonly random: SeededRandom
  private readonly reaction: number
  private readonly leftAlone = new Map<Game_Event, number>()
  private readonly beams = new Map<Game_BlackFogRay, number>()
  private readonly bells = new Set<number>()
  private readonly triedBars = new Set<Game_Event>()

  constructor(play: HeadlessGame, seed: number) {
    super(play)
    this.random = new SeededRandom(seed * 7919)
    this.reaction = 12 + (seed % 5)
  }

  override step(...held: string[]): void {
    this.play.until(() => !$gameMap.isEventBusy(), { move: () => this.press() })
    const hp = $gamePlayer.battleObject().hp
    this.press(...held)
    if ($gamePlayer.isStagger() && $gamePlayer.battleObject().hp < hp) {
      this.regain()
      throw new Interruption()
    }
    if (this.isBusy || !this.isSteady()) return
    if (this.isAtNewBell()) throw new Rest()
    const foe = this.foeInTheWay()
    if (!foe) return
    this.fight(foe)
    for (let i = 0; i < 30; i++) this.press()
    this.pickUp()
    throw new Interruption()
  }

  /** Half of what is coming she sees in time. */
  isAlert(): boolean {
    return this.random.next() < wit
  }

  /** Nobody comes between her and what she does here. */
  inPeace(doIt: () => void): void {
    this.isBusy = true
    try {
      doIt()
    } finally {
      this.isBusy = false
    }
  }

  /** There, over all that a player jumps over without a thought, and through what can be broken. */
  run(x: number): void {
    let stuck = 0
    let lastX = $gamePlayer.px
    const late = this.steps + patience
    const isThere = () => this.side(x).length === 0
    this.go(isThere, step => {
      if (this.steps > late) throw new Error(`She can't get to ${x}`)
      const [way = 'right'] = this.side(x)
      const side = way === 'right' ? 1 : -1
      stuck = Math.abs($gamePlayer.px - lastX) < 1 ? stuck + 1 : 0
      lastX = $gamePlayer.px
      const bar = stuck > 4 ? this.barAhead(side) : undefined
      if (this.moves === 'swims')
        this.step(way, ...(step % 60 < 14 || (stuck > 10 && step % 24 < 12) ? ['jump'] : []))
      else if (bar) {
        for (let i = 0; i < 14 && !bar.isDeath(); i++) this.strike(way)
        this.triedBars.add(bar)
      } else if ($gamePlayer.isGrounding() && (stuck > 4 || this.isAtEdge(side))) this.leap(way)
      else this.step(way)
    })
    if (this.moves === 'swims') this.until(() => $gamePlayer.isGrounding())
  }

  /** As far as both her jumps take her. */
  leap(way: string): void {
    for (let step = 0; step < 4 || !$gamePlayer.isGrounding(); step++) {
      if (step > 200) return
      this.step(...(step < 28 || step > 32 ? ['jump'] : []), way)
    }
    this.step(way)
  }

  /** What is there. A fade takes longer than any tap. */
  look(): void {
    this.step('up')
    this.wait(23)
  }

  /** Through a door. */
  enter(x: number, map: number): void {
    this.run(x)
    for (let looks = 0; looks < 30 && $gameMap.mapId() !== map; looks++) this.look()
  }

  /** One step, whatever comes. */
  private press(...held: string[]): void {
    const keys = this.isUnderBeam() ? ['down'] : held
    if (this.isWeak() && this.steps % 30 === 0) keys.push('item')
    super.step(...keys)
    this.steps++
    if (!this.bellHere()) this.hp = $gamePlayer.battleObject().hp / $gamePlayer.battleObject().mhp
    if ($gamePlayer.isDeath() || $gamePlayer.battleObject().hp <= 0) throw new Fall()
  }

  private isWeak(): boolean {
    const { hp, mhp } = $gamePlayer.battleObject()
    return hp < mhp * weak
  }

  private isSteady(): boolean {
    return this.moves !== 'walks' || $gamePlayer.isGrounding()
  }

  /** Until she stands again. */
  private regain(): void {
    for (let step = 0; step < 240 && (step < 20 || !this.isSteady()); step++) this.press()
  }

  private isUnderBeam(): boolean {
    return $gameMap.madeOf(Game_BlackFogRay).some(ray => {
      const isHigh = ray.py < $gamePlayer.py - 88 || ray.py - beam.height > $gamePlayer.py
      const isDue = ray._age > this.ducksFrom(ray) && ray._age < beam.ends
      return isDue && !isHigh && $gamePlayer.isGrounding()
    })
  }

  /** Half of them she sees in time; of the others she learns as they strike. */
  private ducksFrom(ray: Game_BlackFogRay): number {
    const known = this.beams.get(ray)
    if (known !== undefined) return known
    const step = (this.isAlert() ? beam.warns : beam.strikes) + this.reaction
    this.beams.set(ray, step)
    return step
  }

  private bellHere(): Game_Event | undefined {
    return ($gameMap.events() as Game_Event[]).find(
      bell =>
        bell.characterName() === ';save_bell' &&
        Math.hypot(bell.px - $gamePlayer.px, bell.py - $gamePlayer.py) < besideBell,
    )
  }

  private isAtNewBell(): boolean {
    const bell = this.bellHere()
    if (!bell || this.bells.has(bell.eventId())) return false
    this.bells.add(bell.eventId())
    return true
  }

  private foeInTheWay(): Game_Event | undefined {
    const up = $gamePlayer._invertMode ? -1 : 1
    const isInTheWay = (foe: Game_Event) => {
      const above = ($gamePlayer.py - foe.py) * up
      const below = this.moves === 'floats' ? inTheWay.floating : inTheWay.below
      const isLevel =
        this.moves === 'swims'
          ? Math.abs(above) < inTheWay.swimming
          : above > -below && above < inTheWay.above
      return isLevel && this.distance(foe) < inTheWay.aside
    }
    return ($gameMap.events() as Game_Event[])
      .filter(foe => foe.battleObject()?.isMonster && !foe.isDeath() && foe.physics && isInTheWay(foe))
      .filter(foe => foe.battleObject()!.getBuffVal('def_up') < 1 && foe.opacity() > 100 && !isOutOfIt(foe))
      .filter(foe => (this.leftAlone.get(foe) ?? 0) < this.steps && this.sees(foe))
      .sort((one, other) => this.distance(one) - this.distance(other))[0]
  }

  private distance({ px }: Game_CharacterBase): number {
    return Math.abs(px - $gamePlayer.px)
  }

  /** Nothing solid between them. */
  private sees(foe: Game_Event): boolean {
    const [dx, dy] = [foe.px - $gamePlayer.px, foe.py - $gamePlayer.py]
    const parts = Math.ceil(Math.hypot(dx, dy) / 30)
    const above = $gamePlayer._invertMode ? -20 : 20
    for (let i = 1; i < parts; i++) {
      const met = $gamePlayer.hitPreview((dx * i) / parts, (dy * i) / parts - above)
      if (met?.some(body => body !== foe && (body.terrain || body.fix))) return false
    }
    return true
  }

  private lookAt(foe: Game_Event): Sight {
    const { px, py } = $gamePlayer
    const isShotAt = [...$gameMap.dynamicCharacters(), ...$gameMap.bullets()].some(
      shot =>
        shot.battleObject()?.team !== 0 &&
        Math.hypot(shot.px - px, shot.py - py) < 260 &&
        (shot.px - px) * shot._vx < 0,
    )
    const warns = foe.showsBalloon() || foe.isBodyAttacking() || foe.specProgressVisible()
    return { x: foe.px, y: foe.py, warns, isShotAt }
  }

  /** Until one of them has had enough. */
  fight(foe: Game_Event): void {
    const longest = this.moves === 'floats' ? gives.upInTheAir : gives.up
    const sights: Sight[] = []
    let dodges = 0
    let hasWarned = false
    let away = 0
    for (let time = 0; !foe.isDeath() && foe.battleObject()!.hp > 0; time++) {
      const isLost = this.distance(foe) > lost.aside || Math.abs(foe.py - $gamePlayer.py) > lost.above
      away = isLost || isOutOfIt(foe) ? away + 1 : 0
      if (time > longest || away > lost.steps) {
        this.leftAlone.set(foe, this.steps + gives.peace)
        return
      }
      sights.push(this.lookAt(foe))
      const seen = sights.length > this.reaction ? sights.shift()! : sights[0]!
      if (seen.warns && !hasWarned) dodges = this.isAlert() ? dodge.steps : 0
      hasWarned = seen.warns
      this.press(...(dodges-- > 0 ? this.keepAway(seen) : this.attack(seen, time)))
    }
  }

  private keepAway({ x, isShotAt }: Sight): string[] {
    const way = x - $gamePlayer.px
    const [side, key] = way > 0 ? [-1, 'left'] : [1, 'right']
    const hasRoom = this.moves !== 'walks' || !this.isAtEdge(side)
    const jumps = this.moves !== 'floats' && (isShotAt || (!hasRoom && Math.abs(way) < 200))
    return [...(Math.abs(way) < dodge.keeps && hasRoom ? [key] : []), ...(jumps ? ['jump'] : [])]
  }

  private attack({ x, y }: Sight, time: number): string[] {
    const keys: string[] = []
    const way = x - $gamePlayer.px
    const far = Math.abs(way)
    const [side, key] = way > 0 ? [1, 'right'] : [-1, 'left']
    const above = ($gamePlayer.py - y) * ($gamePlayer._invertMode ? -1 : 1)
    const taps = time % 10 < 5
    const canGo = this.moves !== 'walks' || !this.isAtEdge(side) || !$gamePlayer.isGrounding()
    const isHeld = far > stroke.reach && Math.abs($gamePlayer._vx) < 0.5
    if (far > stroke.reach ? canGo : taps && far > 10 && ($gamePlayer.direction() === 6) !== way > 0)
      keys.push(key)
    if (this.moves === 'swims') {
      if (above > 30 && time % 24 < 12) keys.push('jump')
      if (above < -60) keys.push('down')
    } else if (above > stroke.up && far < stroke.from) {
      if (far < 70) keys.push('up')
      if (this.moves === 'walks' && (above > 150 || !$gamePlayer.isGrounding()) && bothJumps(time % 64))
        keys.push('jump')
    }
    // a wall between them, or something to break
    if (this.moves === 'walks' && isHeld && time % 70 > 40) keys.push('jump')
    if (taps && (far < stroke.from || isHeld)) keys.push('attack')
    return keys
  }

  /** What lies about on her floor. */
  private pickUp(): void {
    for (let step = 0; step < 240; step++) {
      const [next] = $gameMap
        .dynamicCharacters()
        .filter(
          body =>
            body instanceof Pickup && this.distance(body) < 330 && Math.abs(body.py - $gamePlayer.py) < 60,
        )
        .sort((one, other) => this.distance(one) - this.distance(other))
      if (!next || this.distance(next) < 6) return
      const side = next.px > $gamePlayer.px ? 1 : -1
      if (this.moves === 'walks' && this.isAtEdge(side)) return
      this.press(side > 0 ? 'right' : 'left')
    }
  }

  /** Of a floor, or before something that hurts. */
  private isAtEdge(side: number): boolean {
    const isFloorAhead = $gamePlayer.hitPreview(side * 40, 60) ?? $gamePlayer.hitPreview(side * 60, 90)
    return !isFloorAhead || this.isHotAhead(side) || this.isThornAhead(side)
  }

  private isThornAhead(side: number): boolean {
    return $gamePlayer.hitPreview(side * 60, -4)?.some(body => body.triggerDamage) ?? false
  }

  private isHotAhead(side: number): boolean {
    const ahead = $gamePlayer.px + side * 60
    return ($gameMap.events() as Game_Event[]).some(
      floor =>
        floor.statemBehavior() instanceof Lava &&
        Math.abs(floor.px - ahead) < lavaReach &&
        Math.abs(floor.py - $gamePlayer.py) < 60,
    )
  }

  /** Something that a few blows may clear away. */
  private barAhead(side: number): Game_Event | undefined {
    return ($gameMap.events() as Game_Event[]).find(event => {
      const body = event.battleObject()
      const ahead = (event.px - $gamePlayer.px) * side
      const isThere = ahead > 0 && ahead < 130 && Math.abs(event.py - $gamePlayer.py) < 90
      return (
        body && isThere && event.physics && !event.isDeath() && !body.unlimitHp && !this.triedBars.has(event)
      )
    })
  }
}
