import { $dataMap } from '../engine/model/data.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Vozi } from './Game_Vozi.ts'
import { choices, panJump, panStrike, type Sight } from './partnerSkills.ts'

/** Ids of whom she goes for. Others are enemies. */
const nobody = -1
const heroine = 0

/** Whoever is farther away is none of her business; and farther than that the heroine never gets. */
const reach = 720
/** Steps in which she leaves those alone to whom there is no way. */
const resignation = 180
/** Steps after which a search has gone on for too long: she doesn't stand there all day. */
const patience = 30
/** Steps in which she has got near an enemy, or tried to, and no blow of hers was felt. */
const futile = 300

/** Goes for the nearest enemy that she can get to, and else along with the heroine. */
export class Hunting {
  declare _currentFollowTarget: number
  /** A search tries out whether there is a way to somebody: */
  declare _currentFollowFinding: boolean
  declare _currentFollowFindId: number
  /** Of all enemies around, the one that is tried next. */
  declare _currentFollowFindIdx: number
  /** How many of them, one after another, there was no way to. */
  declare _currentFollowFailures: number
  /** Steps that it has taken; then those since her last blow that was felt. */
  declare _currentFollowTrialTime: number
  /** Steps until she tries those again that she couldn't get to. */
  declare _currentFollowResigned: number

  initHunting(this: Game_Vozi): void {
    this._currentFollowResigned = 0
    this.beginHunt()
  }

  /** She is after nobody any more. */
  clearCurrentFollowFinding(): void {
    this._currentFollowTarget = nobody
    this._currentFollowFinding = false
    this._currentFollowTrialTime = 0
  }

  /** The same, and the nearest enemy is tried first. */
  beginHunt(this: Game_Vozi): void {
    this.clearCurrentFollowFinding()
    this._currentFollowFindId = heroine
    this._currentFollowFindIdx = 0
    this._currentFollowFailures = 0
    this.forgetWay()
  }

  /** Undefined for those who have left. */
  targetIdToObject(id: number): Game_CharacterBase | undefined {
    return id === heroine ? $gamePlayer : $gameMap.event(id)
  }

  shouldFollowPlayer(this: Game_Vozi): boolean {
    return this.pixelDistanceToCharacter($gamePlayer) > reach
  }

  isValidTarget(this: Game_Vozi, other: Game_CharacterBase): boolean {
    const battleObject = other.battleObject()
    if (!battleObject || this.pixelDistanceToCharacter(other) > reach) return false
    const { unlimitHp, immueStaggerAttack, specailHitFlag, canBeAttackWithFix } = battleObject
    const canBeStruck = !other.fix || canBeAttackWithFix
    const canBeHurt = canBeStruck && !unlimitHp && !immueStaggerAttack && specailHitFlag === 0
    return canBeHurt && !this.checkSameTeam(other) && !other.isDeath() && !other.isInvincible()
  }

  /** The nearest first. */
  sortAllTarget(this: Game_Vozi): Game_CharacterBase[] {
    if ($dataMap.meta.vozi_not_attack !== undefined) return []
    const targets = $gameMap.updatingEvents().filter(event => this.isValidTarget(event))
    return targets.sort((a, b) => this.pixelDistanceToCharacter(a) - this.pixelDistanceToCharacter(b))
  }

  /** One step: a blow, or else the way to whom she is after. */
  hunt(this: Game_Vozi): void {
    const [isPanCooling, isJumpCooling] = [this.isAttackCD(panStrike), this.isAttackCD(panJump)]
    if (!this.processTargetAttack(isPanCooling, isJumpCooling))
      this.findBestAttackTarget(isPanCooling, isJumpCooling)
    else if (!this.strikesInVain()) this._currentFollowTrialTime = 0
  }

  /** What was struck last has felt nothing: its shell is too hard, say. */
  strikesInVain(this: Game_Vozi): boolean {
    const id = this._currentFollowTarget
    const target = id > heroine ? this.targetIdToObject(id) : undefined
    return target !== undefined && target.fightState._latestBeHitDamage <= 0
  }

  /** One step to her target, or to finding one. */
  findBestAttackTarget(this: Game_Vozi, isPanCooling: boolean, isJumpCooling: boolean): void {
    const isSpent = isPanCooling && isJumpCooling
    if (this._currentFollowResigned > 0) this._currentFollowResigned--
    if (this._currentFollowTarget === nobody) this.tryOut(isSpent)
    else this.goToTarget(isSpent)
  }

  tryOut(this: Game_Vozi, isSpent: boolean): void {
    const id = this._currentFollowFindId
    if (id !== heroine && ++this._currentFollowTrialTime > patience) this.forgetWay()
    if (!this.hasFinishedSearch()) this.wayTo(this.targetIdToObject(id))
    else if (!this._currentFollowFinding) {
      this._currentFollowFinding = true
      this._currentFollowTrialTime = 0
      this._currentFollowFindId = this.nextToTry(isSpent)
      this.wayTo(this.targetIdToObject(this._currentFollowFindId))
    } else {
      this._currentFollowFinding = false
      // where there is no way to the heroine, she goes as near as she gets
      if (id === heroine || this.hasFoundWay()) {
        this._currentFollowTarget = id
        this._currentFollowFailures = 0
      } else {
        this._currentFollowFindIdx++
        this._currentFollowFailures++
      }
    }
  }

  nextToTry(this: Game_Vozi, isSpent: boolean): number {
    const targets = isSpent || this.shouldFollowPlayer() ? [] : this.sortAllTarget()
    if (targets.length === 0) return heroine
    if (this._currentFollowFindIdx >= targets.length) this._currentFollowFindIdx = 0
    if (this._currentFollowFailures < targets.length) return targets[this._currentFollowFindIdx]!.eventId()
    // all of them have been tried
    this._currentFollowResigned = resignation
    return heroine
  }

  goToTarget(this: Game_Vozi, isSpent: boolean): void {
    if (this._currentFollowTarget > heroine && ++this._currentFollowTrialTime > futile) this.resign()
    const target = this.targetIdToObject(this._currentFollowTarget)
    this.processFinderResult(this.wayTo(target))
    if (this.hasFinishedSearch()) this._currentFollowTarget = this.thinkAgain(target, isSpent)
  }

  /** Back to the heroine. */
  resign(this: Game_Vozi): void {
    this.beginHunt()
    this._currentFollowTarget = heroine
    this._currentFollowResigned = resignation
  }

  thinkAgain(this: Game_Vozi, target: Game_CharacterBase | undefined, isSpent: boolean): number {
    const isWithHer = target === $gamePlayer
    if (isWithHer && (isSpent || this._currentFollowResigned > 0 || this.shouldFollowPlayer())) return heroine
    if (this.sortAllTarget().length === 0) return heroine
    if (isWithHer || !target || !this.isValidTarget(target) || !this.hasFoundWay()) return nobody
    return isSpent ? heroine : this._currentFollowTarget
  }

  /** Answers whether she is at it now. */
  processTargetAttack(this: Game_Vozi, isPanCooling: boolean, isJumpCooling: boolean): boolean {
    const target =
      this._currentFollowTarget > heroine ? this.targetIdToObject(this._currentFollowTarget) : undefined
    if (!target || target.isDeath()) return this.isBodyAttacking()
    const isReady = (skill: string) => {
      if (skill === panStrike) return !isPanCooling
      return skill === panJump ? !isJumpCooling : !this.isAttackCD(skill)
    }
    const sight = this.sightOf(target)
    const choice = choices[this.isGrounding() ? 'onGround' : 'inAir'].find(
      ({ skill, fits }) => fits(sight) && isReady(skill),
    )
    if (!choice) return this.isBodyAttacking()
    if (!choice.keepsFacing) this.faceToCharacter(target)
    this.requestBodyAttack(choice.skill)
    return this.isBodyAttacking()
  }

  sightOf(this: Game_Vozi, target: Game_CharacterBase): Sight {
    return {
      distance: this.pixelDistanceToCharacter(target),
      beside: Math.abs(target.px - this.px),
      apart: Math.abs(target.py - this.py),
      isBelow: target.py > this.py,
      isInWater: $gameMap.isInWater(),
    }
  }
}
