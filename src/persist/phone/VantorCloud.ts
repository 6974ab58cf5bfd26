import { SlotList } from '../../engine/model/data/SlotList.ts'
import { StorageManager } from '../../engine/model/data/StorageManager.ts'
import { saveFileName, scrambleSaveFile, zipToJson } from '../../engine/model/data/saveCodec.ts'
import { isVantorRelease, type PhoneBridge } from '../../engine/model/platform.ts'
import { ports } from '../../engine/model/ports.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import type { PlayerSettings } from '../settings/PlayerSettings.ts'
import { fromBase64, toBase64 } from './base64.ts'
import { type Files, packFiles, unpackFiles } from './cloudPack.ts'
import { exchangeFiles, readFile } from './phoneFiles.ts'

/** 0 is done, all others are failures. */
const CloudResult = { done: 0, damaged: 1, notAsked: 2, noAnswer: 3 } as const

/** Steps: a minute. */
const longestWait = 3600

/** Scenes that a restore leaves alone. */
const earlyScenes = ['Scene_Boot', 'Scene_LegalTips']

/** What the shell of the phone may call at any moment. It is noted, and the next step acts on it. */
export interface ShellCalls {
  loadCloudData(): void
  callCloudResult(code: number): void
  clearAllForageData(): void
  setBatteryEnergy(level: number): void
  setBatteryCharging(on: boolean): void
}

/** The publisher's copy of the player's saves, and what else the phone tells about itself. */
export class VantorCloud implements ShellCalls {
  _cloudWaiting = false
  _cloudWaitingResult: number = CloudResult.done
  /** A restore came before the list of saves was read; the first scene carries it out. */
  cloudPending = false
  _batteryEnergy = 1
  _isBatteryCharging = false
  /** Pictures of the old saves are of no use any more. */
  onRestored: () => void = () => {}

  private readonly bridge: PhoneBridge
  private readonly settings: PlayerSettings
  private readonly calls: (() => void | Promise<void>)[] = []
  private waited = 0
  private sdkWaited = 0
  /** The last wait was given up: its answer may still come, in the middle of a game. */
  private ignoresAnswers = false

  constructor(bridge: PhoneBridge, settings: PlayerSettings) {
    this.bridge = bridge
    this.settings = settings
  }

  /** Once a step, also while the game stands still. */
  update(): void {
    for (const call of this.calls.splice(0)) void this.carryOut(call)
    if (!this._cloudWaiting || ++this.waited < longestWait) return
    this.ignoresAnswers = true
    this.endWait(CloudResult.noAnswer)
  }

  /** The publisher's service, which the first scene asks for and then waits for. */
  initSDK(): void {
    if (isVantorRelease()) this.bridge.initSDK?.()
  }

  initBattery(): void {
    this.bridge.initBattery?.()
  }

  /** Asked once a step until it holds; throws when that has taken too long. A shell without such a service is ready. */
  isVantorSDKReady(): boolean {
    if (!isVantorRelease() || (this.bridge.isSDKInit?.() ?? true)) return true
    if (++this.sdkWaited > longestWait) throw new Error("The publisher's service has not started")
    return false
  }

  // ---- asked for by the player

  saveForVantorCloud(): void {
    this.ask(() => this.bridge.saveVantorCloud!(this.packCloudVantor()))
  }

  loadForVantorCloud(): void {
    this.ask(() => this.bridge.loadVantorCloud!())
  }

  /** The answer comes later; a shell that can't even be asked ends the wait at once. */
  private ask(call: () => void): void {
    this.beginWait()
    try {
      call()
    } catch (error) {
      warnOnce(`The publisher could not be asked: ${error}`)
      this.endWait(CloudResult.notAsked)
    }
  }

  isCloudWaiting(): boolean {
    return this._cloudWaiting
  }

  cloudWaitingResult(): number {
    return this._cloudWaitingResult
  }

  private beginWait(): void {
    this._cloudWaiting = true
    this._cloudWaitingResult = CloudResult.done
    this.waited = 0
    this.ignoresAnswers = false
  }

  private endWait(result: number): void {
    this._cloudWaiting = false
    this._cloudWaitingResult = result
  }

  // ---- called by the shell

  loadCloudData(): void {
    this.note(() => this.restore())
  }

  callCloudResult(code: number): void {
    this.note(() => this.endWait(code))
  }

  clearAllForageData(): void {
    this.note(async () => {
      await Promise.all(saveNames().map(StorageManager.remove))
      await this.settings.load()
      await this.finishRestore()
    })
  }

  setBatteryEnergy(level: number): void {
    this._batteryEnergy = level
  }

  setBatteryCharging(on: boolean): void {
    this._isBatteryCharging = on
  }

  batteryEnergy(): number {
    return this._batteryEnergy
  }

  isBatteryCharging(): boolean {
    return this._isBatteryCharging
  }

  /** Whatever fails, the wait ends and the game goes on. */
  private async carryOut(call: () => void | Promise<void>): Promise<void> {
    try {
      await call()
    } catch (error) {
      warnOnce(`What the phone asked for has failed: ${error}`)
      this.endWait(CloudResult.damaged)
    }
  }

  private note(call: () => void | Promise<void>): void {
    if (!this.ignoresAnswers) this.calls.push(call)
  }

  // ---- there

  packCloudVantor(): string {
    if (!SlotList.isLoaded()) throw new Error('globalinfo not loaded')
    const files: Files = new Map()
    for (const file of saveNames().map(saveFileName)) {
      const content = readFile(this.bridge, file)
      if (content) files.set(file, content)
    }
    return toBase64(packFiles(files))
  }

  // ---- and back

  /** By the first scene, once the list of saves is there. Resolves when the saves are in place. */
  async runPendingRestore(): Promise<void> {
    if (!this.cloudPending) return
    this.cloudPending = false
    this.beginWait()
    await this.restore()
  }

  private async restore(): Promise<void> {
    if (!SlotList.isLoaded()) {
      this.cloudPending = true
      return
    }
    const pack = this.bridge.cloudStringVantor?.()
    if (!pack) return this.endWait(CloudResult.done)
    try {
      exchangeFiles(this.bridge, soundSaves(unpackFiles(fromBase64(pack))))
    } catch (error) {
      warnOnce(`The saves from the publisher can't be used: ${error}`)
      return this.endWait(CloudResult.damaged)
    }
    await this.reloadSettings()
    await this.finishRestore()
  }

  /** The buttons on the screen belong to this phone. */
  private async reloadSettings(): Promise<void> {
    const { screenButtons } = this.settings
    await this.settings.load()
    this.settings.arrangeScreenButtons(screenButtons)
    await this.settings.save()
  }

  private async finishRestore(): Promise<void> {
    await SlotList.load()
    this.endWait(CloudResult.done)
    this.onRestored()
    if (!earlyScenes.includes(ports.scenes.currentName())) ports.scenes.goTo('Scene_Title')
  }
}

function saveNames(): string[] {
  const slots = Array.from({ length: SlotList.lastSlot() + 1 }, (_, slot) => StorageManager.slotName(slot))
  return ['config', 'global', ...slots]
}

/** Files of other names are none of ours. One damaged save refuses them all: the good ones here would be lost. */
function soundSaves(files: Files): Files {
  const known = new Set(saveNames().map(saveFileName))
  const saves = [...files].filter(([file]) => known.has(file))
  for (const [, content] of saves) zipToJson(scrambleSaveFile(content.slice()))
  return new Map(saves)
}
