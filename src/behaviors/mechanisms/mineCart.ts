import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { linkedEvent } from '../linkedEvent.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

const Gear = { drives: 0, rests: 1, races: 2 } as const

/** From the cart's middle, towards where it goes; in the order of `factorB`. */
const wheels = [-88, -28, 10, 48, 100]
/** By the gear. */
const levers = [
  { x: -75, turn: 0 },
  { x: -90, turn: -Math.PI / 4 },
  { x: -115, turn: -Math.PI / 2 },
]
const leverAbove = 148
const spin = 0.05

/** Drives one way, as its lever says. Wheels and lever are events of their own: `factorB` names them from back to front. */
export class MineCart extends ShownBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.m = 9999
    this.isTriggerLeft = user.direction() === Direction.left
  }

  override doPState(user: Game_Event): void {
    const ids = user.battleObject()!.factorB
    const lever = linkedEvent(user, ids[wheels.length] ?? 0, 'lever')
    const gear = (lever?.statemBehavior() as CartLever | undefined)?.switchOn ?? Gear.rests
    if (user.isGrounding() && gear !== Gear.rests)
      user.updateMoveSimple(this.isTriggerLeft, gear === Gear.races ? 2 : 1)
    if (lever && user.py > $gameMap.pixelHeight()) (lever.statemBehavior() as CartLever).switchOn = Gear.rests
    const side = user.ahead()
    const parts = wheels.map((_, i) => linkedEvent(user, ids[i] ?? 0, 'wheel'))
    for (const [i, wheel] of parts.entries()) wheel?.placeAt(user.px + wheels[i]! * side, user.py)
    if (lever) {
      const { x, turn } = levers[gear]!
      lever._vx = lever._vy = 0
      lever.placeAt(user.px + x * side, user.py - leverAbove)
      lever.setRotation(turn * side)
    }
    this.roll(user, [...parts, lever], side * (gear === Gear.races ? 2 : 1), side)
  }

  roll(user: Game_Event, parts: (Game_Event | undefined)[], speed: number, side: number): void {
    if (user.hitPreview(side, 0)?.some(body => body.terrain)) {
      user._vx = 0
      return
    }
    const first = parts[0]
    const rotation = (first?.rotation() ?? 0) + (user.vx === 0 ? 0 : spin * speed)
    for (const wheel of parts.slice(0, wheels.length)) wheel?.setRotation(rotation)
    for (const part of parts) part?.setDirection(user.direction())
    if (!user._groundHitObj?.triggerDamage?.moveBack) return
    user.shift(0, 1)
    user._vx = 0
  }
}

/** The first blow starts the cart, further ones make it quick and slow. */
export class CartLever extends ShownBehavior {
  declare switchOn: number
  declare beHitNum: number

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    this.switchOn = Gear.rests
    this.beHitNum = user.beHitNum()
  }

  override doPState(user: Game_Event): void {
    if (user.beHitNum() === this.beHitNum) return
    this.beHitNum = user.beHitNum()
    this.switchOn = this.switchOn === Gear.drives ? Gear.races : Gear.drives
  }
}
