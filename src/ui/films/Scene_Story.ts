import { type Filter, NoiseFilter } from 'pixi.js'
import { MotionBlurFilter } from 'pixi-filters'
import { Sprite_KeyFrameAnimation } from '../../core/view/Sprite_KeyFrameAnimation.ts'
import { ports } from '../../engine/model/ports.ts'
import {
  AnimationController,
  type TweenOptions,
  type TweenTarget,
} from '../../engine/model/tween/AnimationController.ts'
import {
  createCircleMaskFilter,
  createCurtainFilter,
  createReverseCircleMaskFilter,
} from '../../engine/view/base/filters/maskFilters.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { TilingSprite } from '../../engine/view/base/TilingSprite.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { Scene_Base } from '../../view/Scene_Base.ts'
import { playNormalBgm, playNormalSe } from '../../visuals/soundCues.ts'
import { SkipWish } from '../SkipWish.ts'
import { CutOutEdge } from './CutOutEdge.ts'
import { firstBoard } from './firstBoard.ts'
import { StoryLayer } from './StoryLayer.ts'
import type { ChangedPicture, LayerId, NewPicture, Operation, StoryRecord } from './StoryRecord.ts'

type StoryPicture = (Sprite | TilingSprite) & { name?: string; targetFilter?: Filter }
type PartName = NewPicture['animationTarget']

const musicFade = { atStart: 1, atEnd: 2.25 } as const
const parts = ['', 'scale', 'skew', 'origin', 'targetFilter'] as const
const softEdge = 0.1
/** From here on a round hole has left the screen. */
const wholeScreen = 0.8
const fastest = 50
const noise = { strength: 100, duration: 20, sound: 'Noise2' } as const
/** Pictures are unpacked so many steps before they are shown. */
const foresight = 90

/** A film of cut-out pictures: runs its story board record by record, and ends with it. */
export class Scene_Story extends Scene_Base {
  /** What hasn't happened yet. */
  declare storyBoard: StoryRecord[]
  declare _layers: StoryLayer[]
  declare _animation: AnimationController
  declare _skipWish: SkipWish

  override initialize(): void {
    super.initialize()
    this._layers = [0, 1, 2].map(() => this.addChild(new StoryLayer()))
    this._skipWish = new SkipWish()
    this._animation = new AnimationController()
    this.storyBoard = this.initStoryBoard()
    ports.sound.fadeOutBgm(musicFade.atStart)
  }

  initStoryBoard(): StoryRecord[] {
    return firstBoard()
  }

  /** Pictures that are unpacked before it begins. */
  preloadItems(): readonly string[] {
    return []
  }

  override create(): void {
    super.create()
    for (const name of this.preloadItems()) ImageManager.screenPicture(name)
    this.unpackSoon()
  }

  override update(): void {
    super.update()
    if (SceneManager.isChangePending()) return
    this.updateStoryBoard()
    this.updateSkip()
    this._animation.update()
  }

  updateStoryBoard(): void {
    while (this.storyBoard[0] && this.storyBoard[0].time <= 0) run(this, this.storyBoard.shift()!)
    if (this.storyBoard[0]) this.storyBoard[0].time--
    this.unpackSoon()
  }

  updateSkip(): void {
    if (this._skipWish.isThere()) this.close()
  }

  /** Once, however often it is asked for. */
  close(): void {
    if (SceneManager.isChangePending()) return
    this.leave()
    ports.sound.stopBgm()
  }

  // ---- pictures

  newStoryItem(record: NewPicture): void {
    const picture: StoryPicture = makePicture(record)
    picture.label = record.name
    const { x, y } = record.anchor ?? { x: 0.5, y: 0.5 }
    picture.anchor.set(x, y)
    if (picture instanceof Sprite_KeyFrameAnimation) picture.adjustAnchor()
    this.apply(picture, record)
    this._layers[record.gid]!.addChild(picture)
    if (!record.noBevel) picture.filters = [...(picture.filters ?? []), new CutOutEdge()]
  }

  modifyStoryItem(record: ChangedPicture): void {
    const picture = this.findPicture(record.gid, record.name)
    if (!picture) return
    if (record.src && !(picture instanceof Sprite_KeyFrameAnimation))
      picture.bitmap = ImageManager.screenPicture(record.src)
    this.apply(picture, record)
  }

  private apply(picture: StoryPicture, record: NewPicture | ChangedPicture): void {
    const { _width, _height, ...values } = record.initProperty ?? {}
    Object.assign(picture, values)
    if (_width !== undefined) picture.width = _width
    if (_height !== undefined) picture.height = _height
    if (record.animation) {
      const target = partOf(picture, record.animationTarget)
      if (target) this._animation.add(target, record.animation)
    }
    if (record.specialAction === 'runFilter') this.runFilter(picture)
  }

  runFilter(picture: StoryPicture): void {
    picture.filters = picture.targetFilter ? [picture.targetFilter] : []
  }

  deleteStoryItem(layer: LayerId, name: string): void {
    const picture = this.findPicture(layer, name)
    if (picture) this.remove(picture)
  }

  delAnimation(layer: LayerId, name: string, part?: PartName): void {
    const picture = this.findPicture(layer, name)
    const target = picture && partOf(picture, part)
    if (target) this._animation.clear(target)
  }

  private findPicture(layer: LayerId, name: string): StoryPicture | null {
    return this._layers[layer]!.getChildByLabel(name) as StoryPicture | null
  }

  /** Nothing is written to it any more. */
  private remove(picture: StoryPicture): void {
    for (const part of parts) {
      const target = partOf(picture, part)
      if (target) this._animation.clear(target)
    }
    picture.destroy()
  }

  // ---- layers

  groupRemove(layer: LayerId): void {
    for (const picture of [...this._layers[layer]!.children]) this.remove(picture as StoryPicture)
  }

  groupReset(layer: LayerId): void {
    this._layers[layer]!.filters = []
    this._layers[layer]!.position.set(0, 0)
  }

  runGroupAnimation(layer: LayerId, animation: TweenOptions): void {
    this._animation.add(this._layers[layer]!, animation)
  }

  /** From the right edge to the left one. */
  runCurtainFilterX(layer: LayerId, duration: number): void {
    const filter = Object.assign(createCurtainFilter(), { width: softEdge, progress: 1 + softEdge })
    this.runLayerFilter(layer, filter, 'progress', -softEdge, duration)
  }

  runCircleMaskFilter(layer: LayerId, duration: number): void {
    const filter = Object.assign(createCircleMaskFilter(), { width: softEdge })
    this.runLayerFilter(layer, filter, 'radius', wholeScreen, duration)
  }

  runReverseCircleMaskFilter(layer: LayerId, duration: number): void {
    const filter = Object.assign(createReverseCircleMaskFilter(), { width: softEdge })
    this.runLayerFilter(layer, filter, 'radius', wholeScreen, duration)
  }

  runNoiseFilter(layer: LayerId): void {
    playNormalSe(noise.sound)
    const filter = new NoiseFilter({ noise: noise.strength, seed: 0 })
    this.runLayerFilter(layer, filter, 'seed', 1, noise.duration)
  }

  /** To the highest speed and back. */
  runMotionBlurFilter(layer: LayerId, duration: number): void {
    const filter = new MotionBlurFilter({ velocity: { x: 0, y: 0 }, kernelSize: 15 })
    // what lies beyond the screen comes in at its edges
    filter.clipToViewport = false
    this._layers[layer]!.filters = [filter]
    const step = { duration, easingType: 'linear' } as const
    for (const property of ['velocityX', 'velocityY'])
      this._animation.add(filter, {
        data: [
          { ...step, property, to: fastest },
          { ...step, property, to: 0 },
        ],
      })
  }

  /** In place of all that the layer had. It stays until the layer is reset. */
  private runLayerFilter(layer: LayerId, filter: Filter, property: string, to: number, duration: number) {
    this._layers[layer]!.filters = [filter]
    this._animation.run(filter, property, to, duration)
  }

  // ---- what comes next

  private unpackSoon(): void {
    let steps = 0
    for (const record of this.storyBoard) {
      steps += record.time
      if (steps > foresight) return
      for (const name of picturesOf(record)) ImageManager.screenPicture(name)
    }
  }
}

const operations: { [Op in Operation['op']]: (scene: Scene_Story, record: Operation & { op: Op }) => void } =
  {
    new: (scene, record) => scene.newStoryItem(record),
    modify: (scene, record) => scene.modifyStoryItem(record),
    delete: (scene, { gid, name }) => scene.deleteStoryItem(gid, name),
    delAnimation: (scene, { gid, name, animationTarget }) => scene.delAnimation(gid, name, animationTarget),
    groupdel: (scene, { gid }) => scene.groupRemove(gid),
    groupreset: (scene, { gid }) => scene.groupReset(gid),
    groupAnimation: (scene, { gid, animation }) => scene.runGroupAnimation(gid, animation),
    'curtainFilter-X': (scene, { gid, curtainTime }) => scene.runCurtainFilterX(gid, curtainTime),
    motionBlurFilter: (scene, { gid, motionTime }) => scene.runMotionBlurFilter(gid, motionTime),
    groupCircleMaskFilter: (scene, { gid, maskTime }) => scene.runCircleMaskFilter(gid, maskTime),
    groupReverseCircleMaskFilter: (scene, { gid, maskTime }) =>
      scene.runReverseCircleMaskFilter(gid, maskTime),
    groupNoiseFilter: (scene, { gid }) => scene.runNoiseFilter(gid),
    bgm: (_, { name }) => playNormalBgm(name, false),
    bgm_fadeout: () => ports.sound.fadeOutBgm(musicFade.atEnd),
    end: scene => scene.close(),
  }

/** An operation that nobody knows does nothing. */
function run(scene: Scene_Story, record: StoryRecord): void {
  const operation = operations[record.op] as ((scene: Scene_Story, record: Operation) => void) | undefined
  operation?.(scene, record)
}

/** The files that a record shows. */
export function picturesOf(record: StoryRecord): string[] {
  if ((record.op !== 'new' && record.op !== 'modify') || !record.src) return []
  const count = record.op === 'new' ? record.frameCount : undefined
  if (!count) return [record.src]
  return Array.from({ length: count }, (_, i) => `${record.src}${i + 1}`)
}

function makePicture({ src, spriteType, frameCount = 1, frameSpeed }: NewPicture): StoryPicture {
  if (spriteType === 'tiling') return new TilingSprite(ImageManager.screenPicture(src))
  if (!spriteType) return new Sprite(ImageManager.screenPicture(src))
  const picture = new Sprite_KeyFrameAnimation(src, frameCount, 'img/pictures/', frameSpeed)
  picture.setReverseAfterCycle(spriteType === 'keyframe_reverse')
  return picture
}

function partOf(picture: StoryPicture, part: PartName): TweenTarget | undefined {
  return part ? picture[part] : picture
}
