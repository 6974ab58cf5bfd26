import { $gamePlayer } from '../engine/model/game.ts'
import { type MusicRecord, ports, type SoundRecord } from '../engine/model/ports.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'

const usualVolume = 90

/** Pixels from the heroine: nearer, a sound is as loud as it can be; from `silent` on, nobody hears it. */
const earshot = { near: 320, silent: 1290 }

/** Just so, wherever it comes from. */
export function playNormalSe(name: string, volumeRate = 1): void {
  if (name) ports.sound.playSe({ name, volume: usualVolume * volumeRate, pitch: 100, pan: 0 })
}

export function playNormalBgm(name: string, loop = true): void {
  const bgm: MusicRecord = { name, volume: usualVolume, pitch: 100, pan: 0, pos: 0 }
  ports.sound.playBgm(bgm, 0, loop)
}

const distanceOf = (character: Game_CharacterBase) =>
  Math.hypot($gamePlayer.px - character.px, $gamePlayer.py - character.py)

/** The louder, the nearer the character is to the heroine. */
export function playPlayerRoundSe(character: Game_CharacterBase, name: string, volumeRate = 1): void {
  const distance = distanceOf(character)
  if (distance >= earshot.silent) return
  const { near, silent } = earshot
  playNormalSe(name, distance < near ? volumeRate : (volumeRate * (silent - distance)) / (silent - near))
}

/** The same for a sound with a loudness of its own, which it has only beside the heroine. */
export function playPlayerRoundSeDefault(character: Game_CharacterBase, se: SoundRecord): void {
  const distance = Math.max(distanceOf(character), 1)
  const silent = 1580
  if (distance < silent)
    ports.sound.playSe({ ...se, volume: (se.volume * (silent - distance)) / (silent - 1) })
}
