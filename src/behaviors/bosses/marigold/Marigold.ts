import { harder, isHardest } from '../../../combatdata/byDifficulty.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { Game_BossRecover } from '../../../map/pickups/Game_BossRecover.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { distanceX } from '../../enemies/Enemy.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import type { Blow } from '../blows.ts'
import { isReady, nameOfBlow } from '../blows.ts'
import { GazingBoss } from './GazingBoss.ts'
import { Game_OrangeCatObsorb } from './missiles.ts'

const runUp: Blow = { skill: 'orange_cat_fast_move_ready', varies: true }
const strike: Blow = { skill: 'orange_cat_attack' }
const upwards: Blow = { skill: 'orange_cat_up_attack', varies: true }
const fromAbove: Blow = { skill: 'orange_cat_down_attack', varies: true }
const blackHole: Blow = { skill: 'orange_cat_black_hole', varies: true }
const summon: Blow = { skill: 'orange_cat_summon' }

const storySwitch = 27
const mass = 2
const friction = 6

/** She runs at the heroine from so far off, and stops so far before her. */
const dash = { beyond: 500, short: 100, image: ';orange_cat_fast_move' } as const
const walkingImage = ';orange_cat_move'
/** How far above her the heroine has to be for a blow upwards, and how far to the side at most. */
const overhead = { height: 164, within: 200 } as const
/** Where the heroine has to be for a leap, and how high it has to go. */
const leap = { beyond: 100, within: 400, height: 250 } as const

/** Near and far by turns: steps, and pixels from the heroine. She walks to and fro between two points there. */
const paces = [
  { steps: 600, distance: 200 },
  { steps: 300, distance: 700 },
] as const
const toAndFro = 150
const arrived = 10
const jumpsEvery = 40
const wallAhead = 48
/** Nearer than this to the heroine she backs away while her eyes are open. */
const tooNear = 128

/** Steps before her first summons, how much of her clones' time is over in one step, and the effect of the end. */
const clones = { first: 480, ripen: 0.002, gives: 31 } as const

/** Paces about, runs up from afar and comes down from above. In the end she opens a black hole. */
export class Marigold extends GazingBoss {
  /** Which of `paces`. */
  distanceMode = 0
  distanceModeCounter = 0
  isDistanceModeInLeft = false
  /** Where she is going; -1: nowhere yet. */
  targetX = -1
  isFastMoveEffect = false
  fastMoveTargetX = 0
  summonSkillStartCD: number = clones.first
  /** How much of her clones' time is over, 0 to 1. */
  clonesRipeness = 0

  override get gate(): number {
    return storySwitch
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.commonInit(user)
    user.m = mass
    user.setFriction(friction)
    user.setAirFriction(friction)
  }

  /** Her eyes and clones go on whatever she does, and all waits for the story. */
  override doPState(user: Game_Event): void {
    if (!this.hasBegun() || $gameMap.isEventBusy() || user.isDeath()) return
    this.updateHellEyes(user)
    if (isHardest()) this.updateSummon(user)
    if (!user.isOutControl()) this.act(user)
  }

  override act(user: Game_Event): void {
    this.updateDistanceMode(user)
    if (user.isBodyAttacking()) return
    this.updateJumpCD(user)
    const distance = distanceX(user)
    const strikes =
      this.updateNormalAttack(user, distance) ||
      (!this.isFastMoveEffect &&
        (this.updateUpAttack(user, distance) ||
          this.updateDownAttack(user, distance) ||
          this.updateOtherAttack(user)))
    if (!strikes) this.updateMove(user, distance)
  }

  updateDistanceMode(user: Game_Event): void {
    this.distanceModeCounter += user.deltaTime()
    if (this.distanceModeCounter < paces[this.distanceMode]!.steps) return
    this.distanceMode = 1 - this.distanceMode
    this.distanceModeCounter = 0
  }

  /** A run-up, and the blow at its end. */
  updateNormalAttack(user: Game_Event, distance: number): boolean {
    const battleObject = user.battleObject()!
    if (this.isFastMoveEffect) {
      const isThere = Math.abs(user.px - this.fastMoveTargetX) <= arrived
      if (!isThere && !user.impactObject()) return false
      this.isFastMoveEffect = false
      battleObject.movingImage = walkingImage
      strikeFacing(user, strike.skill)
      return true
    }
    if (!standsOnTerrain(user) || distance <= dash.beyond || !isReady(user, strike)) return false
    this.isFastMoveEffect = true
    this.fastMoveTargetX = $gamePlayer.px + (user.px > $gamePlayer.px ? dash.short : -dash.short)
    battleObject.movingImage = dash.image
    user.requestBodyAttack(nameOfBlow(user, runUp))
    return true
  }

  updateUpAttack(user: Game_Event, distance: number): boolean {
    const isOverhead = user.py - $gamePlayer.py >= overhead.height && distance < overhead.within
    return isOverhead && user.isGrounding() && strikeFacing(user, nameOfBlow(user, upwards))
  }

  updateDownAttack(user: Game_Event, distance: number): boolean {
    if (distance >= leap.within) return false
    if (user.isGrounding()) {
      if (distance <= leap.beyond || !isReady(user, fromAbove)) return false
      this.executeJump(user, jumpsEvery)
      return true
    }
    const isHigh = Math.abs(user.py - user._terrainGroundingY) > leap.height
    return isHigh && strikeFacing(user, nameOfBlow(user, fromAbove))
  }

  updateOtherAttack(user: Game_Event): boolean {
    const { hp, mhp } = user.battleObject()!
    const hole = nameOfBlow(user, blackHole)
    if ($gameMap.madeOf(Game_OrangeCatObsorb).length > 0) user.setCD(hole, AttackFrame.info(hole)?.cd ?? 0)
    const opensHole = standsOnTerrain(user) && hp < mhp / 2 && $gamePlayer.attackDragFx() === 0
    if (opensHole && user.requestBodyAttack(hole)) return true
    if (!isHardest()) return false
    if (this.summonSkillStartCD > 0) {
      this.summonSkillStartCD -= user.deltaTime()
      return false
    }
    return user.isGrounding() && user.requestBodyAttack(summon.skill)
  }

  updateMove(user: Game_Event, distance: number): void {
    const isPlayerLeft = $gamePlayer.px < user.px
    if (this.isFastMoveEffect) {
      user.updateMoveSimple(this.fastMoveTargetX < user.px, dashRate())
    } else if (this.eyesOpen) {
      if (distance <= tooNear) user.updateMoveSimple(!isPlayerLeft, 1, true)
      user.faceToPlayer()
    } else this.pace(user)
  }

  /** To and fro between two points on that side of the heroine where there is more room. */
  private pace(user: Game_Event): void {
    const width = $gameMap.pixelWidth()
    const { px } = $gamePlayer
    if (this.targetX === -1 || Math.abs(user.px - this.targetX) <= arrived) {
      const { distance } = paces[this.distanceMode]!
      const base = px > width / 2 ? px - distance : px + distance
      const candidate = base + (this.isDistanceModeInLeft ? -toAndFro : toAndFro)
      this.isDistanceModeInLeft = !this.isDistanceModeInLeft
      this.targetX = Math.min(Math.max(candidate, 0), width)
      return
    }
    const isLeft = this.targetX < user.px
    user.updateMoveSimple(isLeft)
    if (user.isGrounding() && user.hitPreview(isLeft ? -wallAhead : wallAhead, 0))
      this.executeJump(user, jumpsEvery)
  }

  /** Clones that are still alive when their time is over give her their HP. */
  updateSummon(user: Game_Event): void {
    const living = livingClones(user)
    if (living.length === 0) {
      if (this.clonesRipeness > 0) $gameMap.clearSpecProgress()
      this.clonesRipeness = 0
      return
    }
    this.clonesRipeness += clones.ripen
    $gameMap.setSpecProgress(Math.min(1, this.clonesRipeness))
    if (this.clonesRipeness < 1) return
    for (const clone of living) absorb(user, clone)
    user.playPlayerRoundSe('Darkness7')
  }

  override cleanUp(user: Game_Event): void {
    super.cleanUp(user)
    for (const clone of livingClones(user)) clone.battleObject()!.hp = 0
  }

  /** While she stares, she turns only to the heroine. */
  override detectState(user: Game_Event): void {
    if (!this.eyesOpen) user.smoothDirection2(user.battleObject()!.maxMoveSpeed / 2)
  }
}

/** How much faster she runs than she walks. */
const dashRate = () => harder(3, 1)

/** She only turns once the blow has begun. */
function strikeFacing(user: Game_Event, skill: string): boolean {
  const begins = user.requestBodyAttack(skill)
  if (begins) user.faceToPlayer()
  return begins
}

const standsOnTerrain = (user: Game_Event) => user._groundHitObj?.terrain === true

/** Her skill names the events that are her clones. */
function livingClones(user: Game_Event): Game_Event[] {
  const action = AttackFrame.info(summon.skill)?.action.find(({ type }) => type === summon.skill)
  return ((action?.para ?? []) as number[])
    .map(id => linkedEvent(user, id, 'clone'))
    .filter(clone => clone !== undefined && !clone.isDeath()) as Game_Event[]
}

function absorb(user: Game_Event, clone: Game_Event): void {
  const battleObject = clone.battleObject()!
  const orb = new Game_BossRecover()
  orb.placeAt(clone.physicsCenterX(), clone.physicsCenterY())
  orb.setupBossId(user.eventId(), battleObject.hp)
  $gameMap.createCharacter(orb)
  battleObject.deathAnimation = 0
  battleObject.hp = 0
  clone.requestAnimation(clones.gives, { physicsPosition: true })
}
