import type { BLEND_MODES } from 'pixi.js'

/** Maps, effects and pictures name blend modes by number. */
export const blendModes: readonly BLEND_MODES[] = ['normal', 'add', 'multiply', 'screen']
