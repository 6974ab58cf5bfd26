import { expect, test, vi } from 'vitest'
import { Ornament } from '../../combatdata/items/ornaments.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Game_FireCracker } from '../../spawned/Game_FireCracker.ts'
import { beginArena, fighter, ground, hitBox } from '../../statem/testing/arena.ts'
import './weaponActions.ts'
import { skillActions } from '../../statem/skills/skillActions.ts'
import { Game_VoziBomb } from './Game_VoziBomb.ts'
import { Game_VoziBubble } from './Game_VoziBubble.ts'
import { Game_VoziPan } from './Game_VoziPan.ts'
import type { Game_VoziProp } from './Game_VoziProp.ts'
import type { Game_VoziSeaBomb } from './Game_VoziSeaBomb.ts'
import {
  type Game_NightMareVoziBomb,
  type Game_NightMareVoziPan,
  Game_NightMareVoziProp,
} from './nightmareWeapons.ts'

const isGone = (character: Game_CharacterBase) => !$gameMap.allCharacters().includes(character)

function stepsUntil(run: HeadlessRun, isDone: () => boolean, most: number): void {
  for (let i = 0; i < most && !isDone(); i++) run.step()
  expect(isDone()).toBe(true)
}

/** Somebody at x 1000 who looks to the right and sends something out. */
function send<T extends Game_CharacterBase>(action: string) {
  const run = beginArena()
  const thrower = fighter(1000, 0)
  thrower.setDirection(Direction.right)
  skillActions.get(action)!.run(thrower, [], 0)
  $gameMap.clearReserveCharacter()
  return { run, thrower, weapon: $gameMap.dynamicCharacters().at(-1) as T }
}

const blastFrames = { width: 10, frameSpeed: 5 }

test('signs tell how to deal with what Zozuz sends out, on either side', () => {
  const { run, weapon: wave } = send<Game_VoziProp>('vozi_prop')
  const bubble = new Game_VoziBubble()
  $gameMap.createCharacter(bubble)
  skillActions.get('vozi_prop_partner')!.run($gamePlayer, [], 0)
  $gameMap.clearReserveCharacter()
  const own = $gameMap.dynamicCharacters().at(-1)!
  run.steps(2)
  expect([wave, bubble, own].map(weapon => weapon.floatingGuide() !== '')).toEqual([true, true, true])
})

test('a bomb flies, bursts on the ground, hurts once and leaves', () => {
  const { run, weapon: bomb } = send<Game_VoziBomb>('vozi_bomb_partner')
  ImageFrame.load([[';vozi_bomb_boom', blastFrames]])
  const enemy = fighter(1190, 1)
  expect([bomb.px, bomb._vx, bomb._vy]).toEqual([1040, 3, -12])
  stepsUntil(run, () => bomb._hasBoom, 200)
  run.steps(5)
  const { hp } = enemy.battleObject()
  expect(hp).toBeLessThan(100)
  stepsUntil(run, () => isGone(bomb), 300)
  expect(enemy.battleObject().hp).toBe(hp)
})

test('strokes shrink a bomb, and its blast with it', () => {
  const { run, weapon: bomb } = send<Game_VoziBomb>('vozi_bomb')
  const { t } = bomb.hitOffsets()
  expect([bomb.bombLevel(), bomb.currentBoomAttackPower()]).toEqual([5, 40])
  for (let i = 0; i < 5; i++) bomb.beHit()
  expect(bomb.hitOffsets().t).toBeLessThan(t / 4)
  run.steps(2)
  expect([bomb._hasBoom, bomb.currentBoomAttackPower()]).toEqual([true, 8])
})

test('a wet bomb waits, then bounces; strokes turn it', () => {
  const { run, weapon: bomb } = send<Game_VoziSeaBomb>('vozi_sea_bomb')
  run.steps(100)
  expect([bomb.isInvincible(), bomb.px]).toEqual([true, 1000])
  run.steps(25)
  expect([bomb._vx, bomb._vy]).toEqual([8, -8])
  bomb.requestAttackForce(-4, 3)
  run.steps(2)
  expect([bomb._vx, bomb._vy]).toEqual([-8, 8])
  stepsUntil(run, () => bomb._dirY < 0, 200)
})

test('a wave slows down with each stroke and then turns against its sender', () => {
  const { run, thrower, weapon: wave } = send<Game_VoziProp>('vozi_prop')
  thrower.battleObject().team = 1
  const speeds = [0, 1, 2].map(() => {
    run.steps(2)
    const { _vx } = wave
    wave.beHit()
    return _vx
  })
  expect(speeds).toEqual([8, 4, -12])
  expect(wave.battleTeam()).toBe($gamePlayer.battleTeam())
  run.steps(650)
  expect(isGone(wave)).toBe(true)
})

/** She wears it, next to an enemy. */
function wear(charm: number) {
  const strike = { image: ';strikes', time: 10, hit: [hitBox(60, { time: 4 }, { noHitF: true })] }
  const run = beginArena({ strike })
  const enemy = fighter(1060, 1, { deathAnimation: 3 })
  $gamePlayer.placeAt(1000, ground)
  $gamePlayer.setDirection(Direction.right)
  const { _ornaments } = $gamePlayer.actor()
  _ornaments.unlock(charm)
  _ornaments.equip(charm)
  run.steps(3)
  return { run, enemy }
}

test('with its charm an enemy whom she strikes carries one firecracker', () => {
  const { run, enemy } = wear(Ornament.firecracker)
  for (let i = 0; i < 2; i++) {
    $gamePlayer.requestBodyAttack('strike')
    run.steps(20)
  }
  const crackers = $gameMap.madeOf(Game_FireCracker)
  expect(crackers.map(cracker => cracker.targetEvent())).toEqual([enemy])
})

test('with its charm a bomb falls above her every five seconds', () => {
  const { run } = wear(Ornament.bombs)
  run.steps(300)
  const bombs = $gameMap.madeOf(Game_VoziBomb)
  expect(bombs.map(({ px }) => px)).toEqual([$gamePlayer.px])
  // taken off in the very step of a bomb, while its bar is full
  while ($gamePlayer._voziBombGenerateCounter > 0) run.step()
  $gamePlayer.actor().changeOrnament(Ornament.bombs)
  run.step()
  expect($gamePlayer.specProgressVisible()).toBe(false)
})

test('with its charm, whoever nods off bursts among its friends', () => {
  const { run, enemy } = wear(Ornament.deathBlast)
  const friend = fighter(1130, 1)
  enemy.battleObject().hp = 0
  run.steps(60)
  expect(friend.battleObject().hp).toBe(88)
})

test('a pan looks after its sender, and leaves her dizzy', () => {
  const weak = { image: ';strikes', time: 60 }
  const run = beginArena({
    vozi_pan_summon: { cd: 500, image: ';strikes', time: 9 },
    vozi_pan_normal: { image: ';strikes', jumpimage: ';strikes', time: 9 },
    vozi_weak: weak,
  })
  const owner = fighter(1000, 1)
  run.steps(2)
  skillActions.get('vozi_pan_summon')!.run(owner, [], 0)
  run.steps(3)
  const pan = $gameMap.madeOf(Game_VoziPan)[0]!
  expect(owner.battleObject()!.getBuffVal('def_up')).toBe(0.5)
  expect(owner.isAttackCD('vozi_pan_summon')).toBe(true)
  pan.requestDamage(9999)
  expect([owner.battleObject()!.getBuffVal('def_up'), owner.fightState._bodyAttacking]).toEqual([
    0,
    'vozi_weak',
  ])
})

test('a bubble catches her, shelters her, and bursts', () => {
  const run = beginArena()
  const bubble = new Game_VoziBubble()
  bubble.initPosition(3000, ground - 60)
  $gameMap.createCharacter(bubble)
  run.steps(45)
  expect([bubble.isInvincible(), $gamePlayer.isStagger()]).toEqual([true, false])
  run.steps(15)
  expect([$gamePlayer.isStagger(), $gamePlayer.isInvincible()]).toEqual([true, true])
  stepsUntil(run, () => isGone(bubble), 170)
  run.steps(3)
  expect($gamePlayer.isStagger()).toBe(false)
})

test.each([
  [0, 2],
  [0.5, 3],
])('at difficulty %d a bad dream sends %i waves; a struck one comes back', (difficulty, count) => {
  const run = beginArena()
  $gameSystem._difficulty = difficulty
  const dream = fighter(1000, 1)
  run.steps(2)
  skillActions.get('vozi_nightmare_prop')!.run(dream, [], 0)
  run.steps(2)
  const waves = $gameMap.madeOf(Game_NightMareVoziProp)
  expect(waves).toHaveLength(count)
  const up = waves[1]!
  expect(up.vy).toBeLessThan(0)
  for (let i = 0; i < 3; i++) up.beHit()
  run.steps(3)
  expect([up.vy, up.isInvincible()]).toEqual([12, true])
})

test('a dreamt bomb waits, drifts where it is sent, and bursts only at what stands firm', () => {
  const { run, weapon: bomb } = send<Game_NightMareVoziBomb>('vozi_nightmare_bomb')
  ImageFrame.load([[';vozi_bomb_boom', blastFrames]])
  run.steps(122)
  bomb.requestAttackForce(-3, 0)
  run.steps(2)
  expect([bomb.isInvincible(), bomb._vx, bomb._vy]).toEqual([false, -0.75, -0.75])
  const shelf = fighter(bomb.px, 0)
  shelf.fix = true
  shelf.placeAt(bomb.px, bomb.py - bomb.hitOffsetT() - 4)
  stepsUntil(run, () => bomb._hasBoom, 60)
  expect(bomb.currentBoomAttackPower()).toBe(40)
})

test('a thrown pan stands still with whom it strikes, and comes back', () => {
  const { run, thrower, weapon: pan } = send<Game_NightMareVoziPan>('vozi_throw_pan')
  thrower.battleObject().team = 1
  const far = pan.px
  const victim = fighter(far + 90, 0)
  stepsUntil(run, () => victim.isStagger(), 20)
  run.steps(140)
  expect([victim.isStagger(), pan.isStagger()]).toEqual([true, true])
  stepsUntil(run, () => isGone(pan), 80)
})

test.each([1, 0.5])('at time scale %d a thrown pan slows down as quickly', scale => {
  const { run, weapon: pan } = send<Game_NightMareVoziPan>('vozi_throw_pan')
  vi.spyOn(pan, 'deltaTime').mockReturnValue(scale)
  const speed = pan._currentV
  run.step()
  expect(speed - pan._currentV).toBeCloseTo(0.8)
})
