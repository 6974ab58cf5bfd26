import { tryParseNumber } from '../core/UtilsText.ts'
import { $dataMap } from '../engine/model/data.ts'
import { $gameScreen, $gameSwitches, $gameSystem } from '../engine/model/game.ts'
import { view } from '../engine/model/ports.ts'
import { regionOf } from '../engine/model/regions.ts'
import type { Game_Map } from '../model/Game_Map.ts'
import { $dataRegion } from '../persist/story/tables.ts'
import { isRectOutBound } from '../physics/geometry/physicsASM.ts'
import type { Light } from './Light.ts'

const nightSwitch = 36
const white = 0xffffff
const snowfall = { power: 5, steps: 10 } as const

/** Lights that one layer can show, and the numbers of each: its middle on the screen, colour and radius. */
export const maxLight = 10
export const lightPerElement = 6

type Tag = Readonly<Record<string, string | true | undefined>>

const byte = (share: string | true | undefined) => Math.round(tryParseNumber(String(share ?? '')) * 255)

function colourOf({ r, g, b, value }: Tag): number {
  const channels = r || g || b ? [r, g, b] : [value, value, value]
  return channels.reduce((colour, channel) => colour * 256 + byte(channel), 0)
}

const isOn = (id: string | true) => $gameSwitches.value(Number(id))

/** Day and night, darkness and what lights it up. */
export class MapLight {
  /** 0xRRGGBB; white darkens nothing. The lower light falls on characters, the upper one on all. */
  declare _lowerAmbientLight: number
  declare _upperAmbientLight: number
  declare _night: boolean
  /** How the surroundings tinge everybody; [red, green, blue]. */
  declare _characterAmbientColor: readonly number[] | null

  initLight(): void {
    this._lowerAmbientLight = white
    this._upperAmbientLight = white
    this._night = false
    this._characterAmbientColor = null
  }

  isNight(): boolean {
    return this._night
  }

  isDay(): boolean {
    return !this._night
  }

  /** Ambient light follows with the next map. */
  setNightEnabled(on: boolean): void {
    this._night = on
    $gameSwitches.set(nightSwitch, on)
  }

  /** In some places nothing hunts at night, and no music plays. */
  isNightSilent(this: Game_Map): boolean {
    return this._night && ($dataRegion.get(regionOf(this._mapId))?.nightSilent ?? false)
  }

  // ---- when a map is entered

  setupLight(this: Game_Map): void {
    this.setupAmbientLight()
    this.setupNoteWeather()
    this.setupCharacterAmbientBlendColor()
  }

  setupAmbientLight(this: Game_Map): void {
    this._lowerAmbientLight = white
    this._upperAmbientLight = white
    for (const tag of ($dataMap.richMeta.ambient_light ?? []) as readonly Tag[]) {
      if ((tag.night && !this._night) || (tag.day && this._night)) continue
      if ((tag.clear_switch && isOn(tag.clear_switch)) || (tag.switch && !isOn(tag.switch))) continue
      if (tag.type === 'lower') this._lowerAmbientLight = colourOf(tag)
      else if (tag.type === 'upper') this._upperAmbientLight = colourOf(tag)
    }
    this.checkShouldUseFastLightMode()
  }

  /** Darkness without a single light is a mere tone of the picture. */
  checkShouldUseFastLightMode(this: Game_Map): void {
    const isLit = this.events().some(event =>
      [0, 1].some(level => event.lighting(level === 1, true) || event.lighting(level === 1, false)),
    )
    const colour = this._upperAmbientLight
    const isMereTone = !isLit && colour !== white
    const channel = (shift: number) => (isMereTone ? ((colour >> shift) & 255) - 255 : 0)
    $gameScreen.changeTone([channel(16), channel(8), channel(0), 0])
    if (isMereTone) this._upperAmbientLight = white
  }

  setupNoteWeather(): void {
    if ('snow' in $dataMap.meta) $gameScreen.setWeather('snow', snowfall.power, snowfall.steps)
    else $gameScreen.stopWeather()
  }

  setupCharacterAmbientBlendColor(): void {
    const colour = /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})/i.exec(String($dataMap.meta.characterAmbientColor))
    this._characterAmbientColor = colour?.slice(1).map(channel => Number.parseInt(channel, 16)) ?? null
  }

  characterAmbientBlendColor(): readonly number[] | null {
    return this._characterAmbientColor
  }

  // ---- for each picture

  ambientLight(upper: boolean): number {
    return upper ? this._upperAmbientLight : this._lowerAmbientLight
  }

  /** Fills the table with the lights that are on the screen, and the rest with zeros. */
  getEventLightShaderUniform(this: Game_Map, upper: boolean, add: boolean, table: Float32Array): void {
    let at = 0
    for (const event of this.updatingEvents()) {
      if (at === maxLight * lightPerElement) break
      const light = event.lighting(upper, add)
      if (!light || (light.night && !this._night)) continue
      const radius = Math.round(this.lightingAnimationRadius(light))
      const [x, y] = [event.physicsCenterX() - this.displayLeft(), event.physicsCenterY() - this.displayTop()]
      if (radius === 0 || this.isBesideScreen(x, y, radius)) continue
      table.set([x, y, light.r, light.g, light.b, radius], at)
      at += lightPerElement
    }
    table.fill(0, at)
  }

  private isBesideScreen(this: Game_Map, x: number, y: number, radius: number): boolean {
    const [width, height] = [view.width / this.scale(), view.height / this.scale()]
    return isRectOutBound(x, y, radius, radius, radius, radius, 0, 0, 0, 0, width, height)
  }

  /** Swings out and back, once a cycle. */
  lightingAnimationRadius({ radius, animationCycle, animationRadius, animationCycleOffset }: Light): number {
    if (animationCycle === 0) return radius
    const half = animationCycle / 2
    const step = ($gameSystem.frameCount() + animationCycleOffset) % animationCycle
    return radius + animationRadius * (1 - Math.abs(step - half) / half)
  }
}
