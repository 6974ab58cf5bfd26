import { $gameMap, $gamePlayer, $gameVozi } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_MineBoom } from '../../spawned/iceBlasts.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { ShownBehavior } from '../ShownBehavior.ts'
import { Game_FireFieldAttach } from './fires.ts'
import { Hazard } from './Hazard.ts'

const keepStill = (user: Game_Event) => {
  user._vx = user._vy = 0
}

/** Can be cut down. */
export class ThornBush extends Hazard {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setNoHpSmallBar(true)
    user.m = 99
  }

  override doPState(user: Game_Event): void {
    keepStill(user)
  }
}

const sticks = 180

/** Slows the heroine and holds her down while she stands on it, and some time after. */
export class StickyFloor extends Game_EventBehavior {
  override doPState(user: Game_Event): void {
    keepStill(user)
    if ($gamePlayer._groundHitObj !== user) return
    const battleObject = $gamePlayer.battleObject()
    battleObject.addBuff('mov_down', sticks, 0.9)
    battleObject.addBuff('sp_drop', sticks, 2)
    battleObject.addBuff('jump_down', sticks, 0.9, true)
  }
}

const fuse = 4

/** Goes off a moment after the heroine has touched it. */
export class Mine extends ShownBehavior {
  declare _hasBoom: boolean
  declare _boomReadyTime: number

  override initStatemMembers(user: Game_Event): void {
    this._hasBoom = false
    this._boomReadyTime = 0
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    keepStill(user)
    if (user.isDeath()) return
    if (!this._hasBoom) this._hasBoom = user.baseHitTest($gamePlayer)
    else if (this._boomReadyTime < fuse) this._boomReadyTime += user.deltaTime()
    else {
      user.battleObject()!.hp = 0
      const blast = new Game_MineBoom()
      blast.setupOwner(user)
      $gameMap.createCharacter(blast)
    }
  }
}

/** Sets fire to the heroine and to her companion. */
export class Lava extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.lockSkillInvincible()
    user._physicsFlag = PhysicsFlag.target
  }

  override doPState(user: Game_Event): void {
    keepStill(user)
    if (user.baseHitTest($gamePlayer)) setAlight($gamePlayer)
    if (!$gameVozi.isRemove() && user.baseHitTest($gameVozi)) setAlight($gameVozi)
  }
}

function setAlight(who: Game_CharacterBase): void {
  const own = $gameMap.madeOf(Game_FireFieldAttach).find(fire => fire.ownerEvent() === who)
  if (own) {
    own.refreshBuff()
    return
  }
  const fire = new Game_FireFieldAttach()
  fire.setupOwner(who.eventId())
  $gameMap.createCharacter(fire)
  who.playPlayerRoundSe('Fire2')
}

/** Whoever touches it draws metal, and is held for a moment. */
export class LiveWire extends ShownBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.lockSkillInvincible()
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    keepStill(user)
    for (const body of user.overlapped())
      if (!body.fix && !body.terrain && (body.battleObject()?.mhp ?? 0) > 1) body.requestMagnet()
    user._physicsFlag = PhysicsFlag.ghost
  }
}
