import { beforeAll, describe, expect, it } from 'vitest'
import { ImageFrame, type ImageFrameData } from '../engine/model/data/ImageFrame.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import { pictureSizes } from '../engine/model/ports.ts'
import { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { beginMadeUpGame, madeUpMap } from '../model/testing/madeUpGame.ts'

beforeAll(() => {
  pictureSizes.set('characters/cat', { width: 60, height: 40 })
  beginMadeUpGame([madeUpMap()])
})

function cat(row: Partial<ImageFrameData> = {}): Game_CharacterBase {
  ImageFrame.load([['cat', row]])
  const character = new Game_CharacterBase()
  character.setImage('cat')
  return character
}

const frames = (character: Game_CharacterBase, steps: number) =>
  Array.from({ length: steps }, () => {
    character.updateAnimation()
    return character.framePos()
  })

describe('the picture of a character', () => {
  it.each<[string, Partial<ImageFrameData>, number[]]>([
    ['cycles', { width: 3, frameSpeed: 2 }, [0, 1, 1, 2, 2, 0, 0]],
    ['holds a cell without a time', { width: 3, frameSpeedDetail: [4, 0, 4] }, [0, 0, 0, 1, 1, 1]],
    ['stays on its last cell', { width: 2, height: 2, endOffset: 1, noCycle: true }, [1, 2, 2, 2]],
    ['plays a part of the sheet', { width: 6, startOffset: 2, endOffset: 1 }, [3, 4, 2, 3]],
    [
      'times the cells of that part',
      { width: 4, startOffset: 1, frameSpeedDetail: [1, 3, 1] },
      [2, 2, 2, 3, 1],
    ],
    ['has one cell when nothing is known about it', {}, [0, 0]],
  ])('%s', (_, row, expected) => {
    expect(frames(cat(row), expected.length)).toEqual(expected)
  })

  it('keeps to a section, and finds its way into it', () => {
    const held = cat({ width: 5 })
    held.setFrameSection(3, 3)
    expect(frames(held, 3)).toEqual([3, 3, 3])

    const further = cat({ width: 8, startOffset: 2 })
    further.setFramePos(0)
    further.setFrameSection(1, 3)
    expect([further.framePos(), ...frames(further, 6)]).toEqual([1, 2, 3, 4, 5, 3, 4])
  })

  it('plays in slow motion with the map, but not the heroine, and pauses with the physics', () => {
    const slow = cat({ width: 9 })
    $gamePlayer.setImage('cat')
    $gameMap.setDeltaTime(0.5)
    const heroine = Array.from({ length: 4 }, () => {
      $gamePlayer.updateAnimationFT()
      return $gamePlayer.framePos()
    })
    expect([frames(slow, 4), heroine]).toEqual([
      [0, 1, 1, 2],
      [1, 2, 3, 4],
    ])
    $gameMap.setDeltaTime(1)
    $gameMap.pausePhysics(1)
    expect(frames(slow, 2)).toEqual([2, 2])
    $gameMap.resumePhysics()
  })

  it('stands with its anchor on the place of the character, twice as large as its file', () => {
    const character = cat({ width: 3, anchorX: 0.25 })
    character.locate(4, 5)
    $gameMap.placeDisplay(2, 1)
    expect([character.patternWidth(), character.patternHeight()]).toEqual([40, 80])
    const feet = [(4 - 2) * 96 + 48, (5 + 1 - 1) * 96]
    expect([character.screenX(), character.screenY()]).toEqual([feet[0]! - 10 + 20, feet[1]])
    character.setMirrorLR(true)
    expect(character.screenX()).toBe(feet[0]! - 30 + 20)
    character.setImage('')
    expect([character.width, character.height]).toEqual([0, 0])
  })
})
