import type { StoredSettings } from './StoredSettings.ts'

/** What an option changes outside the settings, at once. A page fills it; without one there is nothing to change. */
export interface OptionEffects {
  /** Reads the four volumes anew. */
  updateVolumes(settings: StoredSettings): void
  showPerformance(on: boolean): void
  /** Shakes the pad once at exactly this strength, 0 to 1. */
  tryRumble(milliseconds: number, strength: number): void
  isFullScreen(): boolean
  enterFullScreen(): void
  /** The same, as soon as the player presses something. */
  enterFullScreenAtPress(): void
  leaveFullScreen(): void
  /** The game as wide as the display allows. */
  fitDisplay(): void
  /** The game so wide, and the window around it. */
  fitWindow(width: number): void
  /** Builds the running scene anew, where it can be. */
  reloadScene(): void
  /** Labels that name keys are drawn again. */
  updateKeyLabels(): void
}

export const noEffects: OptionEffects = {
  updateVolumes() {},
  showPerformance() {},
  tryRumble() {},
  isFullScreen: () => false,
  enterFullScreen() {},
  enterFullScreenAtPress() {},
  leaveFullScreen() {},
  fitDisplay() {},
  fitWindow() {},
  reloadScene() {},
  updateKeyLabels() {},
}
