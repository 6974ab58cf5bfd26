/*
 * An eyeball with a slit pupil, from the shared eyeball builder.
 */
import { eyeball } from './kits/eye.ts'

export const plagueEye = eyeball({
  name: 'plague_eye',
  body: [64, 72],
  iris: '#B9E06A',
  lid: '#6A5480',
  root: 'nerves',
  pupil: 'slit',
})
