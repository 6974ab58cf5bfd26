/*
 * Actions that a skill calls by name to pass into another skill, to end, or to send something out.
 * The dashes look at how the user moves and what it touches, then leave the change to `goOn`,
 * which takes effect in the next step. `zxc_fish2_p` instead puts a new object on the map at once.
 */
import { create } from '../../engine/model/classes.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import type { Game_ZXC2Object } from '../../spawned/Game_ZXC2Object.ts'
import { State } from '../machine/states.ts'
import { goOn } from './goOn.ts'

const crash = [3, 20, 25] as const
const belowHer = 512

const end = (user: Game_CharacterBase) => goOn(user, '')

/**
 * `up` is the sign of the way up, so this also holds when gravity is turned round.
 */
const rises = (user: Game_CharacterBase) => user._vy * user.up > 0
const isInAir = (user: Game_CharacterBase) => user.pstate() === State.attackJumping

/** How the heroine's dashes go over into one another, and what her second special sends out. */
export const dashActions: Readonly<Record<string, (user: Game_CharacterBase) => void>> = {
  quarn_dash_attack_p_next: user => goOn(user, 'quarn_dash_attack'),
  quarn_reverse_dash_attack_p_next: user => goOn(user, 'quarn_reverse_dash_attack'),
  quarn_down_dash_attack_p1: user => {
    if (rises(user) || !isInAir(user)) end(user)
  },
  quarn_down_dash_attack_p2: user => {
    // Asked first, because a user that has landed may no longer count as in the air, and the dash
    // would then end without its boom.
    if (user._groundHitObj) goOn(user, 'quarn_down_dash_attack_boom', crash)
    else if (rises(user) || !isInAir(user)) end(user)
  },
  quarn_up_dash_p2: user => {
    if (user.impactAlong(Axis.vertical) || user.hitPreview(0, user.up)) goOn(user, 'up_dash_boom', crash)
  },
  zxc_fish2_p: user => {
    const circle = create<Game_ZXC2Object>('Game_ZXC2Object')
    circle.placeAt(user.physicsCenterX(), user.physicsCenterY() + belowHer)
    circle.storeInitPos()
    $gameMap.createCharacter(circle)
  },
}
