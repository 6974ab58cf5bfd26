/*
 * Watches a running skill in each of its steps and decides when it passes into the next one or
 * ends. The functions look ahead with `hitPreview`, or at speed and picture, and hand the change
 * to `goOn`; some also shake the screen or throw others up. Several entries share `comeDown`.
 */
import type { AttackFrameData } from '../../combatdata/skills/AttackFrameData.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer, $gameScreen } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { goOn } from './goOn.ts'

type SpecialAction = (user: Game_CharacterBase, info: AttackFrameData) => void

const quake = { power: 4, speed: 20, steps: 30 } as const
/** Above it the companion is still outside the picture. */
const aboveMap = -40

function shakeScreen(user: Game_CharacterBase, sound: string): void {
  $gameScreen.startShake(quake.power, quake.speed, quake.steps)
  user.playPlayerRoundSe(sound)
}

const hitsNext = (user: Game_CharacterBase, x: number, y: number) => user.hitPreview(x, y) !== null
/**
 * True just before touching down: the next fall would hit something, while the present place is
 * still free. Standing on the ground doesn't count.
 */
const landsNow = (user: Game_CharacterBase) => hitsNext(user, 0, user.vy) && !hitsNext(user, 0, 0)

/** The companion comes in from above, over the heroine, and strikes when she falls. */
function comeDown(user: Game_CharacterBase): void {
  // While it is above the picture it only drifts sideways towards her; the strike has to wait
  // until it is lower and falling.
  if (user.py < aboveMap) user.updateMoveSimple($gamePlayer.px < user.px, 2)
  else if (user.vy > 0 && user._frameEndPos !== 0) goOn(user, 'vozi_zxc_next')
}

/** Rushes as far as the next wall. */
function rush(user: Game_CharacterBase, info: AttackFrameData): void {
  const ahead = user.fightState._bodyAttackFirstDirection === Direction.left ? -1 : 1
  // The first steps are passed over, so a rush that begins at a wall isn't ended at once.
  if (user.attackLaunchFrame(info) <= 1 || !hitsNext(user, ahead, 0)) return
  shakeScreen(user, 'vozi_zxc_shake')
  goOn(user, '')
}

/** By name, what skills do in each of their steps. */
export const specialActions: ReadonlyMap<string, SpecialAction> = new Map<string, SpecialAction>([
  ['vozi_zxc_next', comeDown],
  [
    'vozi_zxc_next_tumblox',
    user => {
      if (user._frameEndPos === 0) user._physicsFlag = PhysicsFlag.ghost
      else if (user._vy <= 0) {
        // Set until it begins to fall; `comeDown` below then sees the falling speed and goes on.
        user._physicsFlag = PhysicsFlag.target
        user.setTempGravity(-$gameMap.g() / 2 - 0.1)
      }
      comeDown(user)
    },
  ],
  [
    'vozi_zxc_next_partner',
    user => {
      if (user.vy * user.up <= 0 && user._frameEndPos !== 0) goOn(user, 'vozi_zxc_next')
    },
  ],
  [
    'vozi_zxc_next_end_shake',
    user => {
      if (!landsNow(user)) return
      shakeScreen(user, 'vozi_zxc_shake')
      user._nextFrameImmueElasticCollision = true
      goOn(user, '')
    },
  ],
  ['vozi_fan_dash', rush],
  [
    'cat6_jumpdown_shake',
    user => {
      // A fall slower than `mg()` lands without a shake.
      if (user.vy < $gameMap.mg() || !landsNow(user)) return
      shakeScreen(user, 'Explosion1')
      for (const other of $gameMap._physicsDynamicObject) {
        // Leaves out the user itself, whatever has no battle object, and those in the air.
        if (other === user || !other.battleObject() || !other.isGrounding()) continue
        other.requestStagger(60, 0, 0, false)
        other._vy = -12
      }
    },
  ],
])
