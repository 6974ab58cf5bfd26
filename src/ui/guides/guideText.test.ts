/*
 * Feeds texts to `readGuide` and writes each result as one string: keys in brackets after the
 * words before them, "!" for a press, and the rest behind "|".
 */
import { expect, test } from 'vitest'
import { readGuide } from './guideText.ts'

test.each([
  ['Jump with #ok#', 'Jump with [ok]|'],
  ['#left##right# to walk', '[left][right]| to walk'],
  ['Read @ok@ on, then #menu@.', 'Read [ok!] on, then [menu!]|.'],
  ['No keys at all', '|No keys at all'],
  ['Left #open', '|Left '],
  ['One #up# and an #open one', 'One [up]| and an '],
  ['', '|'],
])('%s', (text, expected) => {
  const { keys, after } = readGuide(text)
  const shown = keys.map(({ before, name, isPress }) => `${before}[${name}${isPress ? '!' : ''}]`)
  expect(`${shown.join('')}|${after}`).toBe(expected)
})
