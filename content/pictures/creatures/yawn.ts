/*
 * A lilac blob with feet and a curl, facing left.
 */
import { lilac } from '../kit/palette.ts'
import { blob } from './kits/blob.ts'

export const yawn = blob({
  name: 'yawn',
  facesLeft: true,
  body: [52, 60],
  colour: lilac,
  under: 'feet',
  top: 'curl',
  yawns: true,
})
