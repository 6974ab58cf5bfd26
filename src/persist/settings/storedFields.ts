import { emptyTable, type NameTable } from '../../engine/model/data/nameTable.ts'
import type { ScreenButton } from '../../engine/model/input/settings.ts'
import type { StoredSettings } from './StoredSettings.ts'

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}

/** What a stored value means; nothing when it is absent or no such value: the present one then stays. */
type Reader<T> = (value: unknown) => T | undefined

const flag: Reader<boolean> = value => (typeof value === 'boolean' ? value : undefined)

const within =
  (least: number, most: number): Reader<number> =>
  value =>
    typeof value === 'number' && value >= least && value <= most ? value : undefined

const whole =
  (least: number, most = Number.MAX_SAFE_INTEGER): Reader<number> =>
  value =>
    Number.isInteger(value) ? within(least, most)(value) : undefined

const text: Reader<string> = value => (typeof value === 'string' && value !== '' ? value : undefined)

const oneOf =
  <T>(...values: T[]): Reader<T> =>
  value =>
    values.find(known => known === value)

export const count = whole(0)
const marks: Reader<NameTable<true>> = table(value => (value === true ? value : undefined))
const counts = table(count)
/** 0 says nothing: no record has been set. */
const best = whole(1)
const volume = within(0, 100)
const lean = within(0.01, 0.99)
const share = within(0, 1)

/** Entries that can't be read are left out; the others stay. */
function table<T>(entry: Reader<T>): Reader<NameTable<T>> {
  return value => {
    if (!isRecord(value)) return undefined
    const entries = emptyTable<T>()
    for (const [name, stored] of Object.entries(value)) {
      const read = entry(stored)
      if (read !== undefined) entries[name] = read
    }
    return entries
  }
}

const screenButtons: Reader<ScreenButton[]> = value => {
  if (!Array.isArray(value)) return undefined
  const isButton = (button: unknown): button is ScreenButton =>
    isRecord(button) &&
    typeof button.name === 'string' &&
    [button.x, button.y, button.rad, button.scale ?? 1].every(Number.isFinite)
  return value.filter(isButton).map(({ name, x, y, rad, scale }) => ({ name, x, y, rad, scale }))
}

/** Kept for older versions of the game, which still read them. */
const anything: Reader<unknown> = value => value || undefined

/** Everything that is stored, in this order. */
export const storedFields = {
  bgmVolume: volume,
  bgsVolume: volume,
  seVolume: volume,
  meVolume: volume,
  keyMapper: counts,
  gamepadMapper: counts,
  displayMode: oneOf('window', 'fullscreen'),
  // normal speed is where everybody starts, so a stored 0 changes nothing
  textSpeed: oneOf(1, 2),
  language: text,
  cgUnlock: marks,
  bgmUnlock: marks,
  xAxesThreshold: lean,
  yAxesThreshold: lean,
  zxcCutsceneEnabled: flag,
  screenButtons,
  screenButtonsWidth: whole(1),
  isFixedJoystick: flag,
  screenWidth: whole(1),
  performanceShowing: flag,
  vibrationPower: share,
  transferFadeDuration: share,
  damageVisible: flag,
  sceneEffect: flag,
  invertControl: flag,
  policyVantorOk: flag,
  policyVantorConfirm: flag,
  hasCompleteGame: flag,
  _previousGameover: anything,
  _saveFromEventId: anything,
  _difficultyDownCounter: anything,
  _bossScore: counts,
  _bossScoreVozi: counts,
  _storyRead: marks,
  _hint: counts,
  _bestBossRushScoreResultScore: best,
  _bestBossRushTimeResultTime: best,
  _bestBossRushScoreResultScoreVozi: best,
  _bestBossRushTimeResultTimeVozi: best,
  _achievementNative: marks,
} satisfies { [Key in keyof StoredSettings]?: Reader<StoredSettings[Key]> }

export type StoredKey = keyof typeof storedFields

/** Where the best rush from boss to boss stands, the heroine's and her companion's. */
export const bestRushes = {
  heroine: { stars: '_bestBossRushScoreResultScore', time: '_bestBossRushTimeResultTime' },
  companion: { stars: '_bestBossRushScoreResultScoreVozi', time: '_bestBossRushTimeResultTimeVozi' },
} as const
