/*
 * Writes the second film as a table of steps for storyBoard. The nights and the day are played in
 * layer 2. The run is laid into layers 0 and 1 beneath it, sky and ground apart, so that the
 * ground can slide with its figures while the sky stays. For the chair, both of these go up and
 * layer 2, emptied and reset, comes in from below. The helpers walks and turns only change
 * pictures, which must therefore be on layer 2 already.
 */
import { view } from '../../engine/model/ports.ts'
import { again, fadeTo, once, step, tilt } from './motions.ts'
import {
  awakening,
  behindAll,
  clouds,
  lowered,
  meadow,
  middle,
  onFeet,
  onTheHill,
  playing,
  show,
  stripLength,
} from './pieces.ts'
import { type Operation, type StoryRecord, storyBoard } from './StoryRecord.ts'

const floor = 615
/**
 * Each picture that takes this adds its own frameSpeed. The frames are files numbered after src:
 * story10_tobrel2 plays story10_tobrel21 to story10_tobrel23, which Scene_Story2 names in
 * preloadItems, so a change of frameCount concerns that list too.
 */
const toAndFro = { spriteType: 'keyframe_reverse', frameCount: 3 } as const

/** Dode gets up, sits down, and gets up: how she came to stand before the last door. */
export function laterBoard(): StoryRecord[] {
  const { width, height } = view
  const x = middle()
  const y = height / 2

  // The duration ends where the next order begins: 340 + 140 is 480, when both turn, and 510 + 190
  // is 700, when both are deleted.
  const walks = (name: string, to: number, duration: number): Operation => ({
    op: 'modify',
    name,
    gid: 2,
    animation: once(step('x', to, duration)),
  })
  // On its way between 1 and -1, scale x passes through 0, so the picture grows narrow and opens
  // again mirrored. The 30 steps fit between the walks, from 310 to 340 and from 480 to 510.
  const turns = (name: string, side: 1 | -1): Operation => ({
    op: 'modify',
    name,
    gid: 2,
    animation: once(step('x', side, 30)),
    animationTarget: 'scale',
  })
  /** On one side of her head what she would like, on the other what she ought to. */
  const thoughts = (number: 1 | 2 | 3, beside: number, above: number): Operation[] =>
    (['left', 'right'] as const).map(side => {
      // Mirrors the pair about x: with 176 for beside, the left balloon lies at x - 176 and the
      // right one at x + 176.
      const way = side === 'left' ? -1 : 1
      // Only the third pair moves. The rotation it is shown with equals the second value of its
      // tilt: 0.3 radians for the left balloon, about 17 degrees, and -0.3 for the right one.
      const leaning = number === 3 ? { animation: tilt('rotation', 0.3 * way, -0.3 * way, 70) } : {}
      return show(
        `story11_${side}_balloon${number}`,
        2,
        { x: x + way * beside, y: above, zIndex: 2, rotation: number === 3 ? -0.3 * way : 0 },
        leaning,
      )
    })

  // During the run, x is counted inside layer 1, which itself slides to -1180 from 1350 to 1650:
  // story10_tobrel2 arrives at 1510, which is 330 on the screen. story10_no covers the same 1080
  // in the same 300 steps and so stays 90 ahead. Layer 2 is emptied at 1350, 20 steps after its
  // hole is done, but it needs the groupreset at 2035 before it is used again, or the filter would
  // still lie on the chair scene.
  return storyBoard({
    // a night, and another
    0: [{ op: 'bgm', name: 'boss_dode_p1' }, ...awakening('story9_sky', 2)],
    20: [meadow('story9_grass', 2, 3)],
    40: [...clouds('story9_cloud', 2, 370), lowered('story9_moon', 2, { x: x - 249, y: 170 }, 35)],
    100: [
      show(
        'story9_dode',
        2,
        { x: width + 150, y: floor, zIndex: 4 },
        { ...onFeet, ...playing, frameSpeed: 17, animation: once(step('x', x - 330, 210)) },
      ),
      show(
        'story9_yuro',
        2,
        { x: width + 460, y: 150, zIndex: 4 },
        { animation: once(step('x', x - 20, 210)) },
      ),
      { op: 'modify', name: 'story9_yuro', gid: 2, animation: tilt('rotation', 0.3, -0.3, 60) },
    ],
    310: [turns('story9_dode', -1), turns('story9_yuro', -1)],
    340: [walks('story9_dode', x + 480, 140), walks('story9_yuro', x + 200, 140)],
    480: [turns('story9_dode', 1), turns('story9_yuro', 1)],
    510: [walks('story9_dode', -200, 190), walks('story9_yuro', -200, 190)],
    700: ['story9_dode', 'story9_yuro'].map((name): Operation => ({ op: 'delete', name, gid: 2 })),

    // a day
    840: [
      show(
        'story1_sun',
        2,
        { x: -200, y: 170, zIndex: 1 },
        { animation: once(step('x', x - 249, 40, 'easeOutQuart', { delay: 30 })) },
      ),
      {
        op: 'modify',
        name: 'story9_moon',
        gid: 2,
        animation: once(step('x', width + 200, 40, 'easeInQuad')),
      },
      show('story1_sky', 2, { x, y, zIndex: 0, alpha: 0 }, { ...behindAll, animation: fadeTo(1, 40) }),
      show(
        'story1_grass',
        2,
        { x, y: height - 150, zIndex: 3, alpha: 0 },
        { ...behindAll, animation: fadeTo(1, 40) },
      ),
      ...onTheHill('story9_tobrel', 2, x + 60, 0.08),
      ...onTheHill('story9_suvika', 2, x + 350, -0.08),
    ],
    980: [
      { op: 'delete', name: 'story9_moon', gid: 2 },
      show(
        'story9_dode3',
        2,
        { y: height + 20, zIndex: 4 },
        { ...onFeet, animation: once(step('x', 80, 60, 'easeOutQuart', { from: -320 })) },
      ),
    ],
    1040: [show('story9_hint', 2, { x: 370, y: 390, zIndex: 5 }, { animation: tilt('alpha', 0, 1, 40) })],

    // a run
    1240: [
      { op: 'groupCircleMaskFilter', gid: 2, maskTime: 90 },
      show('story10_sky', 0, { x, y, zIndex: 0 }, behindAll),
      show('story10_moon', 0, { x: x + 60, y: 130, zIndex: 1 }, { noBevel: true }),
      show(
        'story10_cloud',
        0,
        { x, y, zIndex: 2, _width: width, _height: height },
        {
          ...behindAll,
          spriteType: 'tiling',
          animation: again(step('x', -stripLength, stripLength * 2, 'linear', { from: 0 })),
          animationTarget: 'origin',
        },
      ),
      show('story10_ground', 1, { x: 0, y: 0, zIndex: 0 }, { ...behindAll, anchor: { x: 0, y: 0 } }),
      show('story10_suvika', 1, { x: 2010, y: floor - 10, zIndex: 1 }, onFeet),
      show('story10_tobrel', 1, { x: 430, y: floor, zIndex: 2 }, onFeet),
      show(
        'story10_dode',
        1,
        { x: -88, y: floor, zIndex: 1 },
        { ...onFeet, ...toAndFro, frameSpeed: 17, animation: once(step('x', 742, 400)) },
      ),
      show('story10_yuro', 1, { x: 70, y: 140, zIndex: 1 }, { animation: once(step('x', 900, 400)) }),
    ],
    1350: [
      { op: 'groupdel', gid: 2 },
      { op: 'delete', name: 'story10_tobrel', gid: 1 },
      show(
        'story10_tobrel2',
        1,
        { x: 430, y: floor, zIndex: 2 },
        { ...onFeet, ...toAndFro, frameSpeed: 25, animation: once(step('x', 1510, 300)) },
      ),
      show('story10_no', 1, { x: 520, y: 230, zIndex: 3 }, { animation: once(step('x', 1600, 300)) }),
      { op: 'groupAnimation', gid: 1, animation: once(step('x', -1180, 300)) },
    ],
    1640: [
      { op: 'delete', name: 'story10_dode', gid: 1 },
      { op: 'delete', name: 'story10_yuro', gid: 1 },
      show(
        'story10_dode2',
        1,
        { x: 742, y: floor, zIndex: 3 },
        { ...onFeet, ...toAndFro, frameSpeed: 18, animation: once(step('x', 1450, 60)) },
      ),
    ],
    1650: [
      { op: 'delete', name: 'story10_tobrel2', gid: 1 },
      { op: 'delete', name: 'story10_no', gid: 1 },
      show(
        'story10_tobrel3',
        1,
        { x: 1510, y: 365, zIndex: 2 },
        { animation: once(step('y', 977, 90, 'easeInCubic')) },
      ),
      { op: 'modify', name: 'story10_tobrel3', gid: 1, animation: once(step('x', 1670, 90)) },
    ],
    1695: [
      { op: 'delete', name: 'story10_dode2', gid: 1 },
      show('story10_dode4', 1, { x: 1450, y: floor, zIndex: 3 }, onFeet),
      { op: 'modify', name: 'story10_tobrel3', gid: 1, src: 'story10_tobrel4' },
    ],

    // a chair
    2035: [
      ...([1, 0] as const).map(
        (gid): Operation => ({
          op: 'groupAnimation',
          gid,
          animation: once(step('y', -height, 40, 'easeInQuart')),
        }),
      ),
      { op: 'groupreset', gid: 2 },
      { op: 'groupAnimation', gid: 2, animation: once(step('y', 0, 40, 'easeInQuart', { from: height })) },
      show('story11_background', 2, { x, y, zIndex: 0 }, behindAll),
      show('story11_dode', 2, { x, y: 640, zIndex: 1 }, onFeet),
    ],
    2075: ([1, 0] as const).map((gid): Operation => ({ op: 'groupdel', gid })),
    2135: thoughts(1, 176, 262),
    2195: thoughts(2, 236, 204),
    2255: [
      ...thoughts(3, 390, 200),
      ...(['left', 'right'] as const).map((side): Operation => {
        // Shown with 0.3 * way, the opposite of the balloon behind it: on the left this picture
        // starts at -0.3 and its balloon at 0.3, and the two tilt against each other.
        const way = side === 'left' ? -1 : 1
        return show(
          `story11_${side}`,
          2,
          { x: x + way * 390, y: 190, zIndex: 3, rotation: 0.3 * way },
          { noBevel: true, animation: tilt('rotation', -0.3 * way, 0.3 * way, 70) },
        )
      }),
    ],
    2315: [show('story11_question', 2, { x, y: 110, zIndex: 4 })],
    2555: [{ op: 'groupAnimation', gid: 2, animation: fadeTo(0, 135) }, { op: 'bgm_fadeout' }],
    2690: [{ op: 'end' }],
  })
}
