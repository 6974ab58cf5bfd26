/*
 * Turns the buttons pressed in a step into requests for named skills through requestBodyAttack,
 * whose answer tells whether the skill began. One set of bindings is for the heroine herself and
 * one for vozi mode; both share the consumable check, the dash request and the turning of a
 * running dash. Initialisers passed with a request write speed, time and effect into the skill's
 * extensions, depending on charm, magnet and buffs. Between steps the flags _nextHyperDash and
 * _weaponChangeRequest stay on the player until a dash or a poll uses them up.
 */
import { Ornament } from '../../combatdata/items/ornaments.ts'
import { weapons } from '../../combatdata/items/weapons.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import type { Game_BodyAttackExtensions } from '../../combatdata/skills/Game_BodyAttackExtensions.ts'
import { $gameTemp } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { isPressedNow } from './buttons.ts'
import { Stone } from './stones.ts'

type Initialiser = (extensions: Game_BodyAttackExtensions) => void

const dashCharmEffect = 41
const hyperDashEffect = 159
/**
 * Not begun as a body attack: SlowTime.ts watches the same button for this special and changes the
 * map's delta time instead.
 */
const slowTime = 'zxc_fish4'
/** Steps in which a dash may still be turned. */
const turnSteps = 4

/**
 * Plain dashes that turnDash may still turn in their first steps. SkillTerms.ts has another list
 * of the same name with other members, so a new dash may belong in both.
 */
const dashes: readonly string[] = [
  'dash',
  'reverse_dash',
  'get_down_dash',
  'vozi_dash_player',
  'vozi_reverse_dash_player',
]
const hyperDashes: readonly string[] = [
  'hyper_dash',
  'reverse_hyper_dash',
  'get_down_hyper_dash',
  'vozi_hyper_dash',
  'vozi_reverse_hyper_dash',
]

/** Finds the skill that the pressed buttons mean: of several, the first that can begin. */
export class SkillChoice {
  /** Whether the same key may not also make her jump. */
  controlAttack(this: Game_Player): boolean {
    const attack = isPressedNow('attack')
    const subattack = isPressedNow('subattack')
    this.controlConsumable('use_consumable')
    const special = weapons[this.actor().currentWeapon()]?.attackName ?? ''
    // A special that is refused doesn't end the step: the strokes and dashes below still get their
    // chance.
    if (isPressedNow('zxc') && special !== slowTime && this.requestBodyAttack(special)) return false
    if (attack && this.strike()) return false
    if (subattack) {
      if (this.strikeBelow()) return false
      // The one path that answers true, so that the press isn't also read as a jump.
      if (this.dashUp()) return true
    }
    if (isPressedNow('bullet')) this.dash()
    else this.turnDash()
    return false
  }

  /**
   * Asking and using are separate. A press makes the actor look for a consumable; from then on the
   * skill is requested in each call for as long as isConsumableUsing holds, without a further
   * press.
   */
  controlConsumable(this: Game_Player, skill: string): void {
    const isAsked = ports.input.isStrictTriggered('item') || ports.input.isScreenButtonPressed('consumable')
    if (isAsked) this.actor().findConsumableUsing()
    if (this.actor().isConsumableUsing()) this.requestBodyAttack(skill)
  }

  /**
   * Held directions come before the dash she is in, then the crouch, then 'normal'. With up held
   * during a 'dash' and the dashAttack stone worn, 'up_normal' is tried first, then
   * 'quarn_dash_attack', then 'normal'.
   */
  strike(this: Game_Player): boolean {
    const actor = this.actor()
    const running = this._bodyAttacking
    const fromDash = actor.isStoneEquip(Stone.dashAttack)
    return this.requestFirst(
      this.isPressUp() && 'up_normal',
      this.isPressDown() && 'down_normal',
      fromDash && (running === 'dash' || running === 'hyper_dash') && 'quarn_dash_attack',
      fromDash &&
        (running === 'reverse_dash' || running === 'reverse_hyper_dash') &&
        'quarn_reverse_dash_attack',
      fromDash &&
        !this.isSquash() &&
        (running === 'get_down_dash' || running === 'get_down_hyper_dash') &&
        'get_down_dash_attack',
      this._isGetDown && actor.isStoneEquip(Stone.crawl) && 'quarn_get_down_normal',
      'normal',
    )
  }

  /** The first that begins; those whose condition doesn't hold are false. */
  requestFirst(this: Game_Player, ...names: readonly (string | false)[]): boolean {
    // The search stops at the first request that answers true, so one call begins at most one
    // skill.
    return names.some(name => name !== false && this.requestBodyAttack(name))
  }

  strikeBelow(this: Game_Player): boolean {
    const actor = this.actor()
    if (
      this.isPressUp() &&
      actor.isStoneEquip(Stone.roll) &&
      this.requestBodyAttack('quarn_dash_down_attack')
    )
      return true
    if (!this.isPressDown() || this.isGrounding() || !actor.isStoneEquip(Stone.downSmash)) return false
    const smash = 'quarn_down_dash_attack'
    // A smash that already runs counts as success without a new request; otherwise a second press
    // would go on to dashUp in the middle of it.
    const smashes =
      this._bodyAttacking === smash ||
      this.requestBodyAttack(smash, extensions => smashFaster(this, extensions))
    if (smashes) this.setFastMoveEffect(true)
    return smashes
  }

  /**
   * The charm picks separate skills here, 'up_dash_fast' before 'up_dash_double_fast', instead of
   * setting dashSpeedAdd as the other dashes do.
   */
  dashUp(this: Game_Player): boolean {
    if (!this.actor().isStoneEquip(Stone.upDash)) return false
    const fast = wearsDashCharm(this) ? '_fast' : ''
    const initialise: Initialiser = extensions => {
      showDashCharm(this, extensions)
      extensions.dashSpeedMultiply = magnetSpeed(this) - this.battleObject().getBuffVal('mov_down')
    }
    const begins = ['up_dash', 'up_dash_double'].some(name => this.requestBodyAttack(name + fast, initialise))
    if (begins) this.setFastMoveEffect(true)
    return begins
  }

  /**
   * Crouching outweighs the reverse: with both directions held in that mode she asks for
   * 'get_down_dash'. The prefix serves both names, so 'reverse_' gives 'reverse_dash' and
   * 'reverse_hyper_dash'.
   */
  dash(this: Game_Player): void {
    const isReverse = this.isTriggerLeft() && this.isTriggerRight()
    const way = this.isInGetDownSkillMode() ? 'get_down_' : isReverse ? 'reverse_' : ''
    this.requestDash(`${way}dash`, `${way}hyper_dash`, dashLonger(this, 3, 3))
  }

  /** The great dash, if one waits. */
  requestDash(this: Game_Player, plain: string, hyper: string, initialise: Initialiser): boolean {
    if (!this._nextHyperDash) return this.requestBodyAttack(plain, initialise)
    const begins = this.requestBodyAttack(hyper, initialise)
    // Used up only once the great dash has begun. After a refusal the flag and its animation stay
    // for the next press, and no plain dash takes its place.
    if (begins) this.endHyperDash()
    return begins
  }

  /** Short dashes can be turned at once or not at all, great ones always. */
  turnDash(this: Game_Player): void {
    const name = this._bodyAttacking
    const info = dashes.includes(name) ? AttackFrame.info(name) : undefined
    // A plain dash at launch frame 4 may still turn, at 5 no longer. One without frame data is
    // never turned.
    if (!hyperDashes.includes(name) && !(info && this.attackLaunchFrame(info) <= turnSteps)) return
    const [isLeft, isRight] = [this.isTriggerLeft(), this.isTriggerRight()]
    const old = this.direction()
    this.turnTo(isLeft, isRight)
    // Without this check _vx would change sign in each call, even when she keeps her direction.
    if (this.direction() === old) return
    this._bodyAttackFirstDirection = this.direction()
    this._vx = -this._vx
  }

  // ---- as her companion ----

  controlPlayerVoziAttack(this: Game_Player): boolean {
    // The answer tells controlAngoraCat whether to leave out the jump in this step; outside vozi
    // mode nothing is suppressed.
    if (!this.isVoziMode()) return false
    this.controlConsumable('vozi_use_consumable')
    const [isUp, isDown, flies] = [this.isPressUp(), this.isPressDown(), !this.isGrounding()]
    if (
      isPressedNow('attack') &&
      this.requestFirst(
        isUp && 'vozi_fan_normal_player',
        isDown && flies && 'vozi_fan_down_player',
        isDown && !flies && 'vozi_pan_jump_attack_player',
        'vozi_pan_attack_player',
      )
    )
      return false
    if (isPressedNow('subattack')) {
      if (isUp && this.requestBodyAttack('vozi_fan_player')) return false
      const asPartner: Initialiser = extensions => {
        extensions.voziMode = true
      }
      if (isDown && !flies && this.requestBodyAttack('vozi_nightmare_attack_player', asPartner)) return false
      if (isDown && flies && this.requestBodyAttack('vozi_nightmare_rotate_attack_player')) return true
      // Also reached when a skill above was refused, so the bomb is the fallback for this button.
      const bomb = this.isInWater() ? 'vozi_throw_sea_bomb_player' : 'vozi_throw_bomb_player'
      if (this.requestBodyAttack(bomb)) return false
    }
    if (isPressedNow('bullet')) {
      const isReverse = this.isTriggerLeft() && this.isTriggerRight()
      const [plain, hyper] = isReverse
        ? ['vozi_reverse_dash_player', 'vozi_reverse_hyper_dash']
        : ['vozi_dash_player', 'vozi_hyper_dash']
      // A dash that begins also suppresses the jump, unlike in controlAttack. A refused one goes
      // on to the turning and the special.
      if (this.requestDash(plain, hyper, dashLonger(this, 4, 8))) return true
    }
    this.turnDash()
    if (isPressedNow('zxc') && this.partnerSpecial(isUp)) return true
    return !this.canAttackWithJump()
  }

  /**
   * With up held, the fast skill needs the charm, and the plain one follows if it is refused. The
   * plain one gets no initialiser, so charm and magnet set nothing for it.
   */
  partnerSpecial(this: Game_Player, isUp: boolean): boolean {
    const faster: Initialiser = extensions => {
      showDashCharm(this, extensions)
      if (wearsDashCharm(this)) extensions.dashSpeedAdd = 6
      extensions.dashSpeedMultiply = magnetSpeed(this)
    }
    if (!isUp) return this.requestBodyAttack('vozi_fan_dash_player', faster)
    if (wearsDashCharm(this) && this.requestBodyAttack('vozi_zxc_player_fast', faster)) return true
    return this.requestBodyAttack('vozi_zxc_player')
  }

  // ---- weapons, great dashes ----

  controlWeaponChange(this: Game_Player): void {
    if (!isPressedNow('cfish')) return
    const actor = this.actor()
    this._weaponChangeRequest = true
    actor.changeWeapon(actor.nextWeapon())
    playNormalSe('cfish')
  }

  setWeaponChange(this: Game_Player): void {
    this._weaponChangeRequest = true
  }

  /**
   * Reading clears the request, so a change is reported once; several changes between two polls
   * count as one.
   */
  pollWeaponChange(this: Game_Player): boolean {
    const isRequested = this._weaponChangeRequest
    this._weaponChangeRequest = false
    return isRequested
  }

  startHyperDash(this: Game_Player): void {
    this._nextHyperDash = true
    playNormalSe('rouse')
    this.restartHyperDashAnimation()
  }

  endHyperDash(this: Game_Player): void {
    this._nextHyperDash = false
    $gameTemp.requestRemoveAnimation([this], hyperDashEffect)
  }

  restartHyperDashAnimation(this: Game_Player): void {
    this.requestAnimation(hyperDashEffect, { physicsPosition: true, unique: true, z: 2 })
  }

  /** Effects don't outlast a change of place. */
  restartHyperAnimation(this: Game_Player): void {
    if (this._nextHyperDash) this.restartHyperDashAnimation()
    if (this._nextHyperJump) this.restartHyperJumpAnimation()
  }

  endHyperSkills(this: Game_Player): void {
    if (this._nextHyperDash) this.endHyperDash()
    if (this._nextHyperJump) this.endHyperJump()
  }

  /**
   * Exactly the cost is enough. Vozi mode asks for a fixed 100, whatever the weapon; a special
   * without frame data has a base cost of 0.
   */
  isZPEnoughForZXC(this: Game_Player): boolean {
    const { zp } = this.battleObject()
    if (this.isVoziMode()) return zp >= 100
    const name = weapons[this.actor().currentWeapon()]?.attackName ?? ''
    return zp >= this.numericalZpStep(name, AttackFrame.info(name)?.zp ?? 0)
  }
}

const wearsDashCharm = (player: Game_Player) => player.wears(Ornament.fastDash)
/**
 * The same 4 however much magnet time is left.
 */
const magnetSpeed = (player: Game_Player) => (player.magnetTime() > 0 ? 4 : 0)

function showDashCharm(player: Game_Player, extensions: Game_BodyAttackExtensions): void {
  if (wearsDashCharm(player)) extensions.staticAnimationId = dashCharmEffect
}

function smashFaster(player: Game_Player, extensions: Game_BodyAttackExtensions): void {
  showDashCharm(player, extensions)
  if (wearsDashCharm(player)) extensions.dashSpeedAdd = 3
  extensions.dashSpeedMultiply = magnetSpeed(player)
}

/** Faster, and shorter in time, with the charm. */
function dashLonger(player: Game_Player, speedAdd: number, timeReduce: number): Initialiser {
  // Charm and buffs are read when the skill calls this, not when the dash is asked for.
  return extensions => {
    showDashCharm(player, extensions)
    if (wearsDashCharm(player)) {
      extensions.dashSpeedAdd = speedAdd
      extensions.attackTimeReduce = timeReduce
    }
    const battleObject = player.battleObject()
    // With mov_up at 2, mov_down at 1 and the magnet active this gives 2 - 1 + 4 = 5.
    extensions.dashSpeedMultiply =
      battleObject.getBuffVal('mov_up') - battleObject.getBuffVal('mov_down') + magnetSpeed(player)
  }
}
