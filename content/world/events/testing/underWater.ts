import { $gamePlayer } from '../../../../src/engine/model/game.ts'
import { CarelessPlayer, Player, type Sight } from './Player.ts'

/** Steps from the first sign of her fan until the blow is over, and how far it reaches. */
const fan = { over: 40, reach: 230 }
/** How far up and down her dash through the room strikes, and until when. */
const dash = { over: 100, height: 170 }
const blast = 230
const thirsty = 0.45

/** Where every press of the jump key is a stroke upwards. */
export class CarelessSwimmer extends CarelessPlayer {
  override act(seen: Sight): void {
    super.act(seen)
    if ($gamePlayer.py > seen.y + 40) this.tap('jump')
  }
}

/** Waits in the bubble while a bomb is about, and strikes between her blows. */
export class CarefulSwimmer extends Player {
  override act(seen: Sight): void {
    const battleObject = $gamePlayer.battleObject()
    if (battleObject.hp < battleObject.mhp * thirsty) this.tap('item')
    if (this.dodgeBomb(seen) || this.dodgeFan(seen)) return
    const pan = seen.missiles.find(({ picture }) => picture === ';vozi_pan')
    if (pan?.skill) {
      this.away(pan.x)
      if (this.distance(pan.x) < 140) this.tap('bullet')
    } else this.swimAndStrike(pan ?? seen)
  }

  dodgeBomb({ missiles }: Sight): boolean {
    const bomb = missiles.find(({ picture }) => picture.startsWith(';vozi_bomb'))
    if (!bomb) return false
    const bubble = missiles.find(({ picture }) => picture.startsWith(';water_bubble'))
    if (bubble && !$gamePlayer.isVisibleInvincible()) {
      if (this.distance(bubble.x) > 12) this.towards(bubble.x)
      if ($gamePlayer.py > bubble.y + 20) this.tap('jump')
      return true
    }
    if (Math.hypot(bomb.x - $gamePlayer.px, bomb.y - $gamePlayer.py) > blast) return false
    this.away(bomb.x)
    if (bomb.y > $gamePlayer.py) this.tap('jump')
    return true
  }

  dodgeFan({ x, y, skill, since }: Sight): boolean {
    if (skill.startsWith('vozi_fan_dash') && since < dash.over) {
      if ($gamePlayer.py > y - dash.height) this.tap('jump')
      return true
    }
    if (!/vozi_fan_(normal|down)/.test(skill) || since >= fan.over || this.distance(x) > fan.reach)
      return false
    this.away(x)
    this.tap('bullet')
    return true
  }

  swimAndStrike({ x, y }: { x: number; y: number }): void {
    if (this.distance(x) > 90 || !this.isFacing(x)) this.towards(x)
    if ($gamePlayer.py > y + 30) this.tap('jump')
    if (this.distance(x) < 130 && Math.abs($gamePlayer.py - y) < 90) this.tap('attack')
  }
}
