import { byDifficulty } from '../../combatdata/byDifficulty.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import type { AttackFrameData } from '../../combatdata/skills/AttackFrameData.ts'
import type { Game_BodyAttackExtensions } from '../../combatdata/skills/Game_BodyAttackExtensions.ts'
import { Game_BodyHit } from '../../combatdata/skills/Game_BodyHit.ts'
import { Game_BulletCreate } from '../../combatdata/skills/Game_BulletCreate.ts'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { $gameMap, $gameTemp } from '../../engine/model/game.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { State } from '../machine/states.ts'
import { mayInterrupt } from './softBreaks.ts'

/** While the picture of a special move slides in, the game pauses for so many steps. */
const cutIn = { pause: 80, effect: 6, mirroredEffect: 7, soundFrame: 2 } as const

export type ExtensionsInitialiser = (extensions: Game_BodyAttackExtensions) => void

/** Begins skills. Those with pictures run over many steps, one at a time; those without happen at once. */
export class Attacking {
  /** The only way to begin a skill. False: not now; a chain remembers that it was asked for. */
  requestBodyAttack(
    this: Game_CharacterBase,
    requested: string,
    initialise?: ExtensionsInitialiser,
    syncDirection = true,
  ): boolean {
    const fight = this.fightState
    const name = this.replaceContinueAttack(requested)
    const info = AttackFrame.info(name)
    if (!info) {
      this.warn(`there is no skill "${name}"`)
      return false
    }
    const isBullet = this.isBulletAttack(info)
    if (
      this.isAttackCD(name) ||
      !this.canBodyAttack(name, info, isBullet) ||
      !this.checkBreakCurrentAttack(info, name, isBullet)
    ) {
      if (fight._nextAttackName && fight._nextAttackRootName === name && !isBullet)
        fight._prepareNextAttackInput = true
      return false
    }
    if (syncDirection) this.syncDirectionFromInput()
    fight._changeAttackInfo = null
    const isContinuation = fight._prepareNextAttackInput
    if (!isContinuation) {
      fight._bodyAttackExtensions.clear()
      initialise?.(fight._bodyAttackExtensions)
    }
    if (isBullet) fireAtOnce(this, name, info)
    else begin(this, requested, name, info)
    this.onBodyAttack(name, info, isContinuation)
    return true
  }

  /** Asked for again in time, a chain goes on. */
  replaceContinueAttack(this: Game_CharacterBase, requested: string): string {
    const { _nextAttackDelay, _nextAttackName, _nextAttackRootName } = this.fightState
    const goesOn = _nextAttackDelay > 0 && _nextAttackName && requested === _nextAttackRootName
    return goesOn ? _nextAttackName : requested
  }

  isBulletAttack({ image, moveimage, jumpimage }: AttackFrameData): boolean {
    return !image && !moveimage && !jumpimage
  }

  /** Whether its posture allows the skill. */
  canBodyAttack(this: Game_CharacterBase, _name: string, info: AttackFrameData, isBullet: boolean): boolean {
    if (this.isStagger()) return false
    if (isBullet || (info.jumpimage && !this.isGrounding())) return true
    const state = this.pstate()
    const walks = this.isMoving(state) || state === State.attackMoving
    const stands = walks || this.isStanding(state) || state === State.attackStanding
    return (info.image !== '' && stands) || (info.moveimage !== '' && walks)
  }

  /** Ends the running skill when the new one may take its place. */
  checkBreakCurrentAttack(
    this: Game_CharacterBase,
    info: AttackFrameData,
    name: string,
    isBullet: boolean,
  ): boolean {
    const running = AttackFrame.info(this.fightState._bodyAttacking)
    if (!running || isBullet) return true
    if (name === this.fightState._bodyAttacking) return false
    if (info.breakPriority <= running.breakPriority && !mayInterrupt(running.softBreak, info.softBreak))
      return false
    this.endBodyAttack(false)
    return true
  }

  onBodyAttack(
    this: Game_CharacterBase,
    _name: string,
    info: AttackFrameData,
    isContinuation: boolean,
  ): void {
    this.fightState._bodyAttackFirstDirection = this.direction()
    // What only the end of a skill takes back is not for those that have no end.
    if (!this.isBulletAttack(info)) {
      if (info.lockInvincible) this.lockSkillInvincible()
      if (info.changePhysicsFlag) this.requestSkillTemporaryPhysicsFlag1()
      if (info.temporaryScreenZ) this.setTemporaryScreenZ(info.temporaryScreenZ)
    }
    if (info.noControlTimeExBreak) this.clearNoControlTimes()
    if (info.zxc && this.checkZXCOnceMap()) showCutIn(this, info.zxc)
    else if (info.se && !(isContinuation && info.nextAttackNoSe)) this.playPlayerRoundSe(info.randSelectSe())
  }

  isBodyAttacking(this: Game_CharacterBase): boolean {
    return this.fightState._bodyAttacking !== ''
  }

  /** The steps that a skill takes: its own time, or that of its picture. */
  getAttackingCounter(this: Game_CharacterBase, info: AttackFrameData): number {
    return Math.max(1, lengthInData(this, info))
  }

  /** Steps since it began. */
  attackLaunchFrame(this: Game_CharacterBase, info: AttackFrameData): number {
    return this.getAttackingCounter(info) - this.fightState._attackingCounter
  }

  canAttackWithJump(this: Game_CharacterBase): boolean {
    const info = AttackFrame.info(this.fightState._bodyAttacking)
    if (!info) return true
    return !info.heavyLock && (info.noJumpTime === 0 || this.attackLaunchFrame(info) >= info.noJumpTime)
  }

  canAttackWithMove(this: Game_CharacterBase): boolean {
    const info = AttackFrame.info(this.fightState._bodyAttacking)
    return !info || !(info.heavyLock || (info.lockMoveInGround && this.isGrounding()))
  }

  /** The name of a skill's variant for the present difficulty. */
  difficultySkillName(name: string): string {
    return name + byDifficulty({ hard: '_hard', usual: '', easy: '_easy' })
  }

  // ---- the cut-in of special moves ----

  /** Whether its picture may still slide in. */
  checkZXCOnceMap(): boolean {
    return true
  }

  setPlayerZXCOnce(): void {}

  zxcArtworkMirror(): boolean {
    return true
  }

  isZXCLaunchFrame(this: Game_CharacterBase, info: AttackFrameData, frame: number): boolean {
    return info.zxc !== '' && this.passesInAttack(info, frame) && this.checkZXCOnceMap()
  }

  /** After the picture the sound of the skill itself. */
  updateZXCPlayDelayPlaySe(this: Game_CharacterBase, info: AttackFrameData): void {
    if (info.se && this.isZXCLaunchFrame(info, cutIn.soundFrame)) playNormalSe(info.randSelectSe())
  }

  /** Whether the skill reaches this frame in the present step. */
  passesInAttack(this: Game_CharacterBase, info: AttackFrameData, frame: number): boolean {
    const now = this.attackLaunchFrame(info)
    return now >= frame && now - this.deltaTime() < frame
  }

  /** Its data ask for something that isn't there; the game goes on without it. */
  warn(this: Game_CharacterBase, text: string): void {
    warnOnce(`Map ${$gameMap.mapId()}, character ${this.eventId()}: ${text}`)
  }
}

/** May be none at all: without a time of its own, a picture that stands still gives it none. */
function lengthInData(user: Game_CharacterBase, info: AttackFrameData): number {
  if (info.time !== 0) return info.time - user.fightState._bodyAttackExtensions.attackTimeReduce
  return user.getAllFrameTime(ImageFrame.info(info.image || info.moveimage || info.jumpimage)) - 1
}

function begin(user: Game_CharacterBase, requested: string, name: string, info: AttackFrameData): void {
  const fight = user.fightState
  if (!(lengthInData(user, info) > 0)) user.warn(`the skill "${name}" has no length`)
  user.clearNextAttack()
  fight._nextAttackRootName = requested
  fight._nextAttackName = info.next
  fight._bodyAttacking = name
  fight._attackingCounter = user.getAttackingCounter(info)
  fight._bodyHit = info.hit.map(hit => new Game_BodyHit(hit))
  fight._bulletCreate = info.bullet.map(bullet => new Game_BulletCreate(bullet))
  user.resetFrameAnimation()
  user.requestStateChange()
  user.joinDragSources()
}

function fireAtOnce(user: Game_CharacterBase, name: string, info: AttackFrameData): void {
  for (const bullet of info.bullet) user.createBullet(new Game_BulletCreate(bullet))
  for (const action of info.action) user.attackAction(action, 0)
  user.enterCD(info, name)
}

function showCutIn(user: Game_CharacterBase, picture: string): void {
  const isMirrored = user.zxcArtworkMirror()
  $gameMap.pausePhysics(cutIn.pause)
  user.requestAnimation(isMirrored ? cutIn.mirroredEffect : cutIn.effect)
  $gameTemp.requestZXCArtwork(picture, isMirrored)
  playNormalSe('zxc')
}
