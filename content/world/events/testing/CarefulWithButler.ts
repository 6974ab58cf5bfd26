import {
  Game_DraculaDollSmall,
  Game_DraculaDollThunder,
} from '../../../../src/behaviors/bosses/butler/missiles.ts'
import { $gameMap } from '../../../../src/engine/model/game.ts'
import { CarefulInHall, type Seen } from './CarefulInHall.ts'
import { around, type Danger } from './dangers.ts'

const floor = 968
/** How steep his zigzag is: pixels aside for each of its height. */
const slope = 1.2
const body = 130
const spark = 60

/** Under the peaks of his zigzag, away from where his lightning falls; his bats first, then himself. */
export class CarefulWithButler extends CarefulInHall {
  dangersOf({ x, y, ahead, skill, shots, missiles }: Seen): Danger[] {
    const dangers: Danger[] = []
    const height = floor - y
    // where he touches the floor next, or just has
    if (/_v_attack_down/.test(skill)) dangers.push(around(x + ahead * slope * height, body))
    if (/_v_attack_up/.test(skill) && height < 260)
      dangers.push(around(x + ahead * slope * Math.min(height, 100), body + 20))
    for (const mark of missiles)
      if (mark.body instanceof Game_DraculaDollThunder) dangers.push(around(mark.x, spark + 20))
    for (const { x, y, kind } of shots)
      if ((/thunder/.test(kind) && y > floor - 260) || (/yawn/.test(kind) && y > floor - 200))
        dangers.push(around(x, spark))
    return dangers
  }

  fight({ x, y, skill, missiles }: Seen, dangers: readonly Danger[]): void {
    const bats = missiles.filter(({ body }) => body instanceof Game_DraculaDollSmall && !body.isDeath())
    const [bat] = bats.sort((a, b) => b.y - a.y || this.distance(a.x) - this.distance(b.x))
    if (bat) this.strikeAt(bat.x + bat.vx * this.reaction, bat.y, dangers)
    else if (/_v_attack/.test(skill)) return
    else if (this.boss.opacity() > 200) this.strikeAt(x, y, dangers)
    else if (this.distance($gameMap.pixelWidth() / 2) > 300) this.towards($gameMap.pixelWidth() / 2)
  }
}
