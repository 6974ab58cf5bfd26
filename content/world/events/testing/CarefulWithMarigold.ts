import type { Marigold } from '../../../../src/behaviors/bosses/marigold/Marigold.ts'
import { MarigoldsClone } from '../../../../src/behaviors/bosses/marigold/MarigoldsClone.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import { Player, type Sight } from './Player.ts'

/** Of her HP, below which she takes something from her bag. */
const thirsty = 0.45
/** How far strokes reach. */
const reach = 125
/** From which distance her blows are no danger, and from which step on. */
const dangers: Readonly<Record<string, { distance: number; over: number }>> = {
  orange_cat_attack: { distance: 270, over: 32 },
  orange_cat_up_attack: { distance: 160, over: 42 },
}
/** Steps that she hangs in the air before she drops, at the difficulties. */
const hangs: Readonly<Record<number, number>> = { [-1]: 44, 0: 34, 0.5: 27, 1: 27 }
/**
 * When a jump over her landing begins and ends after that, from when on she only lies there, and where one is safe from
 * herself: so far behind and ahead of her.
 */
const dive = { jump: [2, 18], over: 26, behind: 10, ahead: 320 } as const
/** So long one can look at her, and then looks away: a hand takes its time to turn back. */
const glances = { at: 10, away: 20 }

interface Seen extends Sight {
  ahead: number
  /** Or about to be: the bar over her head tells. */
  eyesOpen: boolean
  clones: { x: number }[]
}

/** Looks away when she stares, jumps when she lands, and strikes when she is out of breath. */
export class CarefulWithMarigold extends Player<Seen> {
  /** Steps for which she has looked at her, or below 0 away. */
  private looked = 0

  protected override lookCloser(seen: Sight): Seen {
    const clones = ($gameMap.events() as Game_Event[]).filter(
      event => event.statemBehavior() instanceof MarigoldsClone && !event.isDeath(),
    )
    const eyesOpen = (this.boss.statemBehavior() as Marigold).eyesOpen || this.boss.specProgress() > 0.96
    return { ...seen, ahead: this.boss.ahead(), eyesOpen, clones: clones.map(({ px: x }) => ({ x })) }
  }

  override act(seen: Seen): void {
    this.heal(thirsty)
    if (this.dodge(seen)) return
    const [clone] = [...seen.clones].sort((a, b) => this.distance(a.x) - this.distance(b.x))
    if (seen.eyesOpen) this.glance(seen)
    else if (clone) this.strikeAt(clone.x)
    else if ($gamePlayer.py - seen.y < 60) this.strikeAt(seen.x)
  }

  /** Short looks cost nothing: enough for a few steps, or a stroke. */
  glance({ x }: Seen): void {
    const looks = this.isFacing(x)
    this.looked = looks === this.looked > 0 ? this.looked + Math.sign(this.looked) : looks ? 1 : -1
    if ($gamePlayer.isBodyAttacking() || this.looked > glances.at) this.away(x)
    else if (looks && this.distance(x) > 100) this.towards(x)
    else if (looks) this.away(x)
    else if (this.looked < -glances.away) {
      // the third stroke of a chain takes too long
      const mayStrike = $gamePlayer.fightState._nextAttackName !== 'normal3'
      if (mayStrike || this.distance(x) > reach) this.towards(x)
      if (mayStrike && this.distance(x) < reach) this.tap('attack')
    }
  }

  strikeAt(x: number): void {
    if (this.distance(x) > 100 || !this.isFacing(x)) this.towards(x)
    if (this.distance(x) < reach) this.tap('attack')
  }

  dodge({ x, ahead, eyesOpen, skill, since }: Seen): boolean {
    const name = skill.replace(/_(easy|hard)$/, '')
    if (name === 'orange_cat_down_attack') {
      const now = since + this.reaction - hangs[$gameSystem.difficulty()]!
      if (now > dive.over) return false
      const isAhead = ($gamePlayer.px - x) * ahead
      if (isAhead > -dive.behind && isAhead < dive.ahead)
        this.hold((eyesOpen || isAhead > (dive.ahead - dive.behind) / 2) === ahead > 0 ? 'right' : 'left')
      if (now > dive.jump[0] && now < dive.jump[1]) this.hold('jump')
      return true
    }
    const danger = dangers[name]
    if (!danger || since >= danger.over || this.distance(x) > danger.distance) return false
    this.away(x)
    if (this.distance(x) < danger.distance / 2) this.tap('bullet')
    return true
  }
}
