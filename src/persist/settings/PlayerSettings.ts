import { emptyTable } from '../../engine/model/data/nameTable.ts'
import type { SettingsPort } from '../../engine/model/ports.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import { $dataLanguage, isStoryLoaded, loadLanguage, setLanguage } from '../story/language.ts'
import { type OptionRow, optionRows } from './optionRows.ts'
import { ScreenSettings } from './ScreenSettings.ts'
import { storedFields } from './storedFields.ts'

const leastLean = 0.01
const mostLean = 0.99
const previewRumble = 700
const longestTransferFade = 12
const normalWidth = 1280

/** The player's settings, with all that the options panel can change. Changes last when `save` is called. */
export class PlayerSettings extends ScreenSettings implements SettingsPort {
  /** Asked for at the start of the program, or by the store's client; it then wins over the stored language. */
  startLanguage: string | null = null

  override async applyData(record: Record<string, unknown>): Promise<void> {
    await super.applyData(record)
    if (this.startLanguage !== null) this.language = this.startLanguage
    if (this.startWidth !== null) this.screenWidth = this.startWidth
    this.bgsVolume = this.bgmVolume
    this.effects.updateVolumes(this)
    this.effects.showPerformance(this.performanceShowing)
    this.restoreDisplayMode(storedFields.displayMode(record.displayMode))
    // the tables bring the texts of the usual one
    if (this.language !== $dataLanguage || !isStoryLoaded()) await this.applyLanguageChange()
  }

  ui(): OptionRow[] {
    return optionRows(this)
  }

  /** Unlocks, records, language and the buttons on the screen stay. */
  resetAll(): void {
    this.keyMapper = emptyTable()
    this.gamepadMapper = emptyTable()
    this.endRecordKeyConfig()
    this.hackInputMapper()
    this.displayMode = 'window'
    this.applyDisplayMode()
    this.textSpeed = 0
    void this.applyLanguageChange()
    this.xAxesThreshold = this.yAxesThreshold = 0.5
    this.zxcCutsceneEnabled = true
    this.seVolume = 80
    this.bgmVolume = this.bgsVolume = 100
    this.effects.updateVolumes(this)
    this.isFixedJoystick = true
    // the window follows once the options show it
    this.screenWidth = normalWidth
    this.setPerformaceShowing(false)
    this.vibrationPower = 1
    this.transferFadeDuration = 0.5
    this.damageVisible = this.sceneEffect = this.invertControl = true
    this.onKeyConfigChange()
  }

  override onKeyConfigChange(): void {
    this.effects.updateKeyLabels()
  }

  // ---- sound

  getBgmVolume(): number {
    return this.bgmVolume / 100
  }

  setBgmVolume(share: number): void {
    this.bgmVolume = this.bgsVolume = Math.round(share * 100)
    this.effects.updateVolumes(this)
  }

  getSeVolume(): number {
    return this.seVolume / 100
  }

  setSeVolume(share: number): void {
    this.seVolume = Math.round(share * 100)
    this.effects.updateVolumes(this)
  }

  // ---- keys, pads, fingers

  setJoystickFixed(on: boolean): void {
    this.isFixedJoystick = on
  }

  setXAxesTreshold(lean: number): void {
    this.xAxesThreshold = clampLean(lean)
  }

  setYAxesTreshold(lean: number): void {
    this.yAxesThreshold = clampLean(lean)
  }

  setVibrationPower(power: number): void {
    this.vibrationPower = power
    this.effects.tryRumble(previewRumble, power)
  }

  setInvertControl(on: boolean): void {
    this.invertControl = on
  }

  // ---- texts

  setLanguage(language: string): void {
    this.language = language
    void this.applyLanguageChange()
  }

  /** The texts that are there stay when not even the edition's own language can be read again. */
  async applyLanguageChange(): Promise<void> {
    setLanguage(this.language)
    await loadLanguage().catch(error => warnOnce(`The texts could not be read again: ${error}`))
  }

  getTextSpeed(): number {
    return this.textSpeed
  }

  setTextSpeed(speed: number): void {
    this.textSpeed = speed
  }

  setHintEnabled(on: boolean): void {
    this.isHintEnabled = on
  }

  // ---- picture

  /** Steps. */
  getTransferFadeDuration(): number {
    return Math.round(longestTransferFade * this.transferFadeDuration)
  }

  setTransferFadeDuration(share: number): void {
    this.transferFadeDuration = share
  }

  /** Percent of the slider as seconds. */
  fadeProgressCallback(percent: number): string {
    return `${Math.round(percent * 0.2) / 100}s`
  }

  setDamageVisible(on: boolean): void {
    this.damageVisible = on
  }

  setZXCCutsceneEnabled(on: boolean): void {
    this.zxcCutsceneEnabled = on
  }

  setSceneEffect(on: boolean): void {
    this.sceneEffect = on
  }

  setPerformaceShowing(on: boolean): void {
    this.performanceShowing = on
    this.effects.showPerformance(on)
  }
}

function clampLean(lean: number): number {
  return Math.min(Math.max(lean, leastLean), mostLean)
}
