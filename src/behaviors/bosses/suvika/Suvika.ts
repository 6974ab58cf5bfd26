import { endless } from '../../../combatdata/BuffedObject.ts'
import { atDifficulty, isEasiest, isHard, isHardest } from '../../../combatdata/byDifficulty.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../../engine/model/game.ts'
import { fadeTypes } from '../../../map/fadeTypes.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { send } from '../../../spawned/sending.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { BlinkingBoss } from '../BlinkingBoss.ts'
import { appear, stayAway } from '../blink.ts'
import { Game_SuvikaRotateBullet, Game_SuvikaShield, sendThreads } from './missiles.ts'

const Skill = {
  stitch: 'suvika_normal_attack1',
  cut: 'suvika_normal_attack2',
  flames: 'suvika_flame',
  butterfly: 'suvika_butterfly',
  lasers: 'suvika_laser',
  unpicks: 'suvika_illust_ex',
} as const

/** One after the other, as they are ready. */
const specials = [
  { name: Skill.flames, varies: true },
  { name: Skill.butterfly, varies: false },
  { name: Skill.lasers, varies: false },
] as const

/** Values of `storyModeStep`: the scene that came last. */
const Scene = { hidden: -1, first: 0, third: 2, fades: 3 } as const

/** The scenes to which she sends the heroine, once so much of her HP is left. */
const scenes = [
  { upTo: 0.38, place: [359, 17, 11] },
  { upTo: 0.31, place: [360, 12, 5] },
  { upTo: 0.24, place: [361, 29, 6] },
] as const
/** If she wasn't struck for so many steps, she sends the heroine to a hidden scene. */
const tea = { after: 7200, served: 273, place: [353, 9, 4] } as const

/** Steps in which she sews her shield. */
const sewing = new Map([
  [-1, 400],
  [0, 240],
  [0.5, 170],
  [1, 120],
])
const beginsWith = 0.45
const blinking = { steps: 60, effect: 60 } as const
const unpicking = { steps: 120, below: 120, fadeSpeed: 10 } as const
const answersAfter = 30
const turnsAt = 150

/** At last she only walks up and down round the heroine, and loses HP with every step. */
const fading = {
  floor: 1056,
  drops: 0.08,
  /** Steps that she walks, and until she walks again. */
  walk: { steps: 300, round: 420 },
  /** She turns so near to an edge of the map, or so far past the heroine. */
  turns: { edge: 80, past: 200 },
} as const
/** With her last HP. */
const weary = { standing: ';suvika_standing_ex2', moving: ';suvika_move_ex2', speed: 1.5 } as const

/** The tailor. In the midst of the fight she sends the heroine to scenes of the story, and fades with each. */
export class Suvika extends BlinkingBoss {
  /** How often she had been struck: for her shield, and for her answers. */
  beHitNum = 0
  beHitNum2 = 0
  /** Her next shield is being sewn. */
  shieldGenerate = false
  shieldGenerateCounter = 0
  /** A step ago, or the share that began the last scene. */
  previousHp = 0
  /** A scene is about to begin. */
  storyMode = false
  storyModeStep: number = Scene.first
  /** Steps since the blow that she will answer; 0: none. */
  afterBeHitNormalAttackCounter = 0
  /** Which of `specials` comes next. */
  attackSkillPriority = 0
  storyModeStep3MoveWaitCounter = 0
  storyModeStep0HiddenTransferCounter = 0
  storyModeStep0HiddenTransfer = false

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.beHitNum = this.beHitNum2 = user.beHitNum()
    const battleObject = user.battleObject()!
    if (!$gameMap.isInBossRoom()) battleObject.hp = this.firstHp(user)
    this.previousHp = battleObject._hp
  }

  private firstHp(user: Game_Event): number {
    return round(user.battleObject()!.mhp * beginsWith)
  }

  override doPState(user: Game_Event): void {
    if (user.isDeath()) return
    this.updateShield(user)
    if (!this.isStarted) return
    this.checkRotateBullet(user)
    if (!$gameMap.isInBossRoom()) {
      this.updateStory(user)
      this.updateStoryMode(user)
    }
    if (user.isBodyAttacking() || user.isAttackOutControl() || this.isBlinking) return
    this.updateMove(user)
    this.updateAttack(user)
  }

  // ---- her shield, and the needles round it ----

  shieldGenerateTime(): number {
    return atDifficulty(sewing)
  }

  updateShield(user: Game_Event): void {
    if (this.storyModeStep >= Scene.third) return
    const battleObject = user.battleObject()!
    if ($gameMap.isAnyConstructorExist(Game_SuvikaShield)) {
      this.beHitNum = user.beHitNum()
      battleObject.addBuff('unvisible_invincible', endless)
      return
    }
    battleObject.delBuff('unvisible_invincible')
    if (this.shieldGenerate) this.sewShield(user)
    else if (user.beHitNum() !== this.beHitNum) {
      this.beHitNum = user.beHitNum()
      this.shieldGenerate = true
      this.shieldGenerateCounter = 0
    }
  }

  private sewShield(user: Game_Event): void {
    if (this.shieldGenerateCounter < this.shieldGenerateTime()) {
      this.shieldGenerateCounter += user.deltaTime()
      $gameMap.setSpecProgress(Math.min(1, this.shieldGenerateCounter / this.shieldGenerateTime()))
      return
    }
    $gameMap.clearSpecProgress()
    this.shieldGenerate = false
    const [x, y] = [user.physicsCenterX(), user.physicsCenterY()]
    send(new Game_SuvikaShield(user.eventId()), x, y)
    if (isHardest()) sendThreads(x, y, [1, 0], [-1, 0])
  }

  checkRotateBullet(user: Game_Event): void {
    if (this.storyModeStep >= Scene.third || isEasiest()) return
    if ($gameMap.isAnyConstructorExist(Game_SuvikaRotateBullet)) return
    const count = isHard() ? 3 : 2
    const ring = Array.from(
      { length: count },
      (_, order) => new Game_SuvikaRotateBullet(order, count, user.eventId()),
    )
    for (const needle of ring) needle.placeAt(user.px, user.py)
    $gameMap.createCharacters(...ring)
  }

  // ---- the story ----

  updateStory(user: Game_Event): void {
    if (this.storyMode) return
    if (this.storyModeStep === Scene.third) this.beginToFade(user)
    if (user.isBodyAttacking() || user.isOutControl()) return
    if (!this.storyModeStep0HiddenTransfer) this.storyModeStep0HiddenTransferCounter++
    const { _hp: hp, mhp } = user.battleObject()!
    const next = scenes.findIndex(({ upTo }) => this.previousHp > upTo * mhp && hp <= upTo * mhp)
    if (next >= 0) {
      // after a heavy blow several scenes may be due: each begins by itself
      this.previousHp = scenes[next]!.upTo * mhp
      this.beginScene(next)
    } else if (this.isUntouched(user)) {
      this.storyModeStep0HiddenTransfer = true
      this.beginScene(Scene.hidden)
    } else this.previousHp = hp
  }

  private beginScene(scene: number): void {
    this.storyMode = true
    this.storyModeStep = scene
  }

  private isUntouched(user: Game_Event): boolean {
    const { _hp } = user.battleObject()!
    return (
      !this.storyModeStep0HiddenTransfer &&
      this.storyModeStep0HiddenTransferCounter > tea.after &&
      _hp === this.previousHp &&
      _hp === this.firstHp(user)
    )
  }

  private beginToFade(user: Game_Event): void {
    user.placeAt($gameMap.centerX(), fading.floor)
    stayAway(user)
    const battleObject = user.battleObject()!
    battleObject.addBuff('hp_drop', endless, fading.drops)
    battleObject.delBuff('unvisible_invincible')
    user.endBodyAttack(false)
    this.storyModeStep = Scene.fades
    $gameMap.clearSpecProgress()
  }

  updateStoryMode(user: Game_Event): void {
    if (!this.storyMode) return
    const skill = user.fightState._bodyAttacking
    if (skill === Skill.unpicks) {
      if (user.attackLaunchFrame(AttackFrame.info(skill)!) > unpicking.steps) this.leaveForScene(user)
    } else if (this.isBlinking) this.updateBlink(user)
    else if (!skill) this.startBlink(user)
  }

  override get blinking() {
    return blinking
  }

  override comeBack(user: Game_Event): void {
    appear(user, $gameMap.centerX(), $gameMap.centerY() + unpicking.below)
    user.requestBodyAttack(Skill.unpicks)
  }

  /** No scene begins once the heroine has fallen. */
  private leaveForScene(user: Game_Event): void {
    if ($gamePlayer.isDeath()) return
    const [map, x, y] = (scenes[this.storyModeStep] ?? tea).place
    if (this.storyModeStep === Scene.hidden) $gameSwitches.set(tea.served, true)
    this.requestTransfer(user, map, x, y)
    playNormalSe('suvika_illust')
    this.storyMode = false
    this.afterBeHitNormalAttackCounter = 0
    this.beHitNum2 = user.beHitNum()
  }

  /** She stays as she is until the heroine is back. */
  requestTransfer(user: Game_Event, map: number, x: number, y: number): void {
    $gameMap.addReservedEvent(user)
    $gamePlayer.reserveTransferFade(fadeTypes.aroundBoss, unpicking.fadeSpeed, 0)
    $gamePlayer.reserveTransfer(map, x, y)
  }

  // ---- up and down ----

  updateMove(user: Game_Event): void {
    if (user.noControlTime()) return
    if (this.storyModeStep >= Scene.fades) {
      this.walkAround(user)
      return
    }
    user.updateMoveSimple(this.isTriggerLeft)
    if (user.px < turnsAt) this.isTriggerLeft = false
    else if (user.px > $gameMap.pixelWidth() - turnsAt) this.isTriggerLeft = true
  }

  private walkAround(user: Game_Event): void {
    user._physicsFlag = PhysicsFlag.ghost
    if (this.storyModeStep3MoveWaitCounter >= fading.walk.round) this.storyModeStep3MoveWaitCounter = 0
    else {
      const stands = this.storyModeStep3MoveWaitCounter >= fading.walk.steps
      this.storyModeStep3MoveWaitCounter += user.deltaTime()
      if (stands) return
    }
    this.growWeary(user)
    user.updateMoveSimple(this.isTriggerLeft)
    const aside = user.px - $gamePlayer.px
    const { edge, past } = fading.turns
    if (this.isTriggerLeft) this.isTriggerLeft = user.px >= edge && aside >= -past
    else this.isTriggerLeft = user.px > $gameMap.pixelWidth() - edge || aside > past
  }

  private growWeary(user: Game_Event): void {
    const battleObject = user.battleObject()!
    if (battleObject.hp > 1) return
    battleObject.addBuff('skill_force_immue', endless)
    if (!user.isGrounding() || battleObject.standingImage === weary.standing) return
    battleObject.standingImage = weary.standing
    battleObject.movingImage = weary.moving
    battleObject.maxMoveSpeed = weary.speed
  }

  /** She has faded. */
  isWeary(user: Game_Event): boolean {
    return this.storyModeStep >= Scene.fades && user.battleObject()!.standingImage === weary.standing
  }

  // ---- a blow for a blow ----

  updateAttack(user: Game_Event): void {
    if (this.storyModeStep >= Scene.fades) return
    if (user.beHitNum() !== this.beHitNum2) {
      this.beHitNum2 = user.beHitNum()
      if (this.afterBeHitNormalAttackCounter === 0) this.afterBeHitNormalAttackCounter = 1
    }
    if (this.afterBeHitNormalAttackCounter === 0) return
    this.afterBeHitNormalAttackCounter += user.deltaTime()
    if (this.afterBeHitNormalAttackCounter <= answersAfter) return
    const answer = [Skill.stitch, Skill.cut]
      .map(skill => this.nameOf(user, skill, true))
      .find(skill => !user.isAttackCD(skill))
    if (answer) {
      user.faceToPlayer()
      this.isTriggerLeft = user.direction() === Direction.left
      user.requestBodyAttack(answer)
      return
    }
    this.afterBeHitNormalAttackCounter = 0
    const { name, varies } = specials[this.attackSkillPriority]!
    user.requestBodyAttack(this.nameOf(user, name, varies))
    this.attackSkillPriority = (this.attackSkillPriority + 1) % specials.length
  }

  private nameOf(user: Game_Event, skill: string, varies: boolean): string {
    const name = $gameMap.isInBossRoom() ? skill : `${skill}_ex`
    return varies ? user.difficultySkillName(name) : name
  }
}
