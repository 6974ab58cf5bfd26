import { device } from './ports.ts'

/** The store's client, where the game was started by it. */
export interface SteamClient {
  language(): string
  /** Answers later; whoever asked may be gone by then. */
  hasAchievement(id: string, callback: (has: boolean) => void): void
  activateAchievement(id: string): void
}

/** What the shell around the page of a phone offers. Shells differ: everything may be missing. */
export interface PhoneBridge {
  getScreenRatio?(): number
  exitApp?(): void
  /** 1 on the publisher's release. */
  getReleaseFlag?(): number
  /** Base64, or nothing. */
  readInternalFile?(path: string): string | null | undefined
  writeInternalFile?(path: string, bytes: Uint8Array): void
  initSDK?(): void
  /** From then on the shell tells about the phone's battery. */
  initBattery?(): void
  isSDKInit?(): boolean
  cloudStringVantor?(): string
  saveVantorCloud?(pack: string): void
  loadVantorCloud?(): void
  hasAchievement?(id: string): boolean
  activeAchievement?(id: string): void
  /** The user agreement and the privacy policy, as pages of the shell. */
  OpenUserUrl?(): void
  OpenPolicyUrl?(): void
  /** Shows a page of the publisher's. */
  commonNavigationVantorSDK?(pageId: string): void
}

const publisherFlag = 1

/** What stands around this start of the game. The page fills it before the settings are read. */
export const platform: { steam: SteamClient | null; bridge: PhoneBridge | null } = {
  steam: null,
  bridge: null,
}

/** Not in a phone's browser: there the game always fills the display. */
export function isInPhoneShell(): boolean {
  return device.phone && platform.bridge !== null
}

export function isVantorRelease(): boolean {
  return platform.bridge?.getReleaseFlag?.() === publisherFlag
}
