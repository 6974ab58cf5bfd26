import { expect, test } from 'vitest'
import { Game_Picture } from '../model/Game_Picture.ts'

test.each([
  ['curtain', 0.2, 0.02, 61],
  ['circle', 0.1, 0.05, 21],
] as const)('a %s opens to its end and is gone', (kind, width, speed, steps) => {
  const picture = new Game_Picture('tree')
  const wipe = () => (kind === 'curtain' ? picture.curtainEffect() : picture.circleEffect())
  if (kind === 'curtain') picture.setCurtainEffect(width, speed)
  else picture.setCircleEffect(width, speed)
  let step = 0
  for (; wipe().width > 0 && step < 100; step++) picture.update()
  expect(step).toBe(steps)
  expect(wipe().progress).toBeGreaterThan(0.999)
})
