import type { Game_VoziBombOrnament } from '../companion/weapons/Game_VoziBombOrnament.ts'
import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import { create } from '../engine/model/classes.ts'
import { pictureSizes, view } from '../engine/model/ports.ts'
import { AnimationController } from '../engine/model/tween/AnimationController.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { AutoSaveRequests } from '../persist/saves/AutoSaveRequests.ts'

/** The picture that sweeps over the screen as a special move begins. */
export interface CutIn {
  name: string
  /** From the right to the left. */
  mirror: boolean
  /** Its middle on the screen. */
  x: number
  y: number
}

/** Shares of the screen at which it is seen, on its own side, and the steps there and away. */
const sweep = { x: 0.25, y: 0.6, coming: 50, going: 30 } as const

/** What fights need for a moment. */
export class FightTemp extends AutoSaveRequests {
  declare _tempCharacter: Game_CharacterBase
  declare _zxcArtwork: CutIn | null
  declare _animation: AnimationController
  /** Of a charm: it waits for room above the heroine. */
  declare tempOrnamentBomb: Game_VoziBombOrnament | null

  override initialize(): void {
    super.initialize()
    this._tempCharacter = create('Game_CharacterBase')
    this._zxcArtwork = null
    this._animation = new AnimationController()
    this.tempOrnamentBomb = null
  }

  /** The one shape that all tests share. Whoever takes it gives it its class and its form. */
  tempCharacter(): Game_CharacterBase {
    const shape = this._tempCharacter
    shape.placeAt(0, 0)
    shape.setMirrorLR(false)
    shape.setDirection(Direction.right)
    return shape
  }

  requestZXCArtwork(name: string, mirror: boolean): void {
    const { width, height } = pictureSizes.get(`artwork/${name}`) ?? { width: 0, height: 0 }
    const artwork = { name, mirror, x: mirror ? view.width + width / 2 : -width / 2, y: -height / 2 }
    const coming = { duration: sweep.coming, easingType: 'easeOutQuart' } as const
    const gone = mirror ? -width : view.width + width
    this._zxcArtwork = artwork
    this._animation = new AnimationController()
    this._animation.add(artwork, {
      data: [
        { ...coming, property: 'x', to: view.width * (mirror ? 1 - sweep.x : sweep.x) },
        { property: 'x', to: gone, duration: sweep.going, easingType: 'easeInQuart' },
      ],
      complete: () => this.clearZXCArtwork(),
    })
    this._animation.add(artwork, { data: [{ ...coming, property: 'y', to: view.height * sweep.y }] })
  }

  zxcArtwork(): Readonly<CutIn> | null {
    return this._zxcArtwork
  }

  clearZXCArtwork(): void {
    this._zxcArtwork = null
  }

  updateZXCArtwork(): void {
    if (this._zxcArtwork) this._animation.update()
  }
}
