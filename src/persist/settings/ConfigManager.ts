import { PlayerSettings } from './PlayerSettings.ts'

/** The settings of whoever sits at this page. Runs without a page make their own. */
export const ConfigManager = new PlayerSettings()
