/*
 * Checks the message drawn from each kind of thrown value, even an object without a prototype,
 * which String() can't convert.
 */
import { expect, test } from 'vitest'
import { describeFailure } from './CrashScreen.ts'

test.each([
  [new RangeError('too far'), 'too far'],
  ['the sea is shut', 'the sea is shut'],
  [undefined, 'undefined'],
  [Object.create(null), '[object Object]'],
])('whatever was thrown has something to say: %o', (thrown, message) => {
  expect(describeFailure(thrown).message).toBe(message)
})
