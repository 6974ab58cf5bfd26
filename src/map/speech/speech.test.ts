import { expect, test } from 'vitest'
import { $gamePlayer } from '../../engine/model/game.ts'
import { beginMadeUpGame, enterStories, madeUpMap } from '../../model/testing/madeUpGame.ts'

test('she says one line after the other, each as long as it takes to read', () => {
  enterStories({ 7: ['Hm.', 'Zzz'] })
  const run = beginMadeUpGame([madeUpMap()])
  $gamePlayer.requestFloatMessage(7)
  expect([$gamePlayer.floatMessage(), $gamePlayer.floatMessageLetters()]).toEqual(['Hm.', 1])
  run.steps(8)
  expect($gamePlayer.floatMessageLetters()).toBe(3)
  run.steps(155)
  expect($gamePlayer.floatMessage()).toBe('Zzz')
  run.steps(163)
  expect($gamePlayer.floatMessage()).toBe('')
})

test('whoever has something new to say ends her line first', () => {
  enterStories({ 7: ['Hm.', 'Never.'], 8: ['Fish!'] })
  const run = beginMadeUpGame([madeUpMap()])
  $gamePlayer.requestFloatMessage(7)
  run.steps(20)
  $gamePlayer.requestFloatMessage(8)
  run.steps(140)
  expect($gamePlayer.floatMessage()).toBe('Hm.')
  run.steps(4)
  expect([$gamePlayer.floatMessage(), $gamePlayer.floatMessageLetters()]).toEqual(['Fish!', 1])
})
