import { byDifficulty } from '../../../combatdata/byDifficulty.ts'
import { Game_BodyOnHit } from '../../../combatdata/skills/Game_BodyOnHit.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer, $gameTemp } from '../../../engine/model/game.ts'
import type { EffectOptions } from '../../../engine/model/state/EffectQueue.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { ACHIEVES, takeBossGuide } from '../../../persist/guideCounts.ts'
import { RL_ORANGE_CAT_EYES } from '../../../visuals/randomLoops.ts'
import { Boss } from '../Boss.ts'

/** Steps for which her eyes are open, and then shut. */
const openFor = { hard: 240, usual: 210, easy: 180 }
const shutFor = { hard: 360, usual: 410, easy: 460 }

const Effect = { open: 26, shut: 27, hurt: 28 } as const
/** They hang over her head. */
const above: EffectOptions = { physicsPosition: true, align: 'top', y: -64, z: 6, unique: true }
const hum = 7

/** For how many steps one can look without harm, and what it does then. */
const gaze = { grace: 20, damage: 15, hitCDTime: 30 } as const
const guide = { text: 'STATIC_TEXT_GUIDE_PIEBALD_EYE', showings: 2, above: 100 } as const

/** From time to time her eyes open, and whoever looks into them is hurt. */
export abstract class GazingBoss extends Boss {
  eyesOpen = false
  /** Steps since they opened or shut. */
  eyesTimeCounter = 0
  eyesOnHit = new Game_BodyOnHit({ hitCDTime: gaze.hitCDTime })
  /** Who looks into them, and for how many steps. */
  eyesInitCD: { id: number; time: number }[] = []

  updateHellEyes(user: Game_Event): void {
    if (this.eyesOpen) this.stare(user)
    else this.rest(user)
    this.eyesOnHit.updateHitObjCD()
  }

  private stare(user: Game_Event): void {
    if (this.eyesTimeCounter >= byDifficulty(openFor)) {
      this.eyesOpen = false
      this.eyesTimeCounter = 0
      stopStaring(user)
      return
    }
    this.eyesTimeCounter += user.deltaTime()
    user.requestAnimation(Effect.open, above)
    $gameMap.playRandLoopSe(hum)
    for (const other of [...$gameMap.events(), $gamePlayer])
      if (isOpponent(user, other)) this.lookAt(user, other)
  }

  private rest(user: Game_Event): void {
    const length = byDifficulty(shutFor)
    if (this.eyesTimeCounter >= length) {
      this.eyesOpen = true
      this.eyesTimeCounter = 0
      this.eyesInitCD = []
      $gameTemp.requestRemoveAnimation([user], Effect.shut)
      user.clearSpecProgress()
      user.clearFloatingGuide()
      return
    }
    if (
      this.eyesTimeCounter === 0 &&
      takeBossGuide(ACHIEVES.PIEBALD_EYES, guide.showings, user.battleObject()!.templateId() ?? 0)
    )
      user.setFloatingGuide(guide.text, 'down', guide.above)
    this.eyesTimeCounter += user.deltaTime()
    user.requestAnimation(Effect.shut, above)
    user.setSpecProgress(Math.min(1, this.eyesTimeCounter / length))
  }

  /** Also whoever can't be struck just now is hurt; only looking away helps. */
  private lookAt(user: Game_Event, other: Game_CharacterBase): void {
    const id = other.eventId()
    const known = this.eyesInitCD.find(entry => entry.id === id)
    if (!faceEachOther(user, other)) {
      if (known) this.eyesInitCD = this.eyesInitCD.filter(entry => entry !== known)
      return
    }
    if (!known) {
      this.eyesInitCD.push({ id, time: 0 })
      return
    }
    known.time += user.deltaTime()
    if (known.time <= gaze.grace || this.eyesOnHit.isObjectInHitCD(other)) return
    this.eyesOnHit.enterObjectHitCD(other)
    other.requestDamage(gaze.damage, false, true, true)
    other.requestAnimation(Effect.hurt, { physicsPosition: true })
    if (other === $gamePlayer) $gamePlayer.triggerBossScoreOnHit()
  }

  override cleanUp(user: Game_Event): void {
    super.cleanUp(user)
    stopStaring(user)
    $gameTemp.requestRemoveAnimation([user], Effect.shut)
    user.clearFloatingGuide()
  }
}

function stopStaring(user: Game_Event): void {
  $gameTemp.requestRemoveAnimation([user], Effect.open)
  $gameMap.stopRandLoopSe(RL_ORANGE_CAT_EYES)
}

function isOpponent(user: Game_Event, other: Game_CharacterBase): boolean {
  const battleObject = other.battleObject()
  return battleObject !== null && !battleObject.unlimitHp && !$gameMap.checkSameTeam(user, other)
}

function faceEachOther(user: Game_Event, other: Game_CharacterBase): boolean {
  const isToRight = other.px > user.px
  const looksRight = (who: Game_CharacterBase) => who.direction() === Direction.right
  return looksRight(user) === isToRight && looksRight(other) !== isToRight
}
