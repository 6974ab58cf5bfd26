import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { sendFromMiddle } from '../../spawned/sending.ts'
import { ShownBehavior } from '../ShownBehavior.ts'
import { Game_CatMouseWave } from './Game_CatMouseWave.ts'

const reach = 170
const push = { speed: 22, steps: 8, stagger: 150 } as const
const stepsToShut = 8
/** An open one sticks out to the right. */
const leaf = 80

/** Every stroke opens or shuts it, in the face of whoever stands there. With `factorA` its first opening is heard far away. */
export class SlamDoor extends ShownBehavior {
  on = false
  beHitNum = 0
  /** Steps until a shut door is in the way. */
  cd = 0

  override initStatemMembers(user: Game_Event): void {
    user._physicsFlag = PhysicsFlag.fixture
    this.detectImage(user)
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (this.cd > 0) {
      this.cd -= user.deltaTime()
      if (this.cd <= 0 && !this.on) user._physicsFlag = PhysicsFlag.fixture
    }
    if (user.beHitNum() !== this.beHitNum) this.changeState(user)
  }

  changeState(user: Game_Event): void {
    this.beHitNum = user.beHitNum()
    if (this.on) this.processOff(user)
    else this.processOn(user)
    this.on = !this.on
    this.cd = stepsToShut
    if (!this.on) user.battleObject()!.factorA = 0
    this.detectImage(user)
  }

  processOn(user: Game_Event): void {
    user._physicsFlag = PhysicsFlag.ghost
    user.playPlayerRoundSe('aopen3')
    const way = user.ahead()
    this.knockBack(user, way < 0 ? reach : 0, way > 0 ? reach : 0, way)
    if (user.battleObject()!.factorA) {
      const wave = new Game_CatMouseWave()
      wave.setDirection(user.direction())
      sendFromMiddle(wave, user)
    }
    user.setHitRect({ ...user.hitOffsets(), r: leaf })
  }

  processOff(user: Game_Event): void {
    user.playPlayerRoundSe('aclose7')
    this.knockBack(user, reach, reach, -user.ahead())
    user.setHitRect({ ...user.hitOffsets(), r: user.hitOffsetL() })
  }

  private knockBack(user: Game_Event, l: number, r: number, way: number): void {
    const own = user.hitOffsets()
    user.setHitRect({ ...own, l, r })
    const met = user.hitPreviewAs(PhysicsFlag.skill, 0, 0, $gameMap._physicsDynamicGrid) ?? []
    user.setHitRect(own)
    for (const body of met) if (body !== user && isLight(body)) throwBack(body, way)
  }

  detectImage(user: Game_Event): void {
    const kind = user.battleObject()!.factorA ? 2 : 1
    user.setCommonImage(`;cat_mouse_door${kind}_${this.on ? 'on' : 'off'}`)
  }
}

/** Neither terrain nor a giant. */
export const isLight = (body: Game_CharacterBase): boolean => body.battleObject()?.factorA === 0

function throwBack(body: Game_CharacterBase, way: number): void {
  body.setNoControlTimeEx3(push.steps)
  body._vx = way * push.speed
  if (body !== $gamePlayer) body.requestStagger(push.stagger, 0, 0, false)
}
