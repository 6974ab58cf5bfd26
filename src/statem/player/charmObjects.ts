/*
 * Puts the objects of worn charms on the map: falling bombs, blasts behind her, firecrackers on
 * enemies and blasts at a death. Each function makes sure that its charm is worn, creates the
 * object by class name, sets it up and only then hands it to the map. Only the bomb needs memory
 * between calls: a counter on the player and the waiting bomb in $gameTemp.
 */
import { Ornament } from '../../combatdata/items/ornaments.ts'
import type { Game_VoziBombOrnament } from '../../companion/weapons/Game_VoziBombOrnament.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { create, nameOf } from '../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameTemp } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import type { Game_EnemyDeathBoom, Game_OrnamentBackBoom } from '../../spawned/charmBlasts.ts'
import type { Game_FireCracker } from '../../spawned/Game_FireCracker.ts'

const bombEvery = 300
const behind = { x: 144, y: 12 } as const
const backStrokes: readonly string[] = [
  'normal',
  'normal2',
  'normal3',
  'quarn_get_down_normal',
  'vozi_pan_attack_player',
  'vozi_fan_normal_player',
  'vozi_fan_down_player',
]
const plainDeath = 3
const burstingDeath = 150

/** A bomb falls on the map every few seconds, as soon as there is room above the heroine. */
export function updateBombCharm(player: Game_Player): void {
  if (!player.wears(Ornament.bombs)) {
    player.clearSpecProgress()
    player._voziBombGenerateCounter = 0
    return
  }
  if ($gameMap.isEventCurrentRunning()) return
  if (player._voziBombGenerateCounter < bombEvery) {
    // Raised before the division, so the progress shown runs from 1/300 to 1. The call after that
    // tries to place the bomb.
    player.setSpecProgress(++player._voziBombGenerateCounter / bombEvery)
    return
  }
  const bomb = waitingBomb(player)
  bomb.initBombPosition(player)
  // Without room the counter stays full and the bomb stays in $gameTemp, so later calls try the
  // same one at her new position.
  if (bomb.hitPreview(0, 0)) return
  $gameMap.createCharacter(bomb)
  player.playPlayerRoundSe('vozi_bomb')
  player._voziBombGenerateCounter = 0
  // Let go once the map has it, or the next round would place the same object again.
  $gameTemp.tempOrnamentBomb = null
}

function waitingBomb(player: Game_Player): Game_VoziBombOrnament {
  if ($gameTemp.tempOrnamentBomb) return $gameTemp.tempOrnamentBomb
  const bomb = create<Game_VoziBombOrnament>('Game_VoziBombOrnament')
  bomb.setImmueVground(true)
  bomb.initBomb(player)
  $gameTemp.tempOrnamentBomb = bomb
  return bomb
}

/** Some of the heroine's strokes also burst behind her. */
export function burstBehind(player: Game_Player, skill: string): void {
  if (!player.wears(Ornament.backBlast) || !backStrokes.includes(skill)) return
  // Facing left, the blast lies 144 to her right; otherwise 144 to her left.
  const back = player.direction() === Direction.left ? behind.x : -behind.x
  const boom = create<Game_OrnamentBackBoom>('Game_OrnamentBackBoom')
  boom.placeAt(player.physicsCenterX() + back, player.physicsCenterY() + behind.y * player.up)
  $gameMap.createCharacter(boom)
}

/** One for each enemy that can be hurt. */
export function attachFirecracker(player: Game_Player, target: Game_CharacterBase): void {
  const battleObject = target.battleObject()
  if (!player.wears(Ornament.firecracker) || !battleObject || target.isDeath()) return
  if (battleObject.unlimitHp || battleObject.mhp <= 1) return
  const id = target.eventId()
  // A cracker already marked for removal doesn't count, so the enemy can get a new one while the
  // old is still listed.
  const sticksToIt = (other: Game_CharacterBase) =>
    nameOf(other) === 'Game_FireCracker' && (other as Game_FireCracker)._targetId === id && !other.isRemove()
  if ($gameMap.dynamicCharacters().some(sticksToIt)) return
  const cracker = create<Game_FireCracker>('Game_FireCracker')
  cracker.setupTarget(id)
  $gameMap.createCharacter(cracker)
}

/** Whether whoever dies here bursts instead of leaving as usual. */
export function burstInDeath(character: Game_CharacterBase, scale: number): boolean {
  // Other death animations are left alone, and so is a character without a battle object.
  if (character.battleObject()?.deathAnimation !== plainDeath) return false
  if (!$gamePlayer.wears(Ornament.deathBlast)) return false
  character.requestAnimation(burstingDeath, { physicsPosition: true, scale })
  const boom = create<Game_EnemyDeathBoom>('Game_EnemyDeathBoom')
  boom.setupOwner(character)
  $gameMap.createCharacter(boom)
  return true
}
