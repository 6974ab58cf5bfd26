/*
 * Leads a boss through two phases. Timers for bombs, lightning, current and rushes run first in
 * each step; then, unless she staggers or is in the middle of a blow, a table of controls acts and
 * chooses the next state. The two halves talk through shared fields: timers raise flags such as
 * shouldUseHeadAttack, and the controls and endPause go by them. A blow that would end the first
 * phase leads to a special skill instead, and the pause after it begins the second phase, in which
 * current and ball lightning join in.
 */
import { endless } from '../../../combatdata/BuffedObject.ts'
import { atDifficulty, isEasiest, isHard, isHardest } from '../../../combatdata/byDifficulty.ts'
import { $gameMap, $gamePlayer, $gameScreen } from '../../../engine/model/game.ts'
import { ports } from '../../../engine/model/ports.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { State } from '../../../statem/machine/states.ts'
import { RL_PARALYZE1 } from '../../../visuals/randomLoops.ts'
import { playNormalBgm, playNormalSe } from '../../../visuals/soundCues.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { Boss } from '../Boss.ts'
import type { Blow } from '../blows.ts'
import { nameOfBlow } from '../blows.ts'
import { Game_BallLighting, Game_VolmiraShieldRecover, Game_VolmiraSmallBomb } from './missiles.ts'
import { Control, controls, isStoodOn } from './moves.ts'
import { VolmirasCurrent } from './VolmirasCurrent.ts'

const secondPhase: Blow = { skill: 'volmira_stage2' }
const stones: Blow = { skill: 'volmira_stone_attack' }
const line: Blow = { skill: 'volmira_line_attack', varies: true }
const boom: Blow = { skill: 'volmira_lightning_boom', varies: true }

/** Steps that she hangs in the air between two moves, and how many bombs she calls down. */
const byLevel = new Map([
  [-1, { pause: 50, stones: 2 }],
  [0, { pause: 40, stones: 3 }],
  [0.5, { pause: 20, stones: 4 }],
  [1, { pause: 20, stones: 5 }],
])
/**
 * Looked up at each call: the number of bombs follows the difficulty of the moment, whereas the
 * pause is fixed when she is set up.
 */
const level = () => atDifficulty(byLevel)

const stoneEvery = 60
const Effect = { summons: 59, secondPhase: 63, breaks: 67 } as const

/** Ball lightning: how often it comes, how much earlier the orb, and how far on the second phase begins. */
const lightning = { hard: 900, usual: 1200, orbBefore: 100, begins: 800 } as const
/** Under current: how long, after how many steps without it, and what it does when it ends. */
const current = { steps: 1500, after: 1300, guard: 0.75, guarded: 1300, hurts: 20 } as const
const sparks = { kind: 'lightning2', count: 8 } as const
const nextHeadAttack = 1000
const hum = 8

/** Hangs in the air between her attacks. In the second phase she is under current, and ball lightning comes down. */
export class Volmira extends Boss {
  /** 0, and 1 in her second phase. */
  stage = 0
  stateCounter = 0
  pauseFloatTime = 0
  /**
   * Bombs of the present call that are still to come down.
   */
  stoneGenerate = 0
  stoneGenerateCounter = 0
  /** She has begun to change; when that is over, the second phase begins. */
  stageChangeReady = false
  emfieldGenerateCounter = 0
  /** She is under current. */
  emState = false
  emStateEndCounter = 0
  emStateStartCounter = 0
  shouldBreakHeadAttack = false
  shouldUseHeadAttack = false
  headAttackCDInNonHardMode = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.pauseFloatTime = level().pause
    const battleObject = user.battleObject()!
    battleObject.jumpUpImage = battleObject.jumpDownImage = ''
  }

  /** Both phases count. */
  override stillToCome(user: Game_Event): number {
    // If the base answers 0.4, that makes 0.7 in the first phase and 0.2 in the second.
    const half = super.stillToCome(user) / 2
    return this.stage === 0 ? 0.5 + half : half
  }

  /** Under her current nothing but a stagger stops her. */
  override doPState(user: Game_Event): void {
    // The timers come before the return for a stagger, because updateEMState and
    // updateHeadAttackCD have to see the stagger to break off current and rush.
    if (user.isDeath()) return
    this.updateJumpCD(user)
    this.updateStage(user)
    this.updateStoneGenerate(user)
    this.updateEMFieldGenerate(user)
    this.updateEMState(user)
    this.updateHeadAttackCD(user)
    this.updateBallLightningStaggerSe()
    if (user.isStagger()) return
    if (!user.isBodyAttacking()) this.stateControl(user)
    // Asked again, since the act just before may have begun a blow; the state mustn't change until
    // that is over.
    if (!user.isBodyAttacking()) this.stateControlChange(user)
  }

  stateControl(user: Game_Event): void {
    controls[this.state]!.act?.(this, user)
  }

  stateControlChange(user: Game_Event): void {
    // Undefined means that she stays as she is. Otherwise the old control leaves, the state is
    // set, and then the new one enters, so `enter` already finds the new state.
    const next = controls[this.state]!.next(this, user)
    if (next === undefined) return
    controls[this.state]!.leave?.(this, user)
    this.state = next
    controls[next]!.enter?.(this, user)
  }

  /** Whether her pause in the air ends with a blow, or with her second phase. */
  endPause(user: Game_Event): boolean {
    // A rush or the current goes before any blow; false leaves the choice to the controls.
    if (this.stage === 1 && (this.shouldUseHeadAttack || this.isCurrentDue())) return false
    // The special skill was struck at the end of an earlier pause, so now the phase itself can
    // change.
    if (this.stageChangeReady) {
      this.beginSecondPhase(user)
      return true
    }
    // The flag is set only if the skill was accepted; otherwise she tries again at a later pause.
    if (this.stage === 0 && !user.battleObject()!.immueDeath && this.strike(user, secondPhase)) {
      this.stageChangeReady = true
      return true
    }
    if (this.strike(user, stones)) {
      this.stoneGenerate = level().stones
      this.stoneGenerateCounter = 0
      return true
    }
    // The blows are tried in order and the first one accepted wins: stones, then the line, then
    // the boom, which also needs somebody to stand on her.
    return this.strike(user, line) || (isStoodOn(user) && this.strike(user, boom))
  }

  strike(user: Game_Event, blow: Blow): boolean {
    return user.requestBodyAttack(nameOfBlow(user, blow))
  }

  beginSecondPhase(user: Game_Event): void {
    this.stage = 1
    this.stageChangeReady = false
    // Starting at 800 of 1200, the first ball comes after 400, or after 100 where the period is
    // 900.
    this.emfieldGenerateCounter = lightning.begins
    // Starts at the limit itself, so on the hardest difficulty the current is due as soon as the
    // counter moves.
    this.emStateStartCounter = current.after
    $gameScreen.flash([255, 255, 255, 128], 30)
    playNormalSe('Thunder9')
    $gameMap.setNightEnabled(true)
    $gameMap.refreshDayNightLayers()
    user.requestAnimation(Effect.secondPhase, { physicsPosition: true, z: -4 })
    playNormalBgm('boss_battle_volmira_p2')
  }

  updateStage(user: Game_Event): void {
    if (this.stage !== 0 || !this.endsPhase(user)) return
    user.battleObject()!.addBuff('anti_stagger', endless, 1, true)
    ports.sound.fadeOutBgm(1)
  }

  updateStoneGenerate(user: Game_Event): void {
    if (this.stoneGenerate <= 0) return
    this.stoneGenerateCounter += user.deltaTime()
    // The counter has to go beyond 60, so with a deltaTime of 1 a bomb comes after 61 steps.
    if (this.stoneGenerateCounter <= stoneEvery) return
    this.stoneGenerate--
    this.stoneGenerateCounter = 0
    const bomb = new Game_VolmiraSmallBomb()
    // Aimed when the bomb is made, so a series of them follows the heroine about.
    bomb.placeAt($gamePlayer.physicsCenterX(), $gamePlayer.physicsCenterY())
    $gameMap.createCharacter(bomb)
    user.requestAnimation(Effect.summons, { physicsPosition: true, z: -1 })
  }

  updateEMFieldGenerate(user: Game_Event): void {
    if (this.stage !== 1) return
    const period = isHard() ? lightning.hard : lightning.usual
    const orbAt = period - lightning.orbBefore
    const before = this.emfieldGenerateCounter
    this.emfieldGenerateCounter += user.deltaTime()
    // True in the one step that crosses the mark, whatever its length. `<=` matters on hard: the
    // mark is 900 - 100 = 800, which is just where the counter starts.
    if (before <= orbAt && this.emfieldGenerateCounter > orbAt) this.placeOrb(user)
    if (this.emfieldGenerateCounter < period) return
    this.emfieldGenerateCounter = 0
    const ball = new Game_BallLighting()
    ball.placeAt($gameMap.centerX(), 0)
    $gameMap.createCharacter(ball)
  }

  placeOrb(user: Game_Event): void {
    // An orb that is still there is kept, and no second one is added.
    if (isEasiest() || $gameMap.madeOf(Game_VolmiraShieldRecover).length > 0) return
    const orb = new Game_VolmiraShieldRecover()
    orb.setupBossId(user.eventId())
    orb.placeAt($gameMap.centerX(), $gameMap.pixelHeight() - $gameMap.tileHeight())
    $gameMap.createCharacter(orb)
  }

  isCurrentDue(): boolean {
    // Strictly more than 1300, in contrast to the lightning's period, which counts as soon as it
    // is reached.
    return isHardest() && this.emStateStartCounter > current.after
  }

  updateEMState(user: Game_Event): void {
    if (this.stage !== 1) return
    // Without current its pause is counted and nothing else happens here.
    if (!this.emState) {
      this.emStateStartCounter += user.deltaTime()
      return
    }
    this.emStateEndCounter += user.deltaTime()
    $gameMap.setSpecProgress(Math.min(1, this.emStateEndCounter / current.steps))
    const isBroken = user.isStagger()
    // It ends after 1500 or at a stagger, whichever comes first; both ways share the cleaning up
    // below.
    if (!isBroken && this.emStateEndCounter < current.steps) return
    this.emState = false
    // Her rush follows the current, so its end is what calls for it.
    this.shouldUseHeadAttack = true
    $gameMap.clearSpecProgress()
    user.unlockInvincible()
    this.withCurrent(user, (behavior, event) => behavior.goOut(event))
    playNormalSe('volmira_lightning_off')
    // Broken, it costs her 20 HP. Run out, it gives her a guard of 0.75 for 1300 and sends out the
    // sparks.
    if (isBroken) {
      user.requestRealDamage(current.hurts)
      user.requestAnimation(Effect.breaks, { physicsPosition: true })
    } else {
      user.battleObject()!.addBuff('def_up', current.guarded, current.guard, true)
      this.create8DirLightBullet(user)
    }
  }

  create8DirLightBullet(user: Game_Event): void {
    const name = user.difficultySkillName(sparks.kind)
    // The index and the count tell the eight bullets apart, as they share one starting point.
    for (let i = 0; i < sparks.count; i++)
      user.createBulletDirectly(user.physicsCenterX(), user.physicsCenterY(), name, i, sparks.count)
  }

  /** The event `factorA`. */
  withCurrent(user: Game_Event, change: (behavior: VolmirasCurrent, event: Game_Event) => void): void {
    const event = linkedEvent(user, user.battleObject()!.factorA, 'current')
    const behavior = event?.statemBehavior()
    // Does nothing if the linked event is missing or has another behavior.
    if (behavior instanceof VolmirasCurrent) change(behavior, event!)
  }

  /** On the hardest difficulty they follow her current, else one comes from time to time. */
  updateHeadAttackCD(user: Game_Event): void {
    const rushes = this.state === Control.headAttack || this.state === Control.headPause
    if (rushes && user.isStagger()) this.shouldBreakHeadAttack = true
    if (this.stage !== 1 || isHardest()) return
    // The wait stands still while a rush is called for, being prepared or under way.
    if (this.shouldUseHeadAttack || rushes || this.state === Control.awayToRush) return
    // It starts at 0, so the first rush is called for at the beginning of the second phase, and
    // later ones after a wait of 1000.
    if (this.headAttackCDInNonHardMode <= 0) {
      this.shouldUseHeadAttack = true
      this.headAttackCDInNonHardMode = nextHeadAttack
      $gameMap.clearSpecProgress()
      return
    }
    this.headAttackCDInNonHardMode -= user.deltaTime()
    // Fills up as the wait runs down: with 250 of 1000 left it shows 0.75.
    $gameMap.setSpecProgress(Math.min(1, 1 - this.headAttackCDInNonHardMode / nextHeadAttack))
  }

  updateBallLightningStaggerSe(): void {
    // One ball that holds somebody is enough for the hum; when none does, it stops.
    const holdsSomebody = $gameMap.madeOf(Game_BallLighting).some(ball => ball.shouldPlaySe())
    if (holdsSomebody) $gameMap.playRandLoopSe(hum)
    else $gameMap.stopRandLoopSe(RL_PARALYZE1)
  }

  override detectState(user: Game_Event): void {
    // Until the special skill has begun, a dead state is turned back into standing, so the first
    // phase can't end in her death.
    const isSafe = this.stage === 0 && !this.stageChangeReady
    if (isSafe && user.pstate() === State.dead) user.setPstate(State.standing)
  }

  override cleanUp(user: Game_Event): void {
    super.cleanUp(user)
    // The hum is a loop and would otherwise go on after she is gone.
    $gameMap.stopRandLoopSe(RL_PARALYZE1)
  }

  /**
   * Puts back what her moves may have left changed when she is interrupted midway: invincibility,
   * the fast-move effect, the physics flag and `_mg`.
   */
  override leave(user: Game_Event): void {
    super.leave(user)
    user.unlockInvincible()
    user.setFastMoveEffect(false)
    user._physicsFlag = PhysicsFlag.unit
    user._mg = 0
  }
}
