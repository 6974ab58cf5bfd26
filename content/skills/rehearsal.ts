import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { battleObjects } from '../../src/combatdata/battleObjects.ts'
import { Game_BattleObject } from '../../src/combatdata/Game_BattleObject.ts'
import { AttackFrame } from '../../src/combatdata/skills/AttackFrame.ts'
import type { BattleObjectTemplate } from '../../src/combatdata/templates/template.ts'
import { loadIFrame } from '../../src/combatdata/workbook/loadIFrame.ts'
import type { Point } from '../../src/core/UtilsGeometry.ts'
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import { pictureSizes } from '../../src/engine/model/ports.ts'
import type { Game_CharacterBase } from '../../src/model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../../src/model/Game_CharacterDynamicCreate.ts'
import { $gameMap, $gamePlayer } from '../../src/model/globals.ts'
import { beginYard, block, layGround } from '../../src/physics/testing/yard.ts'
import type { Game_Bullet } from '../../src/statem/bullets/Game_Bullet.ts'

const content = fileURLToPath(new URL('../../build/content/', import.meta.url))
const start = { x: 2000, floor: 900, inAir: 200 }
const longest = 400

/** What is on the stage: a frame of a picture, a shape, and whether it hurts. Places are pixels from the first one. */
export interface Sight {
  picture: string
  frame: number
  x: number
  y: number
}

export interface Shot extends Sight {
  /** The same bullet in all steps. */
  bullet: object
  shape: Point[]
  strikes: boolean
}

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
  const game = beginYard()
  layGround(block(-9000, start.floor, 9000, start.floor + 200))
  DataManager.setReader(path => readFile(join(content, path)))
  await loadIFrame()
  const sizes = (await DataManager.readJson('data/pictures.json')) as Record<
    string,
    { width: number; height: number }
  >
  for (const [picture, size] of Object.entries(sizes)) pictureSizes.set(picture, size)

  const { image, moveimage, jumpimage, softBreak } = AttackFrame.info(name)!
  const smashes = softBreak === 2
  const height = image || moveimage ? (smashes ? start.inAir : 0) : jumpimage ? start.inAir : 0
  const user = userOf(image || moveimage || jumpimage)
  user.placeAt(start.x, start.floor - height)
  user.setDirection(6)
  game.steps(height > 0 ? 2 : 20)
  const [left, top] = [user.px, user.py]

  // without the pause for its picture
  user.checkZXCOnceMap = () => false
  $gameMap.showHitBoxes()
  if (!user.requestBodyAttack(name)) throw new Error(`"${name}" can't begin here`)
  const steps: Step[] = []
  const relative = (points: readonly Point[]) => points.map(({ x, y }) => ({ x: x - left, y: y - top }))
  while (
    steps.length < longest &&
    (user.isBodyAttacking() || $gameMap.bullets().length > 0 || steps.length === 0)
  ) {
    $gameMap._attackBox = []
    game.step()
    steps.push({
      number: steps.length + 1,
      skill: user.fightState._bodyAttacking,
      user: { picture: user.characterName(), frame: user.framePos(), x: user.px - left, y: user.py - top },
      body: relative(bodyOf(user)),
      blows: $gameMap._attackBox.map(relative),
      shots: ($gameMap.bullets() as Game_Bullet[]).map(bullet => ({
        bullet,
        picture: bullet.image(),
        frame: 0,
        x: bullet.px - left,
        y: bullet.py - top,
        shape: relative(bullet.vertices!.map(({ x, y }) => ({ x: bullet.px + x, y: bullet.py + y }))),
        strikes: !!bullet
          .data()
          ?.attackTime.some(({ start, end }) => start <= bullet._time && bullet._time <= end),
      })),
    })
  }
  $gameMap.showHitBoxes(false)
  return { steps, height }
}

function bodyOf(user: Game_CharacterBase): Point[] {
  const { l, t, r, b } = user.hitOffsets()
  return [
    { x: user.px - l, y: user.py - t },
    { x: user.px + r, y: user.py - t },
    { x: user.px + r, y: user.py + b },
    { x: user.px - l, y: user.py + b },
  ]
}

/** The heroine herself, or somebody made from the template whose pictures are called most like this one. */
function userOf(picture: string): Game_CharacterBase {
  const likeness = ([, template]: [number, BattleObjectTemplate]) => {
    const { standingImage = '' } = template
    if (standingImage === picture) return Number.POSITIVE_INFINITY
    return alikeness(standingImage, picture) + (isFigure(template) ? figuresFirst : 0)
  }
  const [template] = [...battleObjects].sort((a, b) => likeness(b) - likeness(a))
  const id = template![0]
  const heroine = $gamePlayer.battleObject()
  if (id === heroine._templateId) {
    heroine.zp = heroine.mzp
    return $gamePlayer
  }
  const user = new Game_CharacterDynamicCreate()
  user._battleObject = new Game_BattleObject(id)
  user.resetHitOffset()
  $gameMap.createCharacter(user)
  $gameMap.clearReserveCharacter()
  return user
}

/** Shots and things look the same whatever they do. */
function isFigure(template: BattleObjectTemplate): boolean {
  const poses = Object.entries(template).filter(([field]) => field.endsWith('Image'))
  return new Set(poses.map(([, picture]) => picture)).size > 1
}
const figuresFirst = 1000

function alikeness(a: string, b: string): number {
  let count = 0
  while (count < a.length && a[count] === b[count]) count++
  return count
}
