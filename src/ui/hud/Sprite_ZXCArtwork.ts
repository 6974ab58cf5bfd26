/*
 * Asks the game in each update which artwork is wanted, loads pictures only when the name changes,
 * and moves to its place every time. No artwork counts as an empty name, which hides the sprite.
 */
import { $gameSwitches, $gameTemp } from '../../engine/model/game.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

const rabbitSwitch = 213
const ownPicture = 'zxc1'
const rabbit = { name: 'rabbit/normal', x: 0, y: -100 }

/** The picture that sweeps over the screen as a special move begins. */
export class Sprite_ZXCArtwork extends Sprite {
  private _name = ''

  constructor() {
    super()
    this.anchor.set(0.5)
    this.visible = false
  }

  override update(): void {
    super.update()
    this.updateArtwork()
  }

  updateArtwork(): void {
    const artwork = $gameTemp.zxcArtwork()
    const name = artwork?.name ?? ''
    if (name !== this._name) this.show(name)
    if (artwork) this.position.set(artwork.x, artwork.y)
  }

  private show(name: string): void {
    this._name = name
    this.visible = name !== ''
    this.bitmap = name ? ImageManager.loadArtwork(name) : null
    // A copy is walked, since destroying a child may take it out of the list itself.
    for (const old of [...this.children]) old.destroy()
    // The switch is read only when the name changes; turned later, it has no effect on the picture
    // already shown.
    if (name !== ownPicture || !$gameSwitches.value(rabbitSwitch)) return
    this.addChild(new Sprite(ImageManager.loadArtwork(rabbit.name))).position.set(rabbit.x, rabbit.y)
  }
}
