import { $gameTemp } from '../../model/game.ts'
import type { Sprite_Animation } from './Sprite_Animation.ts'

let kept: readonly Sprite_Animation[] = []
let visit: object | null = null

/** Effects wait here while a menu covers the map. */
export function keepEffects(effects: readonly Sprite_Animation[]): void {
  dropKeptEffects()
  kept = effects
  visit = $gameTemp.mapVisit()
}

/** Whether one with this name will go on when the map is shown again. */
export function isEffectKept(label: string): boolean {
  return visit === $gameTemp.mapVisit() && kept.some(effect => effect.label === label)
}

/** Those that wait, if it is still the same visit to the same map. */
export function takeKeptEffects(): readonly Sprite_Animation[] {
  if (visit !== $gameTemp.mapVisit()) dropKeptEffects()
  const effects = kept
  kept = []
  return effects
}

function dropKeptEffects(): void {
  for (const effect of kept) effect.destroy()
  kept = []
}
