import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import type { Game_Vozi } from '../Game_Vozi.ts'
import type { CompanionState } from './CompanionState.ts'

const sleeping = 10
const camp = 339
/** Nothing wakes her: renewed in each step. */
const soundSleep = { buffs: ['def_up', 'anti_stagger', 'skill_force_immue'], steps: 2 } as const

/** Fights beside the heroine, unless the player has told her to wait. */
export const helpsHeroine: CompanionState = {
  act(she) {
    listenToPlayer(she)
    she._physicsFlag = she._isStopAI ? PhysicsFlag.ghost : PhysicsFlag.unit
    if (she._isStopAI) sleep(she)
    else {
      if (she.isTobrelMode()) she.processFinderResult(she.wayTo($gamePlayer))
      else she.hunt()
      she.catchUp()
    }
  },
}

function listenToPlayer(she: Game_Vozi): void {
  if ($gameMap.mapId() === camp) she._isStopAI = false
  else if (ports.input.isStrictTriggered('cfish2') || ports.input.isScreenButtonTriggered('zzz')) {
    she._isStopAI = !she._isStopAI
    playNormalSe('vozi_ai')
    she.clearFloatingGuide()
  }
}

function sleep(she: Game_Vozi): void {
  for (const buff of soundSleep.buffs) she.battleObject().addBuff(buff, soundSleep.steps)
  if (!she.showsBalloon() && !$gameMap.isEventCurrentRunning()) she.requestBalloon(sleeping)
}
