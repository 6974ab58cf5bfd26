import { equipment } from '../../engine/model/data/DataManager.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'

interface Worn {
  weapon: number
  stones: readonly number[]
  ornaments: readonly number[]
}

equipment.wornInBossFight = (): Worn | null => {
  if (!$gameMap.bossEvent() && !$gameMap.isBossRushStarted()) return null
  const { _weapons, _stones, _ornaments } = $gamePlayer.actor()
  return { weapon: _weapons.currentWeapon(), stones: _stones._equip, ornaments: _ornaments._equip }
}

equipment.wear = worn => {
  const { weapon, stones, ornaments } = worn as Worn
  const actor = $gamePlayer.actor()
  actor.changeWeapon(weapon)
  actor._stones.setEquip(stones)
  actor._ornaments.setEquip(ornaments)
}
