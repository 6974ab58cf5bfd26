import { atDifficulty, harder, isHardest } from '../../../combatdata/byDifficulty.ts'
import { makeRegularPolygon } from '../../../core/UtilsGeometry.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { ImageFrame } from '../../../engine/model/data/ImageFrame.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { Game_PlagueEyeBullet } from '../../../spawned/Game_PlagueEyeBullet.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'
import { strongWitch } from './missiles.ts'

/** Each part of the great eye lies on the one before. */
const Layer = { ball: -4, pupil: -3, skin: -2, shadow: -1, region: 4 } as const

const ball: MissilePlan = { template: 411, shape: makeRegularPolygon(114, 16), layer: Layer.ball }
const near = 40
const closedFor = { usual: 1600, less: -200 } as const
/** Steps from one shot to the next; on the hardest difficulty there are none. */
const rests: ReadonlyMap<number, number> = new Map([
  [-1, 900],
  [0, 660],
  [0.5, 600],
])
const charges = 100
const shots = ['plague_eye_attack1', 'plague_eye_attack2', 'plague_eye_attack3'] as const

/** Follows the heroine, and shoots now and then. Struck often enough it closes for a while, and never for good. */
export class Game_Dovo2EyesBall extends Missile {
  /** About to shoot; or, on the hardest difficulty, the heroine has been too near for too long. */
  declare _bulletGenerate: boolean
  declare _bulletGenerateCounter: number
  declare _hpFullTime: number
  /** Its other parts have been made. */
  declare _isChildInit: boolean

  constructor(ownerId: number) {
    super(ownerId)
  }

  override get plan(): MissilePlan {
    return ball
  }

  override initialize(ownerId = 0): void {
    super.initialize()
    this.setOwner(ownerId)
  }

  override initMembers(): void {
    super.initMembers()
    this._bulletGenerate = false
    this._bulletGenerateCounter = 0
    this._hpFullTime = 0
    this._isChildInit = false
  }

  isAttackState(): boolean {
    return this._bulletGenerate
  }

  isEyeClosed(): boolean {
    return this.battleObject().hp <= 1
  }

  override live(): void {
    if (!strongWitch(this._ownerId)) {
      const battleObject = this.battleObject()
      battleObject.immueDeath = false
      battleObject.hp = 0
      this.clearSpecProgress()
      return
    }
    this.updateMove()
    if (!this.isAttackOutControl()) {
      if (isHardest()) this.checkEyesRegion()
      else this.updateBulletGenerate()
    }
    this.updateEyeClosed()
    if (this._isChildInit) return
    this._isChildInit = true
    for (const layer of [new Game_Dovo2EyesShadow(), new Game_Dovo2EyesSkin(), new Game_Dovo2EyesPupil()]) {
      layer.placeAt(this.px, this.py)
      $gameMap.createCharacter(layer)
    }
  }

  updateMove(): void {
    this.hold()
    if (this.isEyeClosed()) return
    const dx = $gamePlayer.physicsCenterX() - this.physicsCenterX()
    const dy = $gamePlayer.physicsCenterY() - this.physicsCenterY()
    const distance = Math.hypot(dx, dy)
    if (distance <= near) return
    const speed = this.battleObject().maxMoveSpeed / distance
    this.fly(dx * speed, dy * speed)
  }

  updateEyeClosed(): void {
    if (!this.isEyeClosed()) return
    const time = harder(closedFor.usual, closedFor.less)
    if (this._hpFullTime === 0) {
      this.requestDeathAnimation(this.standardScale())
      this.lockSkillInvincible()
    }
    if (this._hpFullTime < time) {
      this._hpFullTime += this.deltaTime()
      this.setSpecProgress(Math.min(1, this._hpFullTime / time))
      return
    }
    this._hpFullTime = 0
    const battleObject = this.battleObject()
    battleObject.hp = battleObject.mhp
    this.clearSpecProgress()
    this.unlockSkillInvincible()
  }

  updateBulletGenerate(): void {
    if (this.isEyeClosed()) {
      if (!this._bulletGenerate) return
      this._bulletGenerate = false
      this._bulletGenerateCounter = 0
      this.clearSpecProgress()
      return
    }
    this._bulletGenerateCounter += this.deltaTime()
    if (!this._bulletGenerate) {
      if (this._bulletGenerateCounter < atDifficulty(rests)) return
      this._bulletGenerate = true
      this._bulletGenerateCounter = 0
    } else if (this._bulletGenerateCounter < charges)
      this.setSpecProgress(this._bulletGenerateCounter / charges)
    else {
      this._bulletGenerate = false
      this._bulletGenerateCounter = 0
      this.clearSpecProgress()
      this.generateBullet()
    }
  }

  generateBullet(): void {
    $gameMap.createCharacter(new Game_PlagueEyeBullet(this.physicsCenterX(), this.physicsCenterY()))
    this.playPlayerRoundSe(randomElement(shots)!)
  }

  /** On the hardest difficulty it doesn't shoot: it calls the witch. */
  checkEyesRegion(): void {
    const [region] = $gameMap.madeOf(Game_Dovo2EyesRegion)
    this._bulletGenerate = !this.isEyeClosed() && region?.isEnterMaxTime() === true
    if (this.isEyeClosed() || region) return
    const made = new Game_Dovo2EyesRegion()
    made.placeAt(this.px, this.py)
    $gameMap.createCharacter(made)
  }
}

const part = (template: number, layer: number): MissilePlan => ({ template, layer, isUntouchable: true })
const shadow = part(413, Layer.shadow)

/** A part of the eye, which is where the eye is. There is only one eye: numbers of characters change with a load. */
export class Game_Dovo2EyesShadow extends Missile {
  override get plan(): MissilePlan {
    return shadow
  }

  override initialize(): void {
    super.initialize()
    this.suspendPhysicsHitTest()
  }

  eye(): Game_Dovo2EyesBall | undefined {
    return $gameMap.madeOf(Game_Dovo2EyesBall)[0]
  }

  override live(): void {
    this.hold()
    const eye = this.eye()
    if (!eye || eye.isDeath()) this.requestRemove()
    else this.follow(eye)
  }

  follow(_eye: Game_Dovo2EyesBall): void {}

  override detectState(): void {
    super.detectState()
    const eye = this.eye()
    if (eye) this.stayOn(eye)
  }

  stayOn(eye: Game_Dovo2EyesBall): void {
    this.placeAt(eye.px, eye.py)
  }
}

const skin = part(414, Layer.skin)
const Lids = {
  closing: ';dovo2_eye_closing',
  opening: ';dovo2_eye_opening',
  wide: ';dovo2_eye_attack',
} as const

export class Game_Dovo2EyesSkin extends Game_Dovo2EyesShadow {
  declare _isClosed: boolean

  override get plan(): MissilePlan {
    return skin
  }

  override initMembers(): void {
    super.initMembers()
    this._isClosed = false
  }

  override follow(eye: Game_Dovo2EyesBall): void {
    const isClosed = eye.isEyeClosed()
    const isWide = this.characterName() === Lids.wide
    if (isClosed !== this._isClosed) this.showLids(isClosed)
    else if (eye.isAttackState()) {
      if (!isWide) this.setCommonImage(Lids.wide)
    } else if (isWide) {
      this.showLids(isClosed)
      // they are still, and don't move once more
      this.setFramePos(this.getEndFramePos(ImageFrame.info(this.characterName())))
    }
  }

  private showLids(isClosed: boolean): void {
    this._isClosed = isClosed
    this.setCommonImage(isClosed ? Lids.closing : Lids.opening)
  }
}

const pupil = part(412, Layer.pupil)
const looks = {
  usual: ';dovo2_eye_pupil',
  attacking: ';dovo2_eye_pupil_attacking',
  aside: 40,
  glides: 20,
} as const

/** Looks at the heroine; about to strike, it stares straight ahead. */
export class Game_Dovo2EyesPupil extends Game_Dovo2EyesShadow {
  declare _isAttackState: boolean
  /** Steps until it is where it looks. */
  declare _smoothMoveTime: number
  declare _smoothTargetX: number
  declare _smoothTargetY: number

  override get plan(): MissilePlan {
    return pupil
  }

  override initMembers(): void {
    super.initMembers()
    this._isAttackState = false
    this._smoothMoveTime = this._smoothTargetX = this._smoothTargetY = 0
  }

  setTarget(x: number, y: number, attackState: boolean): void {
    this._smoothTargetX = x
    this._smoothTargetY = y
    if (attackState === this._isAttackState) return
    this._isAttackState = attackState
    this._smoothMoveTime = looks.glides
    this.setCommonImage(attackState ? looks.attacking : looks.usual)
  }

  override stayOn(eye: Game_Dovo2EyesBall): void {
    const dx = $gamePlayer.physicsCenterX() - eye.px
    const dy = $gamePlayer.physicsCenterY() - eye.py
    const distance = Math.hypot(dx, dy)
    const aside = eye.isAttackState() || distance === 0 ? 0 : looks.aside / distance
    this.setTarget(eye.px + round(aside * dx), eye.py + round(aside * dy), eye.isAttackState())
    const steps = Math.max(1, this._smoothMoveTime)
    this.placeAt(
      this.px + round((this._smoothTargetX - this.px) / steps),
      this.py + round((this._smoothTargetY - this.py) / steps),
    )
    if (this._smoothMoveTime > 0) this._smoothMoveTime--
  }
}

const region: MissilePlan = {
  ...part(415, Layer.region),
  shape: makeRegularPolygon(192, 32),
  effect: 302,
  effectLayer: -0.5,
}

/** Who stays in it for long enough is called to account. */
export class Game_Dovo2EyesRegion extends Game_Dovo2EyesShadow {
  declare _enterTime: number
  declare _enterTimeCd: number

  override get plan(): MissilePlan {
    return region
  }

  override initMembers(): void {
    super.initMembers()
    this._enterTime = this._enterTimeCd = 0
  }

  enterMaxTime(): number {
    return 120
  }

  isEnterMaxTime(): boolean {
    return this._enterTime >= this.enterMaxTime()
  }

  /** Nothing counts for so long. */
  setRegionCd(cd: number): void {
    this._enterTimeCd = cd
    this._enterTime = 0
  }

  override follow(eye: Game_Dovo2EyesBall): void {
    if (eye.isEyeClosed()) {
      this.requestRemove()
      return
    }
    this.glow()
    if (this._enterTimeCd > 0) this._enterTimeCd -= this.deltaTime()
    if (this._enterTimeCd > 0 || !this.baseHitTest($gamePlayer)) {
      this._enterTime = 0
      this.clearSpecProgress()
      return
    }
    this._enterTime = Math.min(this.enterMaxTime(), this._enterTime + this.deltaTime())
    this.setSpecProgress(this._enterTime / this.enterMaxTime())
  }
}
