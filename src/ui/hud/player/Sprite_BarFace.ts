import type { Point } from '../../../core/UtilsGeometry.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { hpOfHeroine } from '../bars/Sprite_HPBar.ts'

export interface BarFaceOptions {
  backName: string
  faceName: string
  /** While there is little HP left. */
  dangerFaceName: string
  /** Middle of the face. */
  faceOffset: Point
}

const fadeDuration = 25

/** Worries as soon as its character has little HP left: the heroine, unless told otherwise. */
export class Sprite_BarFace extends Sprite {
  private readonly _animation = new AnimationController()
  private readonly _face: Sprite
  private readonly _dangerFace: Sprite
  private readonly _live: () => number
  private _isHpDanger: boolean
  private _faceName: string | null = null

  constructor({ backName, faceName, dangerFaceName, faceOffset }: BarFaceOptions, live = hpOfHeroine) {
    super(ImageManager.loadUI(backName))
    this._live = live
    this._face = this.addFace(faceOffset)
    this._dangerFace = this.addFace(faceOffset)
    this.setFaceName(faceName, dangerFaceName)
    this._isHpDanger = this.isHpUnderThreshold()
    this._face.alpha = this._isHpDanger ? 0 : 1
    this._dangerFace.alpha = this._isHpDanger ? 1 : 0
  }

  private addFace(place: Point): Sprite {
    const face = this.addChild(new Sprite())
    face.anchor.set(0.5)
    face.position.copyFrom(place)
    return face
  }

  /** May be told in each step. */
  setFaceName(normal: string, danger: string): void {
    if (normal === this._faceName) return
    this._faceName = normal
    this._face.bitmap = normal ? ImageManager.loadUI(normal) : null
    this._dangerFace.bitmap = danger ? ImageManager.loadUI(danger) : null
  }

  dangerHpThreshold(): number {
    return 0.2
  }

  isHpUnderThreshold(): boolean {
    return this._live() < this.dangerHpThreshold()
  }

  override update(): void {
    super.update()
    this._animation.update()
    const isDanger = this.isHpUnderThreshold()
    if (isDanger === this._isHpDanger) return
    this._isHpDanger = isDanger
    if (isDanger) this.changeToDangerFace()
    else this.changeToNormalFace()
  }

  changeToDangerFace(): void {
    this.crossFade(this._dangerFace, this._face)
  }

  changeToNormalFace(): void {
    this.crossFade(this._face, this._dangerFace)
  }

  private crossFade(coming: Sprite, going: Sprite): void {
    this._animation.run(coming, 'alpha', 1, fadeDuration)
    this._animation.run(going, 'alpha', 0, fadeDuration)
  }
}
