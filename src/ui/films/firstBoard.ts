/*
 * Writes the whole first film as one table of steps, which storyBoard turns into a row of records
 * with the waiting times between them. Where two scenes are on the screen together, they lie in
 * different layers: the next one is laid into a free layer while an effect or a movement takes the
 * old one away, and afterwards groupdel clears the pictures and groupreset the filters and the
 * place. Later records find a picture by its name and layer, so both must match those it was shown
 * with.
 */
import { NoiseFilter } from 'pixi.js'
import { view } from '../../engine/model/ports.ts'
import { again, fadeTo, once, step, swing, tilt } from './motions.ts'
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
} from './pieces.ts'
import { type Operation, type StoryRecord, storyBoard } from './StoryRecord.ts'

/**
 * The y given together with onFeet; a greater y is lower on the screen. The cat at 1635 stands 6
 * lower than this, the walkers at 2203 stand 30 lower.
 */
const floor = 615
const rocking = 25
/**
 * The clearing of the old layer is a step of its own and does not follow this number: 530 + 75 is
 * 605, and 2333 + 75 is 2408. If this grows, those two keys must move too, or groupdel cuts the
 * effect off.
 */
const curtainTime = 75
/**
 * Used at 1993 and 3742. The first time it works on layer 2, the old scene above the new one, and
 * is done by 2083, 20 steps before the layer is cleared. The second time it works on layer 1,
 * which has just been filled, above the old layer 0; it ends at 3832, where groupreset comes
 * without groupdel because the pictures must stay.
 */
const holeTime = 90

/** The rabbit who had no eyes: Yuro, who never sleeps, Dode, who always does, and how there came to be a rabbit. */
export function firstBoard(): StoryRecord[] {
  // Read when the film is built, so the places below fit the view as it is then; a board already
  // made keeps its numbers.
  const { width, height } = view
  const x = middle()
  const y = height / 2

  // A new filter for every call. The cat at 530 gets it as targetFilter, and its animation takes
  // the seed from 0.01, the value set here, to 0.99 in 60 steps, so the grain keeps changing.
  const flicker = () => new NoiseFilter({ noise: 0.2, seed: 0.01 })

  /** The tailor at work: to one animal, an eye off or on, and away again. */
  const visit = (arrival: number, at: number, animal: string, becomes: string, leaves: Operation[]) => {
    // The name stays the same during a visit and only src changes, so no new place or scale has to
    // be given with the pose. Without `as const`, op would be a plain string and would not fit an
    // Operation.
    const stays = { op: 'modify', name: 'story6_vika_back', gid: 0 } as const
    // True at the rabbit's side, x - 290, and false at the bear's, x + 290. If true, scale x goes
    // to -1 within a single step, so that no turning is seen.
    const mirrored = at < x
    // Expects story6_vika_walk and the animal on layer 0. For the visit at 2563: the walker gives
    // way to the back view at once, the rabbit gets its new src at 2622, the pose goes back at
    // 2657, and at 2716 the back view is deleted and the walker set off again. The operations in
    // leaves have to bring the walker back, because the next visit, or step 3462 after the last
    // one, deletes it.
    return {
      [arrival]: [
        { op: 'delete', name: 'story6_vika_walk', gid: 0 },
        show(
          'story6_vika_back',
          0,
          { x: at, y: floor, zIndex: 1 },
          {
            ...onFeet,
            src: 'story6_vika_back1',
            ...(mirrored && { animation: once(step('x', -1, 1)), animationTarget: 'scale' }),
          },
        ),
      ],
      [arrival + 59]: [
        { ...stays, src: 'story6_vika_back2' },
        { op: 'modify', name: animal, gid: 0, src: becomes },
      ],
      [arrival + 94]: [{ ...stays, src: 'story6_vika_back1' }],
      [arrival + 153]: [{ op: 'delete', name: 'story6_vika_back', gid: 0 }, ...leaves],
    } satisfies Record<number, Operation[]>
  }
  // The duration has to reach the step that deletes the walker: 2333 + 230 is 2563, 2716 + 180 is
  // 2896, 3049 + 180 is 3229, and 3382 + 80 is 3462. With a longer one the walker would vanish
  // before arriving. The walk back to the rabbit is mirrored by a second record, since one record
  // holds a single animation and target; it must come after this one, which puts the picture on
  // the board.
  const tailorWalks = (from: number, to: number, duration: number) =>
    show(
      'story6_vika_walk',
      0,
      { x: from, y: floor, zIndex: 1 },
      { ...onFeet, ...playing, frameSpeed: 35, animation: once(step('x', to, duration)) },
    )
  // Both places are 150 nearer to the middle than the animals, which stand at x - 440 and x + 440.
  const rabbitsSide = x - 290
  const bearsSide = x + 290

  // The keys are steps from the start of the film. Whole-number keys are listed in rising order,
  // so the visits may be spread in anywhere, but of two entries with the same step the later one
  // would replace the other entirely. Within a step the order of the array counts: at 1440
  // delAnimation ends the bobbing before y is set to 365. Then scale x shrinks to 0 in 20 steps,
  // and at 1460 story3_dode_idea opens from 0 to 1 in the same place, like a card being turned.
  return storyBoard({
    // a morning
    0: awakening('story1_sky', 1),
    80: [{ op: 'bgm', name: 'bedtime_story' }],
    100: [meadow('story1_grass', 1, 3)],
    120: [
      ...clouds('story1_cloud', 1, 304),
      lowered('story1_sun', 1, { x: x - 389, y: 170 }, 35),
      ...onTheHill('story1_yuro', 1, x - 150, 0.08),
      ...onTheHill('story1_dode', 1, x + 170, -0.08),
    ],

    // an evening in the wood
    530: [
      { op: 'curtainFilter-X', gid: 1, curtainTime },
      show('story2_ground', 0, { x, y: y + 40, zIndex: 0 }, behindAll),
      show(
        'story2_grass',
        0,
        { x, y: height + 90, zIndex: 4 },
        { ...onFeet, ...behindAll, animation: swing('x', 0.1, 180), animationTarget: 'skew' },
      ),
      show(
        'story2_cat',
        0,
        { x: x + 206, y: 544, zIndex: 1, targetFilter: flicker() },
        {
          ...onFeet,
          noBevel: true,
          animation: again(step('seed', 0.99, 60, 'linear', { from: 0.01 })),
          animationTarget: 'targetFilter',
          specialAction: 'runFilter',
        },
      ),
    ],
    605: [
      { op: 'groupdel', gid: 1 },
      { op: 'groupreset', gid: 1 },
      show(
        'story2_yuro',
        0,
        { x: -150, y: floor, zIndex: 2 },
        { ...onFeet, ...playing, frameSpeed: 14, animation: once(step('x', x - 130, 240)) },
      ),
    ],
    845: [
      { op: 'modify', name: 'story2_yuro', gid: 0, animation: fadeTo(0, 40, 'easeOutQuad') },
      show(
        'story2_yuro3',
        0,
        { x: x - 130, y: floor, zIndex: 2, alpha: 0 },
        { ...onFeet, animation: fadeTo(1, 35) },
      ),
    ],
    870: [show('story2_surprise', 0, { x: x - 120, y: 190, zIndex: 3 }, { ...playing, frameSpeed: 9 })],

    // at home
    1170: [
      { op: 'groupAnimation', gid: 0, animation: once(step('y', height, 50, 'easeInQuad')) },
      { op: 'groupAnimation', gid: 2, animation: once(step('y', 0, 50, 'easeInQuad', { from: -height })) },
      show('story3_home', 2, { x, y, zIndex: 0 }, behindAll),
      show(
        'story3_yuro',
        2,
        { x: x - 150, y: 365, zIndex: 2 },
        { animation: swing('rotation', 0.06, rocking) },
      ),
      show(
        'story3_dode',
        2,
        { x: x + 140, y: 365, zIndex: 2 },
        { animation: again(step('y', 371, 4), step('y', 365, 4)) },
      ),
    ],
    1290: [
      { op: 'groupdel', gid: 0 },
      { op: 'groupreset', gid: 0 },
    ],
    1440: [
      { op: 'delAnimation', name: 'story3_dode', gid: 2 },
      {
        op: 'modify',
        name: 'story3_dode',
        gid: 2,
        initProperty: { y: 365 },
        animation: once(step('x', 0, 20)),
        animationTarget: 'scale',
      },
    ],
    1460: [
      { op: 'delete', name: 'story3_dode', gid: 2 },
      show(
        'story3_dode_idea',
        2,
        { x: x + 140, y: 365, zIndex: 2 },
        { animation: once(step('x', 1, 20, 'linear', { from: 0 })), animationTarget: 'scale' },
      ),
    ],
    1480: [
      show('story3_dode_idea_icon', 2, { x: x + 290, y: 170, zIndex: 3 }, { ...playing, frameSpeed: 14 }),
    ],
    1600: [
      { op: 'motionBlurFilter', gid: 2, motionTime: 35 },
      ...['story3_yuro', 'story3_dode_idea', 'story3_dode_idea_icon'].map(
        (name): Operation => ({ op: 'modify', name, gid: 2, animation: fadeTo(0, 35) }),
      ),
    ],

    // later, at home
    1635: [
      ...['story3_yuro', 'story3_dode_idea', 'story3_dode_idea_icon'].map(
        (name): Operation => ({ op: 'delete', name, gid: 2 }),
      ),
      show(
        'story4_yuro',
        2,
        { x: x - 150, y: floor, zIndex: 2, alpha: 0 },
        { ...onFeet, animation: fadeTo(1, 35) },
      ),
      show(
        'story4_cat',
        2,
        { x: x + 90, y: floor + 6, zIndex: 3 },
        {
          ...onFeet,
          ...playing,
          frameSpeed: 11,
          // round her: in front of her there, behind her on the way back
          animation: again(
            step('x', x - 390, 145),
            step('zIndex', 1, 1),
            step('x', x + 90, 145),
            step('zIndex', 3, 1),
          ),
        },
      ),
      {
        op: 'modify',
        name: 'story4_cat',
        gid: 2,
        animation: tilt('x', -1, 1, 145),
        animationTarget: 'scale',
      },
    ],
    1670: [{ op: 'groupreset', gid: 2 }],
    1710: [
      show(
        'story4_dode_walk',
        2,
        { x: width + 150, y: floor, zIndex: 2 },
        { ...onFeet, ...playing, frameSpeed: 14, animation: once(step('x', x + 400, 145)) },
      ),
      show(
        'story4_rabbit',
        2,
        { x: width + 40, y: 496, zIndex: 3 },
        { ...onFeet, animation: once(step('x', x + 290, 145)) },
      ),
    ],
    1855: [{ op: 'modify', name: 'story4_dode_walk', gid: 2, animation: fadeTo(0, 18) }],
    1873: [
      { op: 'delete', name: 'story4_dode_walk', gid: 2 },
      { op: 'delete', name: 'story4_rabbit', gid: 2 },
      show('story4_rabbit_in_table', 2, { x: x + 230, y: 506, zIndex: 3 }, onFeet),
      show(
        'story4_dode_stand',
        2,
        { x: x + 400, y: floor, zIndex: 2, alpha: 0 },
        { ...onFeet, animation: fadeTo(1, 30) },
      ),
    ],

    // a night
    1993: [
      { op: 'groupCircleMaskFilter', gid: 2, maskTime: holeTime },
      show('story5_sky', 1, { x, y, zIndex: 0 }, behindAll),
      show(
        'story5_tailor',
        1,
        { x: x + 20, y: 0, zIndex: 2 },
        { anchor: { x: 0.5, y: 0 }, animation: swing('rotation', 0.05, 90) },
      ),
    ],
    2103: [
      { op: 'groupdel', gid: 2 },
      { op: 'groupreset', gid: 2 },
      lowered('story5_moon', 1, { x: x - 249, y: 170 }, 25),
      show(
        'story5_tree1',
        1,
        { y: 110, zIndex: 3 },
        {
          src: 'story5_tree',
          anchor: { x: 0, y: 0 },
          animation: once(step('x', x - 640, 25, 'easeOutQuart', { from: -400 })),
        },
      ),
      show(
        'story5_tree2',
        1,
        { y: 110, zIndex: 3 },
        {
          src: 'story5_tree',
          anchor: { x: 0, y: 0 },
          animation: once(step('x', x + 640, 25, 'easeOutQuart', { from: width + 400 })),
        },
      ),
      {
        op: 'modify',
        name: 'story5_tree2',
        gid: 1,
        animation: once(step('x', -1, 1)),
        animationTarget: 'scale',
      },
    ],
    2203: [
      show(
        'story5_yuro',
        1,
        { x: width + 120, y: floor + 30, zIndex: 4 },
        { ...onFeet, ...playing, frameSpeed: 12, animation: once(step('x', x + 60, 170)) },
      ),
      show(
        'story5_rabbit',
        1,
        { x: width + 230, y: floor + 30, zIndex: 4 },
        { ...onFeet, animation: once(step('x', x + 170, 170)) },
      ),
    ],

    // at the tailor's
    2333: [
      { op: 'curtainFilter-X', gid: 1, curtainTime },
      show('story6_ground', 0, { x, y, zIndex: 0 }, behindAll),
      show('story6_stuff', 0, { x, y: 556, zIndex: 2 }),
      show('story6_bear', 0, { x: x + 440, y: 532, zIndex: 3 }, { ...onFeet, src: 'story6_bear_with_eye' }),
      show(
        'story6_rabbit',
        0,
        { x: x - 440, y: 532, zIndex: 3 },
        { ...onFeet, src: 'story6_rabbit_without_eye' },
      ),
      tailorWalks(-150, rabbitsSide, 230),
    ],
    2408: [
      { op: 'groupdel', gid: 1 },
      { op: 'groupreset', gid: 1 },
    ],
    ...visit(2563, rabbitsSide, 'story6_rabbit', 'story6_rabbit_single_eye', [
      tailorWalks(rabbitsSide, bearsSide, 180),
    ]),
    ...visit(2896, bearsSide, 'story6_bear', 'story6_bear_without_eye', [
      tailorWalks(bearsSide, rabbitsSide, 180),
      {
        op: 'modify',
        name: 'story6_vika_walk',
        gid: 0,
        animation: once(step('x', -1, 1)),
        animationTarget: 'scale',
      },
    ]),
    ...visit(3229, rabbitsSide, 'story6_rabbit', 'story6_rabbit_with_eye', [
      tailorWalks(rabbitsSide, x + 114, 80),
    ]),
    3462: [
      { op: 'delete', name: 'story6_vika_walk', gid: 0 },
      show('story6_vika_front', 0, { x: x + 114, y: floor, zIndex: 1 }, onFeet),
      show('story6_balloon', 0, { x: x - 90, y: 170, zIndex: 4 }),
      show(
        'story6_balloon_yuro',
        0,
        { x: x - 90, y: 160, zIndex: 5 },
        { animation: tilt('rotation', 0.68, 0, 50) },
      ),
    ],

    // a heart
    3742: [
      { op: 'groupReverseCircleMaskFilter', gid: 1, maskTime: holeTime },
      show('story7_ground', 1, { x, y, zIndex: 0 }, behindAll),
      show('story7_vika', 1, { x: x - 250, y: floor, zIndex: 1 }, { ...onFeet, src: 'story7_vika_heart' }),
      show('story7_yuro', 1, { x: x + 270, y: floor, zIndex: 1 }, onFeet),
      show('story7_heart', 1, { x, y: 390, zIndex: 2 }, { animation: tilt('rotation', 0.68, 0, 50) }),
    ],
    3832: [{ op: 'groupreset', gid: 1 }],
    4032: [
      show('story7_no', 1, { x: x + 120, y: 180, zIndex: 3 }, { animation: tilt('rotation', -0.22, 0, 50) }),
    ],
    4182: [
      { op: 'modify', name: 'story7_vika', gid: 1, src: 'story7_vika_heart_break' },
      { op: 'delete', name: 'story7_heart', gid: 1 },
      show('story7_heart_break', 1, { x, y: 420, zIndex: 2 }),
    ],

    // jam
    4362: [
      { op: 'groupAnimation', gid: 1, animation: once(step('y', -height, 80, 'easeOutCubic')) },
      { op: 'groupAnimation', gid: 2, animation: once(step('y', 0, 80, 'easeOutCubic', { from: height })) },
      { op: 'groupdel', gid: 0 },
      show('story8_ground', 2, { x, y, zIndex: 0 }, behindAll),
      show(
        'story8_magic',
        2,
        { x: x + 60, y: 290, zIndex: 1 },
        { ...behindAll, animation: again(step('alpha', 0, 95), step('alpha', 1, 95)) },
      ),
      show('story8_blood', 2, { x, y: 562, zIndex: 2 }),
      show('story8_yuro', 2, { x: x + 50, y: 582, zIndex: 3 }, onFeet),
      show('story8_cat', 2, { x: x + 230, y: 588, zIndex: 3 }, onFeet),
      show('story8_vika', 2, { x: x - 270, y: height, zIndex: 4 }, onFeet),
    ],
    4442: [
      { op: 'groupdel', gid: 1 },
      { op: 'groupreset', gid: 1 },
    ],
    4502: [
      {
        op: 'modify',
        name: 'story8_vika',
        gid: 2,
        animation: once(step('y', height * 2, 35, 'easeOutQuad')),
      },
    ],
    4537: [{ op: 'delete', name: 'story8_vika', gid: 2 }],
    4597: [
      ...['story8_blood', 'story8_yuro', 'story8_cat'].map(
        (name): Operation => ({ op: 'delete', name, gid: 2 }),
      ),
      show('story8_morvent', 2, { x, y: 640, zIndex: 3 }, onFeet),
      { op: 'groupNoiseFilter', gid: 2 },
    ],
    4617: [{ op: 'groupreset', gid: 2 }],
    4767: [{ op: 'groupAnimation', gid: 2, animation: fadeTo(0, 135) }],
    4902: [{ op: 'end' }],
  })
}
