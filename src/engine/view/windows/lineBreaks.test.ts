import { afterEach, describe, expect, it } from 'vitest'
import { $dataLanguageSystem } from '../../model/data.ts'
import { wrapInside, wrapText } from './lineBreaks.ts'

/** Every letter is one wide. */
const wrap = (text: string, width: number) => wrapText(text, width, line => line.length)

afterEach(() => $dataLanguageSystem.clear())

describe('a text that is wider than its room', () => {
  it('breaks between any two letters, but starts no line with punctuation', () => {
    expect(wrap('猫が鳴く夜に', 2)).toEqual(['猫が鳴', 'く夜に'])
    expect(wrap('猫が鳴。く夜に', 2)).toEqual(['猫が鳴。', 'く夜に'])
    expect(wrap('「猫が」、と鳴く', 2)).toEqual(['「猫が」、', 'と鳴く'])
    expect(wrap('猫が鳴く夜に。！？', 2)).toEqual(['猫が鳴', 'く夜に。！？'])
  })

  it('finishes the word first where the language has spaces', () => {
    $dataLanguageSystem.set('WAIT_SPACE_NEW_LINE', 1)
    expect(wrap('the sea yawns again', 4)).toEqual(['the sea', ' yawns', ' again'])
    expect(wrap('nobody !', 2)).toEqual(['nobody !'])
  })

  it('keeps the breaks of the writer, also an empty line, and adds none of its own beside them', () => {
    expect(wrap('猫が鳴\n\nく夜', 2)).toEqual(['猫が鳴', '', 'く夜'])
  })

  it('breaks before a line is wider than its room, if there is room for the lines', () => {
    $dataLanguageSystem.set('WAIT_SPACE_NEW_LINE', 1)
    const inside = (lines: number) =>
      wrapInside('goes first, you follow', { width: 12, lines }, line => line.length)
    expect(inside(3)).toEqual(['goes first,', 'you follow'])
    expect(inside(1)).toEqual(['goes first, you', 'follow'])
  })

  it('leaves no word alone in the last line, and cuts none in two where no spaces tell', () => {
    const inside = (text: string, width: number) => wrapInside(text, { width, lines: 3 }, line => line.length)
    expect(inside('夜に「干し魚」のお風呂へ飛び立つ。', 9)).toEqual([
      '夜に「干し魚」の',
      'お風呂へ飛び立つ。',
    ])
    expect(inside('猫がごろごろ鳴く夜。', 9)).toEqual(['猫がごろごろ', '鳴く夜。'])
    expect(inside('猫在夜里，叫了一声。', 9)).toEqual(['猫在夜里，', '叫了一声。'])
    $dataLanguageSystem.set('WAIT_SPACE_NEW_LINE', 1)
    expect(inside('jump in after them.', 16)).toEqual(['jump in', 'after them.'])
    expect(inside('unbelievably so', 12)).toEqual(['unbelievably', 'so'])
  })
})
