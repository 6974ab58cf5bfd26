import { ports } from '../engine/model/ports.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { $gamePlayer } from '../model/globals.ts'

const usualVolume = 90

/** Pixels from the heroine: nearer, a sound is as loud as it can be; from `silent` on, nobody hears it. */
const earshot = { near: 320, silent: 1290 }

/** Just so, wherever it comes from. */
export function playNormalSe(name: string, volumeRate = 1): void {
  if (name) ports.sound.playSe({ name, volume: usualVolume * volumeRate, pitch: 100, pan: 0 })
}

/** The louder, the nearer the character is to the heroine. */
export function playPlayerRoundSe(character: Game_CharacterBase, name: string, volumeRate = 1): void {
  const distance = Math.hypot($gamePlayer.px - character.px, $gamePlayer.py - character.py)
  if (distance >= earshot.silent) return
  const { near, silent } = earshot
  playNormalSe(name, distance < near ? volumeRate : (volumeRate * (silent - distance)) / (silent - near))
}
