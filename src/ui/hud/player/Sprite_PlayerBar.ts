import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { isInPhoneShell } from '../../../engine/model/platform.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { vantorCloud } from '../../../persist/view/phoneShell.ts'
import { type Area, areaAt } from '../areas.ts'
import { Sprite_HPBar } from '../bars/Sprite_HPBar.ts'
import { Sprite_SPBar } from '../bars/Sprite_SPBar.ts'
import { Sprite_ZPBar } from '../bars/Sprite_ZPBar.ts'
import { Sprite_BuffIconGroup } from '../buffs/Sprite_BuffIconGroup.ts'
import { Sprite_BarFace } from './Sprite_BarFace.ts'
import { Sprite_Battery } from './Sprite_Battery.ts'
import { Sprite_Coin } from './Sprite_Coin.ts'

const hpOptions = {
  backName: 'map_player_hp_back',
  rollName: 'map_player_hp_roll',
  progressName: 'map_player_hp_progress',
  progressOffset: { x: 1, y: 6 },
  rollSpeed: 1 / 180,
  rollInterval: 180,
}
const spOptions = {
  backName: 'map_player_sp_back',
  progressName: 'map_player_sp_progress',
  progressOffset: { x: 1, y: 18 },
}
const zpOptions = {
  backName: 'map_player_zp_back',
  progressName: 'map_player_zp_progress',
  progressOffset: { x: 2, y: 1 },
}
const coinOptions = {
  backName: 'map_coin_back',
  textColor: textInk,
  textSize: 16,
  textOffset: { x: 11, y: 1 },
}
const faceFrame = { backName: 'map_player_face_back', faceOffset: { x: 54, y: 56 } }

const number = { x: 4, y: 4, width: 240, height: 34, lineHeight: 26 }
const numberFont = { fontSize: 26, outlineWidth: 4, outlineColor: textInk }
const numberColours = ['#ff9bb7', '#ffffff'] as const

const places = {
  back: [30, -59],
  sp: [90, 15],
  zp: [78, 51],
  hp: [90, 0],
  face: [-8, -29],
  number: [388, 1],
  buffs: [84, 84],
  coin: [386, 38],
  battery: [478, 32],
} as const

const barsAndCoins: Area = { left: 0, top: 0, right: 506, bottom: 108 }

/** How the heroine is, at the top left. */
export class Sprite_PlayerBar extends Sprite {
  readonly spBar: Sprite_SPBar
  readonly zpBar: Sprite_ZPBar
  readonly hpBar: Sprite_HPBar
  private readonly buffs: Sprite_BuffIconGroup
  /** Only in the shell of a phone: nobody else knows of its battery. */
  private readonly _batteryBar: Sprite_Battery | null
  private readonly _numberBitmap = new Bitmap(number.width, number.height)
  private _hpNum: number | null = null

  constructor() {
    super()
    const { faceName, dangerFaceName } = $gamePlayer.battleObject()
    this.put(new Sprite(ImageManager.loadUI('map_player_bar_back')), places.back)
    this.spBar = this.put(new Sprite_SPBar(spOptions), places.sp)
    this.zpBar = this.put(new Sprite_ZPBar(zpOptions), places.zp)
    this.hpBar = this.put(new Sprite_HPBar(hpOptions), places.hp)
    this.put(new Sprite_BarFace({ ...faceFrame, faceName, dangerFaceName }), places.face)
    this.put(new Sprite(this._numberBitmap), places.number)
    this.buffs = this.put(new Sprite_BuffIconGroup($gamePlayer), places.buffs)
    this.put(new Sprite_Coin(coinOptions), places.coin)
    this._batteryBar =
      vantorCloud && isInPhoneShell() ? this.put(new Sprite_Battery(vantorCloud), places.battery) : null
    Object.assign(this._numberBitmap, numberFont)
    this._numberBitmap.textColor = this._numberBitmap.gradient('down', ...numberColours)
    this.updateHpNumber()
  }

  private put<Part extends Sprite>(part: Part, [x, y]: readonly [number, number]): Part {
    part.position.set(x, y)
    return this.addChild(part)
  }

  /** What it covers on the screen: with the coins, and with the buffs below, when there are any. */
  areas(): Area[] {
    return [barsAndCoins, ...(this.buffs.isShown() ? [areaAt(this.x, this.y, this.buffs.area())] : [])]
  }

  override update(): void {
    super.update()
    this.updateHpNumber()
    if (this._batteryBar) this._batteryBar.visible = !$gameMap.isEventCurrentRunning()
  }

  /** Runs along with the bar. */
  updateHpNumber(): void {
    const hp = Math.round(this.hpBar.smoothProgress() * $gamePlayer.battleObject().mhp)
    if (hp === this._hpNum) return
    this._hpNum = hp
    this._numberBitmap.clear()
    this._numberBitmap.drawText(hp, number.x, number.y, number.width, number.lineHeight)
  }

  override destroy(): void {
    super.destroy()
    this._numberBitmap.destroy()
  }
}
