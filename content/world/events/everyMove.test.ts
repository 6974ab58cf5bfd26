import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer } from '../../../src/engine/model/game.ts'
import { State } from '../../../src/statem/machine/states.ts'
import { tobrel } from '../../skills/tobrel.ts'
import { asZozuz } from '../../skills/zozuz.ts'
import { switches } from '../switches.ts'
import { Witness } from './testing/Witness.ts'

const [pond, well, wood, mine, clouds] = [3, 4, 7, 11, 14]
const droppingUrchin = 50
const fastDash = 15

/** Of those skills, two belong to what she sets loose, one never runs, and the cannon stands in the mine. */
const notHere = ['fake_terrain', 'zxc_fish2_p', 'zxc_fish4', 'in_cannon']
const skills = Object.keys({ ...tobrel, ...asZozuz }).filter(name => !notHere.includes(name))
/** She shivers only in the snow, and nobody falls today. */
const elsewhere: readonly string[] = ['unknown', 'dead', 'shivering']
const states = Object.keys(State).filter(name => !elsewhere.includes(name))
const forms = [
  ';angora_cat_move',
  ';yuro_move',
  ';yuro_and_dunmoth',
  ';angora_cat_move2',
  ';yuro_with_rabbit_doll',
  ';vozi_move',
]
const others = ['fast run', 'great jump', 'slow time', 'standing, upside down', 'rising, upside down']

/** Lends her what she finds elsewhere. Nobody is in her way, and nobody talks to her. */
async function begin(map: number, x: number, y: number): Promise<Witness> {
  const witness = await Witness.at(map, x, y)
  witness.run(`
    const actor = $gamePlayer.actor()
    for (let stone = 0; stone < 8; stone++) actor.unlockStones(stone)
    for (let weapon = 0; weapon < 4; weapon++) actor.unlockWeapons(weapon)
    actor.addConsumables(0)
    $gamePlayer.battleObject().zp = 200
    for (const id of [1, 19]) for (const end of ['A', 'B']) $gameSelfSwitches.set([${map}, id, end], true)
    for (const event of $gameMap.events()) if (event.battleObject()?.isMonster) event.battleObject().hp = 0`)
  return witness
}

async function throughTheWood(): Promise<Witness> {
  const she = await begin(wood, 3.5, 9)
  she.run(`for (const id of [${switches.eveningBegan}, ${switches.cloudsOpen}]) $gameSwitches.set(id, true)`)
  for (let step = 0; step < 60; step++) she.step(...(step % 10 < 5 ? ['attack'] : []))
  she.use('up', 'attack')
  she.walkTo(6)
  for (const keys of [
    ['right', 'bullet'],
    ['left', 'right', 'bullet'],
  ]) {
    she.step(...keys)
    she.wait(2)
    she.use('attack')
    she.rest()
  }
  for (let step = 0; step < 30; step++) she.step('down', 'right')
  she.use('down', 'attack')
  she.use('down')
  she.step('down', 'bullet')
  she.step('down')
  she.step('down')
  she.use('down', 'attack')
  for (let step = 0; step < 130; step++) she.step('down', 'attack')
  she.use('down')

  // up the ledge, and down from it faster than she can run
  she.walkTo(9.4)
  she.jumpTo(10.6)
  she.walkTo(13)
  she.rest()
  she.step('right', 'bullet')
  she.wait(4)
  she.jumpTo(16)
  for (let step = 0; step < 130; step++) she.step('attack')
  she.use()
  // thorns
  she.until(() => $gamePlayer.isStagger(), 'right')
  she.rest()
  she.walkTo(16)
  she.jumpTo(18.9, 'twice')
  she.use('zxc')

  // up twice, and down on the floor
  she.use('subattack')
  she.use('subattack')
  she.use('down', 'subattack')
  she.rest()
  she.walkTo(19.6)
  she.jumpTo(24, 'twice')
  she.run('$gamePlayer.battleObject().hp = 50')
  she.use('item')
  she.walkTo(37)
  she.rest()
  she.use('cfish')
  she.use('zxc')
  she.use('up', 'subattack')
  she.step('jump')
  she.wait(8)
  she.use('down', 'attack')
  she.rest()

  // off the wall of the hill, and by planks into the top of the old tree
  she.walkTo(33.7)
  she.step('jump', 'left')
  she.until(() => $gamePlayer.pstate() === State.wallSliding, 'jump', 'left')
  she.step('left')
  for (let step = 0; step < 12; step++) she.step('jump', 'right')
  she.until(() => $gamePlayer.isGrounding(), 'right')
  she.walkTo(37)
  she.rest()
  she.run('$gamePlayer.startHyperJump()')
  she.jumpTo(36.5)
  she.jumpTo(33)
  she.jumpTo(30.8, 'twice')
  for (let step = 0; step < 14; step++) she.step('jump', 'left')
  she.until(() => $gameMap.mapId() === clouds)
  she.until(() => $gamePlayer.isGrounding(), 'left')
  expect([$gameMap.mapId(), $gamePlayer.py]).toEqual([clouds, 26 * 96])
  return she
}

async function throughThePond(): Promise<Witness> {
  const she = await begin(pond, 24, 5)
  she.run(`$gameMap.event(${droppingUrchin}).erase()`)
  she.run(`$gamePlayer.actor().unlockOrnaments(${fastDash}); $gamePlayer.actor().changeOrnament(${fastDash})`)
  she.use('cfish')
  she.use('cfish')
  she.rest()
  she.use('left', 'zxc')
  she.walkTo(14)
  she.rest()
  she.use('subattack')
  she.use('subattack')
  for (const keys of [['right'], ['left', 'right'], ['down']]) {
    she.rest()
    she.run('$gamePlayer.startHyperDash()')
    she.step(...keys.filter(key => key === 'down'))
    she.use('bullet', ...keys)
  }
  she.rest()
  she.use('cfish')
  she.use('zxc')
  she.wait(60)
  she.use('zxc')

  // standing on her head
  she.run('$gamePlayer.setInvertMode(true)')
  she.until(() => $gamePlayer.isGrounding())
  for (let step = 0; step < 90; step++) she.step('left', ...(step % 30 < 20 ? ['jump'] : []))
  she.until(() => $gamePlayer.isGrounding())
  she.use('attack')
  she.run('$gamePlayer.setInvertMode(false)')
  she.wait(10)
  she.until(() => $gamePlayer.isGrounding())

  for (let form = 1; form <= 6; form++) {
    she.run(`$gamePlayer.setAngoraCat(${form})`)
    for (let step = 0; step < 60; step++) she.step('right', ...(step === 20 ? ['jump'] : []))
    she.rest()
    if (form < 6) she.run('$gamePlayer.setAngoraCat(0)')
  }
  she.run('$gamePlayer.battleObject().zp = 200; $gamePlayer.battleObject().hp = 50')
  for (const keys of [
    ['attack'],
    ['up', 'attack'],
    ['down', 'attack'],
    ['subattack'],
    ['up', 'subattack'],
    ['down', 'subattack'],
    ['bullet'],
    ['left', 'right', 'bullet'],
    ['zxc'],
    ['up', 'zxc'],
    ['item'],
  ]) {
    she.use(...keys)
    she.rest()
  }
  for (const key of ['attack', 'subattack']) {
    she.step('jump')
    she.wait(8)
    she.use('down', key)
    she.rest()
  }
  return she
}

async function throughTheWell(): Promise<Witness> {
  const she = await begin(well, 10, 6)
  for (const x of [8.5, 9.8]) {
    she.walkTo(x)
    she.use('down', 'subattack')
  }
  expect([$gamePlayer.isGrounding(), $gamePlayer.py]).toEqual([true, 22 * 96])
  // up like a bubble, and down by striking what is above
  she.use('subattack')
  she.walkTo(4.5)
  she.step('jump')
  she.until(() => $gamePlayer.vy === 0, 'jump')
  she.use('up', 'attack')
  she.until(() => $gamePlayer.isGrounding())

  she.run('$gamePlayer.setAngoraCat(6)')
  for (const keys of [['right', 'bullet'], ['left', 'right', 'bullet'], ['subattack'], ['up', 'zxc']]) {
    she.rest()
    she.run('$gamePlayer.startHyperDash(); $gamePlayer.battleObject().zp = 100')
    she.use(...keys)
  }
  // a lion blows out of the way on, until it is struck
  she.walkTo(16.5)
  she.use('up', 'attack')
  she.until(() => $gameMap.mapId() !== well, 'right')
  expect($gameMap.mapId()).toBe(mine)
  return she
}

test('over the wood into the clouds, through the pond and the well, she does all that she can do', async () => {
  const seen = new Set<string>()
  for (const [name, way] of Object.entries({ throughTheWood, throughThePond, throughTheWell })) {
    const she = await way()
    she.keep(name)
    for (const move of she.seen) seen.add(move)
  }
  expect([...skills, ...states, ...forms, ...others].filter(move => !seen.has(move))).toEqual([])
})
