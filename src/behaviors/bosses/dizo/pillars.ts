import { endless } from '../../../combatdata/BuffedObject.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { $gameSystem } from '../../../engine/model/game.ts'
import { easings } from '../../../engine/model/tween/easing.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { Game_EventBehavior } from '../../Game_EventBehavior.ts'
import { hang } from '../../hang.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { Dizo } from './Dizo.ts'

const hardest = 1

const modeOf = (dizo: Game_Event): Dizo | undefined => {
  const behavior = dizo.statemBehavior()
  return behavior instanceof Dizo ? behavior : undefined
}

/** What is left of it above the floor when it is empty. */
const stump = 146
const rolls = 25
/** Two lights in it, one after the other, each half as long as it takes to come back. */
const glows = { half: 255, apart: 128 } as const
const cells = { pillar: 2, shield: 5 } as const

/** What Dizo has no more use for stays where it was, unseen: no enemy of Zozuz's. */
const retire = (user: Game_Event): void => {
  user.battleObject()!.unlimitHp = true
}

/**
 * Dizo's HP in one of her moods: it sinks as they do. `factorA`: its shield. `factorB`: Dizo, the mood, two lights in
 * it and what shows when its shield comes back.
 */
export class EnergyPillar extends Game_EventBehavior {
  startY = 0
  shieldRespawnCounter = 0
  /** How full it looks; it gets there from the one rate to the other. */
  realHpRate = 1
  hpRollTime = 0
  hpRollStartRate = 1
  hpRollEndRate = 1

  override initStatemMembers(user: Game_Event): void {
    this.startY = user.py
    user.requestStateChange()
    user.battleObject()!.addBuff('anti_stagger', endless)
    user.setNoHpSmallBar(true)
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChange(old, state)
    user.setFrameSection(cells.pillar, cells.pillar)
  }

  resumeBuffVal(difficulty: number): number {
    return difficulty === hardest ? 0.05 : 0
  }

  shieldRespawnTimeVal(difficulty: number): number {
    return difficulty < 0 ? 1000 : difficulty > 0 ? 420 : 680
  }

  override doPState(user: Game_Event): void {
    hang(user)
    this.sink(user)
    const { factorA, factorB } = user.battleObject()!
    const [bossId = 0, , firstGlow = 0, secondGlow = 0, markerId = 0] = factorB
    const shield = linkedEvent(user, factorA, 'shield')
    const marker = linkedEvent(user, markerId, 'marker')
    const dizo = linkedEvent(user, bossId, 'owner')
    if (!shield || !marker) return
    if (dizo?.isDeath()) marker.clearSpecProgress()
    else if (shield.isDeath()) this.stayOpen(user, shield, marker)
    else this.stayGuarded(user, dizo)
    for (const [id, ahead] of [
      [firstGlow, glows.apart],
      [secondGlow, 0],
    ] as const)
      linkedEvent(user, id, 'light')?.setOpacity(brightness($gameSystem.frameCount() + ahead))
  }

  private sink(user: Game_Event): void {
    const { hp, mhp } = user.battleObject()!
    const rate = hp / mhp
    if (rate !== this.hpRollEndRate) {
      this.hpRollEndRate = rate
      this.hpRollStartRate = this.realHpRate
      this.hpRollTime = 0
    }
    if (this.hpRollTime < rolls) {
      const { hpRollStartRate: from, hpRollEndRate: to } = this
      this.realHpRate = from + (to - from) * easings.easeOutQuart(++this.hpRollTime / rolls)
    } else this.realHpRate = this.hpRollEndRate
    const depth = (user.hitOffsetT() - stump) * (1 - this.realHpRate)
    user.placeAt(user.px, round(this.startY + depth))
  }

  private stayOpen(user: Game_Event, shield: Game_Event, marker: Game_Event): void {
    user.unlockSkillInvincible()
    user.battleObject()!.delBuff('hp_resume')
    this.shieldRespawnCounter += user.deltaTime()
    const time = this.shieldRespawnTimeVal($gameSystem.difficulty())
    marker.setSpecProgress(Math.min(1, this.shieldRespawnCounter / time))
    if (this.shieldRespawnCounter < time) return
    this.shieldRespawnCounter = 0
    marker.clearSpecProgress()
    const { x, y } = shield.record()!
    shield.locate(x, y)
    shield.shift(0, -shield.hitOffsetB())
    shield.respawn()
    const behavior = shield.statemBehavior()
    if (behavior instanceof PillarShield) behavior.startFadeIn()
    playNormalSe('zadoz_power_respawn')
  }

  private stayGuarded(user: Game_Event, dizo: Game_Event | undefined): void {
    user.lockSkillInvincible()
    this.shieldRespawnCounter = 0
    if (!dizo) return
    const battleObject = user.battleObject()!
    if (modeOf(dizo)?.mode === battleObject.factorB[1]) {
      battleObject.delBuff('hp_resume')
      battleObject.hp = dizo.battleObject()!.hp
      return
    }
    const resumes = this.resumeBuffVal($gameSystem.difficulty())
    if (resumes > 0 && battleObject.getBuffVal('hp_resume') === 0)
      battleObject.addBuff('hp_resume', endless, resumes)
  }

  override leave(user: Game_Event): void {
    retire(user)
    user.unlockSkillInvincible()
    user.setNoHpSmallBar(false)
    user.resumeGravity()
  }
}

function brightness(step: number): number {
  const rest = step % glows.half
  return Math.floor(step / glows.half) % 2 === 0 ? rest : glows.half - rest
}

const fadesBy = 8

/** Covers a pillar until it breaks; then it grows back. `factorA`: Dizo. */
export class PillarShield extends Game_EventBehavior {
  fadeInOpacity = 0
  fadeIn = false

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    user.battleObject()!.addBuff('anti_stagger', endless)
    user.fightState._isReverseBarUpToDown = true
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChange(old, state)
    user.setFrameSection(cells.shield, cells.shield)
  }

  startFadeIn(): void {
    this.fadeInOpacity = 0
    this.fadeIn = true
  }

  override doPState(user: Game_Event): void {
    hang(user)
    this.updateFadeIn(user)
    const dizo = linkedEvent(user, user.battleObject()!.factorA, 'owner')
    if (!dizo || dizo.isDeath()) return
    if (modeOf(dizo)?.isStarted) user.unlockSkillInvincible()
    else user.lockSkillInvincible()
  }

  private updateFadeIn(user: Game_Event): void {
    if (!this.fadeIn) return
    user.setOpacity(Math.min(255, this.fadeInOpacity))
    if (this.fadeInOpacity >= 255) this.fadeIn = false
    this.fadeInOpacity += fadesBy
  }

  override leave(user: Game_Event): void {
    retire(user)
    user.unlockSkillInvincible()
    user.fightState._isReverseBarUpToDown = false
    user.resumeGravity()
  }
}

/** Hangs over a pillar; its bar shows how soon the pillar's shield is back. */
export class PillarClock extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
  }

  override doPState(user: Game_Event): void {
    hang(user)
  }

  override leave(user: Game_Event): void {
    user.clearSpecProgress()
  }
}
