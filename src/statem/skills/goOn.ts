import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

type Shake = readonly [power: number, speed: number, steps: number]

/** In the next step the running skill becomes another; without a name it ends. */
export function goOn(user: Game_CharacterBase, name: string, screenShake?: Shake): void {
  user.fightState._changeAttackInfo = screenShake ? { name, screenShake } : { name }
}
