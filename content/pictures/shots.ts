import { save } from './kit/canvas.ts'
import { blasts } from './shots/blasts.ts'
import { bullets } from './shots/bullets.ts'
import { debris } from './shots/pieces.ts'
import { drawShot, type Shots } from './shots/shot.ts'

export const shots: Shots = { ...bullets, ...blasts, ...debris }

export const drawShots = (out: string): Promise<string[]> =>
  save(
    out,
    Object.fromEntries(Object.entries(shots).map(([name, shot]) => [`characters/;${name}`, drawShot(shot)])),
  )
