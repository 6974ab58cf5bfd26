import { priceOf } from '../../../combatdata/actor/Shop.ts'
import { textOf } from '../../../core/view/textPicture.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { $gamePlayer } from '../../../engine/model/game.ts'
import { view } from '../../../engine/model/ports.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { TilingSprite } from '../../../engine/view/base/TilingSprite.ts'
import { baseHalfWidth } from '../../../engine/view/screenSize.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { Sprite_Coin } from '../../hud/player/Sprite_Coin.ts'
import { type Control, nobody } from '../FocusStack.ts'
import { PanelScene } from '../PanelScene.ts'
import { Sprite_CancelButton } from '../Sprite_CancelButton.ts'
import { Sprite_ShopInfoBar } from './Sprite_ShopInfoBar.ts'
import { Sprite_ShopSelect } from './Sprite_ShopSelect.ts'
import { Sprite_TextBalloon } from './Sprite_TextBalloon.ts'
import { type Refusal, refusalText, shopkeeperMood } from './shopkeeper.ts'
import { Window_ShopConfirm } from './Window_ShopConfirm.ts'

const bannerSlide = 25
const contentFade = Math.trunc(bannerSlide / 2)
const stripSpeed = 2
/** Steps for which the shopkeeper tells why something can't be bought. */
const refusalTime = 180

const coinPlace = { x: 15, y: 15 }
const listPlace = { x: 46, y: 190 }
const infoBarPlace = { x: 41, y: 77 }
const cancelPlace = { x: 230, y: 66 }
const balloonPlace = { x: 642, y: 58 }

const coinOptions = {
  backName: 'shop_coin_back',
  textSize: 16,
  textColor: textInk,
  textOffset: { x: 11, y: 1 },
}

/** The shop: a list to buy from, and the shopkeeper, who has something to say to everything. */
export class Scene_Shop extends PanelScene {
  declare _activeUI: boolean
  declare _fadeOutAnimationRunning: boolean
  declare _lockTextTime: number
  declare _middle: Sprite
  declare _up: Sprite
  declare _down: Sprite
  declare _content: Sprite
  declare _upStrip: TilingSprite
  declare _downStrip: TilingSprite
  declare _artwork: Sprite
  declare _infoBar: Sprite_ShopInfoBar
  declare _cancelSprite: Sprite_CancelButton
  declare _list: Sprite_ShopSelect
  declare _balloon: Sprite_TextBalloon
  declare _confirm: Window_ShopConfirm

  override initialize(): void {
    super.initialize()
    this._activeUI = false
    this._fadeOutAnimationRunning = false
    this._lockTextTime = 0
  }

  override control(): Control {
    return this._list
  }

  // ---- what there is to see

  override create(): void {
    super.create()
    this.createBackground()
    this.createBanners()
    this._content = this.addChild(new Sprite())
    this._content.alpha = 0
    this.createStrips()
    this.createOtherBackground()
    this.createArtwork()
    this.createWidgets()
    this.createWindowLayer()
    this._confirm = this.addWindow(new Window_ShopConfirm(this._list.selectDataId()!))
    this._confirm.pressOk = () => this.onShopSelectOk()
    this._confirm.pressCancel = () => this._focus.leave()
  }

  private createBanners(): void {
    const [middle, up, down] = ['middle', 'up', 'down'].map(name =>
      this.addChild(new Sprite(ImageManager.loadUI(`shop_background_${name}`))),
    ) as [Sprite, Sprite, Sprite]
    middle.position.set(-middle.width, (view.height - middle.height) / 2)
    up.position.set((view.width - up.width) / 2, -up.height)
    down.position.set((view.width - down.width) / 2, view.height)
    this._middle = middle
    this._up = up
    this._down = down
    this._animation.run(up, 'y', 0, bannerSlide, 'easeOutQuart')
    this._animation.run(down, 'y', view.height - down.height, bannerSlide, 'easeOutQuart')
    const x = (view.width - middle.width) / 2
    this._animation.run(middle, 'x', x, bannerSlide, 'easeOutQuart', () => this.enterUI())
  }

  private createStrips(): void {
    const strip = (name: string, { height }: Sprite) =>
      this._content.addChild(new TilingSprite(ImageManager.loadUI(name), view.width, height))
    this._upStrip = strip('shop_background_up_tiling', this._up)
    this._downStrip = strip('shop_background_down_tiling', this._down)
    this._downStrip.y = view.height - this._down.height
  }

  createOtherBackground(): void {
    const frame = this._content.addChild(new Sprite(ImageManager.loadUI('shop_background_rect')))
    frame.anchor.set(0.5)
    frame.position.set(view.width / 2, view.height / 2)
  }

  private createArtwork(): void {
    const { artwork, soldOut, tooDear, beyond } = shopkeeperMood()
    // the shopkeeper's face may change at any moment: all pictures have to be there
    for (const refusal of [soldOut, tooDear]) ImageManager.loadArtwork(refusal.artwork)
    this._artwork = this._content.addChild(new Sprite(ImageManager.loadArtwork(artwork)))
    this._artwork.anchor.set(1)
    this._artwork.position.set(view.width + beyond.x, view.height + beyond.y)
  }

  private createWidgets(): void {
    const add = <Kind extends Sprite>(widget: Kind, x: number, y: number): Kind => {
      widget.position.set(x, y)
      return this._content.addChild(widget)
    }
    add(new Sprite_Coin(coinOptions), coinPlace.x, coinPlace.y)
    const half = baseHalfWidth()
    this._infoBar = add(new Sprite_ShopInfoBar(), infoBarPlace.x + half, infoBarPlace.y)
    this._cancelSprite = add(new Sprite_CancelButton(), cancelPlace.x + half, cancelPlace.y)
    const left = listPlace.x + half
    this._list = add(new Sprite_ShopSelect(left), left, listPlace.y)
    this._list.pressOk = () => this.onShopSelect()
    this._list.pressCancel = () => this.onShopCancel()
    this._list.pressDisable = () => this.lockTextBalloon(shopkeeperMood().soldOut)
    this._list.onCursorMove = () => this.onCursorMove()
    this._balloon = add(new Sprite_TextBalloon(), balloonPlace.x + 2 * half, balloonPlace.y)
  }

  enterUI(): void {
    this._activeUI = true
    this._animation.run(this._content, 'alpha', 1, contentFade)
    this._list.active()
    this._list.startFadeInEffect()
    this.onCursorMove()
  }

  // ---- each step

  override update(): void {
    super.update()
    if (this._activeUI) {
      this._upStrip.origin.x += stripSpeed
      this._downStrip.origin.x -= stripSpeed
    }
    this.updateTextLock()
    if (!this.isBusy()) this.updateCancelButton()
  }

  updateCancelButton(): void {
    if (!this._cancelSprite.updateTouch() || !this.isActive()) return
    SoundManager.playCancel()
    this.onShopCancel()
  }

  // ---- buying

  /** Answers whether it can be bought; then the player is asked how many. */
  onShopSelect(): boolean {
    const item = this._list.selectDataId()!
    if (item.itemNum <= 0) return false
    if (!$gamePlayer.actor().isCoinEnough(priceOf(item))) {
      this.coinNotEnough()
      return false
    }
    this._confirm.resetItemData(item)
    this.showWindow(this._confirm)
    return true
  }

  onShopSelectOk(): void {
    const sale = $gamePlayer.actor().buy(this._list.selectDataId()!, this._confirm.purchaseNum())
    if (sale === 'tooDear') this.coinNotEnough()
    // other counts may have changed, too: undoing growth gives back what was paid for it
    this._list.refreshAllItems()
    this._focus.leave()
  }

  coinNotEnough(): void {
    this.lockTextBalloon(shopkeeperMood().tooDear)
  }

  // ---- the shopkeeper

  onCursorMove(): void {
    const item = this._list.selectDataId()
    if (this._lockTextTime === 0 && item) this._balloon.setText(textOf(item.desc))
  }

  /** The shopkeeper says nothing else for a while. */
  lockTextBalloon(refusal: Refusal, time = refusalTime): void {
    this._lockTextTime = time
    this._artwork.bitmap = ImageManager.loadArtwork(refusal.artwork)
    this._balloon.setText(refusalText(refusal))
  }

  updateTextLock(): void {
    if (this._lockTextTime === 0 || --this._lockTextTime > 0) return
    this._artwork.bitmap = ImageManager.loadArtwork(shopkeeperMood().artwork)
    this.onCursorMove()
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this._infoBar.onLanguageChange()
    this._list.onLanguageChange()
    this._confirm.onLanguageChange()
    this.onCursorMove()
  }

  // ---- leaving

  onShopCancel(): void {
    this._focus.enter(nobody)
    this._confirm.close()
    this.leave()
  }

  override stop(): void {
    super.stop()
    this.performStopAnimation()
  }

  performStopAnimation(): void {
    this._fadeOutAnimationRunning = true
    for (const part of [this._up, this._down, this._middle, this._content]) this._animation.clear(part)
    this._animation.run(this._up, 'y', -this._up.height, bannerSlide, 'easeOutQuart')
    this._animation.run(this._down, 'y', view.height, bannerSlide, 'easeOutQuart')
    this._animation.run(this._content, 'alpha', 0, contentFade)
    const { width } = this._middle
    this._animation.run(this._middle, 'x', -width, bannerSlide, 'easeOutQuart', () =>
      this.completeStopAnimation(),
    )
  }

  completeStopAnimation(): void {
    this._fadeOutAnimationRunning = false
  }

  /** The map comes back when the shutters are gone. */
  override isBusy(): boolean {
    return super.isBusy() || this._fadeOutAnimationRunning
  }
}
