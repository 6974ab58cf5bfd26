import { type ByDifficulty, byDifficulty } from '../../../combatdata/byDifficulty.ts'
import { outline } from '../../../combatdata/shapes.ts'
import { sign } from '../../../core/UtilsNumbers.ts'
import { ImageFrame } from '../../../engine/model/data/ImageFrame.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { ACHIEVES, takeBossGuide } from '../../../persist/guideCounts.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { caution, Game_SmallBomb } from '../../../spawned/Game_SmallBomb.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'

const volmira = 109

/** What she calls down: for so many steps a mark shows where, then it comes from so high up. */
const markedFor: ByDifficulty<number> = { hard: 45, usual: 60, easy: 75 }
const fallsFrom = 48
const inFront = 5

function comeDown(body: Game_CharacterBase, image: string): void {
  body.unlockInvincible()
  body.setCommonImage(image)
  body.placeAt(body.px, fallsFrom)
}

const block: MissilePlan = {
  template: 110,
  shape: outline([25, 0, 25, -80, -25, -80, -25, 0]),
  hit: { damage: 12, staggerTime: 35 },
  layer: inFront,
}
const blockLasts = 600

/** Falls through everything, ever faster. */
export class Game_VolmiraStone extends Missile {
  declare _falls: boolean

  override get plan(): MissilePlan {
    return block
  }

  override initialize(): void {
    super.initialize()
    this.lockInvincible()
  }

  override initMembers(): void {
    super.initMembers()
    this._falls = false
  }

  startTime(): number {
    return byDifficulty(markedFor)
  }

  /** Besides what the map adds in each step. */
  accerateY(): number {
    return byDifficulty({ hard: 0.2, usual: 0.18, easy: 0.15 })
  }

  maxY(): number {
    return byDifficulty({ hard: 12, usual: 10, easy: 8 })
  }

  override live(): void {
    if (this._age >= blockLasts) this.requestRemove()
    else if (this._age < this.startTime() || this.isDeath()) this._vx = this._vy = 0
    else if (this._falls) {
      this.strike()
      this.setVXWithAttackDragFx(0)
      this._vy = Math.min(this._vy + this.accerateY(), this.maxY())
    } else {
      this._falls = true
      comeDown(this, ';volmira_stone1')
      playNormalSe('stone_fall')
    }
  }
}

/** The first floor that it touches sets it off. */
export class Game_VolmiraSmallBomb extends Game_SmallBomb {
  declare _startCounter: number

  override initialize(): void {
    super.initialize()
    this.lockInvincible()
    this.setTemporaryScreenZ(inFront)
    this.setCommonImage(';volmira_lockon')
  }

  override initMembers(): void {
    super.initMembers()
    this._startCounter = 0
    this._bounceCount = 1
  }

  startTime(): number {
    return byDifficulty(markedFor)
  }

  /** Nobody strikes a mark. */
  isMark(): boolean {
    return this.fightState._invincibleLock
  }

  /** A mark stays where it is, though it may touch the floor: the heroine may be lying there. */
  override doSpecialElastic(...contact: Parameters<Game_SmallBomb['doSpecialElastic']>): void {
    if (!this.isMark()) super.doSpecialElastic(...contact)
  }

  override doPState(): void {
    super.doPState()
    if (!this.isMark()) return
    if (this._startCounter < this.startTime()) {
      this._vx = this._vy = 0
      this._startCounter += this.deltaTime()
    } else {
      this.clearTemporaryScreenZ()
      comeDown(this, caution)
    }
  }
}

const ball: MissilePlan = { template: 111, flag: PhysicsFlag.ghost }
/** What it becomes at the first wall or floor. Its picture stands on a lower line. */
const field = {
  shape: outline([
    36, -135, 99, -99, 135, -36, 135, 36, 99, 99, 36, 135, -36, 135, -99, 99, -135, 36, -135, -36, -99, -99,
    -36, -135,
  ]),
  image: ';volmira_em_field',
  scale: 2,
  below: 80,
  steps: 180,
} as const
const lostAbove = -120
const guide = { text: 'STATIC_TEXT_GUIDE_VOLMIRA_FIELD', showings: 3 } as const
const friendOfAll = -2

/** Comes down slowly; a blow turns it. Where it grounds, its field holds everybody, its maker too. */
export class Game_BallLighting extends Missile {
  declare _runningSignX: number
  declare _runningSignY: number
  declare _isMagnet: boolean
  declare _magnetTime2: number
  declare _shouldPlaySe: boolean

  override get plan(): MissilePlan {
    return ball
  }

  override initMembers(): void {
    super.initMembers()
    this._runningSignX = 0
    this._runningSignY = 1
    this._isMagnet = false
    this._magnetTime2 = 0
    this._shouldPlaySe = false
  }

  /** Whether its field holds somebody. */
  shouldPlaySe(): boolean {
    return this._shouldPlaySe
  }

  override live(): void {
    if (this._isMagnet) {
      this.hold()
      this._magnetTime2 += this.deltaTime()
      this.magnetStagger()
      if (this._magnetTime2 >= field.steps) this.requestRemove()
      return
    }
    if (this._age === 0 && takeBossGuide(ACHIEVES.GUIDE_VOLMIRA_FILED, guide.showings, volmira))
      this.setFloatingGuide(guide.text, 'down')
    const { maxMoveSpeed } = this.battleObject()
    this.fly(this._runningSignX * maxMoveSpeed, this._runningSignY * maxMoveSpeed)
    if (this.impactObject()?.terrain) this.ground()
    else if (this.py < lostAbove) this.requestRemove()
  }

  private ground(): void {
    this._isMagnet = true
    this.clearFloatingGuide()
    this.setCommonImage(field.image)
    this.setScale(field.scale)
    this.placeAt(this.px, this.py + field.below)
    this.setVertices(field.shape)
    this.lockInvincible()
    this.hold()
    this.playPlayerRoundSe('Thunder11')
  }

  private magnetStagger(): void {
    const held = (this.hitPreviewAs(PhysicsFlag.skill, 0, -field.below) ?? []).filter(
      body => body.battleObject() && body.battleTeam() !== friendOfAll,
    )
    this._shouldPlaySe = held.length > 0
    for (const body of held) {
      body._vx = body._vy = 0
      body.battleObject()!.delBuff('anti_stagger')
      body.requestStagger(2)
      body.startShake(1, 25, 2)
    }
  }

  override requestAttackForce(fx: number, fy: number, attacker: Game_CharacterBase): void {
    super.requestAttackForce(fx, fy, attacker)
    const [along, across] = this._runningSignX === 0 ? [fy, fx] : [fx, fy]
    const running = this._runningSignX || this._runningSignY
    const turnsBack = along !== 0 && sign(along) !== running
    if (!turnsBack && across === 0) return
    const isHorizontal = (this._runningSignX !== 0) === turnsBack
    this._runningSignX = isHorizontal ? sign(fx) : 0
    this._runningSignY = isHorizontal ? 0 : sign(fy)
  }

  override doSpecialElastic(): void {}
}

const orb: MissilePlan = {
  template: 115,
  flag: PhysicsFlag.ghost,
  shape: outline([
    13, -48, 35, -35, 48, -13, 48, 13, 35, 35, 13, 48, -13, 48, -35, 35, -48, 13, -48, -13, -35, -35, -13,
    -48,
  ]),
  hit: { damage: 30, staggerTime: 60 },
}
/** It reaches the whole room. Its picture stands on a lower line. */
const burst = {
  image: ';vozi_bomb_boom_volmira',
  scale: 10,
  below: 1840,
  reach: { l: 1200, t: 3600, r: 1200, b: 1200 },
  strikesUntil: 20,
} as const
const fadesIn = 10

/** Waits where her lightning comes down. Whatever makes it stagger makes it burst. */
export class Game_VolmiraShieldRecover extends Missile {
  declare _bossId: number
  declare _isBreak: boolean
  /** Steps of its burst that are left. */
  declare _removeCounter: number

  override get plan(): MissilePlan {
    return orb
  }

  override initialize(): void {
    super.initialize()
    this.setOpacity(0)
  }

  override initMembers(): void {
    super.initMembers()
    this._bossId = 0
    this._isBreak = false
    this._removeCounter = 0
  }

  setupBossId(id: number): void {
    this._bossId = id
  }

  bossEvent(): Game_CharacterBase | undefined {
    return $gameMap.event(this._bossId)
  }

  override live(): void {
    this.hold()
    if (this.bossEvent()?.isDeath() ?? true) this.requestRemove()
    else if (this._isBreak) this.burn()
    else if (this.isStagger()) this.break()
    else this.setOpacity(Math.min(255, this.opacity() + fadesIn))
  }

  private break(): void {
    this._isBreak = true
    playNormalSe('vozi_bomb_boom')
    this.setCommonImage(burst.image)
    this.setScale(burst.scale)
    this.placeAt(this.px, this.py + burst.below)
    this.setVertices(null)
    this.setHitRect(burst.reach)
    this.lockSkillInvincible()
    this._physicsFlag = PhysicsFlag.target
    this._removeCounter = this.getAllFrameTime(ImageFrame.info(burst.image)) - 1
  }

  private burn(): void {
    if (this._removeCounter <= 0) {
      this.requestRemove()
      return
    }
    this._removeCounter--
    if (this._removeCounter > burst.strikesUntil) this.updateBoomAttack()
  }

  updateBoomAttack(): void {
    this.strike()
  }

  override updateSpecialGrounding(): void {}
}
