/*
 * Maps the action names used by skills to the shots, stones, sounds and shakes they cause, for the
 * boss and her five fairies. An entry may read the numbers passed with the action, then creates
 * its objects at the user, around it, or at fixed places in the room. The aimed beam spans two
 * actions that share the aim stored in the user's fight state, so the action that takes the aim
 * has to run before the one that fires along it. The two end checkers decide when their skill may
 * go on: one waits for the ground, the other until the orbs are gone.
 */
import { atDifficulty, wholeDifficulty } from '../../../combatdata/byDifficulty.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer, $gameScreen, $gameSystem } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { angleToHeroine } from '../../../spawned/angleToHeroine.ts'
import { othersOnTheGround, send } from '../../../spawned/sending.ts'
import { goOn } from '../../../statem/skills/goOn.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { Game_VolmiraStone } from '../volmira/missiles.ts'
import {
  Game_DurodFairyFireProp,
  Game_DurodFairyFireRegion,
  Game_DurodFairyWaterFlower,
  Game_DurodFairyWoodSpike,
  Game_DurodFairyWoodTrunk,
} from './fairyShots.ts'
import { Game_DurodFireFlame, Game_DurodRecoverProp, Game_DurodStone, Game_DurodWood } from './missiles.ts'

/** Her floor, whatever lies below it. */
const floor = 816

const beam = { head: '_head', pieces: 21 } as const
const laserSounds = [1, 2, 3, 4, 5].map(number => `durod_fairy_laser${number}`)
const hearLaser = action(0, user => user.playPlayerRoundSe(randomElement(laserSounds)!))

/** One beam along the aim that the skill has taken, and it keeps that aim. */
function shine(user: Game_CharacterBase, kind: string): void {
  // Read, never changed here: a warning beam and the real one turn the same way as long as no new
  // aim is taken between them.
  const aim = user.fightState._bodyAttackParameterA
  const piece = (name: string, order = 0, count = 0) => {
    const bullet = user.createBulletDirectly(user.px, user.py, name, order, count)
    const path = bullet.data()?.path[0]
    if (path) {
      bullet._pathActiveDatas[path.end] = {}
      // `||` and not `??`: a path opacity of 0 counts as unset too and gives a fully opaque piece.
      bullet.setOpacity(path.f || 255)
    }
    bullet.setRotation(aim)
  }
  // The head goes without order or count; the 21 pieces of the shaft carry their index, 0 to 20,
  // and the total.
  piece(kind + beam.head)
  for (let i = 0; i < beam.pieces; i++) piece(kind, i, beam.pieces)
}

function aimAtHer(user: Game_CharacterBase): void {
  const aim = angleToHeroine(user.physicsCenterX(), user.physicsCenterY())
  // The quarter turn is taken off here, once, because shine uses the stored value as the rotation
  // just as it is.
  user.fightState._bodyAttackParameterA = aim - Math.PI / 2
}

const fanAngle = 0.7
const crash = { power: 4, speed: 20, steps: 30, stagger: 75, throwsUp: -14, stonesApart: 150 } as const

/**
 * While the user is still in the air this returns without effect and the skill is not told to go
 * on. On landing, goOn comes first, then the shake, the blow to those on the ground and the
 * falling stones.
 */
function bringDownCeiling(user: Game_CharacterBase): void {
  if (!user.isGrounding()) return
  goOn(user, '')
  $gameScreen.startShake(crash.power, crash.speed, crash.steps)
  playNormalSe('Explosion1')
  for (const other of othersOnTheGround(user)) {
    // Whoever is invincible is neither staggered nor thrown up.
    if (other.isInvincible()) continue
    other.requestStagger(crash.stagger, 0, 0, false)
    other._vy = crash.throwsUp
  }
  // The stones lie evenly about the heroine's position. If wholeDifficulty() gives 1, count is 3
  // and they are sent at -150, 0 and 150 pixels from her; with a count of 2 it is -75 and 75, so
  // none is right above her.
  const count = wholeDifficulty() + 2
  for (let i = 0; i < count; i++)
    send(new Game_VolmiraStone(), $gamePlayer.px + (i - (count - 1) / 2) * crash.stonesApart, user.py)
}

/** Where orbs come from, and from which difficulty on. */
const orbs = [
  [-1, -500, 0],
  [-1, 500, 0],
  [0, 0, 500],
  [1, 0, -500],
] as const

/**
 * The first number of a row is the lowest difficulty that gets that orb: -1 gets the two at the
 * sides, 0 and 0.5 add the one below, 1 adds the one above. The orbs are given the user's event
 * id.
 */
function callOrbs(user: Game_CharacterBase): void {
  for (const [from, x, y] of orbs)
    if ($gameSystem.difficulty() >= from)
      send(new Game_DurodRecoverProp(user.eventId()), user.physicsCenterX() + x, user.physicsCenterY() + y)
  playNormalSe('durod_gold')
}

const spikesApart = 72

function growWood(): void {
  // Rounded up so that the row reaches the right edge: 1000 pixels give 14 spikes, the last at
  // 936. Only the first may sound, or the same noise would play once for each spike.
  for (let i = 0; i < Math.ceil($gameMap.pixelWidth() / spikesApart); i++) {
    const spike = new Game_DurodWood()
    spike.setSeEnabled(i === 0)
    send(spike, i * spikesApart, floor)
  }
}

/** Two rows low, five high: between them there is room for who jumps. */
const iceRows = [740, 700, ...[0, 1, 2, 3, 4].map(row => 500 - 90 * row)]
const iceComesFrom = 143
/** Steps from one wall of ice to the next. */
const iceEvery: ReadonlyMap<number, number> = new Map([
  [-1, 100],
  [0, 70],
  [0.5, 100],
  [1, 35],
])

function sendIce(user: Game_CharacterBase, frame: number): void {
  // Lets one step through in each interval. With an interval of 35 and a deltaTime of 1, frames 0,
  // 35 and 70 pass, while frame 36 leaves a remainder of 1 and returns. Comparing with deltaTime
  // instead of 0 still catches the step when the remainder isn't exactly 0.
  if (frame % atDifficulty(iceEvery) >= user.deltaTime()) return
  for (const y of iceRows)
    user.createBulletDirectly($gameMap.pixelWidth() + iceComesFrom, y, 'durod_ice_spike', 0, 0, true)
  playNormalSe(randomElement(['durod_ice1', 'durod_ice2', 'durod_ice3'])!)
}

/** What Durod and her five fairies do in their skills. */
export const durodActions: Readonly<Record<string, SkillAction>> = {
  durod_fairy_gold_laser_aim_ready: action(0, user => {
    // Before shine, which would otherwise draw the warning along an older aim.
    aimAtHer(user)
    shine(user, 'durod_fairy_gold_laser_ready')
  }),
  durod_fairy_gold_laser_aim: action(0, user => shine(user, 'durod_fairy_gold_laser')),
  durod_fairy_gold_laser_se: hearLaser,
  durod_fairy_gold_laser_aim_se: hearLaser,
  durod_fairy_wood_spike: action(0, () => $gameMap.createCharacter(new Game_DurodFairyWoodSpike())),
  durod_fairy_wood_trunk: action(0, user => {
    send(new Game_DurodFairyWoodTrunk(), user.px, user.py)
    user.playPlayerRoundSe('throw_pie')
  }),
  durod_fairy_water_flower: action(0, user => {
    const needle = new Game_DurodFairyWaterFlower()
    needle.setupPos(user.px, user.py)
    $gameMap.createCharacter(needle)
  }),
  durod_faire_water_se: action(0, user => user.playPlayerRoundSe('Water1')),
  durod_fairy_fire_region: action(0, user => send(new Game_DurodFairyFireRegion(), user.px, user.py)),
  durod_fairy_fire_prop: action(1, (user, [count]) => {
    // Spreads the crescents evenly about the middle: 3 of them get -0.7, 0 and 0.7, and 4 get
    // -1.05, -0.35, 0.35 and 1.05.
    for (let i = 0; i < count!; i++) {
      const crescent = new Game_DurodFairyFireProp()
      crescent.setupPos(user.physicsCenterX(), user.physicsCenterY(), (i - (count! - 1) / 2) * fanAngle)
      $gameMap.createCharacter(crescent)
    }
  }),
  durod_fairy_soil_down_attack_end_checker: action(0, bringDownCeiling),
  durod_attack_gold: action(0, callOrbs),
  durod_attack_gold_end_checker: action(0, user => {
    // Looks at the orbs on the whole map, so the skill lasts until the last of them has gone,
    // however that came about.
    if ($gameMap.madeOf(Game_DurodRecoverProp).length === 0) goOn(user, '')
  }),
  durod_attack_stone: action(3, (user, [from, x, y]) => {
    // The first number bars the stone below that difficulty, so one skill can list more stones
    // than the easier settings get. The other two are offsets from the user's centre, which
    // together with that centre give the stone its second point.
    if ($gameSystem.difficulty() < from!) return
    const [centerX, centerY] = [user.physicsCenterX(), user.physicsCenterY()]
    const stone = new Game_DurodStone()
    stone.setupPos(centerX, centerY, centerX + x!, centerY + y!)
    $gameMap.createCharacter(stone)
  }),
  durod_attack_stone_se: action(0, user => user.playPlayerRoundSe('durod_stone')),
  durod_fire_attack: action(0, user => send(new Game_DurodFireFlame(true, true), user.px, floor)),
  durod_attack_wood: action(0, growWood),
  durod_attack_water: action(0, (user, _, frame) => sendIce(user, frame)),
}
