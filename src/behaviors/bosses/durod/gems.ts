/*
 * Runs the gem that hangs beside Durod and the case that covers it. `doPState` keeps them in the
 * air, ends them with their boss and calls `live` once the fight has started. The case does the
 * work for both: it decides whether it is open, fades itself, and from its own opacity sets that
 * of its pictures and of the gem. It also gives the gem its protection and takes it away, so the
 * gem needs no `live` of its own.
 */
import { endless } from '../../../combatdata/BuffedObject.ts'
import { isHardest } from '../../../combatdata/byDifficulty.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { outlines } from '../../../spawned/outlines.ts'
import { Game_EventBehavior } from '../../Game_EventBehavior.ts'
import { hang } from '../../hang.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { Durod } from './Durod.ts'
import { Game_DurodFairy } from './fairies.ts'

/** Floats beside Durod, the event `factorA`, and ends with her. */
export abstract class DurodsThing extends Game_EventBehavior {
  override doPState(user: Game_Event): void {
    if (user.isDeath()) return
    hang(user)
    const boss = this.boss(user)
    // Without a boss it ends as it does with a dead one, so it never stays behind alone.
    if (!boss || boss.isDeath()) user.battleObject()!.hp = 0
    else if (this.teacher(user)?.isStarted) this.live(user, boss)
  }

  /** Each step of the fight. */
  live(_user: Game_Event, _boss: Game_Event): void {}

  boss(user: Game_Event): Game_Event | undefined {
    return linkedEvent(user, user.battleObject()!.factorA, 'owner')
  }

  teacher(user: Game_Event): Durod | undefined {
    const behavior = this.boss(user)?.statemBehavior()
    // Any other behaviour on the boss counts as no teacher, and then `live` is not called.
    return behavior instanceof Durod ? behavior : undefined
  }

  override leave(user: Game_Event): void {
    // Gives back the locks and the gravity, whichever of them the thing had changed.
    user.unlockInvincible()
    user.unlockSkillInvincible()
    user.resumeGravity()
  }
}

/** The gem that has to be broken. It appears with her first fairy. */
export class DurodsGem extends DurodsThing {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.setVertices(outlines.crystal)
    user.setOpacity(0)
    // With no teacher, or while `stoneStep` is still 0, the gem starts out dead.
    if (!this.teacher(user)?.stoneStep) user.initToDeath()
  }
}

/**
 * A full fade takes 26 steps, as 255 / 10 is 25.5 and the last step is cut to the limit.
 */
const fades = 10
const floats = { every: 4, reach: 12 } as const

/** The gem's case. `factorB`: two pictures of it, and the gem, which it covers while a fairy is there. */
export class DurodsGemCase extends DurodsThing {
  /**
   * These two belong to the behaviour and not to the event, so one instance can serve only one
   * case.
   */
  baseY = 0
  floatingDir = 1

  override initStatemMembers(user: Game_Event): void {
    this.baseY = user.py
    user.resetImage(user.battleObject()!.standingImage)
    user.setVertices(outlines.crystal)
    user.setOpacity(0)
    user.lockSkillInvincible()
  }

  override live(user: Game_Event): void {
    const gem = this.gem(user)
    if (this.isOpen(user, gem)) {
      if (gem) bare(gem)
      user.setOpacity(Math.max(0, user.opacity() - fades))
    } else {
      if (gem) cover(gem, user)
      user.setOpacity(Math.min(255, user.opacity() + fades))
      this.float(user)
    }
    for (const picture of this.pictures(user)) picture.setOpacity(user.opacity())
    // The two opacities add up to 255: at 250 for the case the gem has 5. A dead gem is left out,
    // so its opacity is not touched any more.
    if (gem && !gem.isDeath()) gem.setOpacity(255 - user.opacity())
  }

  isOpen(user: Game_Event, gem: Game_Event | undefined): boolean {
    // `live` runs only with a started teacher, so she is there when this asks for her.
    if (!gem || gem.isDeath() || this.teacher(user)!.isStun) return true
    // On the hardest difficulty the absence of fairies does not open it, only her stun or the loss
    // of the gem.
    return !isHardest() && !isFairyThere()
  }

  private float(user: Game_Event): void {
    if (!user.isFrameCounteDivide(floats.every)) return
    user.shift(0, this.floatingDir)
    // It turns at 12 pixels from `baseY`. One pixel later it is within reach again, so the
    // direction does not flip a second time.
    if (Math.abs(user.py - this.baseY) >= floats.reach) this.floatingDir = user.py > this.baseY ? -1 : 1
  }

  gem(user: Game_Event): Game_Event | undefined {
    return linkedEvent(user, user.battleObject()!.factorB[2] ?? 0, 'gem')
  }

  pictures(user: Game_Event): Game_Event[] {
    const { factorB } = user.battleObject()!
    // A picture that is not found becomes an empty list, which `flatMap` drops.
    return [0, 1].flatMap(i => linkedEvent(user, factorB[i] ?? 0, 'picture') ?? [])
  }

  override detectState(user: Game_Event): void {
    // Pictures and gem take the place of the case, so `float` has to move only the case.
    for (const picture of this.pictures(user)) picture.placeAt(user.px, user.py)
    this.gem(user)?.placeAt(user.px, user.py)
  }
}

const isFairyThere = () => $gameMap.madeOf(Game_DurodFairy).length > 0

/** Blows on it sound and look as its template says. */
function bare(gem: Game_Event): void {
  const battleObject = gem.battleObject()!
  const { beAttackSlashAnimations = [], onHitSe = [] } = battleObject.templateData()!
  // Runs in each step while the case is open, so it must bear repetition. A template without these
  // lists gives empty ones.
  battleObject.delBuff('def_up')
  Object.assign(battleObject, { beAttackSlashAnimations, onHitSe })
}

/** No blow hurts it, and they sound as on its case. */
function cover(gem: Game_Event, user: Game_Event): void {
  const { beAttackSlashAnimations, onHitSe } = user.battleObject()!
  // The protection has no end of its own. It lasts until `bare` deletes it.
  gem.battleObject()!.addBuff('def_up', endless)
  Object.assign(gem.battleObject()!, { beAttackSlashAnimations, onHitSe })
}
