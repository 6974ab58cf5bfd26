/*
 * Maps the name of each page setting to a function that parses its text values and applies them to
 * the event. TriggeringEvent looks the names up while it reads a page, so a new setting needs only
 * an entry here.
 */
import { tryParseInt, tryParseNumber } from '../../core/UtilsText.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Hold } from './TriggerRange.ts'

/**
 * Values come as text or not at all, so flags are compared with 'true' and a missing one counts as
 * off.
 */
type Values = Readonly<Record<string, string | undefined>>
type Setting = (event: Game_Event, values: Values) => void

/** What a page can say about when its event begins, what it follows and how it looks. */
export const triggerSettings: ReadonlyMap<string, Setting> = new Map<string, Setting>([
  ['range', setRange],
  ['stroke', (event, { enable }) => event.setStrokeEffect(enable === 'true')],
  ['sync', (event, { evid }) => event.setPositionSync(tryParseInt(evid))],
  ['mirror', event => event.setMirrorLR(true)],
  [
    'effect',
    (event, { effectId, physicsPosition }) =>
      event.setEffectSync(tryParseInt(effectId), physicsPosition === 'true'),
  ],
  ['setBlendMode', (event, { blendMode }) => event.setBlendMode(tryParseInt(blendMode))],
  ['setTemporaryScreenZ', (event, { z }) => event.setTemporaryScreenZ(tryParseNumber(z))],
  ['enableExecuteAfterDeath', event => event.enableExecuteAfterDeath()],
  ['enable_hibernate', event => event.enableHibernate()],
  ['sync_death_around', event => event.syncDeathAround()],
  ['floating_guide', (event, { message = '', dir = '' }) => event.setFloatingGuide(message, dir)],
  ['br_5star', (event, values) => eraseUnless(event, hasStars(values))],
  ['br_5star_less', (event, values) => eraseUnless(event, !hasStars(values))],
])

/**
 * Extents come in tiles and are kept in pixels: with tiles of 96, '1' becomes 96 and '0.5' becomes
 * 48. All four are needed, as a missing one turns into NaN.
 */
function setRange(event: Game_Event, { l, t, r, b, tips = '', se = '', dir, transfer }: Values): void {
  const [width, height] = [$gameMap.tileWidth(), $gameMap.tileHeight()]
  event.triggerRange = {
    l: Number(l) * width,
    t: Number(t) * height,
    r: Number(r) * width,
    b: Number(b) * height,
    tips,
    se,
    hold: transfer === 'true' ? sideOf(event) : Hold.nothing,
    dir: dir === 'true',
  }
  // This only ever turns hibernation on; a wider range doesn't turn it off again.
  if ([l, t, r, b].every(extent => Number(extent) === 0)) event.enableHibernate()
  event.resetHitOffset()
}

/** Which way leads on from a tile at the edge. */
function sideOf(event: Game_Event): Hold {
  // Columns are tested before rows, so a corner counts as a left or right side: (0, 0) gives
  // leftSide. On a map 20 tiles wide, x = 19 is the right side. Away from the edges nothing more
  // is asked.
  const [x, y] = [event.tileX(), event.tileY()]
  if (x === 0) return Hold.leftSide
  if (x === $gameMap.width() - 1) return Hold.rightSide
  if (y === 0) return Hold.movingUp
  return y === $gameMap.height() - 1 ? Hold.movingDown : Hold.nothing
}

/**
 * A missing star count parses to NaN, and no comparison with NaN holds, so 'br_5star' then erases
 * the event and 'br_5star_less' keeps it.
 */
const hasStars = ({ battleObjectId = '', star = '' }: Values) =>
  ports.settings.bossScore(Number.parseInt(battleObjectId, 10)) >= Number.parseInt(star, 10)

function eraseUnless(event: Game_Event, stays: boolean): void {
  if (!stays) event.erase()
}
