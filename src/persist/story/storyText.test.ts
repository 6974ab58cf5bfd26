/*
 * Checks how a picture's name becomes a request for a text, and which lines that request finds
 * among stories entered for the test.
 */
import { expect, test } from 'vitest'
import { enterStories } from '../../model/testing/madeUpGame.ts'
import { storyTextLines, storyTextOf } from './storyText.ts'

test('the name of a picture may ask for a text, and how it looks', () => {
  expect(storyTextOf('#12#28#ffFFff#3#551717, whatever follows')).toEqual({
    storyId: '12',
    fontSize: 28,
    textColor: '#ffFFff',
    outlineWidth: 3,
    outlineColor: '#551717',
  })
  for (const file of ['cloud', '#12', '#12#28#ffffff#3', 'x#12#28#ffffff#3#551717', '#a#28#ffffff#3#551717'])
    expect(storyTextOf(file)).toBeNull()
})

test('its lines are those of the story, but for an empty one at the end', () => {
  enterStories({ 1: ['one'], 2: ['one\n\nthree'], 3: ['one\n'], 4: [''] })
  const lines = (id: number) => storyTextLines(storyTextOf(`#${id}#28#fff#0#000`)!)
  // Story 4 has one empty line and story 5 was never entered, so both give nothing.
  expect([1, 2, 3, 4, 5].map(lines)).toEqual([['one'], ['one', '', 'three'], ['one'], [], []])
})
