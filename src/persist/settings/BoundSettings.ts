import { isUIKeyName } from '../../engine/model/ActionState.ts'
import { copyOf, emptyTable, type NameTable } from '../../engine/model/data/nameTable.ts'
import { ActionInput } from '../../engine/model/input/ActionInput.ts'
import { type CodeMap, mouseCode } from '../../engine/model/input/bindings.ts'
import { keyName } from '../../engine/model/input/keyNames.ts'
import { StoredSettings } from './StoredSettings.ts'

const buttonNames: Record<number, string> = {
  0: 'A',
  1: 'B',
  2: 'X',
  3: 'Y',
  4: 'LB',
  5: 'RB',
  6: 'LT',
  7: 'RT',
  8: 'BACK',
  9: 'START',
  12: '↑',
  13: '↓',
  14: '←',
  15: '→',
  96: 'RIGHT STICK',
  97: 'RIGHT STICK',
  98: 'RIGHT STICK',
  99: 'RIGHT STICK',
}

const isGameAction = (action: string) => !isUIKeyName(action)

/**
 * Keys and buttons as the player has bound them. The input layer reads live maps from codes to actions; they are the
 * default ones with the player's own few bindings laid over them. "ok" and "cancel" have maps of their own and may share
 * a code with an action of the game.
 */
export class BoundSettings extends StoredSettings {
  /** The page puts its own here. */
  input = new ActionInput()
  /** While the list of keys is open: what the player would have. */
  _tmpKeyMapper: NameTable<number> = emptyTable()
  _tmpGamepadMapper: NameTable<number> = emptyTable()

  override async applyData(record: Record<string, unknown>): Promise<void> {
    await super.applyData(record)
    const { input } = this
    this.checkUselessMapper(this.keyMapper, input.defaultKeyMapper, input.defaultUIKeyMapper)
    this.checkUselessMapper(this.gamepadMapper, input.defaultGamepadMapper, input.defaultUIGamepadMapper)
    this.hackInputMapper()
  }

  // ---- live maps

  hackInputMapper(): void {
    const { input } = this
    input.keyMapper = { ...input.defaultKeyMapper }
    input.uiKeyMapper = { ...input.defaultUIKeyMapper }
    input.gamepadMapper = { ...input.defaultGamepadMapper }
    input.uiGamepadMapper = { ...input.defaultUIGamepadMapper }
    this.hackMapper(this.keyMapper, input.keyMapper, input.uiKeyMapper)
    this.hackMapper(this.gamepadMapper, input.gamepadMapper, input.uiGamepadMapper)
    // a key that is still down can't let go of an action that it has lost
    input.clear()
  }

  hackMapper(bound: NameTable<number>, gameMap: CodeMap, menuMap: CodeMap): void {
    for (const [action, code] of Object.entries(bound))
      this.replaceMapper(action, code, isUIKeyName(action) ? menuMap : gameMap)
  }

  replaceMapper(action: string, code: number, map: CodeMap): void {
    for (const old in map) if (map[old] === action) delete map[old]
    map[code] = action
  }

  /** Actions of older versions of the game. */
  checkUselessMapper(bound: NameTable<number>, gameMap: CodeMap, menuMap: CodeMap): void {
    const known = new Set([...Object.values(gameMap), ...Object.values(menuMap)])
    for (const action of Object.keys(bound)) if (!known.has(action)) delete bound[action]
  }

  // ---- binding anew

  startRecordKeyConfig(): void {
    this._tmpKeyMapper = copyOf(this.keyMapper)
    this._tmpGamepadMapper = copyOf(this.gamepadMapper)
  }

  setKeyboard(code: number, action: string): void {
    this._tmpKeyMapper[action] = code
  }

  setGamepad(code: number, action: string): void {
    this._tmpGamepadMapper[action] = code
  }

  applyRecordKeyConfig(): void {
    this.keyMapper = copyOf(this._tmpKeyMapper)
    this.gamepadMapper = copyOf(this._tmpGamepadMapper)
    this.hackInputMapper()
    this.onKeyConfigChange()
  }

  endRecordKeyConfig(): void {
    this._tmpKeyMapper = emptyTable()
    this._tmpGamepadMapper = emptyTable()
  }

  /** Labels with names of keys are drawn again. */
  onKeyConfigChange(): void {}

  /** Whether one code would have to serve two actions. */
  checkDuplicate(): boolean {
    const { input, _tmpKeyMapper: keys, _tmpGamepadMapper: buttons } = this
    return (
      this.checkDuplicateInternal(input.keyMapper, keys, isGameAction) ||
      this.checkDuplicateInternal(input.uiKeyMapper, keys, isUIKeyName) ||
      this.checkDuplicateInternal(input.gamepadMapper, buttons, isGameAction) ||
      this.checkDuplicateInternal(input.uiGamepadMapper, buttons, isUIKeyName) ||
      closesMenus(
        new Map([...codesOf(input.keyMapper), ...codesOf(input.uiKeyMapper), ...Object.entries(keys)]),
      ) ||
      closesMenus(
        new Map([
          ...codesOf(input.gamepadMapper),
          ...codesOf(input.uiGamepadMapper),
          ...Object.entries(buttons),
        ]),
      )
    )
  }

  checkDuplicateInternal(
    map: CodeMap,
    pending: NameTable<number>,
    belongs: (action: string) => boolean,
  ): boolean {
    const codes = codesOf(map)
    for (const [action, code] of Object.entries(pending)) if (belongs(action)) codes.set(action, code)
    return new Set(codes.values()).size < codes.size
  }

  isAnyModify(): boolean {
    const { input } = this
    const isModified = (pending: NameTable<number>, bound: NameTable<number>, ...maps: CodeMap[]) => {
      const present = new Map([...Object.entries(bound), ...maps.flatMap(map => [...codesOf(map)])])
      return Object.entries(pending).some(([action, code]) => present.get(action) !== code)
    }
    return (
      isModified(this._tmpKeyMapper, this.keyMapper, input.keyMapper, input.uiKeyMapper) ||
      isModified(this._tmpGamepadMapper, this.gamepadMapper, input.gamepadMapper, input.uiGamepadMapper)
    )
  }

  // ---- names

  /** What is written on the key or button of an action, on the device in use; "" when none is bound. */
  getInputName(action: string): string {
    const { input } = this
    if (input.getMode() === 'gamepad')
      return this.getGamepadInputName(
        this.getInputNameInternal(action, input.gamepadMapper, input.uiGamepadMapper),
      )
    const code = this.getInputNameInternal(action, input.keyMapper, input.uiKeyMapper)
    return code === null ? '' : keyName(code).toUpperCase()
  }

  /** The lowest code bound to the action, in the game's map or else in that of the menus. */
  getInputNameInternal(action: string, gameMap: CodeMap, menuMap: CodeMap): number | null {
    for (const map of [gameMap, menuMap])
      for (const code in map) if (map[code] === action) return Number(code)
    return null
  }

  getGamepadInputName(code: number | null): string {
    return code === null ? '' : (buttonNames[code] ?? `BTN${code}`)
  }
}

/** Action -> its highest code. */
function codesOf(map: CodeMap): Map<string, number> {
  return new Map(Object.entries(map).map(([code, action]) => [action, Number(code)]))
}

/**
 * Whether nobody would find through a menu any more, not even to mend it. Menus hear the directions, too, "menu" takes
 * back what "ok" does, and the left mouse button already has its work there.
 */
function closesMenus(codes: ReadonlyMap<string, number>): boolean {
  const [ok, cancel] = [codes.get('ok'), codes.get('cancel')]
  const taken = [mouseCode, ...['up', 'down', 'left', 'right'].map(action => codes.get(action))]
  return taken.includes(ok) || taken.includes(cancel) || ok === codes.get('menu')
}
