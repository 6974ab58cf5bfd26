/*
 * Switches the map's delta time between 1 and 0.5 at the press of the special's button and takes
 * ZP in each call while time is slow. It keeps no flag of its own: a delta time other than 1 means
 * that the skill is running.
 */
import { Ornament } from '../../combatdata/items/ornaments.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { isPressedNow } from './buttons.ts'
import { GrowthLine } from './Growth.ts'

const skill = 'zxc_fish4'
const weapon = 3
const slow = 0.5

/** ZP a step; less with the charm and with each level. */
const drain = { usual: 0.15, withCharm: 0.1, lessPerLevel: 0.05 } as const

/** With the fourth weapon time passes at half its speed for all but her. */
export class SlowTime {
  updateDeltaTimeSkill(this: Game_Player): void {
    const info = AttackFrame.info(skill)
    if (!info) return
    const isAsked = this.actor().currentWeapon() === weapon && isPressedNow('zxc') && !this.isAttackCD(skill)
    const battleObject = this.battleObject()
    if ($gameMap.deltaTime() !== 1) {
      const cost = this.slowTimeDrain()
      // A second press or vozi mode ends it and starts the cooldown; running out of ZP below only
      // sets the time back.
      if (isAsked || this.isVoziMode()) {
        $gameMap.setDeltaTime(1)
        this.enterCD(info, skill)
      } else if (battleObject.zp >= cost) battleObject.zp -= cost
      else $gameMap.setDeltaTime(1)
    } else if (isAsked && !this.isVoziMode() && battleObject.zp >= info.zp) {
      $gameMap.setDeltaTime(slow)
      this.enterCD(info, skill)
      playNormalSe('delta_time')
    }
  }

  slowTimeDrain(this: Game_Player): number {
    const rate = this.wears(Ornament.longStagger) ? drain.withCharm : drain.usual
    // At level 2 with the charm: 0.1 * (1 - 0.05 * 2) = 0.09.
    return rate * (1 - drain.lessPerLevel * this.growthLevel(GrowthLine.slowTime))
  }
}
