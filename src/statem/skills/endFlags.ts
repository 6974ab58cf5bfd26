import { EndFlag } from '../../combatdata/skills/codes.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { isSideBound } from '../../physics/body/collisionClasses.ts'
import { State } from '../machine/states.ts'

/** The end of the map, where a way may lead on. */
export const touchesSideBound = ({ _impact }: Game_CharacterBase) =>
  _impact?.terrain === true && isSideBound(_impact.type)

/** When a skill whose time is up may end. */
const conditions: ReadonlyMap<number, (user: Game_CharacterBase) => boolean> = new Map<
  number,
  (user: Game_CharacterBase) => boolean
>([
  [EndFlag.onGround, user => user.pstate() !== State.attackJumping],
  [EndFlag.notFalling, user => user.vy * user.up >= 0],
  [EndFlag.notRising, user => user.vy * user.up <= 0],
  [EndFlag.touching, user => user._impact !== null],
  [EndFlag.never, () => false],
  [EndFlag.touchingInside, user => user._impact !== null && !touchesSideBound(user)],
  [EndFlag.withGravity, () => !$gameMap.hasNoGravity()],
  [
    EndFlag.touchingOrLeaving,
    user => user._impact !== null && !($gamePlayer.isTransferPending() && touchesSideBound(user)),
  ],
])

/** One of its flags is enough; one that nobody knows allows it always. */
export function maySkillEnd(user: Game_CharacterBase, endFlags: readonly number[]): boolean {
  return endFlags.length === 0 || endFlags.some(flag => conditions.get(flag)?.(user) ?? true)
}
