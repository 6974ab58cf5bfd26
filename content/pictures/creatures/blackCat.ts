import { danger } from '../kit/palette.ts'
import { cat } from './kits/cat.ts'

/** Pushes whoever stands before it. */
export const blackCat = cat({
  name: 'cat3',
  body: [56, 52],
  fur: '#4A3B5C',
  belly: '#5D4C70',
  eyes: danger,
  grumpy: true,
})
