import { Ornament } from '../../combatdata/items/ornaments.ts'
import { points } from '../../combatdata/shapes.ts'
import { $gameMap, $gamePlayer, $gameSelfSwitches, $gameVariables } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'

/** From so many blows on it looks like this. */
const stages = [
  { from: 8, image: ';coin_stoneD', shape: points([-48, 0], [16, -34], [58, 0]) },
  { from: 5, image: ';coin_stoneC', shape: points([-54, 0], [-4, -70], [84, 0]) },
  { from: 2, image: ';coin_stoneB', shape: points([-80, 0], [18, -110], [76, 0]) },
  { from: 0, image: ';coin_stoneA', shape: points([-76, 0], [10, -138], [78, 0]) },
] as const
const usedUp = stages[0]

/** Coins of 1, of 5 and of 20. */
const pays = [
  [1, 8],
  [5, 3],
] as const
const glitter = 54

/** Pays out with every blow until it is used up. How worn it is, the game remembers. */
export class CoinPile extends Game_EventBehavior {
  declare beHitNum: number

  override initStatemMembers(user: Game_Event): void {
    this.beHitNum = user.beHitNum()
    this.determineState(user, $gameVariables.getCoinStoneBeHitNum($gameMap.mapId(), user.eventId()))
  }

  determineState(user: Game_Event, count: number): void {
    const isUsedUp = $gameSelfSwitches.value(switchOf(user))
    const stage = isUsedUp ? usedUp : stages.slice(1).find(({ from }) => count >= from)!
    user.setImage(stage.image)
    user.setVertices(stage.shape)
    if (isUsedUp) user.lockSkillInvincible()
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (user.beHitNum() === this.beHitNum) return
    this.beHitNum = user.beHitNum()
    this.payOut(user)
    const [mapId, id] = [$gameMap.mapId(), user.eventId()]
    const count = $gameVariables.getCoinStoneBeHitNum(mapId, id) + 1
    $gameVariables.setCoinStoneBeHitNum(mapId, id, count)
    if (count >= usedUp.from) $gameSelfSwitches.set(switchOf(user), true)
    this.determineState(user, count)
  }

  payOut(user: Game_Event): void {
    const extra = $gamePlayer.wears(Ornament.coinMagnet) ? 1 : 0
    for (const [value, count] of pays) for (let i = 0; i < count + extra; i++) user.dropCoin(value)
    user.dropCoin(20)
    user.startShake(1, 35, 18)
    user.requestAnimation(glitter, { physicsPosition: true })
  }
}

const switchOf = (user: Game_Event): [number, number, string] => [$gameMap.mapId(), user.eventId(), 'A']
