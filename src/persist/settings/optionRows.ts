import { buildSettings } from '../../engine/model/buildSettings.ts'
import { isInPhoneShell, isVantorRelease } from '../../engine/model/platform.ts'
import { device } from '../../engine/model/ports.ts'
import type { PlayerSettings } from './PlayerSettings.ts'

/** Where a row has no sense. */
const hiddenWhere = {
  pcweb: isInPhoneShell,
  pc: () => device.phone,
  mobile: () => !device.phone,
  flagVantor: isVantorRelease,
  quennel: () => buildSettings.QUENNEL,
  legal: () => false,
}
type Flag = keyof typeof hiddenWhere

export type OptionValue = string | number | boolean

export interface OptionRow {
  /** Key of the row's text. */
  name: string
  /** A choice, a slider from 0 to 1, a switch; the last two open panels of their own. */
  type: 'single' | 'progress' | 'switch' | 'key' | 'screen_button_config'
  /** Of "single": without a text key a choice shows its value. */
  items?: { name?: string; para: OptionValue }[]
  /** Keys of the two states of a "switch". */
  onText?: string
  offText?: string
  /** The present value. */
  init(): OptionValue
  callback(value: OptionValue): void
  /** Text beside a slider, from percent; without it, the percent themselves. */
  progressTextCallback?(percent: number): string
  /** Calls the listener when the value has changed from elsewhere. */
  externalChangeHandler?(listener: () => void): void
  hidden: readonly Flag[]
}

export function isRowShown(row: OptionRow): boolean {
  return !row.hidden.some(flag => hiddenWhere[flag]())
}

type Operation<T> = {
  [Key in keyof PlayerSettings]: PlayerSettings[Key] extends T ? Key : never
}[keyof PlayerSettings]

/** A row as data: fields and operations of the settings by their names. */
interface RowData extends Pick<OptionRow, 'type' | 'items' | 'onText' | 'offText'> {
  value?: Operation<OptionValue | (() => OptionValue)>
  set?: Operation<(value: never) => void>
  shownAs?: Operation<(percent: number) => string>
  follows?: Operation<(listener: () => void) => void>
  hidden?: Flag[]
}

const onOff = { type: 'switch', onText: 'STATIC_TEXT_ON', offText: 'STATIC_TEXT_OFF' } as const
const yesNo = { type: 'switch', onText: 'STATIC_TEXT_YES', offText: 'STATIC_TEXT_NO' } as const

const choice = (values: Record<string, OptionValue>) =>
  ({ type: 'single', items: Object.entries(values).map(([name, para]) => ({ name, para })) }) as const

/** From top to bottom, by the key of the row's text. */
const rows: Record<string, RowData> = {
  STATIC_TEXT_DISPLAY_MODE: {
    ...choice({
      STATIC_TEXT_DISPLAY_MODE_WINDOW: 'window',
      STATIC_TEXT_DISPLAY_MODE_FULLSCREEN: 'fullscreen',
    }),
    value: 'displayMode',
    set: 'setDisplayMode',
    follows: 'addFullScreenExternalChangeHandler',
    hidden: ['pcweb'],
  },
  STATIC_TEXT_GRAPHICS_WIDTH: {
    type: 'single',
    items: [1200, 1280, 1440, 1520].map(para => ({ para })),
    value: 'screenWidth',
    set: 'setScreenWidth',
    hidden: ['pc'],
  },
  STATIC_TEXT_DISPLAY_MUSIC_VOLUME: { type: 'progress', value: 'getBgmVolume', set: 'setBgmVolume' },
  STATIC_TEXT_DISPLAY_SOUND_EFFECT_VOLUME: { type: 'progress', value: 'getSeVolume', set: 'setSeVolume' },
  STATIC_TEXT_JOYSTICK_FIXED: {
    ...choice({ STATIC_TEXT_FIXED_MODE: true, STATIC_TEXT_FOLLOW_MODE: false }),
    value: 'isFixedJoystick',
    set: 'setJoystickFixed',
    hidden: ['mobile'],
  },
  STATIC_TEXT_SCREEN_BUTTON_CONFIG: { type: 'screen_button_config', hidden: ['mobile'] },
  STATIC_TEXT_CONTROL_SETTINGS: { type: 'key', hidden: ['flagVantor'] },
  STATIC_TEXT_GAME_LANGUAGE: {
    ...choice({
      STATIC_TEXT_CHINESE: 'schinese',
      STATIC_TEXT_ENGLISH: 'english',
      STATIC_TEXT_JAPANESE: 'japanese',
    }),
    value: 'language',
    set: 'setLanguage',
    hidden: ['flagVantor', 'quennel'],
  },
  STATIC_TEXT_TEXT_SPEED: {
    ...choice({
      STATIC_TEXT_TEXT_SPEED_NORMAL: 0,
      STATIC_TEXT_TEXT_SPEED_FAST: 1,
      STATIC_TEXT_TEXT_SPEED_IN_TIME: 2,
    }),
    value: 'textSpeed',
    set: 'setTextSpeed',
  },
  STATIC_TEXT_JOYSTICK_X_AXES_THRESHOLD: {
    type: 'progress',
    value: 'xAxesThreshold',
    set: 'setXAxesTreshold',
  },
  STATIC_TEXT_JOYSTICK_Y_AXES_THRESHOLD: {
    type: 'progress',
    value: 'yAxesThreshold',
    set: 'setYAxesTreshold',
  },
  STATIC_TEXT_TEXT_VIBRATION_POWER: { type: 'progress', value: 'vibrationPower', set: 'setVibrationPower' },
  STATIC_TEXT_TRANSFER_FADE_DURATION: {
    type: 'progress',
    value: 'transferFadeDuration',
    set: 'setTransferFadeDuration',
    shownAs: 'fadeProgressCallback',
  },
  STATIC_TEXT_HINT_ENABLED: { ...onOff, value: 'isHintEnabled', set: 'setHintEnabled' },
  STATIC_TEXT_DAMAGE_VISIBLE: { ...yesNo, value: 'damageVisible', set: 'setDamageVisible' },
  STATIC_TEXT_SHOW_SKILL_CUTSCENE: {
    ...yesNo,
    value: 'zxcCutsceneEnabled',
    set: 'setZXCCutsceneEnabled',
    hidden: ['legal'],
  },
  STATIC_TEXT_PERFORMANCE_STATE: { ...onOff, value: 'performanceShowing', set: 'setPerformaceShowing' },
  STATIC_TEXT_LOW_PERFORMANCE_MODE: { ...onOff, value: 'sceneEffect', set: 'setSceneEffect' },
  STATIC_TEXT_INVERT_CONTROL: { ...yesNo, value: 'invertControl', set: 'setInvertControl' },
}

export function optionRows(settings: PlayerSettings): OptionRow[] {
  return Object.entries(rows).map(([name, { value, set, shownAs, follows, hidden = [], ...row }]) => ({
    ...row,
    name,
    hidden,
    init() {
      const present = value ? settings[value] : ''
      return typeof present === 'function' ? Reflect.apply(present, settings, []) : present
    },
    callback(chosen) {
      if (set) Reflect.apply(settings[set], settings, [chosen])
    },
    progressTextCallback: shownAs && (percent => settings[shownAs](percent)),
    externalChangeHandler: follows && (listener => settings[follows](listener)),
  }))
}
