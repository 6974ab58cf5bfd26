import type { Filter } from 'pixi.js'
import type { TweenOptions } from '../../engine/model/tween/AnimationController.ts'

/** 2 lies on top. */
export type LayerId = 0 | 1 | 2

/** What a picture is given before it moves. */
export interface PictureValues {
  x?: number
  y?: number
  zIndex?: number
  alpha?: number
  rotation?: number
  /** Of the area that a tiling picture fills. */
  _width?: number
  _height?: number
  /** Waits for `runFilter`; tweens can move it. */
  targetFilter?: Filter
}

/** A picture of a layer. Its name is the only one on the board. */
interface OfPicture {
  name: string
  gid: LayerId
}

interface Moving {
  initProperty?: PictureValues
  animation?: TweenOptions
  /** What the animation moves: the picture itself, or this part of it. */
  animationTarget?: '' | 'scale' | 'skew' | 'origin' | 'targetFilter'
  specialAction?: 'runFilter'
}

export interface NewPicture extends OfPicture, Moving {
  op: 'new'
  /** A file in "img/pictures/"; of pictures that play, what comes before their numbers. */
  src: string
  spriteType?: 'tiling' | 'keyframe' | 'keyframe_reverse'
  frameCount?: number
  /** Each frame stays for one step more. */
  frameSpeed?: number
  /** In the middle if absent. */
  anchor?: { x: number; y: number }
  noBevel?: boolean
}

export interface ChangedPicture extends OfPicture, Moving {
  op: 'modify'
  src?: string
}

export type Operation =
  | NewPicture
  | ChangedPicture
  | (OfPicture & { op: 'delete' })
  | (OfPicture & { op: 'delAnimation'; animationTarget?: Moving['animationTarget'] })
  // all pictures of a layer; its filters and its place; the layer as a whole
  | { op: 'groupdel' | 'groupreset' | 'groupNoiseFilter'; gid: LayerId }
  | { op: 'groupAnimation'; gid: LayerId; animation: TweenOptions }
  | { op: 'curtainFilter-X'; gid: LayerId; curtainTime: number }
  | { op: 'motionBlurFilter'; gid: LayerId; motionTime: number }
  | { op: 'groupCircleMaskFilter' | 'groupReverseCircleMaskFilter'; gid: LayerId; maskTime: number }
  | { op: 'bgm'; name: string }
  | { op: 'bgm_fadeout' | 'end' }

/** One thing that happens on a story board, so many steps after the one before. */
export type StoryRecord = Operation & { time: number }

/** Puts operations that are written down under their steps into a row. */
export function storyBoard(moments: Record<number, Operation[]>): StoryRecord[] {
  let last = 0
  return Object.entries(moments).flatMap(([step, operations]) =>
    operations.map(operation => {
      const time = Number(step) - last
      last = Number(step)
      return { ...operation, time }
    }),
  )
}
