import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'

/** Snaps, until a piece of the eye's own bullet shuts its mouth. Answers whether that is so. */
export function snap(flower: Game_CharacterBase, effect: number): boolean {
  flower.requestBodyAttack('evil_wall_flower')
  if (!flower.isLatestHitObject('Game_WallDivisionBulletFragment')) return false
  flower.lockInvincible()
  flower.requestAnimation(effect, { physicsPosition: true })
  return true
}

export function wake(flower: Game_CharacterBase): void {
  flower.clearSpecProgress()
  flower.unlockInvincible()
}
