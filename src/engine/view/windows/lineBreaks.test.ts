/*
 * Checks where wrapText ends its lines. The measure counts characters, so a width of 2 means two
 * letters, and each expected array shows how far a line runs on past that.
 */
import { afterEach, describe, expect, it } from 'vitest'
import { $dataLanguageSystem } from '../../model/data.ts'
import { wrapText } from './lineBreaks.ts'

/** Every letter is one wide. */
const wrap = (text: string, width: number) => wrapText(text, width, line => line.length)

// The language flag that one test sets would otherwise change how the next ones break.
afterEach(() => $dataLanguageSystem.clear())

describe('a text that is wider than its room', () => {
  it('breaks between any two letters, but starts no line with punctuation', () => {
    // Three letters are the first that exceed 2, so the line ends there.
    expect(wrap('猫が鳴く夜に', 2)).toEqual(['猫が鳴', 'く夜に'])
    expect(wrap('猫が鳴。く夜に', 2)).toEqual(['猫が鳴。', 'く夜に'])
    expect(wrap('「猫が」、と鳴く', 2)).toEqual(['「猫が」、', 'と鳴く'])
    expect(wrap('猫が鳴く夜に。！？', 2)).toEqual(['猫が鳴', 'く夜に。！？'])
  })

  it('finishes the word first where the language has spaces', () => {
    $dataLanguageSystem.set('WAIT_SPACE_NEW_LINE', 1)
    // Too wide after "the s", it goes on to the space, which begins the next line.
    expect(wrap('the sea yawns again', 4)).toEqual(['the sea', ' yawns', ' again'])
    expect(wrap('nobody !', 2)).toEqual(['nobody !'])
  })

  it('keeps the breaks of the writer, also an empty line, and adds none of its own beside them', () => {
    expect(wrap('猫が鳴\n\nく夜', 2)).toEqual(['猫が鳴', '', 'く夜'])
  })
})
