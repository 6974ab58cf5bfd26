/*
 * Gathers the shots and things of many modules in one record and saves their pictures, along with
 * three that are painted here. For each entry inSizes gets a name built from its key, the shot's
 * largest size and a way to draw it at a given scale. All results are merged into one object,
 * which goes to save in a single call.
 */
import { inSizes, type Picture, save, soft } from './kit/canvas.ts'
import { blush, fade, paper } from './kit/palette.ts'
import { bossThings } from './props/bossThings.ts'
import { breakables } from './props/breakables.ts'
import { catMouseThings } from './props/catMouse.ts'
import { hallThings } from './props/hall.ts'
import { hazards } from './props/hazards.ts'
import { mechanisms } from './props/mechanisms.ts'
import { oldTownThings } from './props/oldTown.ts'
import { pondThings } from './props/pond.ts'
import { theWallsThings } from './props/theWall.ts'
import { blasts } from './shots/blasts.ts'
import { bullets } from './shots/bullets.ts'
import { castleThings } from './shots/castle.ts'
import { dizosThings } from './shots/dizo.ts'
import { dodesThings } from './shots/dode.ts'
import { dovosThings } from './shots/dovo.ts'
import { durodsThings } from './shots/durod.ts'
import { heartsThings } from './shots/heart.ts'
import { measuringDoll } from './shots/measuringDoll.ts'
import { missiles } from './shots/missiles.ts'
import { nightmaresThings } from './shots/nightmare.ts'
import { otherSelfsThings } from './shots/otherSelf.ts'
import { debris } from './shots/pieces.ts'
import { drawShot, type Shots } from './shots/shot.ts'
import { suvikasThings } from './shots/suvika.ts'
import { volmirasThings } from './shots/volmira.ts'

/**
 * Where two modules use the same key, the later one wins without a word. With so many sources
 * Object.assign returns any, so the compiler doesn't check the merged record against Shots.
 */
export const shots: Shots = Object.assign(
  {},
  bullets,
  missiles,
  blasts,
  debris,
  hazards,
  mechanisms,
  breakables,
  bossThings,
  pondThings,
  volmirasThings,
  hallThings,
  oldTownThings,
  dizosThings,
  dodesThings,
  suvikasThings,
  dovosThings,
  durodsThings,
  heartsThings,
  measuringDoll,
  otherSelfsThings,
  nightmaresThings,
  castleThings,
  catMouseThings,
  theWallsThings,
)

/** What is left of somebody who comes apart. */
const dust = (): Picture =>
  soft(12, 12, pen => {
    // Solid up to 0.3 of the radius, then fading to nothing at 6, the edge of the picture. The
    // corners of the square therefore stay clear.
    const light = pen.createRadialGradient(6, 6, 0, 6, 6, 6)
    light.addColorStop(0, paper)
    light.addColorStop(0.3, paper)
    light.addColorStop(0.5, fade(blush, 0.6))
    light.addColorStop(1, fade(blush, 0))
    pen.fillStyle = light
    pen.fillRect(0, 0, 12, 12)
  })

/**
 * The head of a cat through which one comes to the next place. It hangs below the middle of its picture: as that grows
 * and rises, the head comes to fill the screen.
 */
const catsHead = (): Picture =>
  soft(1280, 720, pen => {
    pen.fillStyle = '#ffffff'
    pen.beginPath()
    // Seven radians are more than a full turn of about 6.28, so the ellipse is closed.
    pen.ellipse(640, 540, 200, 172, 0, 0, 7)
    pen.fill()
    // Both feet of an ear lie inside the ellipse, so head and ears join without a gap.
    for (const side of [-1, 1]) {
      pen.beginPath()
      pen.moveTo(640 + side * 40, 420)
      pen.lineTo(640 + side * 170, 290)
      pen.lineTo(640 + side * 196, 520)
      pen.fill()
    }
  })

/** Whatever it keeps off runs down its sides. */
const dome = (): Picture =>
  soft(160, 160, pen => {
    // The slope starts at radius 40, so the middle is clear. Its stop at 0.8 lies at 40 + 0.8 *
    // 38, about 70.
    const light = pen.createRadialGradient(80, 80, 40, 80, 80, 78)
    light.addColorStop(0, fade(paper, 0))
    light.addColorStop(0.8, fade(blush, 0.35))
    light.addColorStop(1, fade(paper, 0.9))
    pen.fillStyle = light
    pen.beginPath()
    pen.arc(80, 80, 78, 0, 7)
    pen.fill()
  })

export const drawShots = (out: string): Promise<string[]> =>
  save(out, {
    ...Object.assign(
      {},
      ...Object.entries(shots).map(([name, shot]) =>
        inSizes(`characters/;${name}`, shot.largest, times => drawShot(shot, times)),
      ),
    ),
    'pictures/shattered_partical': dust(),
    'pictures/defence_shield': dome(),
    'pictures/neko_transform': catsHead(),
  })
