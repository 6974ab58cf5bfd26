import { endless } from '../../combatdata/BuffedObject.ts'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis, PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { hang } from '../hang.ts'
import { ShownBehavior } from '../ShownBehavior.ts'
import { Game_CatMouseWave } from './Game_CatMouseWave.ts'

const roundOver = [178, 179] as const
const fellThrough = 202
/** By how often the heroine has landed on it; then it is gone. */
const colours = [';string_green', ';string_blue', ';string_white', ';string_red', '']
const bears = 3
/** Who bounces falls slower than others. */
const lightness = -5
const throwOff = 4
const closed = { left: 1, right: 2 } as const

const Step = {
  toMiddle: 0,
  falling: 1,
  rising: 2,
  through: 3,
  left: 4,
  right: 5,
} as const

interface Guest {
  id: number
  state: number
  /** How fast it falls; its body is moved by the string. */
  vy: number
}

/**
 * Hangs in a hole between floors. Whoever falls in bounces, and gets off sideways on the way up; `factorA` closes a side.
 * It bears the heroine three times in a row.
 */
export class BounceString extends ShownBehavior {
  stateArr: Guest[] = []
  breakNum = 0

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    this.stateArr = []
    this.breakNum = 0
    this.syncBreakNum(user)
  }

  syncBreakNum(user: Game_Event): void {
    const image = colours[this.breakNum]
    if (image !== undefined && !$gamePlayer.isDeath()) user.setCommonImage(image)
  }

  override doPState(user: Game_Event): void {
    hang(user)
    const inside = this.whoIsIn(user)
    for (const body of inside) this.welcome(body)
    this.stateArr = this.stateArr.filter(guest => {
      const body = $gameMap.event(guest.id)
      if (body && inside.includes(body)) {
        this.bounce(user, guest, body)
        return true
      }
      if (body) this.letGo(user, body)
      return false
    })
  }

  override leave(user: Game_Event): void {
    for (const { id } of this.stateArr) {
      const body = $gameMap.event(id)
      if (body) this.letGo(user, body)
    }
    this.stateArr = []
  }

  override endVisit(user: Game_Event): void {
    this.leave(user)
  }

  private whoIsIn(user: Game_Event): Game_CharacterBase[] {
    user._physicsFlag = PhysicsFlag.target
    if ($gamePlayer.isDeath() || roundOver.some(id => $gameSwitches.value(id))) return []
    const met = user.hitPreviewAs(PhysicsFlag.skill, 0, 0, $gameMap._physicsDynamicGrid) ?? []
    return met.filter(body => body.battleObject() && !(body instanceof Game_CatMouseWave))
  }

  private welcome(body: Game_CharacterBase): void {
    if (this.stateArr.some(({ id }) => id === body.eventId())) return
    this.stateArr.push({ id: body.eventId(), state: Step.toMiddle, vy: 0 })
    const battleObject = body.battleObject()!
    if (body === $gamePlayer) {
      battleObject.addBuff('unvisible_invincible', endless)
      $gamePlayer.useDoubleJump = true
    }
    battleObject.addBuff('mov_down', endless, 1)
    battleObject.moveStrength = 0
  }

  private letGo(user: Game_Event, body: Game_CharacterBase): void {
    const battleObject = body.battleObject()!
    const isHer = body === $gamePlayer
    body._physicsFlag = isHer ? PhysicsFlag.unit : PhysicsFlag.ghost
    battleObject.delBuff('mov_down')
    battleObject.moveStrength = battleObject.templateData()?.moveStrength ?? 0
    if (!isHer) return
    battleObject.delBuff('unvisible_invincible')
    this.breakNum = 0
    this.syncBreakNum(user)
  }

  private bounce(user: Game_Event, guest: Guest, body: Game_CharacterBase): void {
    body._physicsFlag = PhysicsFlag.ghost
    body.setTempMGravity(lightness)
    body._vx = body._vy = 0
    const fall = $gameMap.mg() + body.mg()
    if (guest.state === Step.toMiddle) this.slide(user, guest, body)
    else if (guest.state === Step.falling || guest.state === Step.through) {
      if (guest.state === Step.through) this.dropHer()
      else if (body.py + body.hitOffsetB() > user.py + user.hitOffsetB()) this.land(user, guest, body)
      guest.vy = Math.min(guest.vy + $gameMap.g() + body.g(), fall)
      body._vy = guest.vy
    } else {
      body._vy = -fall
      if (guest.state === Step.rising) this.rise(user, guest, body)
      else go(body, (guest.state === Step.left ? -throwOff : throwOff) * topSpeed(body))
    }
  }

  private slide(user: Game_Event, guest: Guest, body: Game_CharacterBase): void {
    const way = user.physicsCenterX() - body.physicsCenterX()
    if (Math.abs(way) > topSpeed(body)) go(body, Math.sign(way) * topSpeed(body))
    else guest.state = Step.falling
  }

  private land(user: Game_Event, guest: Guest, body: Game_CharacterBase): void {
    if (body === $gamePlayer) {
      this.breakNum++
      this.syncBreakNum(user)
    }
    const holds = this.breakNum <= bears
    guest.state = holds ? Step.rising : Step.through
    if (holds) body.playPlayerRoundSe('Jump2')
  }

  private rise(user: Game_Event, guest: Guest, body: Game_CharacterBase): void {
    const { factorA } = user.battleObject()!
    if (body.impactAlong(Axis.vertical)?.terrain) guest.state = Step.toMiddle
    else if (wants(body, 'Right') && factorA !== closed.right) guest.state = Step.right
    else if (wants(body, 'Left') && factorA !== closed.left) guest.state = Step.left
  }

  private dropHer(): void {
    $gamePlayer.battleObject().hp = 0
    $gameSwitches.set(fellThrough, true)
  }
}

/** On the ground, both keys together do nothing: here one sees them all the same. */
const wants = (body: Game_CharacterBase, side: 'Left' | 'Right') =>
  body === $gamePlayer ? $gamePlayer[`isTrigger${side}`]() : body[`isTriggered${side}`]()

const topSpeed = (body: Game_CharacterBase) => body.battleObject()!.templateData()?._maxMoveSpeed ?? 0

function go(body: Game_CharacterBase, vx: number): void {
  body._vx = vx
  body.fightState._isTriggeredLeft = vx < 0
  body.fightState._isTriggeredRight = vx > 0
  body.setMoveSuspendFriction(true)
}
