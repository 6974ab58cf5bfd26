/*
 * Checks how tone and flash combine into one added and one multiplied colour.
 */
import { expect, test } from 'vitest'
import { addedColour, multipliedColour, screenColour } from './screenColour.ts'

// 255 - 68 is 187, or 0xbb; 30.7 is cut to 30, or 0x1e, and displaces the flash's 128 in red.
test.each([
  ['dark tone', [-68, -68, 0, 0], [0, 0, 0, 0], 0x000000, 0xbbbbff],
  ['flash', [0, 0, 0, 0], [255, 255, 255, 128], 0x808080, 0xffffff],
  ['flash beside a warm tone', [30.7, 0, 0, 0], [255, 255, 255, 128], 0x1e8080, 0xffffff],
])('%s', (_case, tone, flash, added, multiplied) => {
  const colour = [0, 0, 0]
  screenColour(tone, flash, colour)
  expect(addedColour(colour)).toBe(added)
  expect(multipliedColour(colour)).toBe(multiplied)
})
