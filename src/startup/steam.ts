import { platform, type SteamClient } from '../engine/model/platform.ts'

/** The store's client as the desktop program's addon offers it. */
export interface SteamAddon extends SteamClient {
  /** Throws when the client doesn't run. */
  start(): void
  onShutdown(callback: () => void): void
  onOverlay(callback: (active: boolean) => void): void
}

/** What the client's calls lead to. */
export interface SteamListener {
  /** The addon is there but can't be loaded. */
  addonFailed(reason: string): void
  language(name: string): void
  overlay(active: boolean): void
  shutdown(): void
}

/** The game runs as well without the client. */
export function requestSteamAddon(loadAddon: () => SteamAddon | null, listener: SteamListener): void {
  platform.steam = null
  let addon: SteamAddon | null
  try {
    addon = loadAddon()
  } catch (error) {
    listener.addonFailed(`The Steam addon failed to load: ${(error as Error).message}`)
    return
  }
  try {
    addon?.start()
    addon?.onShutdown(listener.shutdown)
    addon?.onOverlay(listener.overlay)
    if (addon) listener.language(addon.language())
    platform.steam = addon
  } catch {
    // the client doesn't run: nothing to tell anybody
  }
}
