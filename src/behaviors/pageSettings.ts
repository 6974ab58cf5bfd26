import { entryOf, type PathPoint, usualSetting } from '../combatdata/BattleObjectSettings.ts'
import { tryParseBoolean, tryParseInt, tryParseNumber } from '../core/UtilsText.ts'
import { $gameMap } from '../engine/model/game.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { readDamage } from '../physics/body/DamageRecord.ts'
import type { Light } from '../visuals/Light.ts'

type Values = Readonly<Record<string, string | undefined>>
type Setting = (event: Game_Event, values: Values) => void

const maxPoints = 6

/** What a page can say about its event, in the order of its commands: `ai` first, as others change what it has made. */
export const pageSettings: ReadonlyMap<string, Setting> = new Map<string, Setting>([
  ['ai', makeBody],
  ['terrain_damage', setTerrainDamage],
  ['attach_vertices', attachVertices],
  ['eventOffset', (event, { ox, oy }) => moveBy(event, tryParseInt(ox), tryParseInt(oy))],
  ['eventTileOffset', (event, { ox, oy }) => moveByTiles(event, tryParseInt(ox), tryParseInt(oy))],
  ['setPath', setPath],
  ['setBattleObjectPara', setBattleObjectPara],
  ['setLight', setLight],
  ['setImage', setImage],
])

function makeBody(event: Game_Event, values: Values): void {
  event.physics = true
  event.fix = values.fix === 'true'
  event.searchSmoothFloorOutside = values.smoothfloor === 'true'
  event._skipFloorSearch = values.skipSmoothfloor === 'true'
  event._statemType = tryParseInt(values.type)
  const template = tryParseInt(values.battleObject)
  if (template !== 0) event.initBattleObject(template)
  event.setDirection(tryParseInt(values.direction, 4))
}

function setTerrainDamage(event: Game_Event, values: Values): void {
  event.triggerDamage = readDamage(
    name => tryParseInt(values[name]),
    name => values[name] === 'true',
  )
}

/** A shape that is drawn on the Tiled map: the event stands where it is drawn. */
function attachVertices(event: Game_Event, { verticesId }: Values): void {
  const shape = $gameMap.getExternalVertices(tryParseInt(verticesId))
  if (!shape) {
    event.warn(`the map has no shape ${verticesId}`)
    return
  }
  event._preventAutoPhAnchor = true
  event.placeAt(shape.ox, shape.oy)
  event.setVertices(shape.vertices)
}

/** A body that has not fought yet starts from its tile, others from where they are. */
function moveBy(event: Game_Event, x: number, y: number): void {
  const record = event.record()
  if (!event.battleObject() && record) event.locate(record.x, record.y)
  event.shift(x, y)
}

function moveByTiles(event: Game_Event, x: number, y: number): void {
  event.shift(x * $gameMap.tileWidth(), y * $gameMap.tileHeight())
}

function setPath(event: Game_Event, values: Values): void {
  const battleObject = event.battleObject()
  if (!battleObject) {
    event.warn('a path needs a battle object')
    return
  }
  const targets: PathPoint[] = []
  for (let i = 1; i <= maxPoints; i++) {
    const [x, y, smooth] = [values[`x${i}`], values[`y${i}`], values[`smooth${i}`]]
    if (x === undefined || (x === '0' && y === '0' && smooth === '0')) continue
    targets.push({ x: whole(x), y: whole(y), smooth: whole(smooth) })
  }
  battleObject.targets = targets
  battleObject.maxWaiting = whole(values.maxWaiting) || 400
  battleObject.minWaiting = whole(values.minWaiting) || 1060
}

/** `type`: 0 takes darkness away, 1 brightens. */
function setLight(event: Game_Event, values: Values): void {
  const light: Light = {
    r: tryParseNumber(values.r),
    g: tryParseNumber(values.g),
    b: tryParseNumber(values.b),
    max: tryParseNumber(values.max),
    radius: tryParseInt(values.radius),
    night: tryParseBoolean(values.night),
    animationCycle: tryParseInt(values.animationCycle),
    animationRadius: tryParseInt(values.animationRadius),
    animationCycleOffset: tryParseInt(values.animationCycleOffset),
  }
  const isUpper = tryParseBoolean(values.upper)
  if (values.type === '0' && isUpper) event.setUpperLightingMultiply(light)
  else if (values.type === '0') event.setLowerLightingMultiply(light)
  else if (values.type === '1' && isUpper) event.setUpperLightingAdd(light)
  else if (values.type === '1') event.setLowerLightingAdd(light)
}

function setImage(event: Game_Event, { characterName = '', frameStart, frameEnd }: Values): void {
  event.setImage(characterName)
  event.setFrameSection(tryParseInt(frameStart), tryParseInt(frameEnd))
  event.setFramePos(tryParseInt(frameStart))
}

const whole = (text = '') => Number.parseInt(text, 10) || 0

/** Numbers stay numbers; all else is written as JSON. */
function setBattleObjectPara(event: Game_Event, { name = '', para = '' }: Values): void {
  const battleObject = event.battleObject()
  if (!battleObject) return
  const now = battleObject[name as keyof typeof battleObject]
  // HP are no setting, but a number all the same
  const usual = usualSetting(name) ?? (typeof now === 'number' ? now : undefined)
  if (usual === undefined) {
    event.warn(`battle objects have no "${name}"`)
    return
  }
  const value = typeof usual === 'number' ? tryParseNumber(para) : parse(para)
  if (isLike(value, usual) && (!Array.isArray(value) || value.every(entry => isLike(entry, entryOf(name)))))
    Object.assign(battleObject, { [name]: value })
  else event.warn(`"${para}" is no value for "${name}"`)
}

/** Of the same kind, with at least the members that the other has. */
function isLike(value: unknown, usual: unknown): boolean {
  if (typeof usual === 'number') return Number.isFinite(value)
  if (typeof value !== typeof usual || value === null || Array.isArray(value) !== Array.isArray(usual))
    return false
  if (typeof usual !== 'object' || Array.isArray(usual)) return true
  return Object.entries(usual as object).every(([name, member]) =>
    isLike((value as Record<string, unknown>)[name], member),
  )
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
