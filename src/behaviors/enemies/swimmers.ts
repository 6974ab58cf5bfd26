import { endless } from '../../combatdata/BuffedObject.ts'
import { byDifficulty } from '../../combatdata/byDifficulty.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis, PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { distanceX, distanceY, Enemy, giveSign } from './Enemy.ts'

/** Swims where it wants to, in water and out of it. A blow carries it off for a moment. */
abstract class Swimmer extends Enemy {
  declare beHitNum: number

  /** Steps that a blow carries it. */
  abstract get reels(): number

  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
    this.beHitNum = user.beHitNum()
  }

  override doPState(user: Game_Event): void {
    user.suspendGravity()
    const isStruck = user.beHitNum() !== this.beHitNum
    this.beHitNum = user.beHitNum()
    if (isStruck) user.setNoControlTime(this.reels)
    else super.doPState(user)
  }
}

const piranha = {
  sees: 600,
  friction: 0.2,
  speed: { hard: 1.5, usual: 1, easy: 1 },
  mass: { hard: 50, usual: 2, easy: 0.2 },
}

/** Doesn't bite: it pushes. */
export class Piranha extends Swimmer {
  get reels(): number {
    return 16
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.useMiniumFriction(true)
    user.setFriction(piranha.friction)
  }

  override act(user: Game_Event): void {
    if (user.noControlTime() || user.pixelDistanceToPlayer() > piranha.sees) return
    user.m = byDifficulty(piranha.mass)
    this.commonMoveToPlayerInWater(user, byDifficulty(piranha.speed))
  }

  /** As quick as its template says, however heavy it is. */
  commonMoveToPlayerInWater(user: Game_Event, speedAdd = 1): void {
    const { maxMoveSpeed } = user.battleObject()!
    const [dx, dy] = [$gamePlayer.px - user.px, $gamePlayer.py - user.py]
    this.isTriggerLeft = dx < 0
    if (Math.abs(dx) >= maxMoveSpeed)
      user.updateMoveSimple(this.isTriggerLeft, speedAdd, false, speedAdd * user.m)
    else user._vx = dx
    user._vy = Math.sign(dy) * Math.min(Math.abs(dy), maxMoveSpeed)
  }
}

const Temper = { patrols: 0, homes: 1, swells: 2 } as const
const puffer = {
  speed: { hard: 1.5, usual: 1, easy: 0.7 },
  sees: { hard: 400, usual: 300, easy: 200 },
  swells: 8,
  bursts: 240,
}

/** Swells up when the heroine comes near, follows her, and bursts. */
export class Pufferfish extends Piranha {
  declare state: number
  declare boomCounter: number
  declare biggerCounter: number

  override get reels(): number {
    return 12
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.state = Temper.patrols
    this.boomCounter = 0
    this.biggerCounter = 0
  }

  /** What a blow does to it begins when it has come to itself. */
  override doPState(user: Game_Event): void {
    user.suspendGravity()
    if (!user.isAttackOutControl()) super.doPState(user)
  }

  override act(user: Game_Event): void {
    if (this.state === Temper.patrols) this.patrol(user)
    else if (this.state === Temper.swells) this.swell(user)
    else this.home(user)
  }

  patrol(user: Game_Event): void {
    const ahead = user.battleObject()!.maxMoveSpeed * (this.isTriggerLeft ? -8 : 8)
    if (user.hitPreview(ahead, 0) && !user.hitPreview(-ahead, 0)) this.isTriggerLeft = !this.isTriggerLeft
    user._vy = 0
    user.updateMoveSimple(this.isTriggerLeft, byDifficulty(puffer.speed))
    if (user.pixelDistanceToPlayer() < byDifficulty(puffer.sees)) this.state = Temper.swells
  }

  swell(user: Game_Event): void {
    const battleObject = user.battleObject()!
    const isSwelling = this.biggerCounter < puffer.swells
    const image = isSwelling ? ';globefish_bigger' : ';globefish_big'
    battleObject.standingImage = battleObject.movingImage = image
    if (isSwelling) {
      user.setImage(image)
      this.biggerCounter += user.deltaTime()
    } else this.state = Temper.homes
  }

  home(user: Game_Event): void {
    const battleObject = user.battleObject()!
    const before = this.boomCounter
    this.boomCounter += user.deltaTime()
    if (this.boomCounter < puffer.bursts) {
      if (!user.noControlTime()) this.commonMoveToPlayerInWater(user)
      return
    }
    user._vx = user._vy = 0
    if (before < puffer.bursts) {
      battleObject.team = -1
      battleObject.deathAnimation = 0
      user.requestBodyAttack(user.difficultySkillName('globefish_attack'))
      user._physicsFlag = PhysicsFlag.ghost
      user.setOpacity(0)
    } else if (!user.isBodyAttacking()) battleObject.hp = 0
  }
}

const Leg = { left: 0, right: 1, up: 2, down: 3 } as const

/** Goes round and round in whatever room there is; it turns only when it must. */
export class Tuna extends Swimmer {
  declare state: number
  /** 0 goes left, up, right, down; 1 right, up, left, down. */
  declare moveType: number
  declare readyChange: boolean

  get reels(): number {
    return 12
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.state = this.moveType = this.isTriggerLeft ? Leg.left : Leg.right
    this.readyChange = false
  }

  override doPState(user: Game_Event): void {
    if (user.isAttackOutControl()) this.readyChange = false
    super.doPState(user)
  }

  override act(user: Game_Event): void {
    if (user.noControlTime()) return
    if (this.readyChange) {
      if (user.isBodyAttacking()) return
      this.readyChange = false
      this.state = this.nextLeg()
      user.setDirection(this.state === Leg.left ? Direction.left : Direction.right)
      return
    }
    if (this.state === Leg.left || this.state === Leg.right) this.swimAside(user)
    else this.swimUpOrDown(user)
    user.requestBodyAttack('tunas_attack')
  }

  /** After a way up or down. */
  nextLeg(): number {
    return (this.state === Leg.up) === (this.moveType === 0) ? Leg.right : Leg.left
  }

  swimAside(user: Game_Event): void {
    const isLeft = this.state === Leg.left
    user.updateMoveSimple(isLeft)
    user._vy = 0
    if (user.hitPreview(user.battleObject()!.maxMoveSpeed * (isLeft ? -8 : 8), 0))
      this.state = isLeft === (this.moveType === 0) ? Leg.up : Leg.down
  }

  swimUpOrDown(user: Game_Event): void {
    const { maxMoveSpeed } = user.battleObject()!
    user._vx = 0
    user._vy = this.state === Leg.up ? -maxMoveSpeed : maxMoveSpeed
    const isAtEnd = user.hitPreview(0, user._vy) !== null || (this.state === Leg.up && user.py < 0)
    if (!isAtEnd) return
    const facesNext = (user.direction() === Direction.left) === (this.nextLeg() === Leg.left)
    this.readyChange = facesNext || user.requestBodyAttack('tunas_change_direction')
  }
}

const pulse = { times: 10, quicker: { hard: 2, usual: 0, easy: -2 }, turnsEvery: 30 }
const Way = { sinks: 1, rises: 2 } as const

/** Rises aslant, pulse by pulse, and sinks again. */
export class Jellyfish extends Enemy {
  declare state: number
  declare upTimes: number
  declare directionChangeCD: number

  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
    user.m = 12
    this.state = Way.rises
    this.upTimes = 0
    this.directionChangeCD = 0
  }

  override act(user: Game_Event): void {
    user.requestBodyAttack('jellyfish_attack')
    if (this.directionChangeCD > 0) this.directionChangeCD -= user.deltaTime()
    if (this.state === Way.rises) this.rise(user)
    else if (user.isGrounding() || user.py > $gameMap.pixelHeight()) {
      this.state = Way.rises
      this.upTimes = 0
    }
  }

  rise(user: Game_Event): void {
    if (user._vy >= 0 && this.upTimes >= pulse.times) {
      this.state = Way.sinks
      return
    }
    if (user._vy >= 0) {
      user._vy = -user.battleObject()!.maxMoveSpeed - byDifficulty(pulse.quicker)
      this.upTimes++
      user.clearImpact()
    }
    const hits = user.impactObject() ? user._impactDirection : undefined
    if (!user.noControlTime()) {
      user.setVXWithAttackDragFx(this.isTriggerLeft ? -user._vy : user._vy)
      if (hits === Axis.horizontal && this.directionChangeCD <= 0) {
        this.isTriggerLeft = !this.isTriggerLeft
        this.directionChangeCD = pulse.turnsEvery
      }
    }
    if (user.py < 0 || hits === Axis.vertical) this.state = Way.sinks
  }
}

const glass = { wakes: 600, sounds: ['glass_mon_onhit'], sparks: [18] }

/** Hard as glass, but for the moment in which it strikes. */
export class GlassJellyfish extends Enemy {
  /** Awake. */
  declare state: number

  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
    this.state = 0
  }

  override doPState(user: Game_Event): void {
    if (this.state === 0) {
      if (user.pixelDistanceToPlayer() <= glass.wakes) this.state = 1
      return
    }
    user._vx = user._vy = 0
    const battleObject = user.battleObject()!
    const isHard = battleObject.getBuffVal('def_up') === 1
    battleObject.onHitSe = isHard ? glass.sounds : (battleObject.templateData()?.onHitSe ?? [])
    battleObject.beAttackSlashAnimations = isHard ? glass.sparks : []
    super.doPState(user)
  }

  override act(user: Game_Event): void {
    if (!user.isBodyAttacking()) user.battleObject()!.addBuff('def_up', 2, 1)
    user.requestBodyAttack(user.difficultySkillName('glass_mon_attack'))
  }
}

const crab = {
  sees: 800,
  head: 124,
  claws: { near: 300, level: 80 },
  up: { low: 20, high: 300, side: 100 },
  backsOff: 200,
  /** To its right, whichever way it goes. */
  probe: 8,
}

/** The shell can't be hurt; the soft part in it, event `factorA`, can. */
export class CatCrab extends Enemy {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.battleObject()!.addBuff('anti_stagger', endless, 1)
  }

  override doPState(user: Game_Event): void {
    const body = $gameMap.event(user.battleObject()!.factorA) as Game_Event | undefined
    if (body) this.updateBody(user, body)
    super.doPState(user)
  }

  updateBody(user: Game_Event, body: Game_Event): void {
    body.placeAt(user.px, user.py - crab.head)
    body._vx = user._vx
    body._vy = user._vy
    if (body.isDeath()) user.battleObject()!.hp = 0
    else if (body.isStagger()) user.requestRealStagger(2)
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking() || user.pixelDistanceToPlayer() > crab.sees) return
    const [dx, dy] = [distanceX(user), distanceY(user)]
    const above = user.py - $gamePlayer.py
    const claws = user.difficultySkillName('cat_crab_attack')
    const up = user.difficultySkillName('cat_crab_up_attack')
    const isLevel = dx > dy && dy < crab.claws.level
    const isAbove = above > crab.up.low && above < crab.up.high && dx < crab.up.side
    if (isLevel && !user.isAttackCD(claws)) {
      if (dx > crab.claws.near) user.updateMoveSimple(user.px > $gamePlayer.px)
      else {
        user.faceToPlayer()
        this.strike(user, claws)
      }
    } else if (isAbove && !user.isAttackCD(up)) this.strike(user, up)
    else this.backOff(user)
  }

  strike(user: Game_Event, skill: string): void {
    if (user.requestBodyAttack(skill))
      giveSign(($gameMap.event(user.battleObject()!.factorA) as Game_Event | undefined) ?? user)
  }

  backOff(user: Game_Event): void {
    const side = user.px >= $gamePlayer.px ? 1 : -1
    const isFree = user.hitPreview(side * crab.backsOff, 1) && !user.hitPreview(crab.probe, 0)
    if (isFree) user.updateMoveSimple(side < 0)
  }
}

/** Goes where its shell goes. */
export class CatCrabBody extends Enemy {
  override initStatemMembers(): void {}

  override doPState(user: Game_Event): void {
    user.suspendGravity()
    user.suspendFriction()
    user.resetHitOffset()
  }

  override doPStateChange(): void {}
}
