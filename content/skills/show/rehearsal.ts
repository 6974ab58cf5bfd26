import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { AttackFrame } from '../../../src/combatdata/skills/AttackFrame.ts'
import { SoftBreak } from '../../../src/combatdata/skills/codes.ts'
import { loadIFrame } from '../../../src/combatdata/workbook/loadIFrame.ts'
import type { Point } from '../../../src/core/UtilsGeometry.ts'
import { Direction } from '../../../src/engine/model/character/PlacedCharacter.ts'
import { DataManager } from '../../../src/engine/model/data/DataManager.ts'
import { $gameMap } from '../../../src/engine/model/game.ts'
import type { HeadlessRun } from '../../../src/engine/model/headless/HeadlessRun.ts'
import { pictureSizes } from '../../../src/engine/model/ports.ts'
import type { Game_CharacterBase } from '../../../src/model/Game_CharacterBase.ts'
import { beginYard, block, layGround } from '../../../src/physics/testing/yard.ts'
import type { Game_Bullet } from '../../../src/statem/bullets/Game_Bullet.ts'
import { bodyShape } from '../../../src/statem/hits/attackShape.ts'
import { performerOf } from './performer.ts'

const content = fileURLToPath(new URL('../../../build/content/', import.meta.url))
const start = { x: 2000, floor: 900, inAir: 200 }
const longest = 400

/** A frame of a picture. All places are pixels from where the feet were at the start. */
export interface Sight {
  picture: string
  frame: number
  x: number
  y: number
}

export interface Shot extends Sight {
  shape: Point[]
  strikes: boolean
}

/** What can be seen after one step. */
export interface Step {
  number: number
  /** "" when it is over. */
  skill: string
  user: Sight
  body: Point[]
  blows: Point[][]
  shots: Shot[]
}

export interface Rehearsal {
  steps: Step[]
  /** How high the feet were above the floor at the start. */
  height: number
}

/** Lets whoever the skill was written for carry it out, alone on a wide floor, as the game would. */
export async function rehearse(name: string): Promise<Rehearsal> {
  const game = await setStage()
  const { image, moveimage, jumpimage, softBreak } = AttackFrame.info(name)!
  const isForAir = (!image && !moveimage && jumpimage !== '') || softBreak === SoftBreak.downSmash
  const height = isForAir ? start.inAir : 0
  const user = performerOf(image || moveimage || jumpimage)
  user.placeAt(start.x, start.floor - height)
  user.setDirection(Direction.right)
  game.steps(isForAir ? 2 : 20)

  const origin = { x: user.px, y: user.py }
  if (!user.requestBodyAttack(name)) throw new Error(`"${name}" can't begin here`)
  const steps: Step[] = []
  do {
    $gameMap._attackBox = []
    game.step()
    steps.push(stepOf(user, origin, steps.length + 1))
  } while (steps.length < longest && (user.isBodyAttacking() || $gameMap.bullets().length > 0))
  return { steps, height }
}

/** The real workbook and pictures, and else nothing but a floor. */
async function setStage(): Promise<HeadlessRun> {
  const game = beginYard()
  layGround(block(-9000, start.floor, 9000, start.floor + 200))
  $gameMap.showHitBoxes()
  DataManager.setReader(path => readFile(join(content, path)))
  await loadIFrame()
  const sizes = (await DataManager.readJson('data/pictures.json')) as object
  for (const [picture, size] of Object.entries(sizes)) pictureSizes.set(picture, size)
  return game
}

function stepOf(user: Game_CharacterBase, origin: Point, number: number): Step {
  const relative = (points: readonly Point[]) =>
    points.map(({ x, y }) => ({ x: x - origin.x, y: y - origin.y }))
  const sightOf = ({ px, py }: Game_CharacterBase, picture: string, frame: number): Sight => ({
    picture,
    frame,
    x: px - origin.x,
    y: py - origin.y,
  })
  return {
    number,
    skill: user.fightState._bodyAttacking,
    user: sightOf(user, user.characterName(), user.framePos()),
    body: relative(bodyShape(user)),
    blows: $gameMap._attackBox.map(relative),
    shots: ($gameMap.bullets() as Game_Bullet[]).map(bullet => ({
      ...sightOf(bullet, bullet.image(), 0),
      shape: relative(bodyShape(bullet)),
      strikes: isStriking(bullet),
    })),
  }
}

const isStriking = (bullet: Game_Bullet) =>
  bullet.data()!.attackTime.some(({ start, end }) => start <= bullet._time && bullet._time <= end)
